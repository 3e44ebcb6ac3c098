/*
 * Turns the plan, the roads and the config tables into the node tree of one world's template and
 * returns it as text. Write lets one method after the other hang its branch below the world node.
 * Positions come from Roads in world units and are made relative to the parent node before they
 * are set, which is why a parent's own position is subtracted so often. Rows that belong together
 * in the tables are found by following NextId, and node names come largely from their
 * TemplatePath. A plan and tables that don't fit together end in a Host::Failure.
 */
#include "make_worlds/template_writer.h"

#include <algorithm>
#include <cmath>
#include <set>

#include "config/rows/flying_object.h"
#include "config/rows/gate.h"
#include "config/rows/producer.h"
#include "config/rows/quest.h"
#include "config/rows/speed_road.h"
#include "config/rows/station.h"
#include "config/rows/world.h"
#include "host/base/failure.h"

namespace WorldMaker {

namespace {

using Corvane::MapTable;

// Of sprites: the ground, what vehicles drive past and over, standing things by their depth, the sky.
constexpr int kGroundOrder = -1000, kSeamOrder = 1800, kFogOrder = 3000;

// Things lower on the screen get a higher order and so cover those behind them: y = 4.5 gives 955,
// y = -3.1 gives 1031. One step of order is a tenth of a unit.
std::string Depth(float y) {
    return std::to_string(1000 - static_cast<int>(std::lround(y * 10)));
}

// Follows NextId until no row has that id. An unknown first id gives an empty list, so callers
// then simply write nothing. The links must not form a ring, and the pointers belong to the table.
template <class Row>
std::vector<const Row*> Chain(const MapTable<Row>& table, int first) {
    std::vector<const Row*> rows;
    for (const Row* row = table.GetOrDefault(first); row; row = table.GetOrDefault(row->NextId)) rows.push_back(row);
    return rows;
}

// Builds a YAML flow mapping such as {picture: woods, order: -1000}. The brace is opened by the
// first pair, so at least one is needed. Values are not quoted.
std::string With(std::initializer_list<std::pair<std::string, std::string>> arguments) {
    std::string text;
    for (const auto& [name, value] : arguments) text += (text.empty() ? "{" : ", ") + name + ": " + value;
    return text + "}";
}

std::string Sprite(const std::string& picture, int order) {
    return With({{"picture", picture}, {"order", std::to_string(order)}});
}

// Its waypoints, counted from the node that the path belongs to.
void AddPath(NodeText& parent, const std::string& name, const Line& line, Vec2 origin) {
    // All waypoints go as one list into the "repeat" of a single child. The opening bracket comes
    // with the first point, so the line must not be empty.
    std::string points;
    for (Vec2 point : line) points += (points.empty() ? "[" : ", ") + NodeText::List(point - origin);
    parent.Child(name).Child("Point$n").Set("repeat", points + "]").Set("at", "$each");
}

}  // namespace

std::string TemplateWriter::Write(const std::vector<Strip>& ground, const std::vector<Strip>& fog) {
    NodeText world;
    AddGround(world, ground, fog);
    AddLines(world);
    AddHubs(world);
    AddStation(world);
    AddFlyingObjects(world);
    AddScenery(world);
    AddCollection(world);
    NodeText& canvas = world.Child("3DCanvas").Set("use", "worlds/canvas");
    // Three units above the street of the first row: 4.5 + 0.55 + 3 = 8.05.
    canvas.Set("at", NodeText::List({0, roads_.RoadY(0) + 3}));
    canvas.Child("ES_UnlockFirstChild").Set("use", "widgets/unlock_first_child");
    return "# Made by make_worlds from content/worlds/" + plan_.pictures + ".yaml and the tables.\n" + world.Write();
}

void TemplateWriter::AddGround(NodeText& world, const std::vector<Strip>& ground, const std::vector<Strip>& fog) const {
    std::string made = "made/" + plan_.pictures + "/";
    NodeText& environment = world.Child("环境");
    NodeText &ofHubs = environment.Child("装货点环境"), &ofLines = environment.Child("生产环境");
    for (const Strip& strip : ground) {
        // World y = 0 divides the two: strips with their middle at or below it belong to the hubs'
        // surroundings, the others to those of the lines.
        bool isAtHubs = strip.middle <= 0;
        (isAtHubs ? ofHubs : ofLines)
            .Child(strip.name)
            .At({0, strip.middle})
            .Set("sprite", Sprite(made + strip.name, kGroundOrder));
    }
    AddSides(environment.Child("Sides"), ground);
    NodeText& layers = environment.Child("迷雾");
    for (const Strip& strip : fog) {
        NodeText& layer = layers.Child(strip.name).At({0, strip.middle});
        layer.Set("sprite", Sprite(made + strip.name, kFogOrder));
        // One more copy a whole world width to each side, so that the fog also covers the land
        // that AddSides lays there.
        for (float side : {-1.0f, 1.0f}) {
            layer.Child(side < 0 ? "West" : "East")
                .At({side * kWorldWidth, 0})
                .Set("sprite", Sprite(made + strip.name, kFogOrder));
        }
    }
    // Nothing is left to hide when the last lines are open.
    for (const char* name : {"clear_1", "clear_2"}) layers.Child(name).Set("sprite", "");
}

// The number is taken from the children already there, so the same picture can be used many times
// below one parent without two nodes sharing a name. This holds as long as `sides` gets its
// children only from here.
NodeText& TemplateWriter::AddSide(NodeText& sides, Vec2 at, const std::string& picture, int order) const {
    NodeText& node = sides.Child("Part" + std::to_string(sides.ChildCount() + 1)).At(at);
    return node.Set("sprite", Sprite("made/" + plan_.pictures + "/" + picture, order));
}

// From the ground outwards, in the west mirrored.
void TemplateWriter::AddRow(NodeText& sides, float side, Vec2 start, const std::string& picture, int order) const {
    // `x` is a distance from the middle of the world and gets its sign from `side` only when
    // placed, so both sides mirror each other. The steps cover at least one world width; the last
    // picture may reach beyond it. The first, next to the ground, has a picture of its own.
    for (float x = start.x; x < start.x + kWorldWidth; x += kWoodsSize.x) {
        std::string name = x == start.x ? picture + "_first" : picture;
        NodeText& part = AddSide(sides, {side * (x + kWoodsSize.x / 2), start.y}, name, order);
        if (side < 0) part.Set("flipped", "true");
    }
}

void TemplateWriter::AddWoods(NodeText& sides, float bottom, float top) const {
    for (float side : {-1.0f, 1.0f}) {
        // `y` is the middle of a row of woods, hence the half height at the start. A row is laid
        // as long as its middle is below `top`.
        for (float y = bottom + kWoodsSize.y / 2; y < top; y += kWoodsSize.y) {
            AddRow(sides, side, {kWorldWidth / 2, y}, "woods", kGroundOrder);
            // The seam hides the joint between ground and woods. It has a higher order than the
            // woods, but stays below the fog.
            AddSide(sides, {side * (kWorldWidth / 2 + 0.6f), y}, "woods_seam", kSeamOrder);
        }
    }
}

// The land goes on at both sides: woods along the lines and hubs, beyond them what lies north and south, mirrored.
void TemplateWriter::AddSides(NodeText& sides, const std::vector<Strip>& ground) const {
    // The stretch that gets woods, from one row height below zero to the end of the last row: with
    // six rows from -4.5 to 4.5 + 6 * 4.5 = 31.5.
    constexpr float bottom = -kYardTop;
    const float top = kYardTop + kRowHeight * static_cast<float>(plan_.rows.size());
    AddWoods(sides, bottom, top);
    for (float side : {-1.0f, 1.0f}) {
        for (const Strip& strip : ground) {
            // Strips whose middle lies within that stretch have woods beside them already. Only
            // those beyond it are repeated at the sides.
            if (strip.middle > bottom && strip.middle < top) continue;
            AddSide(sides, {side * kWorldWidth, strip.middle}, strip.name, kGroundOrder).Set("flipped", "true");
        }
        // Covers the edges where the woods end at the bottom and the top. The rows begin 0.8
        // inside the ground's edge, so that they overlap it.
        for (float y : {bottom + 0.7f, top + 1}) {
            AddRow(sides, side, {kWorldWidth / 2 - 0.8f, y}, "woods_rim", kSeamOrder);
        }
    }
}

void TemplateWriter::AddLines(NodeText& world) const {
    NodeText& lines = world.Child("生产线");
    for (int i = 0; i < std::ssize(plan_.lines); ++i) {
        NodeText& line = lines.Child(plan_.lines[i]->TemplatePath).Set("use", "worlds/line");
        float street = roads_.RoadY(2 * i), works = street + 1;
        for (const char* middle : {"3DCanvas", "开业"}) line.Child(middle).At({0, street + 4.6f});
        line.Child("可用等待中").At({roads_.MainRoad(works), works}).Set("sorting", With({{"order", Depth(works)}}));
        NodeText& producers = line.Child("已解锁/生产者");
        for (int row : {2 * i, 2 * i + 1}) {
            for (Side side : {Left, Right}) {
                if (plan_.rows[row][side].producer) AddProducer(producers, row, side);
            }
        }
    }
}

// The caller has checked that there is a producer at this place. Its node stands on the ground
// point, and ramp, paths and speed roads are counted from there.
void TemplateWriter::AddProducer(NodeText& producers, int row, Side side) const {
    const auto& producer = *plan_.rows[row][side].producer;
    std::string id = std::to_string(producer.Id);
    Vec2 at = roads_.Of(row, side), ramp = roads_.Ramp(row, side);
    // Throws if no workshop was taken apart for this producer, so the map has to hold every
    // producer of the plan.
    const Workshop& workshop = workshops_.at(producer.Id);
    NodeText& node = producers.Child(producer.TemplatePath).Set("use", "worlds/producer").At(at);
    node.Set("with", With({{"id", id},
                           {"world", plan_.pictures},
                           {"worker", workshop.worker},
                           {"depth", Depth(at.y)},
                           {"lead", std::to_string(producer.Id % 7)}}));
    NodeText& root = node.Child("Root");
    if (!workshop.sound.empty()) root.Set("work_sound", workshop.sound);
    AddWorkshop(root, workshop);
    if (!workshop.beyond.empty()) {
        // The scene stands one row further up on the same side. The 0.1 taken from its depth
        // raises the order by one, which puts it just before things that stand on that very point.
        Vec2 there = roads_.Of(row + 1, side);
        NodeText& beyond = node.Child("Beyond").Set("use", "scenery/" + workshop.beyond).At(there - at);
        beyond.Set("sorting", With({{"order", Depth(there.y - 0.1f)}}));
    }
    node.Child("已解锁/运输工具位置").At(ramp - at).Set("vehicle_place", With({{"angle", side == Left ? "0" : "180"}}));
    NodeText& paths = node.Child("已解锁/运输路劲");
    // Both ways are written, because the hub is not settled here. The names Hub0 and Hub1 carry
    // the hub's index.
    for (int hub : {0, 1}) AddPath(paths, "Hub" + std::to_string(hub), roads_.ToHub(row, side, hub), at);
    // Only producers that need dispatch get a way from the station, and it starts inactive. Roads
    // gives this way only for places at the right.
    if (producer.NeedDispatch) {
        AddPath(node.Child("已解锁/调度点运输路劲").Set("active", "false"), "Path", roads_.FromStation(row), at);
    }
    AddSpeedRoads(node.Child("已手动获取/加速带"), row, side);
}

void TemplateWriter::AddWorkshop(NodeText& root, const Workshop& workshop) const {
    // The house's pieces hang below a node at this point, so scaling that node lets the house grow
    // from its foot. Taking `foot` off each piece keeps it in place: one at (0, 1.4) gets (0.5, 1)
    // below the house.
    constexpr Vec2 foot{-0.5f, 0.4f};  // the house grows from here
    auto add = [](NodeText& parent, const Workshop::Piece& piece, Vec2 origin) {
        NodeText& node = parent.Child(std::filesystem::path(piece.picture).filename());
        if (piece.clips.empty()) {
            node.At(piece.at - origin).Set("sprite", piece.picture);
            return;
        }
        // A moving piece has its node at the point it moves about, and the picture is set off from
        // there by `at - middle`. At rest it looks the same as a piece that stands still.
        node.At(piece.middle - origin).Set("skeleton", piece.clips);
        node.Child("Part").Child("Picture").At(piece.at - piece.middle).Set("sprite", piece.picture);
    };
    for (const auto& piece : workshop.yard) add(root, piece, {});
    NodeText& house = root.Child("House").At(foot);
    for (const auto& piece : workshop.house) add(house, piece, foot);
    int count = 0;
    for (Vec2 chimney : workshop.smoke)
        house.Child("Smoke" + std::to_string(++count)).At(chimney - foot).Set("use", "worlds/chimney_smoke");
    for (const auto& piece : workshop.front) add(root, piece, {});
}

// On the main road, right after the place where the producer's vehicles join it.
void TemplateWriter::AddSpeedRoads(NodeText& node, int row, Side side) const {
    constexpr float length = 1.5f;
    const auto& producer = *plan_.rows[row][side].producer;
    // The two sides join the main road at different heights, and their strips must not overlap. In
    // row 0 the street is at 5.05: the right strip goes from 4.4 to 2.9, the left one from 2.7 to
    // 1.2.
    float top = roads_.RoadY(row) - (side == Right ? 0.65f : 2.35f);
    Vec2 origin = roads_.Of(row, side);
    for (const auto* road : Chain(tables_.TbSpeedRoad, producer.SpeedRoadId)) {
        // The second one of a world's last producer lies where all vehicles pass.
        float y = road->TemplateIndex == 0 ? top - length / 2 : 0.2f;
        NodeText& strip = node.Child("Road" + std::to_string(road->TemplateIndex)).Set("use", "worlds/speed_road");
        strip.Set("with", With({{"world", plan_.pictures}}));
        // The main road is not straight, so the strip takes both its x and its angle from the road
        // at its own middle.
        strip.At(Vec2{roads_.MainRoad(y), y} - origin).Set("angle", Number(roads_.Slope(y)));
    }
}

void TemplateWriter::AddHubs(NodeText& world) const {
    NodeText& hubs = world.Child("装货点");
    for (const auto* hub : Chain(tables_.TbCargoHub, plan_.world->CargoHubId)) {
        // The sign mirrors everything about a hub: path index 0 is the left one, any other the
        // right.
        float towards = hub->PathIndex == 0 ? -1 : 1;
        Vec2 at{towards * kHubX, kHubY};
        NodeText& node = hubs.Child(hub->TemplatePath).Set("use", "worlds/hub").At(at);
        node.Set("with", With({{"world", plan_.pictures}}));
        NodeText& park = node.Child("已解锁/停车点");
        int bay = 0;
        // Each hub gets one bay for each row of the table; the row itself is not needed.
        for ([[maybe_unused]] const auto& point : tables_.TbUnloadPoint.DataList()) {
            // The first ones lie where the queue ends.
            float x = towards * (1.7f - 0.68f * static_cast<float>(bay++));
            NodeText& slot = park.Child("Bay" + std::to_string(bay)).At({x, -0.62f});
            slot.Child("UnloadPoint").Set("use", "worlds/unload_point").Set("with", With({{"world", plan_.pictures}}));
        }
        // `place` counts from the hub, so the hub's height is taken off the street's. The way out
        // is a single waypoint in world units, which AddPath makes relative itself.
        Vec2 place{towards * 0.2f, kStreetY - kHubY};
        node.Child("已手动获取/交通工具生成点").At(place);
        AddPath(node.Child("已解锁/运输路劲"), "Out", {{towards * 9, kStreetY}}, at);
    }
}

void TemplateWriter::AddStation(NodeText& world) const {
    NodeText& stations = world.Child("调度点");
    for (const auto* station : Chain(tables_.TbDispatch, plan_.world->DispatchId)) {
        Vec2 at = roads_.Of(roads_.StationRow(), Right) + Vec2{-0.1f, 0};
        NodeText& node = stations.Child(station->TemplatePath).Set("use", "worlds/station").At(at);
        node.Set("with", With({{"world", plan_.pictures}, {"depth", Depth(at.y)}}));
        NodeText& park = node.Child("已解锁/调度点");
        // These are world positions, paired with the table's points by index. Too many points must
        // fail here, before `places` is read past its end.
        auto places = roads_.StationPoints();
        auto points = Chain(tables_.TbDispatchPoint, station->DispatchPointId);
        if (points.size() > places.size()) throw Host::Failure("a station has room for three points");
        for (std::size_t i = 0; i < points.size(); ++i) {
            NodeText& slot = park.Child("Slot" + std::to_string(i + 1)).At(places[i] - at);
            slot.Child("DispatchPoint").Set("use", "worlds/dispatch_point");
        }
    }
}

void TemplateWriter::AddFlyingObjects(NodeText& world) const {
    // Finds the helipad and the producer across the road from it. Should the plan have several
    // helipads, the last one counts.
    Vec2 at;
    const Corvane::DocProducer* neighbour = nullptr;
    for (int row = 0; row < std::ssize(plan_.rows); ++row) {
        for (Side side : {Left, Right}) {
            if (plan_.rows[row][side].kind != Place::Kind::Helipad) continue;
            at = roads_.Of(row, side);
            neighbour = plan_.rows[row][side == Left ? Right : Left].producer;
        }
    }
    // Also fails when there is a helipad but the place across from it has no producer.
    if (!neighbour) throw Host::Failure("a world needs a helipad, beside a producer");
    NodeText& flying = world.Child("飞行物");
    for (const auto* group : Chain(tables_.TbFlyingObjectGroup, plan_.world->FlyingObjectGroupId)) {
        // The producer that opens the first feature must not belong to an earlier line than the
        // helipad's neighbour, or the landing place would still lie under fog. This compares ids,
        // so the ids of lines have to rise with their order in the world.
        int opener = tables_.TbFeature.Get(group->FeatureId).ActiveId;
        if (tables_.TbProducer.Get(opener).ProductionLineId < neighbour->ProductionLineId) {
            throw Host::Failure("the first helicopter would land in the clouds");
        }
        flying.Child(group->TemplatePath).Set("use", "worlds/helipad").At(at + Vec2{0.1f, 0.65f});
    }
    NodeText& crates = flying.Child("空投").Child("空投位置");
    Vec2 place = at + Vec2{-1.45f, 2.2f};
    // The crates stand in a row to the right, 1.55 apart, in the order of the chain.
    for (const auto* crate : Chain(tables_.TbAirDrop, plan_.world->AirDropId)) {
        crates.Child(crate->TemplatePath).Set("use", "worlds/air_drop").At(place);
        place.x += 1.55f;
    }
    NodeText& from = world.Child("飞行物生成点");
    int count = 0;
    // Counted from the helipad: far out to the left and right, two below it and two above.
    for (Vec2 point : {Vec2{-9, -4}, Vec2{9, -2}, Vec2{-9, 14}, Vec2{9, 17}}) {
        from.Child("From" + std::to_string(++count)).At(at + point);
    }
}

void TemplateWriter::AddScenery(NodeText& world) const {
    NodeText& scenery = world.Child("景物");
    for (int row = 0; row < std::ssize(plan_.rows); ++row) {
        for (Side side : {Left, Right}) {
            const Place& place = plan_.rows[row][side];
            if (place.scenery.empty()) continue;
            Vec2 at = roads_.Of(row, side);
            // The row in the name keeps the same scenery apart when it is used in several rows.
            NodeText& node = scenery.Child(place.scenery + std::to_string(row)).At(at);
            node.Set("use", "scenery/" + place.scenery).Set("sorting", With({{"order", Depth(at.y)}}));
        }
    }
    scenery.Child("life").Set("use", "scenery/" + plan_.life);
}

// The garden where the world's goods are shown lies far below it: a strip of ground for every two of them, and some
// around them. The game puts the goods on it.
void TemplateWriter::AddCollection(NodeText& world) const {
    constexpr float firstRow = 8.6f, rowHeight = 3.54f;
    constexpr int rowsAbove = 4, rowsBelow = 5;
    std::set<int> goods;
    for (const auto& producer : tables_.TbProducer.DataList()) {
        // The first item of a producer is the one that counts as its goods; an empty list throws.
        if (producer.WorldId == plan_.world->Id) goods.insert(producer.ItemIdList.at(0));
    }
    auto isHere = [&](const auto& piece) { return goods.contains(piece.ItemId); };
    // Two goods share a strip, rounded up: five goods need (5 + 1) / 2 = 3 rows.
    int rows = static_cast<int>(std::ranges::count_if(tables_.TbIllustrated.DataList(), isHere) + 1) / 2;

    NodeText& scene = world.Child("图鉴").At({0, -300});
    NodeText& garden = scene.Child("图鉴环境");
    // Negative rows lie above the first. With three rows of goods this runs from -4 to 7, twelve
    // strips from y = 22.76 down to -16.18, named Row0 to Row11.
    for (int row = -rowsAbove; row < rows + rowsBelow; ++row) {
        garden.Child("Row" + std::to_string(row + rowsAbove))
            .At({0, firstRow - rowHeight * static_cast<float>(row)})
            .Set("sprite", Sprite(plan_.pictures + "/collection", kGroundOrder));
    }
    AddWoods(garden.Child("Sides"), firstRow - rowHeight * static_cast<float>(rows + rowsBelow),
             firstRow + rowHeight * rowsAbove);
    garden.Child("Gate").At({0, firstRow + 4}).Set("sprite", "collection/gate");
    // Any order above that of the ground will keep the passers-by visible on it.
    scene.Child("路人").Set("sorting", With({{"order", "1"}}));
}

}  // namespace WorldMaker
