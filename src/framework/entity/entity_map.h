#pragma once

#include <cstdint>
#include <memory>
#include <unordered_map>
#include <vector>

#include "framework/entity/ref.h"

namespace Corvane {

class Entity;

// Entities by key, in the order of adding. Most entities hold few or none, so it costs one pointer while empty
// and gets an index only when it grows.
class EntityMap {
public:
    using Key = std::int64_t;

    std::size_t Count() const { return items_ ? items_->entries.size() : 0; }
    Entity* Find(Key key) const;
    void Add(Key key, Ref<Entity> entity);       // throws KeyTaken
    bool Remove(Key key, const Entity& entity);  // only if it is this entity that is found there

    std::vector<Ref<Entity>> All() const;
    // Empties the map and hands over what it held.
    std::vector<Ref<Entity>> Take();

private:
    struct Entry {
        Key key;
        Ref<Entity> entity;
    };
    struct Items {
        std::vector<Entry> entries;
        std::unordered_map<Key, Entity*> index;
    };
    std::unique_ptr<Items> items_;
};

}  // namespace Corvane
