#include "view/seams.h"

#include "app/start/parts.h"
#include "features/progression/dev_evaluation.h"
#include "framework/entity/root.h"
#include "model/seams.h"
#include "ui/framework/window.h"
#include "ui/main/producer_upgrade_info.h"

namespace Corvane {

void AnswerSeams() {
    SeamsOfViews().windowName = [](Entity& window) { return std::string(dynamic_cast<UIWindow&>(window).WindowId); };

    Seams().addDevEvaluationPoint = [](DevEvaluationPointType type) {
        DevEvaluationHelper::AddPoints(*Root::Instance().Scene(), type);
    };

    AnswerUpgradePanel();
}

}  // namespace Corvane
