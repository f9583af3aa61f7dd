#include "skills/effects/EffectManager.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void EffectManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void EffectManager::OnUpdate() {
  NOT_BUILT_YET();
}

void EffectManager::PlayEffect(IUnitObject*, IUnitObject*, const Vector3&, int, const GameObjectDelegate&,
                               bool) {
  NOT_BUILT_YET();
}

void EffectManager::PlayEffect(const Vector3&, int) {
  NOT_BUILT_YET();
}

void EffectManager::PlayEffect(int, Transform*, bool) {
  NOT_BUILT_YET();
}

void EffectManager::PlayEffect(const Vector3&, int, Transform*, bool, const GameObjectDelegate&) {
  NOT_BUILT_YET();
}

void EffectManager::PlayEffect(const Vector3&, int, IUnitObject*, IUnitObject*, bool, bool,
                               const GameObjectDelegate&) {
  NOT_BUILT_YET();
}

void EffectManager::PlayEffect(const Vector3&, int, IUnitObject*, IUnitObject*) {
  NOT_BUILT_YET();
}

void EffectManager::PlayEffect(IUnitObject*, IUnitObject*, int, bool, const GameObjectDelegate&, int64_t) {
  NOT_BUILT_YET();
}

void EffectManager::PlayEffect(IUnitObject*, IUnitObject*, int, float, const GameObjectDelegate&, float,
                               int64_t, bool) {
  NOT_BUILT_YET();
}

void EffectManager::PlayEffect(IUnitObject*, IUnitObject*, Transform*, const Vector3&, bool, bool,
                               const std::string&, bool, const GameObjectDelegate&, float, float, float, bool,
                               bool, bool, int64_t, bool) {
  NOT_BUILT_YET();
}

void EffectManager::PlayCSEffect(IUnitObject*, const std::string&) {
  NOT_BUILT_YET();
}

void EffectManager::StopCSEffect() {
  NOT_BUILT_YET();
}

void EffectManager::PlayEffectDeviceQuality(const Vector3&, int, Transform*, bool,
                                            const GameObjectDelegate&) {
  NOT_BUILT_YET();
}

void EffectManager::AddSkillStep(const Own<ISkillStep>&) {
  NOT_BUILT_YET();
}

void EffectManager::RemoveSpecailEffect(int, const ObjID&, const ObjID&) {
  NOT_BUILT_YET();
}

void EffectManager::UnLoad() {
  NOT_BUILT_YET();
}

}  // namespace game
