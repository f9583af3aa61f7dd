/*
 * Shifts the parts of a buff's effect to the moment that fits the buff's remaining time. OnCreated
 * collects the parts once; each enabling then starts a short wait, after which DelaySet finds the
 * buff that owns this effect and sets the parts by its time left.
 */
#include "skills/effects/looks/TS_BellBuffCDSetter.h"

#include "engine/animation/Animator.h"
#include "engine/core/Lists.h"
#include "engine/render/ParticleSystem.h"
#include "engine/scene/SceneObject.h"
#include "render/effects/NcVisible.h"
#include "skills/buffs/BuffComponent.h"
#include "skills/effects/ISkillEffect.h"
#include "units/base/IUnitObject.h"

namespace game {

void TS_BellBuffCDSetter::OnCreated() {
  PATCHABLE(this);
  mAnim = GetSceneObject().GetInChildren<Animator>();
  for (NcVisible* timer : GetSceneObject().GetAll<NcVisible>()) mcvs.push_back(timer);
  ps = GetSceneObject().GetInChildren<ParticleSystem>();
}

void TS_BellBuffCDSetter::OnEnabled() {
  PATCHABLE(this);
  Routines::Start(*this, SetSoon(), Routines::Lasts::WhileHidden);
}

Routine TS_BellBuffCDSetter::SetSoon() {
  co_await Seconds(0.1);
  DelaySet();
}

void TS_BellBuffCDSetter::DelaySet() {
  PATCHABLE(this);
  auto* effect = GetSceneObject().GetInParents<ISkillEffect>();
  if (!effect || !effect->Sender() || !effect->Sender()->BuffComponent) return;
  const auto& buffs = effect->Sender()->BuffComponent->GetAllBuffList();
  // Several buffs may be running, so the right one is the one whose BuffGo lists this very effect
  // object.
  auto buff = std::ranges::find_if(buffs, [shown = &effect->GetSceneObject()](const Own<IBuff>& one) {
    return one && Contains(one->BuffGo, shown);
  });
  const float left = buff != buffs.end() ? (*buff)->ExcuteTime() : 0;
  if (left <= 0) return;
  if (ps) ps->startDelay = left;
  for (const Ref<NcVisible>& timer : mcvs)
    if (timer) timer->ResetInvoke(left);
  // The animator is wound forward by the time already spent: with 5 of 20 seconds left it skips
  // 15. More than 20 left gives 0, never a negative step.
  if (mAnim) mAnim->Update(std::max(MAX_CD_TIME - left, 0.0f));
}

}  // namespace game
