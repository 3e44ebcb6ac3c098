#pragma once

#include <cstdint>
#include <filesystem>
#include <future>
#include <memory>

#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"

namespace Corvane {

// All that is kept of a game: root components of the scene, with everything saved below them.
struct Save : Entity {
    int index = 1;  // there is only one slot
    EntitySet entities;
    void Saved(SavedMembers& members) { members(*this, index, entities); }
};

// Writes the game into SaveFile1.data, whole or not at all.
struct SaveIOComponent : Entity {
    static inline Link<SaveIOComponent> Instance;
    static constexpr std::int64_t saveInterval = 60000;  // ms of real time

    std::int64_t saveTimerId = 0;
    Link<Save> save;  // while there is none, nothing is written
    // False until the features have seen how long the player was away.
    bool refreshesLoginTime = false;
    std::future<void> writing;  // the periodic save; the disk may be slow, so no frame waits for it
};
void Awake(SaveIOComponent& self);

void SaveFileTimer(SaveIOComponent& self);

namespace SaveIOComponentSystem {

void OnDestroy(SaveIOComponent& self);

std::filesystem::path GetSaveFilePath();
bool FileExist();

void Create(SaveIOComponent& self);
// Makes the saved root components part of the scene. After a failure all is as it was before.
void Load(SaveIOComponent& self);
void AddEntity(SaveIOComponent& self, const Ref<Entity>& entity);  // from now on it is saved
void Forget(SaveIOComponent& self);                                // nothing is written any more

bool SaveImmediate(SaveIOComponent& self);  // has written when it returns, or told the player why not
void StartSaveTimer(SaveIOComponent& self);
void WaitForWriting(SaveIOComponent& self);  // of the periodic save

// So that a new game can begin. The old file stays beside it under another name, which is the result.
std::filesystem::path MoveFileAside();

}  // namespace SaveIOComponentSystem

}  // namespace Corvane
