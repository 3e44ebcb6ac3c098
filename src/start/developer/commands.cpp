/*
 * Carries out developer commands, which change the state of the game or put a window or widget on
 * show. RunDeveloperCommand finds the name in the table near the end and calls its function with
 * the root's scene and the rest of the input as one text, which each function reads in its own
 * way. A name that leads to nothing usually throws KeyMissing, while several commands do nothing
 * if the page, item or quest they work on is absent. ReadAmount stands apart from the table and
 * reads whole numbers with a unit symbol.
 */
#include "start/developer/commands.h"

#include <algorithm>
#include <cctype>
#include <charconv>
#include <cmath>
#include <limits>
#include <sstream>

#include "config/rows/app.h"
#include "config/rows/item.h"
#include "config/rows/vehicle.h"
#include "config/tables.h"
#include "features/battle_pass/battle_pass.h"
#include "features/battle_pass/battle_pass_task.h"
#include "features/equipment/ceo.h"
#include "features/equipment/suitcase.h"
#include "features/flying_objects/flying_object_component.h"
#include "features/guide/guide.h"
#include "features/progression/quest.h"
#include "features/research/research.h"
#include "features/store/ad_sdk_wrapper.h"
#include "features/store/side_bar_information.h"
#include "framework/entity/root.h"
#include "framework/systems/entity_event_system.h"
#include "host/assets/template.h"
#include "model/economy/numeric_helper.h"
#include "model/economy/wallet.h"
#include "model/world/item.h"
#include "model/world/vehicle.h"
#include "publisher/ads/ad_manager.h"
#include "publisher/purchases/purchase_service.h"
#include "publisher/services/stand_ins/stand_in.h"
#include "shell/global.h"
#include "shell/l10n.h"
#include "start/daily_midnight_cycle.h"
#include "ui/framework/window.h"

namespace Corvane {

namespace {

// What is no number counts as the greatest one.
template <class Number>
Number ReadNumber(const std::string& text) {
    constexpr Number greatest = std::numeric_limits<Number>::max();
    Number number{};
    // from_chars skips no blanks and takes no plus sign, so " 5" and "+5" are no numbers here.
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    // The whole text must be used up: "12x" stops at the x and fails. Too large a value sets the
    // error, so "3000000000" read as an int gives 2147483647.
    bool isNumber = error == std::errc() && end == text.data() + text.size();
    // from_chars accepts "inf" and "nan" for a double; the finite test turns those into the
    // greatest number as well.
    return isNumber && std::isfinite(static_cast<double>(number)) ? number : greatest;
}

// With the setter as a template argument each instance is a plain function of the signature the
// command table needs. Number must match the setter's parameter, double for money and int for the
// others.
template <class Number, void (*Set)(PlayerInfoComponent&, Number)>
void SetBalance(EntityScene& scene, const std::string& text) {
    Set(*scene.GetComponent<PlayerInfoComponent>(), ReadNumber<Number>(text));
}

void DailySkip(EntityScene& scene, const std::string&) {
    auto day = scene.GetComponent<TimeCycleComponent>()->GetComponent<DailyMidnightCycleComponent>();
    // Ends the day without looking at the clock: the event is published and the timer starts again
    // towards the coming midnight, which will publish it once more.
    DailyMidnightCycleComponentSystem::FinishAction(*day);
}

void SpawnInformation(EntityScene& scene, const std::string&) {
    SideBarInformationComponentSystem::Spawn(*scene.GetComponent<SideBarInformationComponent>(), false);
}

void SkipGuide(EntityScene& scene, const std::string&) {
    GuideComponentSystem::FinishAllGuide(*scene.GetComponent<GuideComponent>());
}

// In the order in which they came to life; the first is number 1.
Ref<Entity> FindEntity(const std::string& type, std::size_t number) {
    std::vector<Entity*> found;
    for (const auto& [_, entity] : Root::Instance().AllEntities()) {
        if (entity->Type().name == type) found.push_back(entity);
    }
    // The order of AllEntities is not relied on; sorting by InstanceId gives the order of
    // creation.
    std::ranges::sort(found, {}, &Entity::InstanceId);
    // Zero is tested first, as number - 1 would wrap around. With three entities of the type, 2
    // picks found[1], while 0 and 4 throw.
    if (number == 0 || number > found.size()) throw Host::KeyMissing("no " + type + " " + std::to_string(number));
    return Ref<Entity>(*found[number - 1]);
}

// "UIWorldUnlock World 2": what to show, and what it is about, if anything.
struct Shown {
    std::string name;
    Ref<Entity> context;
};
Shown ReadShown(const std::string& text) {
    std::istringstream words(text);
    std::string name, type;
    std::size_t number = 1;
    // Words that are absent leave their variables alone, so "UIWorldUnlock World" means number 1.
    // A third word that is no number sets it to 0, which FindEntity rejects.
    words >> name >> type >> number;
    // Without a type there is no search and the context stays empty, as for "UISetting".
    return {name, type.empty() ? nullptr : FindEntity(type, number)};
}

void ShowWindow(EntityScene&, const std::string& text) {
    Shown shown = ReadShown(text);
    if (!UIComponentSystem::ShowWindow(shown.name, shown.context)) throw Host::KeyMissing("no window " + shown.name);
}

// That window only stands while a rush order is on its way, so it gets one that never arrives.
void ShowRush(EntityScene& scene, const std::string&) {
    auto vehicle = scene.AddChild<Vehicle>(Config().TbVehicle.DataList().front().Id);
    // The item has to be on the vehicle first, because the next two calls reach it through
    // vehicle->item.
    VehicleSystem::AddItem(*vehicle, scene.AddChild<Item>(Config().TbItem.DataList().front().Id));
    ItemSystem::SetPrice(*vehicle->item, 1250);
    ItemSystem::SetRush(*vehicle->item, true);
    VehicleSystem::StartRush(*vehicle);
    UIComponentSystem::ShowWindow("UIRush", vehicle);
}

// ESAdGetBtn is made by kit/ad_get_btn.
std::string TemplateOf(const std::string& widget) {
    std::string file;
    // Drops the two letters in front. The min keeps substr from throwing for a name shorter than
    // that.
    for (char letter : widget.substr(std::min<std::size_t>(2, widget.size()))) {
        // Each capital but the first starts a new word: "ESGreatBtn" loses its ES, and "GreatBtn"
        // becomes "great_btn". Capitals in a row are split one by one, so "VIPBtn" would give
        // "v_i_p_btn".
        if (std::isupper(letter) && !file.empty()) file += '_';
        file += static_cast<char>(std::tolower(letter));
    }
    // The first folder that has the file wins. The path is returned without "templates/", the form
    // in which ShowWidget passes it to Instantiate.
    for (std::string path : {"kit/" + file, "widgets/" + file, "store/" + file}) {
        if (Host::Assets::Load<Host::Template>("templates/" + path)) return path;
    }
    throw Host::KeyMissing("no template of " + widget);
}

const TypeInfo& TypeNamed(const std::string& name) {
    const auto& types = EntityEventSystem::Instance().types.All();
    auto type = std::ranges::find(types, name, &TypeInfo::name);
    if (type == types.end()) throw Host::KeyMissing("no widget " + name);
    return **type;
}

void EndShow() {
    for (const auto& window : UIComponent::Instance->Children<UIWindow>()) {
        // ShowWidget gives its stage no WindowId, and that is how the stage is told from other
        // windows.
        if (window->WindowId.empty()) window->Dispose();
    }
}

// Also what it shows only now and then, with something in place of the amounts that its owner writes.
void ShowWhole(Host::Node widget) {
    widget.SetActive(true);
    for (const auto& label : widget.AllInChildren<Host::Label>()) {
        // Only empty labels are filled, so texts the widget has already set stay visible.
        if (label->Text().empty()) label->SetText("1.25K");
    }
}

// By itself over everything, until a tap beside it.
void ShowWidget(EntityScene&, const std::string& text) {
    // Comes before the name is checked, so a misspelt name also takes the former widget away.
    EndShow();
    Shown shown = ReadShown(text);
    const TypeInfo& type = TypeNamed(shown.name);
    // Type and template are both looked up before the stage is created. If either is missing, the
    // exception leaves no empty stage over the game.
    std::string made = TemplateOf(shown.name);
    Ref<UIWindow> stage = UIComponent::Instance->AddChild<UIWindow>();
    stage->UISceneNode = Host::Instantiate("developer/showcase", Global::Instance->uiOtherRoot);
    OnClick(*stage->UISceneNode.Get<Host::Button>(), *stage, [](UIWindow&) { EndShow(); });
    Ref<Widget> widget = stage->AddComponent(type).As<Widget>();
    // The widget must have its nodes before it is shown, and ShowWhole then works on uiTransform.
    Bind(*widget, Host::Instantiate(made, stage->UISceneNode.Find("Place")));
    // Nobody waits for this. Whatever the widget does after its first wait happens after ShowWhole
    // and may replace the placeholder texts.
    widget->ShowWindowAsync(shown.context).Forget();
    ShowWhole(widget->uiTransform);
}

void CloseWindow(EntityScene&, const std::string& text) {
    UIComponentSystem::CloseWindow(text);
}

void SetLanguage(EntityScene&, const std::string& text) {
    const auto& rows = Config().TbLanguage.DataList();
    // The name must match exactly, capitals included: "Deutsch" is found, "deutsch" is not the
    // same name.
    auto row = std::ranges::find(rows, text, &DocLanguage::Name);
    if (row == rows.end()) throw Host::KeyMissing("no language " + text);
    L10NEventSystem::ChangeLanguage(row->LanguageType);
}

void Purchase(EntityScene&, const std::string& text) {
    Brasklo::PurchaseService::Purchase(text);
}

void ShowBanner(EntityScene&, const std::string& text) {
    auto& ads = Brasklo::AdManager::Instance();
    // Any text but "off" asks for the banner, even an empty one.
    text == "off" ? ads.HideBannerAD() : ads.ShowBannerAD();
}

void ShowFilm(EntityScene&, const std::string& text) {
    if (text == "interstitial") return ADSdkWrapper::ShowInterstitialAD();
    // The gem is given in the callback, not here, so asking for the film alone changes no balance.
    ADSdkWrapper::ShowRewardAD("Developer",
                               [] { NumericHelper::AddCurrency({.type = CurrencyType::Gem, .value = 1}); });
}

// "ads fails": fails, is late, silent or works.
void SetService(EntityScene&, const std::string& text) {
    // Splits at the first blank: in "ads fails" it is at 3, so the service is "ads" and the mood
    // starts at 4. Further blanks stay in the mood.
    std::size_t blank = text.find(' ');
    if (blank == text.npos) throw Host::Failure("expected a service and how it is");
    Brasklo::StandIn::SetMood(text.substr(0, blank), text.substr(blank + 1));
}

void OpenSuitcase(EntityScene& scene, const std::string& text) {
    // Text that is no number becomes the greatest int, which then has to be the id of a suitcase
    // or the command throws.
    auto suitcase = SuitcaseComponentSystem::GetChild(*SuitcaseHelper::GetComponent(scene), ReadNumber<int>(text));
    if (!suitcase) throw Host::KeyMissing("no suitcase " + text);
    SuitcaseSystem::AddRewardCount(*suitcase, 1);
    SuitcaseSystem::GetRewardCount(*suitcase);
}

// The page that the present world is at.
Ref<ResearchPage> CurrentResearchPage(EntityScene& scene) {
    return ResearchComponentSystem::GetCurPage(*ResearchHelper::GetCurrent(scene));
}

void AddResearchExp(EntityScene& scene, const std::string&) {
    // Without a current page nothing happens.
    if (auto page = CurrentResearchPage(scene)) ResearchPageSystem::AddExp(*page, 10);
}

void CompleteResearch(EntityScene& scene, const std::string&) {
    auto page = CurrentResearchPage(scene);
    // A page that is still locked is left as it is.
    if (!page || !page->isUnlock) return;
    ResearchPageSystem::PopulateToUpgradeList(*page);
    auto item = ResearchPageSystem::GetCurrentResearchItem(*page);
    if (!item) return;
    while (!ResearchItemSystem::IsMax(*item)) ResearchItemSystem::DoLevelUp(*item);
    // Here the item is at its highest level. One that was there from the start skips the loop but
    // is still finished and unlocked.
    ResearchItemSystem::FinishAction(*item);
    ResearchItemSystem::Unlock(*item);
}

void SeasonLevelUp(EntityScene& scene, const std::string&) {
    auto& season = BattlePassHelper::GetComponent(scene);
    BattlePassComponentSystem::ConSoleLevelUp(season);
    // Published after the level has been raised, so that listeners run when the change is done.
    Publish(season, BattlePassLevelUpEvent{});
}

void FinishSeasonTasks(EntityScene& scene, const std::string&) {
    auto& tasks = *BattlePassHelper::GetComponent(scene).GetComponent<BattlePassTaskComponent>();
    BattlePassTaskComponentSystem::CompleteDailyTask(tasks);
    BattlePassTaskComponentSystem::CompleteGrowthTask(tasks);
}

void AddEquipment(EntityScene& scene, const std::string&) {
    EquipmentHelper::AddEquip(scene);
}

void FinishQuest(EntityScene& scene, const std::string&) {
    if (auto quest = QuestHelper::GetCurQuest(scene)) QuestSystem::FinishProgress(*quest);
}

void BringHelicopter(EntityScene& scene, const std::string&) {
    FlyingObjectComponentSystem::ConsoleFinishReappear(*FlyingObjectHelper::GetCurrent(scene));
}

// Each row is the name to type, a line of help and the function. RunDeveloperCommand takes the
// first row with a matching name, so names must be unique. A new command needs only its function
// and a row here.
constexpr DeveloperCommand commands[] = {
    {"SetMoney", "SetMoney with input", SetBalance<double, PlayerInfoComponentSystem::SetMoney>},
    {"SetGem", "SetGem with input", SetBalance<int, PlayerInfoComponentSystem::SetGem>},
    {"SetCoin", "SetCoin with input", SetBalance<int, PlayerInfoComponentSystem::SetCoin>},
    {"SetAdTicket", "SetAdTicket with input", SetBalance<int, PlayerInfoComponentSystem::SetAdTicket>},
    {"SpawnInformation", "Spawn Information", SpawnInformation},
    {"DailySkip", "Skip daily midnight", DailySkip},
    {"AddResearchExp", "Add Research Exp", AddResearchExp},
    {"CompleteResearch", "Complete Research", CompleteResearch},
    {"SeasonLevelUp", "Reach the season's next level", SeasonLevelUp},
    {"FinishSeasonTasks", "Reach the targets of the season's tasks", FinishSeasonTasks},
    {"AddEquipment", "Give a piece of equipment of any quality", AddEquipment},
    {"BringHelicopter", "Let the next helicopter come at once", BringHelicopter},
    {"Purchase", "Ask to buy a product by its id", Purchase},
    {"ShowFilm", "Show a film for a gem, or an \"interstitial\"", ShowFilm},
    {"ShowBanner", "Show the strip below the game, if the settings have it; \"off\" hides it", ShowBanner},
    {"Service", "Make a service outside fail: \"ads fails\", late, silent, works", SetService},
    {"OpenSuitcase", "Open a suitcase by its id", OpenSuitcase},
    {"SetLanguage", "Switch to a language by its own name, like Deutsch", SetLanguage},
    {"SkipGuide", "SkipGuide", SkipGuide},
    {"FinishQuest", "Finish Quest", FinishQuest},
    {"ShowWindow", "Open a window by its name, and what it is about: \"UISetting\", \"UIWorldUnlock World 2\"",
     ShowWindow},
    {"ShowRush", "Open the window of a rush order", ShowRush},
    {"ShowWidget", "Show one by itself, and what it is about: \"ESGreatBtn\", \"ESResearchPageBtn ResearchPage\"",
     ShowWidget},
    {"CloseWindow", "Close a window by its name", CloseWindow},
};

}  // namespace

// The table lives as long as the program, so callers may keep the span.
std::span<const DeveloperCommand> DeveloperCommands() {
    return commands;
}

void RunDeveloperCommand(const std::string& name, const std::string& text) {
    // Capitals count in the name. Exceptions from the command itself pass through to the caller.
    auto command = std::ranges::find(commands, name, &DeveloperCommand::name);
    if (command == std::end(commands)) throw Host::KeyMissing("no developer command " + name);
    command->run(*Root::Instance().Scene(), text);
}

double ReadAmount(const std::string& text) {
    // For text of digits alone the search returns npos, which min turns into the full length. A
    // sign or a decimal point ends the digits, so "-5" has none and throws.
    std::size_t digits = std::min(text.find_first_not_of("0123456789"), text.size());
    if (digits == 0) throw Host::Failure("no amount: \"" + text + "\"");
    std::string symbol = text.substr(digits);
    // One letter is raised to a capital and longer symbols are made small, so "k" is looked up as
    // "K" and "AA" as "aa".
    for (char& letter : symbol)
        letter = static_cast<char>(symbol.size() == 1 ? std::toupper(letter) : std::tolower(letter));
    const DocNumberUnit* unit = Config().TbNumberUnit.GetOrDefault(std::string_view(symbol));
    // The unit's Id sets the power of 1000: Id 0 multiplies by 1000 and Id 1 by 1000000, so 12
    // with the latter gives 12000000. Without a row for the symbol the factor is 1.
    return std::stod(text.substr(0, digits)) * (unit ? std::pow(1000, unit->Id + 1) : 1);
}

}  // namespace Corvane
