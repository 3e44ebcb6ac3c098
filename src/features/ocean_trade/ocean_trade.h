#pragma once

#include "features/ocean_trade/color_counts.h"
#include "features/ocean_trade/port_board.h"
#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"
#include "host/base/task.h"
#include "model/events/ocean_trade_events.h"
#include "model/kit/config_id_map.h"
#include "model/kit/timers.h"

namespace Corvane {

struct DailyMidnightCycleEvent;

namespace TimerInvokeType {
constexpr int OceanTradeReappear = 1269;
}  // namespace TimerInvokeType

// The port game. In each play the player sends ships to the quay, where trucks fill those of their colour; full ships
// score, and points win gems and coins. The world stands still meanwhile. Of a play only its coins are saved.
struct OceanTradeComponent : Entity {
    using ActivateEvent = OceanTradeActivateEvent;

    int dailyTimes = 0;     // plays left today
    float addGameTime = 0;  // seconds that every play lasts longer
    int unpaidCoin = 0;     // of a play that was on when the game was saved
    void Saved(SavedMembers& members) { members(*this, dailyTimes, addGameTime, unpaidCoin); }

    ConfigIdMap<PortLoadPoint> portLoadPointDict;
    Link<WrapRepeatedRestTimer> reappearTimer;  // the pause between plays

    ConfigIdMap<PortShipRow> portShipRowDict;  // by row number
    ConfigIdMap<PortVehicleRow> portVehicleRowDict;
    int currentRow = 0;  // of the ships in front
    int currentMaxRow = 0;
    int currentPortVehicleMaxRow = 0;

    float gameTime = 0;  // seconds left
    bool isStart = false;
    bool pause = false;  // a window asks the player something
    bool isDoubleReward = false;
    int currentPoint = 0;  // towards the next gems
    int getGemCount = 0;
    ColorCounts colorCount;  // containers that left
};
void Awake(OceanTradeComponent& self);
void OceanTradeComponentReappearTimer(OceanTradeComponent& self);

namespace OceanTradeComponentSystem {

void Complete(OceanTradeComponent& self);

bool HasTimes(const OceanTradeComponent& self);
void ResetDailyTimes(OceanTradeComponent& self);

bool HasTimer(const OceanTradeComponent& self);  // the pause between plays runs
void StartReappear(OceanTradeComponent& self);
void FinishReappear(OceanTradeComponent& self);
void ContinueActionTimer(OceanTradeComponent& self);  // once after loading

// The board
float GetDuration(const OceanTradeComponent& self);  // seconds
void InitLoad(OceanTradeComponent& self);
Host::Task<> CheckPortShioRow(Ref<OceanTradeComponent> self, int rowNum);
void GenerateRow(OceanTradeComponent& self);
Ref<PortShip> GetPortShip(const OceanTradeComponent& self, std::int64_t id);  // none if absent

void RemovePortVehicle(OceanTradeComponent& self, const PortVehicle& truck);

// The play
void Start(OceanTradeComponent& self);  // takes one of today's plays; without one it does nothing
void SetPause(OceanTradeComponent& self, bool pause);
bool CheckTimer(OceanTradeComponent& self);  // true when the time is up; the play is then held
void AdExtendTime(OceanTradeComponent& self);
bool AddGameTime(OceanTradeComponent& self, float seconds);  // true while more can be added
bool CanAddGameTime(const OceanTradeComponent& self);

// What it brings
void AddPoint(OceanTradeComponent& self, ColorType color, int addPoint);
bool CanGetGemReward(OceanTradeComponent& self);  // grants at most one reward a call
void GetGemReward(OceanTradeComponent& self);
float GetProgress(const OceanTradeComponent& self);
int GetColorDeliverRewardCoin(const OceanTradeComponent& self, ColorType color);
int GetGemDeliverRewardCoin(const OceanTradeComponent& self);
int GetResearchCoin(const OceanTradeComponent& self);  // more than the deliveries bring by themselves
int GetTotalCoinReward(const OceanTradeComponent& self);
void DoubleReward(OceanTradeComponent& self);
void ClaimRewards(OceanTradeComponent& self);  // and ends the play
void Finish(OceanTradeComponent& self);
void PayUnpaidCoin(OceanTradeComponent& self);  // once after loading

}  // namespace OceanTradeComponentSystem

// While it lives, the game is as if the play that is on had ended: its coins wait for the next start, and the pause
// runs. So it can be saved, and nobody who is interrupted loses what the ships have brought.
class OceanTradeEnded {
public:
    explicit OceanTradeEnded(const EntityScene& scene);
    OceanTradeEnded(const OceanTradeEnded&) = delete;
    OceanTradeEnded& operator=(const OceanTradeEnded&) = delete;
    ~OceanTradeEnded();

private:
    Ref<OceanTradeComponent> trade_;  // none while there is no play
};

// Each gives none where there is no such thing.
namespace OceanTradeHelper {

Ref<OceanTradeComponent> GetComponent(const EntityScene& scene);
Ref<PortLoadPoint> GetEmptyPortLoadPoint(const OceanTradeComponent& trade);
bool HasEmptyPortLoadPoint(const OceanTradeComponent& trade);  // or one whose ship has not arrived
Ref<PortLoadPoint> GetLockPortLoadPoint(const OceanTradeComponent& trade);
Ref<PortVehicle> GetFirstVehicle(const OceanTradeComponent& trade);

}  // namespace OceanTradeHelper

void DailyMidnightCycleEventOceanTradeResetDailyTimes(EntityScene& scene, const DailyMidnightCycleEvent& event);

}  // namespace Corvane
