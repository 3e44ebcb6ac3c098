/*
 * Stores handlers in two levels, first by argument type and then by number, and throws when a pair
 * is added twice or looked up in vain.
 */
#include "framework/events/invoke_table.h"

#include <string>

#include "host/base/failure.h"

namespace Corvane {

void InvokeTable::Add(std::type_index argument, std::string_view argumentName, int type, Handler handler) {
    // emplace keeps what is there, so a duplicate throws and leaves the earlier handler in place.
    if (!handlers_[argument].emplace(type, handler).second) {
        throw Host::KeyTaken("action type duplicate: " + std::string(argumentName) + " " + std::to_string(type));
    }
}

const InvokeTable::Handlers* InvokeTable::HandlersOf(std::type_index argument) const {
    auto found = handlers_.find(argument);
    return found == handlers_.end() ? nullptr : &found->second;
}

const InvokeTable::Handler& InvokeTable::Get(std::type_index argument, std::string_view argumentName, int type) const {
    const Handlers* handlers = HandlersOf(argument);
    // Without the argument type the message names only that; with it, the missing number too.
    if (!handlers) throw Host::KeyMissing("Invoke error: " + std::string(argumentName));
    auto found = handlers->find(type);
    if (found == handlers->end()) {
        throw Host::KeyMissing("Invoke error: " + std::string(argumentName) + " " + std::to_string(type));
    }
    return found->second;
}

}  // namespace Corvane
