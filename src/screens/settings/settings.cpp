/*
 * Carries the player's choices from the settings and language windows into the scene's
 * SettingComponent. The toggles write their flags there as they change, and Refresh reads the same
 * flags back into them. A language picked from the list goes to the settings, the player info and
 * the texts, and then the list is hidden.
 */
#include "screens/settings/settings.h"

#include "config/rows/app.h"
#include "config/tables.h"
#include "framework/entity/scene.h"
#include "framework/events/publish.h"
#include "model/economy/wallet.h"
#include "model/events/app_events.h"
#include "shell/l10n.h"
#include "shell/settings.h"
#include "ui/framework/window.h"

namespace Corvane {

namespace {

SettingComponent& SettingsOf(const Widget& self) {
    return *self.DomainScene()->GetComponent<SettingComponent>();
}

// Music also goes out as an event, unlike sound and vibration, which just change their flag.
void OnMusic(UISetting& self, bool on) {
    SettingsOf(self).musicOn = on;
    Publish(self, SettingMusicEvent{on});
}

void OnSound(UISetting& self, bool on) {
    SettingsOf(self).soundOn = on;
}

void OnVibration(UISetting& self, bool on) {
    SettingsOf(self).vibrationOn = on;
}

void OnLanguage(UISetting&) {
    PlayUpgradeSound();
    UIComponentSystem::ShowWindow<UISwitchLanguage>();
}

// Serves all three toggles. The handler is a plain function pointer, so it can't carry state of
// its own; the window reaches it through the Link.
void OnChange(Host::Toggle& toggle, UISetting& self, void (*handler)(UISetting&, bool on)) {
    toggle.AddListener([link = Link(self), handler](bool on) { handler(*link, on); });
}

// The language is kept in two components, which have to change together. The window goes last,
// after the final use of self, which is one of its rows.
void OnChoose(ESSwitchLanguageItem& self) {
    PlayUpgradeSound();
    SettingsOf(self).languageType = self.language;
    self.DomainScene()->GetComponent<PlayerInfoComponent>()->languageType = self.language;
    L10NEventSystem::ChangeLanguage(self.language);
    UIComponentSystem::HideWindow<UISwitchLanguage>();
}

// The mark is set as the row is filled and isn't moved by a tap: OnChoose hides the list, and the
// next Refresh fills the rows anew.
void SetInfo(ESSwitchLanguageItem& self, const DocLanguage& row) {
    self.language = row.LanguageType;
    self.E_TextText->SetText(row.Name);
    SetActive(self.E_SelectImage, row.LanguageType == L10NHelper::CurrentLanguage());
}

}  // namespace

void UISetting::RegisterUIEvent() {
    OnChange(E_MusicSettingToggleToggle, *this, OnMusic);
    OnChange(E_SoundSettingToggleToggle, *this, OnSound);
    OnChange(E_VibrationSettingToggleToggle, *this, OnVibration);
    OnClick(esGetBtn, *this, OnLanguage);
    ClosesWindow(esCloseBtn, *this);
}

void UISetting::Refresh() {
    const SettingComponent& settings = SettingsOf(*this);
    E_MusicSettingToggleToggle->SetOn(settings.musicOn);
    E_SoundSettingToggleToggle->SetOn(settings.soundOn);
    E_VibrationSettingToggleToggle->SetOn(settings.vibrationOn);
}

void ESSwitchLanguageItem::RegisterUIEvent() {
    OnClick(E_BtnButton, *this, OnChoose);
}

void UISwitchLanguage::RegisterUIEvent() {
    ClosesWindow(esCloseBtn, *this);
}

void UISwitchLanguage::Refresh() {
    rows.Show(Config().TbLanguage.DataList(), SetInfo);
}

}  // namespace Corvane
