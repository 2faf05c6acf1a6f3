#pragma once

#include <cstdint>
#include <string>

#include "engine/data/Clock.h"
#include "engine/data/Value.h"

// The one door through which successful replies enter the client's data, the chosen server,
// and the server's clock.
class GameModeData {
public:
    // The models may have changed: after each reply that was taken over. What shows something that
    // the player owns or may claim looks again then, whatever the reply was about.
    static constexpr char changedEvent[] = "modelsChanged";

    int chooseChannel = 1;    // the chosen server's number
    std::string channelName;  // and its name
    // Rises with each sign-in that is sent and each logout, which makes older sign-ins void.
    int signInNumber = 0;
    // The month cards as the server sent them: "1" is the month card, "2" the super month card,
    // and a card that is there is held.
    Value mcExpireTime;

    // Rises with each return to the login, which makes the commands under way void.
    int visit = 0;

    // A command may have been carried out whose reply was lost.
    bool inDoubt = false;
    // Whether the whole player is to be fetched anew: because of that doubt, or because the server's
    // day has turned, with which much begins afresh that is told nowhere else.
    bool isOutdated() const;
    // The server's day, counted from 1970.
    int dayNumber() const;

    // Takes a reply over: the clock, the model that the reply is for, the blocks that any reply
    // may carry. Then shows what was gained. What cannot be read is passed over.
    void parstServer(const Value& reply);

    // The server's clock: what the last reply said and the device's time since then. In seconds, to
    // be compared with date texts (LuaUtil::string2time) ...
    std::int64_t getServerTimeStamp() const { return serverData_.now(); }
    // ... or with the server's epoch numbers. Both count from 0 before the first reply.
    std::int64_t getServerData() const { return serverTime_.now(); }
    // From now to an epoch number; below 0 for one that has passed.
    std::int64_t secondsUntil(std::int64_t time) const;
    // Whether it is that time, written as a date, or later; never for what is no date.
    bool isPast(const std::string& date) const;
    // The server's clock as "2024-01-31 23:59:59"; empty before the first reply.
    std::string getServerTime() const;

    // How the server names the player: "ACCOUNT&SERVER".
    std::string playerKey() const;
    // Back to the login: the next reply begins with fresh models, whoever plays then.
    void leave();
    // Forgets the account. The models keep the old player until another one's reply comes.
    void loginOutAll();

    static void join();
    void reset();

private:
    // A time that somebody told and that has gone on since.
    struct RunningTime {
        std::int64_t told = 0;
        double heardAt = steadySeconds();

        std::int64_t now() const { return told + static_cast<std::int64_t>(steadySeconds() - heardAt); }
    };

    RunningTime serverTime_;
    RunningTime serverData_;
    int filledOn_ = 0;  // the day of the last "roleInfo"
    // The player whom the models belong to.
    std::string player_;
};

extern GameModeData gameModeData;
