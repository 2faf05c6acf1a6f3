/*
 * Keeps controls and actions in two tables by key. Entries are replaced but not erased, so each
 * lookup must also find out whether the node behind its entry is still there.
 */
#include "src/display/GuideRegister.h"

#include <map>
#include <string>

#include "engine/scene/Node.h"

namespace {

std::map<std::string, NodeRef<Node>, std::less<>> btns;
std::map<std::string, Handler<int, int>, std::less<>> actions;

}  // namespace

void GuideRegister::registerBtn(Node* control, std::string_view key) {
    btns.insert_or_assign(std::string(key), control);
}

Node* GuideRegister::btn(std::string_view key) {
    auto found = btns.find(key);
    return found == btns.end() ? nullptr : found->second.get();
}

void GuideRegister::registerAction(const Node* screen, std::string_view key, Handler<int, int> action) {
    actions.insert_or_assign(std::string(key), makeA3Handler(screen, std::move(action)));
}

bool GuideRegister::runAction(std::string_view key, int first, int second) {
    auto found = actions.find(key);
    // An ended action counts like an unknown key: nothing runs and the caller is told so.
    if (found == actions.end() || found->second.ended()) return false;
    found->second(first, second);
    return true;
}
