/*
 * Changes values over time. Start puts a tween in the running list, which shares its state with
 * the handles, so a tween goes on when the caller drops its handle and can still be set up or
 * killed through any copy. Step ages the tweens once per call and hands the eased part, usually 0
 * to 1, to their step function. The functions below it and TweenAnimation are built on Start.
 */
#include "host/scene/tween.h"

#include <algorithm>
#include <cmath>
#include <utility>
#include <vector>

#include "host/base/clock.h"
#include "host/base/log.h"
#include "host/ui/widgets.h"

namespace Host {

struct Tween::State {
    TweenTarget target;
    float seconds = 0;
    std::function<void(float)> step;
    std::function<void()> completed = nullptr;
    Ease ease = kUsualEase;
    float delay = 0, age = 0;
    bool usesRealTime = false, hasEnded = false;

    void End(bool completes) {
        // Marked as ended first, so a completed action that kills its own tween doesn't run it
        // again. Without completing, or with the node gone, the value stays where it is.
        if (std::exchange(hasEnded, true) || !completes || !target.node) return;
        Guarded("tween", [&] {
            step(Eased(ease, 1));
            if (completed) completed();
        });
    }
};

namespace {

std::vector<Tween> running;

// From the value at the first step, which may be later than the call.
template <class Value, class Get, class Set>
Tween Towards(TweenTarget target, Value to, float seconds, Get get, Set set) {
    // The closure carries its own start value, hence mutable. At part 1 it sets the goal itself,
    // so rounding leaves no difference.
    return Tween::Start(target, seconds, [=, hasStart = false, from = Value()](float part) mutable {
        if (!std::exchange(hasStart, true)) from = get();
        set(part == 1 ? to : Lerp(from, to, part));
    });
}

}  // namespace

float Eased(Ease ease, float part) {
    float rest = 1 - part;
    switch (ease) {
        case Ease::Linear:
            return part;
        case Ease::InQuad:
            return part * part;
        case Ease::OutQuad:
            return 1 - rest * rest;
        case Ease::InOutQuad:
            return part < 0.5f ? 2 * part * part : 1 - 2 * rest * rest;
        case Ease::OutCirc:
            return std::sqrt(std::max(0.0f, 1 - rest * rest));
        case Ease::OutBack:
            // Goes past the goal and comes back: at part 0.5 it gives 1 - 0.25 * (1.35 - 1.7) =
            // 1.0875, and at 1 exactly 1.
            return 1 - rest * rest * (2.7f * rest - 1.7f);
    }
    return part;
}

Tween Tween::Start(TweenTarget target, float seconds, std::function<void(float)> step) {
    Tween tween;
    tween.state_ = std::make_shared<State>(State{target, seconds, std::move(step)});
    running.push_back(tween);
    return tween;
}

Tween& Tween::SetEase(Ease ease) {
    if (state_) state_->ease = ease;
    return *this;
}

Tween& Tween::SetDelay(float seconds) {
    if (state_) state_->delay = seconds;
    return *this;
}

Tween& Tween::UseRealTime() {
    if (state_) state_->usesRealTime = true;
    return *this;
}

Tween& Tween::OnCompleted(std::function<void()> action) {
    if (state_) state_->completed = std::move(action);
    return *this;
}

void Tween::Kill(bool completes) {
    // The copy keeps the state alive if an action it runs lets go of the last handle.
    if (auto state = state_) state->End(completes);
}

void Tween::KillAll(TweenTarget target, bool completes) {
    for (Tween tween : std::vector(running)) {
        if (tween.state_->target == target) tween.Kill(completes);
    }
}

void Tween::Step() {
    const Clock& clock = GetClock();
    // Tweens started by a step or a completed action wait for the next call. Ended ones are erased
    // after the loop, so the indices hold.
    for (std::size_t i = 0, end = running.size(); i < end; ++i) {
        auto state = running[i].state_;
        if (state->hasEnded) continue;
        if (!state->target.node) {
            state->hasEnded = true;
            continue;
        }
        state->age += state->usesRealTime ? clock.unscaledFrameDelta : clock.frameDelta;
        float age = state->age - state->delay;
        if (age < 0) continue;
        // Also catches a length of 0, which completes as soon as the delay is over and never
        // reaches the division. With delay 0.5 and length 2, a total age of 1.5 is part 0.5.
        if (age >= state->seconds) {
            state->End(true);
        } else {
            Guarded("tween", [&] { state->step(Eased(state->ease, age / state->seconds)); });
        }
    }
    std::erase_if(running, [](const Tween& tween) { return tween.state_->hasEnded; });
}

Tween MoveTo(Node node, Vec3 worldPosition, float seconds) {
    return Towards(
        node, worldPosition, seconds, [=] { return node.WorldPosition(); },
        [=](Vec3 place) { node.SetWorldPosition(place); });
}

Tween LocalMoveTo(Node node, Vec3 position, float seconds) {
    return Towards(
        node, position, seconds, [=] { return node.LocalPosition(); },
        [=](Vec3 place) { node.SetLocalPosition(place); });
}

Tween TurnTo(Node node, float localAngle, float seconds) {
    float way = FullTurnAngle(localAngle - node.LocalAngle());
    // Takes the shorter way round: a way of 270 becomes -90, so from 10 it turns to -80 rather
    // than 280. The way is fixed at the call, not at the first step.
    return SpinTo(node, node.LocalAngle() + (way > 180 ? way - 360 : way), seconds);
}

Tween SpinTo(Node node, float localAngle, float seconds) {
    return Towards(
        node, localAngle, seconds, [=] { return node.LocalAngle(); }, [=](float angle) { node.SetLocalAngle(angle); });
}

Tween PunchScale(Node node, float amount, float seconds, int vibration, float elasticity) {
    Vec2 start = node.LocalScale();
    // Counts half waves: vibration 10 over 0.5 seconds gives 5, alternately above and below the
    // start scale and dying down towards the end. Elasticity shrinks those below; at 0 the node
    // never gets smaller than it was.
    float swings = std::max(2.0f, std::floor(vibration * seconds));
    auto step = [=](float part) {
        float swing = part == 1 ? 0 : std::sin(180 * kRadiansPerDegree * swings * part) * (1 - part);
        float change = amount * (swing < 0 ? swing * elasticity : swing);
        node.SetLocalScale(start + Vec2{change, change});
    };
    return Tween::Start(node, seconds, step).SetEase(Ease::Linear);
}

Tween FadeTo(Part<Graphic> graphic, float alpha, float seconds) {
    return Towards(
        graphic, alpha, seconds, [=] { return graphic->color.a; }, [=](float value) { graphic->color.a = value; });
}

Tween FillTo(Part<Image> image, float amount, float seconds) {
    return Towards(
        image, amount, seconds, [=] { return image->fillAmount; }, [=](float value) { image->fillAmount = value; });
}

Tween CountTo(TweenTarget target, double from, double to, float seconds, std::function<void(double)> show) {
    // Counts in double, because a float can't hold every whole number above 16777216.
    return Tween::Start(target, seconds, [=](float part) { show(part == 1 ? to : from + (to - from) * part); })
        .SetEase(Ease::Linear);
}

void TweenAnimation::OnActivated() {
    if (playsWhenActivated) Restart();
}

void TweenAnimation::Restart() {
    Rewind();
    // The target is the component's own node, so the tween ends with it and doesn't call into a
    // freed object. With returns, parts 0.25, 0.5 and 1 become 0.5, 1 and 0.
    tween_ = Tween::Start(Part<TweenAnimation>(*this), duration, [this](float part) {
        Apply(returns ? 1 - std::abs(2 * part - 1) : part);
    });
    tween_.SetEase(ease).SetDelay(delay);
}

void TweenAnimation::Rewind() {
    tween_.Kill();
    Node node = GetNode();
    auto graphic = node.Get<Graphic>();
    // Remembered only the first time, so a restart halfway begins from the original state and not
    // from where the node happens to be.
    if (!std::exchange(hasStart_, true)) {
        start_ = {node.LocalPosition(), node.LocalScale(), node.LocalAngle(), graphic ? graphic->color.a : 1};
    }
    // Shows the start state right away, also while the delay still runs.
    Apply(0);
}

void TweenAnimation::Apply(float part) {
    Node node = GetNode();
    switch (kind) {
        case Kind::Move:
            return node.SetLocalPosition(start_.position + Vec3(to * part));
        case Kind::Scale:
            return node.SetLocalScale(Lerp(start_.scale, to, part));
        case Kind::Turn:
            return node.SetLocalAngle(start_.angle + to.x * part);
        case Kind::Fade:
            if (auto graphic = node.Get<Graphic>()) graphic->color.a = Lerp(start_.alpha, to.x, part);
    }
}

}  // namespace Host
