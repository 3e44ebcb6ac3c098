/*
 * Puts hand-filled tables in use for as long as the object lives and withdraws them in its
 * destructor, so only one should live at a time.
 */
#pragma once

#include <memory>
#include <vector>

#include "config/tables.h"

namespace Corvane {

// Tables that a test fills; the game reads them.
class TestTables {
public:
    TestTables() { UseConfig(tables_); }
    ~TestTables() { UseConfig(nullptr); }
    Tables* operator->() { return tables_.get(); }

    template <class Row, class Key>
    static void Add(MapTable<Row, Key>& table, const std::vector<Row>& rows) {
        for (const Row& row : rows) *static_cast<Row*>(table.Add()) = row;
        // Comes last because Add returns a blank row, whose key is only there after the
        // assignment.
        table.Index();
    }
    template <class Row>
    static void Set(OneTable<Row>& table, const Row& row) {
        *static_cast<Row*>(table.Add()) = row;
    }

private:
    std::shared_ptr<Tables> tables_ = std::make_shared<Tables>();
};

}  // namespace Corvane
