#include "publisher/start/consent.h"

#include <chrono>
#include <utility>

#include "host/base/clock.h"
#include "host/base/device.h"
#include "host/base/log.h"
#include "publisher/sdk_bundle.h"
#include "publisher/services/outside.h"
#include "publisher/tools/log.h"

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
    return SDKBundle::IsEnableDevMode() ||
           Host::GetClock().UtcTicks() / 10'000'000 >= seconds(firstDay.time_since_epoch()).count();
}

}  // namespace

bool ConsentMgr::CanRequestAds() {
    auto status = ConsentForms().GetStatus();
    return status == ConsentService::Status::Obtained || status == ConsentService::Status::NotRequired;
}

void ConsentMgr::Init(std::function<void()> completed) {
    completed_ = std::move(completed);
    attDecision_ = ATTConsentDecision::Pending;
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
    if (!isGated && CanRequestAds()) Complete();  // what is known may still change until the next start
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
    if (error) {
        Note(LogLevel::Error, "consent_update_failed message=" + *error);
        return OnConsentComplete(error);
    }
    Note(LogLevel::Info, "consent_update_succeeded status=" + StatusName());
    if (CanRequestAds() && !SDKBundle::IsIOSUmpATTConsentGateEnabled()) return OnConsentComplete({});
    try {
        ConsentForms().LoadAndShowFormIfRequired([this](const Error& error) { OnFormClosed(error); });
    } catch (const std::exception& failure) {
        Note(LogLevel::Error, std::string("consent_form_exception message=") + failure.what());
        OnConsentComplete(failure.what());
    }
}

void ConsentMgr::OnFormClosed(const Error& error) {
    if (error) {
        Note(LogLevel::Error, "consent_form_failed message=" + *error);
    } else {
        Note(LogLevel::Info, "consent_form_completed status=" + StatusName());
    }
    OnConsentComplete(error);
}

void ConsentMgr::OnConsentComplete(const Error& error) {
    EvaluateATTDecision(error.has_value());
    if (error) {
        Host::Log(LogLevel::Error, "Failed to gather consent with error: " + *error);
    } else {
        Host::Log(LogLevel::Info, "Google Mobile Ads consent updated: " + StatusName());
    }
    Complete();
}

void ConsentMgr::EvaluateATTDecision(bool hasFailed) {
    if (!SDKBundle::IsIOSUmpATTConsentGateEnabled()) {
        return Note(LogLevel::Info, Host::Format("att_decision mode=legacy_independent, consentStatus={0}, "
                                                 "delegatedToTracking=true",
                                                 {StatusName()}));
    }
    if (hasFailed || !CanRequestAds()) return;
    attDecision_ =
        ConsentForms().AllowsTracking() ? ATTConsentDecision::RequestATT : ATTConsentDecision::ExplicitlyDenied;
}

void ConsentMgr::Complete() {
    if (auto completed = std::exchange(completed_, nullptr)) completed();
}

}  // namespace Brasklo
