/*
 * Keeps entities in a list that holds their order and a Ref to each; a larger list also gets an
 * index of raw pointers for lookup by key. Add and Remove change both together, so an indexed
 * pointer lasts no longer than its entry.
 */
#include "framework/entity/entity_map.h"

#include <algorithm>

#include "framework/entity/entity.h"

namespace Corvane {

namespace {
constexpr std::size_t mostWithoutIndex = 12;
}

Entity* EntityMap::Find(Key key) const {
    if (!items_) return nullptr;
    if (!items_->index.empty()) {
        auto found = items_->index.find(key);
        return found == items_->index.end() ? nullptr : found->second;
    }
    for (const Entry& entry : items_->entries) {
        if (entry.key == key) return entry.entity.Get();
    }
    return nullptr;
}

void EntityMap::Add(Key key, Entity& entity) {
    if (Find(key)) throw Host::KeyTaken("taken: " + entity.Type().FullName() + " " + std::to_string(key));
    if (!items_) items_ = std::make_unique<Items>();
    auto& [entries, index] = *items_;
    entries.push_back({key, entity});
    // An empty index means Find still scans the list. The 13th entry builds it from the whole
    // list, and it then stays, even if the count drops to 3, until the last entry leaves.
    if (!index.empty()) {
        index.emplace(key, &entity);
    } else if (entries.size() > mostWithoutIndex) {
        for (const Entry& entry : entries) index.emplace(entry.key, entry.entity.Get());
    }
}

void EntityMap::Remove(const Entity& entity) {
    if (!items_) return;
    auto& [entries, index] = *items_;
    auto found = std::ranges::find(entries, &entity, [](const Entry& entry) { return entry.entity.Get(); });
    if (found == entries.end()) return;
    // Must precede the list erase, after which `found` no longer refers to this entry.
    index.erase(found->key);
    entries.erase(found);
    if (entries.empty()) items_.reset();
}

std::vector<Ref<Entity>> EntityMap::All() const {
    std::vector<Ref<Entity>> all;
    if (!items_) return all;
    all.reserve(items_->entries.size());
    for (const Entry& entry : items_->entries) all.push_back(entry.entity);
    return all;
}

}  // namespace Corvane
