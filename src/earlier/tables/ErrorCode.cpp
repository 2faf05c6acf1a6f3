/*
 * Turns an error code into the Chinese text for the player by an exact search through one constant
 * table. textOf reads the rows from the top, so their order matters only if a code appears twice.
 * The result is a view of a literal and stays valid as long as the program runs.
 */
#include "src/earlier/tables/ErrorCode.h"

#include "src/earlier/tables/NamedText.h"

namespace earlier {
namespace {

// The codes are spelt as the server spells them, the messages as the players know them.
constexpr NamedText messages[] = {
    {"LimitTime_Discount_Buy", "该商品也购买"},
    {"LimitTime_Discount_BuyFail", "购买失败请重新购买"},
    {"LimitTime_Discount_GetReward", "该全名奖励也领取"},
    {"LimitTime_Discount_ManNum", "购买人数不够"},
    {"LimitTime_Discount_NOFoods", "没有该商品"},
    {"LimitTime_Discount_NoDiamond", "不能领取返利砖石"},
    {"Mine_max_level", "矿达到最高等级"},
    {"Mine_max_time", "挖矿时间超出最打挖矿时间"},
    {"Mine_mp", "精力不足，不能采矿"},
    {"Mine_not", "该矿不能采集"},
    {"Mine_oum_out", "参与采矿精灵超上限"},
    {"Mine_reward_error", "奖励不存在"},
    {"Mine_time_out", "安全期内不能征税"},
    {"Mint_only_one", "每个好友只能一个精灵进行采矿"},
    {"Mint_pet_max", "挖矿精灵超上限"},
    {"PetSwitch_DifftQuality", "不同品质不能转换"},
    {"PetSwitch_OrengeAcroessNot", "橙色跨阵营转换等级不足"},
    {"PetSwitch_QualityNone", "该品质不能转换"},
    {"PetSwitch_RedAcroessNot", "红色跨阵营转换等级不足"},
    {"ScoreMatch_noOpponet", "没有刷新到玩家"},
    {"ScoreMatch_servererror", "积分赛 本服未分组 不能参赛"},
    {"Title_activation", "该称号已经激活"},
    {"Title_use", "称号已装备"},
    {"activity_achieve_not_completed", "成就未达成"},
    {"activity_check_dup", "当日已签到"},
    {"activity_check_topup", "充值后才能签到"},
    {"activity_exchange_cond", "物品兑换条件不足"},
    {"activity_exchange_max", "物品兑换次数达到上限"},
    {"activity_fund_already", "已购买开服基金"},
    {"activity_fund_award_buyer", "购买者不足,开服基金全民福利不能领取"},
    {"activity_fund_award_dup", "开服基金全民福利不能重复领取"},
    {"activity_fund_diamond", "钻石不足，不能购买开服基金"},
    {"activity_fund_none", "开服基金未购买"},
    {"activity_fund_rebate_dup", "开服基金返利不能重复领取"},
    {"activity_fund_rebate_level", "玩家等级不足，开服基金不能重复领取"},
    {"activity_fund_vip", "vip等级不足，不能购买开服基金"},
    {"activity_giftcode_channel_invalid", "您的版本无法使用该礼包码，请您去下载游戏的地方获取对应的礼包码"},
};

}  // namespace

// The whole code has to match, not just its beginning: "Mine_max_level" gives "矿达到最高等级", while
// "Mine_max" gives an empty view, which a caller has to expect before it shows the result.
std::string_view ErrorCode::message(std::string_view code) {
    return textOf(messages, code);
}

}  // namespace earlier
