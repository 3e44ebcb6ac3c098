// Feeds the reader of saves with anything. The usual tests run it over corpus/; to search for new cases:
//
//     clang++-16 -std=c++20 -O1 -g -fsanitize=fuzzer,address,undefined -Isrc -Itests \
//         tests/framework/serialize/fuzz/read_save.cpp $(find src/framework src/host/base -name '*.cpp') -o /tmp/fuzz
//     /tmp/fuzz -max_len=4096 -max_total_time=600 tests/framework/serialize/fuzz/corpus
#include <cstdlib>

#include "framework/serialize/parcel_helper.h"
#include "framework/serialize/test_types.h"

using namespace Corvane;

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    static Types types;
    static bool listed = (SaveTest::ListTypes(types), true);
    (void)listed;

    Ref<Entity> save;
    try {
        save = ParcelHelper::Deserialize<SaveTest::Save>({data, size});
    } catch (const SaveFormatFailure&) {
        return 0;
    }
    if (!save) return 0;

    // What was read can be saved again, and comes back the same.
    auto bytes = ParcelHelper::Serialize(*save);
    auto again = ParcelHelper::Deserialize<SaveTest::Save>(bytes);
    if (ParcelHelper::Serialize(*again) != bytes) std::abort();
    return 0;
}
