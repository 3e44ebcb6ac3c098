/*
 * Works out what a good sells for and looks up the row and pictures that belong to it. An item
 * carries the base price and two flags, and GetPrice combines them with factors from the config
 * and the CEO bonuses. ItemCount keeps running totals for a kind of good and takes its picture
 * from the resets of the producer that makes it.
 */
#include "model/world/item.h"

#include <algorithm>

#include "config/enums/equipment.h"
#include "config/enums/season.h"
#include "config/rows/item.h"
#include "config/rows/production.h"
#include "config/tables.h"
#include "model/production/producer.h"
#include "model/production/producer_component.h"
#include "model/seams.h"

namespace Corvane {

void Awake(Item& self, int configId) {
    self.configId = configId;
}

const DocItem& Item::DocData() const {
    return Config().TbItem.Get(configId);
}

namespace ItemSystem {

void SetPrice(Item& self, double price) {
    self.price = price;
}

// Each call with true adds an evaluation point, even if the item was perfect already, so call it
// once per item.
void SetPerfect(Item& self, bool isPerfect) {
    self.isPerfect = isPerfect;
    if (isPerfect) Seams().addDevEvaluationPoint(DevEvaluationPointType::PerfectGoods);
}

void SetRush(Item& self, bool isRush) {
    self.isRush = isRush;
}

// Perfect wins over rush when both flags are set. With a price of 100 and a factor of 2, a perfect
// item sells for 100 + 200 = 300, a rush item for 200.
double GetPrice(const Item& self) {
    if (self.isPerfect) return self.price + GetPerfectExtraPrice(self);
    return self.isRush ? GetRushPrice(self) : self.price;
}

double GetPerfectExtraPrice(const Item& self) {
    float factor = Config().TbProducerConfig->PerfectItemPriceMul + Seams().ceoStat(BonusType::PerfectGoodsRevenue);
    return self.price * factor;
}

double GetRushPrice(const Item& self) {
    float factor = Config().TbProducerConfig->RushItemPriceMul + Seams().ceoStat(BonusType::RushOrderRevenue);
    return self.price * factor;
}

}  // namespace ItemSystem

void Awake(ItemCount& self, int configId) {
    self.configId = configId;
}

const DocItem& ItemCount::DocData() const {
    return Config().TbItem.Get(configId);
}

namespace ItemCountSystem {

void SetColor(ItemCount& self, ColorType color) {
    self.color = color;
}

void AddPrice(ItemCount& self, double price) {
    self.price += price;
}

void AddCount(ItemCount& self, int count) {
    self.count += count;
}

void Clear(ItemCount& self) {
    self.count = 0;
}

// Zero when no producer makes this good, which selects the first picture.
int GetReset(const ItemCount& self) {
    auto producer = ProducerHelper::GetProducerByItemId(*self.DomainScene(), self.configId);
    return producer ? ProducerSystem::GetReset(*producer) : 0;
}

const std::string& GetMainSpriteName(const ItemCount& self) {
    return ItemHelper::EntryOrLast(self.DocData().SpriteList, GetReset(self));
}

}  // namespace ItemCountSystem

namespace ItemHelper {

const DocItem* GetDocItem(int itemId) {
    return Config().TbItem.GetOrDefault(itemId);
}

const DocItem* GetItemEquipmentDoc(int itemId) {
    return GetDocItem(itemId);
}

// With three pictures, index 5 gives the third and -1 the first. An empty list must throw before
// the clamp, whose upper bound would be -1, below the lower one.
const std::string& EntryOrLast(const std::vector<std::string>& pictures, int index) {
    if (pictures.empty()) throw Host::IndexOutOfRange("no pictures to choose from");
    return pictures[std::clamp(index, 0, static_cast<int>(pictures.size()) - 1)];
}

}  // namespace ItemHelper

}  // namespace Corvane
