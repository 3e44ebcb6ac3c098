#pragma once

namespace Corvane {

struct EnumType;  // the names of an enumeration's values

enum class QuestType { UpgradeProducer = 0, Research, TradeComplete, Transportation, Income, GameTime };
const EnumType& TypeOf(QuestType);

}  // namespace Corvane
