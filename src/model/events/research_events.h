/*
 * Payloads for research ads, items and pages. Each refers to its subject through `data`, except
 * the feature activation, which is empty. The subjects are only declared here, so reading their
 * members takes their definitions.
 */
#pragma once

#include "framework/entity/ref.h"

namespace Corvane {

struct ResearchAd;
struct ResearchItem;
struct ResearchPage;

struct ResearchAdCooldownFinishEvent {
    Ref<ResearchAd> data;
};
struct ResearchAdFeatureActivateEvent {
    Ref<ResearchAd> data;
};
struct ResearchAddExpEvent {
    Ref<ResearchPage> data;
};
struct ResearchFeatureActivateEvent {};
struct ResearchItemUnlockEvent {
    Ref<ResearchItem> data;
};
struct ResearchPageActionStartEvent {
    Ref<ResearchPage> data;
};
struct ResearchPageActionStopEvent {
    Ref<ResearchPage> data;
};
struct ResearchPageUnlockEvent {
    Ref<ResearchPage> data;
    bool isAd = false;  // unlocked by watching an ad
};
struct ResearchUpgradeEvent {
    Ref<ResearchItem> data;
};

}  // namespace Corvane
