/*
 * Turns the error code of a server reply into the sentence that the player reads. A fixed table
 * leads from the code to a text id, and JsonManager supplies the text for that id. Several codes
 * may share one text, as itemNumberError and itemNotEnough do. SvrManager asks here when a reply's
 * code is not "success", and shows a tip only if the result is not empty.
 */
#include "src/managers/ErrorCodeManage.h"

#include <unordered_map>

#include "src/common/ClientHooks.h"
#include "src/common/JsonManager.h"
#include "src/enum/ClintEnum.h"
#include "src/enum/Text.h"
#include "src/enum/text/ErrorText.h"

namespace {

// Error codes and the ids of their texts.
const std::unordered_map<std::string_view, int> texts = {
    {"common_game_maintain", Text::underMaintenance},
    {"common_game_proto", Text::connectionError},
    {"common_game_praram", Text::invalidRequest},
    {"common_game_version", Text::updateTheGame},
    {"common_game_token", Text::signedOut},
    {"common_game_sign", Text::checkFailed},
    {"common_game_db", Text::serverBusy},
    {"common_game_lock", Text::stillWorking},
    {"common_game_config", Text::dataError},
    {"kFBGameConfig", Text::stageDataError},
    {"common_game_interval", Text::tooFast},
    {"common_login_disable", Text::signInClosed},
    {"common_register_disable", Text::registrationClosed},
    {"common_func_disable", Text::featureClosed},
    {"common_account_not_found", Text::accountNotFound},
    {"common_account_not_action", Text::accountNotActivated},
    {"common_offline_outtime", Text::awayTooLong},
    {"common_player_login_other_device", Text::signedInElsewhere},
    {"common_platform_channel_not_found", Text::channelNotFound},
    {"common_platform_session_faild", Text::channelSignInFailed},
    {"common_topup_amount_error", Text::wrongPaymentAmount},
    {"player_register_name", Text::invalidAccountName},
    {"player_register_passwd", Text::invalidPassword},
    {"player_register_name_dup", Text::accountNameTaken},
    {"player_login_Name", Text::wrongNameOrPassword},
    {"player_login_not_found", Text::noSuchAccount},
    {"role_create_dup", Text::roleExists},
    {"role_create_name_valid", Text::roleNameNotAllowed},
    {"role_create_name_used", Text::roleNameTaken},
    {"role_common_level", Text::levelTooLow},
    {"kRoleCardCommon_Tupo", Text::cannotEvolveYet},
    {"input_word_not_valid", Text::forbiddenWords},
    {"player_role_modify_name_invalid", Text::newNameNotAllowed},
    {"player_role_modify_name_same", Text::newNameUnchanged},
    {"player_role_modify_name_diamond", Text::tooFewDiamondsToRename},
    {"player_role_modify_name_dup", Text::newNameTaken},
    {"mall_buy_object_max", Text::noPurchasesLeft},
    {"mall_buy_object_diamond", Text::tooFewDiamonds},
    {"mall_buy_vip_none", Text::vipTooLow},
    {"mall_buy_discount_total", Text::limitReached},
    {"mall_buy_discount_gold", Text::tooLittleGold},
    {"mall_buy_discount_diamond", Text::tooFewDiamondsForGoods},
    {"tilibuzu", Text::energyUsedUp},
    {"itemNumberError", Text::tooFewItems},
    {"equipNowPos", Text::placeTaken},
    {"kCopyScene_BoxStar", Text::tooFewStarsToClaim},
    {"kTheFameSceneEnd", Text::lastStageReached},
    {"kCopyScene_BoxDup", Text::chestAlreadyClaimed},
    {"equipIsNoPos", Text::nothingWornThere},
    {"equipIsPos", Text::wornAlready},
    {"criSkillInHero", Text::uniqueSkillInUse},
    {"inTheFreezing", Text::accountFrozen},
    {"kStarWar_buyOverstep", Text::limitReached},
    {"hasPillaging", Text::planetHeldAlready},
    {"kFriend_AgreeFriendMax", Text::friendListFull},
    {"itemNotEnough", Text::tooFewItems},
    {"isSignedIn", Text::signedInToday},
    {"isMemberCeiling", Text::guildFull},
    {"invalidCDKEY", Text::giftCodeInvalid},
    {"usedCDKEY", Text::giftCodeUsed},
    {"cdkeyNotFound", Text::giftCodeUnknown},
    {"kWorld_buyOverstep", Text::noPurchasesLeft},
    {"kWarfare_timesOrItemOrDiamondLack", Text::tooFewDiamonds},
    {"fightActivitySaodangStarError", Text::sweepNeedsThreeStars},
    {"serverNotOpen", Text::serverNotOpen},
    {"kFriend_AgreeTargetMax", Text::theirFriendListFull},
    {"TheFamilyCopySuccess", Text::guildHuntComplete},
    {"activeTurnTable_NumNotEnough", Text::noTriesLeft},
    {"notMeetAwardRequire", Text::notReached},
};

}  // namespace

// The match is exact, letter case included. "mall_buy_object_diamond" leads to
// Text::tooFewDiamonds and so to its text, while a code outside the table gives an empty string.
// The table's keys are views of string literals, which last as long as the program; a key made
// from a temporary string would dangle.
std::string ErrorCodeManage::showString(std::string_view code) {
    // This happens on each call with this code, so asking for the text merely to see whether there
    // is one opens the module too. It also comes before the caller shows its tip.
    if (code == "notMeetAwardRequire") hooks.startModule(ClintEnum::moudleRecharge);
    // A lookup with find leaves an unknown code as an ordinary case, where at() would throw.
    auto place = texts.find(code);
    // The test for the end has to come first, since the end iterator has no second to read.
    return place == texts.end() ? "" : JsonManager::getText(place->second);
}
