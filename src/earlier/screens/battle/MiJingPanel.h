#pragma once

#include <array>

#include "src/earlier/screens/battle/ResultPanel.h"

namespace earlier {

// One sentence that names whom the player has beaten in the secret realm.
class MiJingPanel : public ResultPanel {
public:
    static constexpr std::string_view className = "s_Battle.l_MiJing";

    void setData(const BattleResultData& result) override;

private:
    void init() override;

    std::array<Label*, 3> words_{};  // from left to right; the name is in the middle
};

}  // namespace earlier
