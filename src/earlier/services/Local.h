#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/data/Value.h"

namespace earlier {

// What the older game remembers on the device: switches, pending receipts, and the accounts that
// were used here with their passwords. All lies in the file "data.txt", encrypted under the
// setting STORE_KEY; without that setting nothing is read or written.
//
// Every change is on the disk when the call returns. A file that cannot be read is kept aside,
// never overwritten.
class Local {
public:
    // The keys that are no accounts.
    static constexpr std::string_view accountList = "account_list";
    static constexpr std::string_view currentAccount = "cur_account";
    static constexpr std::string_view sound = "sound";
    static constexpr std::string_view backgroundMusic = "backgroundMusic";
    static constexpr std::string_view playerName = "player_name";
    static constexpr std::string_view receipts = "receipts";

    explicit Local(const std::string& folder);

    void update(std::string_view key, Value value);
    Value get(std::string_view key) const { return data_[key]; }

    // Remembers an account and makes it the current one. Passwords lie under the account's name,
    // so a name that is empty, is one of the keys above or holds the list's "|" is refused.
    bool updateAccountList(const std::string& account, const std::string& password);
    // In the order in which they were first saved.
    std::vector<std::string> getAccountList() const;
    // Takes it off the list. Its password stays, and so does the current account: who plays with it
    // stays signed in.
    void deleteAccount(const std::string& account);
    std::string getAccountPswd(std::string_view account) const;
    void setCurAccount(std::string_view account) { update(currentAccount, account); }
    std::string getCurAccount() const { return get(currentAccount).text(); }

private:
    void load();
    void save() const;
    void setAccountList(const std::vector<std::string>& accounts);

    std::string path_;  // empty when nothing may be written
    std::string key_;
    Record data_;
};

inline Local* g_localShare = nullptr;

}  // namespace earlier
