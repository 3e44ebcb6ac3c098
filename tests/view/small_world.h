/*
 * Builds a small world on disk for the view tests. The constructor links the rows of SmallEconomy
 * to template names and indices, writes the templates and assets.yaml to a folder of its own and
 * opens that as the assets; the destructor undoes this. A TemplatePath in a row has to agree with
 * the node or asset of that name, and an index with the order of the children it counts. Tests
 * rely on the positions and times set here, so a changed number can break them.
 */
#pragma once

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <string>

#include "config/rows/ad.h"
#include "config/rows/app.h"
#include "config/rows/producer.h"
#include "config/rows/quest.h"
#include "config/rows/speed_road.h"
#include "config/rows/station.h"
#include "config/rows/vehicle.h"
#include "config/rows/world.h"
#include "host/assets/assets.h"
#include "host/scene/scene.h"
#include "host/ui/canvas.h"
#include "model/small_economy.h"
#include "view/types.h"

namespace Corvane {

// The small economy with tables and templates for its views. Producers stand at the left of the ways to their hubs,
// which are ten units long; nothing has a picture.
struct SmallWorld : SmallEconomy {
    SmallWorld() {
        Tables& t = *operator->();
        for (int id = 1; id <= 2; ++id) Change(t.TbWorld, id).TemplatePath = "world_" + std::to_string(id);
        for (int id = 1; id <= 3; ++id) {
            // Ids run on across the worlds: Line_3, Hub_3 and Producer_4 stand in the second one.
            auto& line = Change(t.TbProductionLine, id);
            line.TemplatePath = "Line_" + std::to_string(id);
            line.FogIndex = id - 1;
            line.TbCameraId = 1;
            auto& hub = Change(t.TbCargoHub, id);
            hub.TemplatePath = "Hub_" + std::to_string(id);
            hub.VehicleTemplatePath = "van";
            hub.AnimId = 1;
        }
        // Counted from 0, this is ToSecond in the producer template.
        Change(t.TbCargoHub, 2).PathIndex = 1;
        for (int id = 1; id <= 4; ++id) {
            auto& producer = Change(t.TbProducer, id);
            producer.TemplatePath = "Producer_" + std::to_string(id);
            producer.AnimId = 1;
        }
        // Likewise Road2, the second child of 加速带.
        Change(t.TbSpeedRoad, 12).TemplateIndex = 1;
        for (int id = 1; id <= 2; ++id) Change(t.TbWorld, id).TbCameraId = 2;
        Change(t.TbVehicle, 1).TemplatePath = "van";
        Change(t.TbDispatch, 1).TemplatePath = "Station_1";
        Change(t.TbDispatch, 1).VehicleTemplatePath = "van";
        Change(t.TbVehicleConfig).RotateSpeed = 360;
        Change(t.TbVehicleConfig).SpeedUpMul = 2;
        // VehicleTest counts on this: a van waiting at 9.5 holds the next one at 8.5.
        Change(t.TbCargoHubConfig).VehicleQueueDistance = 1;
        Change(t.TbCargoHubConfig).UnloadingTime = 2;
        Change(t.TbCargoHubConfig).CargHubVehicleLeaveCount = 1;
        // The two points refer to each other through NextId and PreId, and the hub template has a
        // slot for each.
        Add(t.TbUnloadPoint, {{.Id = 1, .NextId = 2, .UnlcokType = UnlcokType::Free}, {.Id = 2, .PreId = 1}});
        Add(t.TbAnim, {{.Id = 1}});
        Add(t.TbCamera, {{.Id = 1, .PosY = 3, .Size = 5, .XRange = {-9, 9}, .YRange = {-9, 9}, .SizeRange = {1, 9}},
                         {.Id = 2, .PosY = 4, .Size = 6, .XRange = {-9, 9}, .YRange = {-9, 9}, .SizeRange = {1, 9}}});
        Set(t.TbIllustratedConfig, {.TbCameraId = 2});
        Set(t.TbDesignEventConfig, {.ProducerUnlock = "producer_unlock"});

        RegisterViewScripts();
        // Names map to paths without the .yaml; one file may serve several names, as templates/van
        // does for van and 升星特效.
        Write("assets.yaml",
              "{world_1: templates/world_1, world_2: templates/world_2, van: templates/van, "
              "生产者全局升级界面: templates/panel, 升星特效: templates/van, ghost: templates/ghost, saw: "
              "templates/sound, bees: templates/sound, music: templates/music, opening: clips/opening}");
        Write("templates/stage.yaml", Stage);
        Write("templates/point.yaml", Point);
        Write("templates/producer.yaml", ProducerTemplate);
        Write("templates/hub.yaml", Hub);
        Write("templates/van.yaml", Van);
        Write("templates/sound.yaml", "audio: {volume: 0.5}");
        Write("templates/music.yaml", "music: {tunes: []}");
        Write("templates/ghost.yaml", "ghost: {duration: 0.3}");
        Write("clips/opening.yaml", "clips: {opening: {seconds: 2, parts: {Flag: {move: {0: [0, 0], 2: [0, 5]}}}}}");
        Write("templates/panel.yaml", "/3DCanvas: {canvas: {space: world}}");
        Write("templates/world_1.yaml", World1);
        Write("templates/world_2.yaml", World2);
        // Comes after the last Write, since the files have to be there when the folder is opened.
        Host::Assets::Open(folder);
        Host::Screen::SetSize(Host::kDesignSize);
    }
    // The folder goes last, once the scene is cleared and the assets are closed.
    ~SmallWorld() {
        Host::Scene::Clear();
        Host::Assets::Open({});
        std::filesystem::remove_all(folder);
    }

private:
    // The stream is a temporary that closes at the end of its statement, so the file is complete
    // before the next step.
    void Write(const std::string& path, const std::string& text) const {
        std::filesystem::create_directories((folder / path).parent_path());
        std::ofstream(folder / path) << text;
    }

    // The call to mkdtemp replaces the six X in the buffer of name and creates the folder, so
    // tests that run side by side do not share one.
    static std::filesystem::path MakeFolder() {
        std::string name = std::filesystem::temp_directory_path() / "small_world_XXXXXX";
        return mkdtemp(name.data());
    }
    std::filesystem::path folder = MakeFolder();

    static constexpr const char* Stage = R"(
/未解锁: {}
/已解锁: {}
/可用等待中: {}
/未手动获取: {}
/已手动获取: {}
/3DCanvas:
  canvas: {space: world}
  /未解锁: {}
  /已解锁: {}
  /可用等待中: {}
)";
    static constexpr const char* Point = "{use: stage}";
    // ToFirst and ToSecond stand in the order that PathIndex counts. The place at [0, 0.5] with
    // angle 90 is the pose that VehicleTest expects of a parked van.
    static constexpr const char* ProducerTemplate = R"(
params: {back: 0}
use: stage
/已解锁:
  /运输工具位置: {vehicle_place: {at: [0, 0.5], angle: 90}}
  /升级信息位置: {at: [0, 1]}
  /运输路劲:
    /ToFirst: {/A: {at: [5, 0]}, /B: {at: [10, 0]}}
    /ToSecond: {/A: {at: [10, 2]}}
  /调度点运输路劲:
    /Back: {/A: {at: [-3, 0]}, /B: {}}
/已手动获取:
  /加速带:
    /Road1: {use: stage}
    /Road2: {use: stage}
/3DCanvas:
  /已解锁:
    /打开升级界面按钮: {image: , button: }
    /新手引导位置: {}
    /ES_ProducerProcessInfo: {/E_ReddotImage: {}}
)";
    static constexpr const char* Hub = R"(
use: stage
/已解锁:
  /停车点:
    /Slot1: {/UnloadPoint: {use: point}}
    /Slot2: {at: [0, 1], /UnloadPoint: {use: point}}
  /运输路劲: {/Out: {/A: {at: [0, -5]}}}
/已手动获取:
  /交通工具生成点: {}
)";
    // Tests expect this order of 3 from a van that no zone has changed.
    static constexpr const char* Van = R"(
sorting: {order: 3}
entity_id:
/车: {sprite: , /尾气: {}}
/3DCanvas: {canvas: {space: world}, /ES_ProgressBar: {/E_ProgressImage: {image: }}}
)";
    // The producers stand 3 apart at x = 0 and the hubs at x = 12, two units beyond the ways,
    // which end at x = 10.
    static constexpr const char* World1 = R"(
/3DCanvas: {canvas: {space: world}}
/环境:
  /迷雾: {/Fog0: {sprite: }, /Fog1: {sprite: }, /Fog2: {sprite: }, /Fog3: {sprite: }}
/生产线:
  /Line_1:
    use: stage
    /已解锁: {/生产者: {/Producer_1: {use: producer}, /Producer_2: {use: producer, at: [0, 3]}}}
  /Line_2:
    use: stage
    /已解锁: {/生产者: {/Producer_3: {use: producer, at: [0, 6]}}}
/装货点:
  /Hub_1: {use: hub, at: [12, 0]}
  /Hub_2: {use: hub, at: [12, 5]}
/调度点:
  /Station_1:
    use: stage
    /已解锁:
      /调度点: {/Slot1: {/DispatchPoint: {use: point}}}
      /运输路劲: {/Out: {/A: {at: [0, 9]}}}
    /已手动获取:
      /交通工具生成点: {/进入路劲: {/起点: {at: [0, 9]}}, /降落点: {}, /起飞点: {}}
)";
    static constexpr const char* World2 = R"(
/3DCanvas: {canvas: {space: world}}
/环境: {/迷雾: {/Fog0: {sprite: }}}
/生产线:
  /Line_3:
    use: stage
    /已解锁: {/生产者: {/Producer_4: {use: producer}}}
/装货点:
  /Hub_3: {use: hub, at: [12, 0]}
/调度点: {}
)";
};

}  // namespace Corvane
