/*
 * Reads the plan of a world from YAML and ties it to the rows of the tables. Plan::Read takes the
 * entries one by one, and RowReader checks what stands along the road against the production lines
 * and producers. A missing entry or a wrong number of rows throws with the place in the text, so a
 * plan that is returned has two rows for each line and one bend for each row. The plan points into
 * the tables, which must outlive it.
 */
#include "make_worlds/plan.h"

#include <algorithm>

#include "config/rows/producer.h"
#include "config/rows/world.h"
#include "host/assets/properties.h"

namespace WorldMaker {

namespace {

using Corvane::Tables;
using Host::Yaml;

// The result points into the text that was given and is valid as long as that text is.
const Yaml& Need(const Yaml& text, const std::string& key) {
    const Yaml* found = text.Find(key);
    if (!found) throw text.Expected("an entry '" + key + "'");
    return *found;
}

template <class T>
T Get(const Yaml& text, const std::string& key) {
    T value{};
    Host::ReadValue(Need(text, key), value);
    return value;
}

std::vector<const Corvane::DocProductionLine*> LinesOf(const Corvane::DocWorld& world, const Tables& tables) {
    std::vector<const Corvane::DocProductionLine*> lines;
    // The lines keep the order of the table, and this order decides which rows of the plan belong
    // to which line.
    for (const auto& line : tables.TbProductionLine.DataList()) {
        if (line.WorldId == world.Id) lines.push_back(&line);
    }
    return lines;
}

class RowReader {
public:
    RowReader(const Plan& plan, const Tables& tables) : plan_(plan), tables_(tables) {}

    std::vector<std::array<Place, 2>> Read(const Yaml& text) {
        std::vector<std::array<Place, 2>> rows;
        for (const auto& [_, row] : text.entries) {
            if (row.entries.size() != 2) throw row.Expected("what stands left and right");
            // Rows are counted before the new one is added: rows 0 and 1 belong to the first line,
            // 2 and 3 to the second. ReadPlace relies on line_ being set here first.
            line_ = rows.size() / 2 < plan_.lines.size() ? plan_.lines[rows.size() / 2] : nullptr;
            if (!line_) throw row.Expected("two rows for each production line");
            rows.push_back({ReadPlace(row.entries[0].value), ReadPlace(row.entries[1].value)});
        }
        // Rows beyond the last line have failed in the loop, so this finds plans with too few.
        if (rows.size() != plan_.lines.size() * 2) throw text.Expected("two rows for each production line");
        for (const auto& producer : tables_.TbProducer.DataList()) {
            // Each producer of this world needs a place, so one that is new in the table makes the
            // plan fail until it is put in.
            if (producer.WorldId == plan_.world->Id && !std::ranges::count(seen_, producer.Id)) {
                throw text.Expected("a place for producer " + std::to_string(producer.Id));
            }
        }
        return rows;
    }

private:
    Place ReadPlace(const Yaml& text) {
        if (text.scalar == "station") return {Place::Kind::Station};
        if (text.scalar == "helipad") return {Place::Kind::Helipad};
        // Text with anything but digits names scenery, so a scenery template cannot have a name of
        // digits only.
        if (text.scalar.find_first_not_of("0123456789") != std::string::npos) {
            return {Place::Kind::Scenery, nullptr, text.scalar};
        }
        int id = 0;
        Host::ReadValue(text, id);
        const auto* producer = tables_.TbProducer.GetOrDefault(id);
        // The producer must exist and belong to the line whose rows are being read, or it would
        // stand beside the wrong stretch of road.
        if (!producer || producer->ProductionLineId != line_->Id) {
            throw text.Expected("a producer of line " + std::to_string(line_->Id));
        }
        seen_.push_back(id);
        return {Place::Kind::Producer, producer};
    }

    const Plan& plan_;
    const Tables& tables_;
    const Corvane::DocProductionLine* line_ = nullptr;
    std::vector<int> seen_;
};

}  // namespace

Plan Plan::Read(const std::filesystem::path& file, const Tables& tables) {
    Yaml text = Yaml::Load(file, file.string());
    Plan plan;
    plan.world = &tables.TbWorld.Get(Get<int>(text, "world"));
    plan.lines = LinesOf(*plan.world, tables);
    plan.pictures = Get<std::string>(text, "pictures");
    const Yaml& road = Need(text, "road");
    plan.road = {Get<std::string>(road, "edge"), Get<std::string>(road, "surface"), Get<std::string>(road, "line")};
    plan.fog = Get<std::vector<std::string>>(text, "fog");
    plan.border = Get<std::vector<std::string>>(text, "border");
    for (const auto& [picture, count] : Need(text, "scattered").entries) {
        Host::ReadValue(count, plan.scattered[picture]);
    }
    // World and lines must be filled in before this, because RowReader looks at both through its
    // reference to the unfinished plan.
    plan.rows = RowReader(plan, tables).Read(Need(text, "rows"));
    plan.bends = Get<std::vector<float>>(text, "bends");
    // Roads looks up a bend by the number of its row without checking, so both lists need the same
    // length.
    if (plan.bends.size() != plan.rows.size()) throw Need(text, "bends").Expected("one for each row");
    plan.life = Get<std::string>(text, "life");
    return plan;
}

}  // namespace WorldMaker
