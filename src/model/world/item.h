#pragma once

#include <string>
#include <vector>

#include "config/enums/ocean_trade.h"
#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"

namespace Corvane {

struct DocItem;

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

void SetPrice(Item& self, double price);
void SetPerfect(Item& self, bool isPerfect);
void SetRush(Item& self, bool isRush);

double GetPrice(const Item& self);              // what it sells for
double GetPerfectExtraPrice(const Item& self);  // on top of `price`
double GetRushPrice(const Item& self);          // in place of `price`

}  // namespace ItemSystem

// A number of goods of one kind and colour.
struct ItemCount : Entity {
    int configId = 0;
    double price = 0;
    int count = 0;
    ColorType color{};
    void Saved(SavedMembers& members) { members(*this, configId, price, count, color); }

    const DocItem& DocData() const;
};
void Awake(ItemCount& self, int configId);

namespace ItemCountSystem {

void SetColor(ItemCount& self, ColorType color);
void AddPrice(ItemCount& self, double price);
void AddCount(ItemCount& self, int count);
void Clear(ItemCount& self);  // the price stays

int GetReset(const ItemCount& self);  // of the producer that makes these goods
const std::string& GetMainSpriteName(const ItemCount& self);

}  // namespace ItemCountSystem

namespace ItemHelper {

const DocItem* GetDocItem(int itemId);  // none if there is no such good
const DocItem* GetItemEquipmentDoc(int itemId);

// Looks go by stars or resets. Who has more of them than the row has pictures keeps the last one.
const std::string& EntryOrLast(const std::vector<std::string>& pictures, int index);

}  // namespace ItemHelper

}  // namespace Corvane
