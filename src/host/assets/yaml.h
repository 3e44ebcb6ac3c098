#pragma once

#include <filesystem>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "host/base/failure.h"

namespace Host {

// A part of an authored text that knows where it stands, so that every complaint can name file and line.
struct Yaml {
    enum class Kind { None, Scalar, List, Map };
    struct Entry;
    Kind kind = Kind::None;
    std::string scalar;
    std::vector<Entry> entries;  // of a map in the order written; of a list, with empty names
    std::shared_ptr<const std::string> file;
    int line = 0;  // of its name, where it has one

    static Yaml Parse(const std::string& text, const std::string& file);
    static Yaml Load(const std::filesystem::path& file, const std::string& shownName);

    bool IsNone() const { return kind == Kind::None; }
    const Yaml* Find(std::string_view key) const;
    Yaml* Find(std::string_view key) { return const_cast<Yaml*>(std::as_const(*this).Find(key)); }
    void Set(const std::string& key, Yaml value);

    std::string Place() const;  // "templates/ui/shop.yaml:12"
    std::string Shown() const;  // for messages
    // "templates/ui/shop.yaml:12: expected a number, found 'wide'"
    Failure Expected(std::string_view what) const;
};

struct Yaml::Entry {
    std::string name;
    Yaml value;
};

}  // namespace Host
