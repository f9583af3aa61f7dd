/*
 * Loads a role and an optional partner, dresses the role and puts both in place. LoadFashion drops
 * the old models, stores the new look here and in the avatar, and starts the loads, whose results
 * arrive in callbacks that clone them. OnModelLoaded does most of the work: it dresses the role,
 * sets up its animation, asks for the weapon's glow, reports the model and places it. Showing,
 * hiding and placing depend on mClone, so a partner that arrives first waits for the role.
 */
#include "features/character/creation/ModelViewCreate.h"

#include "app/defines/GameDefine.h"
#include "app/log/LogManager.h"
#include "app/objects/ScenePart.h"
#include "app/tools/GameTools.h"
#include "camera/CameraManager.h"
#include "camera/story/components/CGEventRecieverComponent.h"
#include "config/game/GameData.h"
#include "engine/core/text/Text.h"
#include "engine/render/Renderer.h"
#include "features/character/creation/CreateRoleAnimator.h"
#include "features/character/creation/CreateWeaponComponent.h"
#include "features/character/dressing/FashionAvatarUtil.h"
#include "features/character/dressing/WeaponGlow.h"
#include "features/character/viewer/Staging.h"
#include "features/items/ItemData.h"
#include "resources/IResExtend.h"
#include "resources/IResManager.h"

namespace game {

// `to` gets an animator even when `from` has none; its controller is then left as it was.
static Animator& CopyController(const Transform& from, SceneObject& to) {
  Animator& animator = to.GetOrAdd<Animator>();
  if (auto* original = from.GetSceneObject().Get<Animator>()) animator.SetController(original->Controller());
  return animator;
}

void ModelViewCreate::OnDisabled() {
  PATCHABLE(this);
  // The avatar lets go of its model here without destroying it, so mClone lives on until
  // DestroyModel discards it.
  mAvatar->Destroy();
}

void ModelViewCreate::OnDestroyed() {
  PATCHABLE(this);
  // Set before the teardown, so that a role or partner whose load ends later is not cloned into a
  // dead view.
  isDestroyed = true;
  // Brings back the units that OnModelLoaded hid. The manager may already be gone at this point.
  if (CameraManager::Instance) CameraManager::Instance->FashionShowAllUnit();
  DestroyModel();
}

void ModelViewCreate::LoadFashion(Transform* parent, const GameObjectDelegate& cb, const std::string& modelID,
                                  int job, int fashionID, const std::string& fashionParts,
                                  const std::string& jewelryParts, int64_t weaponId, int fmId, int weaponStar,
                                  int64_t partnerId, int partner_fashion) {
  PATCHABLE(this, parent, cb, modelID, job, fashionID, fashionParts, jewelryParts, weaponId, fmId, weaponStar,
            partnerId, partner_fashion);
  // Must come before PreloadData: it calls ClearFashion, which resets the outfit, job and model id
  // that PreloadData stores.
  DestroyModel();
  mOldfmID = fmId;
  mParentTrans = parent;
  mCompleteCb = cb;
  mOldWeaponID = weaponId;
  mWeaponStar = weaponStar;
  mJob = job;
  mPartnerId = partnerId;
  mAvatar->PreloadData(modelID, fashionID, fashionParts, jewelryParts, uint8_t(job),
                       GameDefine::LayerMask_Player, partnerId, partner_fashion);
  LoadModel(true);
}

void ModelViewCreate::LoadModel(bool delay) {
  PATCHABLE(this, delay);
  // After a direct call the previous model still exists; it stays hidden until OnModelLoaded
  // replaces it.
  HideModel();
  auto load = [this] {
    // The partner first: it is placed together with the role.
    if (std::string partner = mAvatar->GetCreatePartnerModelLoadPath(); !partner.empty())
      Staging::LoadNow(partner, {this, &ModelViewCreate::OnPartnerLoaded});
    Staging::LoadNow(mAvatar->GetCreateModelLoadPath(), {this, &ModelViewCreate::OnModelLoaded});
  };
  RunOrDelay(delay, load, kHeadStart);
}

void ModelViewCreate::OnPartnerLoaded(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  if (isDestroyed || !o) return;
  Staging::Discard(mPartnerClone);
  // The partner becomes a sibling of the role's parent and not its child, so moving that parent in
  // PlaceByJob does not drag the partner along.
  mPartnerClone = Staging::Instantiate(o, mParentTrans ? mParentTrans->Parent() : nullptr);
  Staging::KeepFullDetail(*mPartnerClone);
  // Has no effect while there is no role yet; OnModelLoaded then shows both.
  ShowModel();
}

void ModelViewCreate::OnModelLoaded(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  constexpr std::string_view kArcher = "10010002";
  // A failed load ends here, so mCompleteCb is not called for it.
  if (isDestroyed || !o) return;
  if (mClone) ParkPieces();
  Staging::Discard(mClone);
  mClone = Staging::Instantiate(o, mParentTrans.Get());
  // Removed at once, so that it is gone before CreateRoleAnimator, which takes the clips' events,
  // is added below.
  if (auto* receiver = mClone->Get<CGEventRecieverComponent>()) SceneObject::DestroyNow(*receiver);
  Staging::RemoveBodyCollider(*mClone);
  Staging::PutOnLayer(*mClone, GameDefine::LayerMask_Player, false);
  // The clone sits at zero below its parent, because PlaceByJob moves the parent and not the
  // clone.
  mClone->GetTransform().SetLocalPosition(Vector3(0));
  mClone->GetTransform().SetLocalAngles(Vector3(0));
  CameraManager::Instance->FashionHideAllUnit();

  Dress(*mClone);
  mAvatar->ClearWeapon();
  mAvatar->PutOnSingleWeapon(int(mOldWeaponID));
  // The id is searched for within the name, so a prefix or suffix on the clone's name does no
  // harm.
  if (mClone->Name().find(kArcher) != std::string::npos) mClone->Add<CreateWeaponComponent>();
  mClone->Add<CreateRoleAnimator>();
  Staging::KeepFullDetail(*mClone);
  TakeParentsAnimation();
  ShowModel();
  if (mOldWeaponID > 0) RequestGlow();
  // Runs before the placing: a position that the callback gives to the parent is overwritten when
  // the job has a complete setting.
  mCompleteCb(mClone.Get());
  PlaceByJob();
}

// Needed for each new clone, since the animator that the parent's CreateRoleAnimator held belonged
// to the model before.
void ModelViewCreate::TakeParentsAnimation() {
  if (!mParentTrans) return;
  Animator& animator = CopyController(*mParentTrans, *mClone);
  if (auto* director = mParentTrans->GetSceneObject().Get<CreateRoleAnimator>())
    director->mAnimator = &animator;
}

// An enchantment goes before the stars: with mOldfmID above 0 the stars are not looked at. Without
// one, exactly 9 stars give an effect, while 8 give none. The mount point travels with the request
// and comes back to OnGlowLoaded as `obj`.
void ModelViewCreate::RequestGlow() {
  constexpr int kGlowingStars = 9;
  auto request = [&](const std::string& path, const std::string& extend, GameDefine::ModelPoint point) {
    IResManager::Instance->LoadAsset(path, {this, &ModelViewCreate::OnGlowLoaded},
                                     GameDefine::GetModelPoint(mClone->GetTransform(), point), extend, true,
                                     false);
  };
  if (mOldfmID > 0) {
    std::string name = ItemData::GetEquipEffect(mOldWeaponID, mOldfmID, mJob);
    // A material replaces the one on the weapon itself, so it is sent to the weapon's point; an
    // effect is hung on the second point instead.
    if (WeaponGlow::IsMaterial(mOldfmID))
      return request(WeaponGlow::MaterialPath(name), IResExtend::Mat, GameDefine::ModelPoint_Bip001_Weapon);
    request(WeaponGlow::EffectPath(name), IResExtend::Prefab, GameDefine::ModelPoint_Bip001_Weapon2);
  } else if (mWeaponStar == kGlowingStars) {
    request(WeaponGlow::EffectPath(ItemData::GetEquipStarEffect(mOldWeaponID, mWeaponStar)),
            IResExtend::Prefab, GameDefine::ModelPoint_Bip001_Weapon);
  }
}

void ModelViewCreate::OnGlowLoaded(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  if (!o || !obj) return;
  auto& mount = obj.As<Transform>();
  // Tells the two kinds of glow apart: a prefab yields an object to mount, while a material yields
  // none and goes on to the cast below.
  if (SceneObject* effect = Staging::Instantiate(o)) return MountEnchantment(*effect, mount);
  auto* material = dynamic_cast<Material*>(o.Get());
  if (!material) return;
  if (auto* renderer = mount.GetSceneObject().Get<Renderer>()) renderer->SetSharedMaterial(Own(material));
  LogManager::LogError(mount.GetSceneObject().Name());
}

// Reads 18 numbers, 6 for each of 3 spots. The partner's spot is 1, so its position is numbers 6
// to 8 and its angles 9 to 11, counted from 0; a role alone starts at 12.
void ModelViewCreate::PlaceByJob() {
  constexpr int kGuideJob = 98, kGuidesPlacement = 5;
  // The setting has a position and angles for each of these.
  enum Spot : size_t { kRoleWithPartner, kPartnerSpot, kRoleAlone, kSpots };
  constexpr size_t kNumbersOfSpot = 6;
  std::string setting = GameData::GetCreateRolePR(mJob == kGuideJob ? kGuidesPlacement : mJob).value_or("");
  auto numbers = Split(setting, ',');
  // A job without a setting, or one with another count of numbers, leaves everything where it
  // stands.
  if (!mParentTrans || numbers.size() != kSpots * kNumbersOfSpot) return;

  std::vector<float> values;
  for (const auto& number : numbers) values.push_back(GameTools::FloatParse(std::string(number)));
  auto place = [&](Transform& node, Spot spot) {
    const float* of = &values[spot * kNumbersOfSpot];
    node.SetLocalPosition({of[0], of[1], of[2]});
    node.SetLocalAngles({of[3], of[4], of[5]});
  };
  place(*mParentTrans, mPartnerId > 0 ? kRoleWithPartner : kRoleAlone);
  // A partner that has not arrived by now is not placed later, as OnPartnerLoaded does no placing.
  if (mPartnerId > 0 && mPartnerClone) place(mPartnerClone->GetTransform(), kPartnerSpot);
}

void ModelViewCreate::ShowModel() {
  PATCHABLE(this);
  SetShown(true);
}
void ModelViewCreate::HideModel() {
  PATCHABLE(this);
  SetShown(false);
}

void ModelViewCreate::SetShown(bool shown) {
  // Without a role the partner is left as it is, too.
  if (!mClone) return;
  mClone->SetActive(shown);
  Activate(mPartnerClone, shown);
}

void ModelViewCreate::DestroyModel() {
  PATCHABLE(this);
  mDelay = false;
  // Comes before ClearFashion, which destroys the avatar's model together with whatever still
  // hangs on it.
  ParkPieces();
  mAvatar->ClearFashion();
  Staging::Discard(mClone);
  Staging::Discard(mPartnerClone);
}

void ModelViewCreate::UpdateJewelry(const std::string& parts) {
  PATCHABLE(this, parts);
  mAvatar->LoadJewelry(parts);
}

void ModelViewCreate::UpdateFashionColor(int fashionID, const std::string& parts,
                                         const std::string& modelID) {
  PATCHABLE(this, fashionID, parts, modelID);
  mAvatar->LoadFashionColor(fashionID, parts, modelID);
}

void ModelViewCreate::PutOnSingleJewelry(int jewelryID) {
  PATCHABLE(this, jewelryID);
  mAvatar->PutOnSingleJewelry(jewelryID);
}

// Types 1 and 2 look for a fixed node below the model and change nothing when it is missing; any
// other type, such as 0, takes the model's root.
void ModelViewCreate::SetWuqiComponent(Transform* t, int type) {
  PATCHABLE(this, t, type);
  constexpr int kLeftHand = 1, kBow = 2;
  if (!t || !mClone) return;
  Transform* node = &mClone->GetTransform();
  if (type == kLeftHand) node = node->FindChild("Bip001 L Hand/WQ/L_WQ_1");
  if (type == kBow) node = node->FindChild("Bip001/WQ");
  if (node) CopyController(*t, node->GetSceneObject());
}

void ModelViewCreate::ZoomIn() {
  PATCHABLE(this);
}
void ModelViewCreate::ZoomOut() {
  PATCHABLE(this);
}
void ModelViewCreate::RefreshSelfShadowObject(SceneObject* model, Camera* camera) {
  PATCHABLE(this, model, camera);
}

}  // namespace game
