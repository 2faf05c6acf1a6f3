#pragma once

#include <array>

#include "src/display/View.h"

class HeadChoices;
class TabCtrl;

// Where the player chooses a photo frame and an avatar. With `tab` 1 it opens on the avatars.
class RoleHeadNode : public View {
public:
    explicit RoleHeadNode(const ViewData& data);

private:
    void showPage(int tab);
    // Marks the choice that now counts.
    void renewPages();
    HeadChoices* makePage(int tab);

    TabCtrl* tabs_;
    std::array<HeadChoices*, 2> pages_{};
};
