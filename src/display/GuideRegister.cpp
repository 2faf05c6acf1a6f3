#include "src/display/GuideRegister.h"

#include <map>
#include <string>

#include "engine/scene/Node.h"

namespace {

std::map<std::string, NodeRef<Node>, std::less<>> btns;

}  // namespace

void GuideRegister::registerBtn(Node* control, std::string_view key) {
    btns.insert_or_assign(std::string(key), control);
}

Node* GuideRegister::btn(std::string_view key) {
    auto found = btns.find(key);
    return found == btns.end() ? nullptr : found->second.get();
}
