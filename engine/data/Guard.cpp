/*
 * Turns the exception being handled into one log line.
 */
#include "engine/data/Guard.h"

#include <exception>
#include <string>

#include "engine/data/Log.h"

void logException(std::string_view where) {
    std::string line = "Exception in " + std::string(where);
    try {
        // Outside a catch block this calls std::terminate.
        throw;
    } catch (const std::exception& exception) {
        line.append(": ").append(exception.what());
    } catch (...) {
    }
    logLine(line);
}
