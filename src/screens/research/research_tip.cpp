/*
 * Lets the research reminder start while the scene has active research with an item still below
 * its maximum, and stops it when its timer fires.
 */
#include "screens/research/research_tip.h"

namespace Corvane {

bool ESResearchTipBtn::CanStart() const {
    auto research = ResearchHelper::GetCurrent(*DomainScene());
    return research && ResearchComponentSystem::IsActivate(*research) &&
           !ResearchComponentSystem::IsAllResearchItemMax(*research);
}

void ESResearchTipBtnTimer(ESResearchTipBtn& self) {
    TipButtonSystem::Stop(self);
}

}  // namespace Corvane
