/*
 * Fills and moves the upgrade panel and carries out what its buttons buy. Views reach it through
 * the hooks set in AnswerUpgradePanel: showing goes to ShowWindow, hiding to the Hide coroutine,
 * and the two agree through isShow and isClosing. Refresh redraws the sections from the producer's
 * state, while Update handles what changes by the frame, the place on the screen and the pause of
 * luck. A purchase for money changes the producer first and then comes back to Refresh through
 * ShowResult.
 */
#include "ui/main/producer_upgrade_info.h"

#include <algorithm>

#include "config/rows/ad.h"
#include "config/rows/item.h"
#include "config/rows/production.h"
#include "config/tables.h"
#include "features/guide/guide.h"
#include "framework/entity/root.h"
#include "framework/time/time_scale_component.h"
#include "host/base/clock.h"
#include "model/economy/formulas.h"
#include "model/economy/numeric_helper.h"
#include "model/kit/feature.h"
#include "model/kit/level.h"
#include "model/production/perfect.h"
#include "model/production/production_process.h"
#include "model/production/upgrade_ad.h"
#include "model/world/production_line.h"
#include "shell/assets.h"
#include "shell/game_stats.h"
#include "shell/rich_text.h"
#include "ui/framework/effects.h"
#include "ui/framework/window.h"
#include "ui/main/producer_reset.h"
#include "ui/types.h"
#include "view/producer/producer_view.h"
#include "view/seams.h"

namespace Corvane {

namespace {

bool IsGuideFinish() {
    return GuideHelper::IsFinish(*Root::Instance().Scene());
}

PerfectComponent& LuckOf(const Producer& producer) {
    return *producer.GetComponent<PerfectComponent>();
}

void ShowPicture(const ImageElement& image, const std::string& key) {
    image->picture = AssetManagementHelper::LoadAsset<Host::Picture>(key);
}

// Called from ShowWindow alone, since name and picture belong to the producer's item and not to
// its level. The vehicle's picture is loaded in RefreshVehicle instead.
void LoadInfo(ESProducerUpgradeInfo& self) {
    const DocItem& item = self.data->DocItem();
    RichTextHelper::SetTextL10N(self.E_TitleTextRichTextPanel, item.ItemName);
    ShowPicture(self.E_IconImage, item.SpriteList.front());
}

// What the player is short of can be had for a film, or now and then free once there are no films.
void ShowHelp(FilmOrFree& film, bool isNeeded, const Producer& producer) {
    // Until the guide is finished no help is offered, however short the player is. The producer's
    // timer is passed on as the wait for the free offer.
    ShowOffer(film, isNeeded && IsGuideFinish(), ProducerSystem::HasTimer(producer));
}

// Being short means that a next level exists but can't be bought now. This help also depends on a
// feature of the production lines, which the one for vehicles does not.
bool IsShortOfLevel(const Producer& producer) {
    auto upgradeByAd = ProducerSystem::GetLines(producer)->GetComponent<ProducerUpgradeAdComponent>();
    return FeatureSystem::IsActivate(*upgradeByAd) && !ProducerSystem::IsMax(producer) &&
           !ProducerSystem::CanLevelUp(producer);
}

bool IsShortOfVehicle(const Producer& producer) {
    return !ProducerSystem::IsVehicleMax(producer) && !ProducerSystem::CanMoneyAddVehicle(producer);
}

// Just before a round level, where a new star may wait.
bool IsTwoLevelsOffered(const Producer& producer) {
    // At level 3 or 8 two levels land on the round one, at 4 or 9 they pass it by one: 8 becomes
    // 10 and 9 becomes 11. At 5, 6 or 7 there is no offer.
    int step = ProducerSystem::GetLevel(producer) % 5;
    return (step == 3 || step == 4) && !ProducerSystem::IsMax(producer) && HasFilms() && IsGuideFinish();
}

void RefreshLevelUp(ESProducerUpgradeInfo& self) {
    const Producer& producer = *self.data;
    bool isMax = ProducerSystem::IsMax(producer);
    const auto& stars = *producer.GetComponent<WrapStarComponent>();
    RichTextHelper::SetTextL10N(self.esLevelText->E_LevelTextRichTextPanel, "升级界面/等级",
                                {ProducerSystem::GetLevel(producer)});
    // At the greatest level there is no next star to measure against, so the bar is simply full.
    SetFillAmount(self.esProgressBarUpGrade, isMax ? 1 : WrapStarComponentSystem::GetProgressInInterval(stars));
    ShowStars(self.esStarBar, stars.star);

    ShowPrice(self.esMoneyBtn, self.esMoneyGrayBtn, ProducerSystem::CanLevelUp(producer),
              ProducerSystem::GetLevelUpCost(producer).doubleValue);
    // ShowPrice has just set both buttons, so hiding them must come after it. Their place goes to
    // the max button below.
    if (isMax) {
        SetActive(self.esMoneyBtn, false);
        SetActive(self.esMoneyGrayBtn, false);
    }
    ShowHelp(self.levelFilm, IsShortOfLevel(producer), producer);
    SetActive(self.esLevelAdBtn, IsTwoLevelsOffered(producer));
    SetActive(self.esMaxBtn, isMax);
    SetActive(self.esResetBtn, ProducerSystem::CanReset(producer));
}

void RefreshIncome(ESProducerUpgradeInfo& self) {
    const Producer& producer = *self.data;
    double seconds = ProductionFormulas::GetProductFinishTime(producer);
    RichTextHelper::SetTextL10N(self.esTimeText->E_TimeTextRichTextPanel, "升级界面/时间",
                                {NumberUnitConversion::KeepDecimalPlace(seconds, 1)});
    SetText(self.esMoneyText, Formulas::GetProducerIncome(producer), true);
}

// The finger is for producer 1 alone, and only while its next level can be paid. It shows during
// the guide's upgrade step, or at level 1 until the upgrade button has been used once.
void RefreshGuide(ESProducerUpgradeInfo& self) {
    const Producer& producer = *self.data;
    bool isNew = GuideHelper::IsAt(*self.DomainScene(), GuideType::ProducerUpgrade) ||
                 (ProducerSystem::GetLevel(producer) == 1 && !HasDone(GameStatsType::HasClickUpgradeBtn));
    self.E_GuideImage.ShowFinger(producer.ConfigId() == 1 && isNew &&
                                 NumericHelper::CanCurrencyCost(ProducerSystem::GetLevelUpCost(producer)));
}

void RefreshVehicle(ESProducerUpgradeInfo& self) {
    const Producer& producer = *self.data;
    ShowPicture(self.E_VehicleIconImage, ProducerSystem::GetSkin(producer));
    // Idle vehicles come first, then the total.
    self.E_VehicleCountRichTextPanel->SetText(
        Host::Format(TextFormat::splashFormat, {ProducerProductionProcessSystem::GetEmptyVehicleCount(producer),
                                                ProducerProductionProcessSystem::GetTotalVehicleCount(producer)}));
    ShowPrice(self.esVehicleMoneyBtn, self.esVehicleMoneyGrayBtn, ProducerSystem::CanMoneyAddVehicle(producer),
              ProducerSystem::GetAddVehicleCost(producer).doubleValue);
    // The same order as for the levels: ShowPrice first, then both buttons away once no vehicle
    // can be added.
    if (ProducerSystem::IsVehicleMax(producer)) {
        SetActive(self.esVehicleMoneyBtn, false);
        SetActive(self.esVehicleMoneyGrayBtn, false);
    }
    ShowHelp(self.vehicleFilm, IsShortOfVehicle(producer), producer);
}

// Widths in the panel's own units. Follow reckons with both, so a change here also moves the
// limits at the edges of the screen.
constexpr float wide = 980, narrow = 760;

// Wide enough for a second button beside a price. The right edge stays where it is, and with it the prices that a
// player may be tapping.
void RefreshSize(ESProducerUpgradeInfo& self) {
    const Producer& producer = *self.data;
    // Without films the help is the free offer, and that is absent while the producer's timer
    // runs. Then the second button would be missing and the panel stays narrow.
    bool hasHelp = HasFilms() || !ProducerSystem::HasTimer(producer);
    bool isShort = IsShortOfVehicle(producer) || IsShortOfLevel(producer);
    float width = isShort && hasHelp ? wide : narrow;
    self.EG_BGRectTransform->SetWidth(width);
    // With the pivot in the middle, the wide panel moves by (760 - 980) / 2 = -110, and its right
    // edge is at -110 + 490 = 380. The narrow one stands at 0 with its edge at 380 as well.
    self.EG_BGRectTransform->SetAnchoredPosition({(narrow - width) / 2, self.EG_BGRectTransform->AnchoredPosition().y});
}

// Luck has three states: running, cooling down, or ready. The offer to start it appears only when
// neither timer runs, and while it cools another film can end the pause.
void RefreshPerfect(ESProducerUpgradeInfo& self) {
    const Producer& producer = *self.data;
    const PerfectComponent& luck = LuckOf(producer);
    constexpr float percent = 100;
    float bonus = Config().TbProducerConfig->PerfectValue * percent;
    // The probability is a fraction: 0.125 becomes 12.5%, and a whole number is written without a
    // decimal.
    self.E_PerfectProbabilityRichTextPanel->SetText(
        Host::Format("{0:0.#}%", {ProducerProductionProcessSystem::GetPerfectProbability(producer) * percent}));
    RichTextHelper::SetTextByKey(self.perfectFilm.esAdBtn->text, {bonus});
    RichTextHelper::SetTextByKey(self.perfectFilm.esGetBtn->text, {bonus});

    bool isCooling = PerfectComponentSystem::HasReappeaTiemr(luck);
    bool hasFilms = HasFilms();
    ShowHelp(self.perfectFilm, !isCooling && !PerfectComponentSystem::HasActionTiemr(luck), producer);
    // Without films there is no way to shorten the pause, and the remaining time is hidden along
    // with the button.
    SetActive(self.esPerfectCoolAdBtn, isCooling && hasFilms && IsGuideFinish());
    SetActive(self.esCoolTimeText, isCooling && hasFilms);
}

void RefreshCoolTime(ESProducerUpgradeInfo& self) {
    const PerfectComponent& luck = LuckOf(*self.data);
    // The timer behind luck is read below, so it must be known to exist first. Update calls this
    // each frame, cooling or not.
    if (!PerfectComponentSystem::HasReappeaTiemr(luck)) return;
    constexpr std::int64_t millisecondsInSecond = 1000;
    SetText(self.esCoolTimeText, ETimeFormatType::Five,
            static_cast<double>(luck.reappearTimer->restTime / millisecondsInSecond));
}

// Runs each frame because the camera and the producer's place on the screen may have moved. Limits
// are worked out in world units and the whole widget is moved, not the background inside it.
void Follow(ESProducerUpgradeInfo& self) {
    Host::Node place = self.data->GetComponent<ProducerView>()->upgradeInfoTransform;
    Host::Vec3 point = UIUtil::ObjectPositionMapToUICoordsFromEntity(place.WorldPosition());
    Host::Rect screen = self.uiTransform.Parent().Get<Host::RectTransform>()->WorldRect();
    constexpr float margin = 15;  // workshops near the edge keep it on the screen, also when it gets wide
    // World units for one unit of the panel, so that the widths and the margin hold at any scale
    // of the screen.
    float unit = self.EG_BGRectTransform->WorldRect().width / self.EG_BGRectTransform->Size().x;
    // The left side always reserves the wide panel, 980 - 380 + 15 = 615 units, and the right side
    // 380 + 15 = 395. So the panel doesn't jump when it widens. The limits stay in order only if
    // the screen is at least 1010 units wide, which clamp requires.
    point.x = std::clamp(point.x, screen.x + (wide - narrow / 2 + margin) * unit,
                         screen.x + screen.width - (narrow / 2 + margin) * unit);
    constexpr float counters = 0.09f;  // of the screen's height; the panel of the topmost workshops stays below them
    Host::Rect panel = self.EG_BGRectTransform->WorldRect();
    // How far the panel reaches above the widget's own point. As a difference it holds wherever
    // the widget stands now. With a screen 1000 high from 0 and a reach of 300, the point stays at
    // or below 910 - 300 = 610.
    float above = panel.y + panel.height - self.uiTransform.WorldPosition().y;
    point.y = std::min(point.y, screen.y + screen.height * (1 - counters) - above);
    self.uiTransform.SetWorldPosition(point);
}

void ShowResult(ESProducerUpgradeInfo& self) {
    PlayUpgradeSound();
    self.Refresh();
}

int StarsOf(const Producer& producer) {
    return producer.GetComponent<WrapStarComponent>()->star;
}

void OnUpgrade(ESProducerUpgradeInfo& self) {
    // The old count has to be taken before LevelUp, or a new star could not be noticed afterwards.
    int stars = StarsOf(*self.data);
    // Set before the refresh in ShowResult, so that RefreshGuide already sees the button as used.
    SetDone(GameStatsType::HasClickUpgradeBtn);
    ProducerSystem::LevelUp(*self.data);
    ParticleUtil::PlayMoneyParticle3(self.esMoneyBtn->uiTransform);
    ShowResult(self);
    ParticleHelper::Punch(self.E_IconImage.GetNode());
    // Comes after the refresh, when the star bar shows the new count. PunchStar gets the old one:
    // going from 2 stars to 3 it is called with 2.
    if (StarsOf(*self.data) > stars) PunchStar(self.esStarBar, stars);
}

constexpr float pauseWhileHeld = 0.12f;  // seconds between two levels

// Held, the button buys one level after another as long as the money lasts.
void OnHold(ESProducerUpgradeInfo& self) {
    // Unscaled time keeps the pace of buying the same when the game runs faster or slower.
    self.sinceLevelUp += Host::GetClock().unscaledFrameDelta;
    if (self.sinceLevelUp < pauseWhileHeld) return;
    // Starts again from zero and drops what was over, so a long frame still buys one level and not
    // several.
    self.sinceLevelUp = 0;
    OnUpgrade(self);
}

void OnOpenResetUI(ESProducerUpgradeInfo& self) {
    PlayUpgradeSound();
    UIComponentSystem::ShowWindow<UIProducerReset>(self.data);
}

void OnUnlockVehicle(ESProducerUpgradeInfo& self) {
    // A purchase that fails leaves the panel as it is, without particles or sound.
    if (!ProducerSystem::MoneyAddVehicle(*self.data)) return;
    ParticleUtil::PlayMoneyParticle3(self.esVehicleMoneyBtn->uiTransform);
    ShowResult(self);
    ParticleHelper::Punch(self.E_VehicleIconImage.GetNode());
}

// One film pays for both levels, so the reward is simply given twice.
void LevelUpTwice(Producer& producer) {
    ProducerSystem::AdLevelUp(producer);
    ProducerSystem::AdLevelUp(producer);
}

void StartLuck(Producer& producer) {
    PerfectComponentSystem::StartAction(LuckOf(producer));
}

void EndPauseOfLuck(Producer& producer) {
    PerfectComponentSystem::FinishReappear(LuckOf(producer));
}

// The panel goes out of sight a moment after the tap beside it, unless it was opened again by then.
Host::Task<> Hide(Ref<ESProducerUpgradeInfo> self) {
    // A panel that is hidden or already closing starts no second wait.
    if (!self->isShow || self->isClosing) co_return;
    self->isClosing = true;
    constexpr float seconds = 0.1f;
    co_await WaitGameTime(seconds);
    // ShowWindow clears isClosing, which is how opening the panel again during the wait calls off
    // the hiding. The widget may also have been disposed of meanwhile, so that is tested before
    // its fields are read.
    if (self->IsDisposed() || !self->isClosing) co_return;
    SetActive(*self, false);
    // Until here isShow stays true, so Refresh and Update go on while the panel is closing.
    self->isShow = self->isClosing = false;
}

}  // namespace

void ESProducerUpgradeInfo::RegisterUIEvent() {
    OnClick(esMoneyBtn, *this, [](ESProducerUpgradeInfo& self) {
        // Letting go after a long press must not buy one more level on top of those bought by
        // holding.
        if (!self.levelHold->WasLongPress()) OnUpgrade(self);
    });
    levelHold = esMoneyBtn->button.GetNode().Add<UIButton>();
    levelHold->enableLongPress = true;
    // Starting at the full pause lets the first call of OnHold buy at once; after that 0.12
    // seconds pass between levels.
    levelHold->pointDownAction.Add([this] { sinceLevelUp = pauseWhileHeld; });  // a press that was held has no click
    levelHold->longPressAction.Add([this] { OnHold(*this); });
    OnClick(esResetBtn, *this, OnOpenResetUI);
    OnClick(esVehicleMoneyBtn, *this, OnUnlockVehicle);

    // This one has a placement and an event of its own, so it is registered apart from the four
    // that share the helper below.
    OnAd(levelFilm, *this,
         {.placement = &DocAdEventConfig::ProducerLevelUpReward,
          .event = &DocDesignEventConfig::ProducerLevelUp,
          .reward = ProducerSystem::AdLevelUp,
          .countFree = ProducerSystem::AddRemoveAdCount});
    // Takes a film button alone or a pair with a free one. Only the reward differs between the
    // calls; placement, event and the count of free uses are shared.
    auto help = [this](auto& buttons, std::function<void(Producer&)> reward) {
        OnAd(buttons, *this,
             {.placement = &DocAdEventConfig::AddVehicleReward,
              .event = &DocDesignEventConfig::AddVehicleAd,
              .reward = std::move(reward),
              .countFree = ProducerSystem::AddRemoveAdCount});
    };
    help(*esLevelAdBtn, LevelUpTwice);
    help(vehicleFilm, ProducerSystem::AdAddVehicle);
    help(perfectFilm, StartLuck);
    help(*esPerfectCoolAdBtn, EndPauseOfLuck);
}

void ESProducerUpgradeInfo::ShowWindow(const Ref<Entity>& producer) {
    // An empty reference or an entity that isn't a producer hides the panel. The flag is set
    // before the base call, so a refresh made from there finds it right.
    isShow = static_cast<bool>(producer.As<Producer>());
    isClosing = false;
    SetActive(*this, isShow);
    WidgetOf::ShowWindow(producer);
    // Comes after the base call because LoadInfo reads data.
    if (isShow) LoadInfo(*this);
}

void ESProducerUpgradeInfo::Refresh() {
    // A hidden panel may have no producer at all, and the sections below read data without asking.
    if (!isShow) return;
    RefreshLevelUp(*this);
    RefreshIncome(*this);
    RefreshGuide(*this);
    RefreshVehicle(*this);
    RefreshSize(*this);
    RefreshPerfect(*this);
}

void ESProducerUpgradeInfo::Update() {
    if (!isShow) return;
    Follow(*this);
    RefreshCoolTime(*this);
}

// Has to run before a view uses these hooks. The casts don't check the type, so the entity passed
// as the panel must really be an ESProducerUpgradeInfo.
void AnswerUpgradePanel() {
    SeamsOfViews().isUpgradePanelShown = [](Entity& panel) {
        return static_cast<ESProducerUpgradeInfo&>(panel).isShow;
    };
    SeamsOfViews().showUpgradePanel = [](Entity& panel, Producer& producer) {
        static_cast<ESProducerUpgradeInfo&>(panel).ShowWindow(Ref<Entity>(producer));
    };
    SeamsOfViews().hideUpgradePanel = [](Ref<Entity> panel) { return Hide(panel.As<ESProducerUpgradeInfo>()); };
}

}  // namespace Corvane
