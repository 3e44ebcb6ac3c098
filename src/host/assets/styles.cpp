/*
 * Looks up colours and text looks by name in styles.yaml, which is loaded on first use and then
 * kept like other assets.
 */
#include "host/assets/styles.h"

#include "host/text/markup.h"

namespace Host {

namespace {

const Yaml* Find(Yaml Styles::*group, std::string_view name) {
    auto styles = Assets::Load<Styles>("styles");
    // The pointer leads into the kept asset, not a copy, so use it before anything can unload the
    // styles.
    return styles ? ((*styles).*group).Find(name) : nullptr;
}

Yaml GroupOf(const Yaml& text, std::string_view name) {
    const Yaml* part = text.Find(name);
    return part ? *part : Yaml();
}

}  // namespace

std::shared_ptr<Styles> Styles::Read(const std::filesystem::path& file, const std::string& path) {
    Yaml text = Yaml::Load(file, path + kExtension);
    auto styles = std::make_shared<Styles>();
    styles->colors = GroupOf(text, "colors");
    styles->texts = GroupOf(text, "texts");
    return styles;
}

std::optional<Color> Styles::FindColor(std::string_view name) {
    const Yaml* color = Find(&Styles::colors, name);
    return color ? ParseColor(color->scalar) : std::nullopt;
}

Yaml Styles::WithStyle(const Yaml& label) {
    const Yaml* style = label.Find("style");
    if (!style) return label;
    const Yaml* look = Find(&Styles::texts, style->scalar);
    if (!look) throw style->Expected("a text of styles.yaml");
    // Works on a copy, so the kept style stays unchanged. File and line come from the label, and
    // its own properties are set last: a size of 30 there beats 40 in the style.
    Yaml styled = *look;
    styled.file = label.file;
    styled.line = label.line;
    for (const auto& [property, value] : label.entries) {
        if (property != "style") styled.Set(property, value);
    }
    return styled;
}

}  // namespace Host
