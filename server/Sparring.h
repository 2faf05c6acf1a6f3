#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "engine/data/Value.h"

namespace server {

class World;

// Battle reports without a server, for tests of their playback: a resident against another,
// a robot, a stage or a boss, as the fight type has it, with rewards made up to match. A seed
// gives the same row of reports every time.
//
//     server::Sparring sparring(SIXFOLD_ROOT "/res");
//     Value report = sparring.report(ClintEnum::jingjichang);   // the "data" of a reply
class Sparring {
public:
    explicit Sparring(const std::string& dataFolder, std::uint64_t seed = 1);
    ~Sparring();

    Value report(int fightType);

private:
    std::unique_ptr<World> world_;
};

}  // namespace server
