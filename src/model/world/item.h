#pragma once

#include <string>
#include <vector>

#include "config/rows/producer.h"
#include "framework/entity/entity.h"

namespace Corvane {

// A good on its way from a producer to a hub.
struct Item : Entity {
    int configId = 0;
    bool isPerfect = false;
    bool isRush = false;  // until its time has run out
    double price = 0;     // what the producer earned per good when this one was made

    const DocItem& DocData() const;
};
void Awake(Item& self, int configId);

namespace ItemSystem {

void SetPerfect(Item& self, bool isPerfect);
void SetRush(Item& self, bool isRush);

double GetPrice(const Item& self);              // what it sells for
double GetPerfectExtraPrice(const Item& self);  // on top of `price`
double GetRushPrice(const Item& self);          // in place of `price`

}  // namespace ItemSystem

namespace ItemHelper {

// Looks go by stars or resets. Who has more of them than the row has pictures keeps the last one.
const std::string& EntryOrLast(const std::vector<std::string>& pictures, int index);

}  // namespace ItemHelper

}  // namespace Corvane
