#pragma once

#include <functional>
#include <limits>
#include <string>

#include "host/base/notice.h"
#include "host/scene/visuals.h"
#include "host/ui/rect_transform.h"

// What canvas elements are made of. Each fills the rectangle of its node.
namespace Host {

class Image : public Graphic {
public:
    Visual Kind() const override { return Visual::Image; }

    enum class Fill { None, Right, Left, Up, Down, Clockwise };  // the way it grows; a clock starts at the top
    PictureRef picture;                                          // none: nothing is drawn, touches are still caught
    bool isPlain = false;  // without a picture it fills the rectangle with its colour; so are templates that name none
    Fill fill = Fill::None;
    float fillAmount = 1;
    bool touchable = true;
    bool keepsShape = false;  // fits the picture into the rectangle instead of stretching it
    bool tiled = false;
    void SetNativeSize();
};

class Label : public Graphic {
public:
    Visual Kind() const override { return Visual::Label; }

    enum class Align { Left, Center, Right };
    enum class Upright { Top, Middle, Bottom };
    // Inline pictures: <sprite name=T_Gem>; also <color=#RRGGBB>, <b>, <i>, <size=40> and their ends.
    const std::string& Text() const { return text_; }
    void SetText(std::string text);
    float size = 48;
    Align align = Align::Center;
    Upright upright = Upright::Middle;
    bool bold = false;
    bool wraps = false;
    bool shrinksToFit = true;
    // The rectangle takes the size of the text: along the line only, or the height if it wraps.
    bool fitsContent = false;
    Color outline{0, 0, 0, 0};
    float outlineWidth = 0;

    // The size that a text needs when it may be `width` wide (0: as wide as it likes). Drawing sets it at start.
    using Measure = std::function<Vec2(const Label&, float width)>;
    static void SetMeasure(Measure measure);
    Vec2 PreferredSize(float width) const;

private:
    std::string text_;
};

class Selectable : public Component {
public:
    bool interactable = true;
    Part<Graphic> target;  // what changes with the state; none: the graphic of its own node
    Part<Graphic> Target() const { return target ? target : GetNode().Get<Graphic>(); }
    bool isPressed = false;     // a finger is on it
    bool CanBeTouched() const;  // interactable, and so is every group above
};

class Button : public Selectable {
public:
    bool shrinksWhenPressed = true;
    void AddListener(std::function<void()> listener) { clicked_.Add(std::move(listener)); }
    void RemoveAllListeners() { clicked_.Clear(); }
    void Click();  // fails on a hidden one, which no finger could reach

private:
    Notice<> clicked_;
};

class Toggle : public Selectable {
public:
    Node mark;  // shown while on
    bool IsOn() const { return isOn_; }
    void SetOn(bool on);  // tells the listeners only of a change
    void AddListener(std::function<void(bool)> listener) { changed_.Add(std::move(listener)); }
    void RemoveAllListeners() { changed_.Clear(); }

private:
    bool isOn_ = false;
    Notice<bool> changed_;
};

// A window onto larger content that fingers drag, with inertia and elastic ends. Clips like a RectMask. The content is
// a child; it hangs from the upper edge (of a horizontal view: from the left one) and is as wide as the view.
class ScrollView : public Script {
public:
    Visual Kind() const override { return Visual::Mask; }

    bool horizontal = false, vertical = true;
    Node content;
    Notice<Vec2> scrolled;

    // How it feels: per second, the part of the way back to the edge and the part of its speed that it loses.
    float springRate = 12, slowdownRate = 3;
    float fastest = std::numeric_limits<float>::infinity();  // canvas units per second, once the finger has let go
    float slack = std::numeric_limits<float>::infinity();    // how far beyond an edge it can be drawn

    Vec2 NormalizedPosition() const;  // (0, 1) shows the upper left corner of the content
    void SetNormalizedPosition(Vec2 position);
    void StopMoving() { speed_ = {}; }

    // From the input.
    void BeginDrag();
    void Drag(Vec2 canvasUnits);
    void EndDrag();

    void OnCreated() override;
    void OnAfterFrame() override;

private:
    Vec2 Hidden() const;
    Vec2 Overshoot() const;
    void Move(Vec2 canvasUnits);

    Vec2 speed_, dragged_;
    bool isDragged_ = false;
};

}  // namespace Host
