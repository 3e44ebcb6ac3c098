#pragma once

#include <set>
#include <span>
#include <string>
#include <string_view>

#include "config/source/problems.h"
#include "config/tables.h"
#include "host/assets/yaml.h"

namespace Corvane {

struct TextColumn {
    std::string_view language;  // as authors write it
    std::string DocL10N::*text;
};

std::span<const TextColumn> TextColumns();

// Adds the texts of one file to TbL10N. English fills what a translation leaves out.
void ReadTextFile(const Host::Yaml& file, Tables& tables, Problems& problems);

// The numbers of the placeholders in a format text: {0, 1} for "{0}/{1:0.#}".
std::set<int> Placeholders(std::string_view text);

}  // namespace Corvane
