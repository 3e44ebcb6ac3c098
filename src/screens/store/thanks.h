#pragma once

#include <string>
#include <string_view>

#include "features/guide/guide.h"
#include "ui/framework/window.h"
#include "ui/kit/buttons.h"

namespace Corvane {

// Thanks for a pack that is bought for good, and says what it does. Its card in the store is gone by then.
struct UIThanks : Widget {
    WidgetElement<ESGetBtn> esGetBtn{this, "Panel/ES_GetBtn"};
    void RegisterUIEvent() override;
};
struct UIGetDoubleRevenue : UIThanks {};
struct UIGetHelicopter : UIThanks {};

// An event that thanks with a window. Not while a new player is being led: then the shop only gives back what she had.
template <class Window>
struct Thanks {
    template <class E>
    void operator()(EntityScene& scene, const E&) const {
        if (GuideHelper::IsFinish(scene)) UIComponentSystem::ShowWindow<Window>();
    }
    static std::string Name(std::string_view event) { return std::string(event).append("ShowUI"); }
};
template <class Window>
inline constexpr Thanks<Window> thanks;

}  // namespace Corvane
