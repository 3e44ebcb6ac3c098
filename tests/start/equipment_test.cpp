/*
 * Wears a piece of equipment for each configured row, raises it through its qualities and checks
 * that the vehicle count follows the equipment bonus without any time passing. The count is taken
 * before the first piece and serves as the base for the whole loop.
 */
#include "config/rows/equipment.h"

#include <algorithm>

#include "config/tables.h"
#include "features/equipment/ceo.h"
#include "model/production/producer.h"
#include "model/production/producer_component.h"
#include "start/game_test.h"

namespace Corvane {

// In the whole game.
struct EquipmentInGameTest : GameTest {
    static int VehiclesGiven() {
        return static_cast<int>(CEOHelper::GetStatValue(Scene(), BonusType::VehicleLimitForAllFacilities));
    }
    static int Vehicles() { return ProducerSystem::GetCurrentVehicleCount(*ProducerHelper::GetFirst(Scene())); }
};

TEST_F(EquipmentInGameTest, APieceThatRisesWhileWornBringsItsVehiclesAtOnce) {
    Start();
    int own = Vehicles(), most = 0;
    auto& owned = *EquipmentHelper::GetComponent(Scene());
    for (const DocCeoEquip& row : Config().TbCeoEquip.DataList()) {
        auto piece = owned.AddChild<Equipment>(row.Id, QualityType::Common);
        EquipmentComponentSystem::Equip(owned, *piece);
        while (piece->MergeRule()) EquipmentSystem::UpgradeQuality(*piece);
        EXPECT_EQ(Vehicles(), own + VehiclesGiven()) << row.Name;
        // The sum above also holds when no piece gives a vehicle, so the largest bonus proves that
        // something was tested.
        most = std::max(most, VehiclesGiven());
    }
    EXPECT_GT(most, 0);
}

}  // namespace Corvane
