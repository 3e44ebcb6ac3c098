/*
 * Runs the two ends of a rush order. The window shows the good, its rush price and the time left,
 * sells more time for a film or for free, and closes itself when the rush is over. The cell at the
 * hub shows a good that has arrived and, on a tap, pays its price, sends the icons flying and
 * removes the good from the hub.
 */
#include "ui/logistics/rush.h"

#include "config/enums/season.h"
#include "config/rows/ad.h"
#include "config/rows/item.h"
#include "model/economy/numeric_helper.h"
#include "model/logistics/cargo_hub.h"
#include "model/seams.h"
#include "shell/assets.h"
#include "shell/formats.h"
#include "shell/rich_text.h"
#include "ui/framework/effects.h"
#include "ui/framework/window.h"
#include "ui/popups/currency_bar.h"
#include "view/hub/cargo_hub_view.h"

namespace Corvane {

namespace {

void ShowIcon(ImageElement& image, const Item& item) {
    // The first sprite of the item's list serves as its icon, in the window and in the cell alike.
    image->picture = AssetManagementHelper::LoadAsset<Host::Picture>(item.DocData().SpriteList.at(0));
}

void OnGet(ESRushItem& self) {
    constexpr int icons = 5;
    // Kept in a local because the removal at the end rebuilds the cells, this one included; the
    // price and the position are read before that.
    Ref<Item> item = self.data;
    NumericHelper::AddCurrency({CurrencyType::Money, ItemSystem::GetPrice(*item)});
    UIUtil::FlyCurrency(UIUtil::ObjectPositionMapToUICoordsFromEntity(self.uiTransform.WorldPosition()), icons,
                        CurrencyType::Money);
    Seams().addDevEvaluationPoint(DevEvaluationPointType::RushOrders);
    CargoHubSystem::RemoveRushItem(*self.GetParent<CargoHubView>()->data, item);  // makes the cells anew
}

}  // namespace

void UIRush::RegisterUIEvent() {
    // The added time goes to the vehicle, and `then` closes the window.
    OnAd(film, *this,
         {.placement = &DocAdEventConfig::ProducerAvailableAdSkipReward,
          .event = &DocDesignEventConfig::ProducerUnlock,
          .reward = VehicleSystem::AddRushTime,
          .then = [](UIRush& self) { UIWindowSystem::Close(self); }});
    ClosesWindow(esCloseBtn, *this);
}

void UIRush::Refresh() {
    const Item& item = *data->item;
    ShowIcon(E_IconImage, item);
    ShowOffer(film, true);
    // The text comes from the label's own key, with the price filled in as its argument.
    RichTextHelper::SetTextByKey(E_DescRichTextPanel, {NumberUnitConversion::ToUnit(ItemSystem::GetRushPrice(item))});
}

void UIRush::Update() {
    // Without a vehicle or while hidden there is nothing to count down or to close.
    if (!data || !uiTransform.IsActive()) return;
    // Checked before the time is written, so a rush that has ended closes the window instead of
    // showing a last value.
    if (!data->isStartRush) return UIWindowSystem::Close(*this);
    E_TimeRichTextPanel->SetText(TimeFormat::Translate(ETimeFormatType::Five, data->curTime));
}

void ESRushItem::RegisterUIEvent() {
    OnClick(esGetBtn, *this, OnGet);
}

void ESRushItem::Refresh() {
    ShowIcon(E_IconImage, *data);
    // This is the item's plain price, the same that OnGet pays out, while the window above shows
    // the rush price.
    E_PriceRichTextPanel->SetText(MoneyText(ItemSystem::GetPrice(*data)));
}

}  // namespace Corvane
