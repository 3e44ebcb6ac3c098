/*
 * Numbers season tasks, achievements, and the grades and point sources of the evaluation.
 */
#pragma once

namespace Corvane {

struct EnumType;  // the names of an enumeration's values

// Research is 7 here and 4 in DevEvaluationPointType, so the numbers do not carry over.
enum class TaskType {
    Login = 0,
    Transportation,
    FlyObject,
    Coin,
    WatchAd,
    DevEvaluation,
    Star,
    Research,
    OceanTrade,
    Unlock
};
const EnumType& TypeOf(TaskType);

enum class AchievementItemType { Income = 0, UnlockProducer, Transport };
const EnumType& TypeOf(AchievementItemType);

// Values rise from D to SSS, so D < S holds as 1 < 7.
enum class DevEvaType { D = 1, C, B, BB, A, AA, S, SS, SSS };
const EnumType& TypeOf(DevEvaType);

enum class DevEvaluationPointType {
    Unlock = 1,
    Star,
    Reset,
    Research,
    Helicopter,
    PerfectGoods,
    RushOrders,
    Turntable,
    CardDraw
};
const EnumType& TypeOf(DevEvaluationPointType);

}  // namespace Corvane
