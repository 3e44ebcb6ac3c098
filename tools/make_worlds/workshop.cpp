/*
 * Reads how the workshops move, smoke and sound, and cuts each workshop's picture into pieces that
 * can be placed and moved on their own. TakeApart walks through the picture's outermost elements
 * in drawing order, gathers their text and writes a file whenever a piece ends. Places on the
 * picture become world units counted from the ground point.
 */
#include "make_worlds/workshop.h"

#include <algorithm>

#include "host/assets/properties.h"

namespace WorldMaker {

namespace {

// The ground point is at (210, 340) on the picture, 100 canvas units make one world unit, and y is
// turned upwards: (260, 240) becomes (0.5, 1).
Vec2 FromGroundPoint(Vec2 onPicture) {
    return {(onPicture.x - 210) / 100, (340 - onPicture.y) / 100};
}

}  // namespace

std::map<int, WorkshopMoves> WorkshopMoves::Read(const std::filesystem::path& file) {
    std::map<int, WorkshopMoves> all;
    for (const auto& [id, text] : Host::Yaml::Load(file, file.filename()).entries) {
        // The key is the producer's id and must be a number. Whatever is left out stays empty.
        WorkshopMoves& moves = all[std::stoi(id)];
        if (const auto* smoke = text.Find("smoke")) Host::ReadValue(*smoke, moves.smoke);
        if (const auto* beyond = text.Find("beyond")) moves.beyond = beyond->scalar;
        if (const auto* sound = text.Find("sound")) moves.sound = sound->scalar;
        if (const auto* worker = text.Find("worker")) moves.worker = worker->scalar;
        const auto* moving = text.Find("moving");
        if (!moving) continue;
        for (const auto& [part, how] : moving->entries) {
            const auto *middle = how.Find("middle"), *clips = how.Find("clips");
            if (!middle || !clips) throw how.Expected("a middle and its clips");
            auto& move = moves.moving.emplace_back();
            move.part = part;
            Host::ReadValue(*middle, move.middle);
            Host::ReadValue(*clips, move.clips);
        }
    }
    return all;
}

// Every workshop starts with its yard, then comes the house, then the ramp with all that stands before the house.
Workshop Workshop::TakeApart(int producer, const WorkshopMoves& moves, const std::filesystem::path& pictures,
                             const std::filesystem::path& made) {
    std::string name = "producer_" + std::to_string(producer);
    Svg whole = Svg::Read(pictures / "producers" / (name + ".svg"));
    Workshop workshop;
    workshop.beyond = moves.beyond;
    workshop.sound = moves.sound;
    // Without a worker of its own, a producer gets one of three by its id: 7 gives 7 % 3 + 1,
    // worker_2.
    workshop.worker = moves.worker.empty() ? "worker_" + std::to_string(producer % 3 + 1) : moves.worker;
    for (Vec2 chimney : moves.smoke) workshop.smoke.push_back(FromGroundPoint(chimney));

    std::string gathered;
    int count = 0;
    // Writes what has been gathered as the next numbered file and starts anew. Something visible
    // must have been gathered, or WriteCut throws. The reference returned holds only until the
    // same list grows again.
    auto cut = [&](std::vector<Piece>& pieces) -> Piece& {
        std::string file = name + "_" + std::to_string(++count);
        Vec2 middle = WriteCut(made / "workshops" / (file + ".svg"), whole, gathered);
        gathered.clear();
        return pieces.emplace_back("made/workshops/" + file, FromGroundPoint(middle));
    };
    for (const SvgPart& part : PartsOf(whole)) {
        if (part.id == "ramp" && !gathered.empty()) cut(workshop.house);
        auto moving = std::ranges::find(moves.moving, part.id, &WorkshopMoves::Moving::part);
        bool isMoving = moving != moves.moving.end();
        // What was drawn before a moving part becomes a piece of its own, so the order of drawing
        // is kept. Yard, wall, sails, ramp and fence, with moving sails, give four files: yard,
        // wall, sails, and ramp with fence.
        if (isMoving && !gathered.empty()) cut(workshop.house);
        gathered += part.text;
        if (part.id == "yard") cut(workshop.yard);
        if (!isMoving) continue;
        Piece& piece = cut(workshop.house);
        piece.clips = moving->clips;
        piece.middle = FromGroundPoint(moving->middle);
    }
    cut(workshop.front);
    return workshop;
}

}  // namespace WorldMaker
