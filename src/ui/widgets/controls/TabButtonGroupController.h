#pragma once

#include <map>

#include "app/events/Callbacks.h"
#include "engine/core/Nullable.h"

namespace engine {
class SceneObject;
}  // namespace engine

namespace game {

// Makes tabs of a row of buttons. Tabs count from 1. A tap reports its tab twice, on touch and on lift.
class TabButtonGroupController : public Object {
 public:
  // A tab shows its object "down" while it is selected, and otherwise "up"; either may be missing.
  using Looks = std::map<std::string, Ref<SceneObject>>;

  // Shows and reports the first tab at once. It lives at least as long as the buttons, or until `destroy`.
  static Own<TabButtonGroupController> create(const std::vector<Ref<SceneObject>>& buttonGroups, int index,
                                              const IntDelegate& clickCallback,
                                              const std::vector<Looks>& displayGroups);
  void destroy();

  void SetTabIndex(int index);  // ignores one that isn't there
  int GetTabIndex() const;
  int GetSelectIndex(SceneObject* go) const;  // 0 for what is none of the buttons

  void SelectAll(bool visible);
  void Select(int index, bool visible);  // from 0
  void SetDisplayVisible(SceneObject* obj, bool visible);
  void AddListener();
  void RemoveListener();

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void ShowLooks(const Looks& looks, bool visible);

  Nullable<std::vector<Ref<SceneObject>>> buttonGroups;
  int index = 0;
  IntDelegate clickCallback;
  Nullable<std::vector<Looks>> displayGroups;
};

}  // namespace game
