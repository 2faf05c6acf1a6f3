/*
 * Shows a caption, the tries, a plus button and a price in one line, and checks a purchase before
 * sending it. The redraw given at construction runs on changes and is where the owner calls show
 * again. What show stores is what the next tap is judged by.
 */
#include "src/app/widgets/TriesLine.h"

#include "src/app/widgets/PriceLine.h"
#include "src/common/Lookup.h"
#include "src/data/RoleInfoModeData.h"
#include "src/display/Display.h"
#include "src/display/Follow.h"
#include "src/display/NodeCalls.h"
#include "src/display/ScreenParts.h"
#include "src/display/UIButton.h"
#include "src/display/UILabel.h"
#include "src/enum/ClintEnum.h"

TriesLine::TriesLine(std::string caption, std::string command, const Handler<>& redraw)
    : lackText(text(Text::tooFewDiamonds)),
      caption_(std::move(caption)),
      command_(std::move(command)),
      tries_(addText(this, {}, 22, {})),
      plus_(addButton(this, "public_jiawuping.png", {}, {}, [this] { buy(); })),
      priceLine_(add<PriceLine>()) {
    plus_->price = [this] { return price_; };
    onChange(this, [redraw] { redraw(); });
}

void TriesLine::show(std::string_view tries, std::int64_t price, bool mayBuy) {
    price_ = price;
    mayBuy_ = mayBuy;
    tries_->setText(captionOf(caption_) + std::string(tries));
    priceLine_->show({ClintEnum::diamond, price});
    lineUp({tries_, plus_, priceLine_}, {});
}

void TriesLine::buy() {
    // The limit comes first, so a player who also lacks diamonds hears of the limit. Owning
    // exactly the price is enough.
    if (!mayBuy_) return display.showTip(text(Text::noPurchasesLeft));
    if (roleInfoModeData.diamond < price_) return display.showTip(lackText);
    request(this, command_);
}
