#include "model/kit/types.h"

#include "model/kit/available.h"
#include "model/kit/config_id.h"
#include "model/kit/counters.h"
#include "model/kit/feature_gate.h"
#include "model/kit/level.h"
#include "model/kit/timers.h"
#include "model/kit/unlock.h"

namespace Corvane {

void RegisterModelKitTypes(Types& types) {
    types.Add<ConfigIdComponent>();
    types.Add<ConfigIdChildDictComponent>().Deserialize<ConfigIdChildDictComponentSystem::OnDeserialize>();
    types.Add<ConfigIdUnlockChildDictComponent>();
    types.Add<ConfigIdChildDictNotSerializeComponent>();

    types.Add<WrapUnlockComponent>();
    types.Add<AvailableComponent>().Deserialize<AvailableComponentSystem::OnDeserialize>();
    types.Add<ManualAvailableComponent>();
    types.Add<WrapFeatureComponent>();

    types.Add<WrapLevelComponent>();
    types.Add<WrapResetComponent>();
    types.Add<WrapStarComponent>();
    types.Add<WrapProgressComponent>();

    types.Add<WrapRepeatedRestTimer>().Destroy<WrapRepeatedRestTimerSystem::OnDestroy>();
    types.Add<WrapRepeatedTimer>().Destroy<WrapRepeatedTimerSystem::OnDestroy>();
    types.Add<WrapOnceTimer>().Destroy<WrapOnceTimerSystem::OnDestroy>();
    types.Add<WrapWaitTimer>();
    types.Add<WrapCoolDownComponent>();

    types.Add<WrapCounter>();
    types.Add<WrapDailyTimes>();
    types.Add<WrapRandomChooseList>();
}

}  // namespace Corvane
