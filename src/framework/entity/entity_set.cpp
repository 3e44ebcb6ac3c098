/*
 * Edits an ordered list by linear search, creating it on the first add.
 */
#include "framework/entity/entity_set.h"

#include <algorithm>

#include "framework/entity/entity.h"

namespace Corvane {

void EntitySet::Create() {
    if (!items_) items_ = std::make_unique<std::vector<Ref<Entity>>>();
}

void EntitySet::Reset() {
    items_.reset();
}

void EntitySet::Clear() {
    if (items_) items_->clear();
}

void EntitySet::Add(const Ref<Entity>& entity) {
    // With no set, begin and end are both null, so the search ends at once and the entity is
    // added.
    if (std::find(begin(), end(), entity) == end()) AddNew(entity);
}

void EntitySet::AddNew(Ref<Entity> entity) {
    Create();
    items_->push_back(std::move(entity));
}

void EntitySet::Remove(const Entity& entity) {
    if (!items_) return;
    auto found = std::ranges::find(*items_, &entity, &Ref<Entity>::Get);
    // Removing the last entity leaves an empty set, not none.
    if (found != items_->end()) items_->erase(found);
}

}  // namespace Corvane
