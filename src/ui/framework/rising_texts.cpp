/*
 * Shows texts that climb for a moment and then return to the pool. The functions fetch a node,
 * place it or fill its label, and wait in game time before recycling it. For combo and income,
 * Rise leaves the movement to the script on the node; CreatMoneyText drives its own tween instead.
 */
#include "framework/entity/root.h"
#include "framework/time/time_scale_component.h"
#include "shell/formats.h"
#include "shell/resources_path_wrap.h"
#include "shell/rich_text.h"
#include "shell/scene_node_pool.h"
#include "shell/world_canvas.h"
#include "ui/framework/effects.h"
#include "view/scripts/effect_scripts.h"

// Texts that rise for a moment and are given back.
namespace Corvane::UIUtil {

namespace {

Host::Task<> Rise(Host::Node node, Host::CancelToken cancel = {}) {
    // Qualified, because the function of the same name in UIUtil would hide the script's type.
    auto rise = node.Get<Corvane::ShowIncomeText>();
    rise->ReStart();
    co_await WaitGameTime(rise->duration, cancel);
    // The script may be gone after the wait. Rewinding comes before the recycling, while the node
    // is still ours.
    if (rise) rise->ReWind();
    SceneNodePoolContainerSystem::Recycle(node);
}

Host::Part<Host::Label> LabelOf(Host::Node node) {
    auto label = node.GetInChildren<Host::Label>();
    // A node from the pool may still have the faded label of its last run.
    label->color.a = 1;
    return label;
}

}  // namespace

Host::Task<> PopupComboText(Host::Node parent, int combo, Host::Vec2 screen) {
    Host::Node node = SceneNodePoolContainerSystem::Fetch(ResourcesPathWrap::LikeCombo, parent);
    node.SetWorldPosition(Host::ScreenToCanvas(parent, screen));
    auto label = LabelOf(node);
    label->color = {1, 0, 0, 1};
    label->SetText(Host::Format("Combo ×{0}", {combo}));
    return Rise(node);
}

Host::Task<> CreatMoneyText(Host::Node place, int type, double money) {
    Host::Node node = SceneNodePoolContainerSystem::Fetch(ResourcesPathWrap::ItemPriceText, place);
    std::string text = "+" + NumberUnitConversion::ToUnit(money);
    auto label = LabelOf(node);
    if (type == 1) label->SetText(RichTextHelper::GetMoneyFormat(text));
    if (type == 2) label->SetText(RichTextHelper::GetGemFormat(text));
    constexpr float seconds = 2, height = 1.5f;
    if (auto fade = node.Get<Host::TweenAnimation>()) fade->Restart();
    Host::Tween rise = Host::MoveTo(node, node.WorldPosition() + Host::Vec3(0, height, 0), seconds);
    co_await WaitGameTime(seconds);
    // Ended before the node goes back, so that it cannot move the next text that gets this node.
    rise.Kill();
    SceneNodePoolContainerSystem::Recycle(node);
}

Host::Task<> ShowIncomeText(double income, Host::Vec3 world, Host::CancelToken cancel) {
    auto canvas = Root::Instance().Scene()->GetComponent<CanvasViewComponent>();
    Host::Node node = SceneNodePoolContainerSystem::Fetch("弹钱文本信息", canvas->threeDCanvasTrans);
    // Hangs on the 3D canvas, so the world position is used as it is; the combo text has to
    // convert its screen point first.
    node.SetWorldPosition(world);
    LabelOf(node)->SetText(RichTextHelper::GetMoneyFormat("+" + NumberUnitConversion::ToUnit(income)));
    return Rise(node, cancel);
}

}  // namespace Corvane::UIUtil
