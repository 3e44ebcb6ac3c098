/*
 * Sets the pause between interstitial ads by how the player has reacted to ads so far. Two lists
 * feed it: scored actions, whose recent sum selects a tier with a multiplier, and played ads,
 * whose completed share can lengthen the pause further. A click on an ad is also kept as a pending
 * jump until the player returns; if the next cold start still finds it, the signs seen after the
 * click decide whether it counts as quitting. Lists and jump are stored together as one JSON
 * profile after changes, and OnCreated has to read it before OnColdStart judges the jump.
 */
#include "publisher/ads/ad_behavior_score.h"

#include <algorithm>
#include <utility>

#include "host/base/round.h"
#include "host/storage/json.h"
#include "publisher/sdk_bundle.h"
#include "publisher/services/outside.h"
#include "publisher/time/sdk_time.h"
#include "publisher/tools/device_id.h"
#include "publisher/tools/log.h"
#include "publisher/tools/preferences.h"

namespace Brasklo {

namespace {

constexpr const char* AD_BEHAVIOR_PROFILE_KEY = "SDKBundle_AD_BEHAVIOR_PROFILE";
constexpr std::int64_t kSecond = 10'000'000;  // ticks
// In ticks: 1.5 seconds, or 15,000,000, for a background that is put down to the click, and ten
// minutes until a pending click is too old to judge.
constexpr std::int64_t kJumpsWithin = kSecond * 3 / 2, kJumpExpires = kSecond * 600;

// Films count less for those who have had the game for long.
int GetBaseScoreByLivingDays(int livingDays) {
    // Pairs of an upper bound, itself excluded, and a score. The first match wins, so the bounds
    // must rise: day 100 gives 27, day 101 gives 18, day 1250 gives 3, and from day 1251 on it is
    // 2.
    static constexpr std::pair<int, int> bases[] = {{101, 27}, {151, 18}, {201, 15}, {251, 12}, {301, 9}, {351, 8},
                                                    {401, 7},  {501, 6},  {601, 5},  {801, 4},  {1251, 3}};
    auto base = std::ranges::find_if(bases, [=](const auto& each) { return livingDays < each.first; });
    return base == std::end(bases) ? 2 : base->second;
}

// The divisions drop the remainder. With a base of 27 the actions score 6, 13, 27, 54 and 108 in
// the order of the cases. The lower limit of 1 matters for bases under 4, where a quarter would
// come to 0.
int AdActionToScore(int livingDays, LivingDaysAdActionType actionType) {
    int base = GetBaseScoreByLivingDays(livingDays);
    switch (actionType) {
        case LivingDaysAdActionType::ClickRewardAdBtn:
            return std::max(1, base / 4);
        case LivingDaysAdActionType::GainRewardAd:
            return base / 2;
        case LivingDaysAdActionType::ClosedInterAd:
            return base;
        case LivingDaysAdActionType::ClickAd:
            return base * 2;
        case LivingDaysAdActionType::AdQuitGame:
            return base * 4;
        default:
            return 0;
    }
}

const char* NameOf(LivingDaysAdActionType actionType) {
    static constexpr const char* names[] = {"None",    "ClickRewardAdBtn", "GainRewardAd", "ClosedInterAd",
                                            "ClickAd", "AdQuitGame",       "AdLeaveGame"};
    // The value is halved to find the name, so the actions have to be numbered in steps of two
    // from 0: value 4 gives "GainRewardAd".
    return names[static_cast<int>(actionType) / 2];
}

const char* NameOf(AdQuitConfidence confidence) {
    static constexpr const char* names[] = {"None", "Low", "Medium", "High"};
    // Indexed by the plain value, so the names must stand in the order of the enum, from 0 without
    // gaps.
    return names[static_cast<int>(confidence)];
}

template <class T>
void KeepLast(std::vector<T>& list, int count) {
    // New entries are added at the end, so the oldest go first: of 12 entries with a count of 10
    // the first two are removed. The signed size makes the comparison with an int sound.
    if (std::ssize(list) > count) list.erase(list.begin(), list.end() - count);
}

}  // namespace

bool AdBehaviorScoreService::IsEnabled() {
    return SDKBundle::SDKSettings().Phone().enableAdBehaviorScoreTiering;
}

void AdBehaviorScoreService::OnCreated() {
    // A profile that cannot be read is logged and does not stop the start.
    BKLog::Try(TAG, "反序列化行为档案失败: ", [this] { ReadProfile(); });
}

void AdBehaviorScoreService::OnColdStart() {
    if (!IsEnabled()) return;
    // Comes before the observer is registered, because a foreground event would clear the jump of
    // the last run before it is judged.
    ResolvePendingAdClickJump();
    ObserveLifecycle();
}

// A click that was never followed by a return: the player left through the advertisement for good.
void AdBehaviorScoreService::ResolvePendingAdClickJump() {
    // Emptied at once, so that whichever save follows stores no jump and the same click is not
    // judged again at the next start. Click ticks of 0 mean that there was none.
    auto jump = std::exchange(pendingAdClickJump_, {});
    if (jump.clickUtcTicks == 0) return;
    if (BKSDKTime::UtcNow() - jump.clickUtcTicks > kJumpExpires) {
        BKLog::Log(TAG, "Pending AdClickJump expired, discarding");
        return SaveProfile();
    }
    // The native sign outweighs the host's pause; a click with neither sign gets Low. The result
    // serves the log and the decision below and is not stored, since the pending jump is already
    // empty.
    jump.confidence = jump.sawNativeBackgroundAfterClick ? AdQuitConfidence::High
                      : jump.sawHostPauseAfterClick      ? AdQuitConfidence::Medium
                                                         : AdQuitConfidence::Low;
    BKLog::Log(TAG, std::string("ResolvePendingAdClickJump: confidence=") + NameOf(jump.confidence));
    LockLatestIncompleteSample();
    // Just High adds to the score, and AddLivingDaysAdRecord saves the profile itself. The other
    // levels still have the locked sample and the emptied jump to save.
    if (jump.confidence == AdQuitConfidence::High) return AddLivingDaysAdRecord(LivingDaysAdActionType::AdQuitGame);
    SaveProfile();
}

void AdBehaviorScoreService::ObserveLifecycle() {
    constexpr const char* tag = "[AdBehaviorAndroid]";
    try {
        // If registering throws, the game goes on, and OnHostPause remains as the sign that the
        // player went to the background.
        Outside::Instance().lifecycle->Observe([this] { OnNativeBackground(); }, [this] { OnForegroundReturn(); });
        BKLog::Log(tag, "Android lifecycle observer registered");
    } catch (const std::exception& failure) {
        BKLog::LogW(tag,
                    std::string("Android lifecycle observer not available, fallback to Host only: ") + failure.what());
    }
}

void AdBehaviorScoreService::AddLivingDaysAdRecord(LivingDaysAdActionType actionType) {
    // These two score 0 and would still count towards the minimum number of records, so they are
    // kept out of the list.
    bool isScored = actionType != LivingDaysAdActionType::None && actionType != LivingDaysAdActionType::AdLeaveGame;
    if (!IsEnabled() || !isScored) return;
    livingDaysAdRecords_.push_back({BKSDKTime::UtcNow(), BKSDKTime::Instance().LivingDays(), actionType});
    KeepLast(livingDaysAdRecords_, SDKBundle::SDKSettings().livingDaysAdActionRecordMaxCount);
    SaveProfile();
    BKLog::Log(TAG,
               Host::Format("AddRecord: {0}, livingDays={1}, score={2}",
                            {NameOf(actionType), BKSDKTime::Instance().LivingDays(), GetLivingDaysAdActionScore()}));
}

int AdBehaviorScoreService::GetLivingDaysAdActionScore() const {
    const SDKBundleSettings& settings = SDKBundle::SDKSettings();
    // The first day that still counts: on day 40 with a span of 7 it is day 33, and records of day
    // 33 are included.
    int firstDay = BKSDKTime::Instance().LivingDays() - settings.livingDaysAdScoreCalculateDays;
    int count = 0, score = 0;
    for (const ActionRecord& record : livingDaysAdRecords_) {
        if (record.livingDays < firstDay) continue;
        ++count;
        // Scored with the day on which the action happened, so a record keeps its score while the
        // player's days go on.
        score += AdActionToScore(record.livingDays, record.actionType);
    }
    // Below the minimum number of records in the span the score is 0, however heavy the single
    // actions were.
    return count >= settings.livingDaysAdActionRecordMinCount ? score : 0;
}

void AdBehaviorScoreService::RecordAdPlay() {
    if (!IsEnabled()) return;
    // A sample starts open, neither completed nor locked, and until RecordAdCompleted finds it, it
    // lowers the completed rate.
    adCompletedSamples_.push_back({BKSDKTime::UtcNow()});
    KeepLast(adCompletedSamples_, SDKBundle::SDKSettings().adCompletedRecordCount);
    SaveProfile();
}

void AdBehaviorScoreService::RecordAdCompleted() {
    if (!IsEnabled()) return;
    // Searches from the newest back and completes the first open sample. Locked ones are passed
    // over, so an ad left through a click stays incomplete.
    for (auto sample = adCompletedSamples_.rbegin(); sample != adCompletedSamples_.rend(); ++sample) {
        if (sample->completed || sample->lockedIncomplete) continue;
        sample->completed = true;
        break;
    }
    SaveProfile();
}

// Marks the newest open sample as one that can no longer be completed. It does not save; both
// callers do that afterwards.
void AdBehaviorScoreService::LockLatestIncompleteSample() {
    for (auto sample = adCompletedSamples_.rbegin(); sample != adCompletedSamples_.rend(); ++sample) {
        if (sample->completed || sample->lockedIncomplete) continue;
        sample->lockedIncomplete = true;
        break;
    }
}

float AdBehaviorScoreService::GetAdCompletedRate() const {
    // Without samples the rate is 1, so a new player is not taken for one who breaks off ads.
    // Otherwise open and locked samples both count as not completed: 3 completed of 4 give 0.75.
    if (adCompletedSamples_.empty()) return 1;
    return static_cast<float>(std::ranges::count(adCompletedSamples_, true, &CompletedSample::completed)) /
           static_cast<float>(adCompletedSamples_.size());
}

float AdBehaviorScoreService::GetTierMultiplier() const {
    const auto& tiers = SDKBundle::SDKSettings().Phone().adBehaviorScoreTierConfigs;
    if (tiers.empty()) return 1;
    int score = GetLivingDaysAdActionScore();
    // Both bounds are included and a negative maximum means no upper limit. The first tier that
    // fits wins, so the order in the settings matters where ranges overlap; if none fits, the
    // first tier is used.
    auto tier = std::ranges::find_if(tiers, [=](const AdBehaviorScoreTierConfig& each) {
        return each.minScore <= score && (each.maxScore < 0 || each.maxScore >= score);
    });
    if (tier == tiers.end()) tier = tiers.begin();
    const auto& stages = tier->stagedMultipliers;
    if (stages.empty()) return tier->cdMultiplier;
    // Takes the first stage whose threshold lies above the number of interstitials shown in this
    // session; a negative one fits any number. With thresholds 3, 6 and -1, counts 0 to 2 use the
    // first stage, 3 to 5 the second and 6 or more the third. If none fits, the first is used
    // again.
    auto stage = std::ranges::find_if(stages, [this](const AdBehaviorCdStageConfig& each) {
        return each.triggerThreshold < 0 || each.triggerThreshold > sessionInterstitialShownCount_;
    });
    return (stage == stages.end() ? stages.front() : *stage).cdMultiplier;
}

float AdBehaviorScoreService::GetCurrentInterstitialCooldown() const {
    const SDKBundleSettings& settings = SDKBundle::SDKSettings();
    // Capped twice, before and after the factor for a low completed rate. With caps of 2 and 2.5,
    // a tier multiplier of 3 becomes 2, a factor of 1.5 makes it 3, and the final cap brings it to
    // 2.5; an interval of 30 then gives 75.
    float multiplier = std::min(GetTierMultiplier(), settings.adBehaviorMaxCdMultiplier);
    if (GetAdCompletedRate() < settings.highToleranceAdCompletedRate) multiplier *= settings.lowToleranceCdMultiplier;
    multiplier = std::min(multiplier, settings.adBehaviorFinalMaxCdMultiplier);
    // Exact halves go to the even neighbour: 36.5 becomes 36 and 37.5 becomes 38.
    return static_cast<float>(Host::RoundToEven(settings.interstitialIntervalTime * multiplier));
}

void AdBehaviorScoreService::OnAdClicked(const std::string& adFormat, const AdInfo& info) {
    if (!IsEnabled()) return;
    // Replaces an earlier jump completely, with its background signs. It is set before the record
    // is added, because that call saves the profile with both in it.
    pendingAdClickJump_ = {.clickUtcTicks = BKSDKTime::UtcNow(),
                           .sessionId = DeviceId(),
                           .adFormat = adFormat,
                           .adUnitId = info.adUnitIdentifier,
                           .networkName = info.networkName,
                           .placement = info.placement,
                           .creativeId = info.creativeId};
    AddLivingDaysAdRecord(LivingDaysAdActionType::ClickAd);
}

void AdBehaviorScoreService::OnHostPause() {
    SeeBackground(&ClickJump::sawHostPauseAfterClick, "Host Pause");
}

void AdBehaviorScoreService::OnNativeBackground() {
    SeeBackground(&ClickJump::sawNativeBackgroundAfterClick, "Native Background");
}

// Shared by both sources of background events; the member pointer says which sign to set. A
// background later than 1.5 seconds after the click is not put down to the ad and changes nothing.
void AdBehaviorScoreService::SeeBackground(bool ClickJump::*sign, const char* name) {
    if (!IsEnabled() || pendingAdClickJump_.clickUtcTicks == 0) return;
    std::int64_t now = BKSDKTime::UtcNow(), since = now - pendingAdClickJump_.clickUtcTicks;
    if (since > kJumpsWithin) return;
    pendingAdClickJump_.*sign = true;
    bool isHost = sign == &ClickJump::sawHostPauseAfterClick;  // whose word counts for the moment
    // The host's pause overwrites the time, while the native event fills it in just when it is
    // still 0, so the order in which the two arrive does not matter.
    if (isHost || pendingAdClickJump_.backgroundUtcTicks == 0) pendingAdClickJump_.backgroundUtcTicks = now;
    // Stored right away, since the process may end in the background and the next cold start
    // judges by what was saved.
    SaveProfile();
    BKLog::Log(TAG, Host::Format("{0} detected within {1:F2}s after ad click",
                                 {name, static_cast<double>(since) / static_cast<double>(kSecond)}));
}

void AdBehaviorScoreService::OnForegroundReturn() {
    if (!IsEnabled() || pendingAdClickJump_.clickUtcTicks == 0) return;
    // The time is set when a background followed the click closely enough. The ad then counts as
    // not completed, but no quitting is recorded, as the player came back.
    if (pendingAdClickJump_.backgroundUtcTicks != 0) {
        LockLatestIncompleteSample();
        BKLog::Log(TAG, "AdLeaveGame: user returned after ad click jump");
    }
    // Cleared even without a background sign, so that the next cold start does not take this click
    // for a departure.
    pendingAdClickJump_ = {};
    SaveProfile();
}

void AdBehaviorScoreService::ReadProfile() {
    std::string text = Preferences::GetString(AD_BEHAVIOR_PROFILE_KEY);
    if (text.empty()) return;
    // Fields read with at() must exist, or the exception ends the reading and is logged by
    // OnCreated; those read with value() fall back to a default.
    auto profile = Host::ParseJson(text);
    for (const auto& record : profile.at("livingDaysAdRecords")) {
        livingDaysAdRecords_.push_back({record.at("timestampUtcTicks"), record.at("livingDays"),
                                        static_cast<LivingDaysAdActionType>(record.at("actionType").get<int>())});
    }
    for (const auto& sample : profile.at("adCompletedSamples")) {
        adCompletedSamples_.push_back(
            {sample.at("timestampUtcTicks"), sample.at("completed"), sample.at("lockedIncomplete")});
    }
    if (!profile.contains("pendingAdClickJump")) return;
    const auto& jump = profile["pendingAdClickJump"];
    // Filled by position, so the order here must follow the fields of ClickJump.
    pendingAdClickJump_ = {jump.at("clickUtcTicks"),
                           jump.at("backgroundUtcTicks"),
                           jump.value("foregroundUtcTicks", std::int64_t{0}),
                           jump.value("sawHostPauseAfterClick", false),
                           jump.value("sawNativeBackgroundAfterClick", false),
                           jump.value("sawForegroundReturn", false),
                           static_cast<AdQuitConfidence>(jump.value("confidence", 0)),
                           jump.value("sessionId", ""),
                           jump.at("adFormat"),
                           jump.at("adUnitId"),
                           jump.at("networkName"),
                           jump.at("placement"),
                           jump.at("creativeId")};
}

std::string AdBehaviorScoreService::ProfileText() const {
    auto records = nlohmann::ordered_json::array(), samples = records;
    for (const auto& [time, days, type] : livingDaysAdRecords_) {
        records.push_back({{"timestampUtcTicks", time}, {"livingDays", days}, {"actionType", static_cast<int>(type)}});
    }
    for (const auto& [time, completed, locked] : adCompletedSamples_) {
        samples.push_back({{"timestampUtcTicks", time}, {"completed", completed}, {"lockedIncomplete", locked}});
    }
    // The score and the rate are worked out for the stored text alone; ReadProfile ignores them
    // and they are calculated anew from the lists.
    nlohmann::ordered_json profile{{"livingDaysAdRecords", records},
                                   {"adCompletedSamples", samples},
                                   {"livingDaysAdActionScore", GetLivingDaysAdActionScore()},
                                   {"adCompletedRate", GetAdCompletedRate()}};
    // The key is left out when no click is pending, and ReadProfile takes its absence for exactly
    // that.
    if (const ClickJump& jump = pendingAdClickJump_; jump.clickUtcTicks != 0) {
        profile["pendingAdClickJump"] = {{"clickUtcTicks", jump.clickUtcTicks},
                                         {"backgroundUtcTicks", jump.backgroundUtcTicks},
                                         {"foregroundUtcTicks", jump.foregroundUtcTicks},
                                         {"sawHostPauseAfterClick", jump.sawHostPauseAfterClick},
                                         {"sawNativeBackgroundAfterClick", jump.sawNativeBackgroundAfterClick},
                                         {"sawForegroundReturn", jump.sawForegroundReturn},
                                         {"confidence", static_cast<int>(jump.confidence)},
                                         {"sessionId", jump.sessionId},
                                         {"adFormat", jump.adFormat},
                                         {"adUnitId", jump.adUnitId},
                                         {"networkName", jump.networkName},
                                         {"placement", jump.placement},
                                         {"creativeId", jump.creativeId}};
    }
    return profile.dump();
}

void AdBehaviorScoreService::SaveProfile() {
    // A failure to build or store the profile is logged and goes no further, so recording an ad
    // event does not fail because of it.
    BKLog::Try(TAG, "保存行为档案失败: ", [this] {
        Preferences::SetString(AD_BEHAVIOR_PROFILE_KEY, ProfileText());
        Preferences::Save();
    });
}

}  // namespace Brasklo
