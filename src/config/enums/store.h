#pragma once

namespace Corvane {

struct EnumType;  // the names of an enumeration's values

enum class ProductType { Consumable = 0, NonConsumable, Subscription };
const EnumType& TypeOf(ProductType);

}  // namespace Corvane
