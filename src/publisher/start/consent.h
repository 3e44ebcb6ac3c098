#pragma once

#include <functional>

#include "publisher/tools/singleton.h"

namespace Brasklo {

// Asks players, where the law wants it, whether their data may be used. The start goes on whatever comes of it.
class ConsentMgr : public Singleton<ConsentMgr> {
public:
    static constexpr const char* TAG = "UMP_ATT";

    void Init(std::function<void()> completed);
    static bool CanRequestAds();

private:
    void Complete(const std::string& error = "");
    std::function<void()> completed_;
};

}  // namespace Brasklo
