#include <cstdio>
#include <exception>

#include "engine/app/App.h"
#include "launcher/Client.h"

int main(int count, char** arguments) {
    try {
        prepareClient(count, arguments);
        App app({.title = "Sixfold"});
        startClient();
        app.run();
    } catch (const std::exception& problem) {
        std::fprintf(stderr, "sixfold: %s\n", problem.what());
        return 1;
    }
    return 0;
}
