/*
 * Remembers the backgrounds that hide what lies behind them, and tells whether one of them now
 * shows in a view.
 */
#include "src/display/ScreenCover.h"

#include <vector>

#include "engine/render/Picture.h"
#include "engine/render/Texture.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Sprite.h"
#include "src/display/Sprites.h"

namespace {

// One for each open screen that has one, so only a few.
std::vector<NodeRef<const Node>> backgrounds;

}  // namespace

void coverScreen(const Node* background, const Picture& picture) {
    // Dropping those that have gone keeps the list from growing with every screen.
    std::erase_if(backgrounds, [](const NodeRef<const Node>& known) { return !known; });
    bool isLarge = picture.visible.width >= designSize.width && picture.visible.height >= designSize.height;
    if (picture && isLarge && picture.texture->opaque()) backgrounds.emplace_back(background);
}

void addStillBackground(Node* parent, std::string_view picture) {
    coverScreen(addSprite(parent, picture, {designSize.width / 2, designSize.height / 2}),
                findGamePicture(picture));
}

bool coversScreen(const Node& view) {
    for (const Node* node : backgrounds) {
        // A hidden node on the way up, the view itself included, ends the search, as its
        // background cannot be seen then.
        for (; node && node->visible(); node = node->parent()) {
            if (node == &view) return true;
        }
    }
    return false;
}
