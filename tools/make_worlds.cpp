// Builds the worlds: from the plans in content/worlds and the tables come a template of each world and its pictures.

#include <fstream>
#include <iostream>

#include "config/rows/item.h"
#include "config/rows/producer.h"
#include "config/rows/world.h"
#include "config/source/source_reader.h"
#include "host/base/failure.h"
#include "make_worlds/editions.h"
#include "make_worlds/template_writer.h"

using namespace WorldMaker;

namespace {

// The template comes last because it is written from the strips and fogs that the ground hands
// back. Roads and Ground hold on to the plan by reference, so it has to stay alive and in place
// until the end of this function.
void MakeWorld(const std::filesystem::path& file, const std::filesystem::path& content,
               const std::filesystem::path& output, const Corvane::Tables& tables,
               const std::map<int, Workshop>& workshops) {
    Plan plan = Plan::Read(file, tables);
    Roads roads(plan);
    Ground ground(plan, roads, content / "pictures");
    std::filesystem::path pictures = output / "pictures/made" / plan.pictures;
    // Write has to run before WriteWoods to keep the pictures as they are: both draw from the same
    // random numbers, so the other order would move the trees.
    std::vector<Strip> strips = ground.Write(pictures), fog;
    ground.WriteWoods(pictures);
    // The last line has nothing above it to hide and gets no fog: three lines give fogs 0 and 1,
    // and a single line gives none. std::ssize is signed, so a plan without lines skips the loop
    // as well.
    for (int line = 0; line + 1 < std::ssize(plan.lines); ++line) fog.push_back(ground.WriteFog(pictures, line));

    std::filesystem::path made = output / "templates/made" / (plan.pictures + ".yaml");
    std::filesystem::create_directories(made.parent_path());
    std::ofstream stream(made);
    stream << TemplateWriter(plan, roads, tables, workshops).Write(strips, fog);
    // Flushing brings out errors that the buffer would hold back until the destructor, which
    // reports nothing. A file that did not open fails here too.
    if (!stream.flush()) throw Host::InputOutputFailure("cannot write " + made.string());
}

// item_3_2 is item 3 from a workshop that was rebuilt twice.
void MakeGoods(const std::filesystem::path& content, const std::filesystem::path& output,
               const Corvane::Tables& tables) {
    const auto editions = Edition::ReadAll(content / "worlds/editions.yaml");
    for (const auto& item : tables.TbItem.DataList()) {
        const std::string name = "item_" + std::to_string(item.Id);
        const Svg plain = Svg::Read(content / "pictures/goods" / (name + ".svg"));
        for (std::size_t i = 0; i < editions.size(); ++i) {
            // Editions count from 0 in the list but from 1 in the file name, so their order in the
            // list decides which picture a name stands for.
            WriteSvg(output / "pictures/made/goods" / (name + "_" + std::to_string(i + 1) + ".svg"), plain.size,
                     editions[i].Of(plain, content / "pictures"));
        }
    }
}

int Make(const std::filesystem::path& content, const std::filesystem::path& output) {
    Corvane::Problems problems;
    auto tables = Corvane::ReadSources(content, problems);
    // Nothing has been written yet at this point. Only the first problem is shown, so a second one
    // comes up on the next run.
    if (!problems.List().empty()) throw Host::Failure("the tables cannot be read: " + problems.List().front());
    MakeGoods(content, output, *tables);
    auto moves = WorkshopMoves::Read(content / "worlds/workshops.yaml");
    std::map<int, Workshop> workshops;
    for (const auto& producer : tables->TbProducer.DataList()) {
        // All workshops are taken apart once, before the first world, because MakeWorld hands the
        // whole map to each template writer.
        workshops[producer.Id] =
            Workshop::TakeApart(producer.Id, moves[producer.Id], content / "pictures", output / "pictures/made");
    }
    for (const auto& world : tables->TbWorld.DataList()) {
        MakeWorld(content / "worlds" / ("world_" + std::to_string(world.Id) + ".yaml"), content, output, *tables,
                  workshops);
    }
    return 0;
}

}  // namespace

int main(int argc, char** argv) {
    if (argc != 3) {
        std::cerr << "usage: make_worlds CONTENT_FOLDER OUTPUT_FOLDER\n";
        return 2;
    }
    // An error stops the run at that point, and files written before it stay in the output folder.
    // The exit code is 2 for a wrong call, 1 for a failure and 0 for success.
    try {
        return Make(argv[1], argv[2]);
    } catch (const std::exception& error) {
        std::cerr << "make_worlds: " << error.what() << "\n";
        return 1;
    }
}
