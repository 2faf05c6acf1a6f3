/*
 * Messages for requests that the server turns down: sign-in, accounts, names, unmet requirements,
 * friends, guilds and gift codes. Errors whose wording other features show as well are kept in
 * Text.h, which leaves gaps here: between 40001 and 40050, the ids 40009, 40032, 40037, 40038,
 * 40040 to 40042 and 40044 are defined there. Look there before filling a gap, or one row ends up
 * with two names.
 */
#pragma once

namespace Text {

constexpr int sweepNeedsThreeStars = 10011;
constexpr int underMaintenance = 40001;
constexpr int connectionError = 40002;
constexpr int invalidRequest = 40003;
constexpr int updateTheGame = 40004;
constexpr int signedOut = 40005;
constexpr int checkFailed = 40006;
constexpr int serverBusy = 40007;
constexpr int stillWorking = 40008;
constexpr int stageDataError = 40010;
constexpr int tooFast = 40011;
constexpr int signInClosed = 40012;
constexpr int registrationClosed = 40013;
constexpr int featureClosed = 40014;
constexpr int accountNotFound = 40015;
constexpr int accountNotActivated = 40016;
constexpr int awayTooLong = 40017;
constexpr int signedInElsewhere = 40018;
constexpr int channelNotFound = 40019;
constexpr int channelSignInFailed = 40020;
constexpr int wrongPaymentAmount = 40021;
constexpr int invalidAccountName = 40022;
constexpr int invalidPassword = 40023;
constexpr int accountNameTaken = 40024;
constexpr int wrongNameOrPassword = 40025;
constexpr int noSuchAccount = 40026;
constexpr int roleExists = 40027;
constexpr int roleNameNotAllowed = 40028;
constexpr int roleNameTaken = 40029;
constexpr int levelTooLow = 40030;
constexpr int cannotEvolveYet = 40031;
// A changed name has rows apart from roleNameNotAllowed and roleNameTaken: a taken name is 40029
// there and 40036 here.
constexpr int newNameNotAllowed = 40033;
constexpr int newNameUnchanged = 40034;
constexpr int tooFewDiamondsToRename = 40035;
constexpr int newNameTaken = 40036;
constexpr int vipTooLow = 40039;
constexpr int energyUsedUp = 40043;
constexpr int placeTaken = 40045;
constexpr int tooFewStarsToClaim = 40046;
constexpr int lastStageReached = 40047;
constexpr int chestAlreadyClaimed = 40048;
constexpr int nothingWornThere = 40049;
constexpr int wornAlready = 40050;
constexpr int uniqueSkillInUse = 40214;
constexpr int accountFrozen = 40350;
constexpr int friendListFull = 40390;
constexpr int guildFull = 40408;
constexpr int giftCodeInvalid = 40435;
constexpr int giftCodeUsed = 40436;
constexpr int giftCodeUnknown = 40443;
constexpr int serverNotOpen = 40473;
// Speaks of the other player's list; friendListFull, 40390, is the row for one's own.
constexpr int theirFriendListFull = 40519;
constexpr int guildHuntComplete = 40565;

}  // namespace Text
