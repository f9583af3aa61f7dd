/*
 * Runs a load at once or after a wait, and holds the steps that viewers share for dressing a model
 * and mounting effects. RunOrDelay keeps a delayed load in mDelayCb, and OnFrame counts the time
 * and runs it. For a role, PreloadLook must come before ModelPath, because the path is asked of
 * the same mAvatar. Dress comes once the model exists.
 */
#include "features/character/viewer/ModelHolder.h"

#include "actions/receivers/AnimatorRecieverComponent.h"
#include "app/defines/GameDefine.h"
#include "app/tools/GameTools.h"
#include "engine/render/Layers.h"
#include "engine/scene/Time.h"
#include "features/character/dressing/FashionAvatarUtil.h"
#include "features/character/dressing/Mounter.h"
#include "features/character/viewer/ModelViewerRows.h"
#include "features/character/viewer/Staging.h"
#include "resources/ResourcesDefine.h"

namespace game {

ModelHolder::ModelHolder() : mAvatar(Make<FashionAvatarUtil>()) {}
ModelHolder::~ModelHolder() = default;

float ModelHolder::DelayTime() const {
  PATCHABLE(this);
  return mDelayTime;
}
void ModelHolder::SetDelayTime(float value) {
  PATCHABLE(this, value);
  mDelayTime = value;
}
SceneObject* ModelHolder::CloneObject() const {
  PATCHABLE(this);
  return mClone.Get();
}
void ModelHolder::SetCloneObject(SceneObject* value) {
  PATCHABLE(this, value);
  mClone = value;
}
AnimatorRecieverComponent* ModelHolder::Animtor() const {
  PATCHABLE(this);
  return mAnimtor.Get();
}
void ModelHolder::SetAnimtor(AnimatorRecieverComponent* value) {
  PATCHABLE(this, value);
  mAnimtor = value;
}

void ModelHolder::OnFrame() {
  PATCHABLE(this);
  if (!mDelay) return;
  mDeltaTime += float(Time::Delta());
  // The wait must be exceeded, not just reached: at 0.016 seconds a frame and a delay of 0.2, the
  // load runs in the 13th frame, at 0.208.
  if (mDeltaTime <= mDelayTime) return;
  // Cleared before the load runs, or a delayed load that it asks for would be cancelled here.
  mDelay = false;
  mDeltaTime = 0;
  VoidDelegate load = mDelayCb;  // which may have another one follow
  load();
}

void ModelHolder::RunOrDelay(bool delay, std::function<void()> load, float waited) {
  // With delay off this also calls off a load that waits: mDelayCb keeps it, but OnFrame no longer
  // gets that far.
  mDelay = delay;
  mDeltaTime = delay ? waited : 0;
  if (!delay) return load();
  mDelayCb = VoidDelegate(this, std::move(load));
}

void ModelHolder::PreloadLook(const std::string& modelID, int fashionID, const std::string& fashionParts,
                              const std::string& jewelryParts, uint8_t job) {
  mAvatar->PreloadData(modelID, fashionID, fashionParts, jewelryParts, job, GameDefine::LayerMask_ModelView,
                       0, 0);
}

std::string ModelHolder::ModelPath(const std::string& modelId, int modelType, const ModelViewerDataItem* row,
                                   int partnerFashion) const {
  bool detailed = row && row->IsHighRes;
  switch (modelType) {
    case kRole:
      return mAvatar->GetModelLoadPath();
    case kNpc:
      return ResourcesDefine::GetCharacterNpcPath(detailed) + modelId;
    case kPartner: {
      std::string suit = Mounter::SuitFolder(partnerFashion);
      // The slash is added only with a suit: "a" and model "b" end in "a/b", no suit in plain "b".
      return ResourcesDefine::GetCharacterPartnerPath(detailed) + (suit.empty() ? "" : suit + "/") + modelId;
    }
    case kWeapon:
      return ResourcesDefine::GetCharacterWeaponPath() + modelId;
    default:
      return "";
  }
}

void ModelHolder::Dress(SceneObject& model) {
  // The avatar must have its new model before LoadFashion is called on it.
  mAvatar->SetModel(&model);
  mAvatar->LoadFashion();
}

void ModelHolder::ParkPieces() {
  mAvatar->ClearJewelry();
  mAvatar->ClearWeapon();
}

int ModelHolder::ViewLayer() {
  // Stored in the member rather than just returned, since others read LayerName too.
  if (LayerName.empty()) LayerName = GameDefine::LayerMask_ModelView;
  return Layers::Number(LayerName);
}

void ModelHolder::MountEffect(SceneObject& effect, Transform* mount) {
  effect.GetTransform().SetParent(mount, false);
  Staging::Place(effect.GetTransform(), Vector3(0), Vector3(0), Vector3(1));
  // Called for its side effect: it fills an empty LayerName, which the next line needs.
  ViewLayer();
  Staging::PutOnLayer(effect, LayerName);
}

// Sets position and rotation only; unlike MountEffect it gives the effect no scale of its own.
void ModelHolder::MountEnchantment(SceneObject& effect, Transform& mount) {
  GameTools::SetLayer(effect.GetTransform(), ViewLayer());
  effect.GetTransform().SetParent(&mount, false);
  effect.GetTransform().SetLocalPosition(Vector3(0));
  effect.GetTransform().SetLocalRotation(kNoRotation);
}

}  // namespace game
