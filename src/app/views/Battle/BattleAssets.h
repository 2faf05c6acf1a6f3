#pragma once

#include <string>

#include "src/common/LuaUtil.h"

// What any battle may show or play besides its fighters and their skills. The names stand here
// so that the loading screen has them ready before the fight needs them.
namespace BattleAssets {

// Figures, by their files without ending.
constexpr char startEffect[] = "res/commonNo/effect/battle/zhandoukaishi";
constexpr char deathEffect[] = "res/commonNo/effect/battle/death";
constexpr char speedAura[] = "res/commonNo/effect/battle/baoqilv";
constexpr char healEffect[] = "res/commonNo/effect/buff/huixue";
constexpr char cleanseEffect[] = "res/commonNo/effect/buff/qusan";
constexpr char tearEffect[] = "res/commonNo/effect/buff/siliebaozha";
constexpr char prisonEffect[] = "res/commonNo/effect/buff/shijianjianyu";
constexpr char reviewHit[] = "res/checkEft/skill/dajixiaoguo";

inline std::string comboBanner() {
    return LuaUtil::language == "cn" ? "res/commonNo/effect/battle/lianzhao"
                                     : "res/commonNo/effect/battle/lianzhao_en";
}
inline std::string finisherBanner() {
    return LuaUtil::language == "cn" ? "res/commonNo/effect/battle/bishazi"
                                     : "res/commonNo/effect/battle/bishazi_en";
}

constexpr char lanternsEffect[] = "res/commonNo/effect/publicEffect/dengpiaodai";
constexpr char gloryEffect[] = "res/commonNo/effect/publicEffect/publicEffect_baoQi";
constexpr char dazeEffect[] = "res/commonNo/effect/buff/yunxuan";
constexpr char winBanner[] = "res/common/uiBattle/battle_endWin.png";
constexpr char loseBanner[] = "res/common/uiBattle/battle_endLose.png";
constexpr char resultBoard[] = "res/common/uiHistoricalBattles/historical_strategyInfo.png";

constexpr char damageFont[] = "res/common/font/damageNumber.fnt";
constexpr char healthFont[] = "res/common/font/healthNumber.fnt";

constexpr char readySound[] = "res/sound/battle_skillReady.mp3";
constexpr char hitSound[] = "res/sound/battle_hit.mp3";
constexpr char healSound[] = "res/sound/battle_heal.mp3";
constexpr char buffSound[] = "res/sound/battle_buff.mp3";
constexpr char deathSound[] = "res/sound/battle_death.mp3";

// A picture with words on it, in the player's language.
inline std::string worded(const std::string& name) {
    return "res/common/uiBattle/" + LuaUtil::language + "/" + name;
}

}  // namespace BattleAssets
