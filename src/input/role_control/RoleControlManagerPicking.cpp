/*
 * Finds the unit under a tap and tells the rest of the game about it by events; it also feeds the
 * role's place to the grass shader. RayCastUnit gives nearby enemies a collider, casts a ray
 * through all it meets, and lets NoteHit sort the hits into mRayNpc and mRayPlayer. The joined
 * list puts the NPC first, so an NPC wins over players in the same spot, and PickNpc chooses the
 * event by the NPC's kind. Update_InteractiveGrass is independent of taps and runs from the frame
 * update.
 */
#include "engine/render/materials/ShaderValues.h"

#include "app/events/RaiseEvent.h"
#include "app/start/Main.h"
#include "engine/core/Lists.h"
#include "engine/core/math/Geometry.h"
#include "engine/input/Pointer.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/render/Camera.h"
#include "engine/render/materials/Shader.h"
#include "engine/render/materials/ShaderProperty.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/scene/Transform.h"
#include "input/role_control/RoleControlManager.h"
#include "net/values/ObjID.h"
#include "render/quality/QualityCulling.h"
#include "ui/panels/GUIManager.h"
#include "units/base/IUnitObject.h"
#include "units/kinds/NpcObject.h"
#include "units/kinds/PlayerObject.h"
#include "units/kinds/RoleObject.h"
#include "units/kinds/npcs/GatherNpcObject.h"
#include "units/manager/UnitObjectManager.h"
#include "world/loading/SceneMode.h"
#include "world/modes/SwitchSceneManager.h"

namespace game {

namespace {

// QuestFlowNpc is absent on purpose of the test in NoteHit, which asks flowIsReach for that script
// in place of this list.
constexpr std::string_view kTappableScripts[] = {"FunctionNpc",
                                                 "VelishaTrialNpc",
                                                 "GeneralNpc",
                                                 "PatrolNpc",
                                                 "FoodNpc",
                                                 "QuestionNpc",
                                                 "MagicPracticeCollectNpc",
                                                 "HoldingWeddingNpc",
                                                 "SmokeNpc",
                                                 "EventNpc",
                                                 "Mounts",
                                                 "WorldWarCannon",
                                                 "WorldWarMounts",
                                                 "StatueNpc",
                                                 "WorldWarBattleNpc",
                                                 "ShadowNpc",
                                                 "SkillNpc",
                                                 "PartnerNpc",
                                                 "NinjaArenaNpc",
                                                 "LeiTaiFlagNpc",
                                                 "GroupPKNormalNpc",
                                                 "NewyearCjNpc",
                                                 "TowerRobotNpc",
                                                 "AdventureManualDelegaNpc",
                                                 "NormalNpc",
                                                 "NewYearBoss"};
constexpr std::string_view kEnemyScripts[] = {"NormalNpc", "SkillNpc", "NinjaArenaNpc", "NewYearBoss",
                                              "TowerRobotNpc"};
constexpr std::string_view kScriptsWithoutCollider[] = {"NormalNpc", "NinjaArenaNpc", "GroupPKNormalNpc",
                                                        "NewYearBoss"};
// In the frames of SetUnControl, so that steering pauses briefly after an NPC is tapped.
constexpr int kFramesAfterPick = 2;

}  // namespace

void RoleControlManager::RayCastUnit() {
  PATCHABLE(this);
  constexpr float kFarthest = 100;
  Camera* camera = Camera::Main();
  const SceneMode mode = SwitchSceneManager::sCurrentMode;
  if (!camera || mode == SceneMode::SmallBattPre || mode == SceneMode::SmallBattReal) return;
  // Has to come before the ray, or enemies without a collider of their own couldn't be hit.
  ChangeNormalNpcCollider(true);
  const Ray ray = camera->ScreenToRay(Pointer::Position());
  const std::vector<RayHit> hits = Physics::CastRayThrough(ray.origin, ray.direction, kFarthest, ~0u);
  // A ray that meets nothing leaves the lists of the previous tap as they were.
  if (hits.empty()) return;
  mRayNpc.clear();
  mRayPlayer.clear();
  for (const RayHit& hit : hits)
    if (hit.collider) NoteHit(hit.collider->GetSceneObject());
  // With one NPC and two players hit, this gives NPC, player, player: the first is the NPC, and
  // alone is false.
  mRayTotal = mRayNpc;
  mRayTotal.insert(mRayTotal.end(), mRayPlayer.begin(), mRayPlayer.end());
  if (mRayTotal.empty()) return;

  const ObjID first = mRayTotal.front();
  const bool alone = mRayTotal.size() == 1;
  // May find nothing, so the branches below test unit before they use it.
  IUnitObject* unit = UnitObjectManager::Instance->FindUnitObjectByIdent(first);
  // One hit, and not from mRayNpc. A statue can still be here, because NoteHit files those tagged
  // as players under mRayPlayer.
  if (alone && mRayNpc.empty()) {
    if (unit && unit->Script() == "StatueNpc") return RaiseEvent("ClickNpc", ToValue(unit));
    mShowOtherPlayerID = first;
    RaiseEvent("ShowOtherPlayerInfo", ToValue(first));
  } else if (unit && unit->AsNpc() && !GUIManager::Instance->HasView("TalkDialogPanel")) {
    PickNpc(*unit, alone);
    SetUnControl(kFramesAfterPick);
  } else if (alone) {
    // The single hit was an NPC, but it can't be found as one or a talk is already open. No event
    // is raised, yet steering still pauses.
    SetUnControl(kFramesAfterPick);
  } else if (unit && unit->AsPlayer()) {
    // Several players and no NPC: the first one hit is shown.
    mShowOtherPlayerID = first;
    RaiseEvent("ShowOtherPlayerInfo", ToValue(first));
  }
}

// A unit's collider is on its model, a child of its holder.
void RoleControlManager::NoteHit(SceneObject& object) {
  constexpr int kUntappableLayer = 20;
  Transform* parent = object.GetTransform().Parent();
  if (!parent || object.Layer() == kUntappableLayer) return;
  NpcObject* npc = parent->GetSceneObject().Get<NpcObject>();
  // An NPC without data is treated as no NPC, so the script tests below don't see it.
  if (npc && !npc->DataObject()) npc = nullptr;
  // The first NPC that passes is kept and later ones are skipped, so mRayNpc holds at most one.
  if (object.Tag() == "NPC" && npc && mRayNpc.empty()) {
    if (npc->Script() == "QuestFlowNpc" ? npc->flowIsReach
                                        : Contains(kTappableScripts, npc->Script()) && !npc->IsCopy)
      mRayNpc.push_back(npc->Ident());
  } else if (object.Tag() == "Player" && mRayPlayer.size() <= 1) {
    // The size is tested before adding: with one entry there is room for another object, with two
    // there is none.
    if (auto* player = parent->GetSceneObject().Get<PlayerObject>()) mRayPlayer.push_back(player->Ident());
    if (npc && npc->Script() == "StatueNpc") mRayPlayer.push_back(npc->Ident());
  }
}

void RoleControlManager::PickNpc(IUnitObject& npc, bool alone) {
  // The type is asked before the script, so a gathering NPC raises its own event whatever its
  // script is.
  if (dynamic_cast<GatherNpcObject*>(&npc)) {
    RaiseEvent("ClickFoodNpc", ToValue(&npc));
  } else if (npc.Script() == "PartnerNpc") {
    // A partner of the role's own team takes the tap without an event.
    if (!UnitObjectManager::Instance->IsTeam(mRole.Get(), &npc))
      RaiseEvent("SendRayCastEnemy", ToValue(&npc));
  } else if (Contains(kEnemyScripts, npc.Script()) || (alone && npc.Script() == "GroupPKNormalNpc")) {
    // GroupPKNormalNpc counts as an enemy just when it was the single hit; among several it falls
    // through to ClickNpc.
    RaiseEvent("SendRayCastEnemy", ToValue(&npc));
    // The added colliders have done their work once an enemy is picked. The other branches leave
    // them in place.
    ChangeNormalNpcCollider(false);
  } else {
    RaiseEvent("ClickNpc", ToValue(&npc));
  }
}

void RoleControlManager::ChangeNormalNpcCollider(bool isAdd) {
  PATCHABLE(this, isAdd);
  constexpr float kWithin = 15, kRadius = 0.5f;
  if (!mRole || !mRole->Transform()) return;
  for (const Ref<IUnitObject>& enemy : UnitObjectManager::Instance->GetEnemysInCircle(
           mRole.Get(), mRole->Position(), mRole->Transform()->Forward(), kWithin, 0, true, false)) {
    // The same filter serves adding and removing, so units with other scripts keep their colliders
    // untouched.
    if (!enemy || !enemy->ModelObject || !enemy->IsNpc || !Contains(kScriptsWithoutCollider, enemy->Script()))
      continue;
    SceneObject& model = *enemy->ModelObject;
    auto* capsule = model.Get<CapsuleCollider>();
    // A model that already has a capsule is neither changed nor marked. IsAddCollider thus tells
    // the capsules added here from the model's own.
    if (isAdd && !capsule) {
      capsule = &model.Add<CapsuleCollider>();
      enemy->IsAddCollider = true;
      // A model at scale 2 gets a radius of 0.5 / 2 = 0.25. Below scale 1 the divisor stays 1, so
      // the radius is at most 0.5.
      capsule->SetRadius(kRadius / std::max(model.GetTransform().LocalScale().x, 1.0f));
      capsule->SetCenter(kUp);
    } else if (!isAdd && enemy->npcConfigData() && std::exchange(enemy->IsAddCollider, false) && capsule) {
      // The mark is cleared in the test itself, even if the capsule has gone meanwhile, so a
      // second call destroys nothing.
      SceneObject::Destroy(*capsule);
    }
  }
}

void RoleControlManager::CheckOtherPlayerInfo() {
  PATCHABLE(this);
  // The ID is cleared even without a role; the target display is refreshed just when a player had
  // been picked.
  if (std::exchange(mShowOtherPlayerID, ObjID()) != ObjID() && mRole) mRole->SetLockTargetUI();
}

void RoleControlManager::Update_InteractiveGrass() {
  PATCHABLE(this);
  constexpr float kStrongest = 0.5f, kRise = 0.5f, kFade = -0.1f;  // the last two in a second
  if (QualityCulling::ShaderLOD::IsCelShadingTreeCulled() || !mRole) return;
  // Walking takes the strength from 0 to 0.5 in one second, and standing takes it back in five. A
  // moving frame of 0.1 s adds 0.05.
  influence_interactiveGrass =
      std::clamp(influence_interactiveGrass + float(Time::Delta()) * (mRole->IsMoving() ? kRise : kFade),
                 0.0f, kStrongest);
  // The ID is looked up once and kept, with -1 standing for not yet asked.
  if (playerWPosPropId_interactiveGrass == -1)
    playerWPosPropId_interactiveGrass = ShaderProperty::IdOf("_PlayerWPos_InteractiveGrass");
  // One global vector carries both values: the place in x, y and z, the strength in w.
  ShaderValues::Global().SetVector(playerWPosPropId_interactiveGrass,
                                   Vector4(mRole->Position(), influence_interactiveGrass));
}

}  // namespace game
