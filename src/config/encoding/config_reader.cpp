/*
 * Decodes the bytes of a table file into rows. The Read methods draw their bytes through Take,
 * which checks the length and moves the position, so values must be read in the order they were
 * written. ReadRow and ReadValue call each other, led by the row's type description, and so reach
 * nested lists, maps and rows. Input that ends too early or counts too much ends in a
 * ConfigReadError.
 */
#include "config/encoding/config_reader.h"

#include <algorithm>
#include <bit>

#include "host/text/utf8.h"

namespace Corvane {

std::string_view ConfigReader::Take(std::size_t count) {
    // Compared with what is left rather than by adding to the position, so a huge count cannot
    // wrap around. A negative int turns into a huge count and is refused too.
    if (count > Remaining()) throw ConfigReadError("the file ends in the middle of a value");
    std::string_view taken = bytes.substr(position, count);
    position += count;
    return taken;
}

std::uint64_t ConfigReader::TakeLittleEndian(int count) {
    std::uint64_t value = 0;
    int shift = 0;
    // The bytes must be unsigned: as a signed char, one from 0x80 up would be negative. The first
    // byte is the lowest, so 2C 01 gives 0x012C.
    for (unsigned char byte : Take(count)) {
        value |= std::uint64_t{byte} << shift;
        shift += 8;
    }
    return value;
}

std::uint64_t ConfigReader::TakeBigEndian(std::uint64_t leading, int count) {
    for (unsigned char byte : Take(count)) leading = leading << 8 | byte;
    return leading;
}

// Example: 81 2C. 0x81 has one leading one, so one byte follows; the mask 0x3F leaves 1, and 1 <<
// 8 | 0x2C is 300.
int ConfigReader::ReadInt() {
    const auto first = static_cast<unsigned char>(Take(1)[0]);
    const int following = std::min(std::countl_one(first), 4);
    // The longest form keeps all 32 bits in the bytes that follow; what its first byte holds does not count.
    const std::uint64_t leading = following == 4 ? 0 : first & (0x7F >> following);
    return static_cast<int>(static_cast<std::uint32_t>(TakeBigEndian(leading, following)));
}

std::int64_t ConfigReader::ReadLong() {
    const auto first = static_cast<unsigned char>(Take(1)[0]);
    // Up to 8 bytes follow. From 7 on the mask is 0, so the first byte adds nothing and the value
    // lies wholly in the bytes after it.
    const int following = std::countl_one(first);
    return static_cast<std::int64_t>(TakeBigEndian(first & (0x7F >> following), following));
}

int ConfigReader::ReadSize() {
    const int size = ReadInt();
    // Stops a damaged count before the loop in ReadValue starts adding elements: with 10 bytes
    // left, 11 is refused.
    if (size < 0 || static_cast<std::size_t>(size) > Remaining()) {
        throw ConfigReadError("a count of " + std::to_string(size) + " where " + std::to_string(Remaining()) +
                              " bytes are left");
    }
    return size;
}

float ConfigReader::ReadFloat() {
    return std::bit_cast<float>(static_cast<std::uint32_t>(TakeLittleEndian(4)));
}

double ConfigReader::ReadDouble() {
    return std::bit_cast<double>(TakeLittleEndian(8));
}

bool ConfigReader::ReadBool() {
    return Take(1)[0] != 0;
}

std::string ConfigReader::ReadString() {
    const int length = ReadInt();
    // A length of 0 or less gives an empty string; one beyond the end of the file makes Take
    // throw.
    return length < 1 ? std::string{} : Host::WellFormedUtf8(Take(length));
}

Host::Vec2 ConfigReader::ReadVector2() {
    const float x = ReadFloat();
    return {x, ReadFloat()};
}

Host::Vec3 ConfigReader::ReadVector3() {
    const float x = ReadFloat();
    const float y = ReadFloat();
    return {x, y, ReadFloat()};
}

void ConfigReader::ReadRow(const RowType& type, void* row) {
    // The file holds no field names or marks, so the order of type.fields alone decides which
    // bytes belong to which field.
    for (const FieldType& field : type.fields) ReadValue(*field.type, field.In(row));
}

void ConfigReader::ReadValue(const ValueType& type, void* value) {
    switch (type.kind) {
        case ValueKind::Int:
        case ValueKind::Enum:  // a number without a name is kept
            return SetInt(value, ReadInt());
        case ValueKind::Long:
            *static_cast<std::int64_t*>(value) = ReadLong();
            return;
        case ValueKind::Float:
            *static_cast<float*>(value) = ReadFloat();
            return;
        case ValueKind::Double:
            *static_cast<double*>(value) = ReadDouble();
            return;
        case ValueKind::Bool:
            *static_cast<bool*>(value) = ReadBool();
            return;
        case ValueKind::String:
            *static_cast<std::string*>(value) = ReadString();
            return;
        case ValueKind::Vector2:
            *static_cast<Host::Vec2*>(value) = ReadVector2();
            return;
        case ValueKind::Vector3:
            *static_cast<Host::Vec3*>(value) = ReadVector3();
            return;
        case ValueKind::List:
        case ValueKind::Map:
            // type.add gives the place for a new element, which is then filled where it stands.
            // Repeated map keys are looked for after the last element.
            for (int left = ReadSize(); left > 0; --left) ReadValue(*type.element, type.add(value));
            if (type.kind == ValueKind::Map && HasRepeatedKey(type, value)) {
                throw ConfigReadError("a map holds a key twice");
            }
            return;
        case ValueKind::Row:
            ReadRow(*type.row, value);
            return;
    }
}

}  // namespace Corvane
