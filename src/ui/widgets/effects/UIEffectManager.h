#pragma once

#include <string>

#include "engine/core/Value.h"
#include "ui/widgets/pointer/PointerDelegates.h"

namespace engine {
class Image;
class Transform;
}  // namespace engine

namespace game {

// Hands out the effects that play inside panels, restarted and sorted beside their panel. An effect is the
// caller's until DestoryEffect. One that can't be loaded is logged and never called back for.
class UIEffectManager {
 public:
  using GetUIEffectDelegate = Delegate<void(SceneObject* effect, const Value& obj)>;

  // `renderQoffect` is added to the order of the canvas of `gra`, or else of the parent; 1 unless it is
  // given. `isOnlyOnce` doesn't follow that order later. `isMask` clips the effect to the scroll view around
  // it. `retEnum` restarts it: 3 its particles and clips, 2 its authored animations, 1 both, any other
  // nothing.
  static void GetUIEffect(const std::string& name, const GameObjectDelegate& cb, Transform* parent,
                          bool isMask, bool async);
  static void GetUIEffect(const std::string& name, const GameObjectDelegate& cb, Transform* parent,
                          bool isMask, bool isOnlyOnce, bool async);
  static void GetUIEffect(const std::string& name, const GameObjectDelegate& cb, Transform* parent,
                          Image* gra, int renderQoffect, bool isMask, bool async);
  static void GetUIEffect(const std::string& name, const GameObjectDelegate& cb, Transform* parent,
                          Image* gra, int renderQoffect, int retEnum, bool isMask, bool isOnlyOnce,
                          bool async);
  // The same, handing `obj` back with the effect.
  static void GetUIEffect(const std::string& name, const GetUIEffectDelegate& cb, Transform* parent,
                          bool isMask, const Value& obj, bool async);
  static void GetUIEffect(const std::string& name, const GetUIEffectDelegate& cb, Transform* parent,
                          bool isMask, bool isOnlyOnce, const Value& obj, bool async);
  static void GetUIEffect(const std::string& name, const GetUIEffectDelegate& cb, Transform* parent,
                          Image* gra, int renderQoffect, bool isMask, const Value& obj, bool async);
  static void GetUIEffect(const std::string& name, const GetUIEffectDelegate& cb, Transform* parent,
                          Image* gra, int renderQoffect, int retEnum, bool isMask, bool isOnlyOnce,
                          const Value& obj, bool async);

  static void DestoryEffect(SceneObject* effect);
  HIDDEN static void GiveBack(const Ref<SceneObject>& effect);  // the same, unless it is gone
};

}  // namespace game
