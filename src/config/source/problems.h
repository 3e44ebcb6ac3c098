#pragma once

#include <map>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Corvane {

class ConfigTable;

// What is wrong with the authored content, gathered so that the author sees everything at once.
class Problems {
public:
    void Add(std::string problem);  // once, however often it is found
    void Add(const ConfigTable& table, int row, std::string_view field, std::string_view expected);

    // Where a row was written, for the messages about it.
    void Place(const ConfigTable& table, int row, std::string place);

    const std::vector<std::string>& List() const { return list; }

private:
    std::vector<std::string> list;
    std::map<std::pair<const ConfigTable*, int>, std::string> places;
};

}  // namespace Corvane
