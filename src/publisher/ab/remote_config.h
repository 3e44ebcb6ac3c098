#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "host/base/task.h"
#include "publisher/tools/singleton.h"

namespace Brasklo {

// The texts that the maker can change after the game is out. They are fetched once a run, for whoever asks first; all
// who ask meanwhile are answered when that ends, well or not.
class RemoteConfig : public Singleton<RemoteConfig> {
public:
    static constexpr const char* TAG = "[BKRC]";

    using Answer = std::function<void(const std::optional<std::string>& text)>;

    void FetchConfig(const std::string& key, Answer answer);
    std::optional<std::string> GetCachedConfig(const std::string& key) const;  // none before the end

private:
    enum class State { NotFetched, Fetching, Fetched, Failed };

    Host::Task<> FetchAll();
    Host::Task<bool> Fetch();
    void End(bool succeeded);

    State state_ = State::NotFetched;
    std::map<std::string, std::vector<Answer>> waiting_;
};

}  // namespace Brasklo
