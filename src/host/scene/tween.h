#pragma once

#include <functional>
#include <memory>

#include "host/scene/visuals.h"

// Passing movement. Tweens run with the host's frames, whether the game itself is paused or not.
namespace Host {

class Image;

enum class Ease { Linear, InQuad, OutQuad, InOutQuad, OutCirc, OutBack };
constexpr Ease kUsualEase = Ease::OutQuad;
float Eased(Ease ease, float part);

// What a tween changes: the transform of a node, or one of its components. It ends without a word when that is gone.
struct TweenTarget {
    Node node;
    const Component* component = nullptr;

    TweenTarget(Node node) : node(node) {}
    template <class T>
    TweenTarget(const Part<T>& part) : node(part.GetNode()), component(part.Get()) {}
    friend bool operator==(const TweenTarget&, const TweenTarget&) = default;
};

// A handle; letting it go doesn't stop the tween. Every call on an ended one does nothing.
class Tween {
public:
    Tween() = default;
    // Gives `step` the eased part from 0 to 1, the first time after the delay.
    static Tween Start(TweenTarget target, float seconds, std::function<void(float)> step);

    Tween& SetEase(Ease ease);
    Tween& SetDelay(float seconds);
    Tween& UseRealTime();  // not slowed by the host's time scale
    Tween& OnCompleted(std::function<void()> action);

    void Kill(bool completes = false);  // completing puts the end value and tells OnCompleted

    static void KillAll(TweenTarget target, bool completes = false);
    static void Step();  // of the frame loop

private:
    struct State;
    std::shared_ptr<State> state_;
};

Tween MoveTo(Node node, Vec3 worldPosition, float seconds);
Tween LocalMoveTo(Node node, Vec3 position, float seconds);
Tween TurnTo(Node node, float localAngle, float seconds);  // the short way round
Tween SpinTo(Node node, float localAngle, float seconds);  // all the way, also past full turns
// Swings the scale out by `amount` and back. Vibration is the number of swings a second, elasticity (0 to 1) how far
// it swings below the start.
Tween PunchScale(Node node, float amount, float seconds, int vibration = 10, float elasticity = 1);
Tween FadeTo(Part<Graphic> graphic, float alpha, float seconds);
Tween FillTo(Part<Image> image, float amount, float seconds);
Tween CountTo(TweenTarget target, double from, double to, float seconds, std::function<void(double)> show);

// A tween authored in a template.
class TweenAnimation : public Script {
public:
    enum class Kind { Move, Scale, Turn, Fade };  // local; a move and a turn are relative to the start
    Kind kind = Kind::Move;
    Vec2 to;  // a turn and a fade use x
    float duration = 1, delay = 0;
    Ease ease = kUsualEase;
    bool returns = false;  // there and back within the duration
    bool playsWhenActivated = true;

    void Restart();
    void Rewind();  // to the start, and stays there

    void OnActivated() override;
    void OnDeactivated() override { tween_.Kill(); }

private:
    struct Pose {
        Vec3 position;
        Vec2 scale;
        float angle = 0, alpha = 1;
    };
    void Apply(float part);

    Tween tween_;
    bool hasStart_ = false;
    Pose start_;
};

}  // namespace Host
