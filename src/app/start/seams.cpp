#include "view/seams.h"

#include "app/start/parts.h"
#include "ui/framework/window.h"
#include "ui/main/producer_upgrade_info.h"

namespace Corvane {

void AnswerSeams() {
    SeamsOfViews().windowName = [](Entity& window) { return std::string(dynamic_cast<UIWindow&>(window).WindowId); };

    AnswerUpgradePanel();
}

}  // namespace Corvane
