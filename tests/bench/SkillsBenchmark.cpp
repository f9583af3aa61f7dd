#include <benchmark/benchmark.h>

#include "skills/SkillTest.h"
#include "skills/buffs/BuffComponent.h"
#include "skills/effects/EffectManager.h"
#include "skills/tables/SkillData.h"
#include "units/LiveScene.h"

namespace game {

// A frame's steps and buffs, for so many foxes that cast all the time and have ten buffs each.
static void CastersWithTenBuffs(benchmark::State& state) {
  constexpr int kFirst = 100, kChill = 30000002, kFramesOfACast = 26;
  LiveScene scene;
  ProbeStep::AddSkill();
  SkillData::GetSkillStepInfo(122)->mSkillSound.clear();
  SkillData::GetSkillStepInfo(122)->mSkillEffect = 0;  // only so many are parked; more would be loaded
  std::vector<IUnitObject*> casters;
  for (int i = 0; i < state.range(0); ++i) {
    IUnitObject& fox = *casters.emplace_back(&scene.AddNpc(kFirst + i, scene.kFox, {i % 20, 0, 15 + i / 20}));
    for (int uid = 1; uid <= 10; ++uid) {
      Own<IBuff> buff = IBuff::CreateBuff(uid, kChill, &fox);
      buff->mClientExcute = false;
      fox.BuffComponent->AddBuff(buff);
    }
  }
  EffectManager& effects = *EffectManager::Instance;
  SkillInfo& skill = *SkillData::GetSkillInfo(ProbeStep::kSkill);
  size_t frame = 0;
  for (auto _ : state) {
    for (size_t i = frame++ % kFramesOfACast; i < casters.size(); i += kFramesOfACast)
      effects.PlaySkill(*casters[i], skill, 1, nullptr, Vector3(0), 1);
    for (IUnitObject* caster : casters) caster->BuffComponent->OnUpdate();
    effects.OnUpdate();
  }
}
BENCHMARK(CastersWithTenBuffs)->Arg(10)->Arg(100)->Iterations(50000)->Unit(benchmark::kMicrosecond);

}  // namespace game
