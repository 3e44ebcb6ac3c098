/*
 * Gathers messages without duplicates and puts the place noted for a row before a message about
 * it, so Place has to run before Add for that row.
 */
#include "config/source/problems.h"

#include <algorithm>

#include "config/schema/row_type.h"
#include "config/source/value_text.h"
#include "config/table.h"

namespace Corvane {

void Problems::Add(std::string problem) {
    if (std::ranges::find(list, problem) == list.end()) list.push_back(std::move(problem));
}

void Problems::Place(const ConfigTable& table, int row, std::string place) {
    places[{&table, row}] = std::move(place);
}

void Problems::Add(const ConfigTable& table, int row, std::string_view field, std::string_view expected) {
    std::string where;
    if (auto place = places.find({&table, row}); place != places.end()) where = place->second + ": ";
    where += table.ShortName();
    // One row needs no key to tell it apart; otherwise the first field names the row, as in "Item
    // Id 5, Cost: above 0".
    if (!table.HoldsOneRow()) {
        const FieldType& key = table.Row().fields.front();
        where += " " + std::string(key.name) + " " + ValueText(*key.type, key.In(table.At(row)));
    }
    if (!field.empty()) where += ", " + std::string(field);
    Add(where + ": " + std::string(expected));
}

}  // namespace Corvane
