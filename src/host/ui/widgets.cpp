/*
 * Gives images, labels, buttons and toggles their behaviour: sizes that follow the content, the
 * check whether a touch counts, and telling listeners.
 */
#include "host/ui/widgets.h"

#include "host/ui/canvas.h"

namespace Host {

namespace {

Label::Measure measureText;

}  // namespace

void Image::SetNativeSize() {
    if (picture) Need(GetNode().Get<RectTransform>())->SetSize(picture->size);
}

void Label::SetText(std::string text) {
    if (text_ == text) return;
    text_ = std::move(text);
    // Other labels keep their rectangle whatever the text, so they need no layout.
    if (!fitsContent || !GetNode()) return;
    if (auto rect = GetNode().Get<RectTransform>()) rect->MarkChanged();
}

void Label::SetMeasure(Measure measure) {
    measureText = std::move(measure);
}

Vec2 Label::PreferredSize(float width) const {
    return measureText ? measureText(*this, width) : Vec2{width, size};
}

bool Selectable::CanBeTouched() const {
    if (!interactable || !IsActive()) return false;
    for (Node node = GetNode(); node; node = node.Parent()) {
        auto group = node.Get<CanvasGroup>();
        if (group && !group->interactable) return false;
    }
    return true;
}

void Button::Click() {
    if (!IsActive()) throw Failure("a hidden button was clicked: " + GetNode().Path());
    clicked_.Tell();
}

void Toggle::SetOn(bool on) {
    // Set even without a change, so that a mark that starts out of step is put right. Listeners
    // are told last and already read the new state.
    if (mark) mark.SetActive(on);
    if (isOn_ == on) return;
    isOn_ = on;
    changed_.Tell(on);
}

}  // namespace Host
