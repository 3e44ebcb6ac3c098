#pragma once

#include <random>

#include "make_worlds/roads.h"
#include "make_worlds/svg.h"

namespace WorldMaker {

// A strip of ground as one picture: meadows, roads and all that neither moves nor hides anything.
struct Strip {
    std::string name;
    float middle = 0, height = 9;
};

class Ground {
public:
    Ground(const Plan& plan, const Roads& roads, std::filesystem::path pictures);

    // All of it, from below the hubs to above the last line.
    std::vector<Strip> Write(const std::filesystem::path& folder);
    // What goes on beside it on wide screens, again and again: woods, and trees over their seam with the ground and
    // over their rims above and below. The pictures next to the ground are others: their left edge cuts no tree.
    void WriteWoods(const std::filesystem::path& folder);
    // The clouds over all that comes after the line of this number, counted from 0.
    Strip WriteFog(const std::filesystem::path& folder, int line) const;

private:
    struct Thing {
        const Svg* picture;
        Vec2 foot;  // in world units
    };
    const Svg& Picture(const std::string& name);
    bool IsFree(Vec2 foot, Vec2 size) const;
    bool IsOnRoad(Vec2 point, float margin) const;
    void PlantBorder();
    std::string Wood(Vec2 size, Host::Rect feet, float spacing, bool isFirst = false);
    void WriteWood(const std::filesystem::path& file, Vec2 size, const std::string& floor, Host::Rect feet,
                   float spacing);
    void Scatter(int row);
    float Random(float from, float to);
    std::string Draw(const Strip& strip) const;
    void WriteBands(const std::filesystem::path& folder, const std::string& name, float middle, float height);

    const Plan& plan_;
    const Roads& roads_;
    std::vector<Roads::Drawn> drawnRoads_;
    std::filesystem::path pictures_;
    std::map<std::string, Svg> loaded_;
    std::vector<Thing> things_;
    std::vector<Strip> bands_;
    std::minstd_rand random_;
};

constexpr float kWorldWidth = 16;
constexpr Vec2 kWoodsSize{8, kRowHeight};
constexpr float kSeamWidth = 4;
constexpr float kSouthHeight = 6, kNorthHeight = 9;  // what can be seen beyond the yard and the last line

}  // namespace WorldMaker
