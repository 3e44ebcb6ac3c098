#pragma once

#include <optional>

#include "ui/framework/widget.h"

namespace Corvane {

// A button at the edge of the main screen, made by kit/side_btn: it plays its sound, remembers that it was tapped,
// opens its window and shows a red dot and the finger of the tutorial. Its owners say when:
//
//     struct ESCeoBtn : MainButton {
//         ESCeoBtn() : MainButton({.window = "UIEquipment", .hasClicked = GameStatsType::HasClickCeoBtn}) {}
//         bool IsOffered() const override;
//         bool HasRedDot() const override;
//     };
struct MainButton : Widget {
    ButtonElement button;
    GroupElement E_RedDotRectTransform{this, "E_RedDot"};
    GuideElement EG_GuideRectTransform{this, "EG_Guide"};

    void RegisterUIEvent() override;
    void Refresh() override;
    std::optional<GameStatsType> TapFlag() const { return look_.hasClicked; }

protected:
    struct Look {
        const char* window = nullptr;             // by name, since it may belong to a higher layer
        std::optional<GameStatsType> hasClicked;  // the finger points here until then; none: never
        const char* button = "E_Button";          // its node
    };
    explicit MainButton(Look look) : button(this, look.button), look_(look) {}

    virtual bool IsOffered() const = 0;  // whether it is there at all
    virtual bool HasRedDot() const { return false; }
    virtual bool IsKnown() const;                      // by players who have tapped it: no finger any more
    virtual bool NeedsFinger() const { return true; }  // until then
    virtual void OnTap();                              // opens the window

private:
    Look look_;
};

}  // namespace Corvane
