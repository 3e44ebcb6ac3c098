#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "config/rows/ad.h"
#include "config/rows/app.h"
#include "config/rows/engineer.h"
#include "config/rows/equipment.h"
#include "config/rows/flying_object.h"
#include "config/rows/gate.h"
#include "config/rows/ocean_trade.h"
#include "config/rows/offer.h"
#include "config/rows/producer.h"
#include "config/rows/quest.h"
#include "config/rows/research.h"
#include "config/rows/retired.h"
#include "config/rows/reward.h"
#include "config/rows/season.h"
#include "config/rows/station.h"
#include "config/rows/store.h"
#include "config/rows/turntable.h"
#include "config/rows/vehicle.h"
#include "config/rows/world.h"
#include "config/table.h"

namespace Corvane {

// Finds rows by their symbol too.
class NumberUnitTable : public MapTable<DocNumberUnit> {
public:
    using MapTable::Get;
    using MapTable::GetOrDefault;
    using MapTable::MapTable;

    const DocNumberUnit& Get(std::string_view symbol) const;
    const DocNumberUnit* GetOrDefault(std::string_view symbol) const;
    void Index() override;

private:
    KeyIndex<std::string_view> symbols;
};

// The whole configuration of the game. It never changes once loaded.
class Tables {
    TableList all;

public:
    // The bytes of the table file of that name, or none when there is no such file.
    using BytesOf = std::function<std::optional<std::string>(const std::string& fileName)>;

    Tables();  // every table without rows
    ~Tables();
    static std::unique_ptr<const Tables> Load(const BytesOf& bytesOf);

    const TableList& All() const { return all; }

    // In the order in which the files are read.
    MapTable<DocAchievement> TbAchievement{all, "TbAchievement"};
    OneTable<DocAchievementConfig> TbAchievementConfig{all, "TbAchievementConfig"};
    MapTable<DocAvailable> TbAvailable{all, "TbAvailable"};
    OneTable<DocBattlePassConfig> TbBattlePassConfig{all, "TbBattlePassConfig"};
    MapTable<DocBattlePass> TbBattlePass{all, "TbBattlePass"};
    MapTable<DocBattlePassTask> TbBattlePassTask{all, "TbBattlePassTask"};
    MapTable<DocBattlePassPurchase> TbBattlePassPurchase{all, "TbBattlePassPurchase"};
    MapTable<DocLevelPurchaseItem> TbLevelPurchaseItem{all, "TbLevelPurchaseItem"};
    MapTable<DocCamera> TbCamera{all, "TbCamera"};
    MapTable<DocCargoHub> TbCargoHub{all, "TbCargoHub"};
    OneTable<DocCargoHubConfig> TbCargoHubConfig{all, "TbCargoHubConfig"};
    MapTable<DocUnloadPoint> TbUnloadPoint{all, "TbUnloadPoint"};
    MapTable<DocCashierCounter> TbCashierCounter{all, "TbCashierCounter"};
    OneTable<DocCashierCounterConfig> TbCashierCounterConfig{all, "TbCashierCounterConfig"};
    OneTable<DocCeoConfig> TbCeoConfig{all, "TbCeoConfig"};
    MapTable<DocCeoEquip> TbCeoEquip{all, "TbCeoEquip"};
    MapTable<DocEquipStat> TbEquipStat{all, "TbEquipStat"};
    MapTable<DocCeoMergeRule, QualityType> TbCeoMergeRule{all, "TbCeoMergeRule"};
    MapTable<DocLevelRevenue, QualityType> TbLevelRevenue{all, "TbLevelRevenue"};
    OneTable<CommonConfig> TbCommonConfig{all, "TbCommonConfig"};
    OneTable<DocDesignEventConfig> TbDesignEventConfig{all, "TbDesignEventConfig"};
    MapTable<DocDevEvaluation> TbDevEvaluation{all, "TbDevEvaluation"};
    MapTable<DocDevEvaluationPoint> TbDevEvaluationPoint{all, "TbDevEvaluationPoint"};
    OneTable<DocDevEvaluationConfig> TbDevEvaluationConfig{all, "TbDevEvaluationConfig"};
    MapTable<DocDispatch> TbDispatch{all, "TbDispatch"};
    OneTable<DocDispatchConfig> TbDispatchConfig{all, "TbDispatchConfig"};
    MapTable<DocDispatchPoint> TbDispatchPoint{all, "TbDispatchPoint"};
    OneTable<DocEngineerConfig> TbEngineerConfig{all, "EngineerConfig.TbEngineerConfig"};
    MapTable<DocEngineerLevel> TbEngineerLevel{all, "EngineerConfig.TbEngineerLevel"};
    MapTable<DocFeature> TbFeature{all, "TbFeature"};
    MapTable<DocFlyingObjectGroup> TbFlyingObjectGroup{all, "TbFlyingObjectGroup"};
    MapTable<DocFlyingObject> TbFlyingObject{all, "TbFlyingObject"};
    MapTable<DocFlyingObjectBonusInfo> TbFlyingObjectBonusInfo{all, "TbFlyingObjectBonusInfo"};
    MapTable<DocAirDrop> TbAirDrop{all, "TbAirDrop"};
    OneTable<DocFlyingObjectConfig> TbFlyingObjectConfig{all, "TbFlyingObjectConfig"};
    OneTable<DocGuideConfig> TbGuideConfig{all, "TbGuideConfig"};
    MapTable<DocGuide> TbGuide{all, "TbGuide"};
    OneTable<DocIllustratedConfig> TbIllustratedConfig{all, "TbIllustratedConfig"};
    MapTable<DocIllustrated> TbIllustrated{all, "TbIllustrated"};
    MapTable<DocItem> TbItem{all, "TbItem"};
    OneTable<DocItemConfig> TbItemConfig{all, "TbItemConfig"};
    MapTable<DocLanguage, LanguageType> TbLanguage{all, "TbLanguage"};
    MapTable<DocPortLoadPoint> TbPortLoadPoint{all, "TbPortLoadPoint"};
    MapTable<DocPortShipRule> TbPortShipRule{all, "TbPortShipRule"};
    MapTable<DocPortVehicleRule> TbPortVehicleRule{all, "TbPortVehicleRule"};
    OneTable<DocOceanTradeConfig> TbOceanTradeConfig{all, "TbOceanTradeConfig"};
    OneTable<OfflineRevenueConfig> TbOfflineRevenueConfig{all, "TbOfflineRevenueConfig"};
    OneTable<DocOrderConfig> TbOrderConfig{all, "OrderConfig.TbOrderConfig"};
    OneTable<DocPiggyBankConfig> TbPiggyBankConfig{all, "TbPiggyBankConfig"};
    MapTable<DocProp> TbProp{all, "TbProp"};
    OneTable<DocQuestConfig> TbQuestConfig{all, "TbQuestConfig"};
    MapTable<DocQuest> TbQuest{all, "TbQuest"};
    OneTable<DocRateConfig> TbRateConfig{all, "TbRateConfig"};
    MapTable<DocResearch> TbResearch{all, "TbResearch"};
    MapTable<DocResearchPage> TbResearchPage{all, "TbResearchPage"};
    MapTable<DocResearchItem> TbResearchItem{all, "TbResearchItem"};
    OneTable<DocResearchConfig> TbResearchConfig{all, "TbResearchConfig"};
    MapTable<DocResearchAd> TbResearchAd{all, "TbResearchAd"};
    MapTable<DocRewardPack> TbRewardRewardPack{all, "TbRewardRewardPack"};
    OneTable<DocTurntableConfig> TbTurntableConfig{all, "TbTurntableConfig"};
    MapTable<DocTurntable> TbTurntableReward{all, "TbTurntableReward"};
    MapTable<DocUnit> TbUnit{all, "TbUnit"};
    OneTable<DocUnitConfig> TbUnitConfig{all, "TbUnitConfig"};
    MapTable<DocUnitSkin> TbUnitSkin{all, "TbUnitSkin"};
    MapTable<DocAnim> TbAnim{all, "TbAnim"};
    MapTable<DocSoundEvent> TbSoundEvent{all, "TbSoundEvent"};
    MapTable<DocUnlockCondition> TbUnlockCondition{all, "TbUnlockCondition"};
    MapTable<DocWorld> TbWorld{all, "WorldConfig.TbWorld"};
    OneTable<DocWorldConfig> TbWorldConfig{all, "WorldConfig.TbWorldConfig"};
    OneTable<DocAdConfig> TbAdConfig{all, "TbAdConfig"};
    OneTable<DocAdEventConfig> TbAdEventConfig{all, "TbAdEventConfig"};
    MapTable<DocProducer> TbProducer{all, "TbProducer"};
    OneTable<DocProducerConfig> TbProducerConfig{all, "TbProducerConfig"};
    MapTable<DocProducerSpeed> TbProducerSpeed{all, "TbProducerSpeed"};
    MapTable<DocProducerStar> TbProducerStar{all, "TbProducerStar"};
    MapTable<DocProducerReset> TbProducerReset{all, "TbProducerReset"};
    MapTable<DocSpeedRoad> TbSpeedRoad{all, "TbSpeedRoad"};
    MapTable<DocProductionLine> TbProductionLine{all, "TbProductionLine"};
    OneTable<DocProductionLineConfig> TbProductionLineConfig{all, "TbProductionLineConfig"};
    MapTable<DocVehicle> TbVehicle{all, "TbVehicle"};
    OneTable<DocVehicleConfig> TbVehicleConfig{all, "TbVehicleConfig"};
    MapTable<DocIAPData> TbIAPData{all, "TbIAPData"};
    OneTable<DocInGameStoreConfig> TbInGameStoreConfig{all, "TbInGameStoreConfig"};
    MapTable<DocRemoveAdStoreItem> TbRemoveAdStoreItem{all, "TbRemoveAdStoreItem"};
    MapTable<DocGemStoreItem> TbGemStoreItem{all, "TbGemStoreItem"};
    MapTable<DocAdTicketStoreItem> TbAdTicketStoreItem{all, "TbAdTicketStoreItem"};
    MapTable<DocBusSpeedUp> TbBusSpeedUp{all, "TbBusSpeedUp"};
    MapTable<DocOtherPack> TbOtherPack{all, "TbOtherPack"};
    MapTable<DocSpecialPack> TbSpecialPack{all, "TbSpecialPack"};
    OneTable<DocSuitcaseConfig> TbSuitcaseConfig{all, "TbSuitcaseConfig"};
    MapTable<DocSuitcase> TbSuitcase{all, "TbSuitcase"};
    MapTable<DocSuitcaseLevel> TbSuitcaseLevel{all, "TbSuitcaseLevel"};
    MapTable<DocSideBarAd> TbSideBarAd{all, "TbSideBarAd"};
    MapTable<DocSpecialAd> TbSpecialAd{all, "TbSpecialAd"};
    MapTable<DocSideBarInformation> TbSideBarInformation{all, "TbSideBarInformation"};
    OneTable<DocSideBarInformationConfig> TbSideBarInformationConfig{all, "TbSideBarInformationConfig"};
    MapTable<DocL10N, std::string_view> TbL10N{all, "TbL10N"};
    NumberUnitTable TbNumberUnit{all, "TbNumberUnit"};
};

// The loaded tables; fails while none are.
const Tables& Config();
void UseConfig(std::shared_ptr<const Tables> tables);

}  // namespace Corvane
