#pragma once

#include <utility>
#include <vector>

namespace Corvane {

struct RowType;   // the fields of a row type in file order: config/schema/row_type.h
struct EnumType;  // the names of an enumeration's values

// Base of every row of a table and of every value that rows hold inline.
struct ConfigRow {};

// Pairs in file order; no key comes twice.
template <class Key, class Value>
using ConfigMap = std::vector<std::pair<Key, Value>>;

}  // namespace Corvane
