/*
 * Supplies the game's short name and, on Awake, finds the root node "/Global" and the Global
 * script on it.
 */
#include "shell/global.h"

#include "framework/core/log.h"
#include "host/text/format.h"

namespace Corvane {

const std::string& Global::GameShortenedName() const {
    if (gameShortenedName.empty()) {
        // An empty name is only logged; the caller still receives it.
        LogPrinter::Error(Host::Format("游戏缩写名没有配置，{0}配置正式缩写名", {NameOf<Global>()}));
    }
    return gameShortenedName;
}

void Awake(GlobalComponent& self) {
    GlobalComponent::Instance = self;
    self.Trans = Host::Node::FindRoot("/Global");
    if (self.Trans) self.Global = self.Trans.Get<Global>();
}

}  // namespace Corvane
