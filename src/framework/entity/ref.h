#pragma once

#include <concepts>
#include <cstddef>
#include <string>
#include <utility>

#include "framework/core/type_name.h"
#include "host/base/failure.h"

namespace Corvane {

template <class T>
class Link;

namespace Detail {
struct LinkCell;
}

// An object whose memory lives as long as a Ref holds it. For the game's one thread.
class Counted {
public:
    Counted() = default;
    Counted(const Counted&) = delete;
    Counted& operator=(const Counted&) = delete;

    // Before a new life of the object: links to the old one read as none. False if more than one Ref still holds it.
    bool Renew();

protected:
    virtual ~Counted() = default;

private:
    template <class T>
    friend class Ref;
    template <class T>
    friend class Link;

    void Release() {
        if (--refs_ == 0) Free();
    }
    void Free();
    void LeaveLinks();
    Detail::LinkCell* Cell();

    int refs_ = 0;
    Detail::LinkCell* cell_ = nullptr;
};

namespace Detail {

// What the links to one object share: the object, until it is gone.
struct LinkCell {
    Counted* target;
    int links = 0;

    void Drop() {
        if (--links == 0 && !target) delete this;
    }
};

[[noreturn]] void FailForNone(std::string_view type);  // apart, so that the test for none stays inline

template <class T>
T* NeedObject(T* object) {
    if (!object) FailForNone(NameOf<T>());
    return object;
}

}  // namespace Detail

// A counted reference, or none: `->` and `*` on none throw NoneUsed. Owners, locals and coroutine parameters hold
// things by Ref; a field that points to something else in the tree is a Link, else two objects keep each other alive.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T& object) : Ref(&object) {}
    explicit Ref(T* object) : object_(object) {
        if (object_) ++object_->refs_;
    }
    Ref(const Ref& other) : object_(other.object_) {
        if (object_) ++object_->refs_;
    }
    Ref(Ref&& other) noexcept : object_(std::exchange(other.object_, nullptr)) {}
    template <std::derived_from<T> U>
    requires(!std::same_as<U, T>) Ref(const Ref<U>& other) : Ref(other.Get()) {}
    template <std::derived_from<T> U>
    Ref(const Link<U>& link) : Ref(link.Get()) {}
    Ref& operator=(Ref other) noexcept {
        std::swap(object_, other.object_);
        return *this;
    }
    ~Ref() {
        if (object_) object_->Release();
    }

    T* Get() const { return static_cast<T*>(object_); }
    T* operator->() const { return Detail::NeedObject(Get()); }
    T& operator*() const { return *Detail::NeedObject(Get()); }
    explicit operator bool() const { return object_ != nullptr; }

    // The same object as a U, or none when it is not one. Asks the object, so T may be incomplete.
    template <class U>
    Ref<U> As() const {
        return Ref<U>(dynamic_cast<U*>(object_));
    }

private:
    Counted* object_ = nullptr;  // not a T*, so that T may be incomplete where a Ref is a field
};

// A reference that does not own: reads as none once the memory of its object is gone.
template <class T>
class Link {
public:
    Link() = default;
    Link(std::nullptr_t) {}
    Link(T& object) : Link(object.Cell()) {}
    template <std::derived_from<T> U>
    Link(const Ref<U>& ref) : Link(ref ? ref.Get()->Cell() : nullptr) {}
    template <std::derived_from<T> U>
    requires(!std::same_as<U, T>) Link(const Link<U>& other) : Link(other.cell_) {}
    Link(const Link& other) : Link(other.cell_) {}
    Link(Link&& other) noexcept : cell_(std::exchange(other.cell_, nullptr)) {}
    Link& operator=(Link other) noexcept {
        std::swap(cell_, other.cell_);
        return *this;
    }
    ~Link() {
        if (cell_) cell_->Drop();
    }

    T* Get() const { return cell_ ? static_cast<T*>(cell_->target) : nullptr; }
    T* operator->() const { return Detail::NeedObject(Get()); }
    T& operator*() const { return *Detail::NeedObject(Get()); }
    explicit operator bool() const { return cell_ && cell_->target; }

    template <class U>
    Ref<U> As() const {
        return Ref<U>(dynamic_cast<U*>(Get()));
    }

private:
    template <class U>
    friend class Link;

    explicit Link(Detail::LinkCell* cell) : cell_(cell) {
        if (cell_) ++cell_->links;
    }

    Detail::LinkCell* cell_ = nullptr;
};

template <class T>
concept Reference = requires(const T& reference) {
    { reference.Get() } -> std::convertible_to<const Counted*>;
};

template <Reference A, Reference B>
bool operator==(const A& a, const B& b) {
    return static_cast<const Counted*>(a.Get()) == static_cast<const Counted*>(b.Get());
}
template <Reference A>
bool operator==(const A& a, const Counted& b) {
    return static_cast<const Counted*>(a.Get()) == &b;
}
template <Reference A>
bool operator==(const A& a, std::nullptr_t) {
    return !a;
}

}  // namespace Corvane
