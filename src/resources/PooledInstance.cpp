/*
 * Brings a used pool instance back to the state of its template. SetTemplate pairs the parts and
 * some components of a fresh copy with those of the original; BeginLoan marks the whole tree with
 * a loan number; EndLoan sends other instances away, takes the loan back and writes the template's
 * values over the pairs. The pairs point straight into the template, which mTemplate keeps alive.
 * SetTemplate belongs before the first loan, while copy and original still have the same shape.
 */
#include "resources/PooledInstance.h"

#include "engine/animation/Animator.h"
#include "engine/animation/EffectAnimation.h"
#include "engine/audio/AudioSource.h"
#include "engine/core/classes/ClassInfo.h"
#include "engine/core/classes/ValueType.h"
#include "engine/render/Light.h"
#include "engine/render/Renderer.h"
#include "engine/scene/SceneObject.h"
#include "resources/PoolManager.h"

namespace game {

namespace {

template <class Visit>
void ForTree(SceneObject& object, const Visit& visit) {
  visit(object);
  for (const Own<Component>& component : object.Components()) visit(*component);
  // The child count is read anew each time round, but a visitor still must not add or remove parts
  // or components during the walk.
  for (int i = 0; i < object.GetTransform().ChildCount(); ++i)
    ForTree(object.GetTransform().Child(i).GetSceneObject(), visit);
}

template <class... Kinds>
bool IsAnyOf(const Component& component) {
  return (dynamic_cast<const Kinds*>(&component) || ...);
}

// A number, a vector, a colour and the like.
bool IsPlain(const ValueType& type) {
  using Kind = ValueType::Kind;
  // Relies on the order of the kinds from Bool to Double. A struct with a destroy function owns
  // something, so copying its bytes would leave two owners.
  return (type.kind >= Kind::Bool && type.kind <= Kind::Double) ||
         (type.kind == Kind::Struct && !type.destroy);
}

void CopyPlainFields(const ClassInfo* type, Component& to, const Component& from) {
  // Goes from the component's own class up through its bases and stops before Component, whose
  // enabled state Look::Restore sets through the setter.
  for (; type && *type->type != typeid(Component); type = type->Base()) {
    auto* target = static_cast<std::byte*>(type->fromObject(&to));
    // The offsets count from the start of the part that belongs to this class, hence a new pointer
    // for each base.
    auto* source = static_cast<const std::byte*>(type->fromObject(const_cast<Component*>(&from)));
    for (const FieldInfo& field : type->fields)
      if (!field.getter && !field.address && !field.readOnly && IsPlain(*field.type))
        std::memcpy(target + field.offset, source + field.offset, field.type->size);
  }
}

}  // namespace

void PooledInstance::SetTemplate(const Own<SceneObject>& original) {
  mTemplate = original;
  Compare(GetSceneObject(), *original);
}

void PooledInstance::Compare(SceneObject& copy, const SceneObject& original) {
  mParts.push_back({&copy, &original});
  // Components are matched by position; the smaller count keeps the index inside both lists.
  const size_t components = std::min(copy.Components().size(), original.Components().size());
  for (size_t i = 0; i < components; ++i) {
    Component& component = *copy.Components()[i];
    const Component& authored = *original.Components()[i];
    if (typeid(component) == typeid(authored) &&
        IsAnyOf<Animator, AudioSource, EffectAnimation, Light, Renderer>(component))
      mLooks.push_back({&component, &authored, &ClassInfo::Of(component)});
  }
  const Transform &place = copy.GetTransform(), &authored = original.GetTransform();
  for (int i = 0; i < std::min(place.ChildCount(), authored.ChildCount()); ++i)
    Compare(place.Child(i).GetSceneObject(), authored.Child(i).GetSceneObject());
}

void PooledInstance::BeginLoan() {
  constexpr uint32_t kMostLoans = ReferenceSlot::kLoans;
  mParked = false;
  // Runs from 1 to kMostLoans and then starts at 1 again, so 0 is never the number of a loan.
  mLoan = mLoan % kMostLoans + 1;
  ForTree(GetSceneObject(), [&](Object& part) { part.Lend(mLoan); });
}

void PooledInstance::EndLoan() {
  mParked = true;
  // Guests leave first, or the walk below would take back their parts along with this instance's
  // own.
  SendGuestsAway();
  ForTree(GetSceneObject(), [](Object& part) { part.TakeBack(); });
  for (const Part& part : mParts) part.Restore();
  for (const Look& look : mLooks) look.Restore();
}

// Other instances that hang on this one, such as a weapon in the hand, go back to their own pools.
void PooledInstance::SendGuestsAway() {
  // Collected before any is parked, since parking changes the tree that is being walked.
  std::vector<Ref<SceneObject>> guests;
  ForTree(GetSceneObject(), [&](Object& part) {
    if (typeid(part) == typeid(PooledInstance) && &part != this)
      guests.push_back(&static_cast<PooledInstance&>(part).GetSceneObject());
  });
  for (const Ref<SceneObject>& guest : guests)
    if (guest) PoolManager::Instance->AddPool(guest.Get(), false);
}

void PooledInstance::Part::Restore() const {
  if (!object) return;
  // The root gets its layer back too, before the check for a parent ends its turn.
  object->SetLayer(original->Layer());
  if (!original->GetTransform().Parent()) return;  // the pool itself places and hides the whole
  object->SetActive(original->IsSelfActive());
  Transform& place = object->GetTransform();
  const Transform& authored = original->GetTransform();
  if (place.LocalPosition() != authored.LocalPosition()) place.SetLocalPosition(authored.LocalPosition());
  if (place.LocalRotation() != authored.LocalRotation()) place.SetLocalRotation(authored.LocalRotation());
  if (place.LocalScale() != authored.LocalScale()) place.SetLocalScale(authored.LocalScale());
}

void PooledInstance::Look::Restore() const {
  if (!component) return;
  component->SetEnabled(original->Enabled());
  CopyPlainFields(type, *component, *original);
  if (auto* renderer = dynamic_cast<Renderer*>(component.Get())) {
    const auto& authored = static_cast<const Renderer&>(*original);
    // CopyPlainFields handles plain values only, so materials, overrides and an animator's
    // controller are set here one by one.
    renderer->materials = authored.materials;
    renderer->SetOverrides(authored.Overrides());
  } else if (auto* animator = dynamic_cast<Animator*>(component.Get())) {
    animator->SetController(static_cast<const Animator&>(*original).Controller());
  }
}

}  // namespace game
