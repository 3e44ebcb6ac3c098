/*
 * Turns rows into the bytes that ConfigReader takes apart, appending to one growing buffer.
 * WriteRow and WriteValue call each other along the type description, just as the reader does, so
 * a change to the form of one kind has to be made on both sides.
 */
#include "config/encoding/config_writer.h"

#include <bit>

#include "host/scene/math.h"

namespace Corvane {

// Lowest byte first: 0x0102 with a count of 2 is written as 02 01.
void ConfigWriter::PutLittleEndian(std::uint64_t value, int count) {
    for (int i = 0; i < count; ++i) bytes += static_cast<char>(value >> 8 * i);
}

// `longest` is the number of following bytes at which the first byte holds no payload any more.
void ConfigWriter::PutCompact(std::uint64_t value, int longest) {
    // A form with n following bytes carries 7 + 7n bits. 300 needs 9, so n becomes 1, the marker
    // 0x80 and the payload 300 >> 8 = 1; the bytes are 81 2C. Values up to 127 take one byte.
    int following = 0;
    while (following < longest && value >> (7 + 7 * following) != 0) ++following;
    const std::uint64_t marker = 0xFF00 >> following & 0xFF;
    // In the longest form of a long the shift would be by 64 bits, which C++ leaves undefined, so
    // the payload is set to 0 without shifting.
    const std::uint64_t payload = following == longest ? 0 : value >> 8 * following;
    bytes += static_cast<char>(marker | payload);
    for (int i = following - 1; i >= 0; --i) bytes += static_cast<char>(value >> 8 * i);
}

void ConfigWriter::WriteInt(int value) {
    // Negative numbers become large unsigned ones and take the longest form: -1 is written as F0
    // FF FF FF FF.
    PutCompact(static_cast<std::uint32_t>(value), 4);
}

void ConfigWriter::WriteLong(std::int64_t value) {
    PutCompact(static_cast<std::uint64_t>(value), 8);
}

void ConfigWriter::WriteFloat(float value) {
    PutLittleEndian(std::bit_cast<std::uint32_t>(value), 4);
}

void ConfigWriter::WriteDouble(double value) {
    PutLittleEndian(std::bit_cast<std::uint64_t>(value), 8);
}

void ConfigWriter::WriteBool(bool value) {
    bytes += value ? '\1' : '\0';
}

void ConfigWriter::WriteString(std::string_view value) {
    // The length counts bytes, not characters, as ReadString expects.
    WriteInt(static_cast<int>(value.size()));
    bytes += value;
}

void ConfigWriter::WriteRow(const RowType& type, const void* row) {
    for (const FieldType& field : type.fields) WriteValue(*field.type, field.In(row));
}

void ConfigWriter::WriteValue(const ValueType& type, const void* value) {
    switch (type.kind) {
        case ValueKind::Int:
        case ValueKind::Enum:
            return WriteInt(IntIn(value));
        case ValueKind::Long:
            return WriteLong(*static_cast<const std::int64_t*>(value));
        case ValueKind::Float:
            return WriteFloat(*static_cast<const float*>(value));
        case ValueKind::Double:
            return WriteDouble(*static_cast<const double*>(value));
        case ValueKind::Bool:
            return WriteBool(*static_cast<const bool*>(value));
        case ValueKind::String:
            return WriteString(*static_cast<const std::string*>(value));
        case ValueKind::Vector2: {
            const auto& vector = *static_cast<const Host::Vec2*>(value);
            WriteFloat(vector.x);
            return WriteFloat(vector.y);
        }
        case ValueKind::Vector3: {
            const auto& vector = *static_cast<const Host::Vec3*>(value);
            WriteFloat(vector.x);
            WriteFloat(vector.y);
            return WriteFloat(vector.z);
        }
        case ValueKind::List:
        case ValueKind::Map:
            // The count goes first, since nothing marks the end of the elements. Maps are written
            // as lists of their entries, in the order in which type.at gives them.
            WriteInt(static_cast<int>(type.count(value)));
            for (std::size_t i = 0; i < type.count(value); ++i) WriteValue(*type.element, type.at(value, i));
            return;
        case ValueKind::Row:
            return WriteRow(*type.row, value);
    }
}

}  // namespace Corvane
