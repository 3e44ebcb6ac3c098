#include "publisher/start/consent.h"

#include <chrono>
#include <utility>

#include "host/base/clock.h"
#include "publisher/sdk_bundle.h"
#include "publisher/services/outside.h"
#include "publisher/tools/log.h"

namespace Brasklo {

namespace {

ConsentService& ConsentForms() {
    return *Outside::Instance().consent;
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
    bool isDeveloper = SDKBundle::IsEnableDevMode();
    if (isDeveloper) ConsentForms().Reset();
    if (CanRequestAds()) Complete();
    if (!IsShowTime()) return Complete();
    ConsentForms().Update(isDeveloper, [this](const auto& error) {
        if (error) return Complete(*error);
        if (CanRequestAds()) return Complete();
        ConsentForms().LoadAndShowFormIfRequired([this](const auto& error) { Complete(error.value_or("")); });
    });
}

void ConsentMgr::Complete(const std::string& error) {
    if (!error.empty()) BKLog::LogW(TAG, "Failed to gather consent with error: " + error);
    if (auto completed = std::exchange(completed_, nullptr)) completed();
}

}  // namespace Brasklo
