/*
 * Turns the account into one JSON text and back, in the file purchases.data. Write builds the
 * whole text before it touches the disk, and Read goes through Parse. Nothing stays in memory
 * between calls, so a change means reading, altering and writing the whole account.
 */
#include "publisher/purchases/account.h"

#include <algorithm>

#include "host/base/log.h"
#include "host/storage/file_store.h"
#include "host/storage/json.h"

namespace Brasklo {

namespace {

using Host::FileStore;

std::filesystem::path AccountFile() {
    return FileStore::Folder() / "purchases.data";
}

Account Parse(const std::string& text) {
    auto read = Host::ParseJson(text);
    // A missing key throws here, before Read assigns anything, so its account stays empty and is
    // not left half filled.
    Account account{read.at("last"), {}, read.at("owned")};
    for (const auto& paid : read.at("unfinished")) account.unfinished.push_back({paid.at(0), paid.at(1)});
    return account;
}

}  // namespace

bool Account::Owns(const std::string& productId) const {
    return std::ranges::count(owned, productId) > 0;
}

Account Account::Read() {
    Account account;
    if (FileStore::ExistsEither(AccountFile())) {
        Host::Guarded("purchases", [&] {
            auto bytes = FileStore::ReadEither(AccountFile());
            account = Parse({bytes.begin(), bytes.end()});
        });
    }
    return account;
}

void Account::Write() const {
    nlohmann::json text{{"last", lastTransaction}, {"owned", owned}, {"unfinished", nlohmann::json::array()}};
    // One entry reads [7,"gems"], in the order in which Parse takes it apart.
    for (const PaidProduct& paid : unfinished) text["unfinished"].push_back({paid.transaction, paid.productId});
    std::string written = text.dump();
    std::span bytes(reinterpret_cast<const std::uint8_t*>(written.data()), written.size());
    FileStore::Lock();
    FileStore::WriteTwice(AccountFile(), bytes);
}

}  // namespace Brasklo
