/*
 * Supplies the value names of LanguageType and GuideType and the row descriptions for general
 * settings, texts, guide steps, cameras, animations and sounds. The TypeOf overloads list pairs of
 * name and value, the Schema methods pairs of name and member; DocLanguage and DocGuide join the
 * two, as each has a member of one of these enumerations. Every function builds its table once, on
 * first use, in a function-local static and returns a reference to it, so the tables do not depend
 * on the order in which source files are initialised.
 */
#include "config/rows/app.h"

#include "config/schema/describe.h"

namespace Corvane {

// The parameter has no name because only its type matters: it picks this overload, and every
// LanguageType value gives the same list. The using enum declaration lets the list write the
// enumerators without their scope.
const EnumType& TypeOf(LanguageType) {
    using enum LanguageType;
    // The strings are separate from the enumerators, so a value added to the header has no name
    // until a pair is added here. The numbers come from the enumeration, not from the position in
    // this list: English is 1 because the header makes it so.
    static const EnumType type{"LanguageType",
                               {{"ChineseSimplified", ChineseSimplified},
                                {"English", English},
                                {"ChineseTraditional", ChineseTraditional},
                                {"German", German},
                                {"Spanish", Spanish},
                                {"French", French},
                                {"Indonesian", Indonesian},
                                {"Italian", Italian},
                                {"Japanese", Japanese},
                                {"Korean", Korean},
                                {"Portuguese", Portuguese},
                                {"Russian", Russian},
                                {"Thai", Thai},
                                {"Turkish", Turkish},
                                {"Vietnamese", Vietnamese}}};
    return type;
}

// The argument is not looked at, so even GuideType{}, which is 0 and matches none of the steps,
// returns the full list.
const EnumType& TypeOf(GuideType) {
    using enum GuideType;
    static const EnumType type{"GuideType",
                               {{"Dialogue1", Dialogue1},
                                {"Dialogue2", Dialogue2},
                                {"UnlockProducer", UnlockProducer},
                                {"Dialogue3", Dialogue3},
                                {"Dialogue4", Dialogue4},
                                {"ManulProducer", ManulProducer},
                                {"WaitUnlockCargoHub", WaitUnlockCargoHub},
                                {"Dialogue5", Dialogue5},
                                {"Dialogue6", Dialogue6},
                                {"UnlockCargoHub", UnlockCargoHub},
                                {"ManulCargoHub", ManulCargoHub},
                                {"GetSpeedUp", GetSpeedUp},
                                {"FollowCar", FollowCar},
                                {"WaitSale", WaitSale},
                                {"Dialogue7", Dialogue7},
                                {"Sale", Sale},
                                {"Dialogue8", Dialogue8},
                                {"WaitProducerUpgrade", WaitProducerUpgrade},
                                {"Dialogue9", Dialogue9},
                                {"ProducerUpgrade", ProducerUpgrade}}};
    return type;
}

// Above(0) excludes zero where AtLeast(0) admits it. The base costs, the base income and their
// multipliers must therefore be positive, while OriginMoney, FloorBalanceMul, LevelIncomeMul and
// FixIncome may be 0.
const RowType& CommonConfig::Schema() {
    using Row = CommonConfig;
    // UnitResetBottomNumber has a floor of 2, which excludes both 0 and 1, and FirstWorldId is
    // tied to a row of TbWorld. The seven NotRead entries still keep their places, because the
    // list stands for the fields in file order.
    static const RowType type = Describe<Row>(
        {
            {"FirstWorldId", &Row::FirstWorldId, RowOf("TbWorld")},
            {"OriginMoney", &Row::OriginMoney, AtLeast(0)},
            {"BaseUnlockCost", &Row::BaseUnlockCost, Above(0)},
            {"BaseUnlockCostMul", &Row::BaseUnlockCostMul, Above(0)},
            {"FloorBalanceMul", &Row::FloorBalanceMul, AtLeast(0)},
            {"BaseUpgradeCost", &Row::BaseUpgradeCost, Above(0)},
            {"BaseUpgradeCostMul", &Row::BaseUpgradeCostMul, Above(0)},
            {"BaseIncome", &Row::BaseIncome, Above(0)},
            {"LevelIncomeMul", &Row::LevelIncomeMul, AtLeast(0)},
            {"BaseIncomeMul", &Row::BaseIncomeMul, Above(0)},
            {"FixIncome", &Row::FixIncome, AtLeast(0)},
            {"UnitResetBottomNumber", &Row::UnitResetBottomNumber, AtLeast(2)},
            {"GameShortenedName", &Row::GameShortenedName, NotRead()},
            {"FlyingObjectWaitTime", &Row::FlyingObjectWaitTime, NotRead()},
            {"FlyingObjectMoveDuration", &Row::FlyingObjectMoveDuration, NotRead()},
            {"FlyingObjectTotalTime", &Row::FlyingObjectTotalTime, NotRead()},
            {"DiamondBankMaxCount", &Row::DiamondBankMaxCount, NotRead()},
            {"DiamondBankAddGem", &Row::DiamondBankAddGem, NotRead()},
            {"DiamondBankInterval", &Row::DiamondBankInterval, NotRead()},
            {"AdInterstitialShowUICount", &Row::AdInterstitialShowUICount, AtLeast(1)},
            {"RemoveAdGetCount", &Row::RemoveAdGetCount, AtLeast(1)},
            {"RemoveAdCoolTime", &Row::RemoveAdCoolTime, AtLeast(1)},
        },
        "CommonConfig");
    return type;
}

// After Key and OriginText come fifteen language fields, as many as LanguageType has values. A
// further language therefore touches the enumeration, its name list, the struct and this list
// together. The language fields have no NotEmpty rule, so the list does not demand a text in each
// of them.
const RowType& DocL10N::Schema() {
    using Row = DocL10N;
    static const RowType type = Describe<Row>(
        {
            {"Key", &Row::Key},
            {"OriginText", &Row::OriginText, NotRead()},
            {"CN", &Row::CN},
            {"EN", &Row::EN},
            {"ZHTW", &Row::ZHTW},
            {"DE", &Row::DE},
            {"ES", &Row::ES},
            {"FR", &Row::FR},
            {"ID", &Row::ID},
            {"IT", &Row::IT},
            {"JA", &Row::JA},
            {"KO", &Row::KO},
            {"PT", &Row::PT},
            {"RU", &Row::RU},
            {"TH", &Row::TH},
            {"TR", &Row::TR},
            {"VI", &Row::VI},
        },
        "DocL10N");
    return type;
}

// Inside the struct the member LanguageType hides the enumeration of that name, so
// &Row::LanguageType points to the member.
const RowType& DocLanguage::Schema() {
    using Row = DocLanguage;
    static const RowType type = Describe<Row>(
        {
            {"LanguageType", &Row::LanguageType},
            {"Name", &Row::Name, NotEmpty()},
        },
        "DocLanguage");
    return type;
}

// Symbol has to hold text, while Id has no bound, so 0 is not excluded.
const RowType& DocNumberUnit::Schema() {
    using Row = DocNumberUnit;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"Symbol", &Row::Symbol, NotEmpty()},
        },
        "DocNumberUnit");
    return type;
}

// GuideFirstId must match a row of TbGuide, as it gives the guide its starting step; the steps
// then link to one another through DocGuide::NextId.
const RowType& DocGuideConfig::Schema() {
    using Row = DocGuideConfig;
    static const RowType type = Describe<Row>(
        {
            {"GuideFirstId", &Row::GuideFirstId, RowOf("TbGuide")},
        },
        "DocGuideConfig");
    return type;
}

// NextId uses RowOrNone so that a step can have no successor, whereas LoadId uses RowOf and has to
// name an existing step. Ids start at 1, so the 0 of an unset member never equals the Id of a
// step.
const RowType& DocGuide::Schema() {
    using Row = DocGuide;
    // Desc is marked Text(), in contrast to DocLanguage::Name, which is shown as written and is
    // only NotEmpty(). The bound on CameraSize takes no account of ChangeCameraSize, so a row with
    // false there still needs a positive size.
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id, AtLeast(1)},
            {"NextId", &Row::NextId, RowOrNone("TbGuide")},
            {"GuideType", &Row::GuideType},
            {"Desc", &Row::Desc, Text()},
            {"LoadId", &Row::LoadId, RowOf("TbGuide")},
            {"Icon", &Row::Icon, Asset()},
            {"ChangeCameraSize", &Row::ChangeCameraSize, NotRead()},
            {"CameraSize", &Row::CameraSize, Above(0)},
        },
        "DocGuide");
    return type;
}

// Needs a row of TbFeature, in the same way as DocAdConfig::AdInterstitialFeatureId.
const RowType& DocRateConfig::Schema() {
    using Row = DocRateConfig;
    static const RowType type = Describe<Row>(
        {
            {"RateFeatureId", &Row::RateFeatureId, RowOf("TbFeature")},
        },
        "DocRateConfig");
    return type;
}

// A size or move speed of 0 is ruled out, while PosX and PosY have no bound and may be negative.
const RowType& DocCamera::Schema() {
    using Row = DocCamera;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"PosX", &Row::PosX},
            {"PosY", &Row::PosY},
            {"Size", &Row::Size, Above(0)},
            {"XRange", &Row::XRange},
            {"YRange", &Row::YRange},
            {"SizeRange", &Row::SizeRange},
            {"CameraMoveSpeed", &Row::CameraMoveSpeed, Above(0)},
        },
        "DocCamera");
    return type;
}

// IdleAnim and WorkAnim must both hold a name, so a row with only one of the two does not meet the
// rules.
const RowType& DocAnim::Schema() {
    using Row = DocAnim;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"BaseAnim", &Row::BaseAnim, NotRead()},
            {"IdleAnim", &Row::IdleAnim, NotEmpty()},
            {"WorkAnim", &Row::WorkAnim, NotEmpty()},
        },
        "DocAnim");
    return type;
}

// EventName only has to hold some text, while SoundTemplateName is marked Asset(), as
// DocGuide::Icon is.
const RowType& DocSoundEvent::Schema() {
    using Row = DocSoundEvent;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"EventName", &Row::EventName, NotEmpty()},
            {"SoundTemplateName", &Row::SoundTemplateName, Asset()},
        },
        "DocSoundEvent");
    return type;
}

}  // namespace Corvane
