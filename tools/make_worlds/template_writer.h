/*
 * Declares the writer that turns a plan, its roads, the config tables and the workshops into the
 * text of a world's template. Write is the only way in; the private methods each add one branch to
 * the tree it builds and change nothing in the writer itself.
 */
#pragma once

#include "config/rows/world.h"
#include "make_worlds/ground.h"
#include "make_worlds/node_text.h"
#include "make_worlds/workshop.h"

namespace WorldMaker {

// Writes a world's template: the nodes that the views look for, named by the tables and placed by the plan.
class TemplateWriter {
public:
    // Keeps references only, so all four arguments must outlive the writer.
    TemplateWriter(const Plan& plan, const Roads& roads, const Corvane::Tables& tables,
                   const std::map<int, Workshop>& workshops)
        : plan_(plan), roads_(roads), tables_(tables), workshops_(workshops) {}

    // Returns the text and leaves saving it to the caller. The strips are used by name and middle,
    // and their pictures are expected under made/ in the folder named by the plan.
    std::string Write(const std::vector<Strip>& ground, const std::vector<Strip>& fog);

private:
    void AddGround(NodeText& world, const std::vector<Strip>& ground, const std::vector<Strip>& fog) const;
    NodeText& AddSide(NodeText& sides, Vec2 at, const std::string& picture, int order) const;
    void AddRow(NodeText& sides, float side, Vec2 start, const std::string& picture, int order) const;
    void AddWoods(NodeText& sides, float bottom, float top) const;
    void AddSides(NodeText& sides, const std::vector<Strip>& ground) const;
    void AddLines(NodeText& world) const;
    void AddProducer(NodeText& producers, int row, Side side) const;
    void AddWorkshop(NodeText& root, const Workshop& workshop) const;
    void AddSpeedRoads(NodeText& node, int row, Side side) const;
    void AddHubs(NodeText& world) const;
    void AddStation(NodeText& world) const;
    void AddFlyingObjects(NodeText& world) const;
    void AddScenery(NodeText& world) const;
    void AddCollection(NodeText& world) const;

    const Plan& plan_;
    const Roads& roads_;
    const Corvane::Tables& tables_;
    const std::map<int, Workshop>& workshops_;
};

}  // namespace WorldMaker
