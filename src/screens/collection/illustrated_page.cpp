/*
 * Runs the collection's window, its button and the scene that the window lies over. A tap on the
 * button switches the world over to the collection; ShowWindow then hides the main screen and
 * shows the scene, and HideWindow undoes this, camera included. Claims go to IllustratedSystem,
 * and the two event handlers answer with flying pictures, new progress and the next page to claim.
 */
#include "screens/collection/illustrated_page.h"

#include "config/rows/item.h"
#include "config/rows/quest.h"
#include "config/tables.h"
#include "framework/entity/scene.h"
#include "host/scene/tween.h"
#include "model/kit/feature.h"
#include "model/world/world.h"
#include "screens/collection/illustrated_view.h"
#include "shell/assets.h"
#include "shell/resources_path_wrap.h"
#include "shell/rich_text.h"
#include "ui/framework/effects.h"
#include "ui/framework/window.h"
#include "ui/main/main_screen.h"
#include "ui/popups/currency_bar.h"
#include "view/camera/camera_helper.h"
#include "view/world/world_view.h"

namespace Corvane {

namespace {

void ShowMain(bool isShown) {
    if (auto main = MainScreen::Get()) SetActive(*main, isShown);
}

Ref<UIIllustrated> ShownPage() {
    // Gives null unless the window is on show, which the event handlers take as a sign to do
    // nothing.
    bool isShown = UIComponentSystem::IsWindowInVisible(NameOf<UIIllustrated>());
    return isShown ? UIComponentSystem::GetWindow<UIIllustrated>() : nullptr;
}

// Made when the player first goes there.
Ref<IllustratedComponentView> SceneOf(IllustratedComponent& album) {
    if (auto scene = album.GetComponent<IllustratedComponentView>()) return scene;
    auto world = album.GetParent()->GetComponent<WorldView>();
    // Without a WorldView there is no transform to hand to Load. Nothing is added then, so a later
    // call can try again.
    if (!world) return nullptr;
    auto scene = album.AddComponent<IllustratedComponentView>();
    IllustratedComponentViewSystem::Load(*scene, world->templateObjTransform);
    return scene;
}

// From the page that was claimed to the progress, which moves when it has come there.
Host::Task<> OnGetReward(Ref<UIIllustrated> self, Ref<Illustrated> entry) {
    // An entry without a view has no place to fly from, so its progress moves at once.
    if (auto view = entry->GetComponent<IllustratedView>()) {
        // The button lies on a page in the world, so its position is mapped to UI coordinates
        // before anything can fly from there.
        Host::Vec3 start = UIUtil::ObjectPositionMapToUICoordsFromEntity(
            view->esIllustratedInfo->esGetBtn->uiTransform.WorldPosition());
        UIUtil::Burst burst{.key = ResourcesPathWrap::IllustratedFly,
                            .picture = ResourcesPathWrap::IllustratedIcon,
                            .count = 1,
                            .life = {1, 1}};
        co_await UIUtil::ShowParticle(std::string(NameOf<UIIllustrated>()), start, self->E_IconImage.GetNode(), burst);
    }
    // The window may have been disposed of while the picture was in flight, and its elements must
    // not be touched then.
    if (self->IsDisposed()) co_return;
    if (auto animation = self->E_IconImage.GetNode().Get<Host::TweenAnimation>()) animation->Restart();
    self->Refresh();
}

}  // namespace

IllustratedComponent& ESIllustratedBtn::Album() const {
    return *WorldHelper::GetCurrent(*DomainScene())->GetComponent<IllustratedComponent>();
}

bool ESIllustratedBtn::IsOffered() const {
    return FeatureSystem::IsActivate(Album());
}

bool ESIllustratedBtn::HasRedDot() const {
    return IllustratedComponentSystem::HasRedDot(Album());
}

void ESIllustratedBtn::OnTap() {
    // The world is switched over before the button's own tap handling, provided that there is a
    // view of it.
    if (auto view = WorldViewSystem::GetCurrent(*DomainScene())) WorldViewSystem::ShowIllustrated(*view);
    MainButton::OnTap();
}

void ESIllustratedUnlockInfo::RegisterUIEvent() {
    OnClick(esUnlockBtn, *this, [](ESIllustratedUnlockInfo& self) {
        PlayUpgradeSound();
        if (IllustratedSystem::GetReward(*self.data)) self.Refresh();
    });
}

void ESIllustratedUnlockInfo::Refresh() {
    const Illustrated& page = *data;
    int rebuilds = page.DocData().Level;
    E_IconImage->picture = AssetManagementHelper::LoadAsset<Host::Picture>(IllustratedSystem::GetMainSpriteName(page));
    E_IconImage->color = page.isUnlock ? Host::Color() : Host::Color{0.17f, 0.18f, 0.26f, 1};
    RichTextHelper::SetTextL10N(E_TitleRichTextPanel, page.DocItem().ItemName);
    RichTextHelper::SetTextL10N(E_EditionRichTextPanel, "collection/edition/" + std::to_string(rebuilds));
    // An unlocked page tells its own text, keyed by its item's Id. A locked one tells what it
    // takes: Level 0 gives the closed text, 1 the text for a single rebuild, and 3 the general
    // text with the number 3 filled in.
    if (page.isUnlock) {
        RichTextHelper::SetTextL10N(E_DescRichTextPanel, "collection/" + std::to_string(page.DocItem().Id));
    } else if (rebuilds == 0) {
        RichTextHelper::SetTextL10N(E_DescRichTextPanel, "ui/collection/closed");
    } else if (rebuilds == 1) {
        RichTextHelper::SetTextL10N(E_DescRichTextPanel, "ui/collection/rebuild_once");
    } else {
        RichTextHelper::SetTextL10N(E_DescRichTextPanel, "ui/collection/rebuild", {rebuilds});
    }
    SetActive(esUnlockBtn, IllustratedSystem::CanGetReward(page));
}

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

// data has to be set first, as the scene, the choice of page and Refresh all read from it. The
// window opens on the page that GetCanGetRewardChild finds; if there is none, the box about a page
// is hidden.
void UIIllustrated::ShowWindow(const Ref<Entity>&) {
    ShowMain(false);
    data = WorldHelper::GetCurrent(*DomainScene())->GetComponent<IllustratedComponent>();
    if (auto scene = SceneOf(*data)) IllustratedComponentViewSystem::Show(*scene);
    UIIllustratedSystem::ShowPage(*this, IllustratedComponentSystem::GetCanGetRewardChild(*data));
    Refresh();
}

void UIIllustrated::Refresh() {
    int full = IllustratedComponentSystem::GetRewardProgressValue(*data);
    // Both counts are cast because whole numbers would divide to 0 until the bar is full; 3 of 10
    // gives 0.3.
    SetFillAmountAnim(esProgressBar, static_cast<float>(data->rewardCount) / static_cast<float>(full), true);
    E_ProgressCountRichTextPanel->SetText(Host::Format(TextFormat::splashFormat, {data->rewardCount, full}));
    E_RewardCountRichTextPanel->SetText(
        Host::Format(TextFormat::mulFormat, {Config().TbIllustratedConfig->IllustratedFinishProgressReward}));
}

// Asks for the component and not for SceneOf, so that closing does not build a scene that was not
// made before.
void UIIllustrated::HideWindow() {
    if (auto scene = data->GetComponent<IllustratedComponentView>()) IllustratedComponentViewSystem::Hide(*scene);
    if (auto view = WorldHelper::GetCurrent(*DomainScene())->GetComponent<WorldView>()) {
        WorldViewSystem::ShowProductionLine(*view);
        CameraHelper::SetPosition(view->placeBefore);
    }
    ShowMain(true);
}

// With no page the box is hidden and the view is left alone. A page without a view still fills the
// box.
void UIIllustratedSystem::ShowPage(UIIllustrated& self, const Ref<Illustrated>& page) {
    SetActive(self.esIllustratedUnlockInfo, !!page);
    if (!page) return;
    self.esIllustratedUnlockInfo->ShowWindow(page);
    if (auto view = page->GetComponent<IllustratedView>()) IllustratedViewSystem::LookAt(*view);
}

void IllustratedGetGemRewardEventUIIllustratedFlyCurrency(EntityScene&, const IllustratedGetGemRewardEvent&) {
    auto page = ShownPage();
    if (!page) return;
    UIUtil::FlyCurrency(page->E_SteelImageImage.GetNode().WorldPosition(), 5, CurrencyType::Gem,
                        NameOf<UIIllustrated>());
}

void IllustratedGetRewardEventUIIllustratedRefresh(EntityScene&, const IllustratedGetRewardEvent& event) {
    auto page = ShownPage();
    if (!page) return;
    // Not waited for, so the box below moves on while the picture still flies and the progress
    // follows later.
    OnGetReward(page, event.data).Forget();
    // Goes on to the next page that can be claimed; if there is none, the one just claimed stays
    // in the box.
    auto next = IllustratedComponentSystem::GetCanGetRewardChild(*page->data);
    UIIllustratedSystem::ShowPage(*page, next ? next : event.data);
}

}  // namespace Corvane
