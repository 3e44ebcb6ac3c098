#pragma once

#include <vector>

#include "make_worlds/plan.h"

// The ways of a world, in world units. The main road comes down between two columns of places, one lane for each hub,
// and parts before the hubs. Vehicles only ever drive towards the hubs, so each lane has one direction.
namespace WorldMaker {

using Host::Vec2;
using Line = std::vector<Vec2>;

enum Side { Left, Right };

constexpr float kRowHeight = 4.5f;
constexpr float kYardTop = 4.5f;  // the first row begins here
constexpr float kLaneWidth = 0.94f;
constexpr float kHubX = 3.4f, kHubY = 0.4f;  // where both hubs stand, left and right
constexpr float kFrontY = -1.45f;            // the lanes before the hubs
constexpr float kStreetY = -3.1f;            // where the hubs' own vehicles leave

class Roads {
public:
    explicit Roads(const Plan& plan);

    // A place's ground point: the middle of its front edge.
    Vec2 Of(int row, Side side) const;
    float RoadY(int row) const { return kYardTop + kRowHeight * static_cast<float>(row) + 0.55f; }
    float MainRoad(float y) const;  // its middle
    float Slope(float y) const;     // degrees from straight up
    Vec2 Ramp(int row, Side side) const { return {Of(row, side).x + 1.42f, RoadY(row)}; }

    Line ToHub(int row, Side side, int hub) const;
    Line FromStation(int row) const;          // to a place at the right, with a waypoint for each that pulls out
    std::vector<Vec2> StationPoints() const;  // where its vehicles stand
    int StationRow() const { return stationRow_; }

    struct Drawn {
        Line line;
        float width;
        bool hasMiddleLine = false;
    };
    std::vector<Drawn> ToDraw() const;

private:
    float OuterRoad() const;  // serves the air producers from the right

    const Plan& plan_;
    int stationRow_ = -1;
    std::vector<int> airRows_;
};

}  // namespace WorldMaker
