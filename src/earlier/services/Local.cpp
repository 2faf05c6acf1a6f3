/*
 * Keeps everything in one record in memory and writes the whole of it out at each change. Saving
 * turns the record into JSON, encrypts it, writes the bytes as hexadecimal digits and wraps them
 * in a small JSON map under "data"; loading takes the same steps backwards. An empty path_ is the
 * one switch that turns saving off, while reads and changes in memory go on as usual.
 * setAccountList changes the memory alone, so its callers must save afterwards.
 */
#include "src/earlier/services/Local.h"

#include <algorithm>
#include <charconv>

#include "engine/data/Files.h"
#include "engine/data/KeepAside.h"
#include "engine/data/Settings.h"
#include "src/earlier/services/Xxtea.h"
#include "src/earlier/start/LauncherConfig.h"
#include "src/earlier/start/Tables.h"
#include "src/earlier/start/Text.h"

namespace earlier {

namespace {

constexpr char separator = '|';

// Accounts share the record with the other settings. An account called "sound" would overwrite
// that switch with its password, and "a|b" would come back from the list as two accounts.
bool isAccountName(std::string_view name) {
    for (std::string_view key : {Local::accountList, Local::currentAccount, Local::sound,
                                 Local::backgroundMusic, Local::playerName, Local::receipts}) {
        if (name == key) return false;
    }
    return !name.empty() && name.find(separator) == name.npos;
}

// Empty when the text is not made of pairs of hexadecimal digits.
std::string fromHex(std::string_view digits) {
    if (digits.size() % 2 != 0) return {};
    std::string bytes;
    for (std::size_t at = 0; at < digits.size(); at += 2) {
        const char* pair = digits.data() + at;
        unsigned char byte = 0;
        // from_chars also succeeds on a part of the pair: for "4g" it stops after the "4". Only
        // the end pointer shows that both digits were read.
        if (std::from_chars(pair, pair + 2, byte, 16).ptr != pair + 2) return {};
        bytes += static_cast<char>(byte);
    }
    return bytes;
}

}  // namespace

Local::Local(const std::string& folder) : key_(settings[STORE_KEY].text()) {
    if (key_.empty()) {
        logf("Without the setting %s nothing is stored", STORE_KEY);
        return;
    }
    path_ = folder + "/data.txt";
    if (fileExists(path_)) load();
}

void Local::load() {
    // An unreadable file, bad digits and a failed decryption each become empty text, so the one
    // check for a map below covers them all.
    const Value record = Value::parse(readFile(path_).value_or(""));
    const Value values = Value::parse(xxtea::decrypt(fromHex(record["data"].view()), key_).value_or(""));
    if (values.isMap()) {
        data_ = Record(values);
        return;
    }
    log("error-------");
    // If the file cannot be moved away, the next save would overwrite it. Clearing the path
    // prevents that, and changes then last only as long as this object.
    if (!keepAside(path_)) path_.clear();
}

void Local::save() const {
    if (path_.empty()) return;
    const std::string encrypted = xxtea::encrypt(Value(data_).toJson(), key_);
    writeFile(path_, Value(Record{{"data", string::tohex(encrypted)}}).toJson());
}

void Local::update(std::string_view key, Value value) {
    data_.set(key, std::move(value));
    save();
}

bool Local::updateAccountList(const std::string& account, const std::string& password) {
    if (!isAccountName(account)) return false;
    std::vector<std::string> accounts = getAccountList();
    // A known account keeps its place in the list; only its password is replaced below.
    if (std::ranges::count(accounts, account) == 0) accounts.push_back(account);
    setAccountList(accounts);
    // The list, the current account and the password are all set before the single save, so they
    // reach the disk together.
    data_.set(currentAccount, account).set(account, password);
    save();
    return true;
}

std::vector<std::string> Local::getAccountList() const {
    return cutText(get(accountList).text(), separator);
}

void Local::deleteAccount(const std::string& account) {
    std::vector<std::string> accounts = getAccountList();
    std::erase(accounts, account);
    setAccountList(accounts);
    save();
}

std::string Local::getAccountPswd(std::string_view account) const {
    // Without this check the name "receipts" would return the stored receipts as a password.
    return isAccountName(account) ? get(account).text() : std::string();
}

void Local::setAccountList(const std::vector<std::string>& accounts) {
    std::string joined;
    for (const std::string& account : accounts) {
        if (!joined.empty()) joined += separator;
        joined += account;
    }
    data_.set(accountList, joined);
}

}  // namespace earlier
