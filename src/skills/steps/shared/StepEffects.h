#pragma once

#include "resources/LoadComplete.h"

namespace engine {
class SceneObject;
class Transform;
}  // namespace engine

namespace game {

class ISkillEffect;
class IUnitObject;
class SkillEffectInfo;

// For the steps that place their effects themselves. Those count toward no limit, and no option hides them.
class HIDDEN StepEffects {
 public:
  static constexpr float kLifetime = 10;

  // The template in the folder of the effects' quality, or outside it. The text lasts until the next call.
  static const std::string& Path(const SkillEffectInfo& row, bool byQuality = true);
  static const SkillEffectInfo* RowOrError(int effectId);
  static void Load(const std::string& path, const LoadComplete& loaded, const Value& obj);
  // A parked instance, playing from its beginning at `pos`; otherwise null, and `loaded` will get the path.
  // One that ends by itself does so after `lifetime`.
  static SceneObject* TakeOrLoad(const std::string& path, const Vector3& pos, float lifetime,
                                 const LoadComplete& loaded);
  static SceneObject* MakeAt(const Own<Object>& o, const Value& path, const Vector3& pos);
  static ISkillEffect& SetLifetime(SceneObject& instance, float seconds);

  // The same at the row's bone of a unit, for kLifetime. What LoadOnBone has loaded goes to MakeOnBone.
  static Transform* BoneOf(const IUnitObject& unit, const SkillEffectInfo& row);
  static SceneObject* TakeOnBone(const SkillEffectInfo& row, const std::string& path, Transform& bone);
  static void LoadOnBone(const SkillEffectInfo& row, const std::string& path, Transform& bone,
                         std::optional<bool> isBall, const LoadComplete& loaded);
  static SceneObject* MakeOnBone(const Own<Object>& o, const Value& obj);
  static bool IsBall(const Value& obj);
};

}  // namespace game
