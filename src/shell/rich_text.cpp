/*
 * Writes translated texts into labels, keeps them in the current language, and puts pictures
 * before numbers. SetTextL10N gives the label's node an RTextL10NScript that remembers the key,
 * the arguments and the text written. When the language changes, the script passes what it
 * remembers to SetTextL10N again.
 */
#include "shell/rich_text.h"

#include "shell/l10n.h"

namespace Corvane {

std::string TextFormat::TwoVarSplash(const Host::FormatArgument& part, const Host::FormatArgument& whole) {
    return Host::Format(splashFormat, {part, whole});
}

std::string TextFormat::Percentage(float value) {
    return Host::Format(percentageAddFormat, {value});
}

void RTextL10NScript::RefreshText() {
    // If other code has changed the label since, its text differs from `shown` and is left alone.
    // An empty `shown` means that nothing was written yet, so the first refresh goes through.
    bool isStillShown = shown.empty() || (richTextPanel && richTextPanel->Text() == shown);
    if (richTextPanel && isStillShown) RichTextHelper::SetTextL10N(richTextPanel, key, arguments);
}

void RTextL10NScript::OnCreated() {
    // A label assigned beforehand is kept; otherwise the one on the script's own node is used.
    if (!richTextPanel) richTextPanel = GetNode().Get<Host::Label>();
    listener_ = L10NEventSystem::OnLanguageChanged().Add([this] { RefreshText(); });
    RefreshText();
}

void RTextL10NScript::OnDestroyed() {
    // The listener captures `this`, so it must go with the script; otherwise the next change of
    // language would call a destroyed object.
    L10NEventSystem::OnLanguageChanged().Remove(listener_);
}

namespace RichTextHelper {

void SetTextL10N(Host::Part<Host::Label> label, std::string_view key, const Host::FormatArguments& arguments) {
    // A refresh by a script that has no key yet also ends here, leaving the label's text as it is.
    if (key.empty()) return;
    std::string text = L10NHelper::GetValueParam(key, arguments);
    auto script = label.GetNode().GetOrAdd<RTextL10NScript>();
    script->key = key;
    // Copied before the text is moved into the label, because RefreshText later compares the label
    // with it.
    script->shown = text;
    if (!arguments.empty()) script->arguments = arguments;
    label->SetText(std::move(text));
}

void SetTextByKey(Host::Part<Host::Label> label, const Host::FormatArguments& arguments) {
    auto script = label.GetNode().Get<RTextL10NScript>();
    // Without the script there is no key to go by, and the label stays unchanged.
    if (script) SetTextL10N(label, std::string(script->key), arguments);
}

namespace {

std::string WithSprite(std::string_view sprite, std::string_view value) {
    // "T_Gem" and "5" give "<sprite name=T_Gem> 5 ". The space at the end separates it from
    // whatever is appended.
    return Host::Format("<sprite name={0}> {1} ", {sprite, value});
}

}  // namespace

std::string GetMoneyFormat(std::string_view value) {
    return WithSprite("T_Money", value);
}
std::string GetGemFormat(std::string_view value) {
    return WithSprite("T_Gem", value);
}
std::string GetCoinFormat(std::string_view value) {
    return WithSprite("T_Coin", value);
}
std::string GetEngineerFormat(std::string_view value) {
    return WithSprite("T_Car", value);
}
std::string GetAdFormat(std::string_view value) {
    return WithSprite("T_Ad", value);
}
std::string GetAdTicketFormat(std::string_view value) {
    return WithSprite("T_AdTicket", value);
}
std::string GetTimeFormat(std::string_view value) {
    return WithSprite("T_Time", value);
}
std::string GetAdMoneyFormat(std::string_view value) {
    return GetMoneyFormat(value);
}

}  // namespace RichTextHelper

}  // namespace Corvane
