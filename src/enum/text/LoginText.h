#pragma once

namespace Text {

constexpr int newServer = 19486;
constexpr int busyServer = 19487;
constexpr int signIn = 19561;
constexpr int signedIn = 19562;
constexpr int logIn = 19564;
constexpr int registerAccount = 19651;
constexpr int enterPassword = 19653;
constexpr int play = 19657;
constexpr int allServers = 19805;
constexpr int myServers = 19806;
constexpr int changeServer = 20060;
constexpr int languageTitle = 20181;
constexpr int languageChanged = 20182;
constexpr int randomName = 40384;

// After a new account, which is not signed in yet.
constexpr int accountMade = 990006;

}  // namespace Text
