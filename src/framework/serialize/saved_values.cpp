/*
 * Writes and reads the values whose form is more than plain bytes: lists, entity sets and
 * entities. An entity in a set is a tag followed by a record, and a record is a member count
 * followed by the members. Those members include the entity's own sets, so the functions call one
 * another down the whole tree. Each writer has a reader that must take the same bytes in the same
 * order.
 */
#include "framework/serialize/saved_values.h"

#include "framework/serialize/saved_members.h"
#include "framework/serialize/saved_types.h"

namespace Corvane {

namespace {

constexpr std::uint8_t none = 255;
constexpr std::uint8_t wideTag = 250;  // the tag follows in two bytes

void FailIfNotSaved(const TypeInfo& type) {
    if (type.saved) return;
    throw SaveFormatFailure("Type " + type.FullName() + " is not annotated in Corvane.Entity ParcelUnion.");
}

void WriteTag(ByteWriter& writer, const TypeInfo& type) {
    // Tag 249 takes one byte. Tag 6038 takes three: 250, then 0x96 and 0x17. Tag 250 needs the
    // long form too, since that byte alone is the mark for it.
    if (type.saveTag < wideTag) {
        writer.Put(static_cast<std::uint8_t>(type.saveTag));
    } else {
        writer.Put(wideTag);
        writer.Put(type.saveTag);
    }
}

const TypeInfo& TypeWithTag(std::uint16_t tag) {
    if (const TypeInfo* type = FindSavedType(tag)) return *type;
    throw SaveFormatFailure("Data read tag: " + std::to_string(tag) +
                            " but not found in Corvane.Entity ParcelUnion annotations.");
}

}  // namespace

void WriteValue(ByteWriter& writer, const std::vector<int>& list) {
    writer.PutCount(list.size());
    for (int number : list) writer.Put(number);
}

void ReadValue(ByteReader& reader, std::vector<int>& list) {
    // A list stored as none becomes an empty one. The count is checked against the bytes left
    // before resize allocates.
    list.resize(reader.GetCount(sizeof(int)).value_or(0));
    for (int& number : list) number = reader.Get<int>();
}

void WriteValue(ByteWriter& writer, const EntitySet& entities) {
    // A set that was never created is written as -1 and an empty one as 0, so reading restores the
    // difference.
    if (!entities.Exists()) return writer.PutNone();
    NestingLevel level(writer);
    writer.PutCount(entities.Count());
    for (const Ref<Entity>& entity : entities) WriteValue(writer, entity);
}

void ReadValue(ByteReader& reader, EntitySet& entities) {
    entities.Reset();
    // The least an element takes is one byte, the mark for none, hence the default size.
    std::optional<std::size_t> count = reader.GetCount();
    if (!count) return;
    NestingLevel level(reader);
    entities.Create();
    for (std::size_t left = *count; left > 0; left--) {
        Ref<Entity> entity;
        ReadValue(reader, entity);
        // Only damaged data holds none here, and whoever walks the set relies on its elements.
        if (entity) entities.AddNew(std::move(entity));
    }
}

void WriteValue(ByteWriter& writer, const Ref<Entity>& entity) {
    if (!entity) return writer.Put(none);
    WriteTag(writer, entity->Type());
    WriteRecord(writer, entity.Get());
}

void ReadValue(ByteReader& reader, Ref<Entity>& entity) {
    std::uint16_t tag = reader.Get<std::uint8_t>();
    // The bytes 251 to 255 all read as none, though only 255 is written.
    if (tag > wideTag) {
        entity = nullptr;
        return;
    }
    if (tag == wideTag) tag = reader.Get<std::uint16_t>();
    entity = ReadRecord(reader, TypeWithTag(tag));
}

void WriteRecord(ByteWriter& writer, Entity* entity) {
    if (!entity) return writer.Put(none);
    const TypeInfo& type = entity->Type();
    // Checked before the count is written, as a type without saved members has no function to call
    // below.
    FailIfNotSaved(type);
    writer.Put(type.savedMemberCount);
    SavedMembers members(writer);
    type.saved(*entity, members);
}

Ref<Entity> ReadRecord(ByteReader& reader, const TypeInfo& type) {
    FailIfNotSaved(type);
    std::uint8_t stored = reader.Get<std::uint8_t>();
    if (stored == none) return {};
    // Members carry no length of their own, so surplus ones could not be skipped to find what
    // follows.
    if (stored > type.savedMemberCount) {
        throw SaveFormatFailure(type.FullName() + " property count is " + std::to_string(type.savedMemberCount) +
                                " but binary's header maked as " + std::to_string(stored) +
                                ", can't deserialize about versioning.");
    }
    Ref<Entity> entity = type.make();
    // With 5 stored of 7 members, the first 5 are read and the last 2 are reset without touching
    // the bytes.
    SavedMembers members(reader, stored);
    type.saved(*entity, members);
    return entity;
}

}  // namespace Corvane
