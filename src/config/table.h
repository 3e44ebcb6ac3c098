#pragma once

#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <unordered_map>
#include <vector>

#include "config/row.h"

namespace Corvane {

class ConfigTable;
class ConfigRows;

// The tables of a set in the order in which they are built.
using TableList = std::vector<ConfigTable*>;

// What every table offers whatever its rows are: reading, writing and checking work through this.
class ConfigTable {
public:
    ConfigTable(const ConfigTable&) = delete;

    const std::string& Name() const { return name; }  // with its module, if it has one
    std::string_view ShortName() const { return std::string_view(name).substr(name.find('.') + 1); }
    const std::string& FileName() const { return fileName; }
    const RowType& Row() const { return rowType; }

    bool HoldsOneRow() const { return holdsOneRow; }
    int Count() const { return count; }
    const void* At(int position) const;
    void* Add();           // the new row; the table can be searched once `Index` has run
    virtual void Index();  // throws KeyTaken

protected:
    ConfigTable(TableList& set, std::string_view name, const RowType& rowType, bool holdsOneRow);
    ~ConfigTable();

    const void* First() const { return first; }
    // The position of a row by its first field, or -1.
    int Find(int key) const;
    int Find(std::string_view key) const;
    template <class Key>
    const auto& Positions() const {
        if constexpr (std::is_same_v<Key, std::string_view>) {
            return texts;
        } else {
            return numbers;
        }
    }

    [[noreturn]] void FailMissing(int key) const;
    [[noreturn]] void FailMissing(std::string_view key) const;

private:
    std::string name;
    std::string fileName;
    const RowType& rowType;
    const bool holdsOneRow;

    std::unique_ptr<ConfigRows> rows;
    const void* first = nullptr;
    int count = 0;
    std::unordered_map<int, int> numbers;  // the positions by key: enumerations count as their numbers
    std::unordered_map<std::string_view, int> texts;
};

// A table of any number of rows, found by the value of their first field.
template <class RowClass, class Key = int>
class MapTable : public ConfigTable {
public:
    MapTable(TableList& set, std::string_view name);

    const RowClass& Get(Key key) const {
        const RowClass* row = GetOrDefault(key);
        if (!row) FailMissing(Plain(key));
        return *row;
    }
    const RowClass& operator[](Key key) const { return Get(key); }

    // The row, or none.
    const RowClass* GetOrDefault(Key key) const {
        int position = Find(Plain(key));
        return position < 0 ? nullptr : Rows() + position;
    }

    // The rows in file order, and by their keys.
    std::span<const RowClass> DataList() const { return {Rows(), static_cast<std::size_t>(Count())}; }
    std::unordered_map<Key, const RowClass*> DataMap() const {
        std::unordered_map<Key, const RowClass*> map;
        for (const auto& [key, position] : Positions<Key>()) map.emplace(static_cast<Key>(key), Rows() + position);
        return map;
    }

private:
    const RowClass* Rows() const { return static_cast<const RowClass*>(First()); }
    static auto Plain(Key key) {
        if constexpr (std::is_enum_v<Key>) {
            return static_cast<int>(key);
        } else {
            return key;
        }
    }
};

// A table of exactly one row, whose fields are reached through the arrow.
template <class RowClass>
class OneTable : public ConfigTable {
public:
    OneTable(TableList& set, std::string_view name);

    const RowClass* operator->() const { return static_cast<const RowClass*>(First()); }
    const RowClass& operator*() const { return *operator->(); }
};

}  // namespace Corvane
