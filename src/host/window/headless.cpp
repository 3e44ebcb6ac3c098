/*
 * Runs the game without a window, driven by commands on standard input, one to a line, each
 * answered by a line of JSON on standard output. RunHeadless sets up the Ctrl+C handler, a
 * simulated clock, the screen size and a collector of logged errors before it starts the program,
 * then passes the lines to Driver::Answer. Game time moves only in Driver::Step, which advances
 * the clock and the game together by a sixtieth of a second, so the game stands still between
 * commands. Commands that use a finger or the wheel need the focus and run frames themselves.
 */
#include "host/window/headless.h"

#include <SDL_image.h>

#include <cmath>
#include <csignal>
#include <fstream>
#include <iostream>
#include <map>
#include <sstream>

#include "host/base/clock.h"
#include "host/base/log.h"
#include "host/draw/painter.h"
#include "host/draw/renderer.h"
#include "host/input/input.h"
#include "host/scene/application.h"

namespace Host {

namespace {

using nlohmann::json;

constexpr int framesPerSecond = 60;
constexpr float frame = 1.0f / framesPerSecond;
constexpr int dragFrames = 12;
// At 60 frames a second this makes 155,520,000 frames, which an int still holds.
constexpr double longestWait = 30 * 86'400;  // seconds

// Time that passes by frames instead of by itself. It registers itself as the clock for as long as
// it lives, so it has to exist before the program starts and outlast the Driver that refers to it.
class SimulatedClock : public Clock {
public:
    explicit SimulatedClock(const Options& options)
        : ticks_(options.startTicks.value_or(Clock::UtcTicks())), seed_(options.seed) {
        SetClock(this);
    }
    ~SimulatedClock() override { SetClock(nullptr); }

    // Counted anew from the number of frames, so rounding doesn't add up: a frame is 166,666.67
    // ticks, yet 90 frames make exactly 15,000,000.
    std::int64_t UtcTicks() const override { return ticks_ + frames_ * 10'000'000 / framesPerSecond; }
    std::int64_t UtcOffsetMilliseconds() const override { return 0; }
    // A given seed counts up, 7 then 8 then 9, so that the requests differ from each other but
    // repeat from run to run.
    std::uint32_t NewRandomSeed() const override { return seed_ ? (*seed_)++ : Clock::NewRandomSeed(); }
    void Advance() { ++frames_; }

private:
    std::int64_t ticks_, frames_ = 0;
    mutable std::optional<std::uint32_t> seed_;
};

// Ctrl+C ends the game as "quit" does, also in the middle of a long wait. A second one ends the program at once.
class Interruption {
public:
    Interruption() {
        // Cleared before the handler is in place, so that no signal is lost between the two.
        happened_ = 0;
        struct sigaction action {};
        // A signal handler may do very little, so it only sets a flag, which Step looks at before
        // each frame.
        action.sa_handler = [](int) { happened_ = 1; };
        action.sa_flags = SA_RESETHAND;  // and no SA_RESTART: waiting for a command ends, too
        sigaction(SIGINT, &action, &old_);
    }
    Interruption(const Interruption&) = delete;
    Interruption& operator=(const Interruption&) = delete;
    ~Interruption() { sigaction(SIGINT, &old_, nullptr); }
    static bool Happened() { return happened_ != 0; }

private:
    static inline volatile std::sig_atomic_t happened_ = 0;
    struct sigaction old_ {};
};

// Turns a line into calls on the scene and the input and gathers the answer. A command that can't
// be done throws a Failure, which RunHeadless turns into an answer with "ok" false.
class Driver {
public:
    Driver(const Program& program, SimulatedClock& clock) : program_(program), clock_(clock) {}

    json Answer(const std::string& line) {
        std::istringstream words(line);
        std::string command;
        words >> command;
        json answer{{"ok", true}};
        if (command == "wait") {
            Wait(Read<double>(words));
        } else if (command == "tap") {
            answer["clicked"] = Tap(Rest(words));
        } else if (command == "hold") {
            float seconds = Read<float>(words);
            // At least one frame, so that "hold 0" also shows the game a finger that is down.
            answer["clicked"] = Tap(Rest(words), std::max(FramesOf(seconds), 1));
        } else if (command == "drag") {
            Vec2 from = ReadPoint(words);
            // The first point is read in a statement of its own, because C++ doesn't fix the order
            // in which arguments are evaluated and the two could change places.
            Drag(from, ReadPoint(words));
        } else if (command == "wheel") {
            Vec2 point = ReadPoint(words);
            NeedFocus();
            Input::Wheel(point, Read<float>(words));
            Step();
        } else if (command == "tree") {
            answer["nodes"] = Tree(Rest(words));
        } else if (command == "buttons") {
            answer["buttons"] = json::object();
            for (Node root : Scene::Roots()) AddButtons(root, answer["buttons"]);
        } else if (command == "texts") {
            answer["texts"] = json::array();
            for (Node root : Scene::Roots()) AddTexts(root, root.Name(), "", answer["texts"]);
        } else if (command == "state") {
            answer["state"] = program_.state ? program_.state() : json::object();
        } else if (command == "do") {
            if (!program_.command) throw Failure("only for developers, see --dev");
            std::string name;
            words >> name;
            program_.command(name, Rest(words));
        } else if (command == "shot") {
            Shoot(Rest(words));
        } else if (command == "focus") {
            std::string state = Rest(words);
            if (state != "on" && state != "off") throw Failure("focus expects on or off");
            Application::SetFocus(state == "on");
        } else if (command == "quit") {
            Application::Quit();
        } else {
            throw Failure("unknown command \"" + command + "\"");
        }
        return answer;
    }

    void Step(int frames = 1) {
        // Ends early when the game quits or Ctrl+C was pressed, so a wait of many frames can be
        // cut short. The clock goes first, so that the frame sees its new time.
        for (int i = 0; i < frames && !Application::HasQuit(); ++i) {
            if (Interruption::Happened()) return Application::Quit();
            clock_.Advance();
            Application::Step(frame);
        }
    }

private:
    template <class T>
    static T Read(std::istream& words) {
        T value;
        if (!(words >> value)) throw Failure("a number is missing");
        return value;
    }
    static Vec2 ReadPoint(std::istream& words) {
        float x = Read<float>(words), y = Read<float>(words);
        return Flip({x, y});
    }
    static std::string Rest(std::istream& words) {
        std::string rest;
        std::getline(words >> std::ws, rest);
        // Paths may contain spaces, so only the ends are trimmed. For an empty rest the search
        // gives npos, and npos + 1 is 0, which leaves an empty string.
        return rest.substr(0, rest.find_last_not_of(" \t\r") + 1);
    }
    // Commands count y from the top, like pictures do.
    static Vec2 Flip(Vec2 point) { return {point.x, Screen::Size().y - point.y}; }

    static Node FindNode(const std::string& path) {
        // A root of that name comes first; otherwise the first root in which the path is found
        // decides.
        Node found = Node::FindRoot(path);
        for (Node root : Scene::Roots()) {
            if (!found) found = root.FindDeep(path);
        }
        if (!found) throw Failure("there is no node " + path);
        return found;
    }

    // Without it, fingers would do something only when the player comes back.
    static void NeedFocus() {
        if (!Application::IsRunning()) throw Failure("the game has no focus: time stands still");
    }

    static int FramesOf(double seconds) {
        // Written as a negation so that a NaN, which fails every comparison, is refused too.
        if (!(seconds >= 0 && seconds <= longestWait)) throw Failure("expected seconds, at most 30 days");
        return static_cast<int>(std::lround(seconds * framesPerSecond));
    }

    void Wait(double seconds) {
        int frames = FramesOf(seconds);
        NeedFocus();
        Step(frames);
    }

    // The paths of what felt it.
    json Tap(const std::string& where, int frames = 3) {
        NeedFocus();
        std::istringstream numbers(where);
        float x, y;
        // Accepts "x y", "x y x2 y2" or the path of a node: what doesn't begin with two numbers is
        // taken for a path. A second pair makes the finger glide there while it is down; otherwise
        // it stays in place.
        bool isPoint = static_cast<bool>(numbers >> x >> y);
        Vec2 point = isPoint ? Flip({x, y}) : Input::PointOf(FindNode(where));
        Vec2 end = isPoint && numbers >> x >> y ? Flip({x, y}) : point;
        while (!isPoint && Input::IsNewUnderFinger(point)) Step();  // who taps a node has seen it
        Input::Press(0, point);
        for (int i = 1; i <= frames; ++i) {
            Step();
            Input::Move(0, Lerp(point, end, static_cast<float>(i) / static_cast<float>(frames)));
        }
        json clicked = json::array();
        // Listens only around the lift, so the answer names the buttons clicked by this finger and
        // not those of earlier commands.
        int listener = Input::Clicked().Add([&](Node button) { clicked.push_back(button.Path()); });
        Input::Lift(0, end);
        Input::Clicked().Remove(listener);
        Step();
        return clicked;
    }

    void Drag(Vec2 from, Vec2 to) {
        NeedFocus();
        Input::Press(0, from);
        for (int i = 1; i <= dragFrames; ++i) {
            Step();
            // Moves by a twelfth of the way after each frame and so arrives exactly at the end:
            // from 0 to 120 it goes 10, 20 and on to 120.
            Input::Move(0, Lerp(from, to, static_cast<float>(i) / dragFrames));
        }
        Step(6);  // a finger at rest, so that lists don't run on
        Input::Lift(0, to);
        Step();
    }

    void Shoot(const std::string& file) {
        const Surface& picture = renderer_.Draw();
        // The memory stream can't grow, so the buffer has to be large enough from the start; a
        // picture of 100 x 100 gets 54,096 bytes.
        std::vector<std::uint8_t> png(picture.pixels.size() * 5 + 4096);  // more than any picture takes
        SDL_RWops* memory = SDL_RWFromMem(png.data(), static_cast<int>(png.size()));
        // Wraps the pixels without copying them, hence the const_cast: SDL asks for a writable
        // pointer, but the picture is only read here.
        SDL_Surface* wrapped =
            SDL_CreateRGBSurfaceWithFormatFrom(const_cast<Pixel*>(picture.pixels.data()), picture.width, picture.height,
                                               32, picture.width * 4, SDL_PIXELFORMAT_ARGB8888);
        // The false keeps the stream open, because its position, read next, is the length of the
        // PNG.
        bool isPacked = wrapped && IMG_SavePNG_RW(wrapped, memory, false) == 0;
        png.resize(static_cast<std::size_t>(SDL_RWtell(memory)));
        SDL_RWclose(memory);
        SDL_FreeSurface(wrapped);
        if (!isPacked) throw Failure(std::string("can't make a picture: ") + SDL_GetError());
        std::ofstream written(file, std::ios::binary);
        written.write(reinterpret_cast<const char*>(png.data()), static_cast<std::streamsize>(png.size()));
        // Closed before the check, so that an error in writing out the last buffered bytes is
        // noticed as well.
        written.close();
        if (!written) throw Failure("can't write " + file);
    }

    static json Tree(const std::string& path) {
        json nodes = json::array();
        if (!path.empty()) {
            AddVisible(FindNode(path), nodes);
        } else {
            for (Node root : Scene::Roots()) AddVisible(root, nodes);
        }
        return nodes;
    }

    static void AddVisible(Node node, json& nodes) {
        if (!node.IsActive()) return;
        json shown{{"name", node.Name()}};
        if (auto label = node.Get<Label>()) shown["text"] = label->Text();
        if (auto image = node.Get<Image>(); image && image->picture) {
            shown["picture"] = image->picture->file.stem().string();
        }
        if (auto area = AreaOf(node)) shown["area"] = *area;
        json children = json::array();
        for (int i = 0; i < node.ChildCount(); ++i) AddVisible(node.Child(i), children);
        // Children that had nothing to show have left themselves out, so the list can be empty for
        // a node that has some.
        if (!children.empty()) shown["children"] = std::move(children);
        // More than the name is needed: a bare node without text, picture, area or shown children
        // would only lengthen the answer.
        if (shown.size() > 1) nodes.push_back(std::move(shown));
    }

    // Where to tap each that a finger reaches.
    static void AddButtons(Node node, json& buttons) {
        // The node's own flag is enough, as the walk comes down from the roots and stops at the
        // first inactive one.
        if (!node.IsActiveSelf()) return;
        if (auto selectable = node.Get<Selectable>(); selectable && selectable->CanBeTouched()) {
            try {
                Vec2 point = Flip(Input::PointOf(node));
                // Nodes with the same path share one entry, and the last one met stays.
                buttons[node.Path()] = {point.x, point.y};
            } catch (const Failure&) {
                // out of reach
            }
        }
        for (int i = 0; i < node.ChildCount(); ++i) AddButtons(node.Child(i), buttons);
    }

    // How large the letters of each text are, by how much it grows out of its area, both in pixels, what it covers, and
    // the node that clips it.
    static void AddTexts(Node node, const std::string& path, std::string clip, json& texts) {
        if (!node.IsActive()) return;
        // The path is a copy that goes on to the children only, so siblings keep the clip from
        // above, and the innermost one counts. It is set before the node's own text is added.
        if (node.Get<RectMask>() || node.Get<ScrollView>()) clip = path;
        auto label = node.Get<Label>();
        auto area = AreaOf(node);
        auto element = node.Get<RectTransform>();
        if (label && area && element && !label->Text().empty()) {
            Vec2 room = element->LocalRect().Size();
            auto fitted = Painter::Fit(*label, room);
            Vec2 size = fitted.layout.size * fitted.shrink;
            // Pixels per canvas unit: an element 1242 wide that covers 621 pixels has 0.5, and
            // letters of 48 come out as 24. The lower bound avoids dividing by zero for an element
            // without width.
            float scale = static_cast<float>((*area)[2]) / std::max(room.x, 1.0f);
            // The text lies around a middle counted from the centre of the room. With a middle of
            // 0, a text 400 wide in a room of 1000 starts at 500 - 200 = 300, which a scale of 0.5
            // makes 150 pixels from the left edge of the area.
            float left = static_cast<float>((*area)[0]) + (room.x / 2 + fitted.middle.x - size.x / 2) * scale;
            float top = static_cast<float>((*area)[1]) + (room.y / 2 + fitted.middle.y - size.y / 2) * scale;
            texts.push_back({{"node", path},
                             {"clip", clip},
                             {"covers", {left, top, size.x * scale, size.y * scale}},
                             {"text", label->Text()},
                             {"letters", label->size * fitted.shrink * scale},
                             {"outside", std::max({size.x - room.x, size.y - room.y, 0.0f}) * scale}});
        }
        for (int i = 0; i < node.ChildCount(); ++i) {
            AddTexts(node.Child(i), path + "/" + node.Child(i).Name(), clip, texts);
        }
    }

    // x, y, width and height on the screenshot.
    static std::optional<std::array<int, 4>> AreaOf(Node node) {
        Rect rect;
        Affine toScreen;
        auto canvas = node.GetInParents<Canvas>();
        // Elements go through their canvas, and sprites with a picture through the main camera.
        // Other nodes have no area, and callers leave it out.
        if (auto element = node.Get<RectTransform>(); element && canvas) {
            rect = element->WorldRect();
            toScreen = canvas->WorldToScreen();
        } else if (auto sprite = node.Get<SpriteRenderer>(); sprite && sprite->picture && Camera::Main()) {
            Vec2 size = sprite->size == Vec2{} ? sprite->picture->size * (1 / kCanvasUnitsPerWorldUnit) : sprite->size;
            Vec2 center = node.WorldPosition().Flat();
            rect = {center.x - size.x / 2, center.y - size.y / 2, size.x, size.y};
            toScreen = Camera::Main()->WorldToScreen();
        } else {
            return {};
        }
        // World y runs up, so the upper left corner is at y + height, and Flip then counts it from
        // the top. The size is a vector, which the shift of the transform must not touch.
        Vec2 corner = Flip(toScreen.Apply({rect.x, rect.y + rect.height})), size = toScreen.ApplyVector(rect.Size());
        auto whole = [](float value) { return static_cast<int>(std::lround(value)); };
        return std::array{whole(corner.x), whole(corner.y), whole(size.x), whole(size.y)};
    }

    const Program& program_;
    SimulatedClock& clock_;
    Renderer renderer_;
};

// What goes wrong while a command runs belongs to its answer.
class LoggedErrors {
public:
    LoggedErrors() {
        // The lambda holds this object's address, so the object must stay where it is until the
        // destructor puts the former sink back. Messages of every level still reach that sink;
        // errors are also collected, one to a line.
        passOn_ = SetLogSink([this](LogLevel level, const std::string& text) {
            if (level == LogLevel::Error) texts_ += (texts_.empty() ? "" : "\n") + text;
            passOn_(level, text);
        });
    }
    ~LoggedErrors() { SetLogSink(passOn_); }
    // Empties the store, so that an error isn't reported again with the next command.
    std::string Take() { return std::exchange(texts_, {}); }

private:
    LogSink passOn_;
    std::string texts_;
};

}  // namespace

int RunHeadless(const Program& program, const Options& options) {
    constexpr int interrupted = 130;  // as shells say it
    Interruption interruption;        // before SDL listens itself
    // Set before the program starts, so that SDL picks its silent driver and no sound device is
    // needed.
    SDL_setenv("SDL_AUDIODRIVER", "dummy", 1);
    SimulatedClock clock(options);
    Screen::SetSize(options.screen);
    Driver driver(program, clock);
    LoggedErrors errors;
    program.start();
    // One frame before the first command, so that it meets a scene that has already run.
    driver.Step();
    std::string line;
    // HasQuit is asked first, so that after "quit" no further line is waited for. The end of the
    // input ends the game, too.
    while (!Application::HasQuit() && std::getline(std::cin, line)) {
        if (line.find_first_not_of(" \t\r") == std::string::npos) continue;
        json answer;
        try {
            answer = driver.Answer(line);
            // Errors logged during the start haven't been taken yet and appear in the first
            // answer. An answer with errors keeps its other fields, but "ok" turns false.
            std::string logged = errors.Take();
            if (!logged.empty()) answer.update({{"ok", false}, {"error", logged}});
        } catch (const std::exception& failure) {
            // The exception's text alone makes the answer; what was logged along the way is
            // dropped here so that it doesn't show up in the next one.
            errors.Take();
            answer = {{"ok", false}, {"error", failure.what()}};
        }
        // Without indentation the answer stays on one line. Bytes that aren't valid UTF-8 are
        // replaced, where dump would otherwise throw, and endl flushes, so that a program at the
        // other end of a pipe gets the answer at once.
        std::cout << answer.dump(-1, ' ', false, json::error_handler_t::replace) << std::endl;
    }
    Application::Quit();
    // Ctrl+C while waiting for a line makes the read fail and leads here as well, so the flag, not
    // the way out of the loop, decides the exit code.
    return Interruption::Happened() ? interrupted : 0;
}

}  // namespace Host
