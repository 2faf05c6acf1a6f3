#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/data/Value.h"

// A call into the phone app's own code, where the channel SDKs live. The two systems take it
// in different shapes: Android a list of texts and a signature, iOS a record.
struct NativeCall {
    std::string target;  // the class that is called
    std::string method;
    Value arguments;
    std::string signature;  // Android only
};

// The way to the phone's side and back. The phone's side answers by calling the client's
// functions by name ("loginBack", "callBackPay"), each with one text or none.
//
// On a computer there is no phone's side: calls are only noted, unless `phone` plays its part,
// as a test does:
//
//     nativeBridge.phone = [](const NativeCall& call) {
//         if (call.method == "loginKY") nativeBridge.callBack("loginBack", R"({"uid":"7","token":"t"})");
//     };
class NativeBridge {
public:
    std::function<void(const NativeCall&)> phone;

    void callAndroid(std::string_view classPath, std::string_view method, const Value& arguments,
                     std::string_view signature);
    void callIos(std::string_view className, std::string_view method, const Value& arguments = {});

    // Makes a function of the client known to the phone's side.
    void listen(std::string_view name, std::function<void(const std::string&)> function);
    // What the phone's side calls. An unknown name is a log line.
    void callBack(std::string_view name, const std::string& text = {});

private:
    void call(NativeCall call);

    std::vector<std::pair<std::string, std::function<void(const std::string&)>>> functions_;
};

extern NativeBridge nativeBridge;
