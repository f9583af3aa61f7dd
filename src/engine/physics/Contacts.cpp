#include "engine/physics/Contacts.h"

#include "engine/core/Lists.h"
#include "engine/physics/CharacterController.h"
#include "engine/physics/CollisionWorld.h"
#include "engine/physics/ContactListener.h"
#include "engine/physics/Physics.h"
#include "engine/physics/RigidBody.h"
#include "engine/render/Layers.h"
#include "engine/scene/LoopLists.h"
#include "engine/scene/SceneObject.h"

namespace engine {

Contacts& Contacts::Get() {
  static Contacts& contacts = *new Contacts;  // outlives the scene
  return contacts;
}

ContactListener::ContactListener() {
  Contacts::Get().listeners.push_back(this);
}

ContactListener::~ContactListener() {
  std::erase(Contacts::Get().listeners, this);
}

void Contacts::FindListeners() {
  mListening.clear();
  mHeardLayers = 0;
  for (const ContactListener* listener : listeners) {
    if (!listener->IsRunning()) continue;
    const SceneObject& object = listener->GetSceneObject();
    mListening.push_back(&object);
    mHeardLayers |= Layers::Bit(object.Layer());
    for (int layer = 0; layer < Layers::kCount; ++layer)
      if (Physics::LayersMeet(object.Layer(), layer)) mHeardLayers |= Layers::Bit(layer);
  }
}

void Contacts::Report() {
  FindListeners();
  std::swap(mNow, mBefore);
  mNow.clear();
  for (RigidBody* body : bodies)
    for (const Own<Component>& component : body->GetSceneObject().Components())
      if (auto* collider = dynamic_cast<Collider*>(component.Get())) Find(*collider, false);
  for (CharacterController* character : characters) Find(*character, true);
  std::ranges::sort(mNow, {}, &Pair::key);
  auto same = [](const Pair& a, const Pair& b) { return a.key == b.key; };
  mNow.erase(std::unique(mNow.begin(), mNow.end(), same), mNow.end());

  auto has = [](const std::vector<Pair>& pairs, const Pair& pair) {
    return std::ranges::binary_search(pairs, pair.key, {}, &Pair::key);
  };
  for (const Pair& pair : mBefore)
    if (!has(mNow, pair)) Tell(pair, Phase::Ended);
  for (const Pair& pair : mNow) Tell(pair, has(mBefore, pair) ? Phase::Stays : Phase::Began);
}

void Contacts::Find(Collider& collider, bool triggersOnly) {
  const SceneObject& object = collider.GetSceneObject();
  if (!(mHeardLayers & Layers::Bit(object.Layer()))) return;
  CollisionWorld& world = CollisionWorld::Get();
  CollisionShape* shape = world.ShapeOf(collider);
  if (!shape) return;
  const bool listens = Contains(mListening, &object);
  triggersOnly &= !collider.IsTrigger();
  world.VisitAround(*shape, mHeardLayers, triggersOnly, CollisionWorld::Visiting([&](CollisionShape& near) {
    Collider& other = near.collider;
    bool isTrigger = collider.IsTrigger() || other.IsTrigger();
    if ((triggersOnly && !isTrigger) || &other.GetSceneObject() == &object) return;
    if (!listens && !Contains(mListening, &other.GetSceneObject())) return;
    if (!Physics::LayersMeet(object.Layer(), other.GetSceneObject().Layer()) || !world.Touch(*shape, near))
      return;
    int32_t mine = collider.InstanceNumber(), theirs = other.InstanceNumber();
    mNow.push_back({std::minmax(mine, theirs), &collider, &other, isTrigger});
  }));
}

void Contacts::Tell(const Pair& pair, Phase phase) {
  using Call = void (ContactListener::*)(Collider&);
  static constexpr Call kOfTriggers[] = {&ContactListener::OnTriggerEntered, &ContactListener::OnTriggerStays,
                                         &ContactListener::OnTriggerLeft};
  static constexpr Call kOfSolids[] = {&ContactListener::OnContactBegan, &ContactListener::OnContactStays,
                                       &ContactListener::OnContactEnded};
  Call call = (pair.isTrigger ? kOfTriggers : kOfSolids)[int(phase)];
  // A listener may switch off or destroy either side, and add or remove components.
  auto stands = [&] {
    return pair.first && pair.second && pair.first->IsRunning() && pair.second->IsRunning();
  };
  for (auto [own, other] : {std::pair(pair.first, pair.second), std::pair(pair.second, pair.first)}) {
    for (size_t i = 0; stands() && i < own->GetSceneObject().Components().size(); ++i) {
      auto* listener = dynamic_cast<ContactListener*>(own->GetSceneObject().Components()[i].Get());
      if (Collider* touched = other.Get(); listener && listener->IsRunning())
        LoopLists::Guarded([&] { (listener->*call)(*touched); });
    }
  }
}

}  // namespace engine
