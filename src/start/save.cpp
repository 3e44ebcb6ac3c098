/*
 * Holds the slots of the game in memory and writes the current one into its file. Timer turns and
 * shown rewards go through SaveInBackground, which serializes on the calling thread and leaves
 * just the disk work to another, while SaveImmediate does both before it returns. Both wait for
 * the future in writing first, so that their writes follow one another. Loading runs the other
 * way: bytes become a Save, whose entities are then attached to the scene as root components.
 * While the SaveComponent link is empty or the current slot has no save, nothing is written.
 */
#include "start/save.h"

#include "features/ocean_trade/ocean_trade.h"
#include "features/turntable/turntable.h"
#include "framework/core/log.h"
#include "framework/entity/scene.h"
#include "framework/serialize/parcel_helper.h"
#include "framework/time/time_scale_component.h"
#include "framework/time/timer_component.h"
#include "host/base/round.h"
#include "host/storage/file_store.h"
#include "host/text/format.h"
#include "model/economy/wallet.h"
#include "model/logistics/cargo_hub.h"
#include "start/save_warning.h"

namespace Corvane {

void Awake(Save& self, int index) {
    self.index = index;
    self.entities.Create();
}

void SaveSystem::AddEntity(Save& self, const Ref<Entity>& entity) {
    self.entities.Add(entity);
}

namespace SaveComponentSystem {

namespace {

// try_emplace leaves an entry that is already there untouched, so a taken slot keeps its save and
// the caller gets the exception.
void Register(SaveComponent& self, const Ref<Save>& save) {
    if (!self.saveFiles.try_emplace(save->index, save).second) {
        throw Host::KeyTaken("there is a game in slot " + std::to_string(save->index));
    }
}

}  // namespace

Ref<Save> CreateSave(SaveComponent& self, int index) {
    Ref<Save> save = self.AddChildWithId<Save>(index, index);
    try {
        Register(self, save);
    } catch (...) {
        // The child exists before its slot is claimed, so a taken slot must not leave it behind.
        save->Dispose();
        throw;
    }
    return save;
}

void Load(SaveComponent& self, const Ref<Save>& save) {
    EntityScene& scene = *self.DomainScene();
    std::vector<Ref<Entity>> added;
    // This stands before the try on purpose: if the slot is taken, nothing has been attached yet,
    // and the rollback below would erase the entry of the save that holds the slot.
    Register(self, save);
    self.AddChild(save);
    try {
        for (const Ref<Entity>& entity : save->entities) {
            scene.AddComponent(Host::Need(entity));
            // Noted only once AddComponent has succeeded, so that the rollback removes just what
            // this call put into the scene.
            added.push_back(entity);
        }
    } catch (...) {
        for (const auto& entity : added) scene.RemoveComponent(*entity);
        self.saveFiles.erase(save->index);
        save->Dispose();
        throw;
    }
}

Ref<Save> Get(const SaveComponent& self, int index) {
    auto found = self.saveFiles.find(index);
    return found == self.saveFiles.end() ? nullptr : Ref<Save>(found->second);
}

Ref<Save> GetCurrent(const SaveComponent& self) {
    return Get(self, self.currentIndex);
}

}  // namespace SaveComponentSystem

void Awake(SaveIOComponent& self) {
    SaveIOComponent::Instance = self;
}

namespace SaveIOComponentSystem {

namespace {

// Money at the hubs and the prize of a wheel that turns aren't saved. So the save gives them to the wallet, while the
// running game goes on as it is.
class AllEarnedInWallet {
public:
    // The initializers keep the old sums before the body raises them. With 100.4 in the wallet, 20
    // waiting at the hubs and a prize of 5.2, the save gets 125.6 rounded to 126, and afterwards
    // the wallet holds 100.4 again.
    explicit AllEarnedInWallet(const EntityScene& scene)
        : wallet_(scene.GetComponent<PlayerInfoComponent>()), money_(wallet_->money), gem_(wallet_->gem) {
        CurrencyInfo prize = TurntableHelper::GetUnpaid(scene);
        wallet_->money = Host::RoundToEven(money_ + CargoHubHelper::GetWaitingMoney(scene) + prize.doubleValue);
        wallet_->gem += prize.value;
    }
    AllEarnedInWallet(const AllEarnedInWallet&) = delete;
    AllEarnedInWallet& operator=(const AllEarnedInWallet&) = delete;
    // Runs even if serializing throws, so the player never keeps the raised sums in the running
    // game.
    ~AllEarnedInWallet() {
        wallet_->money = money_;
        wallet_->gem = gem_;
    }

private:
    // Has to stay the first member, because the other two are initialized through it.
    Ref<PlayerInfoComponent> wallet_;
    double money_;
    int gem_;
};

// None while nothing is to be written.
Ref<Save> GetCurrent(const SaveIOComponent& self) {
    return self.SaveComponent ? SaveComponentSystem::GetCurrent(*self.SaveComponent) : nullptr;
}

// Needs a current save, which both callers check. The login time is refreshed first so that the
// bytes contain it. The two locals live until the result has been built, and only then is the
// wallet put back.
std::vector<std::uint8_t> Serialize(SaveIOComponent& self) {
    auto scene = self.DomainScene();
    if (self.refreshesLoginTime) RoleComponentSystem::RefreshLastLoginTime(*scene->GetComponent<RoleComponent>());
    AllEarnedInWallet whileWriting(*scene);
    OceanTradeEnded meanwhile(*scene);
    return ParcelHelper::Serialize(*GetCurrent(self));
}

void Warn(const std::exception& failure) {
    bool isOfTheDisk = dynamic_cast<const Host::InputOutputFailure*>(&failure);
    LogPrinter::Error(Host::Format(isOfTheDisk ? "IO {0}" : "{0}", {failure.what()}));
    SaveWarning::Show(failure.what());
}

// Looks at the future again and again instead of blocking a frame on it. What the writing thread
// threw comes out of get() here, where the player can be told.
Host::Task<> WarnIfWritingFails(Ref<SaveIOComponent> self) {
    constexpr int shortWhile = 20;  // ms
    while (self->writing.valid() && self->writing.wait_for(std::chrono::seconds(0)) != std::future_status::ready) {
        co_await TimerComponent::Instance().WaitAsync(shortWhile);
    }
    // get() leaves the future empty, so the watcher of an earlier write may already have taken
    // this result.
    if (!self->writing.valid()) co_return;
    try {
        self->writing.get();
    } catch (const std::exception& failure) {
        Warn(failure);
    }
}

void Rename(const std::filesystem::path& file, const std::filesystem::path& name) {
    // Having nothing to rename is no failure: a slot may have its file without the copy, or the
    // copy alone.
    if (!Host::FileStore::Exists(file)) return;
    std::error_code error;
    std::filesystem::rename(file, name, error);
    if (error) throw Host::InputOutputFailure("can't rename " + file.string() + ": " + error.message());
}

void SaveInBackground(SaveIOComponent& self) {
    auto save = GetCurrent(self);
    if (!save) return;
    WaitForWriting(self);  // two writers would spoil each other's file
    // The captures are evaluated here, before the thread starts. It works on its own bytes and
    // path, and the game may change in the meantime.
    self.writing = std::async(std::launch::async, [bytes = Serialize(self), file = GetSaveFilePath(save->index)] {
        Host::FileStore::WriteTwice(file, bytes);
    });
    WarnIfWritingFails(self).Forget();
}

}  // namespace

void WaitForWriting(SaveIOComponent& self) {
    // wait() must not be called on a future without a state, as before the first write. It leaves
    // the result in place for the watcher to fetch.
    if (self.writing.valid()) self.writing.wait();
}

void OnDestroy(SaveIOComponent& self) {
    WaitForWriting(self);
}

std::string GetSaveFileName(int index) {
    return Host::Format(SaveIOComponent::SaveFileNameFormat, {index});
}

std::filesystem::path GetSaveFilePath(int index) {
    return Host::FileStore::Folder() / GetSaveFileName(index);
}

bool FileExist(int index) {
    return Host::FileStore::ExistsEither(GetSaveFilePath(index));
}

// Bytes that give no save, or one without its entity set, throw before the scene is touched. The
// SaveComponent link must be set by then.
Ref<Save> Load(SaveIOComponent& self, int index) {
    auto isSave = [](std::span<const std::uint8_t> bytes) { return ParcelHelper::IsWhole(bytes, TypeOf<Save>()); };
    Ref<Save> save = ParcelHelper::Deserialize<Save>(Host::FileStore::ReadEither(GetSaveFilePath(index), isSave));
    if (!save || !save->entities.Exists()) throw SaveFormatFailure("the save holds no game");
    save->Id = save->index = index;  // a copied file belongs to the slot that it lies in
    SaveComponentSystem::Load(*self.SaveComponent, save);
    return save;
}

void Forget(SaveIOComponent& self) {
    // From here on GetCurrent finds none, at which both ways of saving return early.
    self.SaveComponent = nullptr;
}

bool SaveImmediate(SaveIOComponent& self) {
    auto save = GetCurrent(self);
    if (!save) return false;
    if (HasSaveTimer(self)) {  // the next one a whole interval from now
        StopSaveTimer(self);
        StartSaveTimer(self);
    }
    WaitForWriting(self);
    try {
        // Serializing inside the try means that its exceptions, too, end in a warning and false.
        Host::FileStore::WriteTwice(GetSaveFilePath(save->index), Serialize(self));
        return true;
    } catch (const std::exception& failure) {
        Warn(failure);
        return false;
    }
}

bool HasSaveTimer(const SaveIOComponent& self) {
    return self.saveTimerId > 0;
}

void StopSaveTimer(SaveIOComponent& self) {
    ScaleTimerComponentSystem::Remove(*TimeScaleComponent::Instance->unscaleTimerComponent, self.saveTimerId);
}

void StartSaveTimer(SaveIOComponent& self) {
    // A repeated call neither adds a second timer nor starts the interval again.
    if (HasSaveTimer(self)) return;
    self.saveTimerId =
        ScaleTimerComponentSystem::NewRepeatedTimer(*TimeScaleComponent::Instance->unscaleTimerComponent,
                                                    SaveIOComponent::saveInterval, TimerInvokeType::SaveFile, self);
}

std::filesystem::path MoveFileAside(int index) {
    Host::FileStore::Lock();
    using Host::FileStore;
    std::filesystem::path file = GetSaveFilePath(index), aside;
    // For slot 1 this tries SaveFile1.old1.data, then SaveFile1.old2.data and so on, until neither
    // the name nor its copy is in use. The empty path makes the loop run at least once.
    for (int number = 1; aside.empty() || FileStore::ExistsEither(aside); ++number) {
        aside = file.parent_path() / (file.stem().string() + ".old" + std::to_string(number) + ".data");
    }
    Rename(file, aside);
    Rename(FileStore::CopyOf(file), FileStore::CopyOf(aside));
    return aside;
}

}  // namespace SaveIOComponentSystem

void SaveFileTimer(SaveIOComponent& self) {
    SaveIOComponentSystem::SaveInBackground(self);
}

void RewardShownEventSave(EntityScene&, const RewardShownEvent&) {
    SaveIOComponentSystem::SaveInBackground(*SaveIOComponent::Instance);
}

}  // namespace Corvane
