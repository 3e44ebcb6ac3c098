/*
 * Checks what the game needs to present itself: camera limits, a row for each language, the units
 * of large numbers and the steps of the guide. CheckPresentation calls the four checkers, which
 * don't depend on each other. CheckGuide is the most involved: it follows the chain of steps from
 * the configured first one and judges each step by those before it.
 */
#include <algorithm>
#include <cctype>

#include "config/check/check.h"
#include "config/rows/app.h"

namespace Corvane {

namespace {

void CheckCameras(const Check& check) {
    const auto& table = check.tables.TbCamera;
    for (const DocCamera& camera : table.DataList()) {
        const auto checkRange = [&](const std::vector<float>& range, std::string_view field) {
            // Equal ends are fine and pin the camera to one value.
            if (range.size() == 2 && range[0] <= range[1]) return true;
            check.Fail(table, camera, field, "expected two values, the smallest and the largest");
            return false;
        };
        checkRange(camera.XRange, "XRange");
        checkRange(camera.YRange, "YRange");
        // SizeRange is indexed only after it has passed; with fewer than two values the reads
        // would run past its end.
        if (checkRange(camera.SizeRange, "SizeRange") &&
            (camera.Size < camera.SizeRange[0] || camera.Size > camera.SizeRange[1])) {
            check.Fail(table, camera, "Size", "expected a size within SizeRange");
        }
    }
}

void CheckLanguages(const Check& check) {
    const auto& table = check.tables.TbLanguage;
    // Vietnamese bounds the loop, so a language with a higher number is not asked for until the
    // bound moves.
    for (int language = 0; language <= static_cast<int>(LanguageType::Vietnamese); ++language) {
        if (table.GetOrDefault(LanguageType{language})) continue;
        check.Fail(table, "expected a row for language " + std::to_string(language));
    }
}

// The last unit is never shown, and the largest number needs the one before it.
void CheckNumberUnits(const Check& check) {
    constexpr int unitsOfTheLargestNumber = 103;
    const auto& table = check.tables.TbNumberUnit;
    if (table.Count() < unitsOfTheLargestNumber) {
        check.Fail(table, "expected at least " + std::to_string(unitsOfTheLargestNumber) + " rows");
    }
    int next = 0;
    for (const DocNumberUnit& unit : table.DataList()) {
        // Ids count from 0, so 103 rows end at Id 102.
        if (unit.Id != next) check.Fail(table, unit, "Id", "expected " + std::to_string(next));
        ++next;
        const bool isOneLetter = unit.Symbol.size() == 1;
        // Takes unsigned char because isupper and islower are undefined for negative values. K and
        // aa pass, k and aB fail, and an empty Symbol passes since it has no letter to test.
        const auto hasItsCase = [&](unsigned char letter) {
            return isOneLetter ? std::isupper(letter) != 0 : std::islower(letter) != 0;
        };
        if (!std::ranges::all_of(unit.Symbol, hasItsCase)) {
            check.Fail(table, unit, "Symbol", "expected one upper-case letter or several lower-case ones");
        }
    }
}

// Going back over one of these after a restart would ask for something that is done already.
bool IsOneTimeAction(GuideType type) {
    using enum GuideType;
    return type == UnlockProducer || type == ManulProducer || type == UnlockCargoHub || type == ManulCargoHub ||
           type == GetSpeedUp;
}

void CheckGuide(const Check& check) {
    const auto& table = check.tables.TbGuide;
    Chains chains(check, table);
    const std::vector<const DocGuide*> steps = chains.Walk(check.tables.TbGuideConfig->GuideFirstId);
    chains.FailForLooseRows();
    // Starts at the type numbered 0, so a first step of that type is reported too unless it is
    // GetSpeedUp.
    GuideType latest{};
    for (std::size_t i = 0; i < steps.size(); ++i) {
        const DocGuide& step = *steps[i];
        if (step.GuideType != GuideType::GetSpeedUp) {  // a gift fits in anywhere
            if (step.GuideType <= latest) {
                check.Fail(table, step, "GuideType", "expected a later type than that of the step before");
            }
            latest = step.GuideType;
        }
        auto resumed = std::ranges::find(steps, step.LoadId, &DocGuide::Id);
        // A LoadId outside the chain gives end(), which lies past i as well. This test must come
        // first: the search below needs resumed to be no later than step i. That search leaves out
        // step i itself, so step 4 resuming at step 2 looks at steps 2 and 3, and a step that
        // resumes at itself passes.
        if (resumed - steps.begin() > static_cast<std::ptrdiff_t>(i)) {
            check.Fail(table, step, "LoadId", "expected this step or one before it");
        } else if (std::any_of(resumed, steps.begin() + i,
                               [](const DocGuide* s) { return IsOneTimeAction(s->GuideType); })) {
            check.Fail(table, step, "LoadId", "it goes back over an action that can be done only once");
        }
    }
}

}  // namespace

void CheckPresentation(const Check& check) {
    CheckCameras(check);
    CheckLanguages(check);
    CheckNumberUnits(check);
    CheckGuide(check);
}

}  // namespace Corvane
