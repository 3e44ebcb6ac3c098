#include "screens/equipment/suitcase_list.h"

#include "config/rows/ad.h"
#include "config/rows/equipment.h"
#include "config/tables.h"
#include "host/text/format.h"
#include "screens/equipment/equipment_look.h"
#include "shell/game_stats.h"
#include "shell/rich_text.h"
#include "ui/kit/films.h"

namespace Corvane {

namespace {

void ShowGemButtons(ESSuitcaseItem& self) {
    const Suitcase& suitcase = *self.data;
    bool hasReward = SuitcaseSystem::HasRewardCount(suitcase);
    ShowPrice(self.esGemBtn, self.esGemGrayBtn, SuitcaseSystem::CanCost(suitcase),
              SuitcaseSystem::GetCost(suitcase).value);
    if (hasReward) {
        SetActive(self.esGemBtn, false);
        SetActive(self.esGemGrayBtn, false);
    }
    SetActive(self.esGetRewardBtn, hasReward);
    self.esGetRewardBtn->text->SetText(std::to_string(suitcase.rewardCount));
}

void ShowFilmButtons(ESSuitcaseItem& self) {
    const Suitcase& suitcase = *self.data;
    bool isFree = !suitcase.notFirstTime || !HasFilms();
    bool hasTimes = !suitcase.notFirstTime || SuitcaseAdItemSystem::HasTimes(suitcase);
    SetActive(self.esAdCountBtn, !isFree && hasTimes);
    SetActive(self.esAdCountGrayBtn, !isFree && !hasTimes);
    SetActive(self.esGetBtn, isFree && hasTimes);
    SetActive(self.esGrayGetBtn, isFree && !hasTimes);

    int left = suitcase.dailyTimes, all = Config().TbSuitcaseConfig->DailyMaxTimes;
    SetText(self.esAdCountBtn, left, all);
    SetText(self.esAdCountGrayBtn, left, all);
    std::string times = Host::Format(TextFormat::splashFormat, {left, all});
    self.esGetBtn->text->SetText(times);
    self.esGrayGetBtn->text->SetText(times);
}

void ShowLevel(ESSuitcaseItem& self) {
    const Suitcase& suitcase = *self.data;
    RichTextHelper::SetTextL10N(self.E_LevelText, "通用/等级", {SuitcaseAdItemSystem::GetLevel(suitcase)});
    self.E_ExpText->SetText(Host::Format(TextFormat::splashFormat, {SuitcaseAdItemSystem::GetCurExp(suitcase),
                                                                    SuitcaseAdItemSystem::GetMaxExp(suitcase)}));
    SetFillAmountAnim(self.esProgressBar, SuitcaseAdItemSystem::GetExpProgress(suitcase), true);
    bool isMax = SuitcaseAdItemSystem::IsMax(suitcase);  // nothing counts any more
    SetActive(self.E_ExpText, !isMax);
    SetActive(self.esProgressBar->E_ProgressMaxImage, isMax);
}

void OpenForGems(ESSuitcaseItem& self) {
    if (SuitcaseSystem::Cost(*self.data)) self.Refresh();
}

void OpenReward(ESSuitcaseItem& self) {
    SetDone(GameStatsType::HasClickSuitcaseReward);
    SuitcaseSystem::GetRewardCount(*self.data);
    self.Refresh();
}

void OpenFilm(Suitcase& suitcase) {
    SetDone(GameStatsType::HasClickSuitcaseAd);
    SuitcaseAdItemSystem::AdCost(suitcase);
}

bool NeedsFinger(const Suitcase& suitcase) {
    if (suitcase.DocData().IsAd && !HasDone(GameStatsType::HasClickSuitcaseAd)) return true;
    return SuitcaseSystem::HasRewardCount(suitcase) && HasDone(GameStatsType::HasGotSuitcaseReward) &&
           !HasDone(GameStatsType::HasClickSuitcaseReward);
}

}  // namespace

void ESSuitcaseItem::RegisterUIEvent() {
    OnClick(esGemBtn, *this, OpenForGems);
    OnClick(esGetRewardBtn, *this, OpenReward);
    OnAd(esAdCountBtn, *this,
         {.placement = &DocAdEventConfig::SuicaseAdReward,
          .event = &DocDesignEventConfig::SuicaseAd,
          .reward = OpenFilm});
    OnClick(esGetBtn, *this, [](ESSuitcaseItem& self) {
        CountFilm();
        OpenFilm(*self.data);
        self.Refresh();
    });
}

void ESSuitcaseItem::Refresh() {
    const DocSuitcase& row = data->DocData();
    SetActive(EG_AdRectTransform, row.IsAd);
    SetActive(EG_NormalRectTransform, !row.IsAd);
    SetPicture(E_IconImage, row.SpritePath);
    RichTextHelper::SetTextL10N(E_TitleText, row.Title);
    ShowGemButtons(*this);
    ShowFilmButtons(*this);
    ShowLevel(*this);
    EG_GuideRectTransform.ShowFinger(NeedsFinger(*data));
}

void ESSuitcaseList::ShowWindow(const Ref<Entity>&) {
    items.Show(SuitcaseHelper::GetComponent(*this)->childDict.All());
    Refresh();
}

void ESSuitcaseList::Refresh() {
    SetActive(*this, SuitcaseComponentSystem::IsActivate(*SuitcaseHelper::GetComponent(*this)));
    items.Refresh();
}

}  // namespace Corvane
