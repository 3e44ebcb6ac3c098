#pragma once

#include <functional>
#include <optional>
#include <string>

#include "publisher/tools/singleton.h"

namespace Brasklo {

// Puts the player into one group of a test that the maker runs, and keeps him there as long as the remote document has
// the group and he fits it. Each group has values for parameters of the game.
class ABManager : public Singleton<ABManager> {
public:
    static constexpr const char* TAG = "[BKAB]";

    void Initialize(std::function<void()> completed);
    bool IsInitialized() const { return isInitialized_; }

    const std::string& GetCurrentGroup() const { return currentGroup_; }  // "default": none
    std::string GetResolvedBuildVersion() const;
    std::string GetParams() const;  // a JSON object

    // For developers. A parameter holds at once, the others from the next start on.
    void SetTestOverrideGroup(const std::string& group);  // an empty one ends it
    void SetTestOverrideParam(const std::string& key, const std::string& value);
    void SetTestOverrideFirstVersion(const std::string& version);
    void ClearTestOverrideParams();
    static std::string GetTestOverrideGroup();
    static void ClearLocalData();
    std::string GetDecisionSnapshot() const;

private:
    void OnFetched(const std::optional<std::string>& text);
    void OnFetchedForTest(const std::string& group, const std::optional<std::string>& text);
    void UseLocalConfig(const std::string& otherwise);
    void SaveAndFinish(const std::string& group, const std::string& params);
    void CompleteInitialization();
    void ReportExposure() const;

    std::function<void()> completed_;
    bool isInitialized_ = false;
    std::string currentGroup_ = "default", params_ = "{}";
};

}  // namespace Brasklo
