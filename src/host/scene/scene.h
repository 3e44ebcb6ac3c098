#pragma once

#include <string>
#include <vector>

#include "host/scene/node.h"

namespace Host {

// All nodes there are.
class Scene {
public:
    static const std::vector<Node>& Roots();
    // The first in the tree, sleeping ones too.
    template <class T>
    static Part<T> Find() {
        for (Node root : Roots()) {
            if (auto found = root.GetInChildren<T>()) return found;
        }
        return {};
    }

    // Destroys every root that isn't kept, then makes the template "scenes/<name>", whose children become roots.
    static void Load(const std::string& name);
    // Beside what there is. Without waking up, its roots sleep until Activate.
    static void Add(const std::string& name, bool wakesUp = true);
    static void Activate(const std::string& name);
    static void Unload(const std::string& name);  // destroys its roots; nothing if it isn't loaded
    static void Clear();                          // kept ones too

    // The steps of a frame, for the frame loop.
    static void RunStarts();
    static void RunFrames();
    static void RunAfterFrames();
    static void FreeDestroyed();
    static void TellFocus(bool focused);
    static void TellPause(bool paused);
    static void TellQuit();

private:
    friend class Node;
    friend class Component;
    friend class RectTransform;
    friend class Layout;
    struct Record;
    struct Store;

    static Store& All();
    static Store* MakeStore();
    static Record& At(Node node);
    [[noreturn]] static void ThrowNoneUsed();
    static std::vector<Node>& Siblings(const Record& record);
    static void CheckNewParent(Node node, Node parent);
    static void Unlink(Node node);
    static void MarkMoved(Record& record);
    static const Affine& WorldOf(Record& record);
    static void RefreshActivity(Node node);
    static void RefreshScript(Part<Script> part);
    static void ListSteps(Part<Script> part);
    static void DestroyTree(Node node);

    template <class Run>
    static void RunListed(std::vector<Part<Script>>& list, unsigned step, Run&& run);

    // For the layout, which decides where canvas elements are.
    static RectTransform* RectOf(Node node);
    static void Place(Node node, Vec2 localPosition);
};

}  // namespace Host
