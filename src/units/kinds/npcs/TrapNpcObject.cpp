/*
 * Lets a trap report the player's role to the server. InstantiateComplete picks the kind by the
 * model's child nodes, and OnUpdate runs the matching check: a striking trap tests only between
 * its clip's start and end callbacks, an area trap tests until it hits and then rests. Both end in
 * CatchesRole, which measures the distance and sends the message.
 */
#include "units/kinds/npcs/TrapNpcObject.h"
#include "actions/receivers/AnimatorRecieverComponent.h"
#include "app/log/LogManager.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "net/messages/CustomHeader.h"
#include "session/commands/GameCommand.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

enum TrapKind { kHarmless, kStriking, kArea };

}  // namespace

void TrapNpcObject::CreateObject() {
  PATCHABLE(this);
  NpcObject::CreateObject();
}

void TrapNpcObject::InstantiateComplete(SceneObject* go) {
  PATCHABLE(this, go);
  NpcObject::InstantiateComplete(go);
  engine::Transform* spikes = ModelChild("dc");
  // A model with both nodes is a striking trap.
  mType = spikes ? kStriking : ModelChild("xz") ? kArea : kHarmless;
  if (mType != kHarmless) mRange = MirrorOf(*this).QueryPropFloat("TriggerRange");
  if (mRange == 0) LogManager::LogFight("这个陷阱的范围是0啊老铁:", ConfigId());
  if (spikes) mComponent = spikes->GetSceneObject().Get<AnimatorRecieverComponent>();
  if (mComponent) {
    mComponent->mStartCallBack = {this, &TrapNpcObject::StartEvent};
    mComponent->mEndCallBack = {this, &TrapNpcObject::EndEvent};
  }
  AddMoveBase();
}

void TrapNpcObject::OnUpdate() {
  PATCHABLE(this);
  NpcObject::OnUpdate();
  if (mType == kStriking) CheckTrigger1();
  if (mType == kArea) CheckTrigger2();
}

void TrapNpcObject::DestroyObject() {
  PATCHABLE(this);
  NpcObject::DestroyObject();
}

void TrapNpcObject::StartEvent() {
  PATCHABLE(this);
  mCheckHurt = true;
}

void TrapNpcObject::EndEvent() {
  PATCHABLE(this);
  mCheckHurt = false;
}

void TrapNpcObject::CheckTrigger1() {
  PATCHABLE(this);
  // Closing the window after a hit keeps one strike from being sent every frame.
  if (mComponent && mCheckHurt && CatchesRole("send trap1:")) EndEvent();
}

void TrapNpcObject::CheckTrigger2() {
  PATCHABLE(this);
  constexpr int kRestFrames = 30;
  if (mTrigger2Check) {
    if (!CatchesRole("send trap2:")) return;
  } else if ((mTrigger2Index += Time::UsualFramesPassed()) <= kRestFrames) {
    return;
  }
  // Reached by a hit, which disarms, or by a finished rest, which arms: at one frame per update
  // the 31st update after a hit arms the trap and the 32nd tests again.
  mTrigger2Check = !mTrigger2Check;
  mTrigger2Index = 0;
}

bool TrapNpcObject::CatchesRole(const char* logText) {
  RoleObject* role = UnitObjectManager::Role();
  // A role exactly at mRange is still caught.
  if (!role || role->IsDead() || distance(role->Position(), Position()) > mRange) return false;
  GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_TRAP_EVENT, Ident());
  LogManager::LogFight(logText, Ident().ToString());
  return true;
}

}  // namespace game
