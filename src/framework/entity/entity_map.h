#pragma once

#include <cstdint>
#include <memory>
#include <unordered_map>
#include <vector>

#include "framework/entity/ref.h"

namespace Corvane {

struct Entity;

// Entities by key, in the order of adding. Most entities hold few or none, so it costs one pointer while empty
// and gets an index only when it grows.
class EntityMap {
public:
    using Key = std::int64_t;

    std::size_t Count() const { return items_ ? items_->entries.size() : 0; }
    Entity* Find(Key key) const;
    void Add(Key key, Entity& entity);  // throws KeyTaken
    void Remove(const Entity& entity);

    std::vector<Ref<Entity>> All() const;
    void Clear() { items_.reset(); }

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
