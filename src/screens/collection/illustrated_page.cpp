#include "screens/collection/illustrated_page.h"

#include "config/rows/quest.h"
#include "config/tables.h"
#include "framework/entity/scene.h"
#include "host/scene/tween.h"
#include "model/world/world.h"
#include "screens/collection/illustrated_view.h"
#include "shell/resources_path_wrap.h"
#include "shell/rich_text.h"
#include "ui/framework/effects.h"
#include "ui/main/main_window.h"
#include "ui/popups/currency_bar.h"
#include "view/world/world_view.h"

namespace Corvane {

namespace {

void ShowMain(bool isShown) {
    if (auto main = UIComponentSystem::GetWindow<UIMain>()) SetActive(*main, isShown);
}

Ref<UIIllustrated> ShownPage() {
    bool isShown = UIComponentSystem::IsWindowInVisible(NameOf<UIIllustrated>());
    return isShown ? UIComponentSystem::GetWindow<UIIllustrated>() : nullptr;
}

// From the page that was claimed to the progress, which moves when it has come there.
Host::Task<> OnGetReward(Ref<UIIllustrated> self, Ref<Illustrated> entry) {
    if (auto view = entry->GetComponent<IllustratedView>()) {
        Host::Vec3 start =
            UIUtil::ObjectPositionMapToUICoords(view->esIllustratedInfo->esGetBtn->uiTransform.WorldPosition());
        UIUtil::Burst burst{.key = ResourcesPathWrap::IllustratedFly,
                            .picture = ResourcesPathWrap::IllustratedIcon,
                            .count = 1,
                            .life = {1, 1}};
        co_await UIUtil::ShowParticle(std::string(NameOf<UIIllustrated>()), start, self->E_IconImage.GetNode(), burst);
    }
    if (self->IsDisposed()) co_return;
    if (auto animation = self->E_IconImage.GetNode().Get<Host::TweenAnimation>()) animation->Restart();
    self->Refresh();
}

}  // namespace

void ESIllustratedInfo::RegisterUIEvent() {
    OnClick(esGetBtn, *this, [](ESIllustratedInfo& self) {
        PlayUpgradeSound();
        IllustratedSystem::GetReward(*self.data);
    });
}

void ESIllustratedInfo::Refresh() {
    SetActive(esGetBtn, IllustratedSystem::CanGetReward(*data));
}

void UIIllustrated::RegisterUIEvent() {
    ClosesWindow(esCloseBtn, *this);
}

void UIIllustrated::ShowWindow(const Ref<Entity>&) {
    ShowMain(false);
    data = WorldHelper::GetCurrent(*DomainScene())->GetComponent<IllustratedComponent>();
    Refresh();
}

void UIIllustrated::Refresh() {
    int full = IllustratedComponentSystem::GetRewardProgressValue(*data);
    SetFillAmountAnim(esProgressBar, static_cast<float>(data->rewardCount) / static_cast<float>(full), true);
    E_ProgressCountRichTextPanel->SetText(Host::Format(TextFormat::splashFormat, {data->rewardCount, full}));
    E_RewardCountRichTextPanel->SetText(
        Host::Format(TextFormat::mulFormat, {Config().TbIllustratedConfig->IllustratedFinishProgressReward}));
}

void UIIllustrated::HideWindow() {
    if (auto view = WorldHelper::GetCurrent(*DomainScene())->GetComponent<WorldView>()) {
        WorldViewSystem::ShowProductionLine(*view);
    }
    ShowMain(true);
}

void IllustratedGetGemRewardEventUIIllustratedFlyCurrency(EntityScene&, const IllustratedGetGemRewardEvent&) {
    auto page = ShownPage();
    if (!page) return;
    UIUtil::FlyCurrency(page->E_SteelImageImage.GetNode().WorldPosition(), 5, CurrencyType::Gem,
                        NameOf<UIIllustrated>());
}

void IllustratedGetRewardEventUIIllustratedRefresh(EntityScene&, const IllustratedGetRewardEvent& event) {
    if (auto page = ShownPage()) OnGetReward(page, event.data).Forget();
}

}  // namespace Corvane
