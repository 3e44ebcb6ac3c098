/*
 * Turns the quality and type of a piece into picture and text keys and draws them on a card.
 * Qualities are first reduced to six grades, so each table of keys needs only six entries.
 * ShowLook combines these keys with the icon and level of the piece.
 */
#include "screens/equipment/equipment_look.h"

#include <array>

#include "config/rows/equipment.h"
#include "host/text/format.h"
#include "shell/assets.h"
#include "shell/rich_text.h"

namespace Corvane {

namespace EquipmentHelper {

namespace {

using Grades = std::array<std::string_view, 6>;

// Several qualities share a colour and a name.
std::string_view OfGrade(const Grades& grades, QualityType quality) {
    using enum QualityType;
    // Relies on the order of the enum. Values outside it give an empty key.
    if (quality < Common || quality > Myth) return "";
    // Qualities below Epic have a grade each and count from 1, so Common takes entry 0.
    if (quality < Epic) return grades[static_cast<int>(quality) - 1];
    // Epic and whatever lies between it and Legendary share entry 3; from Legendary up to Myth it
    // is entry 4, and Myth alone has 5.
    if (quality < Legendary) return grades[3];
    return grades[quality < Myth ? 4 : 5];
}

std::string_view OfType(const std::array<std::string_view, 3>& types, EquipmentType type) {
    // Types count from 1, so 0 becomes -1 and gives an empty key.
    int index = static_cast<int>(type) - 1;
    return index >= 0 && index < 3 ? types[index] : "";
}

}  // namespace

std::string_view GetQualityBg(QualityType quality) {
    // The table is a temporary, but the result points into a string literal and stays valid.
    return OfGrade({"CEO_IconBg", "CEO_IconBg2", "CEO_IconBg3", "CEO_IconBg4", "CEO_IconBg5", "CEO_IconBg6"}, quality);
}

std::string_view GetEquipmentTypeQualityBg2(QualityType quality) {
    return OfGrade({"CEO_IconTypeBg", "CEO_IconTypeBg2", "CEO_IconTypeBg3", "CEO_IconTypeBg4", "CEO_IconTypeBg5",
                    "CEO_IconTypeBg6"},
                   quality);
}

std::string_view GetQualityBgInfo(QualityType quality) {
    return OfGrade({"NR_TypeBg1", "NR_TypeBg2", "NR_TypeBg3", "NR_TypeBg4", "NR_TypeBg5", "NR_TypeBg6"}, quality);
}

std::string_view GetQualityTextKey(QualityType quality) {
    return OfGrade({"常见", "罕见", "稀有", "史诗", "传奇", "神话"}, quality);
}

std::string_view GetEquipmentType(EquipmentType type) {
    // The numbers run backwards here: type 1 takes the picture ending in 3.
    return OfType({"CEO_IconType3", "CEO_IconType2", "CEO_IconType"}, type);
}

std::string_view GetEquipmentTypeInfo(EquipmentType type) {
    return OfType({"NR_People", "NR_Car", "NR_House"}, type);
}

}  // namespace EquipmentHelper

void ShowLook(const EquipmentLook& look, const Equipment& piece) {
    ShowLook(look, piece, piece.qualityType);
}

// The quality passed in changes only the two backgrounds; level and highest level still come from
// the piece itself.
void ShowLook(const EquipmentLook& look, const Equipment& piece, QualityType quality) {
    const DocCeoEquip& row = piece.DocData();
    SetPicture(look.icon, row.IconPath);
    SetPicture(look.bg, EquipmentHelper::GetQualityBg(quality));
    SetPicture(look.type, EquipmentHelper::GetEquipmentType(row.EquipmentType));
    SetPicture(look.typeBg, EquipmentHelper::GetEquipmentTypeQualityBg2(quality));
    RichTextHelper::SetTextL10N(look.level, "CEO装备等级",
                                {EquipmentSystem::GetLevel(piece), EquipmentSystem::GetMaxLevel(piece)});
}

void SetPicture(Host::Image& image, std::string_view key) {
    image.picture = AssetManagementHelper::LoadAsset<Host::Picture>(key);
}

std::string BonusText(float partOfIncome) {
    // Takes a fraction and keeps at most one decimal: 0.125 becomes +12.5%.
    return Host::Format("+{0:0.#}%", {partOfIncome * 100});
}

}  // namespace Corvane
