/*
 * Puts developer tools into a running game. ShowDeveloperTools creates the tools node, and the
 * scripts named in RegisterDeveloperScripts supply its behaviour. Keys edit the text of a shared
 * label, and a command button or the money button reads that label when pressed. Results and log
 * lines go through Write to one short on-screen log.
 */
#include "start/developer/console.h"

#include "host/assets/script_factory.h"
#include "host/assets/template.h"
#include "model/economy/numeric_helper.h"
#include "start/developer/commands.h"

namespace Corvane {

void DeveloperKeys::OnCreated() {
    for (auto& key : GetNode().AllInChildren<Host::Button>()) {
        std::string letter = key.GetNode().GetInChildren<Host::Label>()->Text();
        // The letter is copied at creation, so a later change of the key's label has no effect;
        // "12" and key "3" give "123".
        key->AddListener([this, letter] { field->SetText(letter == "C" ? "" : field->Text() + letter); });
    }
}

void DeveloperPanel::OnCreated() {
    panel.SetActive(false);
    listener_ = Host::Input::FingerDown().Add([this](const Host::FingerRef&) {
        // With fingers at 5, a count of 4 does nothing and 5 flips the panel.
        int count = static_cast<int>(Host::Input::ActiveFingers().size());
        if (count >= fingers) panel.SetActive(!panel.IsActiveSelf());
    });
}

void InGameConsoleCustom::OnCreated() {
    DeveloperPanel::OnCreated();
    for (const DeveloperCommand& command : DeveloperCommands()) {
        Host::Node button = Host::Instantiate("developer/button", buttons, {{"text", command.name}});
        // command refers to an element behind the span, so that table must outlive the buttons.
        button.Get<Host::Button>()->AddListener([this, &command] {
            // A failed command shows its error in place of its description.
            try {
                RunDeveloperCommand(command.name, field->Text());
                Write(command.description);
            } catch (const std::exception& failure) {
                Write(failure.what());
            }
        });
    }
    // The former sink is kept and still fed, if there was one.
    sink_ = Host::SetLogSink([this](Host::LogLevel level, const std::string& text) {
        Write(text);
        if (sink_) sink_(level, text);
    });
}

void InGameConsoleCustom::OnDestroyed() {
    // The installed sink holds this, so it must go before the object does.
    Host::SetLogSink(sink_);
    DeveloperPanel::OnDestroyed();
}

void InGameConsoleCustom::Write(const std::string& text) {
    constexpr std::size_t shownLines = 12;
    lines_.push_back(text);
    // The thirteenth line pushes out the first.
    if (lines_.size() > shownLines) lines_.pop_front();
    std::string all;
    for (const std::string& line : lines_) all += line + "\n";
    log->SetText(all);
}

void GameDebugConsole::OnCreated() {
    // Leaving before the base call means no finger listener is added, so no touch opens the panel.
    if (!isActive) return panel.SetActive(false);
    DeveloperPanel::OnCreated();
    moneyBtn->AddListener([this] { NumericHelper::AddCurrency({CurrencyType::Money, ReadAmount(field->Text()), 0}); });
}

void RegisterDeveloperScripts() {
    using Host::Field;
    using Host::ScriptFactory;
    ScriptFactory::Add<DeveloperKeys>("developer_keys", {Field("field", &DeveloperKeys::field)});
    ScriptFactory::Add<InGameConsoleCustom>(
        "developer_console",
        {Field("fingers", &InGameConsoleCustom::fingers), Field("panel", &InGameConsoleCustom::panel),
         Field("field", &InGameConsoleCustom::field), Field("buttons", &InGameConsoleCustom::buttons),
         Field("log", &InGameConsoleCustom::log)});
    ScriptFactory::Add<GameDebugConsole>(
        "developer_money", {Field("usable", &GameDebugConsole::isActive), Field("fingers", &GameDebugConsole::fingers),
                            Field("panel", &GameDebugConsole::panel), Field("field", &GameDebugConsole::field),
                            Field("button", &GameDebugConsole::moneyBtn)});
}

void ShowDeveloperTools() {
    Host::Instantiate("developer/tools").KeepAcrossScenes();
}

}  // namespace Corvane
