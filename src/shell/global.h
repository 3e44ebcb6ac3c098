#pragma once

#include <string>

#include "config/enums/language.h"
#include "framework/core/type_name.h"
#include "framework/entity/entity.h"
#include "host/input/input.h"
#include "host/scene/node.h"

namespace Corvane {

// A script of which one lives for the whole run: the first. A second one sleeps, with all of its node.
template <class T>
class ScriptSingleton : public Host::Script {
public:
    static inline Host::Part<T> Instance;

    void OnCreated() final {
        if (Instance) return GetNode().SetActive(false);
        GetNode().KeepAcrossScenes();
        Instance = Host::Part<T>(static_cast<T&>(*this));
        OnAwake();
    }
    virtual void OnAwake() {}
};

// The fixed parts of the scene "Game", named in its template.
class Global : public ScriptSingleton<Global> {
public:
    std::string gameShortenedName;
    LanguageType languageType = LanguageType::English;  // of what is shown before the player's own is known
    // The layers of the windows, from the back to the front.
    Host::Node uiUnderRoot, uiNormalRoot, uiFixedRoot, uiPopupRoot, uiOtherRoot;

    const std::string& GameShortenedName() const;  // stands before the names of advertisements and notices
};

// Finds them from the root scene.
struct GlobalComponent : Entity {
    static inline Link<GlobalComponent> Instance;

    Host::Part<Corvane::Global> Global;
    Host::Node Trans;
    Host::Input EventSystem;  // knows what was touched last
};
void Awake(GlobalComponent& self);

// The names of layers that code asks for.
namespace LayerName {
inline constexpr const char* ui = "UI";
inline constexpr const char* trigger2D = "Trigger2D";
}  // namespace LayerName

namespace TagName {
inline constexpr const char* world = "World";
}  // namespace TagName

}  // namespace Corvane
