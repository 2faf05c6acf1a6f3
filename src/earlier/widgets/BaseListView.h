#pragma once

#include "src/earlier/start/LauncherConfig.h"
#include "src/earlier/widgets/QDGroup.h"

namespace earlier {

// The base of a screen of tabs over a frame. Tab 1 is selected at first but not drawn: the derived
// screen calls setCurrentCheckBox for its first content.
class BaseListView : public Node {
public:
    struct Options {
        Vec2 btnPos{0, 850};
        float fontSizeNormal = 24;
        float fontSizeSelected = 28;
        Size frameSize{640, 708 + ADPAT_SUB_HEIGHT};
        Vec2 framePos{0, 115};
        bool showMask = true;
    };

    BaseListView(const std::vector<std::string>& tabs, const Options& options);
    explicit BaseListView(const std::vector<std::string>& tabs) : BaseListView(tabs, Options()) {}

    Sprite* addImg(std::string_view picture, Vec2 position, int order = 0, bool centred = false);
    // Selects a tab, from 1, and has it drawn.
    void setCurrentCheckBox(int tab);
    int getCurrentCheckBox() const { return index_; }
    void setBtnDisable(int tab, bool disabled) { group_->setBtnDisable(tab, disabled); }

protected:
    virtual void showListByType(int) {}

private:
    void addTab(const std::string& label, const Options& options);
    void onClick(const QDSelectButton& tab);

    QDGroup* group_;
    int index_ = 1;
};

}  // namespace earlier
