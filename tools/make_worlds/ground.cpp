/*
 * Turns a plan and its roads into pictures: the ground in low bands, the woods beside it and the
 * fog above. Write fills things_ with border trees and scattered pictures, sorts them from back to
 * front and cuts the result into bands, each drawn by Draw. World units have y pointing up and
 * pictures have it pointing down, so y is flipped wherever something is placed. The planting
 * methods share random_, so one draw more or less changes everything planted after it.
 */
#include "make_worlds/ground.h"

#include <algorithm>
#include <cmath>

#include "config/rows/world.h"
namespace WorldMaker {

namespace {

// Picture units for one world unit: the world's width of 16 becomes 1600.
constexpr float kUnit = 100;

float TopOf(const Plan& plan) {
    return kYardTop + kRowHeight * static_cast<float>(plan.rows.size());
}

float Distance(Vec2 point, Vec2 a, Vec2 b) {
    Vec2 way = b - a, off = point - a;
    // The nearest point is held between both ends. For the point (3, 1) and the way from (0, 0) to
    // (2, 0), 6 / 4 is cut to 1, so the distance is measured from (2, 0). The ends must differ, as
    // the squared length is the divisor.
    float part = std::clamp((off.x * way.x + off.y * way.y) / (way.x * way.x + way.y * way.y), 0.0f, 1.0f);
    return (off - way * part).Length();
}

std::string Stroke(const std::string& path, const std::string& color, float width, const std::string& more = "") {
    return "<path d=\"" + path + "\" fill=\"none\" stroke=\"" + color + "\" stroke-width=\"" + Number(width * kUnit) +
           "\" stroke-linecap=\"round\" stroke-linejoin=\"round\"" + more + "/>\n";
}

std::string Ellipse(Vec2 middle, Vec2 radius, const std::string& color) {
    return "<ellipse cx=\"" + Number(middle.x) + "\" cy=\"" + Number(middle.y) + "\" rx=\"" + Number(radius.x) +
           "\" ry=\"" + Number(radius.y) + "\" fill=\"" + color + "\"/>\n";
}

// The colour that the picture starts with.
std::string BaseColor(const Svg& ground) {
    std::size_t at = ground.inside.find("fill=\"");
    // Takes seven characters, # and six digits, so the first fill in the picture has to be a
    // colour written that way.
    return ground.inside.substr(at + 6, 7);
}

}  // namespace

// The seed is the world's id, so the same plan gives the same pictures on each run. Plan and roads
// are kept as references and have to outlive this object.
Ground::Ground(const Plan& plan, const Roads& roads, std::filesystem::path pictures)
    : plan_(plan),
      roads_(roads),
      drawnRoads_(roads.ToDraw()),
      pictures_(std::move(pictures)),
      random_(plan.world->Id) {}

float Ground::Random(float from, float to) {
    // The end value is not reached, as the share goes up to 0.9999. The standard fixes the numbers
    // of this engine but not those of its distributions, so the plain remainder gives the same
    // worlds with any library.
    return Host::Lerp(from, to, static_cast<float>(random_() % 10'000) / 10'000);
}

const Svg& Ground::Picture(const std::string& name) {
    // Each picture is read once. Things keep pointers to these entries, which works because a map
    // does not move its entries when it grows.
    auto [found, isNew] = loaded_.try_emplace(name);
    if (isNew) {
        found->second = Svg::Read(pictures_ / plan_.pictures / (name + ".svg"));
        found->second.KeepNamesApart();
    }
    return found->second;
}

bool Ground::IsOnRoad(Vec2 point, float margin) const {
    for (const auto& road : drawnRoads_) {
        for (std::size_t i = 1; i < road.line.size(); ++i) {
            if (Distance(point, road.line[i - 1], road.line[i]) < road.width / 2 + margin) return true;
        }
    }
    return false;
}

// Whether all of a picture with this foot lies on plain ground.
bool Ground::IsFree(Vec2 foot, Vec2 size) const {
    // Tests nine points, left, middle and right at the foot, at half height and at the top, since
    // a road may pass behind the upper part only.
    for (float x : {-0.5f, 0.0f, 0.5f}) {
        for (float y : {0.0f, 0.5f, 1.0f}) {
            if (IsOnRoad(foot + Vec2{size.x * x, size.y * y}, 0.08f)) return false;
        }
    }
    Host::Rect area{foot.x - size.x / 2, foot.y - 0.1f, size.x, size.y + 0.1f};
    // Both areas are given by the middle of their foot and their size, and must overlap in width
    // and in height. The other area also reaches 0.25 below its foot, which keeps a little room in
    // front of it.
    auto meets = [&](Vec2 at, Vec2 taken) {
        return area.x < at.x + taken.x / 2 && at.x - taken.x / 2 < area.x + area.width && area.y < at.y + taken.y &&
               at.y - 0.25f < area.y + area.height;
    };
    bool isTall = size.y > 1;  // trees may look out from behind a house
    for (int row = 0; row < std::ssize(plan_.rows); ++row) {
        for (Side side : {Left, Right}) {
            bool isHouse = plan_.rows[row][side].kind == Place::Kind::Producer;
            // For a tall picture, a house blocks only the lowest 1.5 units instead of 3.2. Other
            // places block the full height for all pictures.
            if (meets(roads_.Of(row, side), {4.3f, isTall && isHouse ? 1.5f : 3.2f})) return false;
        }
    }
    if (meets({0, kStreetY}, {11.4f, 7.5f})) return false;
    // Things count with 0.8 of their size, so their edges may overlap a little: a picture 100 wide
    // blocks 0.8 units.
    return std::ranges::none_of(
        things_, [&](const Thing& thing) { return meets(thing.foot, thing.picture->size * (0.8f / kUnit)); });
}

// Woods on both sides, thicker outwards.
void Ground::PlantBorder() {
    for (float y = TopOf(plan_) + 1.2f; y > -kYardTop - 0.7f; y -= 0.62f) {
        for (float x : {6.5f, 7.15f, 7.8f}) {
            for (float towards : {-1.0f, 1.0f}) {
                const Svg& tree = Picture(plan_.border[random_() % plan_.border.size()]);
                // Values in braces are worked out from left to right, so the two draws keep a
                // fixed order. As arguments in round brackets they could come in either order.
                Vec2 foot{towards * (x + Random(-0.22f, 0.22f)), y + Random(-0.25f, 0.25f)};
                // Looks at the foot and at a point 0.6 up the tree, so that the crown does not
                // hide a road behind it either.
                bool isRoad = IsOnRoad(foot, 0.2f) || IsOnRoad(foot + Vec2{0, tree.size.y / kUnit * 0.6f}, 0.3f);
                if (!isRoad) things_.push_back({&tree, foot});
            }
        }
    }
}

// Trees with their feet in an area of a picture that fits to itself: what one edge cuts off comes in at the other.
std::string Ground::Wood(Vec2 size, Host::Rect feet, float spacing, bool isFirst) {
    std::vector<Thing> trees;
    // Rounded to whole columns and rows, so the real spacing differs slightly: a width of 8 at
    // 0.67 gives 12 columns of about 0.667.
    auto columns = std::lround(feet.width / spacing), rows = std::lround(feet.height / spacing);
    for (int i = 0; i < columns * rows; ++i) {
        // Calmer than the border: mostly its first kinds.
        std::size_t kinds = random_() % 8 == 0 ? plan_.border.size() : std::min<std::size_t>(plan_.border.size(), 3);
        const Svg& tree = Picture(plan_.border[random_() % kinds]);
        // Each tree stays within the middle 0.6 of its cell, so neighbours do not end up on the
        // same spot.
        Vec2 place{static_cast<float>(i % columns) + Random(0.2f, 0.8f),
                   static_cast<float>(i / columns) + Random(0.2f, 0.8f)};
        Vec2 foot{feet.x + place.x * feet.width / columns, feet.y + place.y * feet.height / rows};
        // Nine copies, one picture size apart in each direction, are what makes the edges fit
        // together. Those out of sight are dropped below.
        for (float x : {-size.x, 0.0f, size.x}) {
            for (float y : {-size.y, 0.0f, size.y}) trees.push_back({&tree, foot + Vec2{x, y}});
        }
    }
    // Feet further down are nearer to the viewer and must be drawn later. The stable sort leaves
    // trees at equal height in the order they were planted.
    std::ranges::stable_sort(trees, [](const Thing& a, const Thing& b) { return a.foot.y > b.foot.y; });
    std::string text;
    for (const Thing& tree : trees) {
        Vec2 extent = tree.picture->size;
        // The lower edge of a tree's picture lies 8 picture units below its foot. Draw uses the
        // same offset, so trees here and on the ground stand alike.
        Vec2 corner{tree.foot.x * kUnit - extent.x / 2, (size.y - tree.foot.y) * kUnit - extent.y + 8};
        // For the first picture of a row, a tree has to start right of the left edge, so those
        // that the edge would cut are left out whole.
        bool isSeen = corner.x + (isFirst ? 0 : extent.x) > 0 && corner.y + extent.y > 0 && corner.x < size.x * kUnit &&
                      corner.y < size.y * kUnit;
        if (isSeen) text += tree.picture->At(corner);
    }
    return text;
}

// And the first one of a row, with the same trees.
void Ground::WriteWood(const std::filesystem::path& file, Vec2 size, const std::string& floor, Host::Rect feet,
                       float spacing) {
    // Restoring the generator gives the second picture the same trees as the first, so both can
    // stand in for each other along the right edge.
    auto again = random_;
    WriteSvg(file.string() + ".svg", size * kUnit, floor + Wood(size, feet, spacing));
    random_ = again;
    WriteSvg(file.string() + "_first.svg", size * kUnit, floor + Wood(size, feet, spacing, true));
}

void Ground::WriteWoods(const std::filesystem::path& folder) {
    constexpr Vec2 size = kWoodsSize, seam{kSeamWidth, size.y}, rim{size.x, 3};
    // The floor reaches 10 beyond each edge, so its own border does not show in the picture.
    std::string floor = "<rect x=\"-10\" y=\"-10\" width=\"" + Number(size.x * kUnit + 20) + "\" height=\"" +
                        Number(size.y * kUnit + 20) + "\" fill=\"" + BaseColor(Picture("south")) + "\"/>\n";
    WriteWood(folder / "woods", size, floor, {0, 0, size.x, size.y}, 0.67f);
    // The street ends there, and slim trees hide less of it.
    float seamSpacing = 0.005f * Picture(plan_.border[0]).size.x;
    // Feet keep 0.8 away from both sides, so with a width of 4 they stand between 0.8 and 3.2.
    // Without a floor the picture stays transparent between the trees and can lie over the seam.
    WriteSvg(folder / "woods_seam.svg", seam * kUnit, Wood(seam, {0.8f, 0, seam.x - 1.6f, seam.y}, seamSpacing));
    WriteWood(folder / "woods_rim", rim, "", {0, 0.1f, rim.x, 0.9f}, 0.45f);
}

void Ground::Scatter(int row) {
    for (const auto& [name, count] : plan_.scattered) {
        const Svg& picture = Picture(name);
        // Gives up after 300 tries, so a crowded line may get fewer pictures than planned instead
        // of running forever.
        for (int left = count, tries = 0; left > 0 && tries < 300; ++tries) {
            // The height spans two rows, the share of one production line, which is why Write
            // calls this for every second row.
            Vec2 foot{Random(-6.1f, 6.1f), kYardTop + kRowHeight * (static_cast<float>(row) + Random(0, 2))};
            if (!IsFree(foot, picture.size * (1 / kUnit))) continue;
            // From here on IsFree counts this thing as taken ground, so later ones keep clear of
            // it.
            things_.push_back({&picture, foot});
            --left;
        }
    }
}

std::string Ground::Draw(const Strip& strip) const {
    float top = strip.middle + strip.height / 2, bottom = strip.middle - strip.height / 2;
    // A piece is skipped only if both ends are more than 1.2 beyond the strip. Pieces just outside
    // are kept because their width may reach in.
    auto isAway = [&](Vec2 a, Vec2 b) { return std::min(a.y, b.y) > top + 1.2f || std::max(a.y, b.y) < bottom - 1.2f; };
    auto place = [&](Vec2 point) {
        return Number((point.x + kWorldWidth / 2) * kUnit) + " " + Number((top - point.y) * kUnit);
    };
    std::string edges, surfaces, lines;
    for (const auto& road : drawnRoads_) {
        std::string path, dashes;
        for (std::size_t i = 1; i < road.line.size(); ++i) {
            if (isAway(road.line[i - 1], road.line[i])) continue;
            if (path.empty()) path = "M" + place(road.line[i - 1]);
            path += "L" + place(road.line[i]);
            // Two pieces are drawn and two left out: 4 and 5 are, 6 and 7 are not. The index
            // counts from the start of the whole road, so dashes run on from one band into the
            // next.
            if (i % 4 < 2) dashes += "M" + place(road.line[i - 1]) + "L" + place(road.line[i]);
        }
        if (path.empty()) continue;
        edges += Stroke(path, plan_.road.edge, road.width + 0.16f);
        surfaces += Stroke(path, plan_.road.surface, road.width);
        if (road.hasMiddleLine) lines += Stroke(dashes, plan_.road.line, 0.07f);
    }
    // All edges lie below all surfaces, so where roads meet no edge runs across the junction.
    std::string text = edges + surfaces + lines;
    for (const Thing& thing : things_) {
        Vec2 size = thing.picture->size;
        Vec2 corner{(thing.foot.x + kWorldWidth / 2) * kUnit - size.x / 2, (top - thing.foot.y) * kUnit - size.y + 8};
        // A thing on the border of two bands is drawn in both, and each shows its own part of it.
        if (corner.y < strip.height * kUnit && corner.y + size.y > 0) text += thing.picture->At(corner);
    }
    return text;
}

// In low bands: the game draws each when it first comes into sight, and that must not take long.
void Ground::WriteBands(const std::filesystem::path& folder, const std::string& name, float middle, float height) {
    constexpr float bandHeight = 1.5f;
    const Svg& ground = Picture(name);
    Vec2 size{kWorldWidth * kUnit, bandHeight * kUnit};
    std::string color = "<rect x=\"-10\" y=\"-10\" width=\"" + Number(size.x + 20) + "\" height=\"" +
                        Number(size.y + 20) + "\" fill=\"" + BaseColor(ground) + "\"/>\n";
    // Bands go from the top down: a height of 9 gives six. A height that is no multiple of 1.5
    // would make the last band reach below the strip.
    for (int i = 0; static_cast<float>(i) * bandHeight < height; ++i) {
        float down = static_cast<float>(i) * bandHeight;
        // With middle 0 and height 9, the first band has its middle at 4.5 - 0.75 = 3.75 and
        // covers 3 to 4.5.
        Strip band{name + "_" + std::to_string(i + 1), middle + height / 2 - down - bandHeight / 2, bandHeight};
        // The ground picture is centred and pushed up by what the bands above have shown, so each
        // band continues it.
        std::string base = color + ground.At({(size.x - ground.size.x) / 2, -down * kUnit});
        WriteSvg(folder / (band.name + ".svg"), size, base + Draw(band));
        bands_.push_back(band);
    }
}

std::vector<Strip> Ground::Write(const std::filesystem::path& folder) {
    // The border comes first, so that scattered pictures keep clear of its trees through IsFree.
    // Call Write once for each Ground, as things_ keeps what was planted.
    PlantBorder();
    for (int row = 0; row < std::ssize(plan_.rows); row += 2) Scatter(row);
    std::ranges::stable_sort(things_, [](const Thing& a, const Thing& b) { return a.foot.y > b.foot.y; });

    WriteBands(folder, "south", -kYardTop - kSouthHeight / 2, kSouthHeight);
    WriteBands(folder, "hub_ground", 0, 9);
    for (std::size_t i = 0; i < plan_.lines.size(); ++i) {
        // The hub's ground covers -4.5 to 4.5, so the first line's, with its middle at 9, starts
        // at 4.5 where that ends.
        WriteBands(folder, "line_ground_" + std::to_string(plan_.lines[i]->Id), 9 * static_cast<float>(i + 1), 9);
    }
    WriteBands(folder, "north", TopOf(plan_) + kNorthHeight / 2, kNorthHeight);
    return std::exchange(bands_, {});
}

Strip Ground::WriteFog(const std::filesystem::path& folder, int line) const {
    float bottom = kYardTop + 9 * static_cast<float>(line + 1), top = TopOf(plan_) + kNorthHeight;
    Strip strip{"fog_" + std::to_string(line), (bottom + top) / 2, top - bottom};
    const std::string &body = plan_.fog[0], &shade = plan_.fog[1], &light = plan_.fog[2];
    // A fixed seed and a generator of its own keep this method const and the clouds independent of
    // what was planted before.
    std::minstd_rand random(7);
    auto pick = [&](float from, float to) { return Host::Lerp(from, to, static_cast<float>(random() % 1000) / 1000); };

    // Banks of cloud, each a little over the one behind.
    Vec2 size{kWorldWidth * kUnit, strip.height * kUnit};
    // Starts at -10 and so ends at size.y - 150, exactly where the lowest bank lies, whose puffs
    // cover the straight edge.
    std::string text = "<rect x=\"-10\" y=\"-10\" width=\"" + Number(size.x + 20) + "\" height=\"" +
                       Number(size.y - 140) + "\" fill=\"" + body + "\"/>\n";
    float last = size.y - 150;
    // The start is chosen so that the last bank falls on that edge: for a height of 1000, last is
    // 850 and the banks lie at 100, 250 and so on to 850.
    for (float edge = std::fmod(last, 150.0f); edge <= last; edge += 150) {
        std::string below, puffs, crowns;
        for (float x = pick(0, 60); x < size.x - 40; x += pick(90, 150)) {
            float radius = pick(62, 104);
            Vec2 middle{x, edge + pick(-14, 26)};
            // On wide screens the same clouds go on at both sides: what one edge cuts off comes in at the other.
            for (float around : {-size.x, 0.0f, size.x}) {
                Vec2 there{middle.x + around, middle.y};
                // The widest puff reaches 104 * 1.06, about 110, to each side, so a copy more than
                // 120 outside cannot be seen.
                if (there.x < -120 || there.x > size.x + 120) continue;
                below += Ellipse(there + Vec2{0, 16}, {radius * 1.06f, radius * 0.8f}, shade);
                puffs += Ellipse(there, {radius * 1.06f, radius * 0.8f}, body);
                crowns +=
                    Ellipse(there + Vec2{-radius * 0.2f, -radius * 0.18f}, {radius * 0.62f, radius * 0.4f}, light);
            }
        }
        // Within a bank all shade lies below all bodies, and the light on top, so its puffs melt
        // into one cloud.
        text += below + puffs + crowns;
    }
    WriteSvg(folder / (strip.name + ".svg"), size, text);
    return strip;
}

}  // namespace WorldMaker
