#pragma once

#include "engine/core/Value.h"
#include "ui/lists/smart/ArrangeType.h"
#include "ui/lists/smart/ViewCorners.h"
#include "ui/panels/Widgets.h"

namespace engine {
class SceneObject;
}  // namespace engine

namespace game {

// A row of a SmartCustomGrid, and the base of the renderers that a SmartGridInstance gives its cells.
class SmartCustomGridItem : public Object {
 public:
  SmartCustomGridItem() = default;
  SmartCustomGridItem(SceneObject* cell, SceneObject* grid);
  static Own<SmartCustomGridItem> CreatItem(const Vector3& corner, const Vector3& size, ArrangeType type);

  Vector3 center{0};  // its upper left corner, in the content's space
  Vector3 size{0};
  ViewCorners board{};
  ArrangeType type = ArrangeType::Horizontal;
  bool _isActive = false;
  int tranIndex = -1;  // of the pool's child that shows it
  Ref<SceneObject> gameObject;
  Ref<SceneObject> owner;  // a renderer's grid

  void Init();                                      // works out the board
  bool CheckActive(const ViewCorners& view) const;  // whether it is in view or touches it
  HIDDEN bool LiesBeyond(const ViewCorners& view) const;
  void SetActive(bool active, int index, SceneObject* go);
  READABLE bool
  isActive();  // whether a child shows it; one that was deactivated meanwhile is activated again
  int GetGridItemIndex() const;
  SceneObject* GetUIObject() const;
  Vector3 GetMinPos() const;
  Vector3 GetNextPos() const;

  // A renderer's operations.
  virtual void setData(const Value& data);
  virtual Value getData();
  virtual void destroy();
  virtual void select(bool selected);

 protected:
  OPEN_TO_SCRIPTS;

  // For a renderer's constructor, once it has declared its widgets.
  HIDDEN void FindWidgets();

  HIDDEN Widgets mWidgets;
};

}  // namespace game
