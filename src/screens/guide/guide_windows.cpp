/*
 * Types out what a speaker says and lets the player hurry it or go on. Load fills the box and
 * hands the text to SetText, which counts up through the letters; when the last one is seen, Load
 * shows the arrow, whose button leads by way of OnNext to the next step.
 */
#include "screens/guide/guide_windows.h"

#include <algorithm>

#include "config/rows/app.h"
#include "features/guide/guide.h"
#include "framework/entity/scene.h"
#include "host/text/utf8.h"
#include "shell/assets.h"
#include "shell/l10n.h"
#include "ui/kit/buttons.h"

namespace Corvane {

namespace {

constexpr const char* unseen = "<color=#00000000>";

// Where each letter ends. A tag belongs to the letter after it.
std::vector<std::size_t> EndsOfLetters(const std::string& text) {
    std::vector<std::size_t> ends;
    bool isInTag = false;
    for (std::size_t i = 0; i < text.size(); ++i) {
        if (text[i] == '<') isInTag = true;
        // In UTF-8 the further bytes of a letter begin with the bits 10, so a letter ends where
        // the next byte does not. "a<b>c" gives 1 and 5, and no cut falls inside the tag.
        bool isLast = i + 1 == text.size() || (text[i + 1] & 0xC0) != 0x80;  // of the bytes of a letter
        if (!isInTag && isLast) ends.push_back(i + 1);
        if (text[i] == '>') isInTag = false;
    }
    return ends;
}

void OnNext(ESGuideInfo& self) {
    PlayUpgradeSound();
    // Comes before NextGuide, since the next step may show this same window again.
    UIComponentSystem::HideWindow<UIGuide>();
    GuideComponentSystem::NextGuide(*self.DomainScene()->GetComponent<GuideComponent>());
}

}  // namespace

void ESGuideInfo::RegisterUIEvent() {
    OnClick(next, *this, OnNext);
    OnClick(hurry, *this, [](ESGuideInfo& self) { self.typing.Kill(true); });
}

Host::Task<> ESGuideInfoSystem::SetText(Ref<ESGuideInfo> self, std::string text, bool append) {
    constexpr float secondsForLetter = 0.05f, shortest = 0.5f;
    // Only the new text counts: 40 units take 2 seconds, while 6 take 0.5 and not 0.3.
    float seconds = std::max(secondsForLetter * static_cast<float>(Host::Utf16Length(text)), shortest);
    if (!append) self->said.clear();
    // The count starts here, so appended text is typed while the old stays readable.
    std::size_t known = EndsOfLetters(self->said).size();
    self->said += text;
    std::vector<std::size_t> ends = EndsOfLetters(self->said);

    self->typing.Kill();
    // The letters to come have their place already, so that no word jumps to the next line.
    auto show = [label = self->text.Part(), all = self->said, ends](double count) {
        auto letters = static_cast<std::size_t>(count);
        std::size_t end = letters == 0 ? 0 : ends[letters - 1];
        label->SetText(all.substr(0, end) + unseen + all.substr(end));
    };
    Host::TaskSource<> typed;
    self->typing = Host::CountTo(self->text.Part(), static_cast<double>(known), static_cast<double>(ends.size()),
                                 seconds, show);
    self->typing.OnCompleted([typed] { typed.Complete(); });
    return typed.Wait();
}

Host::Task<> UIGuideSystem::Load(Ref<UIGuide> self, const DocGuide& step, bool showNext, bool append) {
    ESGuideInfo& box = self->esGuideInfo;
    if (!append) self->guides.clear();
    self->guides.push_back(&step);
    box.speaker->picture = AssetManagementHelper::LoadAsset<Host::Picture>(step.Icon);
    // The button that goes on lies under this arrow, so it cannot be tapped before the text is
    // out.
    SetActive(box.nextArrow, false);
    Host::Task<> typed = ESGuideInfoSystem::SetText(box, L10NHelper::GetValue(step.Desc), append);
    co_await typed;
    if (!self->IsDisposed()) SetActive(self->esGuideInfo->nextArrow, showNext);
}

void GuidePrompt::RegisterUIEvent() {
    ClosesWindow(esCloseBtn, *this);
    OnClick(esGetBtn, *this, [](GuidePrompt& self) {
        PlayUpgradeSound();
        UIComponentSystem::ShowWindow(self.window);
        UIWindowSystem::Close(self);
    });
}

}  // namespace Corvane
