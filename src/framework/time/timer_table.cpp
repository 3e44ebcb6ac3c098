/*
 * Maps each timer number to one handler: a number already taken is refused when added, and a
 * number without a handler throws when run.
 */
#include "framework/time/timer_table.h"

namespace Corvane {

void TimerTable::Add(int type, Handler handler) {
    if (!handlers_.emplace(type, handler).second) {
        throw Host::KeyTaken("action type duplicate: TimerCallback " + std::to_string(type));
    }
}

void TimerTable::Run(int type, const Ref<Entity>& target) const {
    auto found = handlers_.find(type);
    if (found == handlers_.end()) throw Host::KeyMissing("Invoke error: TimerCallback " + std::to_string(type));
    found->second.run(target);
}

}  // namespace Corvane
