#pragma once

#include <deque>
#include <string>

#include "engine/core/Value.h"
#include "ui/widgets/pointer/PointerDelegates.h"

namespace game {

// Keeps returned UI effects for their next use, under the paths of their templates, which are their names.
// They stay where they were, inactive, and end with their panel.
class UIEffectPool : public Object {
 public:
  static constexpr int COUNT_MAX = 30;  // of one effect, it keeps one less

  READABLE static UIEffectPool& Instance();

  void GetPool(const std::string& path, bool async, const GameObjectDelegate& cb);  // by the effect's name
  void AddPool(SceneObject* go);
  bool InPool(const std::string& path);  // by its whole path
  void Clear();
  void LoadUIEffectComplete(const Own<Object>& o, const Value& obj);

  // A new, active effect at the origin, named after its path; null, and logged, without a template.
  HIDDEN static SceneObject* MakeEffect(const Own<Object>& asset, const std::string& path);

 private:
  OPEN_TO_SCRIPTS;

  std::unordered_map<std::string, std::deque<Ref<SceneObject>>> mPool;  // the oldest first
};

}  // namespace game
