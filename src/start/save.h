#pragma once

#include <cstdint>
#include <filesystem>
#include <future>
#include <map>
#include <memory>
#include <string>

#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"
#include "model/events/app_events.h"

namespace Corvane {

namespace TimerInvokeType {
constexpr int SaveFile = 100;
}  // namespace TimerInvokeType

// All that is kept of a game: root components of the scene, with everything saved below them.
struct Save : Entity {
    int index = 0;  // of its slot
    EntitySet entities;
    void Saved(SavedMembers& members) { members(*this, index, entities); }
};
void Awake(Save& self, int index);

namespace SaveSystem {

void AddEntity(Save& self, const Ref<Entity>& entity);  // from now on it is saved

}  // namespace SaveSystem

// The slots. The game uses the first one.
struct SaveComponent : Entity {
    int currentIndex = 1;
    std::map<int, Link<Save>> saveFiles;
};

namespace SaveComponentSystem {

Ref<Save> CreateSave(SaveComponent& self, int index);  // throws KeyTaken if the slot is in use
// Makes the saved root components part of the scene. After a failure all is as it was before.
void Load(SaveComponent& self, const Ref<Save>& save);
Ref<Save> Get(const SaveComponent& self, int index);  // none if the slot is empty
Ref<Save> GetCurrent(const SaveComponent& self);

}  // namespace SaveComponentSystem

// Writes the current slot into its file, whole or not at all.
struct SaveIOComponent : Entity {
    static inline Link<SaveIOComponent> Instance;
    static constexpr const char* SaveFileNameFormat = "SaveFile{0}.data";
    static constexpr std::int64_t saveInterval = 60000;  // ms of real time

    std::int64_t saveTimerId = 0;
    Link<Corvane::SaveComponent> SaveComponent;  // while there is none, nothing is written
    // False until the features have seen how long the player was away.
    bool refreshesLoginTime = false;
    std::future<void> writing;  // the periodic save; the disk may be slow, so no frame waits for it
};
void Awake(SaveIOComponent& self);

void SaveFileTimer(SaveIOComponent& self);
void RewardShownEventSave(EntityScene& scene, const RewardShownEvent& event);

namespace SaveIOComponentSystem {

void OnDestroy(SaveIOComponent& self);

std::string GetSaveFileName(int index);
std::filesystem::path GetSaveFilePath(int index = 1);
bool FileExist(int index = 1);  // or only its copy

Ref<Save> Load(SaveIOComponent& self, int index);
void Forget(SaveIOComponent& self);  // nothing is written any more

bool SaveImmediate(SaveIOComponent& self);  // has written when it returns, or told the player why not
void StartSaveTimer(SaveIOComponent& self);
bool HasSaveTimer(const SaveIOComponent& self);
void StopSaveTimer(SaveIOComponent& self);
void WaitForWriting(SaveIOComponent& self);  // of the periodic save

// So that a new game can begin. The old file and its copy stay beside it under another name, which is the
// result.
std::filesystem::path MoveFileAside(int index = 1);

}  // namespace SaveIOComponentSystem

}  // namespace Corvane
