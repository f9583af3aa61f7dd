/*
 * Finds what the role can do with the NPCs around it and announces the result by events.
 * FindCarryUnitObject runs over the units and keeps the nearest NPC that offers an action, and a
 * gift that competes with it. Whether an NPC offers one depends on its kind: talking, patrolling
 * and event NPCs each have their own check, and distance counts for all of them. A scan that finds
 * nothing is announced too, so that listeners can clear what they showed.
 */
#include "actions/animator/AnimatorComponent.h"
#include "app/events/ClientEventDefine.h"
#include "features/partners/PartnerInfo.h"
#include "session/containers/ViewPortManager.h"
#include "ui/panels/GUIManager.h"
#include "units/kinds/RoleObject.h"
#include "units/kinds/local/PatrolNpcObject.h"
#include "units/kinds/npcs/EventNpcObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/manager/UnitScan.h"
#include "units/shared/Surroundings.h"
#include "units/tables/FuncNpcData.h"
#include "units/tables/NpcData.h"

namespace game {

namespace {

constexpr float kShareOfReach = 0.9f;  // so that the server, too, finds the role in reach

bool IsTalkKind(IUnitObject& unit) {
  return unit.Script() == GameDefine::NPC_SCRIPT::FunctionNpc ||
         unit.Script() == GameDefine::NPC_SCRIPT::HoldingWeddingNpc;
}

bool OffersAction(UnitObjectManager& manager, IUnitObject& npc, float away) {
  // The talk check measures the distance itself, with its own margin, so away isn't used for these
  // kinds.
  if (IsTalkKind(npc)) return manager.CheckCanTalkNpc(npc);
  bool patrols = dynamic_cast<PatrolNpcObject*>(&npc);
  if (!patrols && !dynamic_cast<EventNpcObject*>(&npc)) return false;
  const NpcItem* row = npc.npcConfigData();
  // Only SpringRange is scaled: 5 becomes 4.5, which is the whole reach if DoubleTestRange is
  // smaller, and otherwise the inner edge of a ring.
  return row && manager.CheckDistance(away, kShareOfReach * row->SpringRange, row->DoubleTestRange) &&
         (patrols ? manager.HandNpcCheck(npc) : manager.EventNpcCheck(&npc));
}

}  // namespace

void UnitObjectManager::FindCarryUnitObject() {
  PATCHABLE(this);
  RoleObject* role = mRoleObject.Get();
  AnimatorComponent* animator = role ? role->AnimatorComponent.Get() : nullptr;
  // Leaves without raising an event, unlike a busy role below, for whom the scan is skipped but
  // both events go out empty.
  if (!animator || animator->isCarryState() || animator->isSitDown()) return;
  bool busy = role->Occupations() & (IUnitObject::Embraces | IUnitObject::Drives) || role->ChangeModelState ||
              role->mIsFastRun || animator->isPutDown();

  // The two compete: a gift must be nearer than the NPC met before it, and no NPC after it counts.
  Ref<IUnitObject> nearest, gift;
  // Negative until something is found, so the first candidate always counts as nearer.
  float least = -1;
  // The order of the units matters. An NPC at 2 and then a gift at 3 announces the NPC alone; the
  // gift first announces the gift alone; an NPC at 2 and then a gift at 1 announces both.
  auto consider = [&](IUnitObject& unit) {
    if (!unit.AsNpc() || !unit.ModelObject || !unit.SelfVisible() || !IsPlaced(unit)) return;
    float away = distance(unit.Position(), role->Position());
    bool nearer = least < 0 || away < least;
    if (unit.Script() == GameDefine::NPC_SCRIPT::NewyearCjNpc) {
      const FunctionNpcItem* row = unit.FunctionNpcConfigData();
      if (row && CheckDistance(away, kShareOfReach * row->SpringRange, 0) && nearer)
        gift = &unit, least = away;
    } else if (OffersAction(*this, unit, away) && !gift && nearer) {
      nearest = &unit, least = away;
    }
  };
  if (!busy) ForEachUnit(consider);
  FindEventNpcEvent(bool(nearest), nearest.Get());
  RaiseEvent(ClientEventDefine::NewYearBigWorld, gift ? ToValue(gift->Ident()) : Value());
}

void UnitObjectManager::FindEventNpcEvent(bool flag, IUnitObject* unit) {
  PATCHABLE(this, flag, unit);
  // Nobody is sent as the zero identity, whereas the gift's event uses an empty value.
  if (!flag || !unit) return SendNullEventDataEvent(ClientEventDefine::FindEventNpcEvent);
  RaiseEvent(ClientEventDefine::FindEventNpcEvent, ToValue(unit->Ident()));
}

void UnitObjectManager::SendNullEventDataEvent(const std::string& eventName) {
  PATCHABLE(this, eventName);
  static const Value kNobody = ToValue(ObjID::zero);
  RaiseEvent(eventName, kNobody);
}

bool UnitObjectManager::CheckDistance(float dis, float springRange, float doubleRange) const {
  PATCHABLE(this, dis, springRange, doubleRange);
  // With springRange the larger, anything up to it is in reach: 4.5 and 0 accept 3. Otherwise the
  // two are the edges of a ring, both included: 2 and 5 accept 3 but not 1.
  return springRange > doubleRange ? dis <= springRange : springRange <= dis && dis <= doubleRange;
}

bool UnitObjectManager::CheckCanTalkNpc(IUnitObject& unit) {
  PATCHABLE(this, unit);
  constexpr float kMargin = 2;
  if (!mRoleObject || GUIManager::Instance->HasView(GameDefine::Panel_TalkDialog)) return false;
  const FunctionNpcItem* row = FuncNpcData::GetFunctionNpcItem(unit.ConfigId());
  // A SpringRange of 6 lets the role talk from 0 to 4 away. Below the margin the upper edge turns
  // negative, and only a distance of 0 passes.
  if (!row || row->ChatButton != 1 ||
      !CheckDistance(distance(unit.Position(), mRoleObject->Position()), 0, row->SpringRange - kMargin))
    return false;
  // Set on every NPC that passes, and not just on the one that turns out nearest.
  unit.mCheckNpcType = ClientConstDefine::CheckNpcType::Talk;
  return true;
}

bool UnitObjectManager::HandNpcCheck(IUnitObject& unit) const {
  PATCHABLE(this, unit);
  constexpr const char* kPartnerView = "6";
  if (unit.Script() != GameDefine::NPC_SCRIPT::PatrolNpc) return false;
  const ViewPortData::Items* partners = ViewPortManager::Instance->GetViewAllData(kPartnerView);
  if (!partners) return true;
  for (const auto& [place, item] : *partners) {
    if (!item) return false;
    // A partner already held is offered again only above star level 1; one that isn't held passes
    // at the end.
    if (item->itemId == unit.partnerId)
      return FieldOr(dynamic_cast<PartnerInfo*>(item.Get()), &PartnerInfo::starLevel) > 1;
  }
  return true;
}

bool UnitObjectManager::EventNpcCheck(IUnitObject* unit) {
  PATCHABLE(this, unit);
  using enum ClientConstDefine::NpcHandleType;
  constexpr int kWithoutButton = EVENT_NPC_HANDLE_CAN_CLICK | EVENT_NPC_HANDLE_CAN_TALKDETECTION;
  if (!unit) return false;
  if (FieldOr(NpcData::GetNpcItem(unit->ConfigId()), &NpcItem::canPlant) == 1) return true;
  // Keeps the low eight bits and takes out the two flags that need no button, so an NPC with only
  // those offers nothing.
  int offers = MirrorOf(*unit).QueryPropInt("HandleType") & 0xFF & ~kWithoutButton;
  if (offers == 0) return false;

  auto* npc = dynamic_cast<EventNpcObject*>(unit);
  if (offers & EVENT_NPC_HANDLE_CAN_GATHER && (GetAutoFight() || !npc || !npc->npcConfigData())) return false;
  // Being open to damage settles it before the tests for picking up, sitting and fire, but not
  // before a failed gathering test.
  if (offers & EVENT_NPC_HANDLE_CAN_BE_DAMAGE) return true;
  if (offers & EVENT_NPC_HANDLE_CAN_PICK_UP &&
      (GetAutoFight() || !MirrorOf(*unit).QueryPropObject("CarryObject").IsNull()))
    return false;
  if (offers & EVENT_NPC_HANDLE_CAN_SITDOWN)
    return !GetAutoFight() && npc && npc->GetSitDownNum() < npc->SitMaxNum() && npc->CheckSitAble() != -1;
  // Fire is offered only while no fire burns at the same spot; other flags that got this far are
  // accepted.
  return !(offers & EVENT_NPC_HANDLE_CAN_FIRE) || !FindFireNpc(*unit);
}

bool UnitObjectManager::FindFireNpc(IUnitObject& npc) const {
  PATCHABLE(this, npc);
  constexpr int64_t kFire = 69901032;
  constexpr float kSameSpot = 0.2f;
  return FirstUnit(*this, [&](IUnitObject& unit) {
    return unit.mConfig == kFire && IsPlaced(unit) && dynamic_cast<EventNpcObject*>(&unit) &&
           distance(unit.Position(), npc.Position()) < kSameSpot;
  });
}

}  // namespace game
