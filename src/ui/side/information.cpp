/*
 * Runs the visitors at the side of the screen and the windows they open. A visitor carries only an
 * id; the window takes it over, and texts, picture and amounts are looked up by it through the
 * seams. An offer is claimed directly or after a film, while news can only be read and closed.
 * Hiding either window sends its visitor away and refreshes the group on the main window.
 */
#include "ui/side/information.h"

#include "app/shell/assets.h"
#include "app/shell/rich_text.h"
#include "config/tables.h"
#include "model/economy/numeric_helper.h"
#include "ui/kit/films.h"
#include "ui/main/main_window.h"
#include "ui/popups/currency_bar.h"
#include "ui/seams.h"

namespace Corvane {

namespace {

void OnBtn(ESSideBarInformation& self) {
    PlayUpgradeSound();
    bool isNews = SeamsOfUi().information(self.id).row.Type == ESideBarInformationType::News;
    UIComponentSystem::ShowWindow(isNews ? "UISideBarInformationNews" : "UISideBarInformation", self);
    // Comes last, because the window is shown with this visitor and reads the id from it.
    self.Dispose();
}

// They may come again later.
void SendAway(int id) {
    // Hidden before the group refreshes, since the group asks for the list of shown ids again.
    SeamsOfUi().hideInformation(id);
    if (auto main = UIComponentSystem::GetWindow<UIMain>()) main->esInformationGroup.Refresh();
}

template <class Window>
void ShowTexts(Window& self, const DocSideBarInformation& row) {
    RichTextHelper::SetTextL10N(self.E_TitleRichTextPanel, row.Title);
    RichTextHelper::SetTextL10N(self.E_DescRichTextPanel, row.Desc);
}

const DocSpecialAd& EngineerAd() {
    // Takes the first row, so the table must hold at least one.
    return Config().TbSpecialAd.DataList().front();
}

std::string AmountText(const InformationState& offer) {
    if (offer.row.Type == ESideBarInformationType::Money) return MoneyText(offer.adReward);
    if (offer.row.Type == ESideBarInformationType::Gem) return GemText(offer.adReward);
    return RichTextHelper::GetEngineerFormat(Host::Format("+{0}", {EngineerAd().RewardValue}));
}

void Fly(UISideBarInformation& self, ESideBarInformationType type) {
    constexpr int icons = 10;
    // After a film the window may already be disposed, and then there is no point to start from.
    // Engineers have no counter to fly to.
    if (self.IsDisposed() || type == ESideBarInformationType::Engineer) return;
    UIUtil::FlyCurrency(self.esMoneyTextInformation->uiTransform.WorldPosition(), icons,
                        type == ESideBarInformationType::Gem ? CurrencyType::Gem : CurrencyType::Money);
}

void Claim(ESideBarInformationType type, double amount) {
    PlayMoneySound();
    // The engineer offer starts a timed effect, so the amount plays no part.
    if (type == ESideBarInformationType::Engineer) return SeamsOfUi().startEngineerAd();
    bool isGem = type == ESideBarInformationType::Gem;
    // Money goes into the second field as it is, gems into the third as a whole number: an amount
    // of 12.9 pays 12 gems.
    NumericHelper::AddCurrency(isGem ? CurrencyInfo{CurrencyType::Gem, 0, static_cast<int>(amount)}
                                     : CurrencyInfo{CurrencyType::Money, amount});
}

void OnGet(UISideBarInformation& self) {
    InformationState offer = SeamsOfUi().information(self.id);
    // The icons start from a text in this window, so they are sent off before it closes.
    Fly(self, offer.row.Type);
    Claim(offer.row.Type, offer.reward);
    UIWindowSystem::Close(self);
}

// The window doesn't wait for the film.
void OnGetAdReward(UISideBarInformation& self) {
    InformationState offer = SeamsOfUi().information(self.id);
    // The window closes below, perhaps long before the film ends. The claim therefore keeps its
    // own copies of type and amount and only a link to the window: the reward is paid in any case,
    // and a missing window costs just the icons.
    auto claim = [type = offer.row.Type, amount = offer.adReward, window = Link(self)] {
        if (window) Fly(*window, type);
        Claim(type, amount);
    };
    ShowRewarded(&DocAdEventConfig::InformationAdReward, &DocDesignEventConfig::SideBarInformationAd, claim,
                 {static_cast<int>(offer.row.Type)});
    PlayUpgradeSound();
    UIWindowSystem::Close(self);
}

void OnClose(UISideBarInformationNews& self) {
    PlayUpgradeSound();
    SeamsOfUi().countNoThanks();
    UIWindowSystem::Close(self);
}

}  // namespace

void ESSideBarInformation::RegisterUIEvent() {
    OnClick(E_ButtonButton, *this, OnBtn);
}

void ESInformationGroup::Refresh() {
    std::vector<int> ids = SeamsOfUi().shownInformation();
    // Each visitor can look different, so this gives the template for its place in the list. It
    // holds its own copy of the ids and doesn't depend on the local list living on.
    visitors.Show(
        ids, [](ESSideBarInformation& visitor, int id) { visitor.id = id; },
        [ids](int index) { return SeamsOfUi().information(ids.at(index)).row.EsTemplatePath; });
}

void UISideBarInformation::RegisterUIEvent() {
    OnClick(esGetBtn, *this, OnGet);
    OnClick(esAdBtn, *this, OnGetAdReward);
    ClosesWindow(esNoThanksBtn, *this);
}

void UISideBarInformation::ShowWindow(const Ref<Entity>& shown) {
    auto visitor = shown.As<ESSideBarInformation>();
    // Shown with anything but a visitor, the window has no id to look up and keeps its contents.
    if (!visitor) return;
    id = visitor->id;
    InformationState offer = SeamsOfUi().information(id);
    ShowTexts(*this, offer.row);
    E_BigImageImage->picture = AssetManagementHelper::LoadAsset<Host::Picture>(offer.row.SpritePath);
    SetText(esMoneyTextInformation, AmountText(offer));
    SetActive(esTimeImg, offer.row.Type == ESideBarInformationType::Engineer);
    SetText(esTimeImg->esTimeText, EngineerAd().RewardDuration);

    BtnType buttons = offer.row.BtnType;
    SetActive(esGetBtn, buttons == BtnType::Get || buttons == BtnType::GetAndAd);
    SetActive(esAdBtn, buttons == BtnType::Ad || buttons == BtnType::GetAndAd);
    // Refusing gets a button of its own only where the film is the sole offer. With GetAndAd, the
    // plain button already closes the window without a film.
    SetActive(esNoThanksBtn, buttons == BtnType::Ad);
    if (buttons == BtnType::Ad) Appear(esNoThanksBtn);
}

void UISideBarInformation::HideWindow() {
    // The button handlers only close the window; sending the visitor away is left to this step, so
    // they need not repeat it.
    SendAway(id);
}

void UISideBarInformationNews::RegisterUIEvent() {
    OnClick(esGetBtn, *this, OnClose);
}

void UISideBarInformationNews::ShowWindow(const Ref<Entity>& shown) {
    auto visitor = shown.As<ESSideBarInformation>();
    if (!visitor) return;
    id = visitor->id;
    ShowTexts(*this, SeamsOfUi().information(id).row);
}

void UISideBarInformationNews::HideWindow() {
    SendAway(id);
}

}  // namespace Corvane
