#pragma once

#include <algorithm>
#include <map>
#include <unordered_map>
#include <unordered_set>
#include <vector>

namespace Corvane {

// A map from keys to lists of values. A key is there as long as it has a value.
template <class Map>
class ListMap : public Map {
public:
    using Key = typename Map::key_type;
    using List = typename Map::mapped_type;
    using Value = typename List::value_type;

    void Add(const Key& key, Value value) { Map::operator[](key).push_back(std::move(value)); }

    // The first one that is equal. False when there is none.
    bool Remove(const Key& key, const Value& value) {
        auto found = this->find(key);
        if (found == this->end()) return false;
        List& list = found->second;
        auto place = std::ranges::find(list, value);
        if (place == list.end()) return false;
        list.erase(place);
        if (list.empty()) this->erase(found);
        return true;
    }

    List GetAll(const Key& key) const {
        const List* list = Find(key);
        return list ? *list : List();
    }
    Value GetOne(const Key& key) const {
        const List* list = Find(key);
        return list && !list->empty() ? list->front() : Value();
    }
    bool Contains(const Key& key, const Value& value) const {
        const List* list = Find(key);
        return list && std::ranges::count(*list, value) > 0;
    }

protected:
    const List* Find(const Key& key) const {
        auto found = this->find(key);
        return found == this->end() ? nullptr : &found->second;
    }
};

// By rising key.
template <class Key, class Value>
class MultiMap : public ListMap<std::map<Key, std::vector<Value>>> {
public:
    const std::vector<Value>& operator[](const Key& key) const {  // an empty list for a key that isn't there
        const std::vector<Value>* list = this->Find(key);
        return list ? *list : Empty;
    }

private:
    static inline const std::vector<Value> Empty;
};

template <class Key, class Value>
class UnOrderMultiMap : public ListMap<std::unordered_map<Key, std::vector<Value>>> {
public:
    const std::vector<Value>* operator[](const Key& key) const { return this->Find(key); }  // or none
};

// The same with sets: no value comes twice under a key.
template <class Key, class Value>
class UnOrderMultiMapSet : public std::unordered_map<Key, std::unordered_set<Value>> {
public:
    using Set = std::unordered_set<Value>;
    using Map = std::unordered_map<Key, Set>;

    void Add(const Key& key, Value value) { Map::operator[](key).insert(std::move(value)); }
    bool Remove(const Key& key, const Value& value) {
        auto found = this->find(key);
        if (found == this->end() || found->second.erase(value) == 0) return false;
        if (found->second.empty()) this->erase(found);
        return true;
    }
    bool Contains(const Key& key, const Value& value) const { return (*this)[key].contains(value); }
    const Set& operator[](const Key& key) const {
        static const Set none;
        auto found = this->find(key);
        return found == this->end() ? none : found->second;
    }
    const Map& GetDictionary() const { return *this; }
    std::size_t Count() const {  // of the values
        std::size_t count = 0;
        for (const auto& [_, set] : *this) count += set.size();
        return count;
    }
};

}  // namespace Corvane
