/*
 * Builds the templates one by one below an inactive node, then looks up the file of each key,
 * gathering what goes wrong in one list. The log is redirected into that list until the function
 * returns.
 */
#include "host/assets/check.h"

#include <algorithm>

#include "host/assets/template.h"
#include "host/base/log.h"

namespace Host {

namespace {

constexpr std::string_view kTemplates = "templates/";

// What loading merely logs, such as a missing picture, counts here too.
class LoggedErrors {
public:
    // The sink writes to errors by reference, so the list must outlive this object. Messages of
    // other levels are dropped meanwhile.
    explicit LoggedErrors(std::vector<std::string>& errors)
        : old_(SetLogSink([&errors](LogLevel level, const std::string& text) {
              if (level == LogLevel::Error) errors.push_back(text);
          })) {}
    ~LoggedErrors() { SetLogSink(old_); }

private:
    LogSink old_;
};

bool HasFile(const std::string& path) {
    auto folder = (Assets::Root() / path).parent_path();
    if (!std::filesystem::is_directory(folder)) return false;
    auto files = std::filesystem::directory_iterator(folder);
    std::string name = path.substr(path.rfind('/') + 1);
    // Keys carry no extension, so "ui/box" is met by whatever in the folder ui has the stem box.
    return std::any_of(begin(files), end(files), [&](const auto& file) { return file.path().stem() == name; });
}

}  // namespace

std::vector<std::string> CheckTemplates() {
    std::vector<std::string> faults;
    LoggedErrors logged(faults);
    Node holder = Node::Make("Check");
    holder.SetActive(false);  // no script wakes up
    for (const auto& path : Assets::PathsIn(kTemplates, Template::kExtension)) {
        // Instantiate puts "templates/" in front itself, so the prefix is cut off here.
        Guarded(path + ".yaml", [&] { Instantiate(path.substr(kTemplates.size()), holder); });
    }
    for (const auto& [key, path] : Assets::Keys()) {
        if (!HasFile(path)) faults.push_back("assets.yaml: '" + key + "' leads to nothing at " + path);
    }
    holder.Destroy();
    return faults;
}

}  // namespace Host
