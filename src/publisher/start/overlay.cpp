/*
 * Builds the developers' text anew each frame from fpsText, which the start's frame meter writes,
 * and the current age result.
 */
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
    // OnFrame writes through label_ without a check, so the template needs a label at E_Text.
    node.Add<DebugOverlay>()->label_ = node.FindDeep("E_Text").Get<Host::Label>();
}

void DebugOverlay::OnFrame() {
    std::string text = fpsText + "\nDev Test";
    const auto& age = AgeSignalsMgr::Instance().CurrentResult();
    if (SDKBundle::IsEnableDevMode() && age) text += "\nAge: " + age->GetAgeRangeDescription();
    label_->SetText(text);
}

}  // namespace Brasklo
