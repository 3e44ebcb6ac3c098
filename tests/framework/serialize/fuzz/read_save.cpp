// Feeds the reader of saves with anything. The usual tests run it over corpus/; to search for new cases, give
// clang++ `-std=c++20 -g -fsanitize=fuzzer,address,undefined -Isrc -Itests`, this file and the sources of src/framework
// and src/host/base, and run the program on a copy of corpus/.
#include <cstdlib>

#include "framework/serialize/parcel_helper.h"
#include "framework/serialize/test_types.h"

using namespace Corvane;

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    Types types;
    SaveTest::ListTypes(types);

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
