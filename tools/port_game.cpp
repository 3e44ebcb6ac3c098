// Plays the port game as players of different thoughtfulness would and prints how far they get, so that a designer sees
// what a change of its tables does. Board and rewards are the game's own; ways and habits are guessed.

#include <algorithm>
#include <cstdio>
#include <iostream>

#include "features/ocean_trade/ocean_trade.h"
#include "features/types.h"
#include "framework/core/random.h"
#include "framework/entity/root.h"
#include "framework/systems/code_loader.h"
#include "framework/time/time_scale_component.h"
#include "model/economy/wallet.h"
#include "model/kit/feature_gate.h"
#include "model/logistics/unit.h"
#include "model/world/world.h"
#include "started_game.h"

using namespace Corvane;
using namespace OceanTradeComponentSystem;

namespace {

constexpr float shipWay = 11;      // world units from its row to the quay
constexpr float truckGap = 1.65f;  // between two trucks
constexpr float loopSeconds = 0.1f;
constexpr int plays = 100;

enum class Habit { Taps, Matches, Thinks };

struct Player {
    const char* name;
    Habit habit;
    float secondsPerTap;
    int trucksInSight = 0;
};
constexpr Player players[] = {{"taps at random", Habit::Taps, 0.6f},
                              {"sends the colour of the first truck", Habit::Matches, 0.8f},
                              {"looks 5 trucks ahead", Habit::Thinks, 0.8f, 5},
                              {"looks 10 trucks ahead", Habit::Thinks, 0.8f, 10}};

struct Result {
    float containers = 0, points = 0, gems = 0, coins = 0, seconds = 0, jams = 0;
};

// What a player has in mind: what lies at the quay, which ships are free, and the next trucks.
struct Plan {
    struct Place {
        ColorType color{};
        int room = 0;  // none: the place is empty
    };
    std::vector<Place> quay;
    std::vector<Ref<PortShip>> free;
    std::vector<ColorType> trucks;

    auto PlaceFor(ColorType color) {
        return std::ranges::find_if(quay, [&](const Place& place) { return place.room > 0 && place.color == color; });
    }
    auto EmptyPlace() { return std::ranges::find(quay, 0, &Place::room); }
    void Send(std::size_t ship) {
        *EmptyPlace() = {free[ship]->color, free[ship]->count};
        free.erase(free.begin() + static_cast<long>(ship));
    }

    // How good the best way on is: the trucks it serves, then the places that it leaves empty. `first` gets the ship to
    // send now; what only later trucks need can wait.
    int Best(std::size_t truck, Ref<PortShip>* first) {
        if (truck == trucks.size()) return static_cast<int>(std::ranges::count(quay, 0, &Place::room));
        if (auto place = PlaceFor(trucks[truck]); place != quay.end()) {
            Plan next = *this;
            next.PlaceFor(trucks[truck])->room--;
            return served + next.Best(truck + 1, truck < soon ? first : nullptr);
        }
        int best = -1000000;
        for (std::size_t i = 0; EmptyPlace() != quay.end() && i < free.size(); i++) {
            if (free[i]->color != trucks[truck]) continue;
            Plan next = *this;
            next.Send(i);
            int value = next.Best(truck, nullptr) - 4 * free[i]->rowNum;
            if (value <= best) continue;
            best = value;
            if (first) *first = free[i];
        }
        return best == -1000000 ? 0 : best;
    }
    static constexpr int served = 100;
    static constexpr std::size_t soon = 1;

    // When nothing free helps: the ship that will be needed first, for what lies behind it.
    Ref<PortShip> Dig() const {
        for (ColorType color : trucks) {
            for (const auto& ship : free) {
                if (ship->color == color) return ship;
            }
        }
        return free.front();
    }
};

class Play {
public:
    Play(OceanTradeComponent& trade, const Player& player, int places) : trade_(trade), player_(player) {
        trade_.dailyTimes = 1;
        int index = 0;
        for (const auto& point : trade_.portLoadPointDict) point->isUnlock = index++ < places;
        InitLoad(trade_);
        Start(trade_);
    }

    Result Run() {
        constexpr float step = 0.05f;
        float wayTime = shipWay / Config().TbOceanTradeConfig->ShipMoveSpeed;
        for (; trade_.gameTime > 0; trade_.gameTime -= step, now_ += step) {
            for (auto& [ship, arrival] : underWay_) {
                if (now_ >= arrival) ship->waitLoad = true;
            }
            std::erase_if(underWay_, [&](const auto& each) { return now_ >= each.second; });
            if (now_ >= nextTap_) {
                if (auto ship = Choose()) {
                    auto point = OceanTradeHelper::GetEmptyPortLoadPoint(trade_);
                    PortLoadPointSystem::SetShipId(*point, ship->Id);
                    PortShipSystem::SetPointId(*ship, point->Id);
                    underWay_.emplace_back(ship, now_ + wayTime);
                    nextTap_ = now_ + player_.secondsPerTap;
                }
            }
            if (now_ >= nextTruck_ && !Serve()) {
                result_.jams = 1;
                break;
            }
        }
        result_.seconds = now_;
        result_.gems = static_cast<float>(trade_.getGemCount);
        result_.coins = static_cast<float>(GetTotalCoinReward(trade_));
        ClaimRewards(trade_);
        FinishReappear(trade_);
        return result_;
    }

private:
    // False: nobody can load the first truck, and no ship can come.
    bool Serve() {
        auto truck = OceanTradeHelper::GetFirstVehicle(trade_);
        if (!truck) return true;
        for (const auto& point : trade_.portLoadPointDict) {
            auto ship = GetPortShip(trade_, point->shipId);
            if (!ship || !PortShipSystem::CanLoadItem(*ship) || ship->color != truck->color) continue;
            const DocOceanTradeConfig& config = *Config().TbOceanTradeConfig;
            nextTruck_ = now_ + config.ItemFlyTime + truckGap / config.VehicleMoveSpeed + loopSeconds;
            result_.containers++;
            PortShipSystem::AddCount(*ship);
            PortVehicleSystem::Leave(*truck);
            if (PortShipSystem::IsFull(*ship)) {
                AddPoint(trade_, ship->color, ship->count);
                result_.points += static_cast<float>(ship->count);
                PortShipSystem::Leave(*ship);
                CanGetGemReward(trade_);
            }
            return true;
        }
        return OceanTradeHelper::HasEmptyPortLoadPoint(trade_);
    }

    Ref<PortShip> Choose() {
        if (!OceanTradeHelper::GetEmptyPortLoadPoint(trade_)) return nullptr;
        Plan plan = Look();
        if (plan.free.empty() || plan.trucks.empty()) return plan.free.empty() ? nullptr : plan.free.front();
        if (player_.habit == Habit::Taps) return RandomGenerator::RandomArray(plan.free);
        if (player_.habit == Habit::Matches) {
            for (const auto& place : plan.quay) {
                if (place.color == plan.trucks.front()) return nullptr;
            }
            for (const auto& ship : plan.free) {
                if (ship->color == plan.trucks.front()) return ship;
            }
            return RandomGenerator::RandomArray(plan.free);
        }
        Ref<PortShip> first;
        if (plan.Best(0, &first) >= Plan::served) return first;
        return plan.Dig();
    }

    Plan Look() const {
        Plan plan;
        for (const auto& point : trade_.portLoadPointDict) {
            if (!point->isUnlock) continue;
            auto ship = GetPortShip(trade_, point->shipId);
            plan.quay.push_back(ship ? Plan::Place{ship->color, ship->count - ship->curCount} : Plan::Place());
        }
        for (const auto& row : trade_.portShipRowDict) {
            for (const auto& ship : row->portShipDict) {
                if (ship->pointId < 1 && !PortShipSystem::HasObstacle(*ship)) plan.free.push_back(ship);
            }
        }
        std::size_t inSight = player_.habit == Habit::Thinks ? player_.trucksInSight : 1;
        for (const auto& row : trade_.portVehicleRowDict) {
            for (const auto& truck : row->portVehicleDict) {
                if (plan.trucks.size() < inSight) plan.trucks.push_back(truck->color);
            }
        }
        return plan;
    }

    OceanTradeComponent& trade_;
    const Player& player_;
    float now_ = 0, nextTap_ = 1, nextTruck_ = 2;
    std::vector<std::pair<Ref<PortShip>, float>> underWay_;
    Result result_;
};

void Print(OceanTradeComponent& trade, const Player& player, int places) {
    Result sum;
    for (int i = 0; i < plays; i++) {
        RandomGenerator::Seed(i + 1);
        Result result = Play(trade, player, places).Run();
        sum.containers += result.containers;
        sum.points += result.points;
        sum.gems += result.gems;
        sum.coins += result.coins;
        sum.seconds += result.seconds;
        sum.jams += result.jams;
        Game::Update();
        Game::LateUpdate();
    }
    std::printf("%-38s %6d %8.0f%% %8.0f %8.1f %8.1f %6.1f %6.1f\n", player.name, places, 100 * sum.jams / plays,
                sum.seconds / plays, sum.containers / plays, sum.points / plays, sum.gems / plays, sum.coins / plays);
}

}  // namespace

int main(int argc, char** argv) {
    if (argc != 2) {
        std::cerr << "usage: port_game CONTENT_FOLDER\n";
        return 2;
    }
    if (!UseTablesOf(argv[1])) return 1;
    auto start = StartGame({.listTypes = [](Types& types) {
        ListToolTypes(types);
        RegisterFeatureTypes(types);
    }});
    auto scene = SceneOfAPlayer();
    scene->AddComponent<WorldComponent>();
    auto trade = scene->AddComponent<OceanTradeComponent>();
    WrapFeatureComponentSystem::DoActivate(*trade->GetComponent<WrapFeatureComponent>());

    std::printf("%-38s %6s %9s %8s %8s %8s %6s %6s\n", "player", "places", "jammed", "seconds", "trucks", "points",
                "gems", "coins");
    for (const Player& player : players) {
        for (int places : {2, 3, 5}) Print(*trade, player, places);
    }
    std::fflush(stdout);
    std::_Exit(0);  // the game need not be taken apart
}
