#include "ui/logistics/rush.h"

#include "app/shell/assets.h"
#include "app/shell/formats.h"
#include "app/shell/rich_text.h"
#include "model/economy/numeric_helper.h"
#include "model/logistics/cargo_hub.h"
#include "model/seams.h"
#include "model/world/item.h"
#include "model/world/vehicle.h"
#include "ui/framework/effects.h"
#include "ui/popups/currency_bar.h"
#include "view/hub/cargo_hub_view.h"

namespace Corvane {

namespace {

void ShowIcon(ImageElement& image, const Item& item) {
    image->picture = AssetManagementHelper::LoadAsset<Host::Picture>(item.DocData().SpriteList.at(0));
}

}  // namespace

namespace UIRushSystem {

namespace {

void AddTime(UIRush& self) {
    VehicleSystem::AddRushTime(*self.data);
    UIWindowSystem::Close(self);
}

void RegisterUIEvent(UIRush& self) {
    OnAd(self.esAdBtn, self, &DocAdEventConfig::ProducerAvailableAdSkipReward, &DocDesignEventConfig::ProducerUnlock,
         AddTime);
    OnClick(self.esGetBtn, self, AddTime);
    ClosesWindow(self.esCloseBtn, self);
}

void ShowWindow(UIRush& self, Ref<Vehicle> vehicle) {
    self.data = vehicle;
    const Item& item = *vehicle->item;
    ShowIcon(self.E_IconImage, item);
    bool hasAds = Seams().isRewardAdEnable();
    SetActive(self.esAdBtn, hasAds);
    SetActive(self.esGetBtn, !hasAds);
    RichTextHelper::SetTextByKey(self.E_DescRichTextPanel,
                                 {NumberUnitConversion::ToUnit(ItemSystem::GetRushPrice(item))});
}

void Update(UIRush& self) {
    if (!self.uiTransform.IsActive()) return;
    float seconds = self.data && self.data->isStartRush ? self.data->curTime : 0;
    self.E_TimeRichTextPanel->SetText(TimeFormat::Translate(ETimeFormatType::Five, seconds));
}

}  // namespace

}  // namespace UIRushSystem

namespace ESRushItemSystem {

namespace {

void OnGet(ESRushItem& self) {
    constexpr int icons = 5;
    Ref<Item> item = self.item;
    NumericHelper::AddCurrency({CurrencyType::Money, ItemSystem::GetPrice(*item)});
    UIUtil::FlyCurrency(UIUtil::ObjectPositionMapToUICoords(self.uiTransform.WorldPosition()), icons,
                        CurrencyType::Money);
    Seams().addDevEvaluationPoint(DevEvaluationPointType::RushOrders);
    CargoHubSystem::RemoveRushItem(*self.GetParent<CargoHubView>()->data, item);  // makes the cells anew
}

void RegisterUIEvent(ESRushItem& self) {
    OnClick(self.esGetBtn, self, OnGet);
}

void ShowWindow(ESRushItem& self, Ref<Item> item) {
    self.item = item;
    ShowIcon(self.E_IconImage, *item);
    self.E_PriceRichTextPanel->SetText(MoneyText(ItemSystem::GetPrice(*item)));
}

}  // namespace

}  // namespace ESRushItemSystem

void ListRushWindow(WindowTable& windows) {
    windows.Add<UIRush>(UIWindowType::Normal)
        .Register<UIRushSystem::RegisterUIEvent>()
        .Show<UIRushSystem::ShowWindow>()
        .Update<UIRushSystem::Update>();
}

void ListRushItemOverlay(OverlayTable& overlays) {
    overlays.Add<ESRushItem>().Register<ESRushItemSystem::RegisterUIEvent>().Show<ESRushItemSystem::ShowWindow>();
}

}  // namespace Corvane
