#pragma once

#include "publisher/tools/singleton.h"

namespace Brasklo {

// Tells TikTok that its players have come. It also wants to know what banners earn, but this game has none.
class TikTokIaaSdkMgr : public Singleton<TikTokIaaSdkMgr> {
public:
    static constexpr const char* TAG = "[TikTokIaaSdk]";

    void Init();

private:
    bool initRequested_ = false;
};

}  // namespace Brasklo
