/*
 * Registers the entity types of the shell and the scripts that templates can name. The first
 * function pairs some types with a function that runs at their destruction; the second ties each
 * script and its fields to the words used in template text.
 */
#include "shell/types.h"

#include "host/assets/script_factory.h"
#include "shell/game_stats.h"
#include "shell/global.h"
#include "shell/rich_text.h"
#include "shell/scene_node.h"
#include "shell/scene_node_pool.h"
#include "shell/scene_node_ref.h"
#include "shell/settings.h"
#include "shell/sheet_config.h"
#include "shell/world_canvas.h"

namespace Corvane {

void RegisterShellTypes(Types& types) {
    types.Add<GlobalComponent>();
    types.Add<ResourcesComponent>();
    types.Add<SheetConfigComponent>();
    types.Add<CatalogComponent>().Destroy<CatalogComponentSystem::OnDestroy>();
    types.Add<GameStatsComponent>(9001);
    types.Add<SettingComponent>(9007);
    // SceneNodePoolContainerSystem::OnDestroy clears Instance, by which Recycle notices that the
    // pools are gone, so this pairing must stay.
    types.Add<SceneNodePoolContainer>().Destroy<SceneNodePoolContainerSystem::OnDestroy>();
    types.Add<SceneNodeComponent>();
    types.Add<SceneNodeLoadComponent>().Destroy<SceneNodeLoadComponentSystem::OnDestroy>();
    types.Add<CanvasViewComponent>().Destroy<CanvasViewComponentSystem::OnDestroy>();
}

void RegisterShellScripts() {
    using Host::Field;
    Host::ScriptFactory::Add<RTextL10NScript>("l10n", {Field("key", &RTextL10NScript::key)}, true);
    // The quoted words are what templates write: renaming one breaks the templates that use it,
    // while the C++ member can change freely. Each element of `nodes` is a key and a value, read
    // by ReadValue for AssetRefSceneNode.
    Host::ScriptFactory::Add<SceneNodeRefContainer>("scene_node_refs",
                                                    {Field("nodes", &SceneNodeRefContainer::childList)});
    // childList is inherited from SceneNodeRefContainer, so both scripts take the same list and a
    // template chooses pooling by the script name alone.
    Host::ScriptFactory::Add<SceneNodeRefPool>("scene_node_ref_pool", {Field("nodes", &SceneNodeRefPool::childList)});
    Host::ScriptFactory::Add<Global>("global", {
                                                   Field("short_name", &Global::gameShortenedName),
                                                   Field("ui_under", &Global::uiUnderRoot),
                                                   Field("ui_normal", &Global::uiNormalRoot),
                                                   Field("ui_fixed", &Global::uiFixedRoot),
                                                   Field("ui_popup", &Global::uiPopupRoot),
                                                   Field("ui_other", &Global::uiOtherRoot),
                                               });
}

}  // namespace Corvane
