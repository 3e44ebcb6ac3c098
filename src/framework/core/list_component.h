#pragma once

#include <memory>
#include <vector>

#include "framework/core/object_pool.h"

namespace Corvane {

// A list for a moment, which keeps its memory for the next one. It goes back to the pool with its owner:
//
//     auto ids = ListComponent<std::int64_t>::Create();
//     ids->push_back(5);
template <class T>
class ListComponent : public std::vector<T> {
public:
    struct GiveBack {
        void operator()(ListComponent* list) const { Dispose(std::unique_ptr<ListComponent>(list)); }
    };
    using Owner = std::unique_ptr<ListComponent, GiveBack>;

    static Owner Create() { return Owner(ObjectPool::Instance().Fetch<ListComponent>().release()); }

private:
    static void Dispose(std::unique_ptr<ListComponent> list) {
        list->clear();
        if (ObjectPool::Exists()) ObjectPool::Instance().Recycle(std::move(list));
    }
};

}  // namespace Corvane
