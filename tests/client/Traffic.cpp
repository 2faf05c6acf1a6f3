/*
 * Stands between the client and its server through the relay of SvrManager. The relay records a
 * request as it leaves and gives back a handler for its answer, which edits the reply if a test
 * asked for that, stores it in the exchange, and then delivers it or holds it back. Both halves
 * meet in the shared state, which the handler reaches through a weak pointer, so an answer that
 * outlives its Traffic is dropped. The constructor sets the one relay and the destructor empties
 * it, so two of these cannot listen at once.
 */
#include "tests/client/Traffic.h"

#include <algorithm>
#include <stdexcept>

#include "src/data/GameModeData.h"
#include "src/enum/ServerEnum.h"
#include "src/managers/SvrManager.h"

namespace {

Value ownFields(Record request) {
    for (const char* shared : {"channel", "version", "curSdk", "taskRed", "mod", "act"})
        request.set(shared, {});
    return request;
}

}  // namespace

std::string Traffic::Exchange::json() const {
    auto members = Record(fields).fields();
    std::ranges::sort(members, {}, [](const auto& member) { return member.first; });
    Record sorted;
    for (const auto& [name, value] : members) sorted.set(name, value);
    return Value(sorted).toJson();
}

bool Traffic::Exchange::changesThePlayer() const {
    // Login is ruled out first, so it is never looked up among the requests.
    return command != "Login" && !ServerEnum::requestCmd(command)->onlyAsks;
}

Traffic::Traffic() {
    SvrManager::getInstance().relay = [this](const std::string& command, const Record& request,
                                             HttpClient::Handler deliver) -> HttpClient::Handler {
        if (onSend) onSend(command);
        // An index and not a reference, since later requests may make the vector move its
        // elements.
        const std::size_t index = state_->exchanges.size();
        state_->exchanges.push_back({command, ownFields(request), {}, gameModeData.isOutdated()});
        ++state_->underWay;
        // Decided at sending and used up by the first match, so a second request of the same name
        // passes freely.
        const bool holds = state_->toHold == command || state_->toHold == "*";
        if (holds) state_->toHold.clear();
        // Taking the change out leaves an empty function behind, so it edits one reply only.
        const auto change = std::exchange(changes_[command], {});

        return [=, weak = std::weak_ptr(state_)](HttpReply answer) {
            const std::shared_ptr<State> state = weak.lock();
            if (!state) return;
            --state->underWay;
            if (change) {
                Record reply(Value::parse(answer.body));
                change(reply);
                // Nothing left of it: it never came.
                if (reply.fields().empty())
                    answer = {.status = {}, .body = {}, .problem = "lost by the test"};
                else
                    answer.body = Value(reply).toJson();
            }
            // Stored before delivery, so that whoever handles the reply already finds it in
            // last().
            state->exchanges[index].reply = Value::parse(answer.body);
            if (holds)
                state->held.push_back([deliver, answer] { deliver(answer); });
            else
                deliver(answer);
        };
    };
}

Traffic::~Traffic() {
    SvrManager::getInstance().relay = {};
}

std::size_t Traffic::count(std::string_view command) const {
    return static_cast<std::size_t>(std::ranges::count(all(), command, &Exchange::command));
}

const Traffic::Exchange& Traffic::last(std::string_view command) const {
    // Searched from the back, so the latest of several wins.
    const auto found = std::ranges::find(all().rbegin(), all().rend(), command, &Exchange::command);
    if (found == all().rend()) throw std::runtime_error(std::string(command) + " was not sent");
    return *found;
}

void Traffic::release() {
    state_->toHold.clear();
    // The list is emptied before the first delivery; a reply that gets held meanwhile waits for
    // the next release.
    for (const auto& deliver : std::exchange(state_->held, {})) deliver();
}

void Traffic::changeNext(const std::string& command, std::function<void(Record&)> change) {
    changes_[command] = std::move(change);
}
