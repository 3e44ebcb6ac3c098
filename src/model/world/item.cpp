#include "model/world/item.h"

#include <algorithm>

#include "config/rows/producer.h"
#include "config/tables.h"
#include "model/seams.h"

namespace Corvane {

void Awake(Item& self, int configId) {
    self.configId = configId;
}

const DocItem& Item::DocData() const {
    return Config().TbItem.Get(configId);
}

namespace ItemSystem {

void SetPerfect(Item& self, bool isPerfect) {
    self.isPerfect = isPerfect;
    if (isPerfect) Seams().addDevEvaluationPoint(DevEvaluationPointType::PerfectGoods);
}

void SetRush(Item& self, bool isRush) {
    self.isRush = isRush;
}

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

namespace ItemHelper {

const std::string& EntryOrLast(const std::vector<std::string>& pictures, int index) {
    if (pictures.empty()) throw Host::IndexOutOfRange("no pictures to choose from");
    return pictures[std::clamp(index, 0, static_cast<int>(pictures.size()) - 1)];
}

}  // namespace ItemHelper

}  // namespace Corvane
