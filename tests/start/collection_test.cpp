/*
 * Plays the collection in the running game: pieces unlocked by producers are claimed one by one,
 * and visitors walk in a garden of its own. Each test but the last goes through Open, which
 * prepares two producers, passes the gate and taps the button. The tests then compare what is
 * shown with the state of the album. The last one checks that progress in an older save is turned
 * into pieces on loading.
 */
#include "config/rows/gate.h"
#include "model/economy/numeric_helper.h"
#include "model/kit/feature_gate.h"
#include "model/production/producer.h"
#include "model/production/producer_component.h"
#include "model/start_producer.h"
#include "model/world/world.h"
#include "screens/collection/illustrated_view.h"
#include "start/game_test.h"
#include "view/world/upgrade_view_control.h"

namespace Corvane {

// In the whole game, by taps. The first two workshops have started; the first was rebuilt once.
struct CollectionTest : GameTest {
    // Tries the gate one below its value first, where the button must stay hidden, and then at the
    // value. Reading both from the row keeps the test right when the config changes.
    void Open() {
        Start();
        SkipGuide();
        for (int id : {1, 2}) StartProducer(*ProducerHelper::GetProducerById(Scene(), id));
        RebuildProducer(*ProducerHelper::GetProducerById(Scene(), 1));
        Producer& producer = *ProducerHelper::GetFirst(Scene());
        const DocFeature& gate = Album().GetComponent<WrapFeatureComponent>()->DocData();
        FeatureContext::IllustratedFeatureActivate(producer, gate.ActiveId, gate.ActiveValue - 1);
        EXPECT_FALSE(Shown("ES_IllustratedBtn"));
        FeatureContext::IllustratedFeatureActivate(producer, gate.ActiveId, gate.ActiveValue);
        EXPECT_TRUE(Shown("ES_IllustratedBtn/E_Button/E_RedDot"));
        Click("ES_IllustratedBtn/E_Button");
        Advance(100);
    }
    // Goes through the current world on each call, so it also finds the new album after a restart.
    static IllustratedComponent& Album() {
        return *WorldHelper::GetCurrent(Scene())->GetComponent<IllustratedComponent>();
    }
    static IllustratedComponentView& Garden() { return *Album().GetComponent<IllustratedComponentView>(); }
    static std::size_t People() { return Garden().Children<IllustratedPeopleView>().size(); }
    static std::string Text(const std::string& label) { return Host::Need(Shown(label)).Get<Host::Label>()->Text(); }
};

TEST_F(CollectionTest, PiecesAreClaimedOneAfterTheOther) {
    Open();
    const std::string claim = "ES_IllustratedUnlockInfo/ES_UnlockBtn/E_GetButton";
    EXPECT_EQ(Text("ES_IllustratedUnlockInfo/E_Title"), "Apple Crate");
    EXPECT_FALSE(Shown("ES_StoreBtn"));  // the main screen gives way
    // Each claim moves the panel on to the next piece. The second Apple Crate is another edition,
    // which comes from rebuilding the first producer.
    for (const char* next : {"Bread", "Apple Crate"}) {
        Click(claim);
        EXPECT_EQ(Text("ES_IllustratedUnlockInfo/E_Title"), next);
    }
    EXPECT_EQ(Text("ES_IllustratedUnlockInfo/E_Edition"), "Prize winner");
    Click(claim);
    // No piece is left, so the claim button goes too.
    EXPECT_FALSE(Shown(claim));
    Advance(3000);
    EXPECT_EQ(Text("E_ProgressCount"), "4/10");

    // What is missing to ten brings gems.
    Album().rewardCount = 9;
    // This piece is claimed through its own button in the garden and not through the panel, and
    // the panel has to notice. With the count set to 9, the claim fills it: 10 gems come and the
    // count starts again at 0.
    auto bell = Album().list.All().at(2);
    IllustratedSystem::Unlock(*bell);
    bell->GetComponent<IllustratedView>()
        ->esIllustratedInfo->esGetBtn->uiTransform.GetInChildren<Host::Button>()
        ->Click();
    EXPECT_EQ(NumericHelper::GetGem(), 10);
    EXPECT_EQ(Album().rewardCount, 0);
    EXPECT_FALSE(Shown(claim)) << "of a piece that was claimed in the garden";
    // Leaves time for the icon's swelling to end before its size is read.
    Advance(3000);
    EXPECT_FLOAT_EQ(Host::Need(Shown("EG_Bottom/E_Icon")).LocalScale().x, 1) << "it swells and calms down again";
}

TEST_F(CollectionTest, VisitorsComeWhileThePlayerIsThere) {
    Open();
    // Some visitors are there from the start, so the garden isn't empty when it opens.
    EXPECT_GT(People(), 0u);
    Advance(20'000);
    EXPECT_LE(People(), 15u);  // ten, and those who stood there from the beginning
    Click("EG_Bottom/ES_CloseBtn/E_CloseButton");
    Advance(100);
    // Leaving removes the visitors, so none go on walking unseen.
    EXPECT_EQ(People(), 0u);
    EXPECT_TRUE(Shown("ES_StoreBtn"));
    // The garden lies far from the workshops, so a small height shows that the camera has come
    // back.
    EXPECT_LT(std::abs(Host::Camera::Main().GetNode().WorldPosition().y), 50);  // back at work
}

TEST_F(CollectionTest, NoPanelOfTheWorldComesAlong) {
    Open();
    // Open ends in the garden, so the test goes back to the world first and opens a panel there.
    Click("EG_Bottom/ES_CloseBtn/E_CloseButton");
    Advance(100);
    auto panel = ProducerUpgrade3DViewControlSystem::Get(Scene());
    ProducerUpgrade3DViewControlSystem::Show(panel, ProducerHelper::GetFirst(Scene())).Forget();
    Advance(1000);
    EXPECT_TRUE(Shown("ES_ProducerUpgradeInfo"));
    Click("ES_IllustratedBtn/E_Button");
    Advance(1000);
    // The panel belongs to a producer in the world and has to close when the garden opens over it.
    EXPECT_FALSE(Shown("ES_ProducerUpgradeInfo"));
}

TEST_F(CollectionTest, WhatWasMadeBeforeIsThereAfterARestart) {
    Start();
    Producer& orchard = *ProducerHelper::GetProducerById(Scene(), 1);
    StartProducer(orchard);
    RebuildProducer(orchard);
    for (const auto& piece : Album().list) piece->isUnlock = false;  // as in a save from before there was a collection
    // Saved at once, so that the cleared flags are what the next start reads.
    SaveIOComponentSystem::SaveImmediate(*SaveIOComponent::Instance);
    End();
    Start();
    // The album is fetched anew, because the producer and pieces from before End are gone. Two
    // pieces come back, one for the start and one for the rebuild, worked out from the producer's
    // own progress.
    auto pieces = Album().list.All();
    EXPECT_EQ(std::ranges::count_if(pieces, [](const auto& piece) { return piece->isUnlock; }), 2);
}

}  // namespace Corvane
