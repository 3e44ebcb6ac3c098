#pragma once

#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <unordered_map>
#include <vector>

#include "config/row.h"

namespace Corvane {

class ConfigTable;

// The tables of a set in the order in which they are built.
using TableList = std::vector<ConfigTable*>;

// What every table offers whatever its rows are: reading, writing and checking work through this.
class ConfigTable {
public:
    ConfigTable(TableList& set, std::string_view name, const RowType& rowType);
    ConfigTable(const ConfigTable&) = delete;
    virtual ~ConfigTable() = default;

    const std::string& Name() const { return name; }  // with its module, if it has one
    std::string_view ShortName() const { return std::string_view(name).substr(name.find('.') + 1); }
    const std::string& FileName() const { return fileName; }
    const RowType& Row() const { return rowType; }

    virtual bool HoldsOneRow() const = 0;
    virtual int Count() const = 0;
    virtual const void* At(int position) const = 0;
    virtual void* Add() = 0;  // the new row; the table can be searched once `Index` has run
    virtual void Index() = 0;

protected:
    [[noreturn]] void FailMissing(int key) const;
    [[noreturn]] void FailMissing(std::string_view key) const;

private:
    std::string name;
    std::string fileName;
    const RowType& rowType;
};

// Finds the position of a row by a key. Enumerations count as their numbers.
template <class Key>
using KeyIndex =
    std::unordered_map<std::conditional_t<std::is_same_v<Key, std::string_view>, std::string_view, int>, int>;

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
        auto found = positions.find(Plain(key));
        return found == positions.end() ? nullptr : &rows[found->second];
    }

    // The rows in file order, and by their keys.
    std::span<const RowClass> DataList() const { return rows; }
    std::unordered_map<Key, const RowClass*> DataMap() const {
        std::unordered_map<Key, const RowClass*> map;
        for (const auto& [key, position] : positions) map.emplace(static_cast<Key>(key), &rows[position]);
        return map;
    }

    bool HoldsOneRow() const override { return false; }
    int Count() const override { return static_cast<int>(rows.size()); }
    const void* At(int position) const override { return &rows.at(position); }
    void* Add() override;
    void Index() override;

protected:
    static auto Plain(Key key) {
        if constexpr (std::is_enum_v<Key>) {
            return static_cast<int>(key);
        } else {
            return key;
        }
    }

    std::vector<RowClass> rows;
    KeyIndex<Key> positions;
};

// A table of exactly one row, whose fields are reached through the arrow.
template <class RowClass>
class OneTable : public ConfigTable {
public:
    OneTable(TableList& set, std::string_view name);

    const RowClass* operator->() const { return rows.data(); }
    const RowClass& operator*() const { return rows.front(); }

    bool HoldsOneRow() const override { return true; }
    int Count() const override { return count; }
    const void* At(int) const override { return rows.data(); }
    void* Add() override;
    void Index() override {}

private:
    std::vector<RowClass> rows;  // one; a vector, so that who reads other tables needn't know this row
    int count = 0;
};

}  // namespace Corvane
