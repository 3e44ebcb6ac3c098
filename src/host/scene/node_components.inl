// The templates of Node.
namespace Host {

namespace Detail {

enum Step : unsigned { IsScript = 1, StartStep = 2, FrameStep = 4, AfterFrameStep = 8, NoticeStep = 16 };

// A step counts only if the type or a base between it and Script writes one, so idle nodes cost nothing per frame.
template <class T>
constexpr unsigned StepsOf() {
    if constexpr (std::derived_from<T, Script>) {
        using Plain = void (Script::*)();
        using Told = void (Script::*)(bool);
        constexpr bool hasStart = !std::is_same_v<decltype(&T::OnStart), Plain>;
        constexpr bool hasFrame = !std::is_same_v<decltype(&T::OnFrame), Plain>;
        constexpr bool hasAfterFrame = !std::is_same_v<decltype(&T::OnAfterFrame), Plain>;
        constexpr bool hasNotice = !std::is_same_v<decltype(&T::OnFocus), Told> ||
                                   !std::is_same_v<decltype(&T::OnPause), Told> ||
                                   !std::is_same_v<decltype(&T::OnQuit), Plain>;
        return IsScript | StartStep * hasStart | FrameStep * hasFrame | AfterFrameStep * hasAfterFrame |
               NoticeStep * hasNotice;
    }
    return 0;
}

template <class Visit>
bool VisitTree(Node node, Visit&& visit) {  // until the visitor gives true
    if (visit(node)) return true;
    for (int i = 0; i < node.ChildCount(); ++i) {
        if (VisitTree(node.Child(i), visit)) return true;
    }
    return false;
}

}  // namespace Detail

template <class T, class... Args>
Part<T> Node::Add(Args&&... args) const {
    auto component = std::make_unique<T>(std::forward<Args>(args)...);
    Part<T> part(*this, component.get());
    Attach(std::move(component), Detail::StepsOf<T>());
    return part;
}

template <class T>
Part<T> Node::Get() const {
    for (const auto& component : AllComponents()) {
        if (auto* found = dynamic_cast<T*>(component.get())) return {*this, found};
    }
    return {};
}

template <class T>
Part<T> Node::GetOrAdd() const {
    auto part = Get<T>();
    return part ? part : Add<T>();
}

template <class T>
Part<T> Node::GetInChildren() const {
    Part<T> found;
    Detail::VisitTree(*this, [&](Node node) { return static_cast<bool>(found = node.Get<T>()); });
    return found;
}

template <class T>
std::vector<Part<T>> Node::AllInChildren() const {
    std::vector<Part<T>> all;
    Detail::VisitTree(*this, [&](Node node) {
        for (const auto& component : node.AllComponents()) {
            if (auto* found = dynamic_cast<T*>(component.get())) all.emplace_back(node, found);
        }
        return false;
    });
    return all;
}

template <class T>
Part<T> Node::GetInParents() const {
    for (Node node = *this; node; node = node.Parent()) {
        if (auto part = node.Get<T>()) return part;
    }
    return {};
}

}  // namespace Host
