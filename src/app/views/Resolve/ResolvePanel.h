#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "engine/scene/Node.h"
#include "src/app/views/Resolve/ResolveKind.h"
#include "src/common/AwardEntry.h"

class Icon;
class PriceLine;
class ScrollView;
class UIButton;

// A page of the decomposition window: a slot for the chosen thing, what it would yield, and the
// button with its fee. It is empty until the chooser names a thing, and again once that is gone.
class ResolvePanel : public Node {
protected:
    static constexpr Vec2 slotPlace{320, 790};

    struct Texts {
        std::string choice;
        std::string outcome;
        std::string button;
    };

    // What the panel shows of the chosen thing.
    struct Offer {
        std::unique_ptr<Icon> icon;
        AwardList materials;
        std::int64_t fee = 0;
    };

    ResolvePanel(const ResolveKind& kind, const Texts& texts);
    // For the kinds that the server prices, which differ in a word and hear from the model when a
    // thing is gone.
    ResolvePanel(const ResolveKind& kind, int choiceWord, int outcomeWord, const char* doneEvent);

    virtual bool owns(std::int64_t id) const = 0;
    virtual Offer offerFor(std::int64_t id) const = 0;
    virtual void decompose() = 0;

    // Shows a thing, or with 0 the empty slot.
    void updateData(std::int64_t id);
    // Has the chosen thing decomposed, if there is one. `forget` takes it out of the models, even when
    // the window has closed meanwhile.
    void send(void (*forget)(std::int64_t uid));

    std::int64_t chosen_ = 0;

private:
    void showSlot(std::unique_ptr<Icon> icon);
    void showMaterials(const AwardList& materials);
    void openChooser();

    ResolveKind kind_;
    Node* slot_;
    ScrollView* preview_;
    PriceLine* fee_;
    UIButton* button_;
    bool needsChoice_ = false;  // the button is closed without one
};
