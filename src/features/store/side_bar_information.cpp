/*
 * Brings visitors to the side of the screen at a timed interval and works out what they give.
 * Activating the feature starts a timer, its tick calls Spawn, and Spawn picks one hidden visitor
 * at random, sets isShow and publishes it. isShow is the shared state: it takes a visitor out of
 * the draw and counts towards the limit. Rewards are computed at each call from the config and,
 * for money, from income and research.
 */
#include "features/store/side_bar_information.h"

#include "config/rows/offer.h"
#include "config/tables.h"
#include "features/research/research.h"
#include "features/store/special_ad.h"
#include "framework/core/random.h"
#include "framework/entity/scene.h"
#include "framework/events/publish.h"
#include "model/economy/formulas.h"
#include "model/events/ad_events.h"
#include "model/kit/timers.h"

namespace Corvane {

const DocSideBarInformation& SideBarInformation::DocData() const {
    return Config().TbSideBarInformation.Get(configId);
}

void Awake(SideBarInformation& self, int configId) {
    self.configId = configId;
}

namespace SideBarInformationSystem {

double GetRewardValue(const SideBarInformation& self) {
    const DocSideBarInformation& row = self.DocData();
    // Other types give the bare Value of the row. Money is that many seconds of income, raised by
    // research: an income of 50, a Value of 60 and a research sum of 0.2 give 50 * 60 * 1.2 =
    // 3600.
    if (row.Type != ESideBarInformationType::Money) return row.Value;
    double income = Formulas::GetTotalIncomeInSecond() * row.Value;
    return income *
           (1 + ResearchHelper::GetTotalOneTypeSum(*self.DomainScene(), ResearchItemType::InformationMoneyReward, 0));
}

double GetAdRewardValue(const SideBarInformation& self) {
    return GetRewardValue(self) * self.DocData().RewardValue;
}

bool CanGetBtnShow(const SideBarInformation& self) {
    BtnType buttons = self.DocData().BtnType;
    return buttons == BtnType::Get || buttons == BtnType::GetAndAd;
}

bool CanAdBtnShow(const SideBarInformation& self) {
    BtnType buttons = self.DocData().BtnType;
    return buttons == BtnType::Ad || buttons == BtnType::GetAndAd;
}

bool CanNoThkBtnShow(const SideBarInformation& self) {
    // True for Ad alone, since Get and GetAndAd have the free button instead.
    return self.DocData().BtnType == BtnType::Ad;
}

}  // namespace SideBarInformationSystem

void Awake(SideBarInformationComponent& self) {
    SideBarInformationComponentSystem::Complete(self);
}

void SideBarInformationComponentSpawnTimer(SideBarInformationComponent& self) {
    SideBarInformationComponentSystem::Spawn(self, true);
}

namespace SideBarInformationComponentSystem {

namespace {

bool CanCome(const SideBarInformation& visitor) {
    if (visitor.isShow) return false;
    if (visitor.DocData().Type != ESideBarInformationType::Engineer) return true;
    // The engineer stays away while the engineer boost from SpecialAd is running.
    return !SpecialAdSystem::IsAction(SpecialAdHelper::GetEngineerAd(visitor));
}

}  // namespace

void Complete(SideBarInformationComponent& self) {
    self.AddOrGetComponent<WrapFeatureComponent>(Config().TbSideBarInformationConfig->SideBarInformationFeatureId);
    self.AddOrGetComponent<WrapRepeatedTimer>();
    CompleteRows(self, self.childDict, Config().TbSideBarInformation.DataList());
}

void Activate(SideBarInformationComponent& self, int producerId, int producerLevel) {
    if (WrapFeatureComponentSystem::Activate(FeatureSystem::GateOf(self), producerId, producerLevel)) StartSpawn(self);
}

void StartSpawn(SideBarInformationComponent& self) {
    if (!FeatureSystem::IsActivate(self)) return;
    // The interval is read once here, so research done later counts from the next StartSpawn. The
    // cast drops the fraction before the change to milliseconds: 100 / 1.5 = 66.7 becomes 66000.
    WrapRepeatedTimerSystem::Start(*self.GetComponent<WrapRepeatedTimer>(), TimerInvokeType::SideBarInformationSpawn,
                                   static_cast<std::int64_t>(GetSpawnInterval(self)) * 1000);
}

float GetSpawnInterval(const SideBarInformationComponent& self) {
    auto interval = static_cast<float>(Config().TbSideBarInformationConfig->SideBarInformationInterval);
    return interval /
           (1 + ResearchHelper::GetTotalOneTypeSum(*self.DomainScene(), ResearchItemType::InformationCoolDown, 0));
}

void Spawn(SideBarInformationComponent& self, bool limitCount) {
    int shown = 0;
    std::vector<Ref<SideBarInformation>> waiting;
    for (const auto& visitor : self.childDict) {
        if (visitor->isShow) ++shown;
        if (CanCome(*visitor)) waiting.emplace_back(visitor);
    }
    bool hasRoom = shown < Config().TbSideBarInformationConfig->SideBarInformationMaxCount;
    // The empty check also guards the random pick. With limitCount false the maximum is ignored,
    // so one more can come even when 2 of 2 are shown.
    if (waiting.empty() || (limitCount && !hasRoom)) return;
    Ref<SideBarInformation> next = RandomGenerator::RandomArray(waiting);
    next->isShow = true;
    Publish(self, SideBarInformationSpawnEvent{next});
}

}  // namespace SideBarInformationComponentSystem

}  // namespace Corvane
