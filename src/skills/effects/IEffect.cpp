/*
 * Creates the server's line effects by type name and holds what they share: the search for units
 * and bones, the taking of an instance, and the beam stretched between two points. A derived
 * effect takes its instances in OnInit, works on them in OnUpdate, and gives them back in
 * OnDestroy before it calls the base, which clears the common state.
 */
#include "skills/effects/IEffect.h"

#include "app/defines/GameDefine.h"
#include "app/log/LogManager.h"
#include "app/objects/ScenePart.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/scene/Transform.h"
#include "net/values/ObjID.h"
#include "resources/IResExtend.h"
#include "resources/IResManager.h"
#include "resources/PoolManager.h"
#include "skills/effects/lines/LineEffect.h"
#include "skills/effects/lines/LineEffect1.h"
#include "skills/effects/lines/LineEffect2.h"
#include "skills/steps/shared/StepEffects.h"
#include "skills/tables/SkillData.h"
#include "skills/tables/SkillEffectInfo.h"
#include "units/base/IUnitObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"

namespace game {

Own<IEffect> IEffect::CreateEffect(const std::string& effectType, int64_t effectId, int64_t effectId2,
                                   bool isBoss) {
  PATCHABLE(effectType, effectId, effectId2, isBoss);
  using Type = GameDefine::SERVER_EFFECT_TYPE;
  Own<IEffect> line;
  if (effectType == Type::LINE_EFFECT) line = Make<LineEffect>();
  // Two type names lead to the same class, and isBoss has an effect for these alone.
  if (effectType == Type::LINE_EFFECT1 || effectType == Type::LINE_EFFECT4) line = Make<LineEffect1>(isBoss);
  if (effectType == Type::LINE_EFFECT2) line = Make<LineEffect2>();
  if (effectType == Type::LINE_EFFECT3) line = Make<LineEffect3>();
  if (!line) return nullptr;
  line->EffectID = effectId;
  line->EffectID2 = effectId2;
  return line;
}

void IEffect::OnInit() {
  PATCHABLE(this);
}

void IEffect::OnStateChange() {
  PATCHABLE(this);
}

void IEffect::OnUpdate() {
  PATCHABLE(this);
  mTime += float(Time::Delta());
}

void IEffect::OnDestroy() {
  PATCHABLE(this);
  mTime = 0;
  EffectID = 0;
  Sender = Receiver = nullptr;
  mEnded = true;
}

// Units already found are kept, so calling this every frame searches only for the missing ones,
// which may appear later than the effect.
void IEffect::FindUnits() {
  if (!Sender) Sender = UnitObjectManager::Instance->FindUnitObject(SenderIdent);
  if (!Receiver) Receiver = UnitObjectManager::Instance->FindUnitObject(ReceiverIdent);
}

// A bone once found is kept. A missing unit, model or child leaves it null, so the next call tries
// again.
void IEffect::FindBone(Ref<Transform>& bone, const Ref<IUnitObject>& unit, std::string_view path) {
  if (bone) return;
  Transform* model = unit && unit->ModelObject ? &unit->ModelObject->GetTransform() : nullptr;
  bone = !model || path.empty() ? model : model->FindChild(path);
}

SceneObject* IEffect::TakeInstance(const std::function<void()>& reusing) {
  const SkillEffectInfo* row = SkillData::GetSkillEffectInfo(int(EffectID));
  if (!row) return LogManager::LogError("play effect null:", EffectID), nullptr;
  const std::string path = StepEffects::Path(*row);
  Ref<SceneObject> instance;
  if (PoolManager::Instance->InPool(path)) {
    reusing();
    instance = PoolManager::Instance->GetPool(path);
  }
  // Also reached when the pool gave nothing after all. The callback writes to a local variable by
  // reference, so the load has to finish within this call.
  if (!instance)
    IResManager::Instance->LoadAsset(
        path, [&](const Own<Object>& o, const Value&) { instance = PoolManager::NewInstance(o, path); }, {},
        IResExtend::Prefab, true, false);
  if (instance) instance->GetTransform().SetParent(nullptr);
  return instance.Get();
}

// A Beam holds references to its owner's fields, which is why const methods can change them.
void IEffect::Beam::Begin(SceneObject* taken) const {
  instance = taken;
  start = taken ? taken->GetTransform().FindChild("start") : nullptr;
  end = taken ? taken->GetTransform().FindChild("end") : nullptr;
}

// Pass true only when IsWhole holds for this beam, since all four points are then used unchecked.
void IEffect::Beam::Stretch(bool isWhole) const {
  if (isWhole) {
    start->SetPosition(from->Position());
    end->SetPosition(to->Position());
  }
  Activate(instance, isWhole);
}

// The unit points are dropped along with the beam's own, so an ended effect keeps no hold on
// either model.
void IEffect::Beam::End() const {
  GiveToPool(instance);
  start = end = from = to = nullptr;
}

}  // namespace game
