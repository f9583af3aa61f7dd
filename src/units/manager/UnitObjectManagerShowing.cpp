/*
 * Decides which units are drawn in full and plays out the wreck that an event NPC leaves behind.
 * Players who matter to the role get their real model, while strangers compete for the places left
 * under the ScreenPlayer setting and otherwise get a placeholder. A wreck goes through a chain of
 * callbacks: the prefab is loaded, placed under a numbered name, left standing, faded and
 * destroyed. That name ties together its two timers and its entry in worldDestroyObj.
 */
#include "app/objects/ObjectIn.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/timing/TimerManager.h"
#include "engine/core/classes/Collection.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/materials/Material.h"
#include "engine/render/materials/Shader.h"
#include "engine/scene/SceneObject.h"
#include "render/quality/QualityManager.h"
#include "render/shadows/ShadowOcclusion.h"
#include "resources/IResExtend.h"
#include "resources/IResManager.h"
#include "resources/PoolManager.h"
#include "resources/ResourcesDefine.h"
#include "units/kinds/PlayerObject.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/manager/UnitScan.h"
#include "units/shared/Surroundings.h"
#include "units/tables/NpcData.h"

namespace game {

namespace {

constexpr float kWreckFadeSeconds = 0.5f;
constexpr const char* kWreckShader = "CelShading/CelShading_Cutout_Transparent";
const std::string kWreckTimer = "WorldDestroy", kWreckFadeTimer = "SetNpcModelAlpha";

bool MattersToRole(const IUnitObject& player) {
  return player.IsMyTeacherStudent() || player.IsMyLover() || player.IsMyComradeTeamGuid() ||
         player.IsMyEnemy() || player.IsMyPKEnemy() || player.IsMyTeam() || player.IsMyChaseTarget() ||
         player.IsLinked();
}

// Returns early when nothing changes, so that a repeated refresh doesn't set the same state again.
void ShowPlaceholder(PlayerObject& player, bool placeholder) {
  if (player.IsEmptyRes() == placeholder) return;
  player.SetIsEmptyRes(placeholder);
  player.SetEmptyRes(placeholder);
}

// Entries that aren't renderers, or are null, fail the cast and are skipped.
template <class Visit>
void ForEachRenderer(const Value& renderers, Visit visit) {
  for (const Value& entry : renderers.AsList())
    if (auto* renderer = dynamic_cast<Renderer*>(entry.AsObject().Get())) visit(*renderer);
}

}  // namespace

void UnitObjectManager::SetShowPlayer(bool show) {
  PATCHABLE(this, show);
  // The exchange stores the new value and yields the old one, so the units are walked only on a
  // real change, and with the flag already set.
  if (std::exchange(mShowPlayer, show) == show) return;
  ForEachUnit([&](IUnitObject& unit) {
    if (unit.AsPlayer()) unit.ShowIfSeen();
  });
}

bool UnitObjectManager::GetShowPlayer() const {
  PATCHABLE(this);
  return mShowPlayer;
}

void UnitObjectManager::SetShowUnit(bool show) {
  PATCHABLE(this, show);
  if (std::exchange(mShowUnit, show) == show) return;
  ForEachUnit([&](IUnitObject& unit) {
    if (!unit.IsDestroyed) unit.ShowIfSeen();
  });
}

bool UnitObjectManager::GetShowUnit() const {
  PATCHABLE(this);
  return mShowUnit;
}

// Decides for a unit that is being added. The count takes in the role and the players who matter
// but no strangers: with a limit of 10, the role and 9 friends make a new stranger a placeholder.
void UnitObjectManager::CheckAddObjIsEmptyRes(IUnitObject& unit) {
  PATCHABLE(this, unit);
  if (MattersToRole(unit)) return unit.SetIsEmptyRes(false);
  if (UnitObjectDic.empty()) return;
  Units sure = AllUnits(
      *this, [](IUnitObject& other) { return other.AsRole() || (other.AsPlayer() && MattersToRole(other)); });
  unit.SetIsEmptyRes(int(sure.size()) >= PlayerPrefsManager::Instance->ScreenPlayer());
}

// Works in two rounds, since the places left for strangers are known only when the role and all
// who matter have been counted.
void UnitObjectManager::FreshUnitEmptyRes() {
  PATCHABLE(this);
  int shown = 0;
  std::vector<Ref<PlayerObject>> strangers;
  ForEachUnit([&](IUnitObject& unit) {
    if (!unit.IsRoleOrPlayer() || !IsPlaced(unit)) return;
    PlayerObject* player = unit.AsPlayer();
    if (player && !MattersToRole(*player)) {
      strangers.push_back(player);
    } else {
      ++shown;
      if (player) ShowPlaceholder(*player, false);
    }
    if (player) player->ResumeHandstand();
  });
  // The counter rises with each living stranger. With a limit of 10 and 4 counted before, the
  // strangers met at 4 to 10 get their models and those from 11 on get placeholders. A stranger
  // that has gone takes no place.
  for (const Ref<PlayerObject>& stranger : strangers)
    if (stranger) ShowPlaceholder(*stranger, shown++ > PlayerPrefsManager::Instance->ScreenPlayer());
}

void UnitObjectManager::SetRemoveWorldNpc(IUnitObject& unit) {
  PATCHABLE(this, unit);
  if (unit.Script() != GameDefine::NPC_SCRIPT::EventNpc) return;
  int64_t configId = MirrorOf(unit).QueryPropInt64("ConfigID");
  const NpcItem* row = NpcData::GetNpcItem(configId);
  if (!row) return;
  // The position is taken now and travels with the load request, so that LoadModelComplete doesn't
  // need the unit.
  Vector3 at = unit.Position();
  if (!row->ResourceB.empty())
    IResManager::Instance->LoadAsset(
        ResourcesDefine::GetCharacterNpcPath(NpcData::IsHighRes(configId)) + row->ResourceB,
        {this, &UnitObjectManager::LoadModelComplete}, ValueList{at.x, at.y, at.z, row->BreakTime},
        IResExtend::Prefab, true, true);
  if (row->DeadEffect != 0) PlayEffectAt(unit, row->DeadEffect);
}

void UnitObjectManager::LoadModelComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  const bool isList = obj.GetKind() == Value::Kind::List || ObjectIn<Collection>(obj);
  // Expects the four values packed by SetRemoveWorldNpc: x, y, z and BreakTime. Anything else is
  // dropped before a wreck is made.
  if (!isList || obj.AsList().size() != 4) return;
  auto number = [&](int index) { return float(obj.AsList()[index].AsDouble()); };
  std::string name = std::to_string(destroyIndex);
  SceneObject* wreck = PoolManager::NewInstance(o, name);
  if (!wreck) return;
  wreck->GetTransform().SetPosition({number(0), number(1), number(2)});
  wreck->GetTransform().SetRotation(kNoRotation);

  ValueList renderers;
  for (MeshRenderer* renderer : wreck->GetAll<MeshRenderer>()) {
    // The shader is swapped as soon as the wreck appears, not when the fade starts.
    for (const Own<Material>& material : renderer->OwnMaterials())
      if (material) material->SetShader(Shader::Find(kWreckShader));
    // The renderers are handed on through the timers, which spares the fade a search through the
    // wreck in every step.
    renderers.push_back(renderer);
  }
  worldDestroyObj.push_back(wreck);
  // The fade is taken out of the total time: a BreakTime of 3 leaves the wreck standing for 2.5
  // seconds and fading for 0.5.
  TimerManager::Instance->AddOnceTimer(kWreckTimer + name, number(3) - kWreckFadeSeconds,
                                       {this, &UnitObjectManager::DestroyWorldNPC}, {name, renderers});
  if (ShadowOcclusion::Instance) ShadowOcclusion::Instance->SetShadowOcclusionMaterial(wreck);
  // Moved on only after a wreck was made, and after its name was used, so the next wreck gets a
  // different name.
  ++destroyIndex;
}

// Starts the fade rather than destroying anything; the wreck goes when SetNpcModelAlpha receives a
// count of 0. The arguments are passed on unchanged.
void UnitObjectManager::DestroyWorldNPC(const ValueList& args) {
  PATCHABLE(this, args);
  if (args.size() < 2) return;
  TimerManager::Instance->RemoveTimer(kWreckTimer + args[0].AsText());
  TimerManager::Instance->AddDelayTimer(kWreckFadeTimer + args[0].AsText(), kWreckFadeSeconds,
                                        {this, &UnitObjectManager::SetNpcModelAlpha}, args);
  ForEachRenderer(args[1], [](Renderer& renderer) { renderer.castsShadows = false; });
}

void UnitObjectManager::SetNpcModelAlpha(float count, const ValueList& args) {
  PATCHABLE(this, count, args);
  // Written as a negated comparison so that a NaN is turned away along with negative counts.
  if (args.size() < 2 || !(count >= 0) || !args[1]) return;
  ForEachRenderer(args[1], [&](Renderer& renderer) {
    // count itself is written as the alpha, to materials that have the property.
    for (const Own<Material>& material : renderer.OwnMaterials())
      if (material && material->Has("_Alpha")) material->SetFloat("_Alpha", count);
  });
  // The count of 0 is the end signal; until then the timer and the wreck have to stay.
  if (count != 0) return;
  std::string name = args[0].AsText();
  TimerManager::Instance->RemoveTimer(kWreckFadeTimer + name);
  // Removes the wreck of this name and, in the same go, entries whose object is already gone.
  // Wrecks with other names are still standing or fading and are kept.
  std::erase_if(worldDestroyObj, [&](const Ref<SceneObject>& wreck) {
    if (wreck && wreck->Name() != name) return false;
    if (wreck) wreck->Destroy();
    return true;
  });
}

void UnitObjectManager::ChangeCharacterOutline(const Value& arg) {
  PATCHABLE(this, arg);
  ForEachUnit([](IUnitObject& unit) {
    unit.ChangeOutline(FieldOr(QualityManager::Instance->mQualityInfo.Get(), &QualityInfo::mOutline));
  });
}

void UnitObjectManager::SetMarryParade(const ObjID& id) {
  PATCHABLE(this, id);
  MarryParadePlayerId = id;
}

ObjID UnitObjectManager::GetMarryParade() const {
  PATCHABLE(this);
  return MarryParadePlayerId;
}

// Counts the partners whose MasterID isn't the role's ident; without a role there is nobody to
// compare with and the result is 0.
int UnitObjectManager::GetOtherPartnerCount() const {
  PATCHABLE(this);
  if (!mRoleObject) return 0;
  auto isOthers = [&](IUnitObject& unit) {
    return IsPartner(&unit) && MirrorOf(unit).QueryPropObject("MasterID") != mRoleObject->Ident();
  };
  return int(AllUnits(*this, isOthers).size());
}

void UnitObjectManager::BossCameraShowPlayerAndRole(bool show) {
  PATCHABLE(this, show);
}

}  // namespace game
