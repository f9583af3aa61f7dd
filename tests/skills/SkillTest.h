#pragma once

#include "net/values/ObjID.h"
#include "skills/effects/EffectManager.h"
#include "skills/steps/ISkillStep.h"
#include "units/UnitTest.h"

namespace engine {
class SceneObject;
}  // namespace engine

namespace game {

class ISkillEffect;
class IUnitObject;

// A step for tests: it lasts as long as its row says, and keeps its row's effect on the caster meanwhile.
class ProbeStep : public ISkillStep {
 public:
  static constexpr int64_t kSkill = 77;  // the Fire Fan, but played by this step
  static void AddSkill();

  Vector3 aim{0};
  Ref<SceneObject> effect;
  int updates = 0, stateChanges = 0;

  void AimAt(IUnitObject*, const Vector3& pos) override { aim = pos; }
  void OnInit(IUnitObject* sender, int64_t skillId, int step) override;
  void OnStateChange() override { ++stateChanges; }
  void OnUpdate() override;
  void OnDestroy() override;

 private:
  void Keep(SceneObject* placed);
};

class SkillTest : public UnitTest {
 protected:
  // Of the content's tables.
  static constexpr int64_t kAttack = 20010101, kRoll = 20010111, kRollBack = 20010112, kDash = 20010113,
                           kStomp = 21000102;
  static constexpr int kIronSkin = 30000001, kChill = 30000002, kConfusion = 30000003, kGloom = 30000004,
                       kStun = 30000013;

  void SetUp() override;

  static EffectManager& Effects() { return *EffectManager::Instance; }
  static std::vector<ISkillEffect*> Shown(std::string_view pathEnd = "");  // the effects in the scene
  void AddBuff(int unit, int buff, int uid, const Json& more = Json::object());
};

}  // namespace game
