/*
 * Swaps a player's body for a placeholder and starts the way back. Going to the placeholder waits
 * for a countdown of frames, while the real model is asked for at once. When the countdown ends,
 * LoadEmptyResModel takes the components away and gets the placeholder, and
 * InstantiateEmptyComplete makes it the unit's body.
 */
#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "resources/IResExtend.h"
#include "resources/PoolManager.h"
#include "resources/ResourcesDefine.h"
#include "units/kinds/PlayerObject.h"
#include "units/shared/Surroundings.h"

namespace game {

void PlayerObject::SetEmptyRes(bool empty) {
  PATCHABLE(this, empty);
  if (empty) {
    mEmptyResIndex = 0;
    mEmptyResChange = true;
    return;
  }
  // Without a transformation, OnResourceChange gets "0" and ChangeResource is false.
  const int64_t shape = MirrorOf(*this).QueryPropInt64("TransfigurationModel");  // as it has become meanwhile
  ChangeResource = shape != 0;
  OnResourceChange(std::to_string(shape));
}

void PlayerObject::OnEmptyResChange() {
  PATCHABLE(this);
  SetEmptyRes(IsEmptyRes());
}

void PlayerObject::CheckEmptyRes() {
  PATCHABLE(this);
}

void PlayerObject::CountDownToPlaceholder() {
  // Frames count here, not calls: at 2 frames a call, 60 are reached with the 30th. If IsEmptyRes
  // has turned false by then, the countdown ends without a load.
  if (!mEmptyResChange || (mEmptyResIndex += Time::UsualFramesPassed()) < mEmptyResMax) return;
  mEmptyResChange = false;
  mEmptyResIndex = 0;
  if (IsEmptyRes()) LoadEmptyResModel();
}

void PlayerObject::LoadEmptyResModel() {
  PATCHABLE(this);
  if (IsDestroyed) return;
  if (mAwaitsFirstModel) return LoadModel();  // which now takes the placeholder, and sets the unit up
  DestroyComponent(false);
  mRoleChangeModelList.clear();  // his next body has the shape of that time
  mRoleChangeModeling = false;
  std::string path = ResourcesDefine::GetCharacterRolePath(ResourcesDefine::mPlayerEmptyRes, "");
  // A model that is still loading must not arrive on top of the placeholder.
  mModelLoad.Cancel();
  if (SceneObject* placeholder = PoolManager::ParkedInstance(path))
    return InstantiateEmptyComplete(placeholder);
  mModelLoad.Load(this, &PlayerObject::LoadEmptyResModelComplete, path, IResExtend::Prefab, path);
}

void PlayerObject::LoadEmptyResModelComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  if (!IsDestroyed) InstantiateEmptyComplete(PoolManager::NewInstance(o, obj.AsText()));
}

void PlayerObject::InstantiateEmptyComplete(SceneObject* go) {
  PATCHABLE(this, go);
  if (!go) return;
  engine::Transform& model = go->GetTransform();
  Layer = go->Layer();
  if (auto* capsule = go->Get<CapsuleCollider>()) {
    capsule->SetRadius(0.25f);
    capsule->SetHeight(1.52f);
  }
  ModelObject = go;
  model.SetParent(Transform().Get());
  // Position and rotation are relative to the parent, so they are set after it.
  model.SetLocalPosition(Vector3(0));
  model.SetLocalRotation(kNoRotation);
  ShowIfSeen();

  // The points are looked up again in the new body, as the old ones belong to the body before. One
  // that is missing there becomes null.
  EmitTransform = model.FindChild("Emit");
  HitPoint = model.FindChild("Hitpoint");
  HeadPoint = model.FindChild("Headpoint");
  if (HeadPoint) HeadPointLocalPos = HeadPoint->LocalPosition();
  IsOperateLiftState();
  ModelStands();
}

}  // namespace game
