/*
 * Holds the process-wide screen size and main camera, and works out from them where world points
 * land in pixels. A new screen size refits the active canvases. A particle system stores no
 * particles: Play, OnFrame and Stop change just an age and a burst number, and Now computes the
 * whole picture from these two and the settings.
 */
#include "host/scene/visuals.h"

#include <algorithm>
#include <cmath>
#include <random>

#include "host/base/clock.h"
#include "host/ui/canvas.h"

namespace Host {

namespace {

Vec2 screenSize{621, 1344};
Part<Camera> mainCamera;

}  // namespace

Vec2 Screen::Size() {
    return screenSize;
}

void Screen::SetSize(Vec2 pixels) {
    if (screenSize == pixels) return;
    screenSize = pixels;
    for (const auto& canvas : Canvas::Active()) canvas->FitToScreen();
}

Part<Camera> Camera::Main() {
    return mainCamera;
}

void Camera::OnActivated() {
    if (isMain) mainCamera = Part<Camera>(*this);
}

float Camera::FieldOfView() const {
    return 2 * std::atan(orthographicSize / distance) / kRadiansPerDegree;
}

void Camera::SetFieldOfView(float degrees) {
    orthographicSize = distance * std::tan(degrees * kRadiansPerDegree / 2);
}

Affine Camera::WorldToScreen() const {
    // With the defaults this is 1344 / (2 * 10) = 67.2 pixels a unit. `middle` then puts the
    // node's own position at the centre of the screen.
    float pixelsPerUnit = Screen::Size().y / (2 * orthographicSize);
    Vec2 middle = Screen::Size() * 0.5f - GetNode().WorldPosition().Flat() * pixelsPerUnit;
    return {pixelsPerUnit, 0, 0, pixelsPerUnit, middle.x, middle.y};
}

void ParticleSystem::Play() {
    age_ = 0;
    ++burst_;
}

void ParticleSystem::OnActivated() {
    if (playsWhenActivated) Play();
}

void ParticleSystem::OnFrame() {
    if (!IsPlaying()) return;
    age_ += GetClock().frameDelta;
    if (!loops && age_ > std::max(duration, spread + life.to)) Stop();
}

std::vector<ParticleSystem::Particle> ParticleSystem::Now() const {
    std::vector<Particle> particles;
    if (!IsPlaying()) return particles;
    float unit = GetNode().GetInParents<Canvas>() ? kCanvasUnitsPerWorldUnit : 1;
    Vec2 target;
    if (attractor) target = GetNode().ToWorld().Inverse().Apply(attractor.WorldPosition().Flat());

    // Seeded by the burst, so that every call during one burst picks the same values and the
    // flight goes on smoothly.
    std::minstd_rand random(burst_ * 7919);
    auto pick = [&](Range range) { return Lerp(range.from, range.to, (random() & 0xffff) / 65535.0f); };
    for (int i = 0; i < count; ++i) {
        // All five picks come before the `continue`: a skipped particle must use up its random
        // values, or those after it would change course.
        float age = age_ - spread * i / count, lifetime = pick(life), heading = pick(direction) * kRadiansPerDegree;
        float pace = pick(speed), width = pick(size), turning = pick(spin);
        if (loops && age > 0) age = std::fmod(age, duration);
        if (age < 0 || age >= lifetime) continue;
        float part = age / lifetime;
        Vec2 place{std::cos(heading) * pace * age, std::sin(heading) * pace * age - gravity * age * age / 2};
        place = place * unit;
        if (attractor) place = Lerp(place, target, part * part * part);
        // Fades over the last quarter of the life: at part 0.9 alpha is 4 * 0.1 = 0.4.
        particles.push_back({place, turning * age, width * unit, attractor ? 1 : std::min(1.0f, 4 * (1 - part))});
    }
    return particles;
}

}  // namespace Host
