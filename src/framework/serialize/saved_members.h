#pragma once

#include "framework/serialize/saved_types.h"
#include "framework/serialize/saved_values.h"

namespace Corvane {

// An entity type is saved when it states its members, in the order of the file:
//
//     struct SpeedRoad : Entity {
//         int configId = 0;
//         bool isUnlock = false;
//         void Saved(SavedMembers& members) { members(*this, configId, isUnlock); }
//     };
//
// The list writes and reads them. Where a save of an older build has fewer members, the last ones become zero.
class SavedMembers {
public:
    SavedMembers() = default;  // only counts
    explicit SavedMembers(ByteWriter& writer) : writer_(&writer) {}
    SavedMembers(ByteReader& reader, int stored) : reader_(&reader), stored_(stored) {}

    // The file keeps the first of a type's own members between the entity's saved components and its saved children...
    template <class... Others>
    void operator()(Entity& self, auto& first, Others&... others) {
        Member(self.componentsDB);
        Member(first);
        Member(self.childrenDB);
        Member(self.Id);
        (Member(others), ...);
    }

    // ...except for a few types, whose own members all follow those of the entity.
    template <class... Own>
    void AfterEntity(Entity& self, Own&... own) {
        Member(self.componentsDB);
        Member(self.childrenDB);
        Member(self.Id);
        (Member(own), ...);
    }
    void operator()(Entity& self) { AfterEntity(self); }

    int Count() const { return count_; }

private:
    template <class T>
    void Member(T& member) {
        count_++;
        if (writer_) {
            WriteValue(*writer_, member);
        } else if (count_ <= stored_) {
            ReadValue(*reader_, member);
        } else if (reader_) {
            member = T();
        }
    }

    ByteWriter* writer_ = nullptr;
    ByteReader* reader_ = nullptr;
    int stored_ = 0;
    int count_ = 0;
};

namespace Detail {

template <class T>
concept HasSavedMembers = requires(T& entity, SavedMembers& members) {
    entity.Saved(members);
};

}  // namespace Detail

// Lets entities of this type be saved under that number.
template <Detail::HasSavedMembers T>
void MarkSaved(TypeInfo& type, std::uint16_t tag) {
    T sample;
    SavedMembers counter;
    sample.Saved(counter);
    Detail::AddSavedType(type, tag, counter.Count());
    type.saved = [](Entity& entity, SavedMembers& members) { static_cast<T&>(entity).Saved(members); };
}

}  // namespace Corvane
