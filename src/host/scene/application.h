#pragma once

#include <functional>

#include "host/base/task.h"

namespace Host {

// The frame loop. Whoever owns the window, or drives the game without one, calls Step once a frame.
class Application {
public:
    // `seconds` have passed since the last step. Time in the background never counts: without focus or while paused by
    // the device nothing runs, and the first frame after that is a short one. Long frames are cut short.
    static void Step(float seconds);

    static void SetTimeScale(float scale);  // of the scripts' and tweens' frame delta
    // How often a second the game wants to be drawn.
    static void SetTargetFrameRate(int framesPerSecond);
    // In seconds. Who waits for the screen may let one that is a little faster set the pace.
    static float ShortestFrame(bool waitsForScreen);
    static double Seconds();       // of all frames so far, not scaled

    // Once, in the next frame.
    static void RunNextFrame(std::function<void()> job);
    static Task<> NextFrame();  // ends when it begins

    // Scripts hear of these inside the call, so what they save is written when it returns.
    static void SetFocus(bool focused);
    static void SetPaused(bool paused);
    static bool IsRunning();  // focused and not paused
    static void Quit();       // tells the scripts, once; the owner ends its loop
    static bool HasQuit();

    static void Reset();  // as at the start of the program
};

}  // namespace Host
