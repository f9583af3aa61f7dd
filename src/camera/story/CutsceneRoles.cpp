/*
 * Hooks into cutscenes at three moments, through static callbacks that Install sets. CastRole
 * chooses from a group's name which model plays it, ChooseRoleActions exchanges a track's
 * animations to suit the actor's job and sex, and RestoreGameLight registers the game camera's
 * light again after a stop. Models come from StoryPlayManager and the slots' looks from
 * CGMultipleRoleDataManager, so both must be filled before the groups are cast.
 */
#include "camera/story/CutsceneRoles.h"

#include "app/log/LogManager.h"
#include "camera/story/CGDataItem.h"
#include "camera/story/CGMultipleRoleDataManager.h"
#include "camera/story/StoryPlayManager.h"
#include "engine/core/text/Text.h"
#include "engine/cutscene/Cutscene.h"
#include "engine/cutscene/CutsceneClips.h"
#include "engine/cutscene/CutsceneGroup.h"
#include "engine/render/Camera.h"
#include "render/lights/CelShadingLight.h"
#include "resources/IResExtend.h"
#include "resources/IResManager.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

namespace {

constexpr const char* kOwnRoleGroup = "CGRole";

bool IsSwornGroup(const std::string& name) {
  return name.find("Sworn") != name.npos;
}

// "Sworn_2" gives "2"; "Sworn" and "Sworn_2_b" give nothing, as there must be exactly two parts.
std::optional<std::string> SlotOfGroup(const std::string& name) {
  std::vector<std::string_view> parts = Split(name, '_');
  return parts.size() == 2 ? std::optional(std::string(parts[1])) : std::nullopt;
}

// A slot without a model leaves the group its authored actor.
CutsceneGroup::Casting CastRole(CutsceneGroup& group) {
  const std::string& name = group.GetSceneObject().Name();
  if (name == kOwnRoleGroup && UnitObjectManager::RoleData()) {
    CutsceneRoles::SetModelData(group, "0");
  } else if (IsSwornGroup(name) && UnitObjectManager::Instance) {
    std::optional<std::string> slot = SlotOfGroup(name);
    // Without a slot number there is no model to look for, so the question about originalActor
    // below is passed over.
    if (!slot) return CutsceneGroup::Casting::AsIs;
    CutsceneRoles::SetModelData(group, *slot);
  }
  // SetModelData fills originalActor together with the actor, so a group that got a model is
  // Given.
  return group.originalActor ? CutsceneGroup::Casting::Given : CutsceneGroup::Casting::Copy;
}

void ExchangeAnimations(AnimatorTrack& track, int job, int sex) {
  for (AnimateClip* clip : track.GetSceneObject().GetAll<AnimateClip>()) {
    // The path below is built from the animation's name, so a clip without one keeps what it has.
    if (!clip->animation || clip->animation->Name().empty()) continue;
    // Until the load arrives, and if it brings no AnimationClip, the clip keeps its authored
    // animation.
    auto exchange = [clip](const Own<Object>& o, const Value&) {
      if (auto* own = dynamic_cast<AnimationClip*>(o.Get())) clip->animation = Own<AnimationClip>(own);
    };
    // For job 1 and sex 2, "a/b/run" becomes "Cutscene/Cutscene_Actions/Role/12/run".
    IResManager::Instance->LoadAsset(fmt::format("Cutscene/Cutscene_Actions/Role/{}{}/{}", job, sex,
                                                 Split(clip->animation->Name(), '/').back()),
                                     {clip, exchange}, {}, IResExtend::Anim, false, false);
  }
}

void ChooseRoleActions(AnimatorTrack& track) {
  const std::string& name = track.Group()->GetSceneObject().Name();
  if (name == kOwnRoleGroup) {
    // The own role's job and sex come from the living unit, those of the other slots from their
    // stored looks.
    if (RoleObject* role = UnitObjectManager::Role()) ExchangeAnimations(track, role->Job, role->Sex);
  } else if (std::optional<std::string> slot = SlotOfGroup(name); slot && IsSwornGroup(name)) {
    if (auto* look = CGMultipleRoleDataManager::GetUIData(CGMultipleRoleDataManager::kKey + *slot))
      CutsceneRoles::SetPlayerAction(track, look->job, look->sex);
  }
}

// A cutscene may have brought a light of its own.
void RestoreGameLight() {
  SceneObject* camera = SceneObject::FindWithTag("MainCamera");
  if (!camera || !camera->Get<Camera>()) return LogManager::LogError("MainCamera is missing");
  if (Transform* light = camera->GetTransform().FindChild("CelShadingLight"))
    CelShadingLight::RegisterActiveLight(&light->GetSceneObject().GetOrAdd<CelShadingLight>());
}

}  // namespace

void CutsceneRoles::Install() {
  // These are assignments, so installing again doesn't run the functions twice.
  CutsceneGroup::onCasting = CastRole;
  AnimatorTrack::onPrepare = ChooseRoleActions;
  Cutscene::onAnyStopped = RestoreGameLight;
}

void CutsceneRoles::SetModelData(CutsceneGroup& group, const std::string& index) {
  PATCHABLE(group, index);
  CGDataItem* item =
      StoryPlayManager::Instance ? StoryPlayManager::Instance->GetCGModle(CGDataItem::kKey + index) : nullptr;
  // A model that hasn't arrived leaves the group untouched; the three fields below change together
  // or not at all.
  if (!item || !item->modle) return;
  group.actor = item->modle;
  group.originalActor = item->originalModle;
  group.costume = item->avatar;
}

void CutsceneRoles::SetPlayerAction(AnimatorTrack& track, int job, int sex) {
  PATCHABLE(track, job, sex);
  ExchangeAnimations(track, job, sex);
}

}  // namespace game
