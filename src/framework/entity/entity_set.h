#pragma once

#include <memory>
#include <vector>

#include "framework/entity/ref.h"

namespace Corvane {

struct Entity;

// Entities in the order of adding, each once; or no set at all, which a save tells apart from an empty one.
class EntitySet {
public:
    bool Exists() const { return items_ != nullptr; }
    std::size_t Count() const { return items_ ? items_->size() : 0; }

    // Makes an empty set when there is none.
    void Create();
    void Clear();  // leaves an empty set
    void Reset();  // leaves none

    void Add(const Ref<Entity>& entity);  // makes the set; an entity already in it stays where it is
    void AddNew(Ref<Entity> entity);      // the same for an entity that cannot be in it yet
    void Remove(const Entity& entity);

    const Ref<Entity>* begin() const { return items_ ? items_->data() : nullptr; }
    const Ref<Entity>* end() const { return begin() + Count(); }

private:
    std::unique_ptr<std::vector<Ref<Entity>>> items_;
};

}  // namespace Corvane
