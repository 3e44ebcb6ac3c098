/*
 * Opens the desktop window, feeds its events to the game and brings the drawn picture onto it.
 * Each turn of Window::Run takes the waiting events, steps the application by the time gone by,
 * and shows the parts of the picture that changed. There are two ways to the window: through an
 * SDL renderer and a texture, or by copying pixels to the window's surface when presenter_ is
 * empty. Resize fits the screen to the way in use, and isLost_ makes the next Show bring the full
 * picture.
 */
#include "host/window/window.h"

#include <SDL.h>

#include <algorithm>
#include <cstdio>
#include <cstring>
#include <memory>
#include <utility>
#include <vector>

#include "host/audio/mixer.h"
#include "host/draw/renderer.h"
#include "host/input/input.h"
#include "host/scene/application.h"

namespace Host {

namespace {

// The keys use the ids from -10 down to -14, apart from the two of the mouse, so both can touch
// the screen at once.
constexpr int mouse = -1, mirroredMouse = -2, keyFingers = -10;  // ids of the fingers that a desktop plays
constexpr int tallestPicture = 1792;                             // a larger window stretches it
constexpr float shareOfDesktop = 0.92f;

// Makes an SDL destroy function the deleter's type, so the owning pointer needs no function stored
// in it. unique_ptr doesn't call it for null.
template <auto Destroy>
struct Destroyer {
    void operator()(auto* thing) const { Destroy(thing); }
};
template <class T, auto Destroy>
using Owned = std::unique_ptr<T, Destroyer<Destroy>>;

// Without one the system imitates it, which costs more than all else in the game.
bool HasGraphicsCard() {
    // Asks OpenGL through the context that SDL's renderer made, so this has to come after
    // SDL_CreateRenderer. If no such context is current, as with a renderer that doesn't use
    // OpenGL, nothing is known about the device and the answer is true.
    constexpr unsigned nameOfDevice = 0x1F01;  // GL_RENDERER
    auto ask = reinterpret_cast<const char* (*)(unsigned)>(SDL_GL_GetProcAddress("glGetString"));
    const char* device = ask && SDL_GL_GetCurrentContext() ? ask(nameOfDevice) : nullptr;
    if (!device) return true;
    return !std::strstr(device, "llvmpipe") && !std::strstr(device, "softpipe") && !std::strstr(device, "Software");
}

class Window {
public:
    explicit Window(const std::string& title) {
        // These bounds stay in use if SDL can't tell the real ones.
        SDL_Rect desktop{0, 0, 1280, 1024};
        SDL_GetDisplayUsableBounds(0, &desktop);
        float shape = kDesignSize.x / kDesignSize.y;
        // The height is limited by both sides of the desktop. With 1280x1024 and a shape of 0.5
        // the limits are 942 and 2560, so the window becomes 471x942.
        int height = static_cast<int>(std::min<float>(desktop.h * shareOfDesktop, desktop.w / shape));
        window_.reset(SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                                       static_cast<int>(height * shape), height,
                                       SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI));
        if (!window_) throw Failure(std::string("no window: ") + SDL_GetError());
        presenter_.reset(SDL_CreateRenderer(window_.get(), -1, SDL_RENDERER_PRESENTVSYNC));
        // From here on an empty presenter_ chooses the copying way, whether SDL made no renderer
        // or its device is only software.
        if (!HasGraphicsCard()) presenter_.reset();
        Resize();
    }

    void Run() {
        Uint64 last = SDL_GetPerformanceCounter();
        while (!Application::HasQuit()) {
            // Nothing runs in the background, so there is nothing to do before the next event.
            SDL_Event event;
            // Blocks until an event comes while the application isn't running; the loop below then
            // takes whatever else has queued up.
            if (!Application::IsRunning() && SDL_WaitEvent(&event)) Take(event);
            while (SDL_PollEvent(&event)) Take(event);
            Uint64 now = SDL_GetPerformanceCounter();
            // last was read at the start of the turn before, so the time passed on includes its
            // drawing, its delay and any wait for an event.
            Application::Step(static_cast<float>(now - last) / SDL_GetPerformanceFrequency());
            last = now;
            Show();
            double spent = static_cast<double>(SDL_GetPerformanceCounter() - now) / SDL_GetPerformanceFrequency();
            double shortestFrame = Application::ShortestFrame(presenter_ != nullptr);
            // Sleeps only for what stepping and showing left of the frame. The cast drops the
            // fraction of a millisecond: 11.6 becomes 11.
            if (spent < shortestFrame) SDL_Delay(static_cast<Uint32>((shortestFrame - spent) * 1000));
        }
    }

private:
    void Resize() {
        isLost_ = true;
        if (!presenter_) {
            // A window surface is no longer valid once the window changes size, so it is asked for
            // anew and not kept.
            const SDL_Surface* surface = SDL_GetWindowSurface(window_.get());
            if (!surface) throw Failure(std::string("no window: ") + SDL_GetError());
            return Screen::SetSize({static_cast<float>(surface->w), static_cast<float>(surface->h)});
        }
        int width = 1, height = 1;
        SDL_GetRendererOutputSize(presenter_.get(), &width, &height);
        // Shrinks both sides alike and never enlarges: an output of 1600x3584 gets the scale 0.5
        // and a texture of 800x1792, which SDL stretches when presenting.
        float scale = std::min(1.0f, static_cast<float>(tallestPicture) / std::max(1, height));
        width = std::max(1, static_cast<int>(width * scale));
        height = std::max(1, static_cast<int>(height * scale));
        texture_.reset(
            SDL_CreateTexture(presenter_.get(), SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STREAMING, width, height));
        if (texture_) SDL_SetTextureScaleMode(texture_.get(), SDL_ScaleModeLinear);
        Screen::SetSize({static_cast<float>(width), static_cast<float>(height)});
    }

    void Show() {
        const Surface& picture = renderer_.Draw();
        std::vector<PixelRect> changed = renderer_.Changed();
        // A resize or an exposed window lost what was there, so the list of changes alone would
        // leave the rest stale. The exchange clears the mark in the same step.
        if (std::exchange(isLost_, false)) changed = {picture.Bounds()};
        if (changed.empty()) return;
        std::vector<SDL_Rect> areas;
        for (const PixelRect& area : changed) areas.push_back({area.x, area.y, area.width, area.height});
        presenter_ ? Present(picture, areas) : CopyToWindow(picture, areas);
    }

    void Present(const Surface& picture, const std::vector<SDL_Rect>& areas) {
        for (const SDL_Rect& area : areas) {
            // Uploads just the changed areas, as the texture keeps the others from earlier frames.
            // The pitch is that of the whole picture, four bytes a pixel, because each row of an
            // area lies within a full row.
            SDL_UpdateTexture(texture_.get(), &area, picture.Row(area.y) + area.x, picture.width * 4);
        }
        // The full texture is copied even for a small change, since SDL doesn't promise what the
        // back buffer holds after a present.
        SDL_RenderCopy(presenter_.get(), texture_.get(), nullptr, nullptr);
        SDL_RenderPresent(presenter_.get());
    }

    void CopyToWindow(const Surface& picture, const std::vector<SDL_Rect>& areas) {
        // This surface borrows the picture's pixels without copying them, and freeing it leaves
        // them alone. The const_cast only suits SDL's signature: the blit reads from here. The
        // format has no alpha, so pixels are copied and not blended.
        Owned<SDL_Surface, SDL_FreeSurface> source(
            SDL_CreateRGBSurfaceWithFormatFrom(const_cast<Pixel*>(picture.pixels.data()), picture.width, picture.height,
                                               32, picture.width * 4, SDL_PIXELFORMAT_RGB888));
        for (SDL_Rect area : areas) {
            // SDL_BlitSurface writes the clipped rectangle back into its target, so it gets a
            // copy.
            SDL_Rect place = area;
            SDL_BlitSurface(source.get(), &area, SDL_GetWindowSurface(window_.get()), &place);
        }
        SDL_UpdateWindowSurfaceRects(window_.get(), areas.data(), static_cast<int>(areas.size()));
    }

    // From window points, or from parts of the window for touch screens.
    Vec2 ToScreen(float x, float y) const {
        // Mouse positions come in window points, which differ from pixels on dense displays, so
        // they are divided by the window's size and not by the texture's. In a window of 400x800
        // the point 100, 200 becomes the part 0.25, 0.25, which on a screen of 621x1344 is 155.25,
        // 1008, with y counted from the bottom.
        int width = 1, height = 1;
        SDL_GetWindowSize(window_.get(), &width, &height);
        return ToScreen(Vec2{x / width, y / height});
    }
    static Vec2 ToScreen(Vec2 part) { return Vec2{part.x, 1 - part.y} * Screen::Size(); }
    // On a screen of 600x1200 the point 100, 300 goes to 500, 900.
    static Vec2 Mirrored(Vec2 point) { return Screen::Size() - point; }

    void Take(const SDL_Event& event) {
        switch (event.type) {
            case SDL_QUIT:
                return Application::Quit();
            case SDL_APP_WILLENTERBACKGROUND:
                return Application::SetPaused(true);
            case SDL_APP_DIDENTERFOREGROUND:
                return Application::SetPaused(false);
            case SDL_RENDER_TARGETS_RESET:
            case SDL_RENDER_DEVICE_RESET:
                // After such a reset the texture can't be relied on, so Resize makes a new one and
                // has it filled completely.
                return Resize();
            case SDL_WINDOWEVENT:
                return TakeWindow(event.window);
            case SDL_MOUSEBUTTONDOWN:
            case SDL_MOUSEBUTTONUP:
            case SDL_MOUSEMOTION:
            case SDL_MOUSEWHEEL:
                return TakeMouse(event);
            case SDL_FINGERDOWN:
                return Input::Press(static_cast<int>(event.tfinger.fingerId),
                                    ToScreen({event.tfinger.x, event.tfinger.y}));
            case SDL_FINGERMOTION:
                return Input::Move(static_cast<int>(event.tfinger.fingerId),
                                   ToScreen({event.tfinger.x, event.tfinger.y}));
            case SDL_FINGERUP:
                return Input::Lift(static_cast<int>(event.tfinger.fingerId),
                                   ToScreen({event.tfinger.x, event.tfinger.y}));
            case SDL_KEYDOWN:
            case SDL_KEYUP:
                return TakeKey(event.key);
        }
    }

    void TakeWindow(const SDL_WindowEvent& event) {
        if (event.event == SDL_WINDOWEVENT_SIZE_CHANGED) Resize();
        if (event.event == SDL_WINDOWEVENT_EXPOSED) isLost_ = true;
        if (event.event == SDL_WINDOWEVENT_FOCUS_LOST) SetFocus(false);
        if (event.event == SDL_WINDOWEVENT_FOCUS_GAINED) SetFocus(true);
    }

    static void SetFocus(bool focused) {
        MuteAudio(!focused);
        Application::SetFocus(focused);
    }

    // With Ctrl held a second finger mirrors the first about the middle of the screen.
    void TakeMouse(const SDL_Event& event) {
        if (event.type == SDL_MOUSEWHEEL) {
            int x = 0, y = 0;
            // The position is asked of SDL because it isn't read from the wheel event.
            SDL_GetMouseState(&x, &y);
            return Input::Wheel(ToScreen(x, y), event.wheel.preciseY);
        }
        if (event.type == SDL_MOUSEMOTION) {
            // A mouse that only hovers is no finger, so its moves count only between press and
            // release.
            if (!isPressed_) return;
            Vec2 point = ToScreen(event.motion.x, event.motion.y);
            Input::Move(mouse, point);
            if (isMirrored_) Input::Move(mirroredMouse, Mirrored(point));
            return;
        }
        if (event.button.button != SDL_BUTTON_LEFT) return;
        Vec2 point = ToScreen(event.button.x, event.button.y);
        isPressed_ = event.type == SDL_MOUSEBUTTONDOWN;
        if (isPressed_) {
            // Ctrl is read only at the press. Letting it go during the drag keeps the second
            // finger down, so that finger gets its Lift together with the first.
            isMirrored_ = SDL_GetModState() & KMOD_CTRL;
            Input::Press(mouse, point);
            if (isMirrored_) Input::Press(mirroredMouse, Mirrored(point));
        } else {
            Input::Lift(mouse, point);
            if (isMirrored_) Input::Lift(mirroredMouse, Mirrored(point));
            isMirrored_ = false;
        }
    }

    // The keys 2 to 5 put that many fingers side by side on the screen while they are held.
    static void TakeKey(const SDL_KeyboardEvent& event) {
        int count = event.keysym.sym - SDLK_0;
        // A held key repeats its key-down event, which would press the same fingers again.
        if (event.repeat || count < 2 || count > 5) return;
        for (int i = 0; i < count; ++i) {
            // Spaces the fingers evenly at half height: on a screen 600 wide, key 3 puts them at
            // 150, 300 and 450.
            Vec2 point = Screen::Size() * Vec2{(i + 1.0f) / (count + 1), 0.5f};
            int finger = keyFingers - i;
            event.type == SDL_KEYDOWN ? Input::Press(finger, point) : Input::Lift(finger, point);
        }
    }

    // The order matters: members are destroyed from last to first, so the texture goes before its
    // renderer and the renderer before the window.
    Owned<SDL_Window, SDL_DestroyWindow> window_;
    Owned<SDL_Renderer, SDL_DestroyRenderer> presenter_;  // none: the picture is copied to the window
    Owned<SDL_Texture, SDL_DestroyTexture> texture_;
    Renderer renderer_;
    bool isLost_ = true;  // the window no longer shows the last picture
    bool isPressed_ = false, isMirrored_ = false;
};

// Call it only after SDL_Init has succeeded: before that the driver's name is null, which a
// std::string can't be made from. The drivers named here start without a screen to show anything
// on.
bool HasDisplay() {
    std::string driver = SDL_GetCurrentVideoDriver();
    return driver != "dummy" && driver != "offscreen" && driver != "evdev";
}

}  // namespace

int RunWindow(const Program& program) {
    // Keeps SDL from reporting a touch as a mouse too, which would put a second finger down at the
    // same spot.
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
    SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
    if (SDL_Init(SDL_INIT_VIDEO) != 0 || !HasDisplay()) {
        std::fprintf(stderr,
                     "There is no display to open a window on. Without one the game can be driven by commands:\n"
                     "  ./play --headless\nSee ./play --help.\n");
        return 1;
    }
    SDL_DisableScreenSaver();
    // The window comes before the first scene, because its constructor sets the screen's size.
    Window window(program.title);
    program.start();
    window.Run();
    return 0;
}

}  // namespace Host
