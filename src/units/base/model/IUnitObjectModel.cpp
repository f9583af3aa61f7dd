/*
 * Takes a unit's body away and sets what depends on the body: its layer, its shadow casting and
 * the pair of parabola distances. Parking strips the model of what belongs to this unit before the
 * pool gets it, and leaves a flag behind so that the unit still counts as having had a body.
 */
#include "app/objects/ScenePart.h"
#include "app/tools/GameTools.h"
#include "camera/addons/CameraPickManager.h"
#include "config/game/GameData.h"
#include "engine/audio/AudioSource.h"
#include "engine/render/Layers.h"
#include "engine/render/RenderQuality.h"
#include "engine/render/Renderer.h"
#include "engine/scene/SceneObject.h"
#include "features/character/dressing/WeaponAwatar.h"
#include "render/shadows/ShadowOcclusion.h"
#include "session/mirror/GameSceneObj.h"
#include "units/base/IUnitObject.h"
#include "units/shared/Surroundings.h"

namespace game {

// A parked body counts too, so a link can still complete while the model is in the pool.
bool IUnitObject::HasHadModel() const {
  return ModelObject || mModelParked;
}

engine::Transform* IUnitObject::ModelChild(std::string_view path) const {
  return ModelObject ? ModelObject->GetTransform().FindChild(path) : nullptr;
}

// Another unit may have the model the next moment, so nothing of this one stays on it or points into it.
void IUnitObject::ParkModel() {
  GiveToPool(mWillLoopEffect);
  if (CanGatherEffect) CanGatherEffect->DestroyNow();
  if (ShadowOcclusion::Instance) ShadowOcclusion::Instance->UndoShadowOcclusionMaterial(this);
  if (ModelObject) {
    CameraPickManager::OnExit(InstanceNumber());  // it isn't told when a body is switched off
    while (AudioListener* listener = ModelObject->Get<AudioListener>()) SceneObject::DestroyNow(*listener);
    if (mTransform) AttachTo(mSuperEffect, mTransform.Get());
    // Has to run while ModelObject is still set, because the look-at target is compared with the
    // model's transform.
    ForgetPoints();
    GiveToPool(ModelObject);
    mModelParked = true;
  }
  CollectQuickRunEffect();
  if (!mWeaponAwatar) return;
  mWeaponAwatar->ClearWeapon();
  mWeaponAwatar->mModel = nullptr;
}

void IUnitObject::SetModelLayer() {
  PATCHABLE(this);
  // An unseen unit is kept on the invisible layer, and setting another one here would bring it
  // back into view.
  if (!ModelObject || !IsSeen() || !(IsRoleOrPlayer() || AsNpc())) return;
  int layer = Layers::Number(AsNpc() ? GameDefine::LayerMask_Npc : GameDefine::LayerMask_Player);
  GameTools::SetLayer(ModelObject->GetTransform(), layer);
}

void IUnitObject::SetShadowCastingMode(SceneObject* go) {
  PATCHABLE(this, go);
  // With shadows off the role's renderers keep the setting they have. For other units the loop
  // below runs at each quality and switches casting off.
  if (!go || (AsRole() && RenderQuality::shadows == RenderQuality::Shadows::Off)) return;
  for (Renderer* renderer : go->GetAll<Renderer>(true)) renderer->castsShadows = AsRole();
}

void IUnitObject::SetParabolaDistanceData(const std::string& modelId) {
  PATCHABLE(this, modelId);
  if (AsNpc()) return;
  auto distances =
      ReadDelimited<std::vector<float>>(GameData::GetGameData("ParabolaDistance_" + modelId), ",");
  if (distances.empty()) return;
  // One number leaves the second distance at 0, and numbers after the second are dropped: "3.5"
  // gives 3.5 and 0. An empty list has returned above, so the former distances stay.
  distances.resize(2);
  mParabolaDistance1 = distances[0];
  mParabolaDistance2 = distances[1];
}

float IUnitObject::mParabolaDistance() const {
  PATCHABLE(this);
  int genre = mDataObject->QueryPropInt("SkillGenre");
  // Genres 0 and 1 take the first distance, and other values take the second.
  return genre == 0 || genre == 1 ? mParabolaDistance1 : mParabolaDistance2;
}

void IUnitObject::ChangeOutline(bool showOutline) {
  PATCHABLE(this, showOutline);
}
void IUnitObject::SetTalkIdleState(bool state) {
  PATCHABLE(this, state);
}

}  // namespace game
