#pragma once

#include <unordered_map>
#include <vector>

#include "framework/core/game.h"
#include "framework/entity/scene.h"

namespace Corvane {

// Holds the root scene, below which every entity of the game lives, and finds live entities by their instance id.
class Root : public Singleton<Root> {
public:
    // What the program above the framework adds: the first components of the root scene, and the save at the end.
    struct Parts {
        void (*addComponents)(EntityScene& scene) = nullptr;
        void (*saveAtQuit)() = nullptr;
    };

    explicit Root(Parts parts) : parts_(parts) {}

    Ref<EntityScene> Scene() const { return scene_; }

    void Add(Entity& entity);
    void Remove(std::int64_t instanceId);
    Ref<Entity> Get(std::int64_t instanceId) const;  // none if absent
    const std::unordered_map<std::int64_t, Entity*>& AllEntities() const { return entities_; }

    // A function may still be working on an entity that it disposed, so its memory stays until the frame is over.
    void KeepUntilFrameEnds(Ref<Entity> disposed) { disposed_.push_back(std::move(disposed)); }

    void Awake() override;
    void Update() override;
    void Dispose() override;
    void Focus(bool hasFocus) override;  // these two tell the game by an event
    void Pause(bool pauseStatus) override;

private:
    Parts parts_;
    std::unordered_map<std::int64_t, Entity*> entities_;
    std::vector<Ref<Entity>> disposed_;
    Ref<EntityScene> scene_;
};

}  // namespace Corvane
