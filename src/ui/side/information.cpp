#include "ui/side/information.h"

#include "app/shell/assets.h"
#include "app/shell/rich_text.h"
#include "config/tables.h"
#include "model/economy/numeric_helper.h"
#include "ui/main/main_window.h"
#include "ui/popups/currency_bar.h"
#include "ui/seams.h"

namespace Corvane {

namespace ESInformationGroupSystem {

namespace {

void OnBtn(ESSideBarInformation& self) {
    PlayUpgradeSound();
    bool isNews = SeamsOfUi().information(self.id).row.Type == ESideBarInformationType::News;
    UIComponentSystem::ShowWindow(isNews ? "UISideBarInformationNews" : "UISideBarInformation", self);
    self.Dispose();
}

void Refresh(ESInformationGroup& self) {
    for (auto& old : self.Children<ESSideBarInformation>()) old->Dispose();
    for (int id : SeamsOfUi().shownInformation()) {
        const std::string& look = SeamsOfUi().information(id).row.EsTemplatePath;
        auto visitor = AddPooledWidget<ESSideBarInformation>(self, look, self.uiTransform);
        visitor->id = id;
        OnClick(visitor->E_ButtonButton, *visitor, OnBtn);
    }
}

}  // namespace

}  // namespace ESInformationGroupSystem

namespace {

// They may come again later.
void SendAway(int id) {
    SeamsOfUi().hideInformation(id);
    if (auto main = UIComponentSystem::GetWindow<UIMain>()) main->esInformationGroup.Refresh();
}

template <class Window>
void ShowText(Window& self, const DocSideBarInformation& row) {
    RichTextHelper::SetTextL10N(self.E_TitleRichTextPanel, row.Title);
    RichTextHelper::SetTextL10N(self.E_DescRichTextPanel, row.Desc);
}

}  // namespace

namespace UISideBarInformationSystem {

namespace {

const DocSpecialAd& EngineerAd() {
    return Config().TbSpecialAd.DataList().front();
}

std::string AmountText(const InformationState& offer) {
    if (offer.row.Type == ESideBarInformationType::Money) return MoneyText(offer.adReward);
    if (offer.row.Type == ESideBarInformationType::Gem) return GemText(offer.adReward);
    return RichTextHelper::GetEngineerFormat(Host::Format("+{0}", {EngineerAd().RewardValue}));
}

void ShowWindow(UISideBarInformation& self, Ref<ESSideBarInformation> visitor) {
    if (!visitor) return;
    self.id = visitor->id;
    InformationState offer = SeamsOfUi().information(self.id);
    ShowText(self, offer.row);
    self.E_BigImageImage->picture = AssetManagementHelper::LoadAsset<Host::Picture>(offer.row.SpritePath);
    SetText(self.esMoneyTextInformation, AmountText(offer));
    SetActive(self.esTimeImg, offer.row.Type == ESideBarInformationType::Engineer);
    SetText(self.esTimeImg->esTimeText, EngineerAd().RewardDuration);

    BtnType buttons = offer.row.BtnType;
    SetActive(self.esGetBtn, buttons == BtnType::Get || buttons == BtnType::GetAndAd);
    SetActive(self.esAdBtn, buttons == BtnType::Ad || buttons == BtnType::GetAndAd);
    SetActive(self.esNoThanksBtn, buttons == BtnType::Ad);
    if (buttons == BtnType::Ad) Appear(self.esNoThanksBtn);
}

void Fly(UISideBarInformation& self, CurrencyType type) {
    constexpr int icons = 10;
    UIUtil::FlyCurrency(self.esMoneyTextInformation->uiTransform.WorldPosition(), icons, type);
}

void Claim(UISideBarInformation& self, ESideBarInformationType type, double amount) {
    PlayMoneySound();
    if (type == ESideBarInformationType::Engineer) return SeamsOfUi().startEngineerAd();
    bool isGem = type == ESideBarInformationType::Gem;
    Fly(self, isGem ? CurrencyType::Gem : CurrencyType::Money);
    NumericHelper::AddCurrency(isGem ? CurrencyInfo{CurrencyType::Gem, 0, static_cast<int>(amount)}
                                     : CurrencyInfo{CurrencyType::Money, amount});
}

void OnGet(UISideBarInformation& self) {
    InformationState offer = SeamsOfUi().information(self.id);
    Claim(self, offer.row.Type, offer.reward);
    UIWindowSystem::Close(self);
}

// The window doesn't wait for the film.
void OnGetAdReward(UISideBarInformation& self) {
    InformationState offer = SeamsOfUi().information(self.id);
    auto claim = [type = offer.row.Type, amount = offer.adReward](UISideBarInformation& self) {
        Claim(self, type, amount);
    };
    ShowRewarded(self, &DocAdEventConfig::InformationAdReward, &DocDesignEventConfig::SideBarInformationAd, claim,
                 {static_cast<int>(offer.row.Type)});
    PlayUpgradeSound();
    UIWindowSystem::Close(self);
}

void RegisterUIEvent(UISideBarInformation& self) {
    OnClick(self.esGetBtn, self, OnGet);
    OnClick(self.esAdBtn, self, OnGetAdReward);
    ClosesWindow(self.esNoThanksBtn, self);
}

void HideWindow(UISideBarInformation& self) {
    SendAway(self.id);
}

}  // namespace

}  // namespace UISideBarInformationSystem

namespace UISideBarInformationNewsSystem {

namespace {

void ShowWindow(UISideBarInformationNews& self, Ref<ESSideBarInformation> visitor) {
    if (!visitor) return;
    self.id = visitor->id;
    ShowText(self, SeamsOfUi().information(self.id).row);
}

void OnClose(UISideBarInformationNews& self) {
    PlayUpgradeSound();
    SeamsOfUi().countNoThanks();
    UIWindowSystem::Close(self);
}

void RegisterUIEvent(UISideBarInformationNews& self) {
    OnClick(self.esGetBtn, self, OnClose);
}

void HideWindow(UISideBarInformationNews& self) {
    SendAway(self.id);
}

}  // namespace

}  // namespace UISideBarInformationNewsSystem

void ListInformationWindows(WindowTable& windows) {
    windows.Add<UISideBarInformation>(UIWindowType::Normal)
        .Register<UISideBarInformationSystem::RegisterUIEvent>()
        .Show<UISideBarInformationSystem::ShowWindow>()
        .Hide<UISideBarInformationSystem::HideWindow>();
    windows.Add<UISideBarInformationNews>(UIWindowType::Normal)
        .Register<UISideBarInformationNewsSystem::RegisterUIEvent>()
        .Show<UISideBarInformationNewsSystem::ShowWindow>()
        .Hide<UISideBarInformationNewsSystem::HideWindow>();
}

void ListInformation(OverlayTable& overlays) {
    overlays.Add<ESInformationGroup>()
        .Show<ESInformationGroupSystem::Refresh>()
        .On<OverlayCall::Refresh, ESInformationGroupSystem::Refresh>();
}

}  // namespace Corvane
