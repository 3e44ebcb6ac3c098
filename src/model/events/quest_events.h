/*
 * Payloads for quest changes; the progress one is empty and names no quest.
 */
#pragma once

#include "framework/entity/ref.h"

namespace Corvane {

struct Quest;
struct QuestComponent;

struct QuestAddProgressEvent {};
struct QuestAvailableEvent {
    Ref<QuestComponent> data;
};
struct QuestFinishEvent {
    Ref<Quest> data;
};

}  // namespace Corvane
