/*
 * Sells the offers that end the films, in a list used by the window here. The list matches two
 * offers to two fixed slots and hides what no longer applies. Both removal events close the
 * window, while the main screen's button leads to the store instead of opening it.
 */
#include "screens/store/remove_ad.h"

#include "config/rows/store.h"
#include "features/store/ad_interstitial.h"
#include "features/store/ads.h"
#include "features/store/shelf.h"
#include "features/store/store.h"
#include "screens/store/boosts.h"
#include "screens/store/store_window.h"
#include "shell/formats.h"
#include "ui/framework/window.h"
#include "ui/kit/films.h"
#include "ui/kit/products.h"

namespace Corvane {

void ESAdRemoveItem::Refresh() {
    const DocRemoveAdStoreItem& row = data->DocData();
    // The count labels sit inside these backgrounds, so a count of zero hides its number too.
    SetActive(E_AdTicketBgImage, row.AdCount > 0);
    SetActive(E_GemBgImage, row.GemCount > 0);
    E_AdTicketCountTextRichTextPanel->SetText(NumberUnitConversion::ToUnit(row.AdCount));
    E_GemCountTextRichTextPanel->SetText(NumberUnitConversion::ToUnit(row.GemCount));
    SellsProduct(esRealCurrencyBtn, row.IapDataId);
}

void ESAdRemoveList::ShowWindow(const Ref<Entity>&) {
    // Slots are tied to config ids, not to the order of the offers. Offers with other ids are
    // passed over, and a slot without an offer keeps its data as it was.
    for (auto& offer : Shelf::Offers<RemoveAdStoreItem>(*InGameStoreHelper::Get<RemoveAdStoreComponent>(*this))) {
        if (offer->configId == 1) esAdRemoveItem_1->ShowWindow(offer);
        if (offer->configId == 2) esAdRemoveItem_2->ShowWindow(offer);
    }
    Refresh();
}

void ESAdRemoveList::Refresh() {
    const AdComponent& ads = *AdComponent::Instance;
    SetActive(*this, HasFilms());
    // The first offer goes once interstitials are off, as it has nothing left to remove; the
    // second needs just its data. Both vanish with the list when there are no films.
    SetActive(esAdRemoveItem_1, esAdRemoveItem_1->data && AdComponentSystem::IsInterstitialAdEnable(ads));
    SetActive(esAdRemoveItem_2, bool(esAdRemoveItem_2->data));
}

void UIRemoveAd::RegisterUIEvent() {
    ClosesWindow(esCloseBtn, *this);
}

void UIRemoveAd::ShowWindow(const Ref<Entity>& shown) {
    esAdRemoveList->ShowWindow(shown);
}

void RemoveInterstitialEventHideUIRemoveAd(EntityScene&, const RemoveInterstitialEvent&) {
    UIComponentSystem::HideWindow<UIRemoveAd>();
}

void RemoveRewardEventHideUIRemoveAd(EntityScene&, const RemoveRewardEvent&) {
    UIComponentSystem::HideWindow<UIRemoveAd>();
}

bool ESRemoveAdBtn::IsOffered() const {
    const AdComponent& ads = *AdComponent::Instance;
    // Either kind of film is reason enough, but the button also waits until hasShowUIRemoveAd is
    // set and the store is open, and gives way while the offers are folded.
    bool hasAds = AdComponentSystem::IsInterstitialAdEnable(ads) || HasFilms();
    return hasAds && AdComponentSystem::GetAdInterstitial(ads).hasShowUIRemoveAd && InGameStoreHelper::IsOpen(*this) &&
           !ESOffersBtn::AreFolded(*this);
}

// The component passed along tells the store which offers the player came for.
void ESRemoveAdBtn::OnTap() {
    UIComponentSystem::ShowWindow<UIInGameStore>(InGameStoreHelper::Get<RemoveAdStoreComponent>(*this));
}

}  // namespace Corvane
