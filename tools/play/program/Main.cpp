#include "launcher/Client.h"
#include "tools/play/Play.h"

int main(int count, char** arguments) {
    return play(count, arguments, startClient);
}
