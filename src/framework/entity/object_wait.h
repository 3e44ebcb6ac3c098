#pragma once

#include <memory>
#include <string>
#include <typeindex>
#include <unordered_map>

#include "framework/entity/entity.h"
#include "host/base/task.h"

namespace Corvane {

namespace WaitTypeError {
inline constexpr int Success = 0;
inline constexpr int Destroy = 1;
inline constexpr int Cancel = 2;
inline constexpr int Timeout = 3;
}  // namespace WaitTypeError

// Lets code wait for a typed notification: a struct with the field `int Error`. One wait of each type at a time.
struct ObjectWait : Entity {
    struct Pending {
        virtual ~Pending() = default;
        virtual void End(int error) = 0;
    };
    template <class T>
    struct PendingFor : Pending {
        Host::TaskSource<T> source;
        void End(int error) override {
            T result{};
            result.Error = error;
            source.Complete(result);
        }
    };

    std::unordered_map<std::type_index, std::unique_ptr<Pending>> pending;
};

namespace ObjectWaitSystem {

void OnDestroy(ObjectWait& self);

// Takes the wait out of the component, or none, so that whoever resumes may wait again.
std::unique_ptr<ObjectWait::Pending> Take(ObjectWait& self, std::type_index type);
void End(ObjectWait& self, std::type_index type, int error);
Host::Task<> EndAfter(Ref<ObjectWait> self, std::type_index type, int timeout, Host::CancelToken isOver);

// A timeout is in milliseconds on the wall clock; 0 is none.
template <class T>
Host::Task<T> Wait(Ref<ObjectWait> self, int timeout = 0, Host::CancelToken cancel = {}) {
    auto pending = std::make_unique<ObjectWait::PendingFor<T>>();
    Host::Task<T> task = pending->source.Wait();
    if (!self->pending.try_emplace(typeid(T), std::move(pending)).second) {
        throw Host::KeyTaken("already waiting for " + std::string(NameOf<T>()));
    }
    Host::CancelToken isOver = Host::CancelToken::Make();
    if (timeout > 0) EndAfter(self, typeid(T), timeout, isOver).Forget();
    int action = cancel.Add([self] { End(*self, typeid(T), WaitTypeError::Cancel); });
    T result = co_await task;
    isOver.Cancel();
    cancel.Remove(action);
    co_return result;
}

template <class T>
void Notify(ObjectWait& self, const T& result) {
    if (auto pending = Take(self, typeid(T))) static_cast<ObjectWait::PendingFor<T>&>(*pending).source.Complete(result);
}

}  // namespace ObjectWaitSystem

}  // namespace Corvane
