/*
 * Walks a JSON value and writes it out again as text, swapping or dropping pieces on the way down.
 * bend recurses through lists, maps and texts that hold JSON, and odd supplies the replacement
 * when a draw hits. The draws come from one shared random_ in the order of the walk, so an added
 * or moved draw changes what is bent after it.
 */
#include "server/Bender.h"

#include <iterator>

namespace server {

std::string Bender::bend(const Value& value) {
    if (random_.integer(1, rarity_) == 1) return odd(value);
    if (value.view().starts_with('[') || value.view().starts_with('{')) {
        if (const Value inner = Value::parse(value.view()); !inner.isAbsent())
            return Value(bend(inner)).toJson();
    }
    if (!value.isList() && !value.isMap()) return value.toJson();
    std::string out;
    for (std::size_t i = 0; i < value.size(); ++i) {
        // Drops the item half as often as a piece is swapped: with a rarity of 30, one in 60.
        if (random_.integer(1, rarity_ * 2) == 1) continue;
        // Asks what has been written, not i, since the first items may have been dropped.
        if (!out.empty()) out += ',';
        if (value.isMap()) out += Value(value.keyAt(i)).toJson() + ":";
        out += bend(value.at(i));
    }
    return value.isMap() ? "{" + out + "}" : "[" + out + "]";
}

Value Bender::bendReply(const Value& reply) {
    return Record(Value::parse(bend(reply))).set("code", reply["code"]).set("mod", reply["mod"]);
}

std::string Bender::odd(const Value& value) {
    static const std::string odds[] = {"null",
                                       "false",
                                       "true",
                                       "0",
                                       "-1",
                                       "[]",
                                       "{}",
                                       R"("")",
                                       "1e308",
                                       "-1e308",
                                       "0.5",
                                       "987654321",
                                       "9223372036854775807",
                                       "-9223372036854775808",
                                       R"("9223372036854775807")",
                                       "2147483648",
                                       R"("龙")",
                                       R"("[[1,")",
                                       R"("{\"1\":[]}")",
                                       R"([null,[],{"uniqid":1}])",
                                       R"({"0":0,"1":{"uniqid":"x"}})",
                                       std::string(40, '[') + std::string(40, ']')};
    // The draw can reach 22, one past the last of the 22 odds. That changes the kind instead: the
    // text "12" becomes the number 12, and the number 12 the text "12".
    const std::int64_t choice = random_.integer(0, std::ssize(odds));
    if (choice < std::ssize(odds)) return odds[choice];
    return value.isText() ? std::to_string(value.integer()) : Value(value.toJson()).toJson();
}

}  // namespace server
