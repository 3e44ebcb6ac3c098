#include "publisher/start/overlay.h"

#include "host/assets/template.h"
#include "host/base/clock.h"
#include "host/base/round.h"
#include "publisher/sdk_bundle.h"
#include "publisher/start/age_signals.h"

namespace Brasklo {

void DebugOverlay::Show() {
    Host::Node node = Host::Instantiate("publisher/debug_overlay");
    node.KeepAcrossScenes();
    node.Add<DebugOverlay>()->label_ = node.FindDeep("E_Text").Get<Host::Label>();
}

void DebugOverlay::OnFrame() {
    constexpr float updateInterval = 0.5f;
    ++frames_;
    seconds_ += Host::GetClock().unscaledFrameDelta;
    if (seconds_ < updateInterval) return;
    auto rounded = [](float value) { return Host::RoundToEven(value, 2); };
    std::string text;
    if (SDKBundle::SDKSettings().enableFPS)
        text = Host::Format("FPS: {0:F2} ({1:F2} ms)", {rounded(static_cast<float>(frames_) / seconds_),
                                                        rounded(seconds_ * 1000 / static_cast<float>(frames_))});
    if (SDKBundle::IsEnableDevMode()) {
        text += "\nDev Test";
        if (const auto& age = AgeSignalsMgr::Instance().CurrentResult())
            text += "\nAge: " + age->GetAgeRangeDescription();
    }
    label_->SetText(text);
    frames_ = 0;
    seconds_ = 0;
}

}  // namespace Brasklo
