/*
 * Puts visitors at the edge of the screen as buttons, and opens one of two windows when a button
 * is tapped. News gets a window to read and close; other types get one that pays on a tap or for a
 * film. The isShow flag ties these together: the group draws the visitors that have it set, and
 * hiding either window clears it and redraws the group. Common visitors bypass the group's rows
 * and get a button built by hand.
 */
#include "screens/store/information.h"

#include "config/rows/ad.h"
#include "config/rows/offer.h"
#include "features/store/ad_interstitial.h"
#include "features/store/special_ad.h"
#include "model/economy/numeric_helper.h"
#include "model/economy/price.h"
#include "model/kit/amount.h"
#include "shell/assets.h"
#include "shell/rich_text.h"
#include "shell/scene_node.h"
#include "ui/framework/window.h"
#include "ui/kit/films.h"
#include "ui/main/main_screen.h"
#include "ui/popups/currency_bar.h"

namespace Corvane {

using namespace SideBarInformationSystem;

namespace {

// The visitor has left the edge of the screen once the window tells of them.
void OnBtn(ESSideBarInformation& self) {
    bool isNews = self.data->DocData().Type == ESideBarInformationType::News;
    const char* window = isNews ? "UISideBarInformationNews" : "UISideBarInformation";
    if (UIComponentSystem::IsWindowInVisible(window)) return;
    PlayUpgradeSound();
    UIComponentSystem::ShowWindow(window, self.data);
    // A common button belongs to no row, so it must be disposed here. A button from the rows is
    // just hidden, as the group's next Refresh rebuilds them from isShow. Nothing may use self
    // after this line.
    self.isCommon ? self.Dispose() : SetActive(self, false);
}

// They may come again later.
void SendAway(SideBarInformation& visitor) {
    // The flag must fall before the redraw, because the group's Refresh drops visitors whose
    // isShow is false.
    visitor.isShow = false;
    if (auto group = MainScreen::Find<ESInformationGroup>()) group->Refresh();
}

// Serves both windows because they name these three elements alike; renaming one in either struct
// breaks the build here.
template <class Window>
void ShowContent(Window& self) {
    RichTextHelper::SetTextL10N(self.E_TitleRichTextPanel, self.data->DocData().Title);
    RichTextHelper::SetTextL10N(self.E_DescRichTextPanel, self.data->DocData().Desc);
    self.E_BigImageImage->picture = AssetManagementHelper::LoadAsset<Host::Picture>(self.data->DocData().SpritePath);
}

std::string AmountText(const SideBarInformation& visitor) {
    ESideBarInformationType type = visitor.DocData().Type;
    if (type == ESideBarInformationType::Money) return MoneyText(GetAdRewardValue(visitor));
    if (type == ESideBarInformationType::Gem) return GemText(GetAdRewardValue(visitor));
    float engineers = SpecialAdHelper::GetEngineerAd(visitor).DocData().RewardValue;
    return RichTextHelper::GetEngineerFormat(Host::Format("+{0}", {engineers}));
}

// Who has the choice sees what each button brings.
void ShowChoice(UISideBarInformation& self) {
    const SideBarInformation& visitor = *self.data;
    bool canGet = CanGetBtnShow(visitor), canWatch = CanAdBtnShow(visitor);
    SetActive(self.esGetBtn, canGet);
    SetActive(self.esAdBtn, canWatch);
    // With two ways to take money, the buttons carry their own sums so that the player can compare
    // them. Otherwise both get the same word, and the amount stands in the window's text.
    if (canGet && canWatch && visitor.DocData().Type == ESideBarInformationType::Money) {
        SetText(self.esGetBtn, GetRewardValue(visitor));
        self.esAdBtn->text->SetText(MoneyText(GetAdRewardValue(visitor)));
    } else {
        RichTextHelper::SetTextL10N(self.esGetBtn->text, "ui/get");
        RichTextHelper::SetTextL10N(self.esAdBtn->text, "ui/get");
    }
}

void Fly(UISideBarInformation& self, CurrencyType type) {
    constexpr int icons = 10;
    UIUtil::FlyCurrency(self.esMoneyTextInformation->uiTransform.WorldPosition(), icons, type);
}

// Engineers start an action and ignore the amount. Other types are paid as currency, gems in whole
// numbers: 3.9 pays 3 gems, while 3.9 of money stays 3.9.
void Claim(UISideBarInformation& self, SideBarInformation& visitor, double amount) {
    PlayMoneySound();
    ESideBarInformationType type = visitor.DocData().Type;
    if (type == ESideBarInformationType::Engineer) {
        return SpecialAdSystem::StartAction(SpecialAdHelper::GetEngineerAd(visitor));
    }
    bool isGem = type == ESideBarInformationType::Gem;
    NumericHelper::AddCurrency(isGem ? GemPrice(TruncateToInt(amount)) : MoneyPrice(amount));
    Fly(self, isGem ? CurrencyType::Gem : CurrencyType::Money);
}

void OnGet(UISideBarInformation& self) {
    Claim(self, *self.data, GetRewardValue(*self.data));
    UIWindowSystem::Close(self);
}

// The window doesn't wait for the film.
void OnGetAdReward(UISideBarInformation& self) {
    PlayUpgradeSound();
    // Holds the visitor apart from the window, so the payout doesn't read the window's data after
    // the close below. The amount is worked out when the claim runs, not when the button is
    // tapped.
    auto claim = [window = Ref<UISideBarInformation>(self), visitor = Ref<SideBarInformation>(self.data)] {
        Claim(*window, *visitor, GetAdRewardValue(*visitor));
    };
    ShowRewarded(&DocAdEventConfig::InformationAdReward, &DocDesignEventConfig::SideBarInformationAd, claim,
                 {static_cast<int>(self.data->DocData().Type)});
    UIWindowSystem::Close(self);
}

// The button pays nothing here: it counts a refusal and closes.
void OnClose(UISideBarInformationNews& self) {
    PlayUpgradeSound();
    CountNoThanks();
    UIWindowSystem::Close(self);
}

}  // namespace

void ESSideBarInformation::RegisterUIEvent() {
    OnClick(E_ButtonButton, *this, OnBtn);
}

void ESSideBarInformation::Refresh() {
    // What can be had without a film lights the dot. If the film button is the sole offer, the dot
    // stays dark while HasFilms() is true.
    SetActive(E_RedDotRectTransform, CanGetBtnShow(*data) || (CanAdBtnShow(*data) && !HasFilms()));
}

void ESInformationGroup::Refresh() {
    std::vector<Ref<SideBarInformation>> shown =
        DomainScene()->GetComponent<SideBarInformationComponent>()->childDict.All();
    // Trims a local copy. The component keeps its hidden visitors, so they can return once isShow
    // is set again.
    std::erase_if(shown, [](const Ref<SideBarInformation>& visitor) { return !visitor->isShow; });
    // Visitors may use different prefabs, so the last lambda picks one by index. It holds its own
    // copy of the filtered list, whose order must match the rows.
    visitors.Show(
        shown, [](ESSideBarInformation& button, const Ref<SideBarInformation>& visitor) { button.ShowWindow(visitor); },
        [shown](int index) { return shown.at(index)->DocData().EsPrefabPath; });
}

void ESInformationGroup::Hear(OverlayCall call) {
    // Removes the buttons but leaves isShow alone, so a later Refresh brings the same visitors
    // back.
    if (call == OverlayCall::HideUI) visitors.Clear();
    Widget::Hear(call);
}

void CommonSideBarInformationSpawnEventUIMainRefresh(EntityScene&, const CommonSideBarInformationSpawnEvent& event) {
    auto group = MainScreen::Find<ESInformationGroup>();
    if (!group) return;
    auto visitor = group->AddChild<ESSideBarInformation>();
    auto node = visitor->AddComponent<SceneNodeComponent>();
    SceneNodeComponentSystem::Load(*node, event.data->DocData().EsPrefabPath, group->uiTransform);
    // Bind needs the node loaded above. The isCommon mark comes before the button is shown, since
    // OnBtn chooses by it between disposing and hiding.
    Bind(*visitor, node->sceneNode);
    visitor->isCommon = true;
    visitor->ShowWindow(event.data);
}

void UISideBarInformation::RegisterUIEvent() {
    OnClick(esGetBtn, *this, OnGet);
    OnClick(esAdBtn, *this, OnGetAdReward);
    ClosesWindow(esNoThanksBtn, *this);
}

void UISideBarInformation::Refresh() {
    const DocSideBarInformation& row = data->DocData();
    ShowContent(*this);
    UISideBarInformationSystem::ShowAmounts(*this);
    SetActive(esTimeImg, row.Type == ESideBarInformationType::Engineer);
    SetText(esTimeImg, ETimeFormatType::Five, SpecialAdHelper::GetEngineerAd(*this).DocData().RewardDuration);
    SetActive(esNoThanksBtn, CanNoThkBtnShow(*data));
    if (CanNoThkBtnShow(*data)) Appear(esNoThanksBtn);
}

void UISideBarInformationSystem::ShowAmounts(UISideBarInformation& self) {
    SetText(self.esMoneyTextInformation, AmountText(*self.data));
    ShowChoice(self);
}

// The visitor is dismissed here and not in the button handlers, so closing without a claim sends
// them away too.
void UISideBarInformation::HideWindow() {
    if (data) SendAway(*data);
}

void UISideBarInformationNews::RegisterUIEvent() {
    OnClick(esGetBtn, *this, OnClose);
}

void UISideBarInformationNews::Refresh() {
    ShowContent(*this);
}

void UISideBarInformationNews::HideWindow() {
    if (data) SendAway(*data);
}

}  // namespace Corvane
