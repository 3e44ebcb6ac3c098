/*
 * Tells scripts when boxes begin, go on and cease to overlap, and moves pushed bodies. Active
 * triggers stand in one of two lists, and StepTriggers compares every zone with the visitors,
 * using the zone's inside_ to tell entering from staying. Scripts called on the way may destroy
 * either side, so both are checked again before use.
 */
#include "host/scene/triggers.h"

#include <algorithm>
#include <cmath>

#include "host/base/clock.h"
#include "host/base/log.h"

namespace Host {

namespace {

std::vector<Part<Trigger>> zones, visitors;

// isZone must not change while the trigger is active, or OnDeactivated would look for it in the
// wrong list.
std::vector<Part<Trigger>>& ListOf(const Trigger& trigger) {
    return trigger.isZone ? zones : visitors;
}

bool Overlap(const Rect& a, const Rect& b) {
    return a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height;
}

using Told = void (Script::*)(Node);

void TellScripts(Node node, Told step, Node other) {
    // Node and size are checked anew each round, as a script may destroy the node or add
    // components.
    for (std::size_t i = 0; node && i < node.AllComponents().size(); ++i) {
        auto* script = dynamic_cast<Script*>(node.AllComponents()[i].get());
        if (script) Guarded("trigger", [&] { (script->*step)(other); });
    }
}

void TellBoth(Node zone, Node visitor, Told step) {
    TellScripts(zone, step, visitor);
    TellScripts(visitor, step, zone);
}

}  // namespace

void Trigger::OnActivated() {
    ListOf(*this).emplace_back(*this);
}

void Trigger::OnDeactivated() {
    Part<Trigger> self(*this);
    std::erase(ListOf(*this), self);
    if (isZone) {
        for (const auto& visitor : std::vector(inside_)) Leave(visitor);
        return;
    }
    for (const auto& zone : std::vector(zones)) {
        if (zone) zone->Leave(self);
    }
}

void Trigger::Leave(Part<Trigger> visitor) {
    // Erasing first makes sure that the exit is told once, even if a script gets here again.
    if (std::erase(inside_, visitor) > 0) TellBoth(GetNode(), visitor.GetNode(), &Script::OnTriggerExit);
}

Rect Trigger::WorldBounds() const {
    const Affine& world = GetNode().ToWorld();
    Vec2 middle = world.Apply(center);
    // Half the upright box around the turned one: a 1 by 1 box at 45 degrees has 0.354 + 0.354 =
    // 0.707, so it counts as 1.41 wide.
    Vec2 half{std::abs(world.a) * size.x / 2 + std::abs(world.c) * size.y / 2,
              std::abs(world.b) * size.x / 2 + std::abs(world.d) * size.y / 2};
    return {middle.x - half.x, middle.y - half.y, half.x * 2, half.y * 2};
}

void StepTriggers() {
    struct Seen {
        Part<Trigger> trigger;
        Rect bounds;
    };
    std::vector<Seen> seen;
    // Measured before any script runs, so every zone judges a visitor by the same place.
    for (const auto& visitor : visitors) seen.push_back({visitor, visitor->WorldBounds()});

    for (const auto& zone : std::vector(zones)) {
        if (!zone) continue;
        Rect bounds = zone->WorldBounds();
        auto* inside = &zone->inside_;  // its memory outlives the zone until the next frame
        for (const auto& [visitor, visitorBounds] : seen) {
            bool isInside = Overlap(bounds, visitorBounds);
            bool wasInside = std::find(inside->begin(), inside->end(), visitor) != inside->end();
            if (!isInside && !wasInside) continue;
            if (!zone) break;
            if (!visitor) continue;
            if (!isInside) {
                if (wasInside) zone->Leave(visitor);
                continue;
            }
            // Noted before the scripts hear of it, so a visitor switched off by its OnTriggerEnter
            // still gets its exit.
            if (!wasInside) inside->push_back(visitor);
            TellBoth(zone.GetNode(), visitor.GetNode(), wasInside ? &Script::OnTriggerStay : &Script::OnTriggerEnter);
        }
    }
}

void Body::Push(Vec2 force) {
    velocity = velocity + force * (GetClock().frameDelta / mass);
}

void Body::OnFrame() {
    if (velocity == Vec2{}) return;
    float seconds = GetClock().frameDelta;
    GetNode().SetWorldPosition(GetNode().WorldPosition() + Vec3(velocity * seconds));
    // Drag 0.5 over 0.02 seconds leaves 0.99 of the speed. The floor of 0 lets a long frame stop
    // the body instead of turning it back.
    velocity = velocity * std::max(0.0f, 1 - drag * seconds);
}

}  // namespace Host
