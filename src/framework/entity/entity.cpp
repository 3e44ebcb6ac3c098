#include "framework/entity/entity.h"

#include "framework/core/id_generator.h"
#include "framework/core/object_pool.h"
#include "framework/entity/root.h"
#include "framework/entity/scene.h"
#include "framework/systems/entity_event_system.h"

namespace Corvane {

using Host::Failure;

// Only an entity from a save that was never attached still has any here.
Entity::~Entity() {
    for (EntityMap* map : {&components_, &children_}) {
        for (const Ref<Entity>& entity : map->All()) entity->parent_ = nullptr;
    }
}

void Hooks::Run(Entity& entity) const {
    for (Hook hook : hooks_) LogPrinter::Guarded(entity.Type().name, [&] { hook(entity); });
}

Ref<Entity> Entity::Create(const TypeInfo& type, bool isFromPool) {
    if (!type.isListed) throw Failure("entity type is not listed: " + type.FullName());
    Ref<Entity> entity = isFromPool ? ObjectPool::Instance().Fetch(type) : type.make();
    entity->isCreated_ = entity->isNew_ = true;
    entity->isFromPool_ = isFromPool;
    return entity;
}

std::int64_t Entity::GenerateId() {
    return IdGenerator::Instance().GenerateId();
}

Ref<Entity> Entity::AddChild(const Ref<Entity>& entity) {
    entity->AttachTo(*this, false);
    return entity;
}

Ref<Entity> Entity::AddComponent(const Ref<Entity>& component) {
    FailIfHasComponent(component->Type());
    component->AttachTo(*this, true);
    return component;
}

Ref<Entity> Entity::AddComponent(const TypeInfo& type, bool isFromPool) {
    FailIfHasComponent(type);
    Ref<Entity> component = Create(type, isFromPool);
    component->Id = Id;
    component->AttachTo(*this, true);
    type.awake.Run(*component);
    return component;
}

Ref<Entity> Entity::CreateComponent(const TypeInfo& type, bool isFromPool) {
    FailIfHasComponent(type);
    Ref<Entity> component = Create(type, isFromPool);
    component->AttachTo(*this, true);
    return component;
}

void Entity::FailIfHasComponent(const TypeInfo& type) const {
    if (components_.Find(KeyOf(type))) throw Failure("entity already has component: " + type.FullName());
}

Ref<Entity> Entity::GetComponent(const TypeInfo& type) const {
    return Ref<Entity>(components_.Find(KeyOf(type)));
}

Ref<EntityScene> Entity::DomainScene() const {
    return Ref<EntityScene>(static_cast<EntityScene*>(domain_));
}

std::vector<Ref<Entity>> Entity::Components() const {
    return components_.All();
}

void Entity::FailIfCannotAttachTo(const Entity& parent, bool asComponent) const {
    std::string name(type_->name);
    if (&parent == this) throw Failure("cant set parent self: " + name);
    if (!parent.domain_ || parent.IsDisposed()) {
        throw Failure("cant set parent because parent domain is null: " + name + " " + std::string(parent.type_->name));
    }
    if (!asComponent && parent.children_.Find(Id)) {
        throw Host::KeyTaken(std::string(parent.type_->name) + " already has a child with the id " +
                             std::to_string(Id));
    }
}

void Entity::AttachTo(Entity& parent, bool asComponent) {
    if (parent_ == &parent) return;
    FailIfCannotAttachTo(parent, asComponent);
    if (!isCreated_) AdoptSaved();

    Ref<Entity> keep(*this);
    LeaveParent();
    parent_ = &parent;
    isComponent_ = asComponent;
    parent.MapOf(asComponent).Add(asComponent ? KeyOf(*type_) : Id, *this);
    if (type_->isSaved) parent.SavedSetOf(asComponent).AddNew(keep);
    SetDomain(*parent.domain_);
}

void Entity::LeaveParent() {
    if (!parent_) return;
    parent_->MapOf(isComponent_).Remove(*this);
    EntitySet& saved = parent_->SavedSetOf(isComponent_);
    saved.Remove(*this);
    if (saved.Count() == 0 && parent_->isNew_) saved.Reset();
}

// Fills the maps of an entity that came from a save, and of all below it, before anything of it joins the tree:
// a save with two members under one key then fails as a whole. Leaves out what a table no longer knows.
void Entity::AdoptSaved() {
    IdGenerator::Instance().ContinueAfter(Id);
    for (bool components : {true, false}) {
        EntityMap& map = MapOf(components);
        map.Clear();
        EntitySet& saved = SavedSetOf(components);
        for (const Ref<Entity>& entity : std::vector<Ref<Entity>>(saved.begin(), saved.end())) {
            if (!entity) continue;  // a damaged save may hold none
            entity->AdoptSaved();
            if (!entity->HasRow()) {
                saved.Remove(*entity);
                continue;
            }
            entity->isComponent_ = components;
            entity->parent_ = this;
            map.Add(components ? KeyOf(*entity->type_) : entity->Id, *entity);
        }
    }
}

bool Entity::HasRow() const {
    if (!type_->checkRow) return true;
    try {
        type_->checkRow(*this);
        return true;
    } catch (const Host::KeyMissing& missing) {
        LogPrinter::Warning(type_->FullName() + " is left out of the save: " + missing.what());
        return false;
    }
}

void Entity::SetDomain(Entity& domain) {
    if (domain_ == &domain || domain_ == this) return;  // a scene below another stays its own
    bool isFirst = !domain_;
    domain_ = &domain;
    if (isFirst) {
        instanceId_ = IdGenerator::Instance().GenerateInstanceId();
        Register();
    }
    for (const Ref<Entity>& child : children_.All()) child->SetDomain(domain);
    for (const Ref<Entity>& component : components_.All()) component->SetDomain(domain);
    if (isCreated_) return;

    isCreated_ = true;
    type_->deserialize.Run(*this);
}

void Entity::Register() {
    Root::Instance().Add(*this);
    EntityEventSystem::Instance().RegisterSystem(*this);
}

void Entity::RemoveComponent(const Entity& component) {
    Ref<Entity> found = GetComponent(component.Type());
    if (IsDisposed() || !(found == component)) return;
    found->LeaveParent();
    found->Dispose();
}

void Entity::Dispose() {
    if (IsDisposed()) return;
    Ref<Entity> keep(*this);
    Root::Instance().Remove(instanceId_);
    instanceId_ = 0;  // from here on those below leave the maps of this entity alone
    DisposeAll(true);
    DisposeAll(false);
    type_->destroy.Run(*this);

    domain_ = nullptr;
    if (parent_ && !parent_->IsDisposed()) LeaveParent();
    parent_ = nullptr;
    isComponent_ = isCreated_ = isNew_ = false;
    Root::Instance().KeepUntilFrameEnds(std::move(keep));
}

void Entity::DisposeAll(bool components) {
    for (const Ref<Entity>& entity : MapOf(components).All()) entity->Dispose();
    MapOf(components).Clear();
    EntitySet& saved = SavedSetOf(components);
    isNew_ ? saved.Reset() : saved.Clear();
}

}  // namespace Corvane
