/*
 * Puts a named tool model into the right hand of a role or player and takes it away again. Init
 * finds the hand, OnCreateLiveTool asks Mounting for a parked instance or a load, and
 * LoadLiveToolComplete finishes the load. Init must come first, since without the hand no tool is
 * made.
 */
#include "actions/gear/LiveComponent.h"

#include "actions/gear/Mounting.h"
#include "engine/render/RenderQuality.h"
#include "engine/render/SkinnedMeshRenderer.h"
#include "engine/scene/SceneObject.h"
#include "resources/ResourcesDefine.h"
#include "units/base/IUnitObject.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

const Vector3 kToolAngles{90, 0, 0};

}  // namespace

void LiveComponent::Init() {
  PATCHABLE(this);
  Transform* holder = GetTransform().Parent();
  auto* unit = holder ? holder->GetSceneObject().Get<IUnitObject>() : nullptr;
  if (unit && unit->IsRoleOrPlayer()) mLiveToolTrans = GetTransform().FindChild("Bip001 R Hand");
}

void LiveComponent::OnCreateLiveTool(const std::string& str) {
  PATCHABLE(this, str);
  if (str.empty() || str == "StopGather") return Clear();
  // A held tool is not swapped: another name is ignored until Clear has taken the first one away.
  if (mGoLiveTool || !mLiveToolTrans) return;
  Mounting::Fetch(mGoLiveTool, ResourcesDefine::mCharacterLiveToolPath + str, mLiveToolTrans.Get(),
                  {this, &LiveComponent::LoadLiveToolComplete}, kToolAngles);
}

// Runs for a loaded asset; a parked tool is already in place after Fetch. Both need the same
// angles, or they would sit differently in the hand.
void LiveComponent::LoadLiveToolComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  Transform* hand = Mounting::BoneOf(obj);
  SceneObject* tool = hand ? Mounting::Copy(o, hand, kToolAngles) : nullptr;
  if (!tool) return;
  mGoLiveTool = tool;
  if (RenderQuality::shadows == RenderQuality::Shadows::Off) return;
  if (auto* skin = tool->GetInChildren<SkinnedMeshRenderer>()) skin->castsShadows = true;
}

void LiveComponent::Clear() {
  PATCHABLE(this);
  GiveToPool(mGoLiveTool);
}

void LiveComponent::ClearActionToIdle() {
  PATCHABLE(this);
  Clear();
}

void LiveComponent::OnDestroyed() {
  PATCHABLE(this);
  mLiveToolTrans = nullptr;
}

}  // namespace game
