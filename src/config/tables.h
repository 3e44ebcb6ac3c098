/*
 * Declares the set of configuration tables as plain members of one object, each bound to its row
 * class and its name. While the object is built, each member enters itself into a shared list, and
 * loading goes through that list, so adding a table takes one line here and the header of its row
 * class in the source file. Row classes are only declared in passing, which keeps this header
 * light; code that reads a row's fields must include the header of that row itself. After loading,
 * the set is handed to UseConfig and reached from everywhere through Config.
 */
#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "config/table.h"

namespace Corvane {

// These key types must be declared up front, because an enum, unlike a struct, can't be introduced
// inside a template argument. Their values aren't needed here.
enum class LanguageType;
enum class QualityType;

// Finds rows by their symbol too.
class NumberUnitTable : public MapTable<struct DocNumberUnit> {
public:
    using MapTable::Get;
    using MapTable::GetOrDefault;

    NumberUnitTable(TableList& set, std::string_view name);

    // Throws when no unit has the symbol, while GetOrDefault returns null. The using lines above
    // are needed because these overloads would otherwise hide the lookups by key.
    const DocNumberUnit& Get(std::string_view symbol) const;
    const DocNumberUnit* GetOrDefault(std::string_view symbol) const;
    // Builds the index by key first and then the one by symbol. Two units with the same symbol
    // make it throw, just like two equal keys.
    void Index() override;

private:
    // From symbol to row position. The keys are views of text held by the rows, so the index is
    // valid only as long as the rows stay where they are, and is built anew by Index.
    std::unordered_map<std::string_view, int> symbols;
};

// The whole configuration of the game. It never changes once loaded.
class Tables {
    // Must stay the first data member: members are built in the order of their declaration, and
    // each table below pushes its own address into this list. For the same reason a copied Tables
    // would list the tables of the object it was copied from.
    TableList all;

public:
    // The bytes of the table file of that name, or none when there is no such file.
    using BytesOf = std::function<std::optional<std::string>(const std::string& fileName)>;

    Tables();  // every table without rows
    ~Tables();
    // Calls bytesOf once for each table, with the name from FileName(). A missing file, a row
    // count other than 1 in a table for one row, or a duplicate key ends the load with an
    // exception, so no partly filled set is ever returned.
    static std::unique_ptr<const Tables> Load(const BytesOf& bytesOf);

    // The pointers lead to members of this object and are valid only as long as it lives.
    const TableList& All() const { return all; }

    // In the order in which the files are read.
    MapTable<struct DocAchievement> TbAchievement{all, "TbAchievement"};
    // A table for one row has no keys; its fields are reached directly with the arrow, and its
    // file must still state a size of 1.
    OneTable<struct DocAchievementConfig> TbAchievementConfig{all, "TbAchievementConfig"};
    MapTable<struct DocAvailable> TbAvailable{all, "TbAvailable"};
    // StartId names the level a new season begins with, DurationDays sets its length and
    // BPFeatureId the feature that gates it.
    OneTable<struct DocBattlePassConfig> TbBattlePassConfig{all, "TbBattlePassConfig"};
    // The rows form a chain through PreId and NextId, and TotalExp counts from the start of the
    // season, not from the level before. The last row's Level is taken as the maximum, so the
    // table needs at least one row and the highest level at its end.
    MapTable<struct DocBattlePass> TbBattlePass{all, "TbBattlePass"};
    MapTable<struct DocBattlePassTask> TbBattlePassTask{all, "TbBattlePassTask"};
    MapTable<struct DocBattlePassPurchase> TbBattlePassPurchase{all, "TbBattlePassPurchase"};
    MapTable<struct DocLevelPurchaseItem> TbLevelPurchaseItem{all, "TbLevelPurchaseItem"};
    MapTable<struct DocCamera> TbCamera{all, "TbCamera"};
    MapTable<struct DocCargoHub> TbCargoHub{all, "TbCargoHub"};
    OneTable<struct DocCargoHubConfig> TbCargoHubConfig{all, "TbCargoHubConfig"};
    MapTable<struct DocUnloadPoint> TbUnloadPoint{all, "TbUnloadPoint"};
    MapTable<struct DocCashierCounter> TbCashierCounter{all, "TbCashierCounter"};
    OneTable<struct DocCashierCounterConfig> TbCashierCounterConfig{all, "TbCashierCounterConfig"};
    OneTable<struct DocCeoConfig> TbCeoConfig{all, "TbCeoConfig"};
    MapTable<struct DocCeoEquip> TbCeoEquip{all, "TbCeoEquip"};
    MapTable<struct DocEquipStat> TbEquipStat{all, "TbEquipStat"};
    // Keyed by an enum. Index stores any key that isn't a string as a number, so such tables share
    // the number index with those keyed by int.
    MapTable<struct DocCeoMergeRule, QualityType> TbCeoMergeRule{all, "TbCeoMergeRule"};
    MapTable<struct DocLevelRevenue, QualityType> TbLevelRevenue{all, "TbLevelRevenue"};
    OneTable<struct CommonConfig> TbCommonConfig{all, "TbCommonConfig"};
    OneTable<struct DocDesignEventConfig> TbDesignEventConfig{all, "TbDesignEventConfig"};
    MapTable<struct DocDevEvaluation> TbDevEvaluation{all, "TbDevEvaluation"};
    MapTable<struct DocDevEvaluationPoint> TbDevEvaluationPoint{all, "TbDevEvaluationPoint"};
    OneTable<struct DocDevEvaluationConfig> TbDevEvaluationConfig{all, "TbDevEvaluationConfig"};
    MapTable<struct DocDispatch> TbDispatch{all, "TbDispatch"};
    OneTable<struct DocDispatchConfig> TbDispatchConfig{all, "TbDispatchConfig"};
    MapTable<struct DocDispatchPoint> TbDispatchPoint{all, "TbDispatchPoint"};
    // The part before the dot becomes part of the file name: this table is read from
    // "engineerconfig_tbengineerconfig".
    OneTable<struct DocEngineerConfig> TbEngineerConfig{all, "EngineerConfig.TbEngineerConfig"};
    MapTable<struct DocEngineerLevel> TbEngineerLevel{all, "EngineerConfig.TbEngineerLevel"};
    MapTable<struct DocFeature> TbFeature{all, "TbFeature"};
    MapTable<struct DocFlyingObjectGroup> TbFlyingObjectGroup{all, "TbFlyingObjectGroup"};
    MapTable<struct DocFlyingObject> TbFlyingObject{all, "TbFlyingObject"};
    MapTable<struct DocFlyingObjectBonusInfo> TbFlyingObjectBonusInfo{all, "TbFlyingObjectBonusInfo"};
    MapTable<struct DocAirDrop> TbAirDrop{all, "TbAirDrop"};
    OneTable<struct DocFlyingObjectConfig> TbFlyingObjectConfig{all, "TbFlyingObjectConfig"};
    OneTable<struct DocGuideConfig> TbGuideConfig{all, "TbGuideConfig"};
    MapTable<struct DocGuide> TbGuide{all, "TbGuide"};
    OneTable<struct DocIllustratedConfig> TbIllustratedConfig{all, "TbIllustratedConfig"};
    MapTable<struct DocIllustrated> TbIllustrated{all, "TbIllustrated"};
    MapTable<struct DocItem> TbItem{all, "TbItem"};
    OneTable<struct DocItemConfig> TbItemConfig{all, "TbItemConfig"};
    MapTable<struct DocLanguage, LanguageType> TbLanguage{all, "TbLanguage"};
    MapTable<struct DocPortLoadPoint> TbPortLoadPoint{all, "TbPortLoadPoint"};
    MapTable<struct DocPortShipRule> TbPortShipRule{all, "TbPortShipRule"};
    MapTable<struct DocPortVehicleRule> TbPortVehicleRule{all, "TbPortVehicleRule"};
    OneTable<struct DocOceanTradeConfig> TbOceanTradeConfig{all, "TbOceanTradeConfig"};
    OneTable<struct OfflineRevenueConfig> TbOfflineRevenueConfig{all, "TbOfflineRevenueConfig"};
    OneTable<struct DocOrderConfig> TbOrderConfig{all, "OrderConfig.TbOrderConfig"};
    OneTable<struct DocPiggyBankConfig> TbPiggyBankConfig{all, "TbPiggyBankConfig"};
    MapTable<struct DocProp> TbProp{all, "TbProp"};
    OneTable<struct DocQuestConfig> TbQuestConfig{all, "TbQuestConfig"};
    MapTable<struct DocQuest> TbQuest{all, "TbQuest"};
    OneTable<struct DocRateConfig> TbRateConfig{all, "TbRateConfig"};
    MapTable<struct DocResearch> TbResearch{all, "TbResearch"};
    MapTable<struct DocResearchPage> TbResearchPage{all, "TbResearchPage"};
    MapTable<struct DocResearchItem> TbResearchItem{all, "TbResearchItem"};
    OneTable<struct DocResearchConfig> TbResearchConfig{all, "TbResearchConfig"};
    MapTable<struct DocResearchAd> TbResearchAd{all, "TbResearchAd"};
    MapTable<struct DocRewardPack> TbRewardRewardPack{all, "TbRewardRewardPack"};
    OneTable<struct DocTurntableConfig> TbTurntableConfig{all, "TbTurntableConfig"};
    MapTable<struct DocTurntable> TbTurntableReward{all, "TbTurntableReward"};
    MapTable<struct DocUnit> TbUnit{all, "TbUnit"};
    OneTable<struct DocUnitConfig> TbUnitConfig{all, "TbUnitConfig"};
    MapTable<struct DocUnitSkin> TbUnitSkin{all, "TbUnitSkin"};
    MapTable<struct DocAnim> TbAnim{all, "TbAnim"};
    MapTable<struct DocSoundEvent> TbSoundEvent{all, "TbSoundEvent"};
    MapTable<struct DocUnlockCondition> TbUnlockCondition{all, "TbUnlockCondition"};
    MapTable<struct DocWorld> TbWorld{all, "WorldConfig.TbWorld"};
    OneTable<struct DocWorldConfig> TbWorldConfig{all, "WorldConfig.TbWorldConfig"};
    OneTable<struct DocAdConfig> TbAdConfig{all, "TbAdConfig"};
    OneTable<struct DocAdEventConfig> TbAdEventConfig{all, "TbAdEventConfig"};
    MapTable<struct DocProducer> TbProducer{all, "TbProducer"};
    OneTable<struct DocProducerConfig> TbProducerConfig{all, "TbProducerConfig"};
    MapTable<struct DocProducerSpeed> TbProducerSpeed{all, "TbProducerSpeed"};
    MapTable<struct DocProducerStar> TbProducerStar{all, "TbProducerStar"};
    MapTable<struct DocProducerReset> TbProducerReset{all, "TbProducerReset"};
    MapTable<struct DocSpeedRoad> TbSpeedRoad{all, "TbSpeedRoad"};
    MapTable<struct DocProductionLine> TbProductionLine{all, "TbProductionLine"};
    OneTable<struct DocProductionLineConfig> TbProductionLineConfig{all, "TbProductionLineConfig"};
    MapTable<struct DocVehicle> TbVehicle{all, "TbVehicle"};
    OneTable<struct DocVehicleConfig> TbVehicleConfig{all, "TbVehicleConfig"};
    MapTable<struct DocIAPData> TbIAPData{all, "TbIAPData"};
    OneTable<struct DocInGameStoreConfig> TbInGameStoreConfig{all, "TbInGameStoreConfig"};
    MapTable<struct DocRemoveAdStoreItem> TbRemoveAdStoreItem{all, "TbRemoveAdStoreItem"};
    MapTable<struct DocGemStoreItem> TbGemStoreItem{all, "TbGemStoreItem"};
    MapTable<struct DocAdTicketStoreItem> TbAdTicketStoreItem{all, "TbAdTicketStoreItem"};
    MapTable<struct DocBusSpeedUp> TbBusSpeedUp{all, "TbBusSpeedUp"};
    MapTable<struct DocOtherPack> TbOtherPack{all, "TbOtherPack"};
    MapTable<struct DocSpecialPack> TbSpecialPack{all, "TbSpecialPack"};
    OneTable<struct DocSuitcaseConfig> TbSuitcaseConfig{all, "TbSuitcaseConfig"};
    MapTable<struct DocSuitcase> TbSuitcase{all, "TbSuitcase"};
    MapTable<struct DocSuitcaseLevel> TbSuitcaseLevel{all, "TbSuitcaseLevel"};
    MapTable<struct DocSideBarAd> TbSideBarAd{all, "TbSideBarAd"};
    MapTable<struct DocSpecialAd> TbSpecialAd{all, "TbSpecialAd"};
    MapTable<struct DocSideBarInformation> TbSideBarInformation{all, "TbSideBarInformation"};
    OneTable<struct DocSideBarInformationConfig> TbSideBarInformationConfig{all, "TbSideBarInformationConfig"};
    // Keyed by text, so its rows are found through the index of strings.
    MapTable<struct DocL10N, std::string_view> TbL10N{all, "TbL10N"};
    // Has a class of its own for the second index, by symbol; Index is virtual, so loading treats
    // it like the other tables.
    NumberUnitTable TbNumberUnit{all, "TbNumberUnit"};
};

// The loaded tables; fails while none are.
const Tables& Config();
// Replaces the current set and shares its ownership. A reference from Config() doesn't keep the
// old set alive, so don't hold one, or a row found through it, across this call unless something
// else owns that set. Passing null makes Config() fail again.
void UseConfig(std::shared_ptr<const Tables> tables);

}  // namespace Corvane
