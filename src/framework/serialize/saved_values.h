#pragma once

#include <string>
#include <vector>

#include "framework/entity/entity.h"
#include "framework/serialize/byte_reader.h"
#include "framework/serialize/byte_writer.h"

// How each kind of member looks in the save. A collection that a save says is none reads as an empty one, except an
// EntitySet, which knows the difference.
namespace Corvane {

template <PlainNumber T>
void WriteValue(ByteWriter& writer, T value) {
    writer.Put(value);
}
template <PlainNumber T>
void ReadValue(ByteReader& reader, T& value) {
    value = reader.Get<T>();
}

inline void WriteValue(ByteWriter& writer, const std::string& text) {
    writer.PutText(text);
}
inline void ReadValue(ByteReader& reader, std::string& text) {
    text = reader.GetText().value_or("");
}

void WriteValue(ByteWriter& writer, const std::vector<int>& list);
void ReadValue(ByteReader& reader, std::vector<int>& list);

void WriteValue(ByteWriter& writer, const EntitySet& entities);
void ReadValue(ByteReader& reader, EntitySet& entities);

// An entity of any saved type: the tag of its type, then its record.
void WriteValue(ByteWriter& writer, const Ref<Entity>& entity);
void ReadValue(ByteReader& reader, Ref<Entity>& entity);

// A record without a tag: the reader knows the type.
void WriteRecord(ByteWriter& writer, Entity* entity);
Ref<Entity> ReadRecord(ByteReader& reader, const TypeInfo& type);

template <std::derived_from<Entity> T>
void WriteValue(ByteWriter& writer, const Ref<T>& entity) {
    WriteRecord(writer, entity.Get());
}
template <std::derived_from<Entity> T>
void ReadValue(ByteReader& reader, Ref<T>& entity) {
    entity = ReadRecord(reader, TypeOf<T>()).template As<T>();
}

// Guards the stack: damaged data could nest without end.
template <class Bytes>
class NestingLevel {
public:
    explicit NestingLevel(Bytes& bytes) : bytes_(bytes) {
        if (bytes_.depth + 1 >= 1000) throw SaveFormatFailure("sets and maps of the save nest too deep");
        bytes_.depth++;
    }
    ~NestingLevel() { bytes_.depth--; }

private:
    Bytes& bytes_;
};

// Flags by number. The file pads each pair to eight bytes.
template <class Map>
concept FlagMap = std::same_as<typename Map::key_type, int> && std::same_as<typename Map::mapped_type, bool>;

template <FlagMap Map>
void WriteValue(ByteWriter& writer, const Map& flags) {
    writer.PutCount(flags.size());
    for (const auto& [key, flag] : flags) {
        writer.Put(key);
        writer.Put(std::int32_t{flag});
    }
}
template <FlagMap Map>
void ReadValue(ByteReader& reader, Map& flags) {
    flags.clear();
    for (std::size_t left = reader.GetCount(8).value_or(0); left > 0; left--) {
        int key = reader.Get<int>();
        flags[key] = (reader.Get<std::int32_t>() & 0xFF) != 0;
    }
}

// Entities by id. One that reads as none is left out: nothing could be done with it.
template <class Map>
concept EntityByIdMap =
    std::same_as<typename Map::key_type, std::int64_t> && std::same_as<typename Map::mapped_type, Ref<Entity>>;

template <EntityByIdMap Map>
void WriteValue(ByteWriter& writer, const Map& entities) {
    NestingLevel level(writer);
    writer.PutCount(entities.size());
    for (const auto& [id, entity] : entities) {
        writer.Put(id);
        WriteValue(writer, entity);
    }
}
template <EntityByIdMap Map>
void ReadValue(ByteReader& reader, Map& entities) {
    NestingLevel level(reader);
    entities.clear();
    for (std::size_t left = reader.GetCount(9).value_or(0); left > 0; left--) {
        std::int64_t id = reader.Get<std::int64_t>();
        Ref<Entity> entity;
        ReadValue(reader, entity);
        if (entity) entities[id] = std::move(entity);
    }
}

}  // namespace Corvane
