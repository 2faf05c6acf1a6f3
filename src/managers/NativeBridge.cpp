/*
 * Carries calls to the phone's side and its answers back. Both systems' calls become one
 * NativeCall, handed to `phone` if that is set; answers find their function by name in functions_.
 */
#include "src/managers/NativeBridge.h"

#include "engine/data/Guard.h"
#include "engine/data/Log.h"

NativeBridge nativeBridge;

void NativeBridge::callAndroid(std::string_view classPath, std::string_view method, const Value& arguments,
                               std::string_view signature) {
    call({std::string(classPath), std::string(method), arguments, std::string(signature)});
}

void NativeBridge::callIos(std::string_view className, std::string_view method, const Value& arguments) {
    call({std::string(className), std::string(method), arguments, {}});
}

void NativeBridge::call(NativeCall call) {
    // The arguments may hold tokens: the log names the method alone.
    logLine("Native call " + call.method);
    if (phone) guarded("The phone's side", [&] { phone(call); });
}

void NativeBridge::listen(std::string_view name, std::function<void(const std::string&)> function) {
    // Dropping the earlier entry keeps one function per name. Otherwise callBack, which stops at
    // the first match, would go on running the old one.
    std::erase_if(functions_, [&](const auto& known) { return known.first == name; });
    functions_.emplace_back(name, std::move(function));
}

void NativeBridge::callBack(std::string_view name, const std::string& text) {
    for (const auto& [known, function] : functions_) {
        if (known != name) continue;
        // A copy, since the function may make others known.
        auto running = function;
        guarded(name, [&] { running(text); });
        // The loop must end here: the function may have called listen, which changes functions_
        // and invalidates the iterators.
        return;
    }
    logLine("The phone's side calls " + std::string(name) + ", which the client does not know.");
}
