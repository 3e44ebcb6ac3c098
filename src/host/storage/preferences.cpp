/*
 * Keeps all preferences as one JSON object in memory, which the getters and setters work on
 * without touching the disk. Open replaces that object with the file's contents, so whatever was
 * set before it and not saved is lost. Save writes the object back when a change is pending.
 */
#include "host/storage/preferences.h"

#include "host/base/failure.h"
#include "host/base/log.h"
#include "host/storage/file_store.h"
#include "host/storage/json.h"

namespace Host {

namespace {

using nlohmann::json;

json values = json::object();
bool hasChanged = false;

std::filesystem::path File() {
    return FileStore::Folder() / "preferences.json";
}

// The value must pass the given type test: an integer 3 read with GetFloat gives `otherwise`, not
// 3.0.
template <class Value>
Value Get(const std::string& key, bool (json::*isOfType)() const noexcept, const Value& otherwise) {
    auto found = values.find(key);
    return found != values.end() && ((*found).*isOfType)() ? found->get<Value>() : otherwise;
}

void Set(const std::string& key, json value) {
    // A new key starts here as null, which differs in type from any number or string, so it is
    // stored below.
    json& kept = values[key];
    // The type is compared too, because the JSON library holds 1 and 1.0 for equal. Without that,
    // SetFloat of 1.0 over an integer 1 would be dropped and GetFloat would still give the
    // default.
    if (kept.type() == value.type() && kept == value) return;
    kept = std::move(value);
    hasChanged = true;
}

}  // namespace

int Preferences::GetInt(const std::string& key, int otherwise) {
    return Get<int>(key, &json::is_number_integer, otherwise);
}
float Preferences::GetFloat(const std::string& key, float otherwise) {
    return Get<float>(key, &json::is_number_float, otherwise);
}
std::string Preferences::GetString(const std::string& key, const std::string& otherwise) {
    return Get<std::string>(key, &json::is_string, otherwise);
}

void Preferences::SetInt(const std::string& key, int value) {
    Set(key, value);
}
void Preferences::SetFloat(const std::string& key, float value) {
    Set(key, value);
}
void Preferences::SetString(const std::string& key, const std::string& value) {
    Set(key, value);
}

bool Preferences::HasKey(const std::string& key) {
    return values.contains(key);
}

void Preferences::DeleteKey(const std::string& key) {
    if (values.erase(key) > 0) hasChanged = true;
}

void Preferences::Save() {
    if (!hasChanged) return;
    FileStore::Lock();
    // Invalid UTF-8 in a string is replaced; the default handler would throw and nothing would be
    // saved.
    std::string text = values.dump(1, ' ', false, json::error_handler_t::replace);
    FileStore::Write(File(), {reinterpret_cast<const std::uint8_t*>(text.data()), text.size()});
    // Cleared last: when locking or writing throws, the change stays pending for the next Save.
    hasChanged = false;
}

void Preferences::Open() {
    values = json::object();
    hasChanged = false;
    if (!FileStore::Exists(File())) return;
    std::string reason = "no preferences in it";
    try {
        json read = ParseJson(FileStore::Read(File()));
        if (read.is_object()) {
            values = std::move(read);
            return;
        }
    } catch (const std::exception& failure) {
        reason = failure.what();
    }
    // Moved out of the way so that the next Save doesn't overwrite it. Valid JSON that isn't an
    // object ends here too, with the first `reason`.
    auto aside = File();
    aside += ".broken";
    std::error_code error;
    std::filesystem::rename(File(), aside, error);
    Log(LogLevel::Error, File().string() + " can't be read (" + reason + "); " +
                             (error ? "nor moved aside: " + error.message() : "it is kept as " + aside.string()));
}

}  // namespace Host
