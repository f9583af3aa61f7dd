/*
 * Copies an object with all that is below it by means of the class info of its components.
 * SceneObject::Copy first runs Objects, which builds the new tree and fills the counterparts map,
 * then Fields, which reads that map to redirect references. Only the finished tree is put below
 * its parent and enters the scene.
 */
#include "engine/core/classes/CallFrame.h"
#include "engine/scene/SceneObject.h"

namespace engine {

// Copies a tree of objects in two passes: first all objects and components, then their fields, so that every
// reference within the original finds its counterpart.
struct TreeCopy {
  // From each original object and component to its copy. It owns nothing; the copies belong to the
  // new tree.
  std::unordered_map<const Object*, Object*> counterparts;

  Own<SceneObject> Objects(const SceneObject& original) {
    Own<SceneObject> copy = Make<SceneObject>(original.mName);
    copy->mTag = original.mTag;
    copy->mLayer = original.mLayer;
    copy->mSelfActive = original.mSelfActive;
    copy->mAssets = original.mAssets;
    counterparts[&original] = copy.Get();
    for (const Own<Component>& component : original.mComponents) {
      // A new object has a plain Transform from the beginning, so that one is used; other
      // components are added through their class.
      bool plainTransform = typeid(*component.Get()) == typeid(Transform);
      Component& added = plainTransform ? copy->GetTransform() : ClassInfo::Of(*component).add(*copy);
      added.SetEnabled(component->Enabled());
      counterparts[component.Get()] = &added;
    }
    // Set after the components are added, since another kind of transform among them takes the
    // place of the first. Fields doesn't copy these values.
    copy->mTransform->SetLocalPosition(original.mTransform->LocalPosition());
    copy->mTransform->SetLocalRotation(original.mTransform->LocalRotation());
    copy->mTransform->SetLocalScale(original.mTransform->LocalScale());
    for (int i = 0; i < original.mTransform->ChildCount(); ++i)
      copy->Adopt(Objects(original.mTransform->Child(i).GetSceneObject()));
    return copy;
  }

  // Needs the complete map, so it may run only after Objects has returned for the whole tree.
  void Fields(const SceneObject& original) {
    for (const Own<Component>& component : original.mComponents) {
      for (const ClassInfo* info = ClassInfo::Find(typeid(*component.Get())); info; info = info->Base()) {
        // The classes are walked from the component's own up to its bases. What Transform and
        // Component hold has been dealt with by Objects, so the walk ends there.
        if (*info->type == typeid(Transform) || *info->type == typeid(Component)) break;
        for (const FieldInfo& field : info->fields)
          if (!field.getter && !field.address && !field.readOnly)
            field.Set(counterparts[component.Get()], Counterpart(field.Get(component.Get())));
      }
      // The component's own fields are set by now, but later components of the object and all
      // objects below it don't have theirs yet.
      static_cast<Component*>(counterparts[component.Get()])->OnCopied(*component);
    }
    for (int i = 0; i < original.mTransform->ChildCount(); ++i)
      Fields(original.mTransform->Child(i).GetSceneObject());
  }

  // A reference to something outside the copied tree isn't in the map and stays, so original and
  // copy both refer to it. Lists are gone through element by element, also nested ones.
  Value Counterpart(const Value& value) const {
    if (value.GetKind() == Value::Kind::Object) {
      auto found = counterparts.find(value.AsObject().Get());
      return found == counterparts.end() ? value : Value(found->second);
    }
    if (value.GetKind() == Value::Kind::List) {
      ValueList list = value.AsList();
      for (Value& element : list) element = Counterpart(element);
      return list;
    }
    if (value.GetKind() == Value::Kind::Struct) return CounterpartOfStruct(value);
    return value;
  }

  Value CounterpartOfStruct(const Value& value) const {
    const ClassInfo* info = ClassInfo::Find(*value.AsStruct().type);
    auto refers = [](const FieldInfo& field) { return field.type->refersTo && !field.IsClassWide(); };
    // Structs of an unknown class, or without a field that can hold a reference, need no exchange
    // and are returned unchanged.
    if (!info || !info->value || std::ranges::none_of(info->fields, refers)) return value;
    CallFrame room;
    // The exchange happens in a separate copy, so the struct that was passed in keeps its
    // references.
    void* copy = room.Reserve(info->value->size);
    info->value->copy(copy, value.AsStruct().data.get());
    room.EndWithFrame(*info->value, copy);
    for (const FieldInfo& field : info->fields)
      if (refers(field)) field.Set(copy, Counterpart(field.Get(copy)));
    return info->value->toValue(copy);
  }
};

SceneObject& SceneObject::Copy(const SceneObject& original, Transform* parent) {
  TreeCopy copy;
  Own<SceneObject> copied = copy.Objects(original);
  copy.Fields(original);
  SceneObject& object = *copied;
  object.MoveBelow(parent);
  object.EnterScene();
  return object;
}

}  // namespace engine
