#pragma once

#include <cstdint>
#include <vector>

#include "host/assets/yaml.h"
#include "host/scene/node.h"

namespace Corvane {

enum class ScriptTriggerEventType { SetOrderLayer, VehiclePassSpeedRoad };
void ReadValue(const Host::Yaml& text, ScriptTriggerEventType& value);

// What moves through zones, and which kinds of zones it heeds.
class ScriptTrigger2DTrigger : public Host::Script {
public:
    std::vector<ScriptTriggerEventType> eventType;
};

// A zone that tells vehicles that they are on a speed road, or in which order to be drawn.
class ScriptTrigger2DCheck : public Host::Script {
public:
    std::vector<ScriptTriggerEventType> eventType;
    int orderLayer = 0;
    bool needStay = false;  // tells it again and again while something stays
    bool isReset = false;   // back to the order of its own

    void OnTriggerEnter(Host::Node other) override { EventSend(other, true); }
    void OnTriggerStay(Host::Node other) override {
        if (needStay) EventSend(other, true);
    }
    void OnTriggerExit(Host::Node other) override { EventSend(other, false); }

private:
    bool CheckEvent(ScriptTriggerEventType type) const;
    void EventSend(Host::Node other, bool enter) const;
    void EventSend(ScriptTriggerEventType type, std::int64_t checkerId, std::int64_t triggerId, bool enter) const;
};

// A zone that pushes along what moves by itself.
class Conveyor2D : public Host::Script {
public:
    float speed = 2;
    Host::Vec2 direction{0, 1};

    void OnTriggerStay(Host::Node other) override;
};

// Goods on a conveyor: at its end someone takes them, and the next ones come out at its start.
class StartsOverScript : public Host::Script {
public:
    Host::Vec3 start;  // from the parent

    void OnTriggerExit(Host::Node zone) override;
};

}  // namespace Corvane
