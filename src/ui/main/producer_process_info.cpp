/*
 * Draws a working producer in two rhythms. ShowWindow loads the picture and Refresh sets the bar's
 * colour, the two marks and the level, while Update does nothing but fill the bar from the time
 * that has gone by.
 */
#include "ui/main/producer_process_info.h"

#include <algorithm>

#include "config/rows/item.h"
#include "shell/assets.h"
#include "shell/rich_text.h"

namespace Corvane {

namespace {

constexpr Host::Color normalColor{211 / 255.f, 253 / 255.f, 114 / 255.f, 1};
constexpr Host::Color perfectColor{1, 204 / 255.f, 76 / 255.f, 1};
constexpr Host::Color rushColor{115 / 255.f, 197 / 255.f, 1, 1};

// Perfect goes before rush: a producer that is both gets the perfect colour, though Refresh still
// shows both marks.
Host::Color ColorOf(const Producer& producer) {
    if (producer.isPerfect) return perfectColor;
    return producer.isRush ? rushColor : normalColor;
}

float PartDone(const Producer& producer) {
    // The test of totalTime keeps the division from zero. A curTime of 3 in a totalTime of 12
    // gives 0.25, and a time past the end stays at 1.
    if (!producer.isStart || producer.totalTime <= 0) return 0;
    return std::clamp(producer.curTime / producer.totalTime, 0.f, 1.f);
}

}  // namespace

void ESProducerProcessInfo::ShowWindow(const Ref<Entity>& producer) {
    WidgetOf::ShowWindow(producer);
    if (data)
        E_IconImage->picture = AssetManagementHelper::LoadAsset<Host::Picture>(data->DocItem().SpriteList.front());
}

void ESProducerProcessInfo::Refresh() {
    esProgressBar->E_ProgressImage->color = ColorOf(*data);
    SetActive(EG_PerfectRectTransform, data->isPerfect);
    SetActive(EG_RushRectTransform, data->isRush);
    RichTextHelper::SetTextL10N(E_LevelRichTextPanel, "升级界面/等级", {ProducerSystem::GetLevel(*data)});
}

void ESProducerProcessInfo::Update() {
    if (data) SetFillAmount(esProgressBar, PartDone(*data));
}

}  // namespace Corvane
