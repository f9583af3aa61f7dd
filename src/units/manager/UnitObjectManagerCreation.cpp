/*
 * Turns objects mirrored from the server into units in the scene, and takes them out again. AddObj
 * makes a holder, adds the component for the object's kind, fills and places it, creates it,
 * registers it in UnitObjectDic and then announces it; RemoveObj undoes this. CreateLocalNpcUnit
 * takes a similar path for NPCs the server does not know, writing their properties from the
 * tables. CopyANpcAndMoveHide makes a second body for an existing NPC and keeps it in
 * UnitObjectList. Throughout, identity, config and position must be set before CreateObject.
 */
#include "actions/fighting/FightComponent.h"
#include "app/events/ClientEventDefine.h"
#include "app/log/LogManager.h"
#include "app/objects/ScenePart.h"
#include "app/settings/GlobalData.h"
#include "engine/render/SkinnedMeshRenderer.h"
#include "engine/render/materials/Material.h"
#include "engine/render/materials/Shader.h"
#include "engine/scene/SceneObject.h"
#include "features/quests/QuestData.h"
#include "net/messages/CustomHeader.h"
#include "net/values/Var.h"
#include "net/values/VarType.h"
#include "session/commands/GameCommand.h"
#include "session/connection/NetManager.h"
#include "session/mirror/GameClient.h"
#include "session/mirror/GameScene.h"
#include "session/role/RoleSafeCallbackManager.h"
#include "skills/effects/EffectManager.h"
#include "units/base/VisualObjectManager.h"
#include "units/kinds/PlayerObject.h"
#include "units/kinds/RoleObject.h"
#include "units/kinds/local/MapItemNpcObject.h"
#include "units/kinds/local/PatrolNpcObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "units/tables/FuncNpcData.h"
#include "units/tables/NpcData.h"
#include "world/loading/GameSceneManager.h"
#include "world/loading/LoadingManager.h"

namespace game {

namespace {

// Inclusive: a role of level 14 is still a beginner, one of level 15 is not.
constexpr int kLastBeginnerLevel = 14;
constexpr int kRangeEffect = 65402018;
// The first half of the identity of each unit made by CreateLocalNpcUnit, which are therefore told
// apart by their serial alone.
constexpr uint32_t kClientIdent = 1;

bool IsBell(IUnitObject& unit) {
  GameScene* scene = SceneNow();
  return scene &&
         IsOneOf(SceneMode(scene->QueryPropInt("SceneType")),
                 {SceneMode::SmallBattPre, SceneMode::SmallBattReal}) &&
         unit.Script() == GameDefine::NPC_SCRIPT::EventNpc;
}

// The level limit is the constant above, whatever number the field's name carries. Without a role
// nothing is hidden, so an NPC that arrives before the role is not filtered.
bool IsHiddenFromBeginner(const RoleObject* role, int64_t configId) {
  return role && role->Level <= kLastBeginnerLevel &&
         FieldOr(NpcData::GetNpcItem(configId), &NpcItem::Level5Hide);
}

// Must come before the unit is placed, since positions are written through this transform. The
// index is the one by which VisualObjectManager deletes the holder.
void PutOnHolder(IUnitObject& unit, const VisualObject& holder) {
  unit.Index = holder.mIndex;
  unit.SetTransform(&holder.mVisualObject->GetTransform());
}

void TakeCamps(IUnitObject& player, const GameSceneObj& object) {
  player.SetgroupPKCampFlag(object.QueryPropByte("GroupPKCamp"));
  player.SetTeamPKCampFlag(object.QueryPropByte("TeamPKCamp"));
}

// The role's own height holds, unless the server has just found it again after a drop. That may have come in
// a fall, which is foretold to end below the ground.
void PlaceAsMirrored(IUnitObject& unit, const GameSceneObj& object) {
  // A climbing unit keeps the mirrored point, since moving it to the ground would take it off what
  // it climbs. Other units, apart from the role, are put on the ground below.
  Vector3 position{object.GetPosiX(), object.GetPosiY(), object.GetPosiZ()};
  if (!unit.QuickGetCompClimbing() && (!unit.AsRole() || GameSceneManager::mIsReconnect))
    position = unit.AsRole() ? NearestGround(position) : OnGround(position);
  // Kept equal to the transform's position, so both start from the same corrected point.
  unit.mClimbingPos = position;
  unit.Transform()->SetPosition(position);
  unit.RotateAroundY(object.GetOrient(), true);
}

void GiveRoleItsSkills(RoleObject& role, const GameSceneObj& object) {
  int64_t transformation = object.QueryPropInt64("TransfigurationModel");
  // 0 means no transformation: the skills then come from the object's own model. With 1 or more,
  // the id is passed on as text to select the change data instead.
  role.ChangeResource = transformation >= 1;
  if (role.ChangeResource) {
    role.SetChangeRoleData(std::to_string(transformation));
  } else {
    role.BindModelSkill(object.QueryPropString("Resource"));
    RaiseEvent(ClientEventDefine::CreateRole_ChangeResource, "");
  }
  role.CheckSkillVisble = true;
}

// The flag of the role's own duel, and the New Year's boss, show their range.
void MarkRange(IUnitObject& unit, const GameSceneObj& object, const RoleObject& role) {
  auto same = [](int64_t a, int64_t b) { return a == b && a != 0; };  // what is missing reads as 0
  // With a role guid of 7, a flag whose PKPlayerA or PKPlayerB is 7 is marked.
  bool marked = same(object.QueryPropInt64("PKPlayerA"), role.mRGuid) ||
                same(object.QueryPropInt64("PKPlayerB"), role.mRGuid) ||
                same(unit.ConfigId(), GlobalData::NewYearBossEffect());
  // An existing effect is only switched on or off here. Just a marked unit without one goes on to
  // play it, so a unit does not collect several.
  if (!marked || unit.mPkFlagEffect) return Activate(unit.mPkFlagEffect, marked);
  // Runs once the effect is there, or with null if there is none. Setting the unit as parent makes
  // the effect move along with it, and mPkFlagEffect lets RemoveObj destroy it.
  auto keep = [&unit](SceneObject* effect) {
    if (!effect) return;
    effect->GetTransform().SetParent(unit.Transform().Get());
    unit.mPkFlagEffect = effect;
    effect->SetActive(true);
  };
  EffectManager::Instance->PlayEffect(&unit, &unit, kRangeEffect, true, {&unit, keep}, -1);
}

// Any script without a class of its own falls back to LocalUnitObject.
IUnitObject& AddLocalKind(SceneObject& holder, const std::string& script) {
  if (script == GameDefine::NPC_SCRIPT::MapNpc) return holder.Add<MapItemNpcObject>();
  if (script == GameDefine::NPC_SCRIPT::PatrolNpc) return holder.Add<PatrolNpcObject>();
  return holder.Add<LocalUnitObject>();
}

// Writes what the server would have sent; false when no table knows the NPC.
bool DescribeLocalNpc(IUnitObject& unit, int64_t configId, const std::string& script) {
  using Script = GameDefine::NPC_SCRIPT;
  // Talking NPCs are looked up in the function table first and in the NPC table only if that has
  // no entry. Other scripts use the NPC table alone.
  bool talks = script == Script::QuestFlowNpc || script == Script::FunctionNpc;
  const FunctionNpcItem* function = talks ? FuncNpcData::GetFunctionNpcItem(configId) : nullptr;
  const NpcItem* row = function ? nullptr : NpcData::GetNpcItem(configId);
  if (!function && !row) return false;

  GameSceneObj& object = *unit.DataObject();
  object.UpdateProperty("Resource", Var(VarType::String, function ? function->Resource : row->Resource));
  object.UpdateProperty("ConfigID", Var(VarType::Int64, configId));
  // The comma drops the result of UpdateProperty and returns true. Talking NPCs end here without
  // an NpcType, and from here on row cannot be null, since only they can have a function entry.
  if (talks)
    return object.UpdateProperty("MoveSpeed",
                                 Var(VarType::Float, function ? function->MoveSpeed : row->RunSpeed)),
           true;
  // A patrol walks at PatrolSpeed, not at the RunSpeed used above, and is the only local kind to
  // take its collision size from the row.
  if (script == Script::PatrolNpc) {
    object.UpdateProperty("MoveSpeed", Var(VarType::Float, row->PatrolSpeed));
    unit.mCollisionSize = row->CollideRadius;
  }
  object.UpdateProperty("NpcType", Var(VarType::Int, int32_t(row->NpcType)));
  return true;
}

void LetFade(IUnitObject& copy) {
  std::vector<SkinnedMeshRenderer*> skins = copy.ModelObject->GetAll<SkinnedMeshRenderer>();
  // Must be read before the loop replaces the shaders. The first skin stands for the whole copy;
  // if it has no material, the shader already set on the copy stays.
  if (!skins.empty() && skins[0]->SharedMaterial())
    copy.shader = ShareOwnership(skins[0]->SharedMaterial()->GetShader());
  for (SkinnedMeshRenderer* skin : skins)
    for (const Own<Material>& material : skin->OwnMaterials())
      if (material) material->SetShader(Shader::Find("CelShading/CelShading_Cutout_Transparent"));
}

}  // namespace

void UnitObjectManager::AddObj(const ObjID& ident) {
  PATCHABLE(this, ident);
  const Own<GameClient> mirror(MirrorNow());
  // A second call for an identity that has a live unit does nothing.
  if (ident.IsNull() || !mirror || FindUnitObject(ident)) return;
  Own<GameSceneObj> object = ShareOwnership(mirror->GetSceneObj(ident));
  if (!object) return;
  int type = object->QueryPropInt("Type");
  int64_t configId = object->QueryPropInt64("ConfigID");
  // Without a resource there is no model to show, so the object is logged and skipped before a
  // holder is made.
  if (object->QueryPropString("Resource").empty())
    return LogManager::LogError("unit reource null:", configId, "  ", ident.ToString());

  bool isNpc = type == GameDefine::UnitObjectType_Npc;
  // IsHeldBack also records the NPC it holds back, whereas one hidden from a beginner leaves no
  // trace in that cache.
  if (isNpc && (IsHeldBack(ident, *object) || IsHiddenFromBeginner(mRoleObject.Get(), configId))) return;
  // The old role goes before AddUnitOfKind stores the new one in mRoleObject; the other way round,
  // the new role would be destroyed and the pointer cleared.
  if (type == GameDefine::UnitObjectType_Player && mirror->IsPlayer(ident) && mRoleObject) {
    mRoleObject->DestroyObject();
    mRoleObject = nullptr;
  }

  VisualObject* holder = VisualObjectManager::Instance->CreateVisualObject(Vector3(0), kNoRotation);
  if (!holder) return;
  IUnitObject* unit = AddUnitOfKind(*holder->mVisualObject, ident, *object);
  // No unit was made, for instance for another player while a level is loading, so the empty
  // holder is given back.
  if (!unit) return VisualObjectManager::Instance->DeleteVisualObject(holder->mIndex);
  PutOnHolder(*unit, *holder);
  // Data, identity, place and config all come before CreateObject, which builds the unit from what
  // it has been given.
  unit->SetDataObject(object);
  unit->SetIdent(ident);
  PlaceAsMirrored(*unit, *object);
  unit->SetConfigId(configId);
  if (unit->AsPlayer()) CheckAddObjIsEmptyRes(*unit);

  UnitObjectDic.erase(ident);  // a dead entry would keep its place in the order
  try {
    unit->CreateObject();
  } catch (...) {
    UnitObjectDic[ident] = unit;  // or nobody would ever end it, and free its holder
    throw;
  }
  Activate(unit->guideEffect, false);
  UnitObjectDic[ident] = unit;
  // Last, so that listeners can already find the unit in UnitObjectDic.
  Announce(*unit, *object);
}

// One that is in the cache already is being brought in by a quest.
bool UnitObjectManager::IsHeldBack(const ObjID& ident, GameSceneObj& npc) {
  int64_t configId = npc.QueryPropInt64("ConfigID");
  // The first call for a hidden NPC stores it and answers true; a second call for the same
  // identity finds the entry and lets it through. A quest that needs the NPC displayed overrides
  // both reasons for hiding below.
  if (mNotLoadCacheNpcList.contains(ident) || QuestData::NpcNeedDisplay(configId)) return false;
  if (npc.QueryPropInt("DefaultHide") != 1 && !QuestData::NpcNeedHide(configId)) return false;
  mNotLoadCacheNpcList[ident] = configId;
  return true;
}

// A null result means that no unit is wanted now, and the caller must then delete the holder.
IUnitObject* UnitObjectManager::AddUnitOfKind(SceneObject& holder, const ObjID& ident, GameSceneObj& object) {
  int type = object.QueryPropInt("Type");
  if (type == GameDefine::UnitObjectType_Player && Ref(MirrorNow())->IsPlayer(ident)) {
    RoleObject& role = holder.Add<RoleObject>();
    // Set before the event, so its listeners can reach the role. At that point it has neither a
    // position nor an entry in UnitObjectDic.
    mRoleObject = &role;
    TakeCamps(role, object);
    role.CheckSkillVisble = true;
    RaiseEvent(ClientEventDefine::AddObjRole);
    return &role;
  }
  // Stands after the role's branch on purpose: the role is made even while a level loads, all
  // others are refused.
  if (LoadingManager::Instance->IsLoadingLevel()) return nullptr;
  if (type == GameDefine::UnitObjectType_Npc) return AddNpcOfScript(holder, object.QueryPropString("Script"));
  if (type != GameDefine::UnitObjectType_Player) return nullptr;

  PlayerObject& player = holder.Add<PlayerObject>();
  // 0 stands for no role or no duel, and the test for more than 0 keeps it from matching a player
  // whose guid is missing and reads as 0 too.
  int64_t opponent = mRoleObject ? MirrorOf(*mRoleObject).QueryPropInt64("PKOpponent") : 0;
  if (opponent > 0 && opponent == object.QueryPropInt64("RGuid")) player.SetPKFlag(true);
  TakeCamps(player, object);
  return &player;
}

// All that follows from a unit's being registered.
void UnitObjectManager::Announce(IUnitObject& unit, GameSceneObj& object) {
  if (unit.AsPlayer()) {
    FreshUnitEmptyRes();
  } else if (RoleObject* role = unit.AsRole()) {
    GiveRoleItsSkills(*role, object);
    // Only the role ends a reconnect: an NPC may well come before it.
    if (NetManager::Instance) NetManager::Instance->ForgetVainCycles();
    // Reads and clears the flag in one step, so the reset runs once per reconnect. PlaceAsMirrored
    // needs the flag still set, which is why it is cleared only now, after the role has been
    // placed.
    if (std::exchange(GameSceneManager::mIsReconnect, false)) RoleSafeCallbackManager::Instance->SafeReset();
  } else {
    UpdateOneNpcTaskStatus(&unit);
    if (unit.Script() == GameDefine::NPC_SCRIPT::GatherNpc) CheckCanGather(&unit);
  }

  if (QuestData::IsNeedCreateEvent(unit.ConfigId()))
    GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_NPC_CREATED, unit.ConfigId());
  // The counterpart of the call with false in RemoveObj.
  addOrRemoveObj(&unit, true);
  if (IsBell(unit)) RaiseEvent(ClientEventDefine::LingdangNpcAdded, &unit);
  if (GameScene* scene = SceneNow();
      scene && SceneMode(scene->QueryPropInt("SceneType")) == SceneMode::KillStartScene)
    RaiseEvent(ClientEventDefine::KillStarCreatNPC);
  // The role's own arrival passes here too, as mRoleObject is set by then. A unit that came before
  // the role is not marked at this point.
  if (mRoleObject) MarkRange(unit, object, *mRoleObject);
}

void UnitObjectManager::RemoveObj(const ObjID& ident) {
  PATCHABLE(this, ident);
  // Done even when no unit exists, since a held back NPC has only this entry. If it stayed, the
  // next AddObj for the identity would take the NPC for one brought in by a quest and show it.
  mNotLoadCacheNpcList.erase(ident);
  Ref<IUnitObject> unit = FindUnitObject(ident);
  if (unit && IsBell(*unit)) RaiseEvent(ClientEventDefine::LingdangNpcRemove, unit.Get());
  if (unit) {
    // The death effect and the events need the unit intact, so they come before DestroyObject.
    if (unit->FightComponent && unit->IsDead()) unit->FightComponent->PlayDeadEffect();
    if (unit->mPkFlagEffect) unit->mPkFlagEffect->Destroy();
    addOrRemoveObj(unit.Get(), false);
  }
  // Erased before the unit is destroyed, so that nothing called during its destruction finds it by
  // its identity.
  UnitObjectDic.erase(ident);
  if (!unit) return;
  if (unit->AsPlayer()) mPlayersHaveLeft = true;
  unit->DestroyObject();
}

IUnitObject* UnitObjectManager::CreateLocalNpcUnit(int ident, int64_t configId, const std::string& script,
                                                   const Vector3& pos) {
  PATCHABLE(this, ident, configId, script, pos);
  // If serial 500 is taken, the loop tries 501 and so on until one is free; the final identity may
  // thus differ from the one asked for.
  ObjID identity(kClientIdent, uint32_t(ident));
  while (UnitObjectDic.contains(identity)) ++identity.m_nSerial;

  Own<VisualObject> holder = Make<VisualObject>();
  std::vector<Own<VisualObject>>& holders = VisualObjectManager::Instance->mClictCreatVisualObjects;
  // Drops holders whose scene object is gone. It has to run before the push, because the new
  // holder has no scene object yet and would be dropped as well.
  std::erase_if(holders, [](const Own<VisualObject>& other) { return !other->mVisualObject; });
  holders.push_back(holder);
  holder->mIndex = ++mClientCreatObjIndex;
  holder->mVisualObject = &SceneObject::Create(std::to_string(holder->mIndex), &GetTransform());
  IUnitObject& unit = AddLocalKind(*holder->mVisualObject, script);
  // The unit must exist first, since its description is written into its own data object. If no
  // table knows the NPC, its holder is deleted and the caller gets null.
  if (!DescribeLocalNpc(unit, configId, script)) {
    VisualObjectManager::Instance->DeleteVisualObject(holder->mIndex);
    return nullptr;
  }

  PutOnHolder(unit, *holder);
  unit.SetIdent(identity);
  unit.SetPosition(OnGround(pos));
  unit.SetConfigId(configId);
  unit.SetScript(script);
  unit.CreateObject();
  unit.IsNpc = true;
  unit.ShowModel(true, HiddenBy::Quest);
  // Registered directly, without Announce, so a local NPC triggers none of the events and quest
  // updates that follow a server unit.
  UnitObjectDic[identity] = &unit;
  return &unit;
}

bool UnitObjectManager::DestroyNpcUnit(IUnitObject* unit) {
  PATCHABLE(this, unit);
  if (!unit || !UnitObjectDic.contains(unit->Ident())) return false;
  // Copied first, because the unit should not be read once it has been destroyed.
  ObjID ident = unit->Ident();
  unit->DestroyObject();
  UnitObjectDic.erase(ident);
  return true;
}

IUnitObject* UnitObjectManager::CopyANpcAndMoveHide(IUnitObject* unit, const Vector3& pos) {
  PATCHABLE(this, unit, pos);
  if (!unit) return nullptr;
  const GameSceneObj& object = MirrorOf(*unit);
  if (object.QueryPropString("Resource").empty()) return nullptr;
  VisualObject* holder = VisualObjectManager::Instance->CreateVisualObject(Vector3(0), kNoRotation);
  if (!holder) return nullptr;
  // Only NPCs whose script carries the Copied trait go on. The holder exists already at this
  // point, so a refusal has to delete it.
  if (object.QueryPropInt("Type") != GameDefine::UnitObjectType_Npc ||
      !ScriptHas(unit->Script(), NpcTrait::Copied)) {
    VisualObjectManager::Instance->DeleteVisualObject(holder->mIndex);
    return nullptr;
  }

  IUnitObject& copy = *AddNpcOfScript(*holder->mVisualObject, unit->Script());
  PutOnHolder(copy, *holder);
  // The copy shares the source's data object instead of getting its own, so a property changed
  // there shows in both.
  copy.SetDataObject(unit->DataObject());
  copy.IsCopy = true;
  copy.CopyMovePos = pos;
  copy.SetIdent(unit->Ident());
  // A starting value only: LetFade replaces it when the copy's first skin has a material.
  copy.shader = unit->shader;
  copy.SetPosition(unit->Position());
  copy.SetConfigId(unit->ConfigId());  // a fighter without its row gets no model
  copy.CreateObject();
  copy.ShowModel(true, HiddenBy::Quest);  // which its source may have to heed
  if (copy.ModelObject) LetFade(copy);
  // The copy carries its source's identity, whose place in UnitObjectDic is the source's, so it is
  // kept in this list instead.
  UnitObjectList.push_back(&copy);
  return &copy;
}

}  // namespace game
