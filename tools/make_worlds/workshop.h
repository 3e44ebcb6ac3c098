#pragma once

#include <map>

#include "make_worlds/svg.h"

// The picture of a workshop is taken apart, so that the house can puff and its sails can move.
namespace WorldMaker {

// Written in content/worlds/workshops.yaml; places are those of the picture.
struct WorkshopMoves {
    struct Moving {
        std::string part;  // the id of a group
        Vec2 middle;
        std::string clips;  // how it moves
    };
    std::vector<Moving> moving;
    std::vector<Vec2> smoke;  // chimneys
    std::string beyond;       // a scene of templates/scenery/ where its people work too
    std::string sound;        // the key of what is heard then
    std::string worker;       // a figure of pictures/people/

    static std::map<int, WorkshopMoves> Read(const std::filesystem::path& file);
};

// All places count from the workshop's ground point, in world units.
struct Workshop {
    struct Piece {
        std::string picture;  // below pictures/
        Vec2 at;              // its middle
        std::string clips;    // if it moves by itself, then about `middle`
        Vec2 middle;
    };
    std::vector<Piece> yard, house, front;  // in the order drawn
    std::vector<Vec2> smoke;
    std::string beyond, sound, worker;

    static Workshop TakeApart(int producer, const WorkshopMoves& moves, const std::filesystem::path& pictures,
                              const std::filesystem::path& made);
};

}  // namespace WorldMaker
