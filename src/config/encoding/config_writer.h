/*
 * Collects encoded values in one buffer; calls append in order, and nothing written is ever taken
 * back or changed.
 */
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "config/schema/row_type.h"

namespace Corvane {

// Writes what ConfigReader reads, integers in their shortest form.
class ConfigWriter {
public:
    void WriteInt(int value);
    void WriteLong(std::int64_t value);
    void WriteFloat(float value);
    void WriteDouble(double value);
    void WriteBool(bool value);
    void WriteString(std::string_view value);
    void WriteRow(const RowType& type, const void* row);

    // A reference into the writer: further writes change it, and it must not be used after the
    // writer is gone.
    const std::string& Bytes() const { return bytes; }

private:
    void WriteValue(const ValueType& type, const void* value);
    void PutLittleEndian(std::uint64_t value, int count);
    void PutCompact(std::uint64_t value, int longest);

    std::string bytes;
};

}  // namespace Corvane
