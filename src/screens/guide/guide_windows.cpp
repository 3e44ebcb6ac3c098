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
        bool isLast = i + 1 == text.size() || (text[i + 1] & 0xC0) != 0x80;  // of the bytes of a letter
        if (!isInTag && isLast) ends.push_back(i + 1);
        if (text[i] == '>') isInTag = false;
    }
    return ends;
}

void OnNext(ESGuideInfo& self) {
    PlayUpgradeSound();
    UIComponentSystem::HideWindow<UIGuide>();
    GuideComponentSystem::NextGuide(*self.DomainScene()->GetComponent<GuideComponent>());
}

}  // namespace

void ESGuideInfo::RegisterUIEvent() {
    OnClick(next, *this, OnNext);
    OnClick(hurry, *this, [](ESGuideInfo& self) { self.typing.Kill(true); });
}

void ESGuideInfoSystem::Say(ESGuideInfo& self, const DocGuide& step) {
    constexpr float secondsForLetter = 0.05f, shortest = 0.5f;
    self.speaker->picture = AssetManagementHelper::LoadAsset<Host::Picture>(step.Icon);
    std::string text = L10NHelper::GetValue(step.Desc);
    std::vector<std::size_t> ends = EndsOfLetters(text);
    float seconds = std::max(secondsForLetter * static_cast<float>(Host::Utf16Length(text)), shortest);

    SetActive(self.nextArrow, false);
    self.typing.Kill();
    // The letters to come have their place already, so that no word jumps to the next line.
    self.typing =
        Host::CountTo(self.text.Part(), 0, static_cast<double>(ends.size()), seconds, [=, &self](double count) {
            auto letters = static_cast<std::size_t>(count);
            std::size_t end = letters == 0 ? 0 : ends[letters - 1];
            self.text->SetText(text.substr(0, end) + unseen + text.substr(end));
        });
    self.typing.OnCompleted([&self] { SetActive(self.nextArrow, true); });
}

}  // namespace Corvane
