#pragma once

#include <string>
#include <string_view>

#include "features/equipment/equipment.h"
#include "ui/framework/widget.h"

namespace Corvane {

// The pictures and words of qualities and types.
namespace EquipmentHelper {

std::string_view GetQualityBg(QualityType quality);
std::string_view GetEquipmentTypeQualityBg2(QualityType quality);  // under the mark of the type
std::string_view GetQualityBgInfo(QualityType quality);            // the same in the large view
std::string_view GetQualityTextKey(QualityType quality);
std::string_view GetEquipmentType(EquipmentType type);
std::string_view GetEquipmentTypeInfo(EquipmentType type);

}  // namespace EquipmentHelper

// How every card and preview shows a piece; made by widgets/equipment_look.
struct EquipmentLook {
    struct Names {
        const char *bg, *icon, *typeBg, *type, *level;
    };
    static constexpr Names ofCard{"E_BG", "E_BG/E_Icon", "E_BG/E_TypeBg", "E_BG/E_TypeBg/E_Type", "E_BG/E_Level"};
    static constexpr Names ofPreview{
        "NextQuality/E_EquipBgBG", "NextQuality/E_EquipBgBG/E_EquipIcon", "NextQuality/E_EquipBgBG/E_EquipTypeBg",
        "NextQuality/E_EquipBgBG/E_EquipTypeBg/E_Type", "NextQuality/E_EquipBgBG/E_EquipLevel"};

    explicit EquipmentLook(Widget* owner, const Names& names = ofCard)
        : bg(owner, names.bg),
          icon(owner, names.icon),
          typeBg(owner, names.typeBg),
          type(owner, names.type),
          level(owner, names.level) {}

    ImageElement bg, icon, typeBg, type;
    LabelElement level;
};
void ShowLook(const EquipmentLook& look, const Equipment& piece);
void ShowLook(const EquipmentLook& look, const Equipment& piece, QualityType quality);  // as if it had that quality

void SetPicture(Host::Image& image, std::string_view key);  // none for a key that isn't in the table
std::string BonusText(float partOfIncome);                  // "+12.5%"

}  // namespace Corvane
