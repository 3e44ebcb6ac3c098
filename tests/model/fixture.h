#pragma once

#include <string>
#include <vector>

#include "shell/game_stats.h"
#include "config/test_tables.h"
#include "framework/fixture.h"
#include "framework/serialize/parcel_helper.h"
#include "model/economy/numeric_helper.h"
#include "model/economy/wallet.h"
#include "model/logistics/unit.h"
#include "model/seams.h"
#include "model/types.h"

namespace Corvane {

// The names of the events that were published, for tests that list `Hear<SomeEvent>` as a handler.
inline std::vector<std::string> heard;

template <class E>
void Hear(EntityScene&, const E&) {
    heard.emplace_back(NameOf<E>());
}
template <class... E>
void HearAll(EventTable& events) {
    (events.On<E, Hear<E>>(), ...);
}
inline std::vector<std::string> TakeHeard() {
    return std::exchange(heard, {});
}

// The economy with an empty wallet and no features above it. A game of its own worlds begins with
//     game.Scene()->AddComponent<WorldComponent>();
class ModelGame : public RunningGame {
public:
    explicit ModelGame(GameParts parts = {}) : RunningGame(WithModelTypes(parts)) {
        heard.clear();
        Scene()->AddComponent<TimeScaleComponent>();
        Scene()->AddComponent<GameStatsComponent>();
        Scene()->AddComponent<UnitComponent>();
        Scene()->AddComponent<PlayerInfoComponent>();
    }
    ~ModelGame() { Seams() = {}; }

    void Give(CurrencyType type, int amount) {
        bool isMoney = type == CurrencyType::Money;
        NumericHelper::AddCurrency({type, isMoney ? amount : 0.0, isMoney ? 0 : amount});
    }

    // Saves a component of the scene, ends it and loads it again.
    template <class T>
    Ref<T> Reload() {
        std::vector<std::uint8_t> bytes = ParcelHelper::Serialize(*Scene()->GetComponent<T>());
        Scene()->RemoveComponent<T>();
        Frame();
        Ref<T> loaded = ParcelHelper::Deserialize<T>(bytes);
        Scene()->AddComponent(loaded);
        return loaded;
    }

private:
    static inline void (*listMore_)(Types& types) = nullptr;

    static GameParts WithModelTypes(GameParts parts) {
        listMore_ = parts.listTypes;
        parts.listTypes = [](Types& types) {
            types.Add<GameStatsComponent>(9001);
            RegisterModelTypes(types);
            if (listMore_) listMore_(types);
        };
        return parts;
    }
};

}  // namespace Corvane
