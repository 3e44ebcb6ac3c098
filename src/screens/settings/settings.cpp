#include "screens/settings/settings.h"

#include "app/shell/l10n.h"
#include "app/shell/settings.h"
#include "config/tables.h"
#include "framework/entity/scene.h"
#include "framework/events/publish.h"
#include "model/economy/wallet.h"
#include "model/events/app_events.h"

namespace Corvane {

namespace {

SettingComponent& SettingsOf(const Widget& self) {
    return *self.DomainScene()->GetComponent<SettingComponent>();
}

}  // namespace

namespace UISettingSystem {

namespace {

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

void OnChange(Host::Toggle& toggle, UISetting& self, void (*handler)(UISetting&, bool on)) {
    toggle.AddListener([link = Link(self), handler](bool on) { handler(*link, on); });
}

void RegisterUIEvent(UISetting& self) {
    OnChange(self.E_MusicSettingToggleToggle, self, OnMusic);
    OnChange(self.E_SoundSettingToggleToggle, self, OnSound);
    OnChange(self.E_VibrationSettingToggleToggle, self, OnVibration);
    OnClick(self.esGetBtn, self, OnLanguage);
    ClosesWindow(self.esCloseBtn, self);
}

void ShowWindow(UISetting& self) {
    const SettingComponent& settings = SettingsOf(self);
    self.E_MusicSettingToggleToggle->SetOn(settings.musicOn);
    self.E_SoundSettingToggleToggle->SetOn(settings.soundOn);
    self.E_VibrationSettingToggleToggle->SetOn(settings.vibrationOn);
}

}  // namespace

}  // namespace UISettingSystem

namespace UISwitchLanguageSystem {

namespace {

void OnChoose(ESSwitchLanguageItem& self) {
    PlayUpgradeSound();
    SettingsOf(self).languageType = self.language;
    self.DomainScene()->GetComponent<PlayerInfoComponent>()->languageType = self.language;
    L10NEventSystem::ChangeLanguage(self.language);
    UIComponentSystem::HideWindow<UISwitchLanguage>();
}

void ShowWindow(UISwitchLanguage& self) {
    for (auto& old : self.Children<ESSwitchLanguageItem>()) old->Dispose();
    for (const DocLanguage& row : Config().TbLanguage.DataList()) {
        auto item = AddPooledWidget<ESSwitchLanguageItem>(self, "ES_SwitchLanguageItem",
                                                          self.EG_ContentRectTransform.GetNode());
        item->language = row.LanguageType;
        item->E_TextText->SetText(row.Name);
        SetActive(item->E_SelectImage, row.LanguageType == L10NHelper::CurrentLanguage());
        OnClick(item->E_BtnButton, *item, OnChoose);
    }
}

void RegisterUIEvent(UISwitchLanguage& self) {
    ClosesWindow(self.esCloseBtn, self);
}

}  // namespace

}  // namespace UISwitchLanguageSystem

void ListSettingsWindows(WindowTable& windows) {
    windows.Add<UISetting>(UIWindowType::PopUp)
        .Register<UISettingSystem::RegisterUIEvent>()
        .Show<UISettingSystem::ShowWindow>();
    windows.Add<UISwitchLanguage>(UIWindowType::PopUp)
        .Register<UISwitchLanguageSystem::RegisterUIEvent>()
        .Show<UISwitchLanguageSystem::ShowWindow>();
}

}  // namespace Corvane
