#pragma once

#include <array>
#include <filesystem>
#include <map>
#include <string>
#include <vector>

#include "config/tables.h"
#include "host/scene/math.h"

namespace WorldMaker {

// What stands left or right of a row of the main road.
struct Place {
    enum class Kind { Producer, Station, Helipad, Scenery };
    Kind kind = Kind::Scenery;
    const Corvane::DocProducer* producer = nullptr;
    std::string scenery;  // a template below templates/scenery/
};

struct RoadLook {
    std::string edge, surface, line;
};

// content/worlds/world_<id>.yaml, with the rows of the tables that it speaks of.
struct Plan {
    const Corvane::DocWorld* world = nullptr;
    std::vector<const Corvane::DocProductionLine*> lines;
    std::string pictures;  // their folder
    RoadLook road;
    std::vector<std::string> fog;            // colours: the clouds, their shade, their light
    std::vector<std::string> border;         // trees at both edges
    std::map<std::string, int> scattered;    // small pictures, and how many of each for one line
    std::vector<float> bends;                // where the main road runs at each row
    std::vector<std::array<Place, 2>> rows;  // from the hubs upwards
    std::string life;                        // a template with all that moves about

    static Plan Read(const std::filesystem::path& file, const Corvane::Tables& tables);
};

}  // namespace WorldMaker
