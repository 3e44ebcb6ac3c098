/*
 * Holds the rows for general settings, localised texts, guide steps, cameras, animations and sound
 * events. Numbers, flags and enumerations are zeroed by their braces, while strings and vectors
 * start empty. Some of those zeros fall outside the rules in Schema, such as BaseUnlockCost, which
 * must be positive, so a default row is not valid data. Links to other rows are ids, not pointers,
 * so copying or moving a row leaves them intact.
 */
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "config/enums/guide.h"
#include "config/enums/language.h"
#include "config/row.h"

namespace Corvane {

struct CommonConfig : ConfigRow {
    static const RowType& Schema();

    int FirstWorldId{};
    int OriginMoney{};
    float BaseUnlockCost{};
    float BaseUnlockCostMul{};
    float FloorBalanceMul{};
    float BaseUpgradeCost{};
    float BaseUpgradeCostMul{};
    float BaseIncome{};
    float LevelIncomeMul{};
    float BaseIncomeMul{};
    int FixIncome{};
    int UnitResetBottomNumber{};
    std::string GameShortenedName;
    float FlyingObjectWaitTime{};
    float FlyingObjectMoveDuration{};
    float FlyingObjectTotalTime{};
    int DiamondBankMaxCount{};
    int DiamondBankAddGem{};
    int DiamondBankInterval{};
    int AdInterstitialShowUICount{};
    int RemoveAdGetCount{};
    // 64 bits wide, unlike the int counts before it; Schema sets its floor at 1.
    std::int64_t RemoveAdCoolTime{};
};

struct DocL10N : ConfigRow {
    static const RowType& Schema();

    std::string Key;
    std::string OriginText;
    std::string CN;
    std::string EN;
    std::string ZHTW;
    std::string DE;
    std::string ES;
    std::string FR;
    std::string ID;
    std::string IT;
    std::string JA;
    std::string KO;
    std::string PT;
    std::string RU;
    std::string TH;
    std::string TR;
    std::string VI;
};

struct DocLanguage : ConfigRow {
    static const RowType& Schema();

    // Qualified with the namespace because the member takes the enumeration's own name. The
    // default 0 is ChineseSimplified, so an unset field looks like a real language.
    Corvane::LanguageType LanguageType{};
    std::string Name;  // shown as written, not a text key
};

struct DocNumberUnit : ConfigRow {
    static const RowType& Schema();

    int Id{};
    std::string Symbol;
};

struct DocGuideConfig : ConfigRow {
    static const RowType& Schema();

    int GuideFirstId{};
};

struct DocGuide : ConfigRow {
    static const RowType& Schema();

    int Id{};
    // Id of the following step, or none where the chain ends.
    int NextId{};
    // Defaults to 0, which matches none of the steps, as they start at 1.
    Corvane::GuideType GuideType{};
    std::string Desc;
    int LoadId{};
    std::string Icon;
    bool ChangeCameraSize{};
    float CameraSize{};
};

struct DocRateConfig : ConfigRow {
    static const RowType& Schema();

    int RateFeatureId{};
};

struct DocCamera : ConfigRow {
    static const RowType& Schema();

    int Id{};
    float PosX{};
    float PosY{};
    float Size{};
    std::vector<float> XRange;     // smallest, largest
    std::vector<float> YRange;     // smallest, largest
    std::vector<float> SizeRange;  // smallest, largest
    float CameraMoveSpeed{};
};

struct DocAnim : ConfigRow {
    static const RowType& Schema();

    int Id{};
    std::string BaseAnim;
    std::string IdleAnim;
    std::string WorkAnim;
};

struct DocSoundEvent : ConfigRow {
    static const RowType& Schema();

    int Id{};
    std::string EventName;
    std::string SoundTemplateName;
};

}  // namespace Corvane
