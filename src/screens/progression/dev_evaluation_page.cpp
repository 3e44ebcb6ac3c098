/*
 * Fills the score sheet window, the window with the claimed prizes, and the main-screen button for
 * the rating of the current scene. ShowWindow fetches the rating component, Refresh redraws
 * everything from it, and Update only moves the clock while the period's timer runs. Once the
 * timer is gone the get button replaces the clock, and a successful claim opens the prize window,
 * which reads the granted rewards back from the same component.
 */
#include "screens/progression/dev_evaluation_page.h"

#include "config/rows/ad.h"
#include "config/rows/season.h"
#include "model/kit/feature.h"
#include "model/world/world.h"
#include "shell/assets.h"
#include "shell/formats.h"
#include "shell/rich_text.h"
#include "ui/framework/window.h"

namespace Corvane {

using namespace DevEvaluationComponentSystem;

namespace {

void SetPicture(const ImageElement& image, const std::string& key) {
    image->picture = AssetManagementHelper::LoadAsset<Host::Picture>(key);
}

bool HasReward(const Ref<DevEvaluation>& grade) {
    return grade->DocData().RewardType != ERewardType::None;
}

// The list is taken by value, so the erasing works on a copy and the caller's grades stay whole.
std::vector<Ref<DevEvaluation>> WithReward(std::vector<Ref<DevEvaluation>> grades) {
    std::erase_if(grades, [](const auto& grade) { return !HasReward(grade); });
    return grades;
}

// Without a highest grade there is no icon to load: the image is hidden and dashes stand in for
// the points.
void ShowBest(UIDevEvaluation& self) {
    auto best = GetHighestChild(*self.data);
    SetActive(self.E_HighestIconImage, !!best);
    if (best) SetPicture(self.E_HighestIconImage, best->DocData().LevelIcon);
    self.E_HighestScoreTextRichTextPanel->SetText(best ? Host::Format("{0}", {self.data->highestPoints}) : "- - -");
}

// At the last grade GetNext gives null: the score then stands alone, the full-bar image goes on
// and EG_NextNull is shown. Otherwise the text gets two numbers, such as 30 and 50 for a score of
// 30 and a current Point of 50. GetCurrent is used unchecked, so a current grade must exist.
void ShowGrade(UIDevEvaluation& self) {
    const DocDevEvaluation& current = GetCurrent(*self.data)->DocData();
    auto next = GetNext(*self.data);
    SetPicture(self.E_CurIconImage, current.LevelIcon);
    float score = GetTotalPoints(*self.data);
    self.E_CurScoreRichTextPanel->SetText(next ? Host::Format(TextFormat::splashFormat, {score, current.Point})
                                               : Host::Format("{0}", {score}));
    SetFillAmount(self.esProgressBar, GetProgress(*self.data));
    SetActive(self.esProgressBar->E_ProgressMaxImage, !next);

    SetActive(self.E_NextIconImage, !!next);
    // A next grade that pays nothing hides this box, yet its picture is still shown above and
    // EG_NextNull stays off.
    SetActive(self.EG_CurRewardRectTransform, next && HasReward(next));
    SetActive(self.EG_NextNullRectTransform, !next);
    if (!next) return;
    SetPicture(self.E_NextIconImage, next->DocData().LevelIcon);
    self.esDevEvaluationRewardItem->ShowWindow(next);
}

// The get button and the clock exclude each other, as both hang on isRunning. The two offers also
// receive whether the world component has a timer, which is separate from the rating's own.
void ShowButtons(UIDevEvaluation& self) {
    bool isRunning = HasTimer(*self.data);
    bool isPausing = WorldComponentSystem::HasTimer(*WorldHelper::GetComponent(*self.DomainScene()));
    ShowOffer(self.longer, CanContinue(*self.data), isPausing);
    ShowOffer(self.finish, isRunning, isPausing);
    SetActive(self.esGetBtn, !isRunning);
    SetActive(self.EG_TimeRectTransform, isRunning);
}

// The count is kept by the world component, the same one whose timer ShowButtons asks for, so it
// is reached through the scene of the rating.
void CountFree(DevEvaluationComponent& rating) {
    WorldComponentSystem::AddRemoveAdCount(*WorldHelper::GetComponent(*rating.DomainScene()));
}

// The timer is asked again at the tap, since the button shows only the state of the last Refresh.
// The claim has to come before the window, which lists what the component holds in rewardItems.
void OnGet(UIDevEvaluation& self) {
    if (!HasTimer(*self.data) && ClaimReward(*self.data)) UIComponentSystem::ShowWindow<UIGetRewardDevEvaluation>();
}

}  // namespace

void ESDevEvaluationPointItem::Refresh() {
    const DocDevEvaluationPoint& row = data->DocData();
    SetPicture(E_IconImage, row.Icon);
    RichTextHelper::SetTextL10N(E_DescRichTextPanel, row.Desc, {data->times});
    E_CountRichTextPanel->SetText(NumberUnitConversion::ToUnit(DevEvaluationPointSystem::GetPoints(*data)));
}

void ESDevEvaluationRewardItem::Refresh() {
    SetPicture(E_IconImage, data->DocData().Icon);
    E_CountRichTextPanel->SetText(NumberUnitConversion::ToUnit(DevEvaluationSystem::GetRewardValue(*data)));
}

void UIDevEvaluation::RegisterUIEvent() {
    OnAd(longer, *this,
         {.placement = &DocAdEventConfig::DevEvaluationContinueReward,
          .event = &DocDesignEventConfig::DevEvaluationContinueAd,
          .reward = AddActionTimer,
          .countFree = CountFree});
    OnAd(finish, *this,
         {.placement = &DocAdEventConfig::DevEvaluationFinishReward,
          .event = &DocDesignEventConfig::DevEvaluationFinishAd,
          .reward = FinishAction,
          .countFree = CountFree});
    OnClick(esGetBtn, *this, OnGet);
    OpensSettings(esSettingBtn);
    ClosesWindow(esCloseBtn, *this);
}

// The passed entity is ignored: the rating comes from the scene. It must be set before Refresh,
// which reads it unchecked.
void UIDevEvaluation::ShowWindow(const Ref<Entity>&) {
    data = DevEvaluationHelper::GetComponent(*DomainScene());
    Refresh();
}

void UIDevEvaluation::Refresh() {
    if (!uiTransform.IsActive()) return;
    ShowBest(*this);
    ShowGrade(*this);
    auto points = GetPointList(*data);
    // Kinds of deed that are still locked get no row; they are dropped from the local list only.
    std::erase_if(points, [](const auto& point) { return !point->isUnlock; });
    pointItems.Show(points);
    unlockItems.Show(WithReward(GetUnlockList(*data)));
    ShowButtons(*this);
    esMoneyBar->Refresh();
    esGemBar->Refresh();
}

void UIDevEvaluation::HideWindow() {
    pointItems.Clear();
    unlockItems.Clear();
}

// HasTimer is asked first because actionTimer is read right after. The cast comes before the
// division and so keeps the fraction: a restTime of 1500 gives 1.5.
void UIDevEvaluation::Update() {
    if (!uiTransform.IsActive() || !HasTimer(*data)) return;
    SetText(esTimeText, ETimeFormatType::Five, static_cast<double>(data->actionTimer->restTime) / 1000);
}

void UIGetRewardDevEvaluation::RegisterUIEvent() {
    OnClick(esGetBtn, *this, [](UIGetRewardDevEvaluation& self) { UIWindowSystem::Close(self); });
}

void UIGetRewardDevEvaluation::Refresh() {
    const auto& granted = DevEvaluationHelper::GetComponent(*DomainScene())->rewardItems;
    // Copies the granted list before filtering, so the component keeps its own entries.
    rewardItems.Show(WithReward({granted.begin(), granted.end()}));
}

void ESDevEvaBtn::Refresh() {
    MainButton::Refresh();
    auto rating = DevEvaluationHelper::GetComponent(*DomainScene());
    SetFillAmount(esProgressBar, GetProgress(*rating));
    SetPicture(E_CurIconImage, GetCurrent(*rating)->DocData().LevelIcon);
}

bool ESDevEvaBtn::IsOffered() const {
    return FeatureSystem::IsActivate(*DevEvaluationHelper::GetComponent(*DomainScene()));
}

// The period is over: its rewards wait.
bool ESDevEvaBtn::HasRedDot() const {
    return !HasTimer(*DevEvaluationHelper::GetComponent(*DomainScene()));
}

}  // namespace Corvane
