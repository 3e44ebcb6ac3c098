/*
 * Tests how assets, scenes, pooled nodes and config tables are loaded and given back, by the
 * direct road and through the catalogue. The fixture writes small YAML files into a folder, opens
 * it as the asset source and puts the catalogue and the node pool into a running game's scene.
 * Catalogue work finishes only when a frame is stepped, so the tests start a load, call Frame and
 * then read the result. Many checks concern what is left after a release, an early end or a
 * failure.
 */
#include "config/rows/app.h"
#include "shell/assets.h"

#include "config/encoding/table_files.h"
#include "framework/fixture.h"
#include "host/scene_fixture.h"
#include "shell/scene_node.h"
#include "shell/scene_node_pool.h"
#include "shell/scene_node_ref.h"
#include "shell/sheet_config.h"
#include "shell/types.h"

namespace Corvane {

// The game is a member, so it runs before the constructor body adds components to its scene. The
// destructor body resets the application while game and catalog still exist, since members are
// destroyed after it.
struct AssetsTest : Host::SceneTest {
    AssetsTest() {
        RegisterShellScripts();
        Write("assets.yaml", "coin: templates/coin\nlost: templates/lost\n");
        Write("templates/coin.yaml", "{at: [3, 4]}");
        Write("templates/scenes/port.yaml", "{/Quay: {}, /Closed: {active: false}}");
        Host::Assets::Open(folder);
        catalog = game.Scene()->AddComponent<CatalogComponent>();
        game.Scene()->AddComponent<SceneNodePoolContainer>();
    }
    ~AssetsTest() override { Host::Application::Reset(); }

    static void Frame() { Host::Application::Step(0.02f); }
    Host::Task<Host::AssetRef<Host::Template>> LoadCoin(std::int64_t owner) {
        return AssetManagementHelper::LoadAssetAsync<Host::Template>(owner, "coin", true);
    }

    RunningGame game{{.listTypes = RegisterShellTypes}};
    Ref<CatalogComponent> catalog;
};

TEST_F(AssetsTest, BothRoadsMakeAndTakeBack) {
    for (bool useCatalog : {false, true}) {
        auto making = AssetManagementHelper::InstantiateAsync("coin", {}, useCatalog);
        // The direct road is done at once, while the catalogue's needs a frame, so Result may be
        // read only after the step below.
        EXPECT_EQ(making.IsDone(), !useCatalog);
        if (useCatalog) Frame();
        Host::Node node = making.Result();
        EXPECT_EQ(node.Get<ManagedAsset>()->IsFromCatalog, useCatalog);
        EXPECT_EQ(ResourcesComponentSystem::InstanceIDToObject(node.InstanceId()), node);
        // No flag is passed here: the release has to work for a node of either road, and it leaves
        // no handle behind in the catalogue.
        AssetManagementHelper::ReleaseInstance(node);
        EXPECT_FALSE(node);
        EXPECT_TRUE(catalog->instanceHandles.empty());
    }
    // A node the catalogue didn't make is left alone and stays alive.
    Host::Node other = Host::Node::Make("Not of the catalogue");
    CatalogComponentSystem::ReleaseInstance(*catalog, other);
    EXPECT_TRUE(other);
}

TEST_F(AssetsTest, TheCatalogueKeepsWhatAnOwnerHasLoaded) {
    // Two requests for one key by the same owner, both before any frame, end with the same asset.
    auto first = LoadCoin(1), second = LoadCoin(1);
    Host::AssetRef<Host::Template> asset;
    // While the load is under way the key is already known, but the asset handed out is still
    // null. True from TryGetAsset therefore doesn't mean there is something to use.
    EXPECT_TRUE(CatalogComponentSystem::TryGetAsset(*catalog, 1, "coin", asset));
    EXPECT_FALSE(asset);
    Frame();
    EXPECT_TRUE(first.Result());
    EXPECT_EQ(first.Result(), second.Result());
    // Once loaded, the same owner gets it without another frame. Owner 2 has no entry, because
    // entries are kept per owner.
    EXPECT_TRUE(LoadCoin(1).IsDone());
    EXPECT_FALSE(CatalogComponentSystem::TryGetAsset(*catalog, 2, "coin", asset));
    AssetManagementHelper::Release(1, "coin", true);
    EXPECT_FALSE(CatalogComponentSystem::TryGetAsset(*catalog, 1, "coin", asset));

    // What isn't there is asked for again.
    for (int attempt = 0; attempt < 2; ++attempt) {
        auto lost = AssetManagementHelper::LoadAssetAsync<Host::Template>(1, "lost", true);
        Frame();
        EXPECT_THROW(lost.Result(), Host::KeyMissing);
        Write("templates/lost.yaml", attempt == 0 ? "" : "{}");
        std::filesystem::remove(folder / "templates/lost.yaml");
    }
    // The key exists, but as a template. Asked for as bytes it counts as missing.
    auto asBytes = AssetManagementHelper::LoadAssetAsync<Host::Bytes>(3, "coin", true);
    Frame();
    EXPECT_THROW(asBytes.Result(), Host::KeyMissing);
}

TEST_F(AssetsTest, ScenesComeBesideTheOthersAndGo) {
    using namespace CatalogComponentSystem;
    Host::Node kept = Host::Node::Make("Here before");
    auto loading = LoadSceneAsync(catalog, 1, "port", LoadSceneMode::Additive, false);
    // The second request fails although the first is still loading: the key is taken from the
    // moment of asking.
    EXPECT_THROW(LoadSceneAsync(catalog, 1, "port", LoadSceneMode::Additive).Result(), Host::KeyTaken);
    Frame();
    EXPECT_TRUE(loading.IsDone());
    // The last argument was false, so the scene's roots exist after loading but sleep until
    // Activate. /Closed stays inactive even then, because its own data says so.
    EXPECT_FALSE(Host::Node::FindRoot("/Quay").IsActive());
    Host::Scene::Activate("port");
    EXPECT_TRUE(Host::Node::FindRoot("/Quay").IsActive());
    EXPECT_FALSE(Host::Node::FindRoot("/Closed").IsActive());
    auto ending = UnloadSceneAsync(catalog, 1, "port");
    Frame();
    EXPECT_TRUE(ending.IsDone());
    EXPECT_FALSE(Host::Node::FindRoot("/Quay"));
    EXPECT_TRUE(kept);
}

TEST_F(AssetsTest, AnEntityGetsItsNodeInEveryWay) {
    // The box names coin among its own references, which lets one parent serve all five modes. The
    // folder is opened again because this file was written after the fixture opened it.
    Write("templates/box.yaml", "{scene_node_refs: {nodes: [{key: coin, value: coin}]}}");
    Host::Assets::Open(folder);
    Host::Node box = Host::Instantiate("box");
    for (auto mode : {SceneNodeLoadMode::ResPool, SceneNodeLoadMode::CatalogPool, SceneNodeLoadMode::Ref,
                      SceneNodeLoadMode::Res, SceneNodeLoadMode::CatalogDirect}) {
        SCOPED_TRACE(static_cast<int>(mode));
        for (bool endsEarly : {false, true}) {
            auto holder = game.Scene()->AddChild<SceneNodeComponent>();
            auto loader = holder->AddComponent<SceneNodeLoadComponent>();
            SceneNodeLoadComponentSystem::Load(loader, "coin", box, mode).Forget();
            // A load that fails must not add a child or disturb the one beside it. Forget drops
            // the result, so nothing is thrown here.
            SceneNodeLoadComponentSystem::Load(loader, "lost", box, mode).Forget();
            // The holder goes while its loads are pending. Whatever arrives in the next frame must
            // not stay under the box.
            if (endsEarly) holder->Dispose();
            Frame();
            EXPECT_EQ(box.ChildCount(), endsEarly ? 0 : 1);
            if (endsEarly) continue;
            EXPECT_EQ(holder->sceneNode.Parent(), box);
            holder->Dispose();
            EXPECT_EQ(box.ChildCount(), 0);
        }
    }
}

TEST_F(AssetsTest, APoolOfReferencesGivesTheSameNodeAgainAndEndsWithItsOwner) {
    // Two keys share one asset, so the test can tell whether nodes are kept by key or by asset.
    Write("templates/box.yaml", "{scene_node_ref_pool: {nodes: [{key: a, value: coin}, {key: b, value: coin}]}}");
    Host::Assets::Open(folder);
    auto pool = Host::Instantiate("box").Get<SceneNodeRefPool>();
    Host::Node place = Host::Node::Make("Place");
    auto loading = pool->Load();
    Frame();
    EXPECT_TRUE(loading.IsDone());
    Host::Node a = SceneNodeRefPool::FetchAsync(pool, "a", place).Result();
    pool->Recycle(a);
    EXPECT_FALSE(a.IsActive());
    // The parked node belongs to a, so b gets another one, and a then gets its old node back.
    EXPECT_NE(SceneNodeRefPool::FetchAsync(pool, "b", place).Result(), a);
    EXPECT_EQ(SceneNodeRefPool::FetchAsync(pool, "a", place).Result(), a);
    EXPECT_THROW(SceneNodeRefPool::FetchAsync(pool, "c", place).Result(), Host::NoneUsed);
    pool->Recycle(place);  // of no pool
    // Recycling a foreign node is reported as an error that starts with the node's path.
    // TakeErrors hands it over for the comparison.
    EXPECT_EQ(game.TakeErrors(), std::vector<std::string>{"/Place不是一个ScriptPoolObject对象"});
    // Nodes that were given out hang under place, yet they go when the pool's own node is
    // destroyed.
    pool.GetNode().Destroy();
    EXPECT_EQ(place.ChildCount(), 0);
}

TEST_F(AssetsTest, TablesLoadOnceAndWholeOrNotAtAll) {
    for (bool useCatalog : {false, true}) {
        game.Scene()->RemoveComponent<SheetConfigComponent>();
        auto sheet = game.Scene()->AddComponent<SheetConfigComponent>();
        // Steps one frame for both roads and then reads the result, which throws again whatever
        // the load failed with.
        auto load = [&] {
            auto loading = SheetConfigComponentSystem::Load(sheet, useCatalog);
            Frame();
            loading.Result();
        };
        auto tables = std::make_shared<Tables>();
        DocL10N gift;
        gift.Key = "gift";
        gift.EN = "Gift";
        *static_cast<DocL10N*>(tables->TbL10N.Add()) = gift;
        // Tables that hold a single row get a default one before they are written.
        for (ConfigTable* table : tables->All()) {
            if (table->HoldsOneRow()) table->Add();
        }
        for (const auto& [name, bytes] : WriteTables(*tables)) Write("Configs/" + name, bytes);
        // With one file missing the load fails as a whole: neither the flag nor any tables are
        // kept, so a later load can start afresh.
        std::filesystem::remove(folder / "Configs/tbproducer");
        EXPECT_THROW(load(), Host::Failure);
        EXPECT_FALSE(sheet->hasLoaded || sheet->tables);

        // The length is given because a plain "\0" literal would turn into an empty string. The
        // notes file is no table and must not stop the load.
        Write("Configs/tbproducer", std::string(1, '\0'));
        Write("Configs/notes", "no table");
        load();
        auto loaded = sheet->tables;
        // A second load keeps the very same tables, so references into them stay good.
        load();
        EXPECT_EQ(sheet->tables, loaded);
        EXPECT_EQ(&Config(), loaded.get());
        EXPECT_EQ(SheetConfigComponentSystem::TextL10NEn(*sheet, "gift", "?"), "Gift");
        // The fallback is for missing keys only. Gift has a row without a Chinese text, which
        // gives an empty string and not "?".
        EXPECT_EQ(SheetConfigComponentSystem::TextL10NCn(*sheet, "gift", "?"), "");
        EXPECT_EQ(SheetConfigComponentSystem::TextL10NCn(*sheet, "nowhere", "?"), "?");
    }
    // Config() refers to the tables loaded here, so it is reset before the fixture takes the game
    // down.
    UseConfig(nullptr);
}

TEST_F(AssetsTest, KeysLeadToAssetsThatAreKept) {
    ResourcesReferenceContainer keys;
    keys.Add("money", "templates/coin");
    // A key can't be added twice, even for another path. The first entry stays, as the load below
    // shows.
    EXPECT_THROW(keys.Add("money", "templates/lost"), Host::KeyTaken);
    auto coin = AssetManagementHelper::LoadAsset<Host::Template>("money");
    EXPECT_EQ(ResourcesComponentSystem::Get("templates/coin"), coin);
    // The reference in coin keeps the asset loaded. Only after it is set to null does the same
    // call let the asset go.
    ResourcesComponentSystem::UnloadUnusedAssets();
    EXPECT_TRUE(ResourcesComponentSystem::Get("templates/coin"));
    coin = nullptr;
    ResourcesComponentSystem::UnloadUnusedAssets();
    EXPECT_FALSE(ResourcesComponentSystem::Get("templates/coin"));
    keys.Clear();
    // An unknown key gives null on this road and doesn't throw.
    EXPECT_FALSE(AssetManagementHelper::LoadAsset<Host::Template>("money"));
}

}  // namespace Corvane
