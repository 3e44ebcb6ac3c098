/*
 * Defines the player's one-time flags, the component that saves them and the functions that read
 * and set them. Each flag is stored under its enum number, so the order of the enumerators is part
 * of the save format, while their spelling isn't.
 */
#pragma once

#include <map>

#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"

namespace Corvane {

// What the player has done at least once. The numbers stand in the save.
enum class GameStatsType {
    // The others count up from here by position. An enumerator put in or taken out in the middle
    // would shift all that follow, and existing saves would then answer for the wrong flags.
    HasEnterGame = 0,
    HasGotMoney,
    HasGotGem,
    HasGotCoin,
    HasGotAdTicket,
    HasClickGreat,
    HasClickResearchBtn,
    HasRate,
    HasClickUnlockFirstChildBtn,
    HasClickOpenUpgradeBtn,
    HasClickUpgradeBtn,
    // Number 11 in the save. ESSlewingBtn names it as its hasClicked flag, and ESTurnTableTipBtn
    // asks for it in IsKnown.
    HasClickTurntableBtn,
    HasClickPiggyBankBtn,
    HasClickAchievementBtn,
    HasGetFlyingObjectReward,
    HasClickUnlockProductionLineBtn,
    HasFinishQuest,
    HasAcceptSpecialOrder,
    HasIllustratedGetReward,
    HasClickEngineerBtn,
    HasClickOpenOceanTradeBtn,
    HasClickGetMoney,
    HasClickOpenUnlockUI,
    HasClickCargoHubOpenUnlockUI,
    HasClickCargoHubManulBtn,
    HasClickProducerManulBtn,
    HasClickcVehicleSpeedUpBtn,
    HasClickcESShip,
    HasClickDispatchManulBtn,
    HasClickDispatchOpenUnlockUI,
    HasClickNextWorldBtn,
    HasClickDevEvaBtn,
    HasClickCeoBtn,
    HasClickStoreBtn,
    HasClickRushBtn,
    HasClickSuitcaseAd,
    HasClickEnterOceanTrade,
    HasGotEquip,
    HasClickBattlePassBar,
    HasClickEquip,
    HasEquip,
    HaslickBPItem,
    HaslickRemoveAdBtn,
    HasGotSuitcaseReward,
    HasClickStoreBtn2,
    HasClickSuitcaseReward,
    HasClickAirDropBtn,
    HasClickAirDropOpenUIBtn,
    HasGetEquipmentOpenEquip,
    HasClickCloseStoreBtn,
    HasClickUnlockFirstChildWorld2Btn,
    HasClickUnlockFirstChildWorld3Btn,
    HasClickProducerManulWorld2Btn,
    HasClickProducerManulWorld3Btn,
    HasClickUnlockCargohubWorld2Btn,
    HasClickUnlockCargohubWorld3Btn,
    HasClickCargoHubManulWorld2Btn,
    // New flags go after this one, which leaves the earlier numbers as they are.
    HasClickCargoHubManulWorld3Btn,
};

struct GameStatsComponent : Entity {
    std::map<int, bool> boolDict;
    void Saved(SavedMembers& members) { members(*this, boolDict); }
};

// A flag is never cleared.
namespace GameStatsComponentSystem {

bool TryAdd(GameStatsComponent& self, GameStatsType flag);  // as false; false if it is there already
void SetBool(GameStatsComponent& self, GameStatsType flag);
bool GetBool(const GameStatsComponent& self, GameStatsType flag);
void CheckValue(GameStatsComponent& self, GameStatsType flag, double value);  // sets it for a value above 0

}  // namespace GameStatsComponentSystem

}  // namespace Corvane
