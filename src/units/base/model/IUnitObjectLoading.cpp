/*
 * Finds, loads and installs a unit's model, both the first one and each later change. LoadModel
 * leads to PlaceFirstModel, which binds the properties and starts the birth and drop effects;
 * LoadIUnitModel strips the old body first and leads to LoadIUnitModelComplete, which adds the
 * components again. Both look in the pool before they load, and both use mModelLoad, so a parked
 * model cancels a load that is still running. mAwaitsFirstModel lets a change that arrives before
 * the first model take over its part, and mRoleChangeModeling is cleared when a change has ended.
 */
#include "actions/gear/WeaponComponent.h"
#include "actions/movement/MoveComponent.h"
#include "app/events/ClientEventDefine.h"
#include "app/timing/TimerManager.h"
#include "app/tools/GameTools.h"
#include "config/game/GameData.h"
#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"
#include "features/character/FashionData.h"
#include "features/character/dressing/Mounter.h"
#include "features/character/dressing/WeaponAwatar.h"
#include "features/partners/PartnerData.h"
#include "render/effects/NcResume.h"
#include "resources/IResExtend.h"
#include "resources/PoolManager.h"
#include "resources/ResourcesDefine.h"
#include "session/mirror/GameSceneObj.h"
#include "skills/tables/ChangeRoleData.h"
#include "skills/tables/SkillData.h"
#include "units/base/IUnitObject.h"
#include "units/kinds/NpcObject.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "units/tables/FuncNpcData.h"
#include "units/tables/NpcData.h"
#include "world/drops/DropJumpOut.h"

namespace game {

static void NarrowBody(SceneObject& model) {
  constexpr float kRadius = 0.25f, kHeight = 1.52f;
  CapsuleCollider* body = model.Get<CapsuleCollider>();
  if (!body) return;
  body->SetRadius(kRadius);
  body->SetHeight(kHeight);
}

std::string IUnitObject::GetResPath() {
  PATCHABLE(this);
  // The placeholder is chosen before any property is read, so an outfit or a transformation has no
  // say in it.
  if (AsPlayer() && mIsEmptyRes)
    return ResourcesDefine::GetCharacterRolePath(ResourcesDefine::mPlayerEmptyRes, "");
  int64_t transformation = mDataObject->QueryPropInt64("TransfigurationModel");
  Nullable<std::string> resource = mDataObject->QueryPropString("Resource");
  // A transformation overrules the plain resource: with Resource 1001 and TransfigurationModel
  // 2002 the model 2002 is loaded.
  if (transformation > 0) resource = std::to_string(transformation);
  std::string suit = GetFasionSuitPath(mDataObject->QueryPropInt("PartnerFashionID"));
  if (IsRoleOrPlayer()) return GetModelLoadPath(resource, transformation > 0, suit);
  return AsNpc() ? NpcModelPath(resource, suit, IsPartner(this) && NpcData::IsHighRes(mConfig)) : "";
}

std::string IUnitObject::GetModelLoadPath(const std::string& modelResource, bool InChangeModel,
                                          const std::string& suitPath) {
  PATCHABLE(this, modelResource, InChangeModel, suitPath);
  // Brings mFashionID up to date before it is read below. The result can be ignored, because a
  // load is already being prepared.
  UpdateFashionID();
  // A borrowed shape may wear a partner's suit, but not the unit's own outfit.
  if (InChangeModel) return ResourcesDefine::GetCharacterRolePath(modelResource, suitPath);
  FashionItem* outfit = mFashionID > 0 ? FashionData::GetFashionItem(mFashionID) : nullptr;
  // On the own body the outfit's model replaces the resource, and the resource is used only
  // without an outfit. The suit path is left out, since it belongs to a borrowed shape.
  return ResourcesDefine::GetCharacterRolePath(outfit ? outfit->ModelID : Nullable(modelResource), "");
}

std::string IUnitObject::GetFasionSuitPath(int fashionId) const {
  PATCHABLE(this, fashionId);
  return Mounter::SuitFolder(fashionId);
}

std::string IUnitObject::NpcModelPath(const std::string& resource, const std::string& suit,
                                      bool detailedPartner) {
  // The suit is a folder in front of the model: suit "s1" and resource "1001" give "s1/1001".
  std::string name = suit.empty() ? resource : suit + "/" + resource;
  if (IsPartner(this)) return ResourcesDefine::GetCharacterPartnerPath(detailedPartner) + name;
  // A statue shows a role's model, so its path is built in the role's folder and takes the suit as
  // a separate argument.
  if (Script() == GameDefine::NPC_SCRIPT::StatueNpc)
    return ResourcesDefine::GetCharacterRolePath(resource, suit);
  // The id in mConfig belongs to a different table for function NPCs, so the script decides which
  // one is asked.
  bool detailed = Script() == GameDefine::NPC_SCRIPT::FunctionNpc ? FuncNpcData::IsHighRes(mConfig)
                                                                  : NpcData::IsHighRes(mConfig);
  return ResourcesDefine::GetCharacterNpcPath(detailed) + name;
}

// The role's models are kept apart: they cast shadows and have components that no other unit wants.
std::string IUnitObject::PoolKey(const std::string& path) {
  return AsRole() ? "Role_" + path : path;
}

std::string IUnitObject::SwapTimer() const {
  // The ident gives each unit a timer of its own. OnPutOnClothes starts it and LoadIUnitModel
  // removes it, so both have to use this name.
  return "OnResourceChange_" + mIdent.ToString();
}

void IUnitObject::LoadModel() {
  PATCHABLE(this);
  std::string path = GetResPath();
  std::string key = PoolKey(path);
  if (IsDestroyed && PoolManager::Instance->InPool(key)) return;
  mAwaitsFirstModel = true;
  // Remembered for PlaceFirstModel, which compares it with the value at arrival.
  mAskedTransformation = mDataObject->QueryPropInt64("TransfigurationModel");
  if (SceneObject* parked = PoolManager::ParkedInstance(key)) {
    // A load from an earlier call must not deliver a second model after this one.
    mModelLoad.Cancel();
    if (parked->Get<NcResume>()) GameTools::ResumeEffect(parked->GetTransform());
    return PlaceFirstModel(*parked);
  }
  // The key travels with the request and comes back as obj, so that LoadModelComplete creates the
  // instance under the same pool name that was searched here. The role's model is not loaded
  // asynchronously.
  mModelLoad.Load(this, &IUnitObject::LoadModelComplete, path, IResExtend::Prefab, key, true,
                  /*async=*/!AsRole());
}

void IUnitObject::LoadModelComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  // The unit may have been destroyed while the model was loading; no instance is made then.
  SceneObject* model = IsDestroyed ? nullptr : PoolManager::NewInstance(o, obj.AsText());
  if (!model) return;
  PlaceFirstModel(*model);
  SetShadowCastingMode(ModelObject.Get());
}

void IUnitObject::PlaceFirstModel(SceneObject& model) {
  // Cleared before anything else, because OnModelChange below may start a change of model, which
  // must not be taken for the first one.
  mAwaitsFirstModel = false;
  InstantiateComplete(&model);
  ModelStands();
  // Nobody has followed the property while the model was on its way.
  if (mDataObject && mDataObject->QueryPropInt64("TransfigurationModel") != mAskedTransformation)
    OnModelChange("TransfigurationModel");
}

void IUnitObject::InstantiateComplete(SceneObject* go) {
  PATCHABLE(this, go);
  if (!go) return;
  Layer = go->Layer();
  GameTools::SetLayer(go->GetTransform(), Layer);  // its template may have left the body on another one
  NarrowBody(*go);
  SetCompleteInfo(*go, false);
  FindPoints(*go);
  // Made once and kept across scene loads, so a later model of the role finds it and adds no
  // second one.
  if (AsRole() && !mJoyLockGo) {
    mJoyLockGo = &SceneObject::Create("JoyLockGo");
    mJoyLockGo->GetTransform().SetPosition(Position());
    mJoyLockGo->GetTransform().SetRotation(Rotation());
    mJoyLockGo->SurviveSceneLoads();
  }
  // The steps below read or bind properties; without data the unit keeps just its layer, collider
  // and points.
  if (!mDataObject) return;

  if (AsNpc())
    BindPropManager::BindProp(mIdent, "StopAI", {this, &IUnitObject::OnStopAI}, false, mDataObject.Get());
  PlayBornEffect();
  StartDrop();
  OnDeadChange(nullptr);
  BindModelProperties();
  IsOperateLiftState();
  // Has to come before UpdateWeaponClothing, which without mWeaponAwatar stores the weapon's id
  // but puts nothing on.
  HandModelToWeapon(*go);
  UpdateWeaponClothing();
  ChangeOutline(!QualityIs(GameDefine::GameQuality::Low));
  ShowIfSeen();
}

void IUnitObject::SetCompleteInfo(SceneObject& go, bool changeRsource) {
  PATCHABLE(this, go, changeRsource);
  if (!mDataObject) return;
  // Set first, because the lookup of "Emit" and AddAnimator both work on the current model.
  ModelObject = &go;
  mModelParked = false;
  EmitTransform = ModelChild("Emit");
  AddAnimator();
  engine::Transform& place = go.GetTransform();
  place.SetParent(mTransform.Get(), false);
  // Places the model right on the unit, whatever position it had in the pool or in its template.
  place.SetLocalPosition(Vector3(0));
  place.SetLocalRotation(kNoRotation);

  Vector3 scale(mDataObject->QueryPropFloat("sx"), mDataObject->QueryPropFloat("sy"),
                mDataObject->QueryPropFloat("sz"));
  // All three values have to be positive: a scale of (1, 1, 0) is dropped as a whole, and the
  // model keeps the scale it has.
  if (scale.x > 0 && scale.y > 0 && scale.z > 0) {
    mServerScaled = true;
    SetScale(scale);
    // LoadIUnitModelComplete falls back on this when the new shape has no scale of its own.
    mChangeResourceScale = scale;
  }
  OnDeadChange(nullptr);
}

void IUnitObject::PlayBornEffect() {
  if (!IsNpcWith(NpcTrait::BornEffect) || !mNpcConfigData || mNpcConfigData->BornEffect == 0) return;
  // A unit that the manager already lists as born does not play the effect again, and it is played
  // at high quality only.
  if (UnitObjectManager::Instance->GetBornedUnitObject(mIdent) || !QualityIs(GameDefine::GameQuality::High))
    return;
  PlayEffectAt(*this, mNpcConfigData->BornEffect);
}

// Loot and wedding gifts jump from whoever drops them to the place where the server has them.
void IUnitObject::StartDrop() {
  constexpr float kPickRange = 1, kDelay = 2;
  bool isGift = Script() == GameDefine::NPC_SCRIPT::ItemDropsNpc;
  if (!isGift && Script() != GameDefine::NPC_SCRIPT::GroupPKGatherNpc) return;
  dropJumpOutCom = &GetSceneObject().Add<DropJumpOut>();
  dropJumpOutCom->SetDropType(isGift ? DorpNpcType::MarryItemDrop : DorpNpcType::P15V15Drop);
  // Taken before SetPosition moves the unit to its giver, or the jump would end where it starts.
  Vector3 landing = Position();
  UnitObjectManager& units = *UnitObjectManager::Instance;

  if (!isGift) {
    IUnitObject* master = units.FindUnitObject(mDataObject->QueryPropObject("MasterID"));
    // Without a known master there is no starting point, so the loot stays at its landing place
    // and does not jump.
    if (!master) return;
    SetPosition(master->Position());
    return dropJumpOutCom->SetData(landing, kPickRange, kDelay, true);
  }
  auto sendGift = [&](const char* setting) {
    IUnitObject* giver = units.FindUnitObjectByConfigId(GameTools::LongParse(GameData::GetGameData(setting)));
    // Only an NPC can play the action, but the giver is returned either way, as its position is
    // needed too.
    if (giver && giver->AsNpc()) giver->AsNpc()->PlayAction("SendGift");
    return giver;
  };
  // Both givers act, but only the first one's position is used as the start of the jump.
  sendGift("MarrySendGiftNpc2");
  if (IUnitObject* giver = sendGift("MarrySendGiftNpc1")) {
    SetPosition(giver->Position());
    dropJumpOutCom->SetMarryData(landing, kPickRange, kDelay, true);
  }
}

void IUnitObject::HandModelToWeapon(SceneObject& model) {
  if (!mWeaponAwatar) mWeaponAwatar = Make<WeaponAwatar>(this);
  mWeaponAwatar->SetModel(&model, uint8_t(Job));
}

void IUnitObject::LoadIUnitModel(const ValueList& args) {
  PATCHABLE(this, args);
  std::string resource = args.empty() ? "" : args[0].ToText();
  // Refused before anything is taken apart, so the unit keeps its present model. The flag has to
  // be cleared here as well, or it would go on reporting a change that never began.
  if (IsDestroyed || !mDataObject || resource.empty() || mIsEmptyRes) {
    mRoleChangeModeling = false;
    return;
  }
  // This load already uses the latest outfit, so a change that still waits on the timer would only
  // load the model a second time.
  TimerManager::Instance->RemoveTimer(SwapTimer(), true);
  // False keeps movement, buffs and HUD. From here until the new model arrives the unit has no
  // body, which is why other methods test ModelObject.
  DestroyComponent(false);

  // A shape that is a partner's wears that partner's outfit.
  game::ChangeRoleData* shape = SkillData::GetChangeRoleInfo(GameTools::LongParse(resource));
  int outfit = mDataObject->QueryPropInt("PartnerFashionID");
  // All three conditions have to hold. A shape with PartnerID 0 gets no suit whatever
  // PartnerFashionID says, and neither does a partner who lacks that outfit.
  bool wearsOutfit = shape && shape->PartnerID > 0 &&
                     FashionData::GetPartnerFashionCount(shape->PartnerID) > 0 &&
                     FashionData::CheckPartnerHaveFashion(shape->PartnerID, outfit);
  std::string suit = wearsOutfit ? GetFasionSuitPath(outfit) : "";
  std::string path = IsRoleOrPlayer() ? GetModelLoadPath(resource, ChangeResource, suit)
                     : AsNpc()
                         ? NpcModelPath(resource, suit, IsPartner(this) && PartnerData::IsHighRes(mConfig))
                         : "";

  std::string key = PoolKey(path);
  if (SceneObject* parked = PoolManager::ParkedInstance(key)) {
    mModelLoad.Cancel();
    return LoadIUnitModelComplete(parked, resource);
  }
  // The key is needed to create the instance and the resource to announce the change, so both
  // travel with the request.
  mModelLoad.Load(this, &IUnitObject::LoadIUnitModelChangeComplete, path, IResExtend::Prefab,
                  ValueList{key, resource});
}

void IUnitObject::LoadIUnitModelChangeComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  // The values come in the order in which LoadIUnitModel packed them: the key at 0, the resource
  // at 1.
  SceneObject* model = IsDestroyed || !o ? nullptr : PoolManager::NewInstance(o, obj.AsList().at(0).AsText());
  if (!model) {
    mRoleChangeModeling = false;  // the changes that wait behind it get their turn
    return;
  }
  LoadIUnitModelComplete(model, obj.AsList().at(1).AsText());
  // Done for new instances only; a parked model goes from LoadIUnitModel straight to
  // LoadIUnitModelComplete.
  SetShadowCastingMode(ModelObject.Get());
}

void IUnitObject::LoadIUnitModelComplete(SceneObject* go, const std::string& resource) {
  PATCHABLE(this, go, resource);
  if (!go || !mDataObject || IsDestroyed) return;
  if (mAwaitsFirstModel) {  // the swap has overtaken the first load
    mRoleChangeModeling = false;
    // The first model's steps, such as binding the properties, have not run yet, so they are done
    // now with this model instead of the steps for a change.
    return PlaceFirstModel(*go);
  }
  if (AsRole()) NarrowBody(*go);  // or the camera hides him; the others' shapes are to be tapped
  FindPoints(*go);
  SetCompleteInfo(*go, true);
  SetModelLayer();
  game::ChangeRoleData* shape = SkillData::GetChangeRoleInfo(GameTools::LongParse(ModelId));
  // Follows SetCompleteInfo, which may have set the server's scale, so that a shape with a scale
  // of its own wins. Without one the remembered server scale is used.
  SetScale(shape && shape->Scale != Vector3(0) ? shape->Scale : mChangeResourceScale);

  RoleObject* role = AsRole();
  if (role) {
    RaiseEvent(ClientEventDefine::Role_ChangeResource, resource);
    role->CheckSkillVisble = true;
  }
  if (IsRoleOrPlayer()) {
    if (mIsArrow) AddArrowAIMIKBase();
    // Needs ModelObject, which SetCompleteInfo has set; before that LoadJewelry would return at
    // once. A borrowed shape wears no jewelry.
    if (!ChangeResource && Job <= GameDefine::TempRoleJob) LoadJewelry();
  }
  AddAnimator();
  AddSkillBase();
  AddFightBase();
  // The movement component has stayed on the unit; this run sets its speed and listener again and
  // brings a climbing unit back into its hang.
  AddMoveBase();
  AddWeaponBase();
  AddFSMBase();
  AddLiveBase();
  if (AsNpc()) AddScriptAnimBase();
  if (role) {
    role->BindModelSkill(ModelId);
    AddAudioListener();
    AddAutoFightBase();
  }
  if (IsRoleOrPlayer() && !ChangeResource) AddAttachmentBase();
  ChangeModelState = false;
  if (Script() == GameDefine::NPC_SCRIPT::StatueNpc) ForceAction(*this, "NormalIdle");

  HandModelToWeapon(*go);
  // A model from the pool may still hold the weapon of its last use. It is removed in either case,
  // and a borrowed shape gets no other.
  mWeaponAwatar->ClearWeapon();
  if (!ChangeResource) mWeaponAwatar->PutOnSingleWeapon(mWeaponID);
  if (WeaponComponent) WeaponComponent->ChangeWeapon();
  if (role && MoveComponent) MoveComponent->SetmSpeed(mDataObject->QueryPropFloat("MoveSpeed"));
  ModelStands();
  ShowIfSeen();
  // Cleared only when the body is complete, so that the next change does not start on a half-built
  // one.
  mRoleChangeModeling = false;
  RaiseEvent(ClientEventDefine::BossLineRefrush, ToValue(mIdent));
}

}  // namespace game
