/*
 * Takes the player through the consent update and, if needed, the form, and ends in one call of
 * ConsentCallBackEvent for each Init. Init leads to GatherConsent, whose answers arrive in
 * OnConsentInfoUpdated and OnFormClosed; success and failure both meet in OnConsentComplete. There
 * the decision about tracking is made before the listeners are told. completionInvoked_ keeps the
 * event from being told twice, and isFlowAbandoned_ makes answers that come after giving up end in
 * a log line.
 */
#include "publisher/start/consent.h"

#include <chrono>
#include <utility>

#include "host/base/clock.h"
#include "host/base/device.h"
#include "host/base/log.h"
#include "publisher/sdk_bundle.h"
#include "publisher/services/outside.h"

namespace Brasklo {

namespace {

using Host::LogLevel;
using Error = std::optional<std::string>;

// Hashed ids of devices whose players pretend to live in Europe.
const std::vector<std::string> kTestDevices{"0123456789ABCDEF0123456789ABCDEF", "01234567-89AB-CDEF-0123-456789ABCDEF"};

ConsentService& ConsentForms() {
    return *Outside::Instance().consent;
}

std::string StatusName() {
    // The service's enum value is the index, so the names have to keep that enum's order.
    static constexpr const char* names[] = {"Unknown", "NotRequired", "Required", "Obtained"};
    return names[static_cast<int>(ConsentForms().GetStatus())];
}

void Note(LogLevel level, const std::string& message) {
    Host::Log(level, "[UMP_ATT] " + message);
}

// Before that nobody had to be asked.
bool IsShowTime() {
    using namespace std::chrono;
    constexpr sys_days firstDay = year(2024) / January / 14;
    // Dividing by 10'000'000 turns ticks of 100 nanoseconds into whole seconds, the unit firstDay
    // is compared in. Developers pass whatever the day.
    return SDKBundle::IsEnableDevMode() ||
           Host::GetClock().UtcTicks() / 10'000'000 >= seconds(firstDay.time_since_epoch()).count();
}

}  // namespace

bool ConsentMgr::CanRequestAds() {
    auto status = ConsentForms().GetStatus();
    return status == ConsentService::Status::Obtained || status == ConsentService::Status::NotRequired;
}

// Both halves are needed: the flag is also up while the form call runs for a player whose status
// isn't Required.
bool ConsentMgr::ShouldDeferATTForConsentForm() const {
    return isConsentFormPending_ && ConsentForms().GetStatus() == ConsentService::Status::Required;
}

void ConsentMgr::Init() {
    completionInvoked_ = isFlowAbandoned_ = isConsentUpdateCompleted_ = isConsentFormPending_ = false;
    Decide(ATTConsentDecision::Pending, "not_evaluated");
    bool isDeveloper = SDKBundle::IsEnableDevMode(), isGated = SDKBundle::IsIOSUmpATTConsentGateEnabled();
    Note(LogLevel::Info, Host::Format("flow_start platform={0}, devMode={1}, mode={2}",
                                      {Host::PlatformName(), BKLog::Text(isDeveloper),
                                       isGated ? "consent_gated" : "legacy_independent"}));
    if (isDeveloper) {
        ConsentForms().Reset();
        Note(LogLevel::Info, "dev_mode_consent_reset");
    }
    MobileAds& ads = *Outside::Instance().mobileAds;
    ads.Initialize();
    ads.SetiOSAppPauseOnBackground(true);
    ads.SetRaiseAdEventsOnMainThread(true);
    // Consent known from before lets the start go on at once; the update still runs, and
    // completionInvoked_ keeps its end from telling again. With the gate on, the listener reads
    // the ATT decision, which is still Pending here, so it has to wait for OnConsentComplete.
    if (!isGated && CanRequestAds()) ConsentCallBack();  // what is known may still change until the next start
    if (IsShowTime()) return GatherConsent();
    Host::Log(LogLevel::Info, "Not Time Show Ads gathering consent.");
    OnConsentComplete({});
}

void ConsentMgr::GatherConsent() {
    Host::Log(LogLevel::Info, "Google Mobile Ads gathering consent.");
    ConsentService::Request request;
    if (SDKBundle::IsEnableDevMode()) request = {.debugsAsInEurope = true, .testDeviceHashedIds = kTestDevices};
    ConsentForms().Update(request, [this](const Error& error) { OnConsentInfoUpdated(error); });
}

void ConsentMgr::OnConsentInfoUpdated(const Error& error) {
    isConsentUpdateCompleted_ = true;
    if (isFlowAbandoned_) return Note(LogLevel::Warning, "late_consent_update ignored=true");
    if (error) {
        Note(LogLevel::Error, "consent_update_failed message=" + *error);
        return OnConsentComplete(error);
    }
    Note(LogLevel::Info, "consent_update_succeeded status=" + StatusName());
    // With the gate on, even a sufficient consent goes on to the form call, and the flow ends in
    // that call's callback.
    if (CanRequestAds() && !SDKBundle::IsIOSUmpATTConsentGateEnabled()) return OnConsentComplete({});
    // Set before the call, since OnFormClosed may run inside it and clear the flag.
    isConsentFormPending_ = true;
    try {
        ConsentForms().LoadAndShowFormIfRequired([this](const Error& error) { OnFormClosed(error); });
    } catch (const std::exception& failure) {
        isConsentFormPending_ = false;
        Note(LogLevel::Error,
             Host::Format("consent_form_exception type={0}, message={1}", {BKLog::TypeOf(failure), failure.what()}));
        OnConsentComplete(failure.what());
    }
}

void ConsentMgr::OnFormClosed(const Error& error) {
    isConsentFormPending_ = false;
    if (isFlowAbandoned_) return Note(LogLevel::Warning, "late_consent_form_callback ignored=true");
    if (error) {
        Note(LogLevel::Error, "consent_form_failed message=" + *error);
    } else {
        Note(LogLevel::Info, "consent_form_completed status=" + StatusName());
    }
    OnConsentComplete(error);
}

void ConsentMgr::OnConsentComplete(const Error& error) {
    if (isFlowAbandoned_) return Note(LogLevel::Warning, "late_consent_completion ignored=true");
    // Decided before ConsentCallBack, because the listener reads the decision and its reason while
    // it is told.
    EvaluateATTDecision(error.has_value());
    if (error) {
        Host::Log(LogLevel::Error, "Failed to gather consent with error: " + *error);
    } else {
        Host::Log(LogLevel::Info, "Google Mobile Ads consent updated: " + StatusName());
    }
    ConsentCallBack();
}

void ConsentMgr::EvaluateATTDecision(bool hasFailed) {
    using enum ATTConsentDecision;
    if (!SDKBundle::IsIOSUmpATTConsentGateEnabled()) {
        Decide(Pending, "legacy_independent");
        return Note(LogLevel::Info, Host::Format("att_decision mode=legacy_independent, consentStatus={0}, "
                                                 "delegatedToTracking=true",
                                                 {StatusName()}));
    }
    // An error or a status still at Required stays Pending, which ShouldRequestATT treats as a no.
    // Obtained gives RequestATT if AllowsTracking says yes, else ExplicitlyDenied.
    if (hasFailed || !CanRequestAds()) return Decide(Pending, "consent_unknown");
    ConsentForms().AllowsTracking() ? Decide(RequestATT, "consent_given") : Decide(ExplicitlyDenied, "consent_denied");
}

void ConsentMgr::Decide(ATTConsentDecision decision, const char* reason) {
    attDecision_ = decision;
    attDecisionReason_ = reason;
}

void ConsentMgr::AbandonPendingConsentFlow(const std::string& reason) {
    // Does nothing once the flow has ended. The event isn't told, so whoever gives up has to go on
    // without it.
    if (completionInvoked_ || isFlowAbandoned_) return;
    isFlowAbandoned_ = true;
    isConsentFormPending_ = false;
    Note(LogLevel::Warning, "consent_flow_abandoned reason=" + reason);
}

void ConsentMgr::ConsentCallBack() {
    // The flag changes before the telling, so a listener that leads back here doesn't tell the
    // event twice.
    if (!std::exchange(completionInvoked_, true)) ConsentCallBackEvent.Tell();
}

}  // namespace Brasklo
