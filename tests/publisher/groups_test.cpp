/*
 * Checks how a player comes to a test group and which values and version follow from it. Decide
 * plays a launch against a remote document and returns the group; calling it again in one test is
 * the same player's next launch, since the preferences stay. Other tests deal with groups drawn
 * locally, the fetching of documents, the device id, the order of versions and the hash.
 */
#include "publisher/ab/ab_manager.h"
#include "publisher/ab/local_groups.h"
#include "publisher/layer_test.h"
#include "publisher/sdk_bundle.h"
#include "publisher/services/outside.h"
#include "publisher/services/stand_ins/analytics.h"
#include "publisher/tools/device_id.h"
#include "publisher/tools/md5.h"
#include "publisher/tools/versions.h"

namespace Brasklo {

namespace {

class GroupsTest : public LayerTest {
protected:
    GroupsTest() {
        settings.enableAutoBuildNumber = false;
        settings.buildNumberConfigSource = BuildNumberConfigSource::Remote;
        // The version lives outside the fixture and isn't reset by LayerTest, so the destructor
        // has to put it back for the tests that follow.
        SDKBundle::AppVersion() = "1.4.0";
    }
    ~GroupsTest() override { SDKBundle::AppVersion() = "1.0.0"; }

    // One launch from start to group. The server folder is emptied first, so without a document
    // there is nothing to fetch, not even the last one. The temporary stream closes at the end of
    // its statement, which puts the text on disk before Initialize. The 70 seconds also cover a
    // service that stays silent, and success is expected in that case too.
    std::string Decide(const std::optional<std::string>& document) {
        Restart();
        Use(settings);
        auto server = Host::FileStore::Folder() / "remote_config";
        std::filesystem::remove_all(server);
        std::filesystem::create_directory(server);
        if (document) std::ofstream(server / "ab_config_android_v2.json") << *document;
        isReady = false;
        ABManager::Instance().Initialize([this](bool succeeded) { isReady = succeeded; });
        Advance(70);
        EXPECT_TRUE(isReady);
        return SDKBundle::GetCurrentABGroup();
    }

    SDKBundleSettings settings;
    bool isReady = false;
};

// The weights are extreme on purpose: a negative one can't be drawn, and 9000000000 doesn't fit
// into 32 bits.
constexpr const char* kAllIntoB = R"({"default_config": {"ab_user_ratio": 100, "params": {"speed": 1, "hat": "red"}},
    "ab_groups": {"A": {"ab_weight": -5, "params": {}}, "B": {"ab_weight": 9000000000, "params": {"speed": 2.5}}}})";

TEST_F(GroupsTest, PlayersStayInTheirGroupWithItsValues) {
    EXPECT_EQ(Decide(kAllIntoB), "B");
    EXPECT_EQ(SDKBundle::GetFullBuildVersion(), "1.4.0B");
    // The group's 2.5 takes the place of the default 1, while hat, which the group doesn't name,
    // comes from the default part.
    EXPECT_EQ(SDKBundle::GetRemoteValue("speed", 0.f), 2.5f);
    EXPECT_EQ(SDKBundle::GetRemoteValue<std::string>("hat", ""), "red");
    // A text can't be read as a number, so the caller's fallback comes back; the object in the
    // next line falls back in the same way.
    EXPECT_EQ(SDKBundle::GetRemoteValue("hat", 7), 7);
    EXPECT_EQ((SDKBundle::GetRemoteObject<std::map<std::string, int>>("hat", {{"none", 1}}).size()), 1u);
    errors.clear();
    EXPECT_EQ(SDKBundle::GetRemoteConfigJson("ab_config_android_v2"), kAllIntoB);
    EXPECT_EQ(SDKBundle::GetRemoteConfigJson("unknown"), std::nullopt);
    EXPECT_THAT(Told("game_analytics"), ElementsAre("SetBuild build=1.4.0B"));

    // No new ones, but he is in it; without a document, or with a broken one, too.
    EXPECT_EQ(Decide(R"({"default_config": {"params": {}}, "ab_groups": {"B": {"params": {"speed": 3}}}})"), "B");
    EXPECT_EQ(SDKBundle::GetRemoteValue("speed", 0), 3);
    EXPECT_EQ(Decide(std::nullopt), "B");
    EXPECT_EQ(Decide("{oops"), "B");
    // The broken document doesn't wipe the values: the 3 of the last good one still holds.
    EXPECT_EQ(SDKBundle::GetRemoteValue("speed", 0), 3);
    errors.clear();
    // A readable document that no longer has the group does end the membership, and the letter
    // disappears from the version.
    EXPECT_EQ(Decide(R"({"default_config": {"params": {}}, "ab_groups": {}})"), "default");
    EXPECT_EQ(SDKBundle::GetFullBuildVersion(), "1.4.0");
}

TEST_F(GroupsTest, ConditionsLookAtTheFirstVersion) {
    auto document = [](const std::string& range) {
        return R"({"default_config": {"ab_user_ratio": 100, "params": {}}, "ab_groups": {"C": {"params": {},
                 "condition": {"first_app_version": )" +
               range + "}}}}";
    };
    const std::pair<const char*, const char*> cases[] = {
        {R"({"min": "1.4"})", "C"},
        {R"({"min": "1.4.0.1"})", "default"},
        {R"({"max": "1.10"})", "C"},
        {R"({"max": "1.3.9"})", "default"},
        {R"({"min": "1.x", "max": "2"})", "C"},
        {R"({"min": "1.4", "max": null})", "C"},
    };
    for (const auto& [range, group] : cases) {
        // Without this the group from the previous case would stick and the next condition
        // wouldn't be tested.
        ABManager::Instance().ClearLocalData(true);
        EXPECT_EQ(Decide(document(range)), group) << range;
    }
}

TEST_F(GroupsTest, AServiceThatDoesNotAnswerIsLeftBehind) {
    StandIn::SetMood("firebase", Mood::Silent);
    EXPECT_EQ(Decide(kAllIntoB), "default");
    EXPECT_FALSE(ABManager::Instance().HasRemoteConfig("ab_config_android_v2"));
}

TEST_F(GroupsTest, EverybodyWhoWaitsForDocumentsIsAnswered) {
    auto documents = std::make_shared<FirebaseRemoteConfigProvider>(5.f);
    std::vector<std::string> answers;
    auto ask = [&](const std::string& key) {
        documents->FetchConfig(key,
                               [&, key](const auto& text) { answers.push_back(key + "=" + text.value_or("none")); });
    };
    auto answered = [&] { return std::exchange(answers, {}); };
    // This listener throws when it is answered; the one after it for the same key must still get
    // its turn.
    documents->FetchConfig("a", [](const auto&) { throw Host::Failure("a bad listener"); });
    ask("a");
    ask("b");
    documents->FetchAllConfigs([&](bool succeeded) { answers.push_back(succeeded ? "all" : "nothing"); });
    // Cancelling answers the waiting listener at once with nothing, while the other requests go
    // on.
    documents->CancelFetch("b");
    EXPECT_THAT(answered(), ElementsAre("b=none"));
    Advance(3);
    EXPECT_THAT(answered(), ElementsAre("all", "a=none"));
    EXPECT_EQ(documents->GetConfigSource("ab_config_android"), "DefaultValue");
    EXPECT_FALSE(documents->HasConfig("a"));
    // Of the two keys asked for, one has a document; the other is left out instead of coming back
    // empty.
    EXPECT_EQ(documents->GetConfigs({"a", "ab_config_iOS"}).size(), 1u);

    documents->ClearAllCache();
    ask("a");
    documents->ClearAllCache();  // forgotten, and the old fetch must not end the new one
    StandIn::SetMood("firebase", Mood::Silent);
    ask("c");
    // A silent service is given up between 24 and 27 seconds after the question. From then on a
    // new question is answered at once.
    Advance(24);
    EXPECT_THAT(answered(), IsEmpty());
    Advance(3);
    EXPECT_THAT(answered(), ElementsAre("c=none"));
    ask("d");
    EXPECT_THAT(answered(), ElementsAre("d=none"));
}

// Refuses a build that ends in B, which is what a player of that group would have.
struct Strict : GameAnalyticsStandIn {
    void SetBuildAllPlatforms(const std::string& build) override {
        if (build.ends_with('B')) throw Host::Failure("no version: " + build);
        GameAnalyticsStandIn::SetBuildAllPlatforms(build);
    }
};

TEST_F(GroupsTest, AVersionThatIsRefusedGivesWayToTheGames) {
    Restart();
    Use(settings);
    Outside::Instance().gameAnalytics = std::make_unique<Strict>();
    ABManager::Instance().SetTestOverrideGroup("B");
    settings.enableDevMode = true;
    Use(settings);
    ABManager::Instance().Initialize([](bool) {});
    Advance(3);
    // The plain version of the game is sent in place of the refused one, and the refusal leaves
    // one error in the log.
    EXPECT_THAT(Told("game_analytics"), ElementsAre("SetBuild build=1.4.0"));
    EXPECT_EQ(errors.size(), 1u);
}

TEST_F(GroupsTest, TheSameDeviceDrawsTheSameGroups) {
    // LayerTest pretends an empty device id, so this one is made up and must then stay the same
    // from call to call.
    std::string made = DeviceId();
    EXPECT_EQ(DeviceId(), made);
    Host::PretendDeviceUniqueId("phone");
    std::string own = DeviceId();
    EXPECT_NE(own, made);
    EXPECT_EQ(own.find("phone"), own.npos) << "it never leaves the device as it is";
    Host::Preferences::DeleteKey("AB_CUSTOM_DEVICE_ID");  // installed anew
    // The saved id is gone, so an equal result shows that it is worked out from the device's own
    // id and not drawn anew.
    EXPECT_EQ(DeviceId(), own);
}

TEST_F(GroupsTest, LocalGroupsAreDrawnOncePerVersion) {
    settings.buildNumberConfigSource = BuildNumberConfigSource::Local;
    // A blank name still counts as a group and goes by its place in the list, so the second
    // becomes 02 and the version reads 1.4.0 followed by 02.
    settings.manualBuilds = {"A", " "};  // the clock draws the second
    Use(settings);
    SetupManualBuildVersion();
    EXPECT_EQ(SDKBundle::GetFullBuildVersion(), "1.4.002");
    EXPECT_EQ(SDKBundle::GetCurrentABGroupIndex(0), 2);
    settings.manualBuilds = {"A", "groupB12"};
    Use(settings);
    SetupManualBuildVersion();
    // The list has changed but the version hasn't, so the earlier draw stands. The new version
    // below draws again, and the index then comes from the number at the end of the name: groupB12
    // gives 12.
    EXPECT_EQ(SDKBundle::GetCurrentABGroup(), "02");
    SDKBundle::AppVersion() = "1.5.0";
    SetupManualBuildVersion();
    EXPECT_EQ(SDKBundle::GetCurrentABGroupIndex(0), 12);
}

TEST_F(GroupsTest, DevelopersChooseTheirGroup) {
    // Developer mode isn't on at this point, so the call has no effect. Setting the flag in the
    // next line doesn't count until Decide puts the settings in use.
    SDKBundle::TestForceABGroup("A");
    settings.enableDevMode = true;
    EXPECT_EQ(Decide(kAllIntoB), "B");  // nobody was a developer before
    SDKBundle::TestForceABGroup("A");
    SDKBundle::TestOverrideRemoteParam("hat", "blue");
    EXPECT_EQ(Decide(kAllIntoB), "A");
    EXPECT_EQ(SDKBundle::GetRemoteValue<std::string>("hat", ""), "blue");
    SDKBundle::TestOverrideRemoteParam("hat", "");
    // An empty text is a value of its own here and doesn't lead to the fallback.
    EXPECT_EQ(SDKBundle::GetRemoteValue<std::string>("hat", "none"), "");
    SDKBundle::TestForceABGroup("unknown");
    EXPECT_EQ(Decide(kAllIntoB), "unknown");
    EXPECT_EQ(SDKBundle::GetRemoteValue("speed", 0), 1);  // the usual one
    // Drops the forced group, so the weights decide again.
    SDKBundle::TestResetAB();
    EXPECT_EQ(Decide(kAllIntoB), "B");
    EXPECT_THAT(SDKBundle::TestGetABSnapshot(), testing::HasSubstr("currentGroup     : B\n"));
}

TEST(VersionsTest, BetasComeFirst) {
    // The last number is the sign of the comparison, and each pair is also tried the other way
    // round. Beta numbers compare as numbers, so beta2 comes before beta10.
    const std::tuple<const char*, const char*, int> cases[] = {{"1.2", "1.2.0", 0},
                                                               {"1.10", "1.9", 1},
                                                               {"2.0-beta1", "2.0", -1},
                                                               {"2.0-beta2", "2.0-beta10", -1},
                                                               {"2.1-beta1", "2.0", 1}};
    for (const auto& [a, b, order] : cases) {
        EXPECT_EQ(CompareVersions(a, b), order) << a << " " << b;
        EXPECT_EQ(CompareVersions(b, a), -order) << b << " " << a;
    }
}

TEST(Md5Test, IsTheKnownOne) {
    // The first four bytes are read with the lowest first: d4 1d 8c d9 become 0xd98c1dd4.
    EXPECT_EQ(Md5Start(""), 0xd98c1dd4);     // d41d8cd9...
    EXPECT_EQ(Md5Start("abc"), 0x98500190);  // 90015098...
    EXPECT_EQ(Md5Text("abc"), "900150983cd24fb0d6963f7d28e17f72");
    // 80 characters are more than one block of 64 bytes, so the state must carry over from one
    // block to the next.
    EXPECT_EQ(Md5Start("12345678901234567890123456789012345678901234567890123456789012345678901234567890"), 0xa2f4ed57);
}

}  // namespace

}  // namespace Brasklo
