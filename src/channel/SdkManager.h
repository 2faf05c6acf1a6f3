#pragma once

#include <string_view>

#include "engine/data/Value.h"

// The client's side of the channel SDKs: signing in, changing the account, payment, and what
// the phone's side calls back. It knows the player's way into the game: from an account to the
// town or, for an account without a role on the server, to the first battle and a new role.
namespace SdkManager {

// Raised when the account or the language has changed, for the texts of the login scene.
constexpr char loginTextsEvent[] = "updataLangage";

// Makes the client's functions known to the phone's side and listens for accounts without a
// role. Once, at the start of the game.
void connect();

// The login button: signs in through the channel, or enters the game when an account is signed
// in. With `switchAccount` the player chooses another account.
void login(bool switchAccount = false);

// Buys a pack, a row of the table "recharge", for real money. What it brings comes with the
// server's later replies.
void pay(int rechargeId);
// The phone's side says that a payment has come to its end; on iOS alone.
void callBackPay();

// Shows the player's account with the channel. Most channels have no screen for it.
bool hasUserCenter();
void openUserCenter();

// A method of the phone app with its arguments. On iOS analytics events alone pass.
void runJavaFunction(std::string_view method, const Value& arguments);

}  // namespace SdkManager
