/*
 * Enters the kit's component types in the type table that the caller passes in. Some entries carry
 * a number, and some chain a handler for loading or destruction from the type's own system
 * namespace. The numbers do not follow the order of the lines and each is used once, so compare a
 * new one with them all.
 */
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
    types.Add<ConfigIdComponent>(1010);
    types.Add<ConfigIdChildDictComponent>(1004).Deserialize<ConfigIdChildDictComponentSystem::OnDeserialize>();
    types.Add<ConfigIdUnlockChildDictComponent>();
    types.Add<ConfigIdChildDictNotSerializeComponent>();

    types.Add<WrapUnlockComponent>(1003);
    types.Add<AvailableComponent>(1001).Deserialize<AvailableComponentSystem::OnDeserialize>();
    types.Add<ManualAvailableComponent>(1002);
    types.Add<WrapFeatureComponent>(1006);

    types.Add<WrapLevelComponent>(1007);
    types.Add<WrapResetComponent>(1012);
    types.Add<WrapStarComponent>(1009);
    types.Add<WrapProgressComponent>(1008);

    // Three of the timers hand over a handler for their destruction; the two entries after them
    // register none.
    types.Add<WrapRepeatedRestTimer>(1011).Destroy<WrapRepeatedRestTimerSystem::OnDestroy>();
    types.Add<WrapRepeatedTimer>().Destroy<WrapRepeatedTimerSystem::OnDestroy>();
    types.Add<WrapOnceTimer>().Destroy<WrapOnceTimerSystem::OnDestroy>();
    types.Add<WrapWaitTimer>();
    types.Add<WrapCoolDownComponent>();

    types.Add<WrapCounter>();
    types.Add<WrapDailyTimes>(1005);
    types.Add<WrapRandomChooseList>();
}

}  // namespace Corvane
