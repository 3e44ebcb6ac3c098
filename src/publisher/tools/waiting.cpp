/*
 * The timer is a tween on the layer's node whose steps do nothing and whose end runs the action;
 * AfterRealTime switches that same tween to real time.
 */
#include "publisher/tools/waiting.h"

#include "host/scene/tween.h"
#include "publisher/tools/singleton.h"

namespace Brasklo {

namespace {

Host::Tween Count(float seconds, std::function<void()> action) {
    return Host::Tween::Start(LayerNode(), seconds, [](float) {}).OnCompleted(std::move(action));
}

}  // namespace

void After(float seconds, std::function<void()> action) {
    Count(seconds, std::move(action));
}

void AfterRealTime(float seconds, std::function<void()> action) {
    Count(seconds, std::move(action)).UseRealTime();
}

}  // namespace Brasklo
