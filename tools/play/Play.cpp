/*
 * Runs the scripts from the command line against a client in this process. The settings take their
 * options first, because they decide whether the App is headless; then the client starts, and one
 * Script plays the files in turn through a pilot that advances the App frame by frame. It ends at
 * the first file that fails.
 */
#include "tools/play/Play.h"

#include <exception>
#include <stdexcept>

#include "engine/app/App.h"
#include "engine/data/Files.h"
#include "engine/data/Log.h"
#include "engine/data/Settings.h"
#include "tools/play/Script.h"

namespace {

// Plays against the real clock, as the servers do.
struct RealTimePilot : Pilot {
    using Pilot::Pilot;
    void frame() override {
        // Throwing gets out of a script that is still waiting; play() logs the message and returns
        // 1.
        if (!app().playFrame()) throw std::runtime_error("The client has ended");
    }
};

}  // namespace

int play(int count, const char* const* arguments,
         const std::function<void(int, const char* const*)>& startClient) try {
    const std::vector<std::string> scripts = settings.readOptions(count, arguments);
    if (scripts.empty()) {
        logLine("Usage: sixfold-play [--window] [--screenshots=FOLDER] SCRIPT ...");
        return 2;
    }
    App app({.headless = !settings["window"].present()});
    startClient(count, arguments);
    RealTimePilot pilot(app);
    Script script(pilot, settings["screenshots"].text("."));
    for (const std::string& path : scripts) {
        std::optional<std::string> text = readFile(path);
        if (!text) {
            logLine("Cannot read " + path);
            return 2;
        }
        if (!script.run(*text)) return 1;
    }
    return 0;
} catch (const std::exception& exception) {
    logLine(exception.what());
    return 1;
}
