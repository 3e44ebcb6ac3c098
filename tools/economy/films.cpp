/*
 * Lets a film be watched once enough played time has passed, and otherwise spends a ticket; ask
 * CanWatch before Watch, which doesn't look whether a ticket is there.
 */
#include "economy/films.h"

#include "economy/game.h"
#include "features/battle_pass/battle_pass_task.h"
#include "model/economy/numeric_helper.h"
#include "model/economy/wallet.h"

namespace Corvane {

bool Films::HasTicket() const {
    return SilentGame::Get<PlayerInfoComponent>().adTicket > 0;
}

void Films::Watch() {
    if (!IsDue()) {
        NumericHelper::CostCurrency({.type = CurrencyType::AdTicket, .value = 1});
        return;
    }
    next_ = diary_.played + habit_.secondsPerFilm;
    BattlePassHelper::AddTask(SilentGame::Scene(), TaskType::WatchAd, 1);
}

}  // namespace Corvane
