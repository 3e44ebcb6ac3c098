#pragma once

#include <vector>

#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"

namespace Corvane {

// The list of entity types. Each subsystem lists its own, with the functions that run in the life of such an entity:
//
//     void ListModelTypes(Types& types) {
//         types.Add<Producer>().Deserialize<ProducerSystem::OnDeserialize>().Update<ProducerSystem::Update>();
//         types.Add<SpeedRoad>(6038);
//     }
//
// Only listed types can be created. Awake functions are not listed: creation finds them by itself (entity/awake.h).
class Types {
public:
    template <class T>
    class Row {
    public:
        explicit Row(TypeInfo& info) : info_(info) {}

        template <void (*Hook)(T&)>
        Row Update() {
            info_.update.Add(Call<Hook>);
            return *this;
        }
        template <void (*Hook)(T&)>
        Row LateUpdate() {
            info_.lateUpdate.Add(Call<Hook>);
            return *this;
        }
        // At EntityEventSystem::Load, when what the game is made of has been loaded anew.
        template <void (*Hook)(T&)>
        Row Load() {
            info_.load.Add(Call<Hook>);
            return *this;
        }
        // Once for an entity that came from a save, after those of its children and components.
        template <void (*Hook)(T&)>
        Row Deserialize() {
            info_.deserialize.Add(Call<Hook>);
            return *this;
        }
        // While the entity is disposed: its children and components are gone, its own fields, parent, neighbours and
        // scene remain.
        template <void (*Hook)(T&)>
        Row Destroy() {
            info_.destroy.Add(Call<Hook>);
            return *this;
        }
        // Only kept with the type: fetching a component runs none of them.
        template <void (*Hook)(T&, Entity& component)>
        Row GetComponent() {
            info_.getComponent.push_back(
                [](Entity& entity, Entity& component) { Hook(static_cast<T&>(entity), component); });
            return *this;
        }

    private:
        template <void (*Hook)(T&)>
        static void Call(Entity& entity) {
            Hook(static_cast<T&>(entity));
        }

        TypeInfo& info_;
    };

    Types() = default;
    Types(const Types&) = delete;
    Types& operator=(const Types&) = delete;
    ~Types() { Clear(); }

    void Clear();

    template <class T>
    Row<T> Add() {
        static_assert(!Detail::HasSavedMembers<T>, "a saved type is listed with its number in the save");
        return Row<T>(List<T>());
    }
    // A saved type. The number stands in every player's save: never change it, nor give it to another type.
    template <Detail::HasSavedMembers T>
    Row<T> Add(std::uint16_t saveTag) {
        TypeInfo& info = List<T>();
        MarkSaved<T>(info, saveTag);
        return Row<T>(info);
    }

    const std::vector<TypeInfo*>& All() const { return all_; }
    const TypeInfo& Get(std::string_view fullName) const;  // with the namespace; throws KeyMissing

private:
    template <class T>
    TypeInfo& List() {
        TypeInfo& info = TypeOf<T>();
        info.make = Entity::Make<T>;
        List(info);
        if constexpr (Detail::HasAwake<T>) {
            info.awake.Add([](Entity& entity) { Detail::CallAwake(static_cast<T&>(entity)); });
        }
        if constexpr (requires(const T& entity) { entity.DocData(); }) {
            info.checkRow = [](const Entity& entity) {
                const T& self = static_cast<const T&>(entity);
                if constexpr (requires { self.configId; }) {
                    if (self.configId == 0) return;  // isn't saved itself and is found later
                }
                self.DocData();
            };
        }
        return info;
    }
    void List(TypeInfo& info);

    std::vector<TypeInfo*> all_;
};

}  // namespace Corvane
