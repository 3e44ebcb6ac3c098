#pragma once

#include <memory>
#include <vector>

#include "host/assets/asset.h"
#include "host/scene/node.h"

// What the world is seen with. Fields may be written every frame: drawing works only on what differs.
namespace Host {

constexpr float kCanvasUnitsPerWorldUnit = 100;

// The picture that the player sees, in pixels. Screen points have x to the right and y UP from the lower left corner.
struct Screen {
    static Vec2 Size();
    static void SetSize(Vec2 pixels);
};

// Anything drawn; tweens fade it.
class Graphic : public Component {
public:
    Color color;

    // What drawing keeps about it between frames.
    struct Drawn {
        virtual ~Drawn() = default;
    };
    mutable std::unique_ptr<Drawn> drawn;
};

// A picture in world space, its middle at the node.
class SpriteRenderer : public Graphic {
public:
    Visual Kind() const override { return Visual::Sprite; }

    PictureRef picture;
    int order = 0;  // within its sorting group; ties by place in the tree, later ones in front
    Vec2 size;      // in world units; 0: the picture's own size, else sliced or tiled to it
    bool tiled = false;
};

// Draws a whole branch as one piece at its order among the sprites outside.
class SortingGroup : public Component {
public:
    Visual Kind() const override { return Visual::Group; }

    int order = 0;
};

// Looks straight at the world from its node.
class Camera : public Script {
public:
    float orthographicSize = 10;  // half the height seen, in world units
    bool isMain = false;
    Color background{0, 0, 0, 1};

    // The same as an angle, in degrees, for an eye that is `distance` away.
    float distance = 10;
    float FieldOfView() const;
    void SetFieldOfView(float degrees);

    static Part<Camera> Main();  // the active one that shows the world; none before there is one

    Affine WorldToScreen() const;
    Vec2 WorldToScreen(Vec3 world) const { return WorldToScreen().Apply(world.Flat()); }
    Vec3 ScreenToWorld(Vec2 screen) const { return Vec3(WorldToScreen().Inverse().Apply(screen)); }

    void OnActivated() override;
};

// Bursts of small pictures. All lengths are world units, on a canvas too. The whole flight follows from the time since
// Play, so particles that nobody sees cost nothing.
class ParticleSystem : public Script {
public:
    Visual Kind() const override { return Visual::Particles; }

    struct Range {
        float from = 0, to = 0;
    };
    struct Particle {
        Vec2 position;  // in the local space of the node, as is the size
        float angle = 0, size = 0, alpha = 1;
    };

    PictureRef picture;
    Color color;
    int order = 0;
    int count = 10;      // of one burst
    float duration = 1;  // of the effect, in seconds
    float spread = 0;    // seconds over which the burst leaves
    bool loops = false;  // each particle leaves again `duration` later
    bool playsWhenActivated = true;
    Range life{1, 1}, speed{1, 1}, size{0.3f, 0.3f}, direction{0, 360}, spin{0, 0};
    float gravity = 0;
    Node attractor;  // if any, each particle ends its life there

    void Play();
    void Stop() { age_ = -1; }
    bool IsPlaying() const { return age_ >= 0; }
    std::vector<Particle> Now() const;

    void OnActivated() override;
    void OnDeactivated() override { Stop(); }
    void OnFrame() override;

private:
    float age_ = -1;
    unsigned burst_ = 0;
};

}  // namespace Host
