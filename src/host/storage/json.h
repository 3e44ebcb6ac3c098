#pragma once

#include <nlohmann/json.hpp>

#include "host/base/failure.h"

namespace Host {

// For texts from outside, which may be damaged or made with bad intent: freeing values that are nested without end
// would end the program. Throws whatever is wrong with the text.
template <class Json = nlohmann::json, class Text>
Json ParseJson(const Text& text) {
    constexpr int deepest = 100;
    return Json::parse(text, [](int depth, typename Json::parse_event_t, Json&) {
        if (depth > deepest) throw Failure("JSON nested too deep");
        return true;
    });
}

}  // namespace Host
