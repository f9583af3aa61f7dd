/*
 * Serves an NPC's seats, its effects and the keywords of the chat. ModelStands collects the seat
 * transforms from the model, then has SitDownRecChange copy the record of who sits where into
 * mSitDownDataList. From there SetPlayerState gives each waiting unit a timer, and PlaySitAnimator
 * puts it on its seat. The same list tells CheckSitAble and GetSitDownIndex which seats are free.
 * Seat numbers start at 1, one more than the index in mSitPosList.
 */
#include "units/kinds/npcs/EventNpcObject.h"
#include "actions/animator/AnimatorComponent.h"
#include "app/events/ClientEventDefine.h"
#include "app/log/LogManager.h"
#include "app/objects/ScenePart.h"
#include "app/timing/TimerManager.h"
#include "engine/scene/SceneObject.h"
#include "net/messages/CustomHeader.h"
#include "session/commands/GameCommand.h"
#include "skills/effects/EffectManager.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "units/tables/BigWorldData.h"
#include "units/tables/NpcItem.h"

namespace game {

namespace {

const std::string kSeatRecord = "sit_down_rec";

}  // namespace

void EventNpcObject::CreateObject() {
  PATCHABLE(this);
  handleType = MirrorOf(*this).QueryPropInt("HandleType");
  NpcObject::CreateObject();
  if (int effect = FieldOr(npcConfigData(), &NpcItem::EventLoadEffect); effect > 0)
    EffectManager::Instance->PlayEffect(Position(), effect, Transform().Get(), true,
                                        {this, [this](SceneObject* go) {
                                           mLoadEffect = go;
                                           if (linkObj) SetLoadEffectState(false);  // carried away meanwhile
                                         }});
  mSubscriptions.Event(ClientEventDefine::DetectionRoleChat, {this, &EventNpcObject::TalkFontDetection});
}

void EventNpcObject::InstantiateComplete(SceneObject* go) {
  PATCHABLE(this, go);
  NpcObject::InstantiateComplete(go);
  // Without this bit mSitMaxNum keeps its 0, and ModelStands looks for no seats.
  if (handleType & ClientConstDefine::EVENT_NPC_HANDLE_CAN_SITDOWN) {
    mSitMaxNum = MirrorOf(*this).QueryPropInt("SitDownMax");
    mSubscriptions.Record(Ident(), kSeatRecord, this);
  }
}

void EventNpcObject::ModelStands() {
  constexpr int kMostSeats = 256;  // the number is the server's word
  mSitPosList.clear();
  // The names run from Pos1; a SitDownMax of 1000 stops at Pos256.
  for (int seat = 1; seat <= std::min(mSitMaxNum, kMostSeats); ++seat)
    if (engine::Transform* place = ModelChild(fmt::format("Pos{}", seat))) mSitPosList.push_back(place);
  NpcObject::ModelStands();
  // The record may have come before the model, when there was no seat to put anybody on, so it is
  // read again now.
  SitDownRecChange();
}

void EventNpcObject::DestroyObject() {
  PATCHABLE(this);
  if (mFireEffectObj) mFireEffectObj->Destroy();
  mFireEffectObj = nullptr;
  GiveToPool(mLoadEffect);
  NpcObject::DestroyObject();
}

void EventNpcObject::SetLoadEffectState(bool state) {
  PATCHABLE(this, state);
  if (!mLoadEffect) return;
  mLoadEffect->SetActive(state);
  mLoadEffect->GetTransform().SetPosition(Position());
}

void EventNpcObject::OnFireStateChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  const NpcItem* row = npcConfigData();
  if (!row) return;
  // The effect is asked for when the fire burns and none is held yet; after that it is only
  // switched on and off. A fire that is out with no effect yet also ends here, with a null object.
  if (mFireEffectObj || !mFireState) return Activate(mFireEffectObj, mFireState);
  if (row->FireEffect != 0)
    EffectManager::Instance->PlayEffect(this, this, Position(), row->FireEffect,
                                        {this, [this](SceneObject* go) { mFireEffectObj = go; }}, false);
}

void EventNpcObject::TalkFontDetection(const Value& talkText) {
  PATCHABLE(this, talkText);
  constexpr int kKeywordSaid = 8;
  const NpcItem* row = npcConfigData();
  if (!talkText || !(handleType & ClientConstDefine::EVENT_NPC_HANDLE_CAN_TALKDETECTION) || !row ||
      !row->TalkFontIds.IsThere())
    return;
  auto isNear = [&](const IUnitObject* unit) {
    return unit && distance(unit->Position(), Position()) <= row->SpringRange;
  };
  // A row with a ConcernFuncId also needs that unit near by and its object active, or the words
  // count for nothing.
  if (row->ConcernFuncId > 0) {
    IUnitObject* witness = UnitObjectManager::Instance->FindUnitObjectByConfigId(row->ConcernFuncId);
    if (!isNear(witness) || !witness->Transform() || !witness->GetSceneObject().IsActive()) return;
  }
  if (!isNear(UnitObjectManager::Role())) return;
  // Each keyword found is reported by itself, so a text with two of them sends two messages.
  for (const std::string& id : row->TalkFontIds)
    if (const TalkFontKey* keyword = BigWorldData::KeywordIn(talkText.AsText(), id))
      GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_GLOBAL_EVENT_NPC, kKeywordSaid, Ident(),
                              keyword->eventId);
}

int EventNpcObject::SitMaxNum() const {
  PATCHABLE(this);
  return mSitMaxNum;
}

int EventNpcObject::GetSitDownNum() const {
  PATCHABLE(this);
  return int(mSitDownDataList.size());
}

std::vector<Own<SitDownData>>& EventNpcObject::GetSitDownDataList() {
  PATCHABLE(this);
  return mSitDownDataList;
}

engine::Transform* EventNpcObject::Seat(int index) const {
  return index >= 1 && index <= int(mSitPosList.size()) ? mSitPosList[index - 1].Get() : nullptr;
}

// A seat faces away from the NPC's middle, forward or back.
Vector3 EventNpcObject::FrontOf(const engine::Transform& seat) const {
  // The sign of the local z decides the direction, its size the length: 0.8 looks along the NPC's
  // front, -0.8 along its back. The caller normalizes where length matters.
  return Rotation() * Vector3(0, 0, seat.LocalPosition().z);
}

float EventNpcObject::CheckSitAble() {
  PATCHABLE(this);
  RoleObject* role = UnitObjectManager::Role();
  // Cleared before the early return, so that GetSitDownIndex can't offer a seat from an earlier
  // search.
  mRoleCheckTrans = nullptr;
  float least = -1;
  const Ref row = npcConfigData();
  if (!role || !row) return least;
  for (int index = 1; index <= int(mSitPosList.size()); ++index) {
    engine::Transform* seat = Seat(index);
    if (!seat || JudgeSitPosState(index)) continue;
    float away = distance(seat->Position(), role->Position());
    // least starts at -1, which no distance is below, so the first seat in reach is taken by the
    // null test. With free seats at 3 and 2 and a range of 5, least goes from 3 to 2; of two
    // equally near seats the lower number stays.
    if (away <= row->SpringRange && (!mRoleCheckTrans || away < least)) mRoleCheckTrans = seat, least = away;
  }
  return least;
}

int EventNpcObject::GetSitDownIndex() const {
  PATCHABLE(this);
  int index = GetIndexByTransform(mRoleCheckTrans.Get());
  // The seat may have been taken since CheckSitAble chose it.
  return JudgeSitPosState(index) ? 0 : index;
}

engine::Transform* EventNpcObject::GetSitPosition() const {
  PATCHABLE(this);
  return nullptr;
}

int EventNpcObject::GetIndexByTransform(engine::Transform* seat) const {
  PATCHABLE(this, seat);
  auto found = std::ranges::find(mSitPosList, Ref(seat));
  return seat && found != mSitPosList.end() ? int(found - mSitPosList.begin()) + 1 : 0;
}

bool EventNpcObject::JudgeSitPosState(int index) const {
  PATCHABLE(this, index);
  return std::ranges::any_of(mSitDownDataList,
                             [&](const Own<SitDownData>& taken) { return taken->index == index; });
}

float EventNpcObject::GetEulerAngles(int index) const {
  PATCHABLE(this, index);
  engine::Transform* seat = Seat(index);
  // The yaw points against FrontOf, and is turned from degrees into radians: 90 gives about 1.57.
  return seat ? glm::radians(ToEuler(LookAlong(-FrontOf(*seat))).y) : -1;
}

void EventNpcObject::SitDownRecChange() {
  PATCHABLE(this);
  enum { kSeatColumn, kUnitColumn };
  const GameSceneObj& object = MirrorOf(*this);
  if (!object.FindRecord(kSeatRecord)) return;
  mSitDownDataList.clear();
  for (int row = 0; row < object.GetRecordRows(kSeatRecord); ++row) {
    SitDownData& taken = *mSitDownDataList.emplace_back(Make<SitDownData>());
    taken.index = object.QueryRecordInt(kSeatRecord, row, kSeatColumn);
    taken.sitObj = object.QueryRecordObject(kSeatRecord, row, kUnitColumn);
  }
  if (!mSitDownDataList.empty()) SetPlayerState();
}

void EventNpcObject::SetPlayerState() {
  PATCHABLE(this);
  constexpr float kSitDownDelay = 0.5f;
  // Walks a copy, so that a change to the list by one of the calls can't break the loop.
  for (const Own<SitDownData>& taken : std::vector(mSitDownDataList)) {
    IUnitObject* unit = UnitObjectManager::Instance->FindUnitObject(taken->sitObj);
    if (!unit || !unit->AnimatorComponent || unit->AnimatorComponent->isSitDown()) continue;
    if (!unit->WaitSitDown()) continue;
    // Named after the unit, so that each has a timer of its own; the name goes along as the first
    // argument, for PlaySitAnimator to remove it by.
    std::string timer = unit->Ident().ToString();
    TimerManager::Instance->AddOnceTimer(timer, kSitDownDelay, {this, &EventNpcObject::PlaySitAnimator},
                                         {timer, unit});
  }
}

void EventNpcObject::PlaySitAnimator(const ValueList& args) {
  PATCHABLE(this, args);
  if (args.size() < 2) return;
  TimerManager::Instance->RemoveTimer(args[0].AsText());
  IUnitObject* unit = UnitIn(args[1]);
  if (!unit || !unit->AnimatorComponent) return;
  // A unit without a seat is logged and still sits down, where it stands; the wait flag is cleared
  // in either case, so SetPlayerState won't queue it again.
  if (!SetPlayerSitDown(*unit)) LogManager::LogError("Delay time sit chair error ");
  unit->SetWaitSitDown(false);
  unit->AnimatorComponent->SitDown();
  unit->mSitDownState = true;
  RaiseEvent(ClientEventDefine::WorldSitChairEvent, true);
}

bool EventNpcObject::SetPlayerSitDown(IUnitObject& unit) {
  PATCHABLE(this, unit);
  constexpr int kNoSeat = -1;
  auto taken = std::ranges::find(mSitDownDataList, unit.Ident(),
                                 [](const Own<SitDownData>& seat) { return seat->sitObj; });
  return taken != mSitDownDataList.end() && (*taken)->index != kNoSeat &&
         SetPlayerSitState((*taken)->index, &unit);
}

bool EventNpcObject::SetPlayerSitState(int index, IUnitObject* unit) {
  PATCHABLE(this, index, unit);
  constexpr float kBeforeSeat = 0.4f;  // the clip takes it back from there
  engine::Transform* seat = Seat(index);
  if (!seat || !unit || !unit->Transform() || !Transform()) return false;
  Vector3 front = FrontOf(*seat);
  // Normalized, so the 0.4 is the same distance however far the seat lies from the NPC's middle.
  unit->SetPosition(Transform()->PointToWorld(seat->LocalPosition()) + Normalized(front) * kBeforeSeat);
  unit->SetRotation(LookAlong(front));
  unit->mtargetRotation = unit->Rotation();  // which is how he stands up again, for the others too
  return true;
}

}  // namespace game
