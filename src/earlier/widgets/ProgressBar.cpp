#include "src/earlier/widgets/ProgressBar.h"

#include "src/earlier/platform/GlobalOrder.h"
#include "src/earlier/services/PictureName.h"
#include "src/earlier/widgets/lazyNodes.h"

namespace earlier {

namespace {

ActionPtr progress(::ProgressBar* bar, float from, float to, float seconds) {
    return over(seconds, [=](float part) { bar->setValue((from + (to - from) * part) / 100); });
}

}  // namespace

ProgressBar::ProgressBar(const Options& options) : cur_(options.value), func_(options.func) {
    if (!options.beh.empty()) bg_ = addImage(this, options.beh);
    if (!options.mid.empty()) midBar_ = addBar(options.mid, options.oft, 1);
    preBar_ = addBar(options.pre, options.oft, 2);
    resetValue(cur_);
}

::ProgressBar* ProgressBar::addBar(const std::string& picture, Vec2 position, int order) {
    const PictureName source(picture);
    ::ProgressBar* bar = addAt<Ordered<::ProgressBar>>(order, source.name, source.inSheet);
    bar->setAnchor(0.5f, 0.5f);
    bar->setPosition(position);
    return bar;
}

void ProgressBar::setValue(float percent, std::optional<float> seconds, bool instant) {
    const float to = std::ceil(percent);
    if (to == cur_) return;
    const float from = std::exchange(cur_, to);
    const float time = seconds.value_or(0.005f * std::fabs(to - from));
    resetValue(instant ? to : from);
    if (instant) return;
    preBar_->run(sequence(progress(preBar_, from, to, time), call([this] { actComplete(); })));
    if (midBar_) midBar_->run(progress(midBar_, from, to, 2 * time));
}

void ProgressBar::setPercent(float percent) {
    cur_ = percent;
    resetValue(percent);
}

void ProgressBar::resetValue(float percent) {
    for (::ProgressBar* bar : {preBar_, midBar_}) {
        if (!bar) continue;
        bar->stopAllActions();
        bar->setValue(percent / 100);
    }
}

void ProgressBar::actComplete() {
    if (cur_ >= 100)
        func_("full");
    else if (cur_ <= 0)
        func_("empty");
}

void ProgressBar::setTxt(std::string_view text) {
    discard(label_);
    label_ = addChild(lazy::newLabel(text, 13), 5);
    label_->setPosition(0, ((bg_ ? bg_->size().height : 0) - label_->size().height) * 0.2f);
}

void ProgressBar::setGlobalZOrder(int order) {
    earlier::setGlobalZOrder(bg_, order - 2);
    earlier::setGlobalZOrder(midBar_, order - 1);
    earlier::setGlobalZOrder(preBar_, order);
}

}  // namespace earlier
