/*
 * Puts up one warning at a time for eight seconds, with an empty tween as its clock; while one is
 * showing, or before Global has an instance, a call does nothing.
 */
#include "start/save_warning.h"

#include "shell/global.h"
#include "shell/rich_text.h"
#include "host/assets/template.h"
#include "host/scene/tween.h"

namespace Corvane::SaveWarning {

void Show(const std::string& reason) {
    static Host::Node shown;
    if (shown || !Global::Instance) return;
    constexpr float seconds = 8;
    shown = Host::Instantiate("windows/save_warning", Global::Instance->uiOtherRoot);
    RichTextHelper::SetTextByKey(shown.FindDeep("E_Reason").Get<Host::Label>(), {reason});
    Host::Tween::Start(shown, seconds, [](float) {}).OnCompleted([node = shown] { node.Destroy(); });
}

}  // namespace Corvane::SaveWarning
