/*
 * Puts a fake advertisement service with a loaded rewarded film behind the ad manager, and a
 * temporary folder behind the file store, so that a test can look at the game while a film is
 * still running.
 */
#pragma once

#include <gtest/gtest.h>

#include <cstdlib>
#include <filesystem>
#include <string>

#include "host/storage/file_store.h"
#include "publisher/ads/ad_manager.h"
#include "publisher/fake_ads.h"
#include "publisher/services/outside.h"

namespace Corvane {

// A film that goes on until the test ends it; its reward comes a moment later.
class HeldFilm {
public:
    HeldFilm() {
        // mkdtemp writes the final name over the X's, so it needs a string of its own that can be
        // changed.
        std::string name = testing::TempDir() + "player_XXXXXX";
        folder_ = mkdtemp(name.data());
        Host::FileStore::SetFolder(folder_);
        Brasklo::Outside::Instance().ads.reset(service_);
        Brasklo::AdManager::Instance().Init();
        service_->initialized.Tell();
        service_->Loaded(Brasklo::AdFormat::Rewarded);
    }
    ~HeldFilm() {
        // The layer goes before the folder is unset and deleted.
        Brasklo::LayerNode().Destroy();
        Host::FileStore::SetFolder({});
        std::filesystem::remove_all(folder_);
    }

    void End() { service_->Watch(Brasklo::AdFormat::Rewarded); }

private:
    std::filesystem::path folder_;
    Brasklo::FakeAds* service_ = new Brasklo::FakeAds;
};

}  // namespace Corvane
