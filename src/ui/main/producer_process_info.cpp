#include "ui/main/producer_process_info.h"

#include <algorithm>

#include "app/shell/assets.h"
#include "app/shell/rich_text.h"
#include "config/tables.h"
#include "model/production/producer.h"

namespace Corvane::ESProducerProcessInfoSystem {

namespace {

constexpr Host::Color normalColor{211 / 255.f, 253 / 255.f, 114 / 255.f, 1};
constexpr Host::Color perfectColor{1, 204 / 255.f, 76 / 255.f, 1};
constexpr Host::Color rushColor{115 / 255.f, 197 / 255.f, 1, 1};

Host::Color ColorOf(const Producer& producer) {
    if (producer.isPerfect) return perfectColor;
    return producer.isRush ? rushColor : normalColor;
}

float PartDone(const Producer& producer) {
    if (!producer.isStart || producer.totalTime <= 0) return 0;
    return std::clamp(producer.curTime / producer.totalTime, 0.f, 1.f);
}

}  // namespace

void ShowWindow(ESProducerProcessInfo& self, Ref<Producer> producer) {
    if (!producer) return;
    self.data = producer;
    self.E_IconImage->picture = AssetManagementHelper::LoadAsset<Host::Picture>(producer->DocItem().SpriteList.front());
    Refresh(self);
}

void Refresh(ESProducerProcessInfo& self) {
    const Producer& producer = *self.data;
    self.esProgressBar->E_ProgressImage->color = ColorOf(producer);
    SetActive(self.EG_PerfectRectTransform, producer.isPerfect);
    SetActive(self.EG_RushRectTransform, producer.isRush);
    RichTextHelper::SetTextL10N(self.E_LevelRichTextPanel, "升级界面/等级", {ProducerSystem::GetLevel(producer)});
}

void Update(ESProducerProcessInfo& self) {
    if (self.data) SetFillAmount(self.esProgressBar, PartDone(*self.data));
}

}  // namespace Corvane::ESProducerProcessInfoSystem
