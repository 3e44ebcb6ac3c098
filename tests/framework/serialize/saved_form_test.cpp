/*
 * Pins down the saved form of entities byte by byte, and the messages for data that cannot be read
 * or written. The fixture lists the test types first, because making entities and finding them by
 * tag both go through that list. Expected bytes are written as hex and built from shared pieces.
 * An entity starts with its count of members, then come the component set, its first own member,
 * the child set, the id and the remaining own members; types that use AfterEntity put their own
 * members after the id.
 */
#include <gtest/gtest.h>

#include <algorithm>

#include "framework/serialize/parcel_helper.h"
#include "framework/serialize/saved_types.h"
#include "framework/serialize/test_types.h"

using namespace Corvane;
using namespace Corvane::SaveTest;

namespace {

using Bytes = std::vector<std::uint8_t>;

Bytes FromHex(std::string_view hex) {
    Bytes bytes;
    // Steps over two digits per byte: once inside substr and once in the loop. Blanks are skipped
    // singly, so "05 FF" gives 5 and 255. A single digit at the end is ignored.
    for (std::size_t i = 0; i + 1 < hex.size(); i++) {
        if (hex[i] == ' ') continue;
        bytes.push_back(std::stoi(std::string(hex.substr(i++, 2)), nullptr, 16));
    }
    return bytes;
}

struct SavedForm : testing::Test {
    SavedForm() { ListTypes(types); }

    template <class T>
    std::string FailureOfReading(const Bytes& bytes) {
        return FailureOf([&] { ParcelHelper::Deserialize<T>(bytes); });
    }
    // Catches only SaveFormatFailure, so any other exception fails the test instead of passing as
    // a message.
    template <class Step>
    std::string FailureOf(Step step) {
        try {
            step();
        } catch (const SaveFormatFailure& failure) {
            return failure.what();
        }
        return "no failure";
    }

    Types types;
};

struct Unit : Entity {};
struct Untold : Entity {
    void Saved(SavedMembers& members) { members(*this); }
};
struct SpeedRoad : Entity {
    int configId = 0;
    void Saved(SavedMembers& members) { members(*this, configId); }
};

// A count of -1 stands for a set that was never created; a created but empty set has count 0.
const std::string noParts = "FF FF FF FF ";
const std::string id5 = "05 00 00 00 00 00 00 00 ";

}  // namespace

TEST_F(SavedForm, BytesOfEachKindOfMember) {
    auto save = Make<Save>(5);
    save->index = 1;
    save->entities.Create();

    auto items = Make<ItemCount>(5);
    items->configId = 3;
    items->price = 1;
    items->count = 2;
    items->color = Color::Blue;

    auto role = Make<RoleComponent>(5);
    role->lastLoginTime = 7;

    auto group = Make<FlyingObjectGroup>(5);
    group->flyingObjectTypes = {4, -1};

    auto stats = Make<GameStatsComponent>(5);
    stats->boolDict = {{1, true}, {2, false}};

    auto collection = Make<DBCollection>(5);
    collection->typeName = "abc";
    collection->childDict = {{9, Make<CargoHub>(5)}};

    auto wheel = Make<TurntableComponent>(5);
    auto wheelWithGate = Make<TurntableComponent>(5);
    wheelWithGate->wrapFeatureComponent = Make<WrapFeatureComponent>(5);

    auto hub = Make<CargoHub>(5);
    hub->childrenDB.Add(Make<CargoHub>(5));
    // Created but left empty, so the hub's bytes begin with count 0 where the other cases have -1.
    hub->componentsDB.Create();

    // Four members: no components, configId 0, no children, id 5.
    const std::string emptyHub = "04 " + noParts + "00 00 00 00 " + noParts + id5;
    const std::string wheelStart = "06 " + noParts + "00 " + noParts + id5;
    struct {
        Ref<Entity> entity;
        std::string hex;
    } cases[] = {
        {save, "05 " + noParts + "01 00 00 00 " + noParts + id5 + "00 00 00 00"},
        {items, "07 " + noParts + "03 00 00 00 " + noParts + id5 + "00 00 00 00 00 00 F0 3F 02 00 00 00 02 00 00 00"},
        {role, "04 " + noParts + noParts + id5 + "07 00 00 00 00 00 00 00"},
        {group, "05 " + noParts + "00 00 00 00 " + noParts + id5 + "02 00 00 00 04 00 00 00 FF FF FF FF"},
        {stats, "04 " + noParts + "02 00 00 00 01 00 00 00 01 00 00 00 02 00 00 00 00 00 00 00 " + noParts + id5},
        {collection, "05 " + noParts + "FC FF FF FF 03 00 00 00 61 62 63 " + noParts + id5 +
                         "01 00 00 00 09 00 00 00 00 00 00 00 FA 99 17 " + emptyHub},
        {wheel, wheelStart + "FF 00 00 00 00"},
        {wheelWithGate, wheelStart + "05 " + noParts + "00 00 00 00 " + noParts + id5 + "00 00 00 00 00"},
        {hub, "04 00 00 00 00 00 00 00 00 01 00 00 00 FA 99 17 " + emptyHub + id5},
    };
    for (const auto& [entity, hex] : cases) {
        SCOPED_TRACE(entity->Type().name);
        Bytes bytes = ParcelHelper::Serialize(*entity);
        EXPECT_EQ(bytes, FromHex(hex));
        Ref<Entity> loaded = ParcelHelper::Deserialize(bytes, entity->Type());
        // Saving the loaded entity again shows that reading lost nothing, without comparing the
        // fields of each type.
        EXPECT_EQ(ParcelHelper::Serialize(*loaded), bytes);
        EXPECT_TRUE(loaded->IsDisposed()) << "not attached yet";
    }
}

TEST_F(SavedForm, MembersThatAnOlderSaveLacksBecomeZero) {
    // The header promises two members, so the data ends after configId. The missing count becomes
    // 0 and not the 1 that ItemCount gives a new object.
    auto items = ParcelHelper::Deserialize<ItemCount>(FromHex("02 " + noParts + "03 00 00 00"));
    EXPECT_EQ(items->configId, 3);
    EXPECT_EQ(items->count, 0);
    EXPECT_FALSE(items->childrenDB.Exists());
    // FF in place of the member count means that there is no entity, and the result is an empty
    // Ref.
    EXPECT_FALSE(ParcelHelper::Deserialize<ItemCount>(FromHex("FF")));
}

TEST_F(SavedForm, LeavesOutEntitiesThatReadAsNone) {
    auto save = ParcelHelper::Deserialize<Save>(
        FromHex("05 " + noParts + "01 00 00 00 " + noParts + id5 + "03 00 00 00 FB FF FA 99 17 FF"));
    EXPECT_EQ(save->entities.Count(), 0u);
    EXPECT_TRUE(save->entities.Exists());
}

TEST_F(SavedForm, SaysWhatIsWrongWithDamagedData) {
    // A whole Save up to its id, so that the cases can damage just the set that follows. BA 0B is
    // 0x0BBA = 3002, a number that no listed type has.
    const std::string start = "05 " + noParts + "01 00 00 00 " + noParts + id5;
    struct {
        std::string hex;
        std::string message;
    } cases[] = {
        {"", "Sequence reached end, reader can not provide more buffer."},
        {start + "01 00 00 00", "Length header size is larger than buffer size, length: 1."},
        {start + "01 00 00 00 FA BA 0B",
         "Data read tag: 3002 but not found in Corvane.Entity ParcelUnion annotations."},
        {"06", "Corvane.Save property count is 5 but binary's header maked as 6, can't deserialize about versioning."},
    };
    for (const auto& [hex, message] : cases) EXPECT_EQ(FailureOfReading<Save>(FromHex(hex)), message);
}

TEST_F(SavedForm, NestingEndsBeforeTheStack) {
    auto top = Make<CargoHub>();
    Ref<Entity> last = top;
    auto deepen = [&] {
        Ref<Entity> next = Make<CargoHub>();
        last->childrenDB.Add(next);
        last = next;
    };
    // With top this makes 1000 levels, the deepest tree that can be saved and read; the next
    // deepen goes one beyond.
    for (int depth = 0; depth < 999; depth++) deepen();
    Bytes bytes = ParcelHelper::Serialize(*top);
    EXPECT_TRUE(ParcelHelper::Deserialize<CargoHub>(bytes));

    deepen();
    EXPECT_NE(FailureOf([&] { ParcelHelper::Serialize(*top); }), "no failure");

    Bytes endless;
    // A hub whose component set holds one hub, which the next repetition supplies. The reader must
    // stop by its limit of depth, long before the 800000 bytes end.
    Bytes level = FromHex("04 01 00 00 00 FA 99 17");
    for (int depth = 0; depth < 100'000; depth++) endless.insert(endless.end(), level.begin(), level.end());
    EXPECT_EQ(FailureOfReading<CargoHub>(endless), "sets and maps of the save nest too deep");
}

TEST_F(SavedForm, RefusesTypesWithoutATag) {
    // Listed without a number: the type can be made, but a set of entities has no tag to write for
    // it.
    types.Add<Unit>();
    auto save = Make<Save>();
    save->entities.Add(Make<Unit>());
    EXPECT_EQ(FailureOf([&] { ParcelHelper::Serialize(*save); }),
              "Type Corvane.Unit is not annotated in Corvane.Entity ParcelUnion.");
}

TEST_F(SavedForm, EachTypeHasItsOwnNumberWhileItIsListed) {
    // The fixture has already given 6041 to CargoHub, and the refused attempt must leave that
    // entry as it was.
    EXPECT_THROW(types.Add<Untold>(6041), Host::KeyTaken);
    EXPECT_EQ(FindSavedType(6041), &TypeOf<CargoHub>());
    EXPECT_EQ(FindSavedType(6038), nullptr);
    {
        // A second list beside that of the fixture. Lookup by number sees both, and the end of
        // this scope gives 6038 free again.
        Types more;
        more.Add<SpeedRoad>(6038);
        EXPECT_EQ(FindSavedType(6038), &TypeOf<SpeedRoad>());
    }
    EXPECT_EQ(FindSavedType(6038), nullptr);
}
