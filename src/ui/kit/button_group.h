#pragma once

#include "ui/kit/buttons.h"

namespace Corvane {

// What a place with many buttons offers at the moment.
enum class EUIButtonGroupPattern { Get, Money, Gem, Ad, CanNotUnlock, GemAndAd, Max };

namespace UIButtonGroupHelper {

// Those that the place has; the others are none.
struct Buttons {
    Widget *esGetBtn = nullptr, *esMoneyBtn = nullptr, *esMoneyGrayBtn = nullptr, *esGemBtn = nullptr,
           *esGemGrayBtn = nullptr, *esAdBtn = nullptr, *esCanNotUnlockBtn = nullptr, *esMaxBtn = nullptr;
};

// Of a price, one of the next two then shows the payable button or its grey twin.
void SetGroupPattern(EUIButtonGroupPattern pattern, const Buttons& buttons);
void SetMoneyBtnActive(ESMoneyBtn& esMoneyBtn, ESMoneyGrayBtn& esMoneyGrayBtn, bool active, double costValue);
void SetGemBtnActive(ESGemBtn& esGemBtn, ESGemGrayBtn& esGemGrayBtn, bool active, double costValue);

}  // namespace UIButtonGroupHelper

}  // namespace Corvane
