/*
 * Writes an authored template out as a plain tree of nodes. WriteOut settles the parameters, then
 * Writer::Write goes down the nodes, fills each value from the scope it is handed and writes a
 * repeated child once per scope. Where a node has a `use`, the named text is first written out
 * with its own parameters, and Merge then lays the node over it, so the using side wins.
 */
#include "host/assets/template_text.h"

#include <cctype>

#include "host/assets/script_factory.h"
#include "host/assets/styles.h"

namespace Host {

namespace {

bool IsChild(std::string_view key) {
    return key.starts_with('/');
}

bool IsNameLetter(char letter) {
    return std::isalnum(static_cast<unsigned char>(letter)) || letter == '_';
}

const Yaml& ArgumentOf(const std::string& name, const YamlArguments& with, const Yaml& text) {
    auto found = with.find(name);
    if (found == with.end()) throw Failure(text.Place() + ": nothing gives the parameter $" + name);
    return found->second;
}

// "$name" as a whole becomes the argument, be it a list or a map; inside a longer text its text. Braces end a name that
// letters follow: "${name}s". A dollar without a name stays.
Yaml Filled(const Yaml& text, const YamlArguments& with) {
    Yaml filled = text;
    for (auto& [_, entry] : filled.entries) entry = Filled(entry, with);
    std::string& scalar = filled.scalar;
    for (std::size_t at = scalar.find('$'); at != std::string::npos; at = scalar.find('$', at)) {
        bool isBraced = at + 1 < scalar.size() && scalar[at + 1] == '{';
        std::size_t start = at + 1 + isBraced, end = start;
        while (end < scalar.size() && IsNameLetter(scalar[end])) ++end;
        if (end == start || std::isdigit(static_cast<unsigned char>(scalar[start]))) {
            ++at;
            continue;
        }
        const Yaml& argument = ArgumentOf(scalar.substr(start, end - start), with, text);
        end += isBraced;
        // Returns the argument itself, with its kind and its own file and line. "${name}s" with
        // Card doesn't end here: the name closes at 7 of 8 letters, so the text becomes "Cards".
        if (at == 0 && end == scalar.size()) return argument;
        if (argument.entries.size() > 0) throw argument.Expected("a plain value for a place inside a text");
        scalar.replace(at, end - at, argument.scalar);
        // Goes on behind the inserted text, so a dollar inside an argument isn't filled again.
        at += argument.scalar.size();
    }
    return filled;
}

// Brings the short forms of a component to a map, which Merge needs to change single properties:
// nothing becomes an empty map, and a lone scalar or list becomes the maker's first property.
Yaml AsProperties(const ScriptFactory::Maker& maker, const Yaml& value) {
    if (value.kind == Yaml::Kind::Map) return maker.name == "label" ? Styles::WithStyle(value) : value;
    Yaml properties{Yaml::Kind::Map, "", {}, value.file, value.line};
    if (value.IsNone()) return properties;
    if (maker.properties.empty()) throw value.Expected("nothing: '" + maker.name + "' has no properties");
    properties.Set(maker.properties.front().name, value);
    return properties;
}

void Merge(Yaml& base, const Yaml& over);

// "/Panel/Title" goes down through children that must be there; only the last one may be new.
void MergeChild(Yaml& base, const std::string& path, const Yaml& over) {
    if (Yaml* child = base.Find(path)) return Merge(*child, over);
    // For "/Panel/Title" the slash is found at 6: "/Panel" has to exist, and "/Title" is then
    // looked for inside it.
    std::size_t slash = path.find('/', 1);
    if (slash == path.npos) {
        base.entries.push_back({path, over});
        return;
    }
    Yaml* child = base.Find(path.substr(0, slash));
    if (!child) throw Failure(over.Place() + ": there is no " + path.substr(0, slash) + " to change");
    MergeChild(*child, path.substr(slash), over);
}

// Lays one written node over another by the kind of key: children merge node by node, a component
// present in both keeps the properties that the upper one doesn't name, and anything else is
// replaced whole.
void Merge(Yaml& base, const Yaml& over) {
    base.kind = Yaml::Kind::Map;
    for (const auto& [key, value] : over.entries) {
        Yaml* old = base.Find(key);
        if (IsChild(key)) {
            MergeChild(base, key, value);
        } else if (old && ScriptFactory::Find(key)) {
            for (const auto& [property, setting] : value.entries) old->Set(property, setting);
        } else {
            base.Set(key, value);
        }
    }
}

class Writer {
public:
    Yaml Write(const Yaml& text, const YamlArguments& with) {
        if (text.kind != Yaml::Kind::Map && !text.IsNone()) throw text.Expected("a node: a map of its parts");
        Yaml node{Yaml::Kind::Map, "", {}, text.file, text.line};
        for (const auto& [key, value] : text.entries) {
            if (IsChild(key)) {
                WriteChild(node, key, value, with);
            } else if (const auto* maker = ScriptFactory::Find(key)) {
                // Filled first, since "$look" may turn into a map, which AsProperties then takes
                // as the properties.
                node.Set(key, AsProperties(*maker, Filled(value, with)));
            } else if (key != "use" && key != "with" && key != "repeat" && key != "params") {
                node.Set(key, Filled(value, with));
            }
        }
        const Yaml* use = text.Find("use");
        if (!use) {
            if (const Yaml* arguments = text.Find("with")) throw arguments->Expected("'use' beside 'with'");
            return node;
        }
        Yaml shared = WriteShared(Filled(*use, with), text.Find("with"), with);
        // The merged node takes the place of the using one, so complaints about the node itself
        // point there; its parts keep their own lines.
        shared.file = text.file;
        shared.line = text.line;
        Merge(shared, node);
        return shared;
    }

    // What a file's parameters are: its own defaults, changed by the arguments.
    static YamlArguments Parameters(const Yaml& text, const YamlArguments& given, const Yaml& giver) {
        YamlArguments parameters;
        if (const Yaml* defaults = text.Find("params")) {
            for (const auto& [name, value] : defaults->entries) parameters[name] = value;
        }
        for (const auto& [name, value] : given) {
            if (!parameters.contains(name))
                throw Failure(giver.Place() + ": " + *text.file + " has no parameter " + name);
            parameters[name] = value;
        }
        return parameters;
    }

private:
    void WriteChild(Yaml& node, const std::string& key, const Yaml& text, const YamlArguments& with) {
        const Yaml* repeat = text.Find("repeat");
        if (!repeat) {
            node.entries.push_back({NameOf(key, text, with), Write(text, with)});
            return;
        }
        // The name is filled per scope too: "/Card$n" repeated twice gives "/Card1" and "/Card2".
        for (const auto& scope : Scopes(Filled(*repeat, with), with)) {
            node.entries.push_back({NameOf(key, text, scope), Write(text, scope)});
        }
    }

    static std::string NameOf(const std::string& key, const Yaml& text, const YamlArguments& with) {
        return Filled({Yaml::Kind::Scalar, key, {}, text.file, text.line}, with).scalar;
    }

    // $n counts from 1. In a list each entry is $each, or gives all that its map names.
    static std::vector<YamlArguments> Scopes(const Yaml& repeat, const YamlArguments& with) {
        int count = static_cast<int>(repeat.entries.size());
        if (repeat.kind != Yaml::Kind::List) ReadValue(repeat, count);
        // Each scope starts as a copy of the outer one, so parameters stay visible, while the $n
        // of an inner repeat hides the outer $n.
        std::vector<YamlArguments> scopes(count, with);
        for (int i = 0; i < count; ++i) {
            scopes[i]["n"] = {Yaml::Kind::Scalar, std::to_string(i + 1), {}, repeat.file, repeat.line};
            if (repeat.kind != Yaml::Kind::List) continue;
            const Yaml& entry = repeat.entries[i].value;
            scopes[i]["each"] = entry;
            if (entry.kind != Yaml::Kind::Map) continue;
            // Set last, so a name in the entry's map wins over n, each and the parameters.
            for (const auto& [name, value] : entry.entries) scopes[i][name] = value;
        }
        return scopes;
    }

    Yaml WriteShared(const Yaml& use, const Yaml* given, const YamlArguments& with) {
        auto shared = Assets::Load<TemplateText>("templates/" + use.scalar + ".yaml");
        if (!shared) throw use.Expected("the path of a template");
        // Counts nested uses, not names: the 33rd level fails, which ends a circle before the
        // stack runs out. A throw leaves the count raised, but WriteOut makes a new Writer for
        // each call.
        if (++depth_ > 32) throw Failure(use.Place() + ": '" + use.scalar + "' uses itself");
        const Yaml& text = shared->text;
        YamlArguments arguments;
        if (given) {
            // Arguments are filled in the user's scope; the shared text sees just its own
            // parameters, not the $n around the `use`.
            for (const auto& [name, value] : given->entries) arguments[name] = Filled(value, with);
        }
        Yaml written = Write(text, Parameters(text, arguments, use));
        --depth_;
        return written;
    }

    int depth_ = 0;
};

}  // namespace

std::shared_ptr<TemplateText> TemplateText::Read(const std::filesystem::path& file, const std::string& path) {
    auto shared = std::make_shared<TemplateText>();
    shared->text = Yaml::Load(file, path);
    return shared;
}

// The text is also passed as the giver, so an unknown argument is reported at the template's own
// place.
Yaml WriteOut(const Yaml& text, const YamlArguments& with) {
    return Writer().Write(text, Writer::Parameters(text, with, text));
}

}  // namespace Host
