#pragma once

#include <cstdint>
#include <string>

#include "engine/data/Random.h"
#include "engine/data/Value.h"

namespace server {

// Writes JSON anew with some of its pieces missing, null, of another kind, out of all bounds
// or naming rows that no table has; JSON text inside it is bent as well. About one piece in
// `rarity` is bent, and the same random numbers bend alike.
//
//     Value bent = Value::parse(Bender(random, 30).bend(reply));
class Bender {
public:
    Bender(Random& random, std::int64_t rarity) : random_(random), rarity_(rarity) {}

    std::string bend(const Value& value);
    // Leaves the code and the act alone, so that the reply gets as far as models and screens.
    Value bendReply(const Value& reply);

private:
    std::string odd(const Value& value);

    Random& random_;
    std::int64_t rarity_;
};

}  // namespace server
