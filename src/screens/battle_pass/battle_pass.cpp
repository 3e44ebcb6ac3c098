/*
 * Draws the season's levels and tasks and turns taps into claims, purchases and the sliding of the
 * task sheet. The strip reads the season straight from the scene, whereas the window keeps a link
 * to it from ShowWindow to HideWindow and skips its work while there is none. ShowWindow fills the
 * level rows and task lists, then Refresh brings the changing parts up to date. The sheet moves
 * through SlideTasks, which starts Slide, and counts as open or closed only once that has
 * finished.
 */
#include "screens/battle_pass/battle_pass.h"

#include "config/rows/reward.h"
#include "config/rows/season.h"
#include "config/tables.h"
#include "framework/time/time_scale_component.h"
#include "model/economy/reward.h"
#include "screens/battle_pass/season_time.h"
#include "shell/assets.h"
#include "shell/formats.h"
#include "shell/game_stats.h"
#include "shell/rich_text.h"
#include "ui/framework/effects.h"

namespace Corvane {

namespace {

BattlePassTaskComponent& TasksOf(const BattlePassComponent& season) {
    return *season.GetComponent<BattlePassTaskComponent>();
}

void SlideTasks(UIBattlePass& self, bool isOpen);

}  // namespace

// The strip at the top of the screen

bool ESBattlePassBar::IsOffered() const {
    // A season that has ended is still offered as long as a reward is unclaimed, so the player can
    // come back for it.
    const auto& season = BattlePassHelper::GetComponent(*DomainScene());
    return season.isActivityStart || BattlePassComponentSystem::HasUnclaimedReward(season);
}

bool ESBattlePassBar::HasRedDot() const {
    const auto& season = BattlePassHelper::GetComponent(*DomainScene());
    return BattlePassTaskComponentSystem::HasRedDot(TasksOf(season)) ||
           BattlePassComponentSystem::HasUnclaimedReward(season);
}

void ESBattlePassBar::Refresh() {
    MainButton::Refresh();
    if (!IsOffered()) return;
    const auto& season = BattlePassHelper::GetComponent(*DomainScene());
    RichTextHelper::SetTextL10N(E_LevelRichTextPanel, "通用/等级", {BattlePassComponentSystem::GetLevel(season)});
    SetFillAmount(esProgressBarMul, BattlePassComponentSystem::GetCurProgress(season));
}

// A level

void ESBattlePassItem::RegisterUIEvent() {
    OnClick(esFreeBtn, *this, [](ESBattlePassItem& self) {
        PlayUpgradeSound();
        // Marked before Refresh, which asks HasDone whether the guiding finger is still needed.
        SetDone(GameStatsType::HaslickBPItem);
        BattlePassSystem::ClaimFreeReward(*self.data);
        self.Refresh();
    });
    OnClick(esPremiumBtn, *this, [](ESBattlePassItem& self) {
        PlayUpgradeSound();
        // Without the pass a tap leads to its purchase window; with it, the row is redrawn only if
        // the claim went through.
        if (!BattlePassSystem::IsPremiumUnlock(*self.data)) {
            UIComponentSystem::ShowWindow("UIBattlePassPurchase");
        } else if (BattlePassSystem::ClaimPremiumReward(*self.data)) {
            self.Refresh();
        }
    });
}

void ESBattlePassItem::ShowWindow(const Ref<Entity>& shown) {
    data = shown.As<BattlePass>();
    const DocBattlePass& row = data->DocData();
    auto show = [](RowsElement<ESBattlePassRewardItem>& items, const std::vector<DocReward>& rewards,
                   const char* light) {
        items.Show(rewards, [light](ESBattlePassRewardItem& item, const DocReward& row) {
            // The picture and the count come from what PaidAs returns, not from the configured row
            // itself.
            const DocReward reward = RewardHelper::PaidAs(row);
            item.E_IconImage->picture = AssetManagementHelper::LoadAsset<Host::Picture>(reward.Image);
            item.E_LightBgImage->picture = AssetManagementHelper::LoadAsset<Host::Picture>(light);
            item.E_CountRichTextPanel->SetText(NumberUnitConversion::ToUnit(reward.Count));
        });
    };
    show(freeItems, row.FreeRewards, "BPJM_FreeRewardLight");
    show(premiumItems, row.PremiumRewards, "BPJM_RewardLight");
    E_LevelRichTextPanel->SetText(std::to_string(row.Level));
    SetFillAmount(esProgressBar, BattlePassSystem::GetProgress(*data));
    Refresh();
}

void ESBattlePassItem::Refresh() {
    const BattlePass& level = *data;
    bool hasPass = BattlePassSystem::IsPremiumUnlock(level);
    SetActive(EG_LockRectTransform, !level.isUnlock);
    SetActive(E_LockRectTransform, !hasPass);
    SetActive(E_UnlockStarImage, level.isUnlock);
    SetActive(E_LockStarImage, !level.isUnlock);
    SetFillAmountAnim(esProgressBar, BattlePassSystem::GetProgress(level), true);
    SetActive(esFreeBtn, BattlePassSystem::CanClaimFreeReward(level));
    SetActive(esPremiumBtn, !level.hasClaimPremiumReward);
    for (int i = 0; auto item = freeItems.Find(i); i++) {
        SetActive(item->EG_ClaimedRectTransform, level.hasClaimFreeReward);
    }
    for (int i = 0; auto item = premiumItems.Find(i); i++) {
        SetActive(item->EG_ClaimedRectTransform, level.hasClaimPremiumReward);
    }
    // A PreId below 1 means that no level comes before this one, so the finger can only show
    // there, and only until a free button has been tapped once.
    bool isFirst = level.DocData().PreId < 1;
    EG_GuideRectTransform.ShowFinger(isFirst && !HasDone(GameStatsType::HaslickBPItem) &&
                                     BattlePassSystem::CanClaimFreeReward(level));
}

// A task

void ESBattlePassTaskItem::RegisterUIEvent() {
    OnClick(esGetBtn, *this, [](ESBattlePassTaskItem& self) {
        PlayUpgradeSound();
        auto window = UIComponentSystem::GetWindow<UIBattlePass>();
        // The stars are sent off without being waited for, so the claim below goes through in the
        // same tap.
        UIUtil::ShowParticle(std::string(NameOf<UIBattlePass>()), self.E_StarIconImage.GetNode().WorldPosition(),
                             window->E_StarIconImage.GetNode(),
                             {.key = "飞星星", .picture = "BPJM_DjtStar", .count = 5})
            .Forget();
        BattlePassTaskSystem::ClaimReward(*self.data);
    });
}

void ESBattlePassTaskItem::Refresh() {
    const BattlePassTask& task = *data;
    const DocBattlePassTask& row = task.DocData();
    int times = BattlePassTaskSystem::GetCountMul(task);
    bool canClaim = BattlePassTaskSystem::CanClaimReward(task);
    RichTextHelper::SetTextL10N(E_DescRichTextPanel, row.Desc, {task.count, row.Count});
    E_ExpRichTextPanel->SetText(NumberUnitConversion::ToUnit(row.Exp));
    E_MulRichTextPanel->SetText("x" + std::to_string(times));
    SetActive(E_MulRichTextPanel, times > 1);
    SetActive(E_CanClaimBgImage, canClaim);
    SetActive(esGetBtn, canClaim);
    SetActive(esGrayGetBtn, !canClaim && !task.hasClaimReward);
    SetActive(EG_CompleteRectTransform, task.hasClaimReward);
}

// The window

void UIBattlePass::RegisterUIEvent() {
    // The handlers outlive this call, so they capture the window name by value; the pointer stays
    // valid because only string literals are passed.
    auto opens = [this](ESGetBtn& button, const char* window) {
        OnClick(button, *this, [window](UIBattlePass&) {
            PlayUpgradeSound();
            UIComponentSystem::ShowWindow(window);
        });
    };
    opens(esPremiumBtn, "UIBattlePassPurchase");
    opens(esLevelBtn, "UIBattlePassLevelPurchase");
    ClosesWindow(esCloseBtn, *this);
    auto slides = [this](ESGetBtn& button, bool isOpen) {
        OnClick(button, *this, [isOpen](UIBattlePass& self) {
            PlayUpgradeSound();
            SlideTasks(self, isOpen);
        });
    };
    slides(esOpenTaskBtn, true);
    slides(esCloseTaskBtn, false);
}

// currentBattlePass is set before Refresh, so that opening the window is not taken for a level
// gained. isTaskOpen has to be false before SlideTasks, which ignores a request for the state it
// already has. With a red dot on the tasks the sheet opens by itself.
void UIBattlePass::ShowWindow(const Ref<Entity>&) {
    data = BattlePassHelper::GetComponent(*DomainScene());
    currentBattlePass = BattlePassComponentSystem::GetCurrent(*data);
    isTaskOpen = false;
    EG_TaskAnimator->Reset();
    levels.Show(data->childDict.All());
    UIBattlePassSystem::LoadTasks(*this);
    Refresh();
    if (BattlePassTaskComponentSystem::HasRedDot(TasksOf(*data))) SlideTasks(*this, true);
}

// Cancelling comes before the token is dropped, so a slide that still waits finds out and stops.
// With data gone, Refresh and Update do nothing until the next ShowWindow.
void UIBattlePass::HideWindow() {
    taskAnim.Cancel();
    taskAnim = {};
    levels.Clear();
    data = nullptr;
}

void UIBattlePass::Refresh() {
    if (!data) return;
    using namespace BattlePassComponentSystem;
    int level = GetLevel(*data);
    RichTextHelper::SetTextL10N(E_LevelRichTextPanel, "升级界面/等级", {level});
    E_ExpRichTextPanel->SetText(Host::Format(TextFormat::splashFormat, {GetCurExp(*data), GetCurTotalExp(*data)}));
    // The bar of a level that was reached fills up before the next one begins.
    float progress = GetCurProgress(*data);
    // Compares with the level that the last Refresh remembered. Going from level 4 to level 5 with
    // 0.2 of it done, the bar is given 1 and then 0.2; as the new level is stored below, the next
    // Refresh goes straight to its value.
    bool isNext = !(GetCurrent(*data) == currentBattlePass);
    isNext ? SetFillAmount(esProgressBarMul, 1, progress) : SetFillAmount(esProgressBarMul, progress);
    currentBattlePass = GetCurrent(*data);

    SetActive(esPremiumBtn, !IsPremiumUnlock(*data));
    // The limit is inclusive: with BuyLevelMaxLevel at 30 the button still shows at level 30 and
    // is gone at 31.
    SetActive(esLevelBtn, level <= Config().TbBattlePassConfig->BuyLevelMaxLevel);
    SetActive(EG_TaskAnimator.GetNode(), data->isActivityStart);
    SetActive(esOpenTaskBtn, !isTaskOpen);
    SetActive(esCloseTaskBtn, isTaskOpen);
    SetActive(E_ReddotRectTransform, BattlePassTaskComponentSystem::HasRedDot(TasksOf(*data)));
    levels.Refresh();
}

void UIBattlePass::Update() {
    if (data) ShowRestTime(E_DateRichTextPanel, *data);
}

namespace UIBattlePassSystem {

void LoadTasks(UIBattlePass& self) {
    if (!self.data) return;
    const auto& tasks = TasksOf(*self.data);
    // What can be taken comes first and into sight, what was taken goes last.
    auto show = [](auto& rows, const ScrollElement& scroll, const std::vector<Link<BattlePassTask>>& shown) {
        std::vector<Ref<BattlePassTask>> tasks(shown.begin(), shown.end());
        // The keys 0, 1 and 2 stand for claimable, unfinished and claimed. A stable sort keeps the
        // list's order within each group: claimed A, unfinished B, claimable C, unfinished D
        // becomes C, B, D, A.
        std::ranges::stable_sort(tasks, {}, [](const auto& task) {
            return BattlePassTaskSystem::CanClaimReward(*task) ? 0 : task->hasClaimReward ? 2 : 1;
        });
        rows.Show(tasks);
        // Stopped first, so that leftover momentum cannot carry the list away from the position
        // set next.
        scroll->StopMoving();
        scroll->SetNormalizedPosition({0, 1});
    };
    show(self.dailyTasks, self.dailyScroll, tasks.dailyChildToUpgradeList);
    show(self.growthTasks, self.growthScroll, tasks.growthChildToUpgradeList);
}

// Redraws the rows in their present order, so a task just claimed stays where it is until
// LoadTasks sorts again.
void RefreshTaskItem(UIBattlePass& self) {
    if (!self.data) return;
    self.dailyTasks.Refresh();
    self.growthTasks.Refresh();
    SetActive(self.E_ReddotRectTransform, BattlePassTaskComponentSystem::HasRedDot(TasksOf(*self.data)));
}

}  // namespace UIBattlePassSystem

namespace {

// Flips isTaskOpen only after the wait, so the open and close buttons swap at the end of the
// slide.
Host::Task<> Slide(Ref<UIBattlePass> self, bool isOpen, Host::CancelToken cancel) {
    self->EG_TaskAnimator->Play(isOpen ? "Open" : "Close");
    co_await WaitGameTime(0.3f, cancel);
    // A cancelled slide must leave the window alone: HideWindow has already dropped its token, and
    // a new slide may have put its own into taskAnim by now.
    if (cancel.IsCancelled() || self->IsDisposed()) co_return;
    self->taskAnim = {};
    self->isTaskOpen = isOpen;
    self->Refresh();
}

void SlideTasks(UIBattlePass& self, bool isOpen) {
    // Drops a request for the state the sheet is in, and any request made during a slide, so that
    // two slides do not overlap.
    if (self.isTaskOpen == isOpen || self.taskAnim.Exists()) return;
    if (isOpen) UIBattlePassSystem::LoadTasks(self);  // others may be done by now
    self.taskAnim = Host::CancelToken::Make();
    Slide(self, isOpen, self.taskAnim).Forget();
}

}  // namespace

}  // namespace Corvane
