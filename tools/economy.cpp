// Plays the game as an ordinary player would and prints what she gets when, so that a designer sees what a change of
// the tables does to the pace. Prices, gates and income are the game's own; only driving and habits are guessed here.

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <functional>
#include <iostream>
#include <map>
#include <set>

#include "app/shell/game_stats.h"
#include "config/schema/row_type.h"
#include "config/source/source_reader.h"
#include "framework/systems/code_loader.h"
#include "framework/time/time_scale_component.h"
#include "model/economy/formulas.h"
#include "model/economy/numeric_helper.h"
#include "model/economy/wallet.h"
#include "model/feature_context.h"
#include "model/kit/level.h"
#include "model/logistics/cargo_hub.h"
#include "model/logistics/unit.h"
#include "model/production/producer_component.h"
#include "model/production/speed_road.h"
#include "model/seams.h"
#include "model/types.h"
#include "model/world/production_line.h"
#include "model/world/vehicle.h"

using namespace Corvane;

namespace {

// ---- The player's habits

constexpr double kGuideSeconds = 100;
constexpr double kFirstSession = 30 * 60;
constexpr double kSession = 7.5 * 60;
constexpr double kSessionHours[] = {8, 12.5, 16, 19.5, 22};
constexpr double kSecondsPerPurchase = 1.2;  // finding the button, collecting money in between
constexpr double kPatience = 40;             // seconds she waits for something new rather than buy a level
constexpr double kOfflineFactor = 2;         // now and then she watches the advertisement that multiplies it
constexpr int kRebuildsPerSession = 2;       // each costs an advertisement
constexpr int kShipsPerPortGame = 12;
constexpr double kLureOfStars = 5;  // a first star, or a level that opens something, is worth more than it earns
constexpr int kSuitcase = 2;        // what she buys for gems

// ---- The way to the hub, as content/tables/README.md lays a world out

constexpr double kLineHeight = 9;
constexpr double kSpeedRoadShare = 0.3;

std::string Short(double amount) {
    std::size_t unit = 0;
    for (; amount >= 1000; amount /= 1000) ++unit;
    char text[32];
    std::snprintf(text, sizeof text, "%.3g", amount);
    return unit == 0 ? text : text + Config().TbNumberUnit.Get(static_cast<int>(unit) - 1).Symbol;
}

std::string TextOf(const std::string& key) {
    const DocL10N* text = Config().TbL10N.GetOrDefault(key);
    return text ? text->EN : key;
}

// What each feature gate opens: the tables that name it.
std::map<int, std::string> NamesOfGates() {
    std::map<int, std::string> names;
    for (const ConfigTable* table : Config().All()) {
        for (const FieldType& field : table->Row().fields) {
            const auto namesGate = [](const FieldRule& rule) {
                return rule.kind == FieldRule::RowOf && rule.table == "TbFeature";
            };
            if (std::ranges::none_of(field.rules, namesGate)) continue;
            for (int row = 0; row < table->Count(); ++row) {
                std::string& name = names[IntIn(field.In(table->At(row)))];
                std::string owner(table->ShortName().substr(2));
                if (owner.ends_with("Config")) owner.resize(owner.size() - 6);
                if (name.find(owner) == name.npos) name += (name.empty() ? "" : ", ") + owner;
            }
        }
    }
    return names;
}

class Player {
public:
    Player(double days, bool tellsAll) : days(days), tellsAll(tellsAll), gates(NamesOfGates()) {
        Seams().researchSum = [this](World&, ResearchItemType type, int condition) {
            return research[{type, condition}];
        };
        Seams().ceoTotalRevenue = [this] { return EquipmentRevenue(); };
        Seams().sideBarBoost = [this](ESideBarAdType type) -> std::optional<float> {
            if (type != ESideBarAdType::DoubleIncome || played >= boostEnd) return {};
            return Config().TbSideBarAd.Get(static_cast<int>(type)).RewardValue;
        };
    }

    void Play() {
        worlds = Root::Instance().Scene()->AddComponent<WorldComponent>();
        EnterWorld(*WorldComponentSystem::GetCurrent(*worlds));
        played = kGuideSeconds;
        PlaySession(kFirstSession);
        for (int day = 0; day < days; ++day) {
            for (double hour : kSessionHours) {
                const double now = day * 24 + hour;
                if (now * 3600 <= clock) continue;
                Return(now * 3600 - clock);
                PlaySession(kSession);
            }
            ReportDay(day + 1);
        }
        std::printf("\nlongest time without anything new: %.1f min in the first half hour, %.0f min later (%s)\n",
                    longestEarlyGap / 60, longestGap / 60, gapAt.c_str());
    }

private:
    // ---- Time

    void Return(double away) {
        clock += away;
        const OfflineRevenueConfig& offline = *Config().TbOfflineRevenueConfig;
        const double counted = std::min<double>(away, offline.OfflineRevenueMaxDuration);
        const double periods = std::floor(counted / offline.OfflineRevenueCalDuration);
        Earn(IncomeShown() * offline.OfflineRevenueMul * periods * kOfflineFactor);
        TakeGifts(away / 86400);
        if (IsOpen(Config().TbSideBarAd.Get(1).FeatureId)) {
            boostEnd = played + Config().TbSideBarAd.Get(1).RewardDuration;
        }
    }

    void PlaySession(double seconds) {
        const double end = played + seconds;
        rebuilds = kRebuildsPerSession;
        while (played < end) {
            FinishBuilds();
            Spend();
            Pass(std::min({kSecondsPerPurchase, end - played}));
        }
    }

    void Pass(double seconds) {
        const double earned = Income() * seconds;
        Earn(earned);
        incomeCollected += earned;
        Progress(QuestType::Income, earned);
        Progress(QuestType::GameTime, seconds);
        Progress(QuestType::Transportation, deliveries * seconds);
        loads += deliveries * seconds;
        played += seconds;
        clock += seconds;
    }

    void Earn(double money) { NumericHelper::AddCurrency({CurrencyType::Money, money}); }

    // ---- Income: what really reaches the hubs

    double IncomeShown() { return NumericalCalculationComponentProducerSystem::GetTotalIncomeInSecond(); }

    double Income() {
        deliveries = 0;
        double income = 0;
        for (auto& producer : ProducerHelper::GetUnlocked(*world)) {
            if (!ProducerSystem::IsManualAvailable(*producer)) continue;
            const double rate = Rate(*producer, producer->vehicleCount);
            deliveries += rate;
            income += rate * Price(*producer);
        }
        const double capacity = HubCapacity();
        if (deliveries <= capacity) return income;
        income *= capacity / deliveries;
        deliveries = capacity;
        return income;
    }

    double Price(const Producer& producer) {
        const DocProducerConfig& config = *Config().TbProducerConfig;
        const int level = ProducerSystem::GetLevel(producer);
        double extra = 0;
        if (level >= producer.DocData().PerfectFeatureLevel)
            extra += config.PerfectProbability * config.PerfectItemPriceMul;
        return (1 + extra) * NumericalCalculationComponentProducerSystem::GetIncome(producer);
    }

    // Loads per second: the workshop may be the limit, or its vehicles.
    double Rate(const Producer& producer, int vehicles) {
        const double load = 1 / NumericalCalculationComponentProducerOperatorSystem::GetProductionSpeed(producer);
        const double speed = VehicleSystem::GetSpeed(*producer.vehicles.at(0));
        auto line = ProducerSystem::GetProductionLine(producer);
        const DocProductionLine* first = Config().TbProductionLine.GetOrDefault(world->DocData().ProductionLineId);
        double drive = kLineHeight * (line->ConfigId() - first->Id + 1) / speed;
        auto road = producer.GetComponent<SpeedRoadComponent>()->chidDict;
        if (road.Count() > 0 && (*road.begin())->isUnlock) {
            drive *= 1 - kSpeedRoadShare + kSpeedRoadShare / Config().TbVehicleConfig->SpeedUpMul;
        }
        double round = load + drive + UnloadTime();
        if (producer.DocData().NeedDispatch) round += 2 * Config().TbDispatchConfig->DispatchTime;
        return std::min(1 / load, vehicles / round);
    }

    double UnloadTime() {
        return CargoHubSystem::GetUnloadTime(
            *CargoHubHelper::GetComponent(*world)->chidDict.Get(world->DocData().CargoHubId));
    }

    double HubCapacity() {
        double capacity = 0;
        for (auto& hub : CargoHubHelper::GetComponent(*world)->chidDict) {
            if (!CargoHubSystem::IsManualAvailable(*hub)) continue;
            const auto isOpen = [](auto& point) { return point->isUnlock; };
            capacity += std::ranges::count_if(hub->unloadPointDict, isOpen) / CargoHubSystem::GetUnloadTime(*hub);
        }
        return capacity;
    }

    // ---- Spending

    struct Purchase {
        double cost = 0;
        double gain = 0;  // of income
        std::function<void()> buy;
    };

    // Something new comes first when it can be had soon; else what pays for itself fastest.
    void Spend() {
        std::optional<Purchase> fresh = NextNewThing();
        const double money = NumericHelper::GetMoney();
        if (fresh && fresh->cost <= money) return fresh->buy();
        const double income = std::max(Income(), 1e-9);
        const double wait = fresh ? (fresh->cost - money) / income : 1e300;
        if (wait < kPatience) return;
        std::optional<Purchase> best;
        for (Purchase& option : Improvements()) {
            if (option.cost > money) continue;
            if (!best || option.cost / option.gain < best->cost / best->gain) best = std::move(option);
        }
        // What takes longer to pay for itself only delays the new thing.
        if (!best || best->cost / best->gain > std::max(wait, kPatience * 10)) return;
        best->buy();
    }

    std::optional<Purchase> NextNewThing() {
        std::vector<Purchase> offers;
        for (auto& producer : ProducerHelper::GetAll(*world)) {
            if (ProducerSystem::IsUnlock(*producer)) continue;
            if (!ProducerSystem::IsPreAllManual(*producer) || !ProducerSystem::IsPreReachLevel(*producer)) break;
            offers.push_back({ProducerSystem::GetUnlockCost(*producer).doubleValue, 0, [this, producer] {
                                  auto chain =
                                      ProducerSystem::GetProductionLine(*producer)->GetComponent<ProducerComponent>();
                                  if (ProducerSystem::Unlock(*producer, *chain)) Build(*producer);
                              }});
            break;
        }
        for (auto& hub : CargoHubHelper::GetComponent(*world)->chidDict) {
            if (CargoHubSystem::IsUnlock(*hub) || !CargoHubSystem::IsActivate(*hub)) continue;
            offers.push_back({CargoHubSystem::GetUnlockCost(*hub).doubleValue, 0, [this, hub] {
                                  if (CargoHubSystem::Unlock(*hub)) Build(*hub);
                              }});
        }
        if (auto road = ProducerHelper::GetCanUnlockSpeedRoad(*world); road && !road->DocData().IsAdUnlock) {
            offers.push_back({SpeedRoadSystem::GetUnlockCost(*road).doubleValue, 0, [this, road] {
                                  SpeedRoadSystem::Unlock(*road);
                                  News("speed road " + std::to_string(road->configId));
                              }});
        }
        auto next = WorldComponentSystem::GetCurrentNext(*worlds);
        if (next && WorldSystem::IsActivate(*next)) {
            offers.push_back({WorldSystem::GetUnlockCost(*next).doubleValue, 0, [this, next] {
                                  if (!WorldComponentSystem::UnlockChild(*worlds, next->ConfigId())) return;
                                  WorldComponentSystem::SetLastUnlockAsCurrent(*worlds);
                                  EnterWorld(*next);
                              }});
        }
        if (offers.empty()) return {};
        return std::ranges::min(offers, {}, &Purchase::cost);
    }

    std::vector<Purchase> Improvements() {
        std::vector<Purchase> options;
        const double income = Income();
        for (auto& producer : ProducerHelper::GetUnlocked(*world)) {
            if (!ProducerSystem::IsManualAvailable(*producer)) continue;
            if (ProducerSystem::CanReset(*producer)) {
                if (rebuilds > 0)
                    options.push_back({0, 1, [this, producer] {
                                           ProducerSystem::DoReset(*producer);
                                           --rebuilds;
                                           News(Name(*producer) + " rebuilt to stage " +
                                                std::to_string(ProducerSystem::GetReset(*producer)));
                                       }});
                continue;
            }
            if (!ProducerSystem::IsMax(*producer)) {
                auto level = producer->GetComponent<WrapLevelComponent>();
                level->level++;
                double gain = Income() - income;
                level->level--;
                if (level->level < Config().TbProducerConfig->ProducerStarInterval) gain *= kLureOfStars;
                options.push_back({ProducerSystem::GetLevelUpCost(*producer).doubleValue, gain,
                                   [this, producer] { LevelUp(*producer); }});
            }
            if (!ProducerSystem::IsVehicleMax(*producer)) {
                producer->vehicleCount++;
                const double gain = Income() - income;
                producer->vehicleCount--;
                options.push_back({ProducerSystem::GetAddVehicleCost(*producer).doubleValue, gain, [this, producer] {
                                       ProducerSystem::MoneyAddVehicle(*producer);
                                       News(Name(*producer) + ": vehicle " + std::to_string(producer->vehicleCount),
                                            false);
                                   }});
            }
        }
        std::erase_if(options, [](const Purchase& option) { return option.gain <= 0; });
        return options;
    }

    void LevelUp(Producer& producer) {
        const ProducerSystem::LevelUpResult result = ProducerSystem::LevelUp(producer);
        if (!result.isLevelUp) return;
        Progress(QuestType::UpgradeProducer, 1);
        if (result.isStar)
            News(Name(producer) + ": star at level " + std::to_string(ProducerSystem::GetLevel(producer)), false);
        OpenGates(producer);
    }

    // ---- New things

    void EnterWorld(World& entered) {
        world = Ref<World>(&entered);
        News("WORLD " + TextOf("world/" + std::to_string(entered.ConfigId())));
        WorldSystem::UnlockAllProductionLine(entered);
        WorldSystem::UnlockFirstChild(entered);
        Build(*ProducerHelper::GetFirst(entered));
        FinishBuilds();
    }

    template <class Building>
    void Build(Building& building) {
        const int row = building.DocData().AvailableId;
        Ref<Building> ref(&building);
        builds.insert({played + Config().TbAvailable.Get(row).CostTime / 1000.0, [this, ref] { Start(*ref); }});
    }

    void FinishBuilds() {
        while (!builds.empty() && builds.begin()->first <= played) {
            auto start = builds.begin()->second;
            builds.erase(builds.begin());
            start();
        }
    }

    void Start(Producer& producer) {
        if (!ProducerSystem::IsAvailable(producer)) ProducerSystem::OnAdAvailable(producer);
        ProducerSystem::ManualAvailable(producer);
        News("** " + Name(producer));
        OpenGates(producer);
    }

    void Start(CargoHub& hub) {
        if (!CargoHubSystem::IsAvailable(hub)) CargoHubSystem::OnAdAvailable(hub);
        CargoHubSystem::ManualAvailable(hub);
        News("** cargo hub " + std::to_string(hub.configId));
    }

    void OpenGates(Producer& producer) {
        FeatureContext::FeatureActivateByProducer(producer);
        for (const DocFeature& gate : Config().TbFeature.DataList()) {
            if (open.contains(gate.Id) || producer.DocData().Id < gate.ActiveId ||
                ProducerSystem::GetLevel(producer) < gate.ActiveValue) {
                continue;
            }
            open.insert(gate.Id);
            News("opens: " + gates[gate.Id]);
        }
    }
    bool IsOpen(int gate) const { return open.contains(gate); }

    // ---- Gems and coins

    // What the features that are open give to somebody who looks in on them.
    void TakeGifts(double days) {
        const Tables& tables = Config();
        double gems = 0;
        double coins = 0;
        if (IsOpen(tables.TbInGameStoreConfig->InGameStoreFeatureId))
            gems += tables.TbInGameStoreConfig->DailyGemReward;
        if (IsOpen(tables.TbTurntableConfig->FeatureId)) {
            gems += tables.TbTurntableReward.Get(tables.TbTurntableConfig->LuckyTurntableId).Rewards.at(0).Reward.Count;
        }
        if (IsOpen(tables.TbBattlePassConfig->BPFeatureId)) {
            for (const DocBattlePass& level : tables.TbBattlePass.DataList()) {
                for (const DocReward& reward : level.FreeRewards) {
                    const double perDay = static_cast<double>(reward.Count) / tables.TbBattlePassConfig->DurationDays;
                    (reward.Type == ERewardType::Gem ? gems : coins) +=
                        reward.Type == ERewardType::Gem || reward.Type == ERewardType::Coin ? perDay : 0;
                }
            }
        }
        if (IsOpen(tables.TbFlyingObjectConfig->FlyingObjectFeatureId)) {  // two small crates a day
            for (const auto& [type, count] : tables.TbFlyingObjectConfig->SBAirDropRewards) {
                (type == ERewardType::Gem ? gems : coins) +=
                    type == ERewardType::Gem || type == ERewardType::Coin ? 2 * count : 0;
            }
        }
        if (IsOpen(tables.TbOceanTradeConfig->FeatureId)) {  // one game of some fifty containers
            const DocOceanTradeConfig& port = *tables.TbOceanTradeConfig;
            gems += 50 / port.GetGemMaxPoint * port.RewardGemCount;
            coins += 50 / port.RedDeliver * port.RedDeliverCoinReward;
            Progress(QuestType::TradeComplete, kShipsPerPortGame * days);
        }
        if (IsOpen(tables.TbDevEvaluationConfig->FeatureId))
            gems += 2 * tables.TbDevEvaluation.DataList()[1].RewardValue;
        if (IsOpen(tables.TbResearchAd.DataList()[0].FeatureId)) coins += tables.TbResearchConfig->CoinRewardCount;
        giftGems += gems * days;
        giftCoins += coins * days;
        Grant(ERewardType::Gem, static_cast<int>(giftGems));
        Grant(ERewardType::Coin, static_cast<int>(giftCoins));
        giftGems -= std::floor(giftGems);
        giftCoins -= std::floor(giftCoins);
        SpendGemsAndCoins();
    }

    void Grant(ERewardType type, int count) {
        if (type == ERewardType::Money) Earn(count);
        if (type == ERewardType::Gem) gems += count, gemsEarned += count;
        if (type == ERewardType::Coin) coins += count, coinsEarned += count;
        if (type == ERewardType::Suitcase) OpenSuitcase(kSuitcase);
    }

    void SpendGemsAndCoins() {
        if (IsOpen(Config().TbResearchConfig->ResearchFeatureId)) {
            const DocResearch& tree = Config().TbResearch.Get(world->DocData().ResearchId);
            const DocResearchPage& page = Config().TbResearchPage.Get(tree.PageStartId);
            for (int id = page.ItemStartId; id <= page.ItemEndId; ++id) {
                const DocResearchItem& item = Config().TbResearchItem.Get(id);
                if (researched.contains(id)) continue;
                if (item.CostCoin > coins) break;
                coins -= item.CostCoin;
                researched.insert(id);
                research[{item.Type, item.Condition}] += item.AddValue;
                News("research: " + TextOf(item.Title), false);
                Progress(QuestType::Research, 1);
            }
        }
        const DocSuitcase& suitcase = Config().TbSuitcase.Get(kSuitcase);
        while (IsOpen(Config().TbSuitcaseConfig->FeatureId) && gems >= suitcase.Cost) {
            gems -= suitcase.Cost;
            News("suitcase for " + std::to_string(suitcase.Cost) + " gems");
            OpenSuitcase(kSuitcase);
        }
    }

    // Counts equipment in common pieces: three of a quality make one of the next.
    void OpenSuitcase(int id) {
        for (const DocSuitcaseReward& reward : Config().TbSuitcase.Get(id).Rewards) {
            pieces += reward.Probability * reward.Count * std::pow(3, static_cast<int>(reward.Type) - 1);
        }
    }

    float EquipmentRevenue() const {
        constexpr int slots = 3;
        if (pieces < slots) return 0;
        const int quality = std::min(11, 1 + static_cast<int>(std::log(pieces / slots) / std::log(3)));
        return slots * Config().TbLevelRevenue.Get(QualityType{quality}).BaseRevenueValue;
    }

    // ---- Quests and achievements

    void Progress(QuestType type, double amount) {
        const DocQuest* current = Config().TbQuest.GetOrDefault(quest);
        if (!current || current->Type != type) return;
        questProgress += amount;
        if (questProgress < current->Count * (type == QuestType::GameTime ? 60 : 1)) return;
        questProgress = 0;
        quest = current->NextId;
        ++questsDone;
        Grant(current->Reward.Type, current->Reward.Count);
        News("quest " + std::to_string(current->Id) + ": " + TextOf(current->Info), false);
        ClaimAchievements();
        SpendGemsAndCoins();
    }

    void ClaimAchievements() {
        if (!IsOpen(Config().TbAchievementConfig->AchievementFeatureId)) return;
        for (int id = world->DocData().AchievementStartId; id <= world->DocData().AchievementEndId; ++id) {
            const DocAchievement& row = Config().TbAchievement.Get(id);
            const double target = row.AchievementPoint * std::pow(10, row.AchievementPointUnit);
            if (claimed.contains(id) || Reached(row.Type) < target) continue;
            claimed.insert(id);
            News("achievement: " + TextOf(row.Title), false);
            for (const DocReward& reward : row.Rewards) Grant(reward.Type, reward.Count);
        }
    }

    double Reached(AchievementItemType type) {
        if (type == AchievementItemType::Income) return incomeCollected;
        if (type == AchievementItemType::Transport) return loads;
        const auto isStarted = [](auto& producer) { return ProducerSystem::IsManualAvailable(*producer); };
        return static_cast<double>(std::ranges::count_if(ProducerHelper::GetAll(*world), isStarted));
    }

    // ---- The report

    static std::string Name(const Producer& producer) { return TextOf(producer.DocData().Title); }

    void News(const std::string& text, bool isBig = true) {
        const double gap = played - lastNews;
        if (played <= kFirstSession) {
            longestEarlyGap = std::max(longestEarlyGap, gap);
        } else if (gap > longestGap) {
            longestGap = gap;
            gapAt = "before " + text;
        }
        lastNews = played;
        if (!isBig && !tellsAll && played > kFirstSession) return;
        std::printf("day %4.1f  %6.1f min  %8s/s  %s\n", 1 + clock / 86400, played / 60,
                    Short(world ? Income() : 0).c_str(), text.c_str());
    }

    void ReportDay(int day) {
        std::printf("--- day %d: %s/s, %d quests, %d gems and %d coins earned, %.0f min played\n", day,
                    Short(Income()).c_str(), questsDone, gemsEarned, coinsEarned, played / 60);
    }

    double days;
    bool tellsAll;  // levels, quests and the like too; after the first session they are many
    std::map<int, std::string> gates;
    std::set<int> open;
    Ref<WorldComponent> worlds;
    Ref<World> world;
    std::multimap<double, std::function<void()>> builds;
    std::map<std::pair<ResearchItemType, int>, float> research;
    std::set<int> researched;
    std::set<int> claimed;

    double clock = 0;   // seconds since the first start
    double played = 0;  // seconds in the game
    double boostEnd = 0;
    double deliveries = 0;  // per second
    double loads = 0;
    double incomeCollected = 0;
    double lastNews = 0;
    double longestEarlyGap = 0;
    double longestGap = 0;
    std::string gapAt;

    int rebuilds = 0;
    int gems = 0;
    int coins = 0;
    int gemsEarned = 0;
    int coinsEarned = 0;
    double giftGems = 0;
    double giftCoins = 0;
    double pieces = 0;
    int quest = Config().TbQuestConfig->FirstQuest;
    int questsDone = 0;
    double questProgress = 0;
};

}  // namespace

int main(int argc, char** argv) {
    if (argc < 2 || argc > 4) {
        std::cerr << "usage: economy CONTENT_FOLDER [DAYS [all]]\n";
        return 2;
    }
    Problems problems;
    std::shared_ptr<const Tables> tables = ReadSources(argv[1], problems);
    for (const std::string& problem : problems.List()) std::cerr << problem << "\n";
    if (!problems.List().empty()) return 1;
    UseConfig(tables);
    auto start = StartGame({.listTypes = [](Types& types) {
        types.Add<GameStatsComponent>();
        RegisterModelTypes(types);
    }});
    auto scene = Root::Instance().Scene();
    scene->AddComponent<TimeScaleComponent>();
    scene->AddComponent<GameStatsComponent>();
    scene->AddComponent<UnitComponent>();
    scene->AddComponent<PlayerInfoComponent>();
    scene->AddComponent<NumericalCalculationComponent>();
    Player(argc > 2 ? std::atof(argv[2]) : 25, argc > 3).Play();
    Seams() = {};
    std::fflush(stdout);
    std::_Exit(0);  // the game need not be taken apart
}
