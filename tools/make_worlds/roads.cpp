/*
 * Works out where the roads of a world run, both as ways for vehicles and as lines to draw.
 * MainRoad gives the middle of the main road at any height, and the other methods build on it, so
 * a changed bend moves places, ways and pictures together. Ways are first laid out with sharp
 * corners, then Rounded turns these into arcs and Simplified drops points that add nothing. The
 * constructor finds the station and the rows that send by air, which the methods for the station's
 * roads need.
 */
#include "make_worlds/roads.h"

#include <algorithm>
#include <cmath>

#include "config/rows/producer.h"
#include "config/rows/world.h"
#include "host/base/failure.h"

namespace WorldMaker {

namespace {

constexpr float kTurnRadius = 0.6f;
constexpr float kWideTurn = 1.05f;              // rounds the corners where roads meet
constexpr float kPlaceX = 3.5f;                 // from the main road
constexpr float kBayY = 0.2f, kPassY = -0.37f;  // before the station: where vehicles stand, and where they pass

float AngleBetween(Vec2 a, Vec2 b) {
    // The turn without its direction, from 0 for straight on to pi for straight back. The lengths
    // of the two ways do not matter.
    return std::abs(std::atan2(a.x * b.y - a.y * b.x, a.x * b.x + a.y * b.y));
}

constexpr float kPullOut = 0.5f;  // from a bay ahead to that lane

// Sharp corners become arcs.
Line Rounded(const Line& line, float widest = kTurnRadius) {
    Line result{line.front()};
    for (std::size_t i = 1; i + 1 < line.size(); ++i) {
        Vec2 corner = line[i], in = corner - line[i - 1], out = line[i + 1] - corner;
        // Turns below 0.5, about 29 degrees, stay as they are. This leaves the gentle swings of
        // the main road alone.
        if (AngleBetween(in, out) < 0.5f) {
            result.push_back(corner);
            continue;
        }
        // An arc takes at most 0.9 of each side next to it, so it does not reach the neighbouring
        // points on short pieces.
        float radius = std::min({widest, in.Length() * 0.9f, out.Length() * 0.9f});
        Vec2 from = corner - in * (radius / in.Length()), to = corner + out * (radius / out.Length());
        for (int step = 0; step <= 4; ++step) {
            float part = static_cast<float>(step) / 4;
            // A quadratic curve that is pulled towards the corner without touching it. Its middle
            // is a quarter of from, half of the corner and a quarter of to.
            result.push_back(Host::Lerp(Host::Lerp(from, corner, part), Host::Lerp(corner, to, part), part));
        }
    }
    result.push_back(line.back());
    return result;
}

// Leaves out the points that lie on the way anyhow.
Line Simplified(const Line& line) {
    Line result{line.front()};
    for (std::size_t i = 1; i + 1 < line.size(); ++i) {
        // Measured from the last point kept, not from the one before, so that many tiny turns add
        // up and a slow curve does not become a straight line.
        if (AngleBetween(line[i] - result.back(), line[i + 1] - line[i]) > 0.02f) result.push_back(line[i]);
    }
    result.push_back(line.back());
    return result;
}

}  // namespace

Roads::Roads(const Plan& plan) : plan_(plan) {
    for (int row = 0; row < std::ssize(plan.rows); ++row) {
        const Place& right = plan.rows[row][Right];
        if (right.kind == Place::Kind::Station) stationRow_ = row;
        // Rows are added from the bottom up, and OuterRoad relies on this when it takes the first
        // and the last as the outermost.
        if (right.producer && right.producer->NeedDispatch) airRows_.push_back(row);
        const auto* left = plan.rows[row][Left].producer;
        if (left && left->NeedDispatch) throw Host::Failure("producers that send by air stand at the right");
    }
    if (stationRow_ < 0) throw Host::Failure("a world needs its station at the right");
}

Vec2 Roads::Of(int row, Side side) const {
    return {plan_.bends[row] + (side == Left ? -kPlaceX : kPlaceX), RoadY(row) + 0.72f};
}

// Straight at every row, where others join it, and swinging softly in between.
float Roads::MainRoad(float y) const {
    float at = (y - RoadY(0)) / kRowHeight;
    int row = static_cast<int>(std::floor(at));
    // Below the first row the bend is 0, so the road swings to the middle on its way to the hubs.
    // Above the last row its bend goes on.
    auto bend = [&](int i) { return i < 0 ? 0 : plan_.bends[std::min<std::size_t>(i, plan_.bends.size() - 1)]; };
    if (row < -1) return 0;
    float part = at - static_cast<float>(row);
    // The cosine is flat at both ends, which makes the road straight at the rows. From bend 0 to
    // 1, a quarter of the way gives about 0.15 and half gives 0.5.
    return Host::Lerp(bend(row), bend(row + 1), (1 - std::cos(part * static_cast<float>(M_PI))) / 2);
}

float Roads::Slope(float y) const {
    // Measured between 0.1 below and 0.1 above. A road going straight up gives 0, and one that
    // leans right by as much as it climbs gives -45 degrees.
    return -std::atan((MainRoad(y + 0.1f) - MainRoad(y - 0.1f)) / 0.2f) / Host::kRadiansPerDegree;
}

Line Roads::ToHub(int row, Side side, int hub) const {
    // Hub 0 is at the left. Vehicles come down in the lane on the side of their hub, so they need
    // not cross the other lane at the bottom.
    float towards = hub == 0 ? -1 : 1, lane = towards * kLaneWidth / 2;
    Vec2 start = Ramp(row, side);
    Line line{start, {MainRoad(start.y) + lane, start.y}};
    // Follows the swings in steps of 0.45 and leaves 0.9 free at both ends, which gives the arcs
    // at the corners room.
    for (float y = start.y - 0.9f; y > kFrontY + 0.9f; y -= 0.45f) line.push_back({MainRoad(y) + lane, y});
    line.push_back({lane, kFrontY});
    line.push_back({towards * (kHubX + 1), kFrontY});
    return Simplified(Rounded(line));
}

float Roads::OuterRoad() const {
    float x = 0;
    int first = std::min(stationRow_, airRows_.empty() ? stationRow_ : airRows_.front());
    int last = std::max(stationRow_, airRows_.empty() ? stationRow_ : airRows_.back());
    // Takes the place furthest to the right between the station and all rows that send by air, so
    // one straight road passes all of them on the outside.
    for (int row = first; row <= last; ++row) x = std::max(x, Of(row, Right).x + 2.1f + kLaneWidth / 2);
    return x;
}

std::vector<Vec2> Roads::StationPoints() const {
    float x = Of(stationRow_, Right).x, y = RoadY(stationRow_) + kBayY;
    // From right to left, with the bay nearest to the outer road first. FromStation and ToDraw
    // rely on this order.
    return {{x + 1.1f, y}, {x - 0.1f, y}, {x - 1.3f, y}};
}

Line Roads::FromStation(int row) const {
    float y = RoadY(stationRow_) + kPassY;
    Vec2 start = StationPoints().front(), end = Ramp(row, Right);
    Line way = Simplified(Rounded({{start.x + kPullOut, y}, {OuterRoad(), y}, {OuterRoad(), end.y}, end}));
    for (std::size_t i = 1; i < StationPoints().size(); ++i) {
        // Each point goes in at the front, so the way begins at the bay furthest left: with the
        // station at x, the points are x - 0.8, x + 0.4 and then x + 1.6. A vehicle from any bay
        // can join at its own point.
        way.insert(way.begin(), {StationPoints()[i].x + kPullOut, y});
    }
    return way;
}

std::vector<Roads::Drawn> Roads::ToDraw() const {
    std::vector<Drawn> drawn;
    drawn.push_back({{{-9, kStreetY}, {9, kStreetY}}, kLaneWidth});
    drawn.push_back({{{-kHubX - 1.9f, kFrontY}, {kHubX + 1.9f, kFrontY}}, kLaneWidth});
    for (int row = 0; row < std::ssize(plan_.rows); ++row) {
        for (Side side : {Left, Right}) {
            const Place& place = plan_.rows[row][side];
            if (place.kind != Place::Kind::Producer) continue;
            Vec2 ramp = Ramp(row, side);
            float towards = side == Left ? -1 : 1, middle = MainRoad(ramp.y);
            Vec2 end{ramp.x + towards * 1.1f, ramp.y};
            auto addTurn = [&](float lane, float way) {
                Vec2 corner{middle + lane * kLaneWidth / 2, ramp.y};
                // The far end moves sideways as much as the main road does over that height, so
                // the turn stays in its lane where the road swings.
                Line turn{end, corner, {corner.x + MainRoad(ramp.y + way) - middle, ramp.y + way}};
                drawn.push_back({Rounded(turn, kWideTurn), kLaneWidth});
            };
            bool isLast = row + 1 == std::ssize(plan_.rows);  // there the road ends
            addTurn(towards, -1.6f);
            // Nothing goes on above the last row, so the second turn there leads down into the
            // opposite lane instead of up.
            isLast ? addTurn(-towards, -1.6f) : addTurn(towards, 1.6f);
        }
    }
    for (int row : airRows_) {
        drawn.push_back({FromStation(row), kLaneWidth});
    }
    if (!airRows_.empty()) {
        float y = RoadY(stationRow_) + (kBayY + kPassY) / 2;
        Line bays{{StationPoints().back().x, y}, {StationPoints().front().x + kPullOut, y}};
        // One broad stroke halfway between the bays and the passing lane. The extra width is their
        // distance, 0.57, so it covers both at full lane width.
        drawn.push_back({bays, kLaneWidth + kBayY - kPassY});
    }
    for (int towards : {-1, 1}) {
        float lane = static_cast<float>(towards) * kLaneWidth / 2;
        Line turn{{lane, 1}, {lane, kFrontY}, {static_cast<float>(towards) * 3, kFrontY}};
        drawn.push_back({Rounded(turn, kWideTurn), kLaneWidth});
    }
    Line main;
    for (float y = kFrontY + kLaneWidth / 2; y < RoadY(static_cast<int>(plan_.rows.size()) - 1) - kLaneWidth / 2;
         y += 0.15f) {
        // Points lie 0.15 apart in height, and Ground::Draw counts dashes by points, so another
        // step would change the length of the dashes.
        main.push_back({MainRoad(y), y});
    }
    drawn.push_back({main, 2 * kLaneWidth, true});
    return drawn;
}

}  // namespace WorldMaker
