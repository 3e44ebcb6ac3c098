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

#include "config/rows/app.h"
#include "config/rows/equipment.h"
#include "config/rows/flying_object.h"
#include "config/rows/gate.h"
#include "config/rows/ocean_trade.h"
#include "config/rows/offer.h"
#include "config/rows/producer.h"
#include "config/rows/quest.h"
#include "config/rows/research.h"
#include "config/rows/reward.h"
#include "config/rows/season.h"
#include "config/rows/station.h"
#include "config/rows/store.h"
#include "config/rows/turntable.h"
#include "config/rows/vehicle.h"
#include "config/rows/world.h"
#include "config/schema/row_type.h"
#include "economy/season.h"
#include "features/types.h"
#include "framework/systems/code_loader.h"
#include "framework/time/time_scale_component.h"
#include "model/economy/formulas.h"
#include "model/economy/numeric_helper.h"
#include "model/economy/wallet.h"
#include "model/feature_context.h"
#include "model/kit/feature.h"
#include "model/kit/level.h"
#include "model/logistics/cargo_hub.h"
#include "model/logistics/unit.h"
#include "model/production/producer_component.h"
#include "model/production/production_process.h"
#include "model/production/speed_road.h"
#include "model/seams.h"
#include "model/world/production_line.h"
#include "model/world/vehicle.h"
#include "started_game.h"

using namespace Corvane;

namespace {

namespace Habits {
constexpr double guideSeconds = 100;
constexpr double firstSession = 30 * 60;
constexpr double session = 7.5 * 60;
constexpr double newWorldSession = 60 * 60;  // a new world keeps her longer
constexpr double sessionHours[] = {8, 12.5, 16, 19.5, 22};
constexpr double secondsPerPurchase = 4;  // as tools/playtest.py needs: going there, collecting money in between
constexpr double patience = 40;           // seconds she waits for something new rather than buy a level
constexpr double offlineFactor = 2;       // now and then she watches the film that multiplies it
constexpr int rebuildsPerSession = 2;     // each costs a film
constexpr int workshopsForFilms = 1;      // in each session, of those that she can't pay
constexpr int projectsForFilms = 1;       // in each session, of those that she can't pay
constexpr double lureOfStars = 5;         // a producer's first star is worth more to her than it earns
constexpr int suitcase = 2;               // what she buys for gems
constexpr int containersPerPortGame = 75;
constexpr int shipsPerPortGame = 20;
constexpr int helicoptersPerSession = 1;
}  // namespace Habits

// Who watches none rebuilds for tickets or gems, and has nothing else that films bring.
bool watchesFilms = true;

// The way to the hub, as content/tables/README.md lays a world out.
constexpr double lineHeight = 9;
constexpr double speedRoadShare = 0.3;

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

std::string NameOf(const Producer& producer) {
    return TextOf(producer.DocData().Title);
}

// What each feature gate opens: the tables that name it.
std::map<int, std::string> NamesOfGates() {
    std::map<int, std::string> names;
    for (const ConfigTable* table : Config().All()) {
        std::string owner(table->ShortName().substr(2));
        if (owner.ends_with("Config")) owner.resize(owner.size() - 6);
        for (const FieldType& field : table->Row().fields) {
            const auto namesGate = [](const FieldRule& rule) {
                return rule.kind == FieldRule::RowOf && rule.table == "TbFeature";
            };
            if (std::ranges::none_of(field.rules, namesGate)) continue;
            for (int row = 0; row < table->Count(); ++row) {
                std::string& name = names[IntIn(field.In(table->At(row)))];
                if (name.find(owner) == name.npos) name += (name.empty() ? "" : ", ") + owner;
            }
        }
    }
    return names;
}

// What happened and when, and how long nothing did.
class Diary {
public:
    explicit Diary(bool tellsAll) : tellsAll(tellsAll) {}

    double clock = 0;   // seconds since the first start
    double played = 0;  // seconds in the game
    double income = 0;

    void Pass(double seconds) {
        clock += seconds;
        played += seconds;
    }

    void Note(const std::string& text) {
        const double gap = played - lastNote;
        if (IsFirstSession()) {
            longestEarlyGap = std::max(longestEarlyGap, gap);
        } else if (gap > longestGap) {
            longestGap = gap;
            nextAfterGap = text;
        }
        lastNote = played;
        if (!tellsAll && !IsFirstSession()) return;
        Print(text);
    }

    void Headline(const std::string& text) {
        Note(text);
        if (!tellsAll && !IsFirstSession()) Print(text);
    }

    void ReportGaps() const {
        std::printf("\nlongest time without anything new: %.1f min in the first half hour, %.0f min later (then: %s)\n",
                    longestEarlyGap / 60, longestGap / 60, nextAfterGap.c_str());
    }

private:
    bool IsFirstSession() const { return played <= Habits::firstSession; }
    void Print(const std::string& text) const {
        std::printf("day %4.1f  %6.1f min  %8s/s  %s\n", 1 + clock / 86400, played / 60, Short(income).c_str(),
                    text.c_str());
    }

    bool tellsAll;
    double lastNote = 0;
    double longestEarlyGap = 0;
    double longestGap = 0;
    std::string nextAfterGap;
};

// What really reaches the hubs of a world, where the game's own figure is what its workshops could make.
struct Freight {
    double loads = 0;  // per second
    double income = 0;

    explicit Freight(const World& world) {
        auto hubs = CargoHubHelper::GetComponent(world);
        const float unloadTime = CargoHubSystem::GetUnloadTime(*hubs->chidDict.Get(hubs->firstChildId));
        for (auto& producer : ProducerHelper::GetUnlocked(world)) {
            if (!ProducerSystem::IsManualAvailable(*producer)) continue;
            const double rate = Rate(*producer, world, unloadTime);
            loads += rate;
            income += rate * Price(*producer);
        }
        const double capacity = Capacity(*hubs);
        if (loads <= capacity) return;
        income *= capacity / loads;
        loads = capacity;
    }

private:
    static double Price(const Producer& producer) {
        const DocProducerConfig& config = *Config().TbProducerConfig;
        const bool isFine = ProducerSystem::GetLevel(producer) >= producer.DocData().PerfectFeatureLevel;
        const double extra = isFine ? config.PerfectProbability * config.PerfectItemPriceMul : 0;
        return (1 + extra) * Formulas::GetIncome(producer);
    }

    // Loads per second: the workshop may be the limit, or its vehicles.
    static double Rate(const Producer& producer, const World& world, double unloadTime) {
        const double load = 1 / ProductionFormulas::GetProductionSpeed(producer);
        const int line = ProducerSystem::GetProductionLine(producer)->ConfigId() - world.DocData().ProductionLineId + 1;
        double drive = lineHeight * line / VehicleSystem::GetSpeed(*producer.vehicles.at(0));
        const auto& roads = producer.GetComponent<SpeedRoadComponent>()->chidDict;
        if (roads.Count() > 0 && (*roads.begin())->isUnlock) {
            drive *= 1 - speedRoadShare + speedRoadShare / Config().TbVehicleConfig->SpeedUpMul;
        }
        if (producer.DocData().NeedDispatch) drive += 2 * Config().TbDispatchConfig->DispatchTime;
        return std::min(1 / load, producer.vehicleCount / (load + drive + unloadTime));
    }

    static double Capacity(const CargoHubComponent& hubs) {
        double capacity = 0;
        for (auto& hub : hubs.chidDict) {
            if (!CargoHubSystem::IsManualAvailable(*hub)) continue;
            const auto isOpen = [](auto& point) { return point->isUnlock; };
            const auto points = std::ranges::count_if(hub->unloadPointDict, isOpen);
            capacity += static_cast<double>(points) / CargoHubSystem::GetUnloadTime(*hub);
        }
        return capacity;
    }
};

// Gems, coins and what they buy; quests and achievements, which bring most of them.
class Extras {
public:
    Extras(Diary& diary, const std::set<int>& openGates) : diary(diary), openGates(openGates) {
        Seams().researchSum = [this](World&, ResearchItemType type, int condition) {
            return bonuses[{type, condition}];
        };
        Seams().ceoTotalRevenue = [this] { return EquipmentRevenue(); };
    }

    void EnterWorld(const Ref<World>& entered) {  // its achievements count anew
        world = entered;
        collected = loads = 0;
    }

    Ref<World> world;
    int gems = 0;
    int tickets = 0;  // each stands in for a film
    int gemsEarned = 0;
    int coinsEarned = 0;
    int questsDone = 0;

    void CountIncome(double money) {
        collected += money;
        if (ClaimAchievements()) Spend();
        Progress(QuestType::Income, money);
    }
    void CountLoads(double count) {
        loads += count;
        Progress(QuestType::Transportation, count);
    }

    void Progress(QuestType type, double amount) {
        const DocQuest* current = Config().TbQuest.GetOrDefault(quest);
        if (!current || current->Type != type) return;
        progress += amount;
        if (progress < current->Count * (type == QuestType::GameTime ? 60 : 1)) return;
        progress = 0;
        quest = current->NextId;
        ++questsDone;
        diary.Note("quest " + std::to_string(current->Id) + ": " + TextOf(current->Info));
        Grant(current->Reward.Type, current->Reward.Count);
        Spend();
    }

    // What the open features give to somebody who looks in on them.
    void TakeGifts(double days) {
        const Tables& tables = Config();
        Gifts daily;
        if (IsOpen(tables.TbInGameStoreConfig->InGameStoreFeatureId)) {
            daily.Add(ERewardType::Gem, tables.TbInGameStoreConfig->DailyGemReward);
        }
        if (IsOpen(tables.TbTurntableConfig->FeatureId)) {
            const DocTurntable& wheel = tables.TbTurntableReward.Get(tables.TbTurntableConfig->LuckyTurntableId);
            daily.Add(ERewardType::Gem, wheel.Rewards.at(0).Reward.Count);
        }
        if (IsOpen(tables.TbFlyingObjectConfig->FlyingObjectFeatureId)) {  // two small crates
            for (const auto& [type, count] : tables.TbFlyingObjectConfig->SBAirDropRewards) daily.Add(type, 2 * count);
        }
        if (IsOpen(tables.TbOceanTradeConfig->FeatureId)) {  // one game
            const DocOceanTradeConfig& port = *tables.TbOceanTradeConfig;
            const int points = Habits::containersPerPortGame;
            daily.Add(ERewardType::Gem, points / port.GetGemMaxPoint * port.RewardGemCount);
            daily.Add(ERewardType::Coin, points / port.RedDeliver * port.RedDeliverCoinReward);
            Progress(QuestType::TradeComplete, Habits::shipsPerPortGame * days);
        }
        if (watchesFilms && IsOpen(tables.TbResearchAd.DataList()[0].FeatureId)) {
            daily.Add(ERewardType::Coin, tables.TbResearchConfig->CoinRewardCount);
        }
        gifts.gems += daily.gems * days;
        gifts.coins += daily.coins * days;
        Grant(ERewardType::Gem, static_cast<int>(gifts.gems));
        Grant(ERewardType::Coin, static_cast<int>(gifts.coins));
        gifts.gems -= std::floor(gifts.gems);
        gifts.coins -= std::floor(gifts.coins);
        Spend();
    }

    // What she does once a day, and what at every session.
    void BeginDay() {
        if (IsOpen(Config().TbOceanTradeConfig->FeatureId)) Season::Count(TaskType::OceanTrade);
        if (IsOpen(Config().TbTurntableConfig->FeatureId)) Season::Score(DevEvaluationPointType::Turntable);
    }
    void BeginSession() {
        if (watchesFilms) ResearchForFilms();
        if (!IsOpen(Config().TbFlyingObjectConfig->FlyingObjectFeatureId)) return;
        Season::Count(TaskType::FlyObject, Habits::helicoptersPerSession);
        Season::Score(DevEvaluationPointType::Helicopter, Habits::helicoptersPerSession);
    }

    // What the open pages of the world's research offer for that currency, cheapest first.
    std::vector<const DocResearchItem*> Projects(CurrencyType currency) const {
        std::vector<const DocResearchItem*> offers;
        if (!IsOpen(Config().TbResearchConfig->ResearchFeatureId)) return offers;
        const DocResearch& tree = Config().TbResearch.Get(world->DocData().ResearchId);
        float missing = -experience.at(tree.Id);
        for (int pageId = tree.PageStartId; pageId <= tree.PageEndId && missing <= 0; ++pageId) {
            const DocResearchPage& page = Config().TbResearchPage.Get(pageId);
            for (int id = page.ItemStartId; id <= page.ItemEndId; ++id) {
                const DocResearchItem& item = Config().TbResearchItem.Get(id);
                if (item.CostType == currency && !researched.contains(id)) offers.push_back(&item);
            }
            missing += page.TotalExp;
        }
        return offers;
    }
    void Learn(const DocResearchItem& item) {
        researched.insert(item.Id);
        experience[world->DocData().ResearchId] += item.Exp;
        BonusOf(item) += item.AddValue;
        diary.Note("research " + std::to_string(item.Id) + ": " + TextOf(item.Title));
        Progress(QuestType::Research, 1);
        Season::Count(TaskType::Research);
        Season::Score(DevEvaluationPointType::Research);
    }
    float& BonusOf(const DocResearchItem& item) { return bonuses[{item.Type, item.Condition}]; }

    // A piece of the collection, which she claims at once.
    void Collect(const Producer& producer) {
        const int item = producer.DocItem().Id, level = ProducerSystem::GetReset(producer);
        for (const DocIllustrated& piece : Config().TbIllustrated.DataList()) {
            if (piece.ItemId == item && piece.Level == level) pieceValues[world->ConfigId()] += piece.RewardValue;
        }
        int& points = pieceValues[world->ConfigId()];
        if (points < Config().TbIllustratedConfig->IllustratedFinishProgressValue) return;
        points -= Config().TbIllustratedConfig->IllustratedFinishProgressValue;
        Grant(ERewardType::Gem, Config().TbIllustratedConfig->IllustratedFinishProgressReward);
    }

    void Take(const std::vector<DocReward>& rewards) {
        for (const DocReward& reward : rewards) Grant(reward.Type, reward.Count);
        if (!rewards.empty()) Spend();
    }

private:
    struct Gifts {
        double gems = 0;
        double coins = 0;
        void Add(ERewardType type, double count) {
            if (type == ERewardType::Gem) gems += count;
            if (type == ERewardType::Coin) coins += count;
        }
    };

    bool IsOpen(int gate) const { return openGates.contains(gate); }

    void Grant(ERewardType type, int count) {
        if (type == ERewardType::Money) NumericHelper::AddCurrency({CurrencyType::Money, static_cast<double>(count)});
        if (type == ERewardType::Gem) gems += count, gemsEarned += count;
        if (type == ERewardType::Coin) {
            coins += count, coinsEarned += count;
            Season::Count(TaskType::Coin, count);
        }
        if (type == ERewardType::AdTicket) tickets += count;
        if (type == ERewardType::Suitcase) OpenSuitcase();
    }

    void Spend() {
        if (IsOpen(Config().TbResearchConfig->ResearchFeatureId)) Research();
        const int price = Config().TbSuitcase.Get(Habits::suitcase).Cost;
        const int keptForRebuild = watchesFilms ? 0 : Config().TbProducerReset.DataList().back().ResetCost;
        while (IsOpen(Config().TbSuitcaseConfig->FeatureId) && gems >= price + keptForRebuild) {
            gems -= price;
            diary.Headline("suitcase for " + std::to_string(price) + " gems");
            OpenSuitcase();
        }
    }

    void Research() {
        for (const DocResearchItem* item : Projects(CurrencyType::Coin)) {
            if (item->CostCoin > coins) break;
            coins -= item->CostCoin;
            Learn(*item);
        }
        for (const DocResearchItem* item : Projects(CurrencyType::Gem)) {
            if (item->CostGem > gems) break;
            gems -= item->CostGem;
            Learn(*item);
        }
    }

    // The window offers four of each page. What costs most is worth the film.
    void ResearchForFilms() {
        constexpr std::size_t offered = 4;
        for (int i = 0; i < Habits::projectsForFilms; ++i) {
            std::vector<const DocResearchItem*> projects = Projects(CurrencyType::Coin);
            if (projects.size() > offered) projects.resize(offered);
            if (projects.empty()) projects = Projects(CurrencyType::Money);
            if (projects.empty()) return;
            Learn(*(projects.size() > offered ? projects[offered - 1] : projects.back()));
        }
    }

    void OpenSuitcase() {
        Season::Score(DevEvaluationPointType::CardDraw);
        for (const DocSuitcaseReward& reward : Config().TbSuitcase.Get(Habits::suitcase).Rewards) {
            pieces += reward.Probability * reward.Count * std::pow(3, static_cast<int>(reward.Type) - 1);
        }
    }

    float EquipmentRevenue() const {
        constexpr int slots = 3;
        if (pieces < slots) return 0;
        const int quality = 1 + static_cast<int>(std::log(pieces / slots) / std::log(3));
        return slots * Config().TbLevelRevenue.Get(QualityType{std::min(quality, 11)}).BaseRevenueValue;
    }

    bool ClaimAchievements() {
        const std::size_t before = claimed.size();
        if (!IsOpen(Config().TbAchievementConfig->AchievementFeatureId)) return false;
        for (int id = world->DocData().AchievementStartId; id <= world->DocData().AchievementEndId; ++id) {
            const DocAchievement& row = Config().TbAchievement.Get(id);
            const double target = row.AchievementPoint * std::pow(10, row.AchievementPointUnit);
            if (claimed.contains(id) || Reached(row.Type) < target) continue;
            claimed.insert(id);
            diary.Note("achievement: " + TextOf(row.Title));
            for (const DocReward& reward : row.Rewards) Grant(reward.Type, reward.Count);
        }
        return claimed.size() > before;
    }

    double Reached(AchievementItemType type) const {
        if (type == AchievementItemType::Income) return collected;
        if (type == AchievementItemType::Transport) return loads;
        const auto isStarted = [](auto& producer) { return ProducerSystem::IsManualAvailable(*producer); };
        return static_cast<double>(std::ranges::count_if(ProducerHelper::GetAll(*world), isStarted));
    }

    Diary& diary;
    const std::set<int>& openGates;
    std::map<std::pair<ResearchItemType, int>, float> bonuses;
    std::set<int> researched;
    std::map<int, float> experience = {{1, 0}, {2, 0}, {3, 0}};  // by tree
    std::set<int> claimed;
    std::map<int, int> pieceValues;  // towards the next gems, by world
    Gifts gifts;                     // the parts of a gem or coin that are still to come
    int coins = 0;
    double pieces = 0;  // equipment, counted in common pieces: three of a quality make one of the next
    double collected = 0;
    double loads = 0;
    int quest = Config().TbQuestConfig->FirstQuest;
    double progress = 0;
};

class Player {
public:
    Player(double days, bool tellsAll) : days(days), diary(tellsAll), extras(diary, openGates) {
        Seams().sideBarBoost = [this](ESideBarAdType type) -> std::optional<float> {
            if (type != ESideBarAdType::DoubleIncome || diary.played >= boostEnd) return {};
            return Config().TbSideBarAd.Get(static_cast<int>(type)).RewardValue;
        };
    }

    void Play() {
        worlds = Root::Instance().Scene()->AddComponent<WorldComponent>();
        EnterWorld(WorldComponentSystem::GetCurrent(*worlds));
        diary.Pass(Habits::guideSeconds);
        PlaySession(Habits::firstSession - Habits::guideSeconds);
        for (int day = 0; day < days; ++day) {
            for (double hour : Habits::sessionHours) {
                const double away = (day * 24 + hour) * 3600 - diary.clock;
                if (away <= 0) continue;
                if (hour == Habits::sessionHours[0]) BeginDay();
                Return(away);
                PlaySession(Habits::session);
            }
            std::printf("--- day %d: %s/s, %d quests, %d gems and %d coins earned, %s, %.0f min played\n", day + 1,
                        Short(diary.income).c_str(), extras.questsDone, extras.gemsEarned, extras.coinsEarned,
                        season.Report().c_str(), diary.played / 60);
        }
        diary.ReportGaps();
    }

private:
    struct Purchase {
        double cost = 0;
        double gain = 0;  // of income
        std::function<void()> buy;
    };

    void BeginDay() {
        season.BeginDay();
        extras.BeginDay();
    }

    void Return(double away) {
        diary.clock += away;
        const OfflineRevenueConfig& offline = *Config().TbOfflineRevenueConfig;
        const double counted = std::min<double>(away, offline.OfflineRevenueMaxDuration);
        const double periods = std::floor(counted / offline.OfflineRevenueCalDuration);
        const double perPeriod = Formulas::GetTotalIncomeInSecond() * offline.OfflineRevenueMul;
        const double factor = watchesFilms ? Habits::offlineFactor : 1;
        NumericHelper::AddCurrency({CurrencyType::Money, perPeriod * periods * factor});
        extras.TakeGifts(away / 86400);
        const DocSideBarAd& boost = Config().TbSideBarAd.Get(static_cast<int>(ESideBarAdType::DoubleIncome));
        extras.BeginSession();
        if (!watchesFilms || !openGates.contains(boost.FeatureId)) return;
        boostEnd = diary.played + boost.RewardDuration;
        Season::Count(TaskType::WatchAd);
    }

    void PlaySession(double seconds) {
        sessionEnd = diary.played + seconds;
        rebuildsLeft = Habits::rebuildsPerSession;
        workshopsLeft = Habits::workshopsForFilms;
        // A rebuild for gems raises the level's limit only when the game starts again.
        for (auto& producer : ProducerHelper::GetAll(*world)) ProducerProductionProcessSystem::SetMaxLevel(*producer);
        while (diary.played < sessionEnd) {
            FinishBuilds();
            Spend();
            Pass(std::min(Habits::secondsPerPurchase, sessionEnd - diary.played));
        }
    }

    void Pass(double seconds) {
        const Freight freight(*world);
        diary.income = freight.income;
        NumericHelper::AddCurrency({CurrencyType::Money, freight.income * seconds});
        extras.CountIncome(freight.income * seconds);
        extras.CountLoads(freight.loads * seconds);
        extras.Progress(QuestType::GameTime, seconds);
        season.CountLoads(freight.loads * seconds, Config().TbProducerConfig->PerfectProbability);
        season.Pass(seconds);
        extras.Take(season.Claim());
        diary.Pass(seconds);
    }

    // Something new comes first when it can be had soon; else what pays for itself fastest.
    void Spend() {
        const std::optional<Purchase> fresh = NextNewThing();
        const double money = NumericHelper::GetMoney();
        if (fresh && fresh->cost <= money) return fresh->buy();
        const double wait = fresh ? (fresh->cost - money) / std::max(diary.income, 1e-9) : 1e300;
        if (wait < Habits::patience) return;

        const Purchase* best = nullptr;
        const std::vector<Purchase> improvements = Improvements();
        for (const Purchase& option : improvements) {
            if (option.cost > money || option.gain <= 0) continue;
            const auto worth = [](const Purchase& each) { return std::pair(-each.cost / each.gain, each.gain); };
            if (!best || worth(option) > worth(*best)) best = &option;
        }
        const bool hasLevels = std::ranges::any_of(ProducerHelper::GetUnlocked(*world), [&](const auto& producer) {
            return !ProducerSystem::IsMax(*producer) || (ProducerSystem::CanReset(*producer) && CanRebuild(*producer));
        });
        if (!hasLevels) extras.Progress(QuestType::UpgradeProducer, 1e9);  // as the game lets her off
        // What takes longer to pay for itself only delays the new thing.
        if (best && best->cost / best->gain <= std::max(wait, Habits::patience * 10)) best->buy();
    }

    std::optional<Purchase> NextNewThing() {
        std::vector<Purchase> offers;
        const auto offer = [&](const CurrencyInfo& price, std::function<void()> buy) {
            offers.push_back({.cost = price.doubleValue, .buy = std::move(buy)});
        };
        const double money = NumericHelper::GetMoney();
        for (auto& producer : ProducerHelper::GetAll(*world)) {
            if (ProducerSystem::IsUnlock(*producer)) continue;
            if (!ProducerSystem::IsPreAllManual(*producer) || !ProducerSystem::IsPreReachLevel(*producer)) break;
            const CurrencyInfo price = ProducerSystem::GetUnlockCost(*producer);
            const bool isForFilm = price.doubleValue > money && (watchesFilms ? workshopsLeft : extras.tickets) > 0;
            offer(isForFilm ? CurrencyInfo{} : price, [this, producer, isForFilm] {
                auto line = ProducerSystem::GetProductionLine(*producer);
                auto& workshops = *line->GetComponent<ProducerComponent>();
                if (isForFilm) {
                    --(watchesFilms ? workshopsLeft : extras.tickets);
                    ProducerSystem::DoUnlock(*producer, workshops);
                } else if (!ProducerSystem::Unlock(*producer, workshops)) {
                    return;
                }
                Build(producer);
                BeginNextLine(*line);
            });
            break;
        }
        for (auto& hub : CargoHubHelper::GetComponent(*world)->chidDict) {
            if (CargoHubSystem::IsUnlock(*hub) || !CargoHubSystem::IsActivate(*hub)) continue;
            offer(CargoHubSystem::GetUnlockCost(*hub), [this, hub = Ref<CargoHub>(hub)] {
                if (CargoHubSystem::Unlock(*hub)) Build(hub);
            });
        }
        if (auto road = ProducerHelper::GetCanUnlockSpeedRoad(*world); road && !road->DocData().IsAdUnlock) {
            offer(SpeedRoadSystem::GetUnlockCost(*road), [this, road] {
                if (SpeedRoadSystem::Unlock(*road)) diary.Headline("speed road " + std::to_string(road->configId));
            });
        }
        if (auto next = WorldComponentSystem::GetCurrentNext(*worlds); next && FeatureSystem::IsActivate(*next)) {
            offer(WorldSystem::GetUnlockCost(*next), [this, next] {
                if (!WorldComponentSystem::UnlockChild(*worlds, next->ConfigId())) return;
                WorldComponentSystem::SetLastUnlockAsCurrent(*worlds);
                EnterWorld(next);
            });
        }
        if (offers.empty()) return {};
        return std::ranges::min(offers, {}, &Purchase::cost);
    }

    std::vector<Purchase> Improvements() {
        std::vector<Purchase> options;
        const double income = Freight(*world).income;
        const auto gainOf = [&](int& number) {
            number++;
            const double gain = Freight(*world).income - income;
            number--;
            return gain;
        };
        for (auto& producer : ProducerHelper::GetUnlocked(*world)) {
            if (!ProducerSystem::IsManualAvailable(*producer)) continue;
            if (ProducerSystem::CanReset(*producer)) {
                if (CanRebuild(*producer)) {
                    int& resets = producer->GetComponent<WrapResetComponent>()->reset;
                    options.push_back({0, gainOf(resets), [this, producer] { Rebuild(*producer); }});
                }
            } else if (!ProducerSystem::IsMax(*producer)) {
                int& level = producer->GetComponent<WrapLevelComponent>()->level;
                const bool hasStar = level >= Config().TbProducerConfig->ProducerStarInterval;
                options.push_back({ProducerSystem::GetLevelUpCost(*producer).doubleValue,
                                   gainOf(level) * (hasStar ? 1 : Habits::lureOfStars),
                                   [this, producer] { LevelUp(*producer); }});
            }
            if (!ProducerSystem::IsVehicleMax(*producer)) {
                options.push_back({ProducerSystem::GetAddVehicleCost(*producer).doubleValue,
                                   gainOf(producer->vehicleCount), [this, producer] { AddVehicle(*producer); }});
            }
        }
        for (const DocResearchItem* project : extras.Projects(CurrencyType::Money)) {
            float& bonus = extras.BonusOf(*project);
            bonus += project->AddValue;
            const double gain = Freight(*world).income - income;
            bonus -= project->AddValue;
            options.push_back({project->Cost, gain, [this, project] { Research(*project); }});
        }
        return options;
    }

    void Research(const DocResearchItem& project) {
        if (NumericHelper::CostCurrency({CurrencyType::Money, project.Cost})) extras.Learn(project);
    }

    void LevelUp(Producer& producer) {
        const ProducerSystem::LevelUpResult result = ProducerSystem::LevelUp(producer);
        if (!result.isLevelUp) return;
        if (result.isStar) {
            diary.Note(NameOf(producer) + ": star at level " + std::to_string(ProducerSystem::GetLevel(producer)));
        }
        extras.Progress(QuestType::UpgradeProducer, 1);
        OpenGates(producer);
    }

    bool CanRebuild(const Producer& producer) const {
        if (watchesFilms) return rebuildsLeft > 0;
        return extras.tickets > 0 || extras.gems >= ProducerSystem::GetResetCost(producer).value;
    }
    void Rebuild(Producer& producer) {
        if (watchesFilms) Season::Count(TaskType::WatchAd);
        if (watchesFilms || extras.tickets > 0) {
            ProducerSystem::DoReset(producer);
            --(watchesFilms ? rebuildsLeft : extras.tickets);
        } else {
            const CurrencyInfo price = ProducerSystem::GetResetCost(producer);
            extras.gems -= price.value;
            NumericHelper::AddCurrency(price);
            ProducerSystem::Reset(producer);
        }
        extras.Collect(producer);
        diary.Headline(NameOf(producer) + " rebuilt to stage " + std::to_string(ProducerSystem::GetReset(producer)));
    }

    void AddVehicle(Producer& producer) {
        if (!ProducerSystem::MoneyAddVehicle(producer)) return;
        diary.Note(NameOf(producer) + ": vehicle " + std::to_string(producer.vehicleCount));
    }

    void EnterWorld(const Ref<World>& entered) {
        world = entered;
        extras.EnterWorld(entered);
        sessionEnd = std::max(sessionEnd, diary.played + Habits::newWorldSession);
        diary.Headline("WORLD " + TextOf("world/" + std::to_string(entered->ConfigId())));
        WorldSystem::UnlockAllProductionLine(*entered);
        WorldSystem::UnlockFirstChild(*entered);
        Build(ProducerHelper::GetFirst(*entered));
        FinishBuilds();
    }

    template <class Building>
    void Build(const Ref<Building>& building) {
        const DocAvailable& build = Config().TbAvailable.Get(building->DocData().AvailableId);
        builds.emplace(diary.played + build.CostTime / 1000.0, [this, building] { Start(*building); });
    }

    void BeginNextLine(const ProductionLine& line) {
        auto next =
            ProductionLineComponentSystem::GetChild(*line.GetParent<ProductionLineComponent>(), line.DocData().NextId);
        bool wasUnlocked = !next || ProductionLineSystem::IsUnlock(*next);
        WorldSystem::UnlockAllProductionLine(*world);
        if (!wasUnlocked && ProductionLineSystem::IsUnlock(*next)) Build(next);
    }

    void FinishBuilds() {
        while (!builds.empty() && builds.begin()->first <= diary.played) {
            const auto start = std::move(builds.begin()->second);
            builds.erase(builds.begin());
            start();
        }
    }

    void Start(Producer& producer) {
        if (!ProducerSystem::IsAvailable(producer)) ProducerSystem::OnAdAvailable(producer);
        ProducerSystem::ManualAvailable(producer);
        Season::Score(DevEvaluationPointType::Unlock);
        extras.Collect(producer);
        diary.Headline("** " + NameOf(producer));
        OpenGates(producer);
    }

    void Start(ProductionLine& line) {
        if (!ProductionLineSystem::IsAvailable(line)) ProductionLineSystem::OnAdAvailable(line);
        ProductionLineSystem::ManualAvailable(line);
        diary.Headline("** line " + std::to_string(line.ConfigId()));
    }

    void Start(CargoHub& hub) {
        if (!CargoHubSystem::IsAvailable(hub)) CargoHubSystem::OnAdAvailable(hub);
        CargoHubSystem::ManualAvailable(hub);
        Season::Score(DevEvaluationPointType::Unlock);
        diary.Headline("** cargo hub " + std::to_string(hub.configId));
    }

    void OpenGates(Producer& producer) {
        FeatureContext::FeatureActivateByProducer(producer);
        season.Offer(producer);
        const int level = ProducerSystem::GetLevel(producer);
        for (const DocFeature& gate : Config().TbFeature.DataList()) {
            if (producer.DocData().Id < gate.ActiveId || level < gate.ActiveValue) continue;
            if (openGates.insert(gate.Id).second) diary.Headline("opens: " + gateNames[gate.Id]);
        }
    }

    double days;
    Diary diary;
    std::set<int> openGates;
    std::map<int, std::string> gateNames = NamesOfGates();
    Extras extras;
    Season season;
    Ref<WorldComponent> worlds;
    Ref<World> world;
    std::multimap<double, std::function<void()>> builds;  // by the time they end
    double boostEnd = 0;
    double sessionEnd = 0;
    int rebuildsLeft = 0;
    int workshopsLeft = 0;
};

}  // namespace

int main(int argc, char** argv) {
    if (argc < 2 || argc > 5) {
        std::cerr << "usage: economy CONTENT_FOLDER [DAYS [all] [nofilms]]\n";
        return 2;
    }
    const std::set<std::string> options(argv + std::min(argc, 3), argv + argc);
    watchesFilms = !options.contains("nofilms");
    if (!UseTablesOf(argv[1])) return 1;
    auto start = StartGame({.listTypes =
                                [](Types& types) {
                                    ListToolTypes(types);
                                    RegisterFeatureTypes(types);
                                },
                            .listEvents = Season::ListEvents});
    auto scene = SceneOfAPlayer();
    scene->AddComponent<NumericalCalculationComponent>();
    Player(argc > 2 ? std::atof(argv[2]) : 25, options.contains("all")).Play();
    std::fflush(stdout);
    std::_Exit(0);  // the game need not be taken apart
}
