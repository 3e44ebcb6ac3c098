/*
 * Tests the settings window: its switches, the sliding knob and the choice of language. The
 * fixture opens the window on a fresh SettingComponent, and the tests work the toggles and buttons
 * as a player would. They then compare the component, the sent music events and the widgets. Time
 * has to pass for the knob alone; the settings change within the click.
 */
#include "screens/settings/settings.h"

#include "config/rows/app.h"
#include "in_sight.h"
#include "model/economy/wallet.h"
#include "model/events/app_events.h"
#include "screens/settings/slide_toggle.h"
#include "screens/types.h"
#include "shell/l10n.h"
#include "shell/settings.h"
#include "shell/sheet_config.h"
#include "ui/ui_game.h"

namespace Corvane {
namespace {

// Outlives a single test because a plain function fills it, so the fixture empties it at the
// start.
std::vector<bool> music;

void NoteMusic(EntityScene&, const SettingMusicEvent& event) {
    music.push_back(event.data);
}

struct SettingsTest : UiTest {
    SettingsTest()
        : UiTest(
              ListScreenWindows, [](EventTable& events) { events.On<SettingMusicEvent, NoteMusic>(); },
              [](Types& types) {
                  types.Add<SettingComponent>(9007);
                  AddWidgets<ESSwitchLanguageItem>(types);
              }) {
        RegisterScreenScripts();
        music.clear();
        settings = game.Scene()->AddComponent<SettingComponent>();
        UIComponentSystem::ShowWindow<UISetting>();
        window = UIComponentSystem::GetWindow<UISetting>();
    }
    Ref<SettingComponent> settings;
    Ref<UISetting> window;
};

TEST_F(SettingsTest, SwitchesKeepWhatThePlayerChose) {
    InSight(window->E_SoundSettingToggleToggle)->SetOn(false);
    EXPECT_FALSE(settings->soundOn);
    InSight(window->E_VibrationSettingToggleToggle)->SetOn(false);
    EXPECT_FALSE(settings->vibrationOn);
    // Drops what earlier steps have sent, so that exactly one event, with false, is expected from
    // the switch.
    music.clear();
    InSight(window->E_MusicSettingToggleToggle)->SetOn(false);
    EXPECT_FALSE(settings->musicOn);
    EXPECT_EQ(music, std::vector{false});

    UIComponentSystem::HideWindow<UISetting>();
    // Changed behind the hidden window: the toggles must take their state from the component when
    // it is shown again.
    settings->soundOn = true;
    UIComponentSystem::ShowWindow<UISetting>();
    EXPECT_TRUE(window->E_SoundSettingToggleToggle->IsOn());
    EXPECT_FALSE(window->E_MusicSettingToggleToggle->IsOn());
}

TEST_F(SettingsTest, TheKnobSlidesToItsEnd) {
    Host::Node row = window->E_MusicSettingToggleToggle.GetNode();
    auto slide = row.Get<SlideToggleController>();
    // The knob's way is the track's width less its own: a track of 100 and a knob of 40 leave 60.
    const float travel = slide->isOffRect->Size().x - slide->handleRect->Size().x;
    // Lets a slide begun by the opening come to rest at the "on" end.
    Advance(1000);
    EXPECT_NEAR(slide->handleRect->AnchoredPosition().x, travel, 0.1f);
    EXPECT_NEAR(slide->isOnImage->fillAmount, 1, 0.01f);
    InSight(window->E_MusicSettingToggleToggle)->SetOn(false);
    Advance(20);
    // After 20 ms a fifth of the way is done. With a way of 60 the knob stands at 48.
    EXPECT_NEAR(slide->handleRect->AnchoredPosition().x, travel * 0.8f, 0.1f);
    Advance(1000);
    EXPECT_NEAR(slide->handleRect->AnchoredPosition().x, 0, 0.1f);
    EXPECT_NEAR(slide->isOnText->color.a, 0, 0.01f);
}

TEST_F(SettingsTest, AChosenLanguageIsSpokenAndKept) {
    // Starting from English makes both rounds a real change, to German and back, and leaves
    // English behind.
    SheetConfigComponentSystem::SwitchLanguage(LanguageType::English);
    const std::size_t languages = Config().TbLanguage.DataList().size();
    for (LanguageType chosen : {LanguageType::German, LanguageType::English}) {
        window->esGetBtn->button->Click();
        auto list = UIComponentSystem::GetWindow<UISwitchLanguage>();
        auto rows = list->Children<ESSwitchLanguageItem>();
        ASSERT_EQ(rows.size(), languages);
        Ref<ESSwitchLanguageItem> row;
        for (const auto& each : rows) {
            // Checked before the click, so the mark has to be on the language still in use.
            EXPECT_EQ(each->E_SelectImage.GetNode().IsActive(), each->language == L10NHelper::CurrentLanguage());
            if (each->language == chosen) row = each;
        }
        // One click sets the language in three places and closes the list. The settings window
        // stays open, which the next round needs for its button.
        row->E_BtnButton->Click();
        EXPECT_EQ(L10NHelper::CurrentLanguage(), chosen);
        EXPECT_EQ(settings->languageType, chosen);
        EXPECT_EQ(game.Scene()->GetComponent<PlayerInfoComponent>()->languageType, chosen);
        EXPECT_FALSE(UIComponentSystem::IsWindowInVisible("UISwitchLanguage"));
        EXPECT_TRUE(UIComponentSystem::IsWindowInVisible("UISetting"));
    }
}

}  // namespace
}  // namespace Corvane
