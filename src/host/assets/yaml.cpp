/*
 * Turns YAML text into a tree of values that know their file and line, and gives the lookups,
 * changes and error messages for it. Parse lets yaml-cpp send its events to Builder, which keeps
 * the lists and maps still open on a stack. Each finished value goes through Put, which hangs it
 * into the innermost open one or, if none is open, makes it the root.
 */
#include "host/assets/yaml.h"

#include <yaml-cpp/eventhandler.h>
#include <yaml-cpp/exceptions.h>
#include <yaml-cpp/parser.h>

#include <map>
#include <sstream>

#include "host/assets/asset.h"

namespace Host {

namespace {

// Builds the tree while the parser reads, which costs a fraction of the library's own node type.
class Builder : public YAML::EventHandler {
public:
    // All values of a text share this one string, which lives on in them after the builder is
    // gone.
    explicit Builder(std::string file) : file_(std::make_shared<const std::string>(std::move(file))) {}
    Yaml Take() { return std::move(root_); }

    void OnDocumentStart(const YAML::Mark&) override {}
    void OnDocumentEnd() override {}
    void OnNull(const YAML::Mark& mark, YAML::anchor_t anchor) override { Add(mark, anchor, Yaml::Kind::None, ""); }
    void OnScalar(const YAML::Mark& mark, const std::string&, YAML::anchor_t anchor,
                  const std::string& value) override {
        Add(mark, anchor, Yaml::Kind::Scalar, value);
    }
    // Puts in a full copy of the anchored value, so changing one place later leaves the other
    // alone.
    void OnAlias(const YAML::Mark&, YAML::anchor_t anchor) override { Put(anchors_.at(anchor)); }
    void OnSequenceStart(const YAML::Mark& mark, const std::string&, YAML::anchor_t anchor,
                         YAML::EmitterStyle::value) override {
        Open(mark, anchor, Yaml::Kind::List);
    }
    void OnSequenceEnd() override { Close(); }
    void OnMapStart(const YAML::Mark& mark, const std::string&, YAML::anchor_t anchor,
                    YAML::EmitterStyle::value) override {
        Open(mark, anchor, Yaml::Kind::Map);
    }
    void OnMapEnd() override { Close(); }

private:
    // A list or map whose end hasn't come yet. In a map, key holds a name that still waits for its
    // value.
    struct Level {
        Yaml value;
        YAML::anchor_t anchor;
        std::string key;
        int keyLine = 0;
        bool hasKey = false;
    };

    Yaml Make(const YAML::Mark& mark, Yaml::Kind kind, std::string scalar) const {
        // The parser counts lines from 0, messages from 1.
        return {kind, std::move(scalar), {}, file_, mark.line + 1};
    }
    void Add(const YAML::Mark& mark, YAML::anchor_t anchor, Yaml::Kind kind, const std::string& scalar) {
        Yaml value = Make(mark, kind, scalar);
        if (anchor) anchors_[anchor] = value;
        Put(std::move(value));
    }
    void Open(const YAML::Mark& mark, YAML::anchor_t anchor, Yaml::Kind kind) {
        levels_.push_back({Make(mark, kind, ""), anchor});
    }
    void Close() {
        // Has to leave the stack before Put, which would otherwise hang the value into itself
        // instead of its parent.
        Level level = std::move(levels_.back());
        levels_.pop_back();
        if (level.anchor) anchors_[level.anchor] = level.value;
        Put(std::move(level.value));
    }
    // In a map, scalars and finished parts come in turn as name and value: for "a: 5" the first
    // call keeps "a" as the key, the second appends 5 under it.
    void Put(Yaml value) {
        if (levels_.empty()) {
            root_ = std::move(value);
            return;
        }
        Level& level = levels_.back();
        if (level.value.kind == Yaml::Kind::List) {
            level.value.entries.push_back({"", std::move(value)});
        } else if (level.hasKey) {
            // A list written below "size:" begins a line later; complaints should point at "size:"
            // itself.
            value.line = level.keyLine;
            level.value.entries.push_back({std::move(level.key), std::move(value)});
            level.hasKey = false;
        } else {
            if (value.kind != Yaml::Kind::Scalar) throw value.Expected("a name");
            // Find returns the first match, so a second entry of the same name would go unnoticed.
            if (level.value.Find(value.scalar))
                throw Failure(value.Place() + ": '" + value.scalar + "' stands here twice");
            level.key = std::move(value.scalar);
            level.keyLine = value.line;
            level.hasKey = true;
        }
    }

    std::shared_ptr<const std::string> file_;
    std::vector<Level> levels_;
    std::map<YAML::anchor_t, Yaml> anchors_;
    Yaml root_;
};

}  // namespace

// Reads the first document alone; a text without one gives a value of kind None.
Yaml Yaml::Parse(const std::string& text, const std::string& file) {
    Builder builder(file);
    try {
        std::istringstream stream(text);
        YAML::Parser parser(stream);
        parser.HandleNextDocument(builder);
    } catch (const YAML::Exception& failure) {
        throw Failure(file + ":" + std::to_string(failure.mark.line + 1) + ": " + failure.msg);
    }
    return builder.Take();
}

Yaml Yaml::Load(const std::filesystem::path& file, const std::string& shownName) {
    return Parse(ReadFile(file), shownName);
}

// Gives null for anything but a map, so callers may ask without checking the kind. The pointer
// holds until entries changes.
const Yaml* Yaml::Find(std::string_view key) const {
    if (kind != Kind::Map) return nullptr;
    for (const auto& [name, value] : entries) {
        if (name == key) return &value;
    }
    return nullptr;
}

// Makes a map of whatever was there. A known name keeps its position, a new one goes to the end.
void Yaml::Set(const std::string& key, Yaml value) {
    kind = Kind::Map;
    if (Yaml* old = Find(key)) {
        *old = std::move(value);
    } else {
        entries.push_back({key, std::move(value)});
    }
}

std::string Yaml::Place() const {
    return (file ? *file : "?") + ":" + std::to_string(line);
}

std::string Yaml::Shown() const {
    switch (kind) {
        case Kind::None:
            return "nothing";
        case Kind::Scalar:
            return "'" + scalar + "'";
        case Kind::List:
            return "a list of " + std::to_string(entries.size());
        case Kind::Map:
            return "a map";
    }
    return {};
}

// Hands the Failure back without throwing it; the throw is up to the caller.
Failure Yaml::Expected(std::string_view what) const {
    return Failure(Place() + ": expected " + std::string(what) + ", found " + Shown());
}

}  // namespace Host
