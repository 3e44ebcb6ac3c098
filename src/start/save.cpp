#include "start/save.h"

#include "start/save_warning.h"
#include "features/turntable/turntable.h"
#include "framework/core/log.h"
#include "framework/entity/scene.h"
#include "framework/serialize/parcel_helper.h"
#include "framework/time/time_scale_component.h"
#include "framework/time/timer_component.h"
#include "host/storage/file_store.h"
#include "host/text/format.h"
#include "model/economy/wallet.h"
#include "model/logistics/cargo_hub.h"
#include "model/timer_invoke_type.h"

namespace Corvane {

void Awake(SaveIOComponent& self) {
    SaveIOComponent::Instance = self;
}

namespace SaveIOComponentSystem {

namespace {

// Money at the hubs and the prize of a wheel that turns aren't saved. So the save gives them to the wallet, while the
// running game goes on as it is.
class AllEarnedInWallet {
public:
    explicit AllEarnedInWallet(const EntityScene& scene)
        : wallet_(scene.GetComponent<PlayerInfoComponent>()), money_(wallet_->money), gem_(wallet_->gem) {
        CurrencyInfo prize = TurntableHelper::GetUnpaid(scene);
        wallet_->money = Host::RoundToEven(money_ + CargoHubHelper::GetWaitingMoney(scene) + prize.doubleValue);
        wallet_->gem += prize.value;
    }
    AllEarnedInWallet(const AllEarnedInWallet&) = delete;
    AllEarnedInWallet& operator=(const AllEarnedInWallet&) = delete;
    ~AllEarnedInWallet() {
        wallet_->money = money_;
        wallet_->gem = gem_;
    }

private:
    Ref<PlayerInfoComponent> wallet_;
    double money_;
    int gem_;
};

std::vector<std::uint8_t> Serialize(SaveIOComponent& self) {
    auto scene = self.DomainScene();
    if (self.refreshesLoginTime) RoleComponentSystem::RefreshLastLoginTime(*scene->GetComponent<RoleComponent>());
    AllEarnedInWallet whileWriting(*scene);
    return ParcelHelper::Serialize(*self.save);
}

void Warn(const std::exception& failure) {
    LogPrinter::Error(std::string("not saved: ") + failure.what());
    SaveWarning::Show(failure.what());
}

Host::Task<> WarnIfWritingFails(Ref<SaveIOComponent> self) {
    constexpr int shortWhile = 20;  // ms
    while (self->writing.valid() && self->writing.wait_for(std::chrono::seconds(0)) != std::future_status::ready) {
        co_await TimerComponent::Instance().WaitAsync(shortWhile);
    }
    if (!self->writing.valid()) co_return;
    try {
        self->writing.get();
    } catch (const std::exception& failure) {
        Warn(failure);
    }
}

void SaveInBackground(SaveIOComponent& self) {
    if (!self.save) return;
    WaitForWriting(self);  // two writers would spoil each other's file
    self.writing = std::async(std::launch::async, [bytes = Serialize(self), file = GetSaveFilePath()] {
        Host::FileStore::WriteSealed(file, bytes);
    });
    WarnIfWritingFails(self).Forget();
}

}  // namespace

void WaitForWriting(SaveIOComponent& self) {
    if (self.writing.valid()) self.writing.wait();
}

void OnDestroy(SaveIOComponent& self) {
    WaitForWriting(self);
}

std::filesystem::path GetSaveFilePath() {
    return Host::FileStore::Folder() / "SaveFile1.data";
}

bool FileExist() {
    return Host::FileStore::Exists(GetSaveFilePath());
}

void Create(SaveIOComponent& self) {
    self.save = self.AddChild<Save>();
    self.save->entities.Create();
}

void Load(SaveIOComponent& self) {
    Ref<Save> save = ParcelHelper::Deserialize<Save>(Host::FileStore::ReadSealed(GetSaveFilePath()));
    if (!save || !save->entities.Exists()) throw SaveFormatFailure("the save holds no game");
    save->index = 1;
    self.AddChild(save);
    EntityScene& scene = *self.DomainScene();
    std::vector<Ref<Entity>> added;
    try {
        for (const Ref<Entity>& entity : save->entities) {
            scene.AddComponent(Host::Need(entity));
            added.push_back(entity);
        }
    } catch (...) {
        for (const auto& entity : added) scene.RemoveComponent(*entity);
        save->Dispose();
        throw;
    }
    self.save = save;
}

void AddEntity(SaveIOComponent& self, const Ref<Entity>& entity) {
    self.save->entities.Add(entity);
}

void Forget(SaveIOComponent& self) {
    self.save = nullptr;
}

bool SaveImmediate(SaveIOComponent& self) {
    if (!self.save) return false;
    if (self.saveTimerId > 0) {  // the next one a whole interval from now
        ScaleTimerComponentSystem::Remove(*TimeScaleComponent::Instance->unscaleTimerComponent, self.saveTimerId);
        StartSaveTimer(self);
    }
    WaitForWriting(self);
    try {
        Host::FileStore::WriteSealed(GetSaveFilePath(), Serialize(self));
        return true;
    } catch (const std::exception& failure) {
        Warn(failure);
        return false;
    }
}

void StartSaveTimer(SaveIOComponent& self) {
    if (self.saveTimerId > 0) return;
    self.saveTimerId =
        ScaleTimerComponentSystem::NewRepeatedTimer(*TimeScaleComponent::Instance->unscaleTimerComponent,
                                                    SaveIOComponent::saveInterval, TimerInvokeType::SaveFile, self);
}

std::filesystem::path MoveFileAside() {
    Host::FileStore::Lock();
    std::filesystem::path file = GetSaveFilePath(), aside;
    for (int number = 1; aside.empty() || std::filesystem::exists(aside); ++number) {
        aside = file.parent_path() / ("SaveFile1.old" + std::to_string(number) + ".data");
    }
    std::error_code error;
    std::filesystem::rename(file, aside, error);
    if (error) throw Host::InputOutputFailure("can't rename " + file.string() + ": " + error.message());
    return aside;
}

}  // namespace SaveIOComponentSystem

void SaveFileTimer(SaveIOComponent& self) {
    SaveIOComponentSystem::SaveInBackground(self);
}

}  // namespace Corvane
