#pragma once

#include <set>
#include <string>
#include <vector>

#include "config/table.h"
#include "framework/core/log.h"

namespace Corvane {

// An element of a list of rows, or of pointers to rows.
template <class Row>
const Row& RowOf(const Row& row) {
    return row;
}
template <class Row>
const Row& RowOf(const Row* row) {
    return *row;
}

// The rows of a chain: from the first id along `NextId` until an id has no row. A chain that runs into itself ends
// there.
template <class Row>
std::vector<const Row*> ChainOf(const MapTable<Row>& table, int firstId) {
    std::vector<const Row*> chain;
    std::set<int> seen;
    for (const Row* row = table.GetOrDefault(firstId); row; row = table.GetOrDefault(row->NextId)) {
        if (!seen.insert(row->Id).second) {
            LogPrinter::Error(table.Name() + ": the chain from " + std::to_string(firstId) + " runs back into " +
                              std::to_string(row->Id));
            break;
        }
        chain.push_back(row);
    }
    return chain;
}

// The rows with the ids from `first` to `last`, of which none may be missing.
template <class Row>
std::vector<const Row*> RowsBetween(const MapTable<Row>& table, int first, int last) {
    std::vector<const Row*> rows;
    for (int id = first; id <= last; id++) rows.push_back(&table.Get(id));
    return rows;
}

}  // namespace Corvane
