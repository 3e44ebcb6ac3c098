#pragma once

#include <algorithm>
#include <string>
#include <vector>

#include "framework/entity/ref.h"

namespace Corvane {

// Entities by the id of their configuration row, in the order of adding. It does not own them. The chains of the game
// are short, so a search through the ids is the fastest.
template <class T>
class ConfigIdMap {
public:
    int Count() const { return static_cast<int>(ids_.size()); }
    bool Contains(int configId) const { return IndexOf(configId) < Count(); }

    Ref<T> Get(int configId) const {  // none if absent
        int index = IndexOf(configId);
        return index < Count() ? Ref<T>(values_[index]) : Ref<T>();
    }

    // Throws KeyTaken when the id is taken.
    void Add(int configId, const Ref<T>& entity) {
        if (!TryAdd(configId, entity)) {
            throw Host::KeyTaken(std::string(NameOf<T>()) + " " + std::to_string(configId) + " exists already");
        }
    }
    // The first entity of an id stays.
    bool TryAdd(int configId, const Ref<T>& entity) {
        if (Contains(configId)) return false;
        ids_.push_back(configId);
        values_.push_back(entity);
        return true;
    }
    void Remove(int configId) {
        int index = IndexOf(configId);
        if (index == Count()) return;
        ids_.erase(ids_.begin() + index);
        values_.erase(values_.begin() + index);
    }

    // The position of an id in the order of adding; Count() if absent.
    int IndexOf(int configId) const { return static_cast<int>(std::ranges::find(ids_, configId) - ids_.begin()); }

    // For loops that add and remove nothing here; the others take All().
    auto begin() const { return values_.begin(); }
    auto end() const { return values_.end(); }
    std::vector<Ref<T>> All() const { return {values_.begin(), values_.end()}; }

private:
    std::vector<int> ids_;
    std::vector<Link<T>> values_;
};

}  // namespace Corvane
