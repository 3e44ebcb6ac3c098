#pragma once

#include <deque>
#include <string>

#include "host/base/log.h"
#include "host/input/input.h"
#include "host/ui/widgets.h"

namespace Corvane {

// A text typed on keys of the screen: its children are the buttons, each types what it says, "C" empties the text.
class DeveloperKeys : public Host::Script {
public:
    Host::Part<Host::Label> field;

    void OnCreated() override;
};

// Opens and closes a panel by a touch of several fingers.
class DeveloperPanel : public Host::Script {
public:
    int fingers = 5;
    Host::Node panel;
    Host::Part<Host::Label> field;  // what was typed

    void OnCreated() override;
    void OnDestroyed() override { Host::Input::FingerDown().Remove(listener_); }

private:
    int listener_ = 0;
};

// The log, and a button for every developer command.
class InGameConsoleCustom : public DeveloperPanel {
public:
    Host::Node buttons;
    Host::Part<Host::Label> log;

    void OnCreated() override;
    void OnDestroyed() override;

private:
    void Write(const std::string& text);

    Host::LogSink sink_;
    std::deque<std::string> lines_;
};

// Adds money.
class GameDebugConsole : public DeveloperPanel {
public:
    bool isActive = false;  // else it never opens
    Host::Part<Host::Button> moneyBtn;

    void OnCreated() override;
};

void RegisterDeveloperScripts();
void ShowDeveloperTools();

}  // namespace Corvane
