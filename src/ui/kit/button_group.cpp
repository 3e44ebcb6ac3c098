/*
 * Decides which of eight buttons at one place are seen. LooksOf gives a string with one character
 * for each button, and SetGroupPattern walks the string and the buttons in step. The Money and Gem
 * patterns leave their price pair alone, so SetMoneyBtnActive or SetGemBtnActive has to pick one
 * of the two and write its price.
 */
#include "ui/kit/button_group.h"

namespace Corvane::UIButtonGroupHelper {

namespace {

// Of each button, in their order: shown, hidden, or left as it is.
const char* LooksOf(EUIButtonGroupPattern pattern) {
    switch (pattern) {
        case EUIButtonGroupPattern::Get:
            return "+-------";
        case EUIButtonGroupPattern::Money:
            return "-  -----";
        case EUIButtonGroupPattern::Gem:
            return "---  ---";
        case EUIButtonGroupPattern::Ad:
            return "-----+--";
        case EUIButtonGroupPattern::CanNotUnlock:
            return "------+-";
        case EUIButtonGroupPattern::GemAndAd:
            // Turns on the gem button and its grey twin together, so SetGemBtnActive must come
            // after this to hide one.
            return "---+++--";
        case EUIButtonGroupPattern::Max:
            return "-------+";
    }
    throw Host::ArgumentOutOfRange("uiButtonGroupPattern");
}

}  // namespace

void SetGroupPattern(EUIButtonGroupPattern pattern, const Buttons& buttons) {
    const char* look = LooksOf(pattern);
    for (Widget* button : {buttons.esGetBtn, buttons.esMoneyBtn, buttons.esMoneyGrayBtn, buttons.esGemBtn,
                           buttons.esGemGrayBtn, buttons.esAdBtn, buttons.esCanNotUnlockBtn, buttons.esMaxBtn}) {
        if (button && *look != ' ') SetActive(*button, *look == '+');
        // Moves on for a missing button too, or the later ones would read a neighbour's character.
        ++look;
    }
}

void SetMoneyBtnActive(ESMoneyBtn& esMoneyBtn, ESMoneyGrayBtn& esMoneyGrayBtn, bool active, double costValue) {
    ShowPrice(esMoneyBtn, esMoneyGrayBtn, active, costValue);
}

void SetGemBtnActive(ESGemBtn& esGemBtn, ESGemGrayBtn& esGemGrayBtn, bool active, double costValue) {
    ShowPrice(esGemBtn, esGemGrayBtn, active, costValue);
}

}  // namespace Corvane::UIButtonGroupHelper
