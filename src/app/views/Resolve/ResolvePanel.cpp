/*
 * Builds the page and keeps it in step with chosen_, where 0 stands for no choice. A tap on the
 * slot opens the chooser, whose answer comes back through the kind's event and goes to updateData.
 * That asks the subclass for an offer and redraws slot, materials and fee from it. The button
 * calls the subclass's decompose, which may hand the rest to send.
 */
#include "src/app/views/Resolve/ResolvePanel.h"

#include "engine/scene/Label.h"
#include "src/app/views/Resolve/ResolveChooseNode.h"
#include "src/app/widgets/Icon.h"
#include "src/app/widgets/PriceLine.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"
#include "src/enum/text/ResolveText.h"

namespace {

constexpr int perRow = 5;
constexpr float pitch = 90;

}  // namespace

ResolvePanel::ResolvePanel(const ResolveKind& kind, const Texts& texts) : kind_(kind) {
    slot_ = addPlaced(this, std::make_unique<Node>(), slotPlace);
    addBoxText(this, texts.choice, 20, {70, 706, 500, 32}, Align::Center);
    addSprite(this, "public_lineCut", {Display::cx, 700})->setScale(0.95f, 1);
    preview_ = addPlaced(this, std::make_unique<ScrollView>(Size{450, 280}), {95, 412});
    preview_->setBounce(true);
    addSprite(this, "public_lineCut", {Display::cx, 404})->setScale(0.95f, 1);

    // The longer English text stands beside the button, the others under it.
    bool english = LuaUtil::language == "en";
    Vec2 place = english ? Vec2{408, 320} : Vec2{285, 355};
    button_ = addButton(this, "btn_smallBlue.png", texts.button, place, [this] { decompose(); });
    button_->setName(kind.command);
    fee_ = addPrices(this, {}, place + Vec2{60, 0}, {.scale = 0.6f, .fontSize = 24, .width = 95});
    if (english)
        addBoxText(this, texts.outcome, 20, {75, 255, 275, 130}, Align::Left, COLOR_GRAYBROWN);
    else
        addBoxText(this, texts.outcome, 20, {70, 250, 500, 64}, Align::Center, COLOR_GRAYBROWN);

    listen(this, kind.chosenEvent, [this](EventA3& event) { updateData(event.data.integer()); });
    // The empty state is drawn by hand: updateData would call offerFor, which is still pure
    // virtual while this constructor runs.
    showSlot(nullptr);
    fee_->show({ClintEnum::diamond, 0});
    // It may have gone with a command whose reply was lost.
    onChange(this, [this] {
        if (chosen_ != 0 && !owns(chosen_)) updateData(0);
    });
}

ResolvePanel::ResolvePanel(const ResolveKind& kind, int choiceWord, int outcomeWord, const char* doneEvent)
    : ResolvePanel(kind, {text(Text::chooseWhatToSalvage, text(choiceWord)),
                          text(Text::salvageReturnsMaterials, text(outcomeWord)), text(Text::salvageTitle)}) {
    if (LuaUtil::language == "en") button_->title()->setLetterSpacing(-2);
    // The delegated constructor has left the page empty, so the button is closed here to match;
    // from now on updateData opens and closes it.
    needsChoice_ = true;
    button_->setClosed(true);
    listen(this, doneEvent, [this] { updateData(0); });
}

void ResolvePanel::updateData(std::int64_t id) {
    chosen_ = id;
    // Without needsChoice_ the button stays open, so the subclass's decompose must deal with an id
    // of 0 itself.
    if (needsChoice_) button_->setClosed(id == 0);
    Offer offer = offerFor(id);
    showSlot(std::move(offer.icon));
    showMaterials(offer.materials);
    fee_->show({ClintEnum::diamond, offer.fee});
}

void ResolvePanel::showSlot(std::unique_ptr<Icon> icon) {
    slot_->removeAllChildren();
    if (icon) {
        icon->setName("slot");
        addPlaced(slot_, std::move(icon), {}, 0.9f)->setEventListener([this] { openChooser(); });
        return;
    }
    UIButton* frame = addButton(slot_, "zr_frame1.png", {}, {}, [this] { openChooser(); });
    frame->setName("slot");
    frame->setScale(0.9f);
    addSprite(frame, "public_jiawuping.png", {frame->size().width / 2, frame->size().height / 2})
        ->run(repeatForever(sequence(fadeIn(0.5f), wait(1), fadeOut(0.5f), wait(1))));
}

void ResolvePanel::showMaterials(const AwardList& materials) {
    preview_->content()->removeAllChildren();
    // Rounds up to whole rows: 6 materials give (6 + 4) / 5 = 2 rows and a height of 2.25 * 90 =
    // 202.5. No materials give 0 rows.
    int rows = (materials.length() + perRow - 1) / perRow;
    preview_->setContentHeight((static_cast<float>(rows) + 0.25f) * pitch);
    preview_->scrollToTop();
    for (int n = 0; n < materials.length(); ++n) {
        Icon* icon = addAwardIcon(preview_, materials[n]);
        icon->setScale(0.8f);
        // Rows count down from the top of the content, so its height must be set before this. The
        // seventh icon, n = 6, has column 1 and row 1 and stands at x 135, 135 below the top.
        icon->setPosition(pitch * (n % perRow + 0.5f),
                          preview_->contentSize().height - pitch * (n / perRow + 0.5f));
    }
}

void ResolvePanel::openChooser() {
    auto open = [type = kind_.type] { display.pushView<ResolveChooseNode>({{"type", type}}); };
    // A kind without a list command opens the chooser at once; the others open it from the reply.
    if (kind_.listCommand)
        request(this, kind_.listCommand, {}, open);
    else
        open();
}

void ResolvePanel::send(void (*forget)(std::int64_t)) {
    if (chosen_ == 0) return;
    // The request has no owner, and the callback holds only copies, so it does not need the panel
    // when the reply comes. The copied id also stays right if another thing is chosen meanwhile.
    request(nullptr, kind_.command, {{kind_.field, chosen_}}, [forget, uid = chosen_] { forget(uid); });
}
