/*
 * Keeps the NPCs in view in step with the quests, along with the speech bubbles and gather effects
 * that go with them. A pass over the units brings back those a quest wants and sends off unwanted
 * ones, either hidden at once or by way of two timers, the first playing the "Quit" action and the
 * second hiding the model. mHideNpcList holds the NPCs on that timed way out, so that a leave can
 * be called off or cut short. The gather effect is copied from a template that a load callback has
 * to deliver first, and is then switched by the quest steps under way.
 */
#include "actions/animator/AnimatorComponent.h"
#include "app/timing/TimerManager.h"
#include "app/tools/GameTools.h"
#include "config/texts/TextData.h"
#include "engine/scene/SceneObject.h"
#include "features/quests/QuestCriteriaData.h"
#include "features/quests/QuestData.h"
#include "features/quests/QuestDataItem.h"
#include "net/values/VarList.h"
#include "units/kinds/RoleObject.h"
#include "units/kinds/npcs/EventNpcObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "units/tables/FuncNpcData.h"

namespace game {

namespace {

constexpr float kLeaveStepSeconds = 1;  // it stands for so long, and takes its leave for as long again
constexpr float kUntilHidden = -1;

// The ident in the name gives every NPC a timer of its own and lets StopLeaving find it again
// without a stored handle.
std::string QuitTimerOf(const IUnitObject& npc) {
  return "QuestNpcDelayQuitAction" + npc.Ident().ToString();
}

std::string HideTimerOf(const IUnitObject& npc) {
  return "QuestNpcDelayHide" + npc.Ident().ToString();
}

// Gives null for an empty list; both timer handlers return early on null.
IUnitObject* UnitOfTimer(const ValueList& args) {
  return args.empty() ? nullptr : UnitIn(args[0]);
}

// Looks at the layer of the first child alone, so a model without children counts as not talking.
bool IsInATalk(const SceneObject& model) {
  const Transform& root = model.GetTransform();
  return root.ChildCount() > 0 && root.Child(0).GetSceneObject().Layer() == GameDefine::LAYER_TALK;
}

// At once, or a leave that has begun in this very frame would go on.
void StopLeaving(const IUnitObject& npc) {
  TimerManager::Instance->RemoveTimer(QuitTimerOf(npc), true);
  TimerManager::Instance->RemoveTimer(HideTimerOf(npc), true);
}

// The timers go first, or a pending one would hide the NPC again after it was shown. Idle is
// forced because "Quit" may already be playing.
void BringBack(IUnitObject& npc) {
  StopLeaving(npc);
  if (npc.AnimatorComponent && !npc.AnimatorComponent->isIdle()) ForceIdle(npc);
  if (!npc.SelfVisible()) npc.ShowModel(true, HiddenBy::Quest);
}

void HideBubble(IUnitObject& unit) {
  unit.ShowSpeakUI(false, "", kUntilHidden);
}

// One step is enough, but it must meet all three conditions itself: it gathers, it is under way
// and it targets this NPC. Null steps and steps without a criterion are passed over.
bool AsksToGather(const QuestDataItem& quest, int64_t npc) {
  constexpr int kGathering = 10, kUnderWay = 1;
  return std::ranges::any_of(SubQuestList(quest.SubQuestList), [&](const Own<SubQuestDataItem>& step) {
    const QuestCriteriaItem* criterion =
        step ? QuestCriteriaData::GetQuestCriteriaItem(step->subTaskId) : nullptr;
    return criterion && int(criterion->CriteriaType) == kGathering && int(step->subTaskState) == kUnderWay &&
           criterion->TargetNpc == npc;
  });
}

}  // namespace

void UnitObjectManager::ShowAndHideNpcByQuest() {
  PATCHABLE(this);
  // Collected before anything is added, and erased from the cache last, so that on_add_object
  // doesn't run in the middle of a walk over that cache.
  std::vector<ObjID> broughtIn;
  for (const auto& [ident, configId] : tsl::ordered_map(mNotLoadCacheNpcList))
    if (QuestData::NpcNeedDisplay(configId)) broughtIn.push_back(ident);
  for (const ObjID& ident : broughtIn) {
    VarList event;
    event.AddObject(ident);
    on_add_object(event);
  }
  for (const ObjID& ident : broughtIn) mNotLoadCacheNpcList.erase(ident);

  ForEachUnit([&](IUnitObject& npc) {
    const GameSceneObj& object = MirrorOf(npc);
    // Units added just above are left alone in this pass, and so is a model that is in use for a
    // talk.
    if (!npc.ModelObject || Contains(broughtIn, npc.Ident()) || IsInATalk(*npc.ModelObject) ||
        object.QueryPropInt("Type") != GameDefine::UnitObjectType_Npc)
      return;
    int64_t configId = object.QueryPropInt64("ConfigID");
    if (QuestData::NpcNeedDisplay(configId)) {
      // Taken off the list as well, or CheckNpcDontQuitHide could still hide an NPC that is wanted
      // again.
      std::erase(mHideNpcList, Ref(&npc));
      return BringBack(npc);
    }
    // An NPC already hidden for a quest is skipped, so a repeated pass doesn't start a new leave
    // for it.
    if (!npc.IsHiddenBy(HiddenBy::Quest) && npc.AsNpc() && npc.AsNpc()->IsUnwanted()) LeaveOrHide(npc);
  });
}

// The slow way out needs a table row that allows it, a unit that is seen and a "Quit" action; if
// one of these is missing, the model is hidden at once. Otherwise it is hidden about 2 seconds
// after this call, 1 for each timer.
void UnitObjectManager::LeaveOrHide(IUnitObject& npc) {
  const FunctionNpcItem* row = FuncNpcData::GetFunctionNpcItem(MirrorOf(npc).QueryPropInt64("ConfigID"));
  if (!row || row->NotQuit == 1 || !npc.IsSeen() || !HasAction(npc, "Quit"))
    return npc.ShowModel(false, HiddenBy::Quest);
  mHideNpcList.push_back(&npc);
  TimerManager::Instance->AddOnceTimer(QuitTimerOf(npc), kLeaveStepSeconds,
                                       {this, &UnitObjectManager::OnTimerNpcQuit}, {&npc});
}

void UnitObjectManager::OnTimerNpcQuit(const ValueList& args) {
  PATCHABLE(this, args);
  IUnitObject* npc = UnitOfTimer(args);
  if (!npc) return;
  // The unit may have gone out of sight while the first timer ran; the action is then skipped and
  // the model hidden without the second wait.
  if (!npc->IsSeen()) return OnTimerNpcHide(args);
  ForceAction(*npc, "Quit");
  TimerManager::Instance->AddOnceTimer(HideTimerOf(*npc), kLeaveStepSeconds,
                                       {this, &UnitObjectManager::OnTimerNpcHide}, {npc});
}

void UnitObjectManager::OnTimerNpcHide(const ValueList& args) {
  PATCHABLE(this, args);
  IUnitObject* npc = UnitOfTimer(args);
  if (!npc) return;
  npc->ShowModel(false, HiddenBy::Quest);
  // Erases by value, so no entry for this NPC stays behind even if it was listed twice.
  std::erase(mHideNpcList, Ref(npc));
}

// Cuts short the leave of the NPCs whose model is Resource: they are hidden now and their timers
// dropped. Entries whose unit no longer exists are cleared out on the way.
void UnitObjectManager::CheckNpcDontQuitHide(const std::string& Resource) {
  PATCHABLE(this, Resource);
  // Runs backwards because erasing shifts the later entries. The test comes before the decrement,
  // so with 3 entries i is 2, 1, 0 and the unsigned index doesn't wrap.
  for (size_t i = mHideNpcList.size(); i-- > 0;) {
    // A copy rather than a reference into the list, since the entry is erased below and npc is
    // used after that.
    Ref<IUnitObject> npc = mHideNpcList.at(i);
    if (npc && npc->ModelId != Resource) continue;
    mHideNpcList.erase(mHideNpcList.begin() + i);
    if (!npc) continue;
    npc->ShowModel(false, HiddenBy::Quest);
    StopLeaving(*npc);
  }
}

void UnitObjectManager::HideAllSpeakAndEmoji() {
  PATCHABLE(this);
  ForEachUnit([](IUnitObject& unit) {
    HideBubble(unit);
    unit.ShowEmoji(false, "");
  });
}

// Does nothing but show, for all units with this configID; bubble is a key for the quest texts.
// HideNpcBubbel is the counterpart.
void UnitObjectManager::ShowAndHideNpcBubble(int64_t configID, const std::string& bubble) {
  PATCHABLE(this, configID, bubble);
  ForEachUnit([&](IUnitObject& unit) {
    if (unit.ConfigId() == configID) unit.ShowSpeakUI(true, TextData::GetQuestText(bubble), kUntilHidden);
  });
}

void UnitObjectManager::HideAllNpcBubble() {
  PATCHABLE(this);
  ForEachUnit(HideBubble);
}

void UnitObjectManager::HideNpcBubbel(int64_t npcId) {
  PATCHABLE(this, npcId);
  ForEachUnit([&](IUnitObject& unit) {
    if (unit.ConfigId() == npcId) HideBubble(unit);
  });
}

void UnitObjectManager::EventNpcEffectState(IUnitObject* unit, bool state) {
  PATCHABLE(this, unit, state);
  // The cast gives null for a null unit and for one of another kind, and both are ignored.
  if (auto* npc = dynamic_cast<EventNpcObject*>(unit)) npc->SetLoadEffectState(state);
}

void UnitObjectManager::OnLoadEnableCollectEffect(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  mEnableCollectObj = ShareOwnership(dynamic_cast<SceneObject*>(o.Get()));
}

void UnitObjectManager::CheckCanGather(IUnitObject* unit) {
  PATCHABLE(this, unit);
  if (!unit || !RoleData() || !unit->ModelObject || !unit->DataObject() ||
      unit->Script() != GameDefine::NPC_SCRIPT::GatherNpc)
    return;
  // Made once and then kept on the unit. Before the template has arrived the unit goes without,
  // and a later call makes up for it.
  if (!unit->CanGatherEffect) {
    if (!mEnableCollectObj) return;
    unit->CanGatherEffect = &SceneObject::Copy(*mEnableCollectObj, &unit->ModelObject->GetTransform());
    // Stays off until the quests have been looked at below.
    unit->CanGatherEffect->SetActive(false);
    GameTools::SetLayer(unit->CanGatherEffect->GetTransform(), unit->LayerNow());
  }
  std::vector<Own<QuestDataItem>> quests;
  std::vector<Own<SubQuestDataItem>> steps;
  QuestData::GetServerData(quests, steps);
  // Set on each call that gets here, so the effect also goes off once the last matching step is no
  // longer under way.
  unit->CanGatherEffect->SetActive(std::ranges::any_of(quests, [&](const Own<QuestDataItem>& quest) {
    return quest && AsksToGather(*quest, unit->ConfigId());
  }));
}

void UnitObjectManager::CheckAllViewNpcCanGather() {
  PATCHABLE(this);
  ForEachUnit([this](IUnitObject& unit) { CheckCanGather(&unit); });
}

}  // namespace game
