/*
 * Turns touching into calls for began, stays and ended by comparing the pairs of this step with
 * those of the last. Report has Find collect pairs for the colliders of each running listener,
 * then passes them to Tell, which calls the listeners on both objects. Both lists are sorted with
 * one pair per key, as the binary search needs. Listeners are registered from constructor to
 * destructor, running or not.
 */
#include "engine/physics/Contacts.h"

#include "engine/physics/CharacterController.h"
#include "engine/physics/CollisionWorld.h"
#include "engine/physics/ContactListener.h"
#include "engine/physics/Physics.h"
#include "engine/physics/RigidBody.h"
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

// Many move and few listen, so the search goes round the listeners.
void Contacts::Report() {
  std::swap(mNow, mBefore);
  mNow.clear();
  // The pairs are all gathered before the first call, as a listener may create or destroy others
  // and so change the list walked here.
  for (const ContactListener* listener : listeners)
    if (listener->IsRunning())
      for (const Own<Component>& component : listener->GetSceneObject().Components())
        if (auto* collider = dynamic_cast<Collider*>(component.Get())) Find(*collider);
  std::ranges::sort(mNow, {}, &Pair::key);
  auto same = [](const Pair& a, const Pair& b) { return a.key == b.key; };
  // When both objects have listeners, the pair is found from either side; one is kept, so that
  // nobody is told twice.
  mNow.erase(std::unique(mNow.begin(), mNow.end(), same), mNow.end());

  auto has = [](const std::vector<Pair>& pairs, const Pair& pair) {
    return std::ranges::binary_search(pairs, pair.key, {}, &Pair::key);
  };
  for (const Pair& pair : mBefore)
    if (!has(mNow, pair)) Tell(pair, Phase::Ended);
  for (const Pair& pair : mNow) Tell(pair, has(mBefore, pair) ? Phase::Stays : Phase::Began);
}

static bool IsOnBody(const Collider& collider) {
  const RigidBody* body = collider.GetSceneObject().Get<RigidBody>();
  return body && body->IsRunning();
}

void Contacts::Find(Collider& collider) {
  CollisionWorld& world = CollisionWorld::Get();
  CollisionShape* shape = world.ShapeOf(collider);
  if (!shape) return;
  const SceneObject& object = collider.GetSceneObject();
  const uint32_t layers = Physics::LayersMeeting(object.Layer());
  const bool isOnBody = IsOnBody(collider);
  world.VisitAround(*shape, layers, CollisionWorld::Visiting([&](CollisionShape& near) {
    Collider& other = near.collider;
    if (&other.GetSceneObject() == &object) return;
    const bool isTrigger = collider.IsTrigger() || other.IsTrigger();
    // A trigger without a body that a character enters has moves false, but passes below because
    // the other is the character, which then becomes the pair's first.
    const bool moves = isOnBody || (isTrigger && shape->isCharacter);
    if (!moves && !(isTrigger && near.isCharacter) && !IsOnBody(other)) return;
    if (!world.Touch(*shape, near)) return;
    // Numbers 7 and 3 give (3, 7) from either side, so both finds share a key. With braces, minmax
    // returns copies, not references to temporaries.
    const auto numbers = std::minmax({collider.InstanceNumber(), other.InstanceNumber()});
    mNow.push_back(moves ? Pair{numbers, &collider, &other, isTrigger}
                         : Pair{numbers, &other, &collider, isTrigger});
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
    // Goes by index and asks for the size and both colliders again each time, since the call
    // before may have changed the components or ended the contact.
    for (size_t i = 0; stands() && i < own->GetSceneObject().Components().size(); ++i) {
      auto* listener = dynamic_cast<ContactListener*>(own->GetSceneObject().Components()[i].Get());
      if (Collider* touched = other.Get(); listener && listener->IsRunning())
        LoopLists::Guarded([&] { (listener->*call)(*touched); });
    }
  }
}

}  // namespace engine
