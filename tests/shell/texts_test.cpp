/*
 * Tests that labels show the text of their key in the current language, numbers included, and
 * which language a device code leads to. The fixture fills the text table, picks English and
 * builds a label from a template that the test passes in. A change of language goes out as an
 * event that each living label answers by writing its text again.
 */
#include "config/rows/app.h"
#include "config/test_tables.h"
#include "host/assets/template.h"
#include "host/scene_fixture.h"
#include "shell/l10n.h"
#include "shell/rich_text.h"
#include "shell/sheet_config.h"
#include "shell/types.h"

namespace Corvane {

struct TextsTest : Host::SceneTest {
    TextsTest() {
        DocL10N gift, gems;
        gift.Key = "gift";
        // This is a backslash and an n, as a table cell holds it. The label turns it into a line
        // break.
        gift.EN = "Gift\\nof {0}";
        gift.KO = "{0} 선물";
        gems.Key = "gems";
        gems.EN = "{0} gems";
        TestTables::Add(tables->TbL10N, {gift, gems});
        SheetConfigComponentSystem::SwitchLanguage(LanguageType::English);
        RegisterShellScripts();
    }
    // The scene is cleared here because the tables are a member and go after this body, so no
    // label outlives the texts it reads.
    ~TextsTest() override { Host::Scene::Clear(); }

    Host::Part<Host::Label> MakeLabel(const std::string& text) {
        Write("templates/label.yaml", text);
        Host::Assets::Open(folder);
        return Host::Instantiate("label").Get<Host::Label>();
    }

    TestTables tables;
};

TEST_F(TextsTest, LabelsFollowTheLanguage) {
    auto label = MakeLabel("{label: , l10n: gift}");
    RichTextHelper::SetTextByKey(label, {7});
    EXPECT_EQ(label->Text(), "Gift\nof 7");

    label.GetNode().SetActive(false);
    // An inactive label has to follow too, or it would show the old language when it wakes. In
    // Korean the number stands first, so it must be filled in anew.
    L10NEventSystem::ChangeLanguage(LanguageType::Korean);
    EXPECT_EQ(label->Text(), "7 선물");

    // Numbers that were given once stay until there are new ones.
    L10NEventSystem::ChangeLanguage(LanguageType::English);
    RichTextHelper::SetTextL10N(label, "gems");
    EXPECT_EQ(label->Text(), "{0} gems");
    // The language is the same as before, but the event still makes the label write itself, now
    // with the 7 it was given at the start.
    L10NEventSystem::ChangeLanguage(LanguageType::English);
    EXPECT_EQ(label->Text(), "7 gems");

    label.GetNode().Destroy();
    L10NEventSystem::ChangeLanguage(LanguageType::Korean);
    // A destroyed label must have left the event, or the change above would reach a dead one.
    EXPECT_EQ(L10NEventSystem::OnLanguageChanged().Count(), 0);
}

TEST_F(TextsTest, WhatIsMissingChangesNothing) {
    auto label = MakeLabel("{label: {text: before}}");
    RichTextHelper::SetTextL10N(label, "");
    RichTextHelper::SetTextByKey(label, {1});
    EXPECT_EQ(label->Text(), "before");
    EXPECT_EQ(L10NHelper::GetValue("nowhere"), "");
    // Spaces around a key are ignored.
    EXPECT_EQ(L10NHelper::GetValue(" gems "), "{0} gems");
    SheetConfigComponentSystem::SwitchLanguage(LanguageType::Thai);
    // A text that is missing in Thai is empty. It doesn't fall back to English.
    EXPECT_EQ(L10NHelper::GetValue("gems"), "");
}

TEST(Language, FollowsTheDevice) {
    // For Chinese the region or script decides between the two kinds of writing, with "-" or "_"
    // between the parts. "in" is the old code for Indonesian, and languages without a text column
    // of their own lead to English.
    const std::pair<const char*, LanguageType> cases[] = {
        {"zh", LanguageType::ChineseSimplified},
        {"zh-CN", LanguageType::ChineseSimplified},
        {"zh-TW", LanguageType::ChineseTraditional},
        {"zh-HK", LanguageType::ChineseTraditional},
        {"zh-Hant_US", LanguageType::ChineseTraditional},
        {"in-ID", LanguageType::Indonesian},
        {"pt-BR", LanguageType::Portuguese},
        {"ja", LanguageType::Japanese},
        {"uk-UA", LanguageType::English},
        {"", LanguageType::English},
    };
    for (auto [device, language] : cases) EXPECT_EQ(L10NHelper::LanguageOf(device), language) << device;
}

}  // namespace Corvane
