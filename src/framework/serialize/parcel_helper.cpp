/*
 * Turns an entity tree into bytes and back; the outermost record carries no tag, so the reader
 * must name its type.
 */
#include "framework/serialize/parcel_helper.h"

#include "framework/serialize/saved_values.h"

namespace Corvane {

std::vector<std::uint8_t> ParcelHelper::Serialize(Entity& entity) {
    ByteWriter writer;
    WriteRecord(writer, &entity);
    return writer.Take();
}

bool ParcelHelper::IsWhole(std::span<const std::uint8_t> bytes, const TypeInfo& type) {
    ByteReader reader(bytes);
    try {
        // A record of none parses but yields no entity, so it is not whole either.
        return ReadRecord(reader, type) && reader.Left() == 0;
    } catch (const SaveFormatFailure&) {
        return false;
    }
}

Ref<Entity> ParcelHelper::Deserialize(std::span<const std::uint8_t> bytes, const TypeInfo& type) {
    ByteReader reader(bytes);
    // Bytes after the record are ignored here.
    return ReadRecord(reader, type);
}

}  // namespace Corvane
