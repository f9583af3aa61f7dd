/*
 * Plays escort stories as speech bubbles, row after row on timers, and takes an escort from its
 * arrival to its removal. PlayStoryBubble shows a row and sets timers for its end and its
 * successors; the ID of the first row travels with them, so that SetStoryFinish knows which chain
 * has been told. FlowNpcIsReach reports an arrival, and once the criterion's live escorts are all
 * there it either plays the reach stories or finishes at once. The removal itself is left to
 * TimerDestroyNpc, which CheckDestoryFlowNpc schedules.
 */
#include "actions/animator/AnimatorComponent.h"
#include "app/events/RaiseEvent.h"
#include "app/timing/TimerManager.h"
#include "camera/story/StoryData.h"
#include "config/RowIn.h"
#include "config/texts/TextData.h"
#include "engine/scene/SceneObject.h"
#include "features/quests/QuestCriteriaData.h"
#include "features/quests/QuestDataProvider.h"
#include "features/quests/escorts/QuestFlowNpcManager.h"
#include "features/quests/executor/QuestManager.h"
#include "features/quests/executor/QuestScenes.h"
#include "net/messages/CustomHeader.h"
#include "resources/ResourcesDefine.h"
#include "session/clock/TimeSyncManager.h"
#include "session/commands/GameCommand.h"
#include "skills/effects/EffectManager.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

constexpr int kSpokenStory = 2, kMimedStory = 5;  // StoryItem::Type
constexpr float kNoTimeLimit = -1;

void Teleport(IUnitObject& speaker) {
  constexpr float kSeconds = 3;
  speaker.StopAutoMove(false, false);
  if (speaker.AnimatorComponent) speaker.AnimatorComponent->PlayCS();
  if (speaker.ModelObject)
    EffectManager::Instance->PlayEffect(
        &speaker, &speaker, &speaker.ModelObject->GetTransform(), Vector3(0), false, false,
        ResourcesDefine::GetCommonEffectPath() + "E_Common_chuansong",
        /*loop*/ false, nullptr, 0, kSeconds, 0, false, false, false, -1, false);
  speaker.SetIsTransfer(true);
}

}  // namespace

void QuestFlowNpcManager::PlayStories(const std::vector<int>& stories, StoryKind kind, int64_t criteriaID) {
  for (int story : stories) PlayStoryBubble(story, kind, criteriaID, true, story);
}

void QuestFlowNpcManager::PlayStoryBubble(int storyID, int inStoryType, int64_t criteriaID, bool isFirst,
                                          int firstStoryID) {
  PATCHABLE(this, storyID, inStoryType, criteriaID, isFirst, firstStoryID);
  const Own row(StoryData::GetStoryItem(storyID));
  if (!row || (row->Type != kSpokenStory && row->Type != kMimedStory) || !UnitObjectManager::Role()) return;
  const Ref<IUnitObject> speaker =
      row->NpcId != 0 ? FindFlowNpcObject(row->NpcId) : UnitObjectManager::Role();
  const int chain = isFirst ? storyID : firstStoryID;
  for (const Own<QuestFlowCacheNpc>& npc : std::vector(mQuestFlowNpcList)) {
    // Only a chain's first row marks the escorts; TimerPlayStoryBubble passes no kind and no
    // criterion for later rows. The time noted here restarts the wait that GrowsImpatient
    // measures.
    if (!isFirst || npc->CriteriaID != criteriaID || !LiveUnit(*npc)) continue;
    npc->FlowNpcObject->flowInStory = inStoryType;
    npc->FlowNpcObject->mLastWaitStoryTime = TimeSyncManager::Instance->GetTotleSeconds();
  }
  TimerManager& timers = *TimerManager::Instance;
  auto endAfter = [&](float seconds, bool last, bool played) {
    timers.AddOnceTimer(fmt::format("TimerDestoryBubble{}", storyID), seconds,
                        {this, &QuestFlowNpcManager::TimerDestoryBubble},
                        {speaker.Get(), storyID, chain, int(last), played});
  };
  // With nobody to speak, the chain is closed by a timer without delay, as if this were its last
  // row. The action counts as not played, so that end doesn't update the criterion.
  if (!speaker) return endAfter(0, true, false);

  speaker->ShowSpeakUI(false, "", kNoTimeLimit);
  const bool teleports = row->Action == "CS";
  if (teleports) {
    Teleport(*speaker);
    // A teleport reports the chain as told right away, without removing the escort. The timer
    // below then says that no action was played, so the criterion isn't updated a second time.
    SetStoryFinish(chain, false, true);
  } else {
    ForceAction(*speaker, row->Action);
  }
  if (speaker && row->Type == kSpokenStory && !row->Content.empty())
    speaker->ShowSpeakUI(true, TextData::GetQuestByLua(row->Content), kNoTimeLimit);
  // Only a row with an empty NextID is the last. If row 10 takes 3 seconds and leads to row 11 of
  // 2 seconds, 10 is hidden and 11 begins at 3, and chain 10 is finished at 5.
  endAfter(row->Time, row->NextID.empty(), !teleports);  // before the next line begins
  for (int next : std::vector(row->NextID))
    if (FieldOr(StoryData::GetStoryItem(next), &StoryItem::Type) == kSpokenStory)
      timers.AddOnceTimer(fmt::format("TimerShowNextBubble{}", next), row->Time,
                          {this, &QuestFlowNpcManager::TimerPlayStoryBubble}, {next, chain});
}

// The row and its chain.
void QuestFlowNpcManager::TimerPlayStoryBubble(const ValueList& args) {
  PATCHABLE(this, args);
  if (args.size() >= 2) PlayStoryBubble(args[0].As<int>(), kNoStory, 0, false, args[1].As<int>());
}

// The speaker, the row, its chain, whether it is the last, and whether its action was played.
void QuestFlowNpcManager::TimerDestoryBubble(const ValueList& args) {
  PATCHABLE(this, args);
  if (args.size() < 4) return;
  // A speaker that is gone only misses the hiding of its bubble; the chain is finished all the
  // same. A missing fifth value counts as not played.
  if (IUnitObject* speaker = UnitIn(args[0])) speaker->ShowSpeakUI(false, "", kNoTimeLimit);
  if (args[3].AsInt() == 1) SetStoryFinish(args[2].As<int>(), true, args.size() > 4 && args[4].AsBool());
}

void QuestFlowNpcManager::SetStoryFinish(int storyID, bool destroyObject, bool updateCriteria) {
  PATCHABLE(this, storyID, destroyObject, updateCriteria);
  bool allTold = true;
  int kind = kNoStory;
  int64_t criteriaID = 0;
  for (const Own<QuestFlowCacheNpc>& npc : mQuestFlowNpcList) {
    // An escort tracks only the chains listed in its storyFinish; with none listed it holds
    // nothing up. With chains 10 and 11 listed, the end of 10 stops at the return below, and the
    // end of 11 gets past it if a reach story was playing.
    if (npc->storyFinish.contains(storyID)) npc->storyFinish[storyID] = true;
    for (const auto& [story, told] : npc->storyFinish) allTold = allTold && told;
    if (!allTold || !LiveUnit(*npc)) continue;
    kind = std::exchange(npc->FlowNpcObject->flowInStory, kNoStory);
    criteriaID = npc->CriteriaID;
  }
  if (!allTold || kind != kReachStory) return;
  if (destroyObject) CheckDestoryFlowNpc(criteriaID);
  if (!updateCriteria) return;
  EndEscorting(criteriaID);
  QuestDataProvider::SendUpdateQuest(criteriaID);
}

void QuestFlowNpcManager::FlowNpcIsReach(IUnitObject* unit) {
  PATCHABLE(this, unit);
  QuestFlowCacheNpc* escort = unit ? FindFlowCacheNpcByIdent(unit->Ident()) : nullptr;
  if (!escort) return;
  // Both flags are needed: flowIsReach belongs to the unit and is restored from the cache,
  // hasReported belongs to the record, and CheckRoleFlow spots an unfinished arrival by the
  // difference.
  unit->flowIsReach = escort->hasReported = true;
  const int64_t criteriaID = escort->CriteriaID;
  const QuestCriteriaItem* criterion = QuestCriteriaData::GetQuestCriteriaItem(criteriaID);
  if (!criterion) return;
  GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_QUEST_FLOW, kEscortArrived, criteriaID, SceneIdNow(),
                          unit->ConfigId(), unit->Position());
  // With two escorts, the first to arrive stops here after its report, and the second carries on
  // for both.
  for (const Own<QuestFlowCacheNpc>& npc : mQuestFlowNpcList)
    if (npc->CriteriaID == criteriaID && LiveUnit(*npc) && !npc->FlowNpcObject->flowIsReach) return;

  if (std::vector<int> stories = criterion->ReachStoryID(); !stories.empty()) {
    PlayStories(stories, kReachStory, criteriaID);
    // Set again after PlayStories, because a first row that teleports may already have let
    // SetStoryFinish reset it. The closing timer needs the kind to get as far as
    // CheckDestoryFlowNpc.
    unit->flowInStory = kReachStory;
    return;
  }
  EndEscorting(criteriaID);
  CheckDestoryFlowNpc(criteriaID);
  QuestDataProvider::SendUpdateQuest(criteriaID);
}

// The role stops, unless it has set out for something else meanwhile.
void QuestFlowNpcManager::EndEscorting(int64_t criteriaID) {
  const RoleObject* role = UnitObjectManager::Role();
  if (!role || !role->mIsFlowQuestNpc || mFlowData->criteriaID != criteriaID) return;
  // Clearing the role's follow fields keeps UpdateRoleFlow from sending it off again, and the
  // event has QuestManager put the quest down.
  StopFollowing();
  QuestManager::Instance->BreakOffJourney();
  RaiseEvent("CloseExcuteTaskEffect");
}

void QuestFlowNpcManager::CheckDestoryFlowNpc(int64_t criteriaID) {
  PATCHABLE(this, criteriaID);
  const QuestCriteriaItem* criterion = QuestCriteriaData::GetQuestCriteriaItem(criteriaID);
  if (!criterion) return;
  const std::vector<int64_t> leaving = criterion->FlowDestoryNpc();
  const std::vector<int> effects = criterion->DestroyNpcEffectID();
  for (size_t i = 0; i < leaving.size(); ++i) {
    const Own<QuestFlowCacheNpc> npc = ShareOwnership(FindFlowCacheNpc(leaving[i]));
    if (!npc || npc->CriteriaID != criteriaID) continue;
    IUnitObject& unit = *npc->FlowNpcObject;
    if (Ref<SceneObject> mark = std::exchange(unit.guideEffect, nullptr)) mark->Destroy();
    // Effects are paired with NPCs by index: for NPCs 7 and 8 and the single effect 31, 7 plays 31
    // and 8 leaves without one.
    if (i < effects.size() && effects[i] > 0)
      EffectManager::Instance->PlayEffect(unit.Position(), effects[i]);  // the unit itself goes next
    TimerManager::Instance->AddOnceTimer("TimerDestroyNpc" + unit.Ident().ToString(), 0,
                                         {this, &QuestFlowNpcManager::TimerDestroyNpc}, {ToValue(npc)});
  }
}

void QuestFlowNpcManager::TimerDestroyNpc(const ValueList& args) {
  PATCHABLE(this, args);
  const Own<QuestFlowCacheNpc> npc = args.empty() ? nullptr : RowIn<QuestFlowCacheNpc>(args[0]);
  if (!npc || !LiveUnit(*npc) || !Contains(mQuestFlowNpcList, npc)) return;  // gone or handed over meanwhile
  // Read before the removal, since it comes from the unit.
  const int64_t npcId = npc->FlowNpcObject->ConfigId();
  RemoveFlowNpcUnit(npc.Get());
  GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_QUEST_FLOW, kEscortLeft, npc->CriteriaID, npcId);
}

}  // namespace game
