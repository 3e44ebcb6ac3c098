/*
 * Builds the tables of the game's configuration, fills them from bytes and answers lookups by key
 * or symbol. Constructing Tables makes each table enter itself into one list; Load walks that
 * list, asks for the bytes by file name and lets Read append the rows and then index them. Rows
 * sit one after another in memory, and the indexes only map a key to a row's position. The
 * finished set is shared through UseConfig and read through Config.
 */
#include "config/tables.h"

#include <algorithm>
#include <cctype>

#include "config/encoding/config_reader.h"
#include "config/rows/ad.h"
#include "config/rows/app.h"
#include "config/rows/engineer.h"
#include "config/rows/equipment.h"
#include "config/rows/flying_object.h"
#include "config/rows/gate.h"
#include "config/rows/item.h"
#include "config/rows/ocean_trade.h"
#include "config/rows/offer.h"
#include "config/rows/producer.h"
#include "config/rows/production.h"
#include "config/rows/quest.h"
#include "config/rows/research.h"
#include "config/rows/retired.h"
#include "config/rows/reward.h"
#include "config/rows/season.h"
#include "config/rows/speed_road.h"
#include "config/rows/station.h"
#include "config/rows/store.h"
#include "config/rows/turntable.h"
#include "config/rows/vehicle.h"
#include "config/rows/world.h"

namespace Corvane {

// The file name is the table name in lower case with dots turned into underscores, so
// "WorldConfig.TbWorld" is read from "worldconfig_tbworld". A table for one row gets that row at
// once, so At has something to return before anything is read.
ConfigTable::ConfigTable(TableList& set, std::string_view name, const RowType& rowType, bool holdsOneRow)
    : name(name), fileName(name), rowType(rowType), holdsOneRow(holdsOneRow), rows(rowType.makeList()) {
    std::ranges::transform(fileName, fileName.begin(), [](char c) { return c == '.' ? '_' : std::tolower(c); });
    set.push_back(this);
    if (holdsOneRow) first = rows->Add();
}

ConfigTable::~ConfigTable() = default;

const void* ConfigTable::At(int position) const {
    if (holdsOneRow) return first;
    if (position < 0 || position >= count) {
        throw Host::IndexOutOfRange(name + " has no row at " + std::to_string(position));
    }
    // The row class is unknown here, so the step is counted in bytes: with a row size of 48, row 2
    // begins 96 bytes after the first.
    return static_cast<const std::byte*>(first) + position * rowType.size;
}

void* ConfigTable::Add() {
    ++count;
    if (holdsOneRow) return const_cast<void*>(first);
    void* added = rows->Add();
    // Growing the list may move its rows, so the start is fetched again after each addition. Row
    // pointers taken earlier must not be used after this.
    first = rows->First();
    return added;
}

int ConfigTable::Find(int key) const {
    auto found = numbers.find(key);
    return found == numbers.end() ? -1 : found->second;
}

int ConfigTable::Find(std::string_view key) const {
    auto found = texts.find(key);
    return found == texts.end() ? -1 : found->second;
}

void ConfigTable::FailMissing(int key) const {
    FailMissing(std::to_string(key));
}

void ConfigTable::FailMissing(std::string_view key) const {
    throw Host::KeyMissing(name + " has no row " + std::string(key));
}

namespace {

void AddKey(std::unordered_map<int, int>& index, int key, int position) {
    // emplace leaves an existing entry alone and reports it, so a duplicate key stops the load
    // instead of hiding a row.
    if (!index.emplace(key, position).second) {
        throw Host::KeyTaken("two rows have the key " + std::to_string(key));
    }
}

void AddKey(std::unordered_map<std::string_view, int>& index, std::string_view key, int position) {
    if (!index.emplace(key, position).second) {
        throw Host::KeyTaken("two rows have the key \"" + std::string(key) + "\"");
    }
}

}  // namespace

// The first field of the row type is the key. Text keys are views of the strings inside the rows,
// so this may run only when the last row has been added.
void ConfigTable::Index() {
    if (holdsOneRow) return;
    numbers.clear();
    texts.clear();
    const FieldType& key = rowType.fields.front();
    for (int position = 0; position < count; ++position) {
        const void* value = key.In(At(position));
        if (key.type->kind == ValueKind::String) {
            AddKey(texts, *static_cast<const std::string*>(value), position);
        } else {
            AddKey(numbers, IntIn(value), position);
        }
    }
}

template <class RowClass, class Key>
MapTable<RowClass, Key>::MapTable(TableList& set, std::string_view name)
    : ConfigTable(set, name, RowClass::Schema(), false) {}

template <class RowClass>
OneTable<RowClass>::OneTable(TableList& set, std::string_view name)
    : ConfigTable(set, name, RowClass::Schema(), true) {}

NumberUnitTable::NumberUnitTable(TableList& set, std::string_view name) : MapTable(set, name) {}

void NumberUnitTable::Index() {
    MapTable::Index();
    symbols.clear();
    for (const DocNumberUnit& unit : DataList()) {
        // The size before insertion equals the unit's position, because each earlier unit added
        // exactly one entry or threw: the third unit gets 2.
        AddKey(symbols, unit.Symbol, static_cast<int>(symbols.size()));
    }
}

const DocNumberUnit* NumberUnitTable::GetOrDefault(std::string_view symbol) const {
    auto found = symbols.find(symbol);
    return found == symbols.end() ? nullptr : &DataList()[found->second];
}

const DocNumberUnit& NumberUnitTable::Get(std::string_view symbol) const {
    const DocNumberUnit* row = GetOrDefault(symbol);
    // FailMissing throws, so the dereference below never meets a null row.
    if (!row) FailMissing(symbol);
    return *row;
}

// Defined here because the table constructors call Schema() on the row classes, which are complete
// only where their headers are included.
Tables::Tables() = default;
Tables::~Tables() = default;

namespace {

void Read(ConfigTable& table, const std::optional<std::string>& bytes) {
    if (!bytes) throw ConfigReadError("there is no such file");
    ConfigReader reader(*bytes);
    const int count = reader.ReadSize();
    if (table.HoldsOneRow() && count != 1) throw ConfigReadError("table mode=one, but size != 1");
    for (int row = 0; row < count; ++row) reader.ReadRow(table.Row(), table.Add());
    // Indexing waits for the loop to end, as keys are known only once the rows are read.
    table.Index();
}

}  // namespace

std::unique_ptr<const Tables> Tables::Load(const BytesOf& bytesOf) {
    auto tables = std::make_unique<Tables>();
    for (ConfigTable* table : tables->All()) {
        try {
            Read(*table, bytesOf(table->FileName()));
        } catch (const Host::Failure& failure) {
            // Adds the file name, which the inner error lacks. The half-filled set is destroyed on
            // the way out, so a caller gets all tables or none.
            throw ConfigReadError("configuration file \"" + table->FileName() + "\": " + failure.what());
        }
    }
    return tables;
}

namespace {

std::shared_ptr<const Tables> loadedTables;

}  // namespace

const Tables& Config() {
    return *Host::Need(loadedTables);
}

void UseConfig(std::shared_ptr<const Tables> tables) {
    loadedTables = std::move(tables);
}

}  // namespace Corvane
