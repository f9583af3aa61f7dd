#pragma once

#include "skills/steps/ball/Kelvaro_Mobrelith_Step_2.h"
#include "skills/steps/ball/Kelvaro_Mobrelith_Step_3.h"

namespace engine {
class SceneObject;
}  // namespace engine

namespace game {

class SkillEffectInfo;

// The run with the clone, which strikes when the sender is made to.
class Kelvaro_DYMobrelith_Step_2 : public Kelvaro_Mobrelith_Step_2 {
 public:
  Ref<SceneObject> mClone;

  void OnDestroy() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN const std::string& PathOf(const SkillEffectInfo& row) const override;
  HIDDEN void ForceStrike() override;
  HIDDEN bool WaitsNearEnemies() const override;
  HIDDEN Own<Kelvaro_Mobrelith_Step_3> TakeStrike() override;
};

}  // namespace game
