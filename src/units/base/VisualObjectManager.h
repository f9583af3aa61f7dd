#pragma once

#include "engine/scene/Component.h"

namespace game {

// A holder: the scene object that carries a unit, with the unit's model and effects as its children.
class VisualObject : public Object {
 public:
  Ref<SceneObject> mVisualObject;
  int mIndex = 0;

  READABLE bool mActive() const;  // a pooled holder is in use while it is active
  void SetmActive(bool value);
};

// The pool of holders for the server's units. They are children of the manager, so they outlast the scenes.
class VisualObjectManager : public Component {
 public:
  static inline Ref<VisualObjectManager> Instance;

  int mIndex = 1;  // of the next pooled holder
  std::vector<Own<VisualObject>> mVisualObjects;
  std::vector<Own<VisualObject>> mClictCreatVisualObjects;  // of the client's own units, which end with them
  int mTotalCount = 300;

  void OnCreated() override;
  void OnFirstFrame() override;

  // The free holder with the lowest number, or null. The caller places it: the arguments aren't read.
  VisualObject* CreateVisualObject(const Vector3& position, const Quaternion& rotation);
  VisualObject* FindVisualObject(int index) const;  // among the pooled
  void DeleteVisualObject(int index);               // ends the unit on it at once
  void ClearVisualObject();                         // frees the pooled holders, but leaves their units
};

}  // namespace game
