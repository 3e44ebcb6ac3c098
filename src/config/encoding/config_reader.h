#pragma once

#include <cstddef>
#include <cstdint>
#include <string>
#include <string_view>

#include "config/schema/row_type.h"
#include "host/base/failure.h"
#include "host/scene/math.h"

namespace Corvane {

struct ConfigReadError : Host::Failure {
    using Host::Failure::Failure;
};

// Reads a table file front to back. The bytes must outlive the reader.
//
// A compact integer takes one to five bytes (a long up to nine): the leading ones of its first byte count the bytes
// that follow, and the payload runs from the most significant bits to the least.
class ConfigReader {
public:
    explicit ConfigReader(std::string_view bytes) : bytes(bytes) {}

    int ReadInt();
    std::int64_t ReadLong();
    int ReadSize();  // a count of things that take at least a byte each
    float ReadFloat();
    double ReadDouble();
    bool ReadBool();
    std::string ReadString();
    Host::Vec2 ReadVector2();
    Host::Vec3 ReadVector3();
    void ReadRow(const RowType& type, void* row);

    std::size_t Remaining() const { return bytes.size() - position; }

private:
    std::string_view Take(std::size_t count);
    std::uint64_t TakeLittleEndian(int count);
    std::uint64_t TakeBigEndian(std::uint64_t leading, int count);
    void ReadValue(const ValueType& type, void* value);

    std::string_view bytes;
    std::size_t position = 0;
};

}  // namespace Corvane
