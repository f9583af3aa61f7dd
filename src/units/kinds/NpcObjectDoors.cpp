/*
 * Decides whether an NPC at the door of a copy is shown, and answers when a team asks to enter
 * one. A change of tasks runs two checks in turn, first on the chapters tied to the NPC's config
 * id, then on the multi-scene copies tied to it. Both hide and show through the same reason,
 * HiddenBy::Quest, so where the second check finds copies it has the last word.
 */
#include "app/events/ClientEventDefine.h"
#include "app/events/RaiseEvent.h"
#include "app/tools/GameTools.h"
#include "features/dungeons/copies/ChapterData.h"
#include "features/dungeons/copies/MultiSceneData.h"
#include "features/quests/QuestData.h"
#include "units/kinds/NpcObject.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

bool HardChaptersAreOpen(const RoleObject& role) {
  return role.Level >= GameTools::DiffCopyOpenLevel();
}

}  // namespace

void NpcObject::OnTaskChanged(const Value& arg) {
  PATCHABLE(this, arg);
  if (!mIsFuncNpc) return;
  CheckNpcVisible();
  CheckMultNpcVisible();
}

void NpcObject::OnCheckTeamEntryValidated(const Value& copyId) {
  PATCHABLE(this, copyId);
  const MultiDataItem* copy = mIsFuncNpc ? MultiSceneData::GetFuncNpcOpen(copyId.As<int>()) : nullptr;
  // Other NPCs may hear the same event, so the one whose config id stands in the copy's row
  // answers, and then only while it can be seen.
  if (copy && copy->FuncNpcID == ConfigId() && SelfVisible())
    RaiseEvent(ClientEventDefine::OnOpenTeamPromptPanel, copyId);
}

bool NpcObject::IsUnwanted() {
  return MirrorOf(*this).QueryPropInt("DefaultHide") == 1 ||
         (Script() != GameDefine::NPC_SCRIPT::QuestFlowNpc && QuestData::NpcNeedHide(ConfigId()));
}

void NpcObject::CheckNpcVisible() {
  PATCHABLE(this);
  RoleObject* role = UnitObjectManager::Role();
  if (!role) return;
  // Below the opening level the quests decide; from that level on they are not asked and the kinds
  // of the chapters decide alone.
  if (!HardChaptersAreOpen(*role)) return CheckTaskVisible();
  if (auto chapters = ChapterData::GetChapterIDsByNPC(ConfigId())) SetNoQuestChapterDoorVisible(*chapters);
}

void NpcObject::CheckTaskVisible() {
  PATCHABLE(this);
  mUnionDIs.clear();
  auto chapters = ChapterData::GetChapterIDsByNPC(ConfigId());
  mSingleCopyUse = bool(chapters);
  if (!chapters) return;
  // A wanted chapter goes in as often as the NPC lists it: wanted 5 and 7 against chapters 5, 5, 9
  // gives 5, 5. One entry is enough to show the NPC.
  for (int64_t wanted : UnitObjectManager::Instance->QuestCanEnterChapter())
    mUnionDIs.insert(mUnionDIs.end(), std::ranges::count(*chapters, wanted), wanted);
  mUnionDIs.empty() ? SetNoQuestChapterDoorVisible(*chapters) : SetInvisible(false, HiddenBy::Quest);
}

void NpcObject::SetNoQuestChapterDoorVisible(const std::vector<int64_t>& chapterIds) {
  PATCHABLE(this, chapterIds);
  RoleObject* role = UnitObjectManager::Role();
  if (!role) return;
  bool hasHard = ChapterData::HasCopyBy(chapterIds, false);
  // Hard chapters keep the door hidden until the role has the level. Without them, a chapter of
  // the other kind hides it, and with neither kind it is shown.
  SetInvisible(hasHard ? !HardChaptersAreOpen(*role) : ChapterData::HasCopyBy(chapterIds, true),
               HiddenBy::Quest);
}

void NpcObject::CheckMultNpcVisible() {
  PATCHABLE(this);
  CheckTeamTaskVisible();
}

// One NPC stands at the doors of several copies, and the place tells which this is.
void NpcObject::CheckTeamTaskVisible() {
  PATCHABLE(this);
  constexpr float kSamePlace = 0.1f;
  mUnionDIs.clear();
  auto copies = MultiSceneData::GetMultiIDsByNPC(ConfigId());
  if (!copies) return;
  // The NPC's own height is replaced by 0, so the ground it stands on does not count. The test for
  // an empty list stops at the first match, and no match hides the NPC.
  for (int64_t wanted : UnitObjectManager::Instance->QuestCanEnterChapter())
    for (const auto& copy : *copies)
      if (mUnionDIs.empty() && copy->ID == wanted &&
          distance({Position().x, 0, Position().z}, copy->location) < kSamePlace)
        mUnionDIs.push_back(wanted);
  SetInvisible(mUnionDIs.empty(), HiddenBy::Quest);
}

}  // namespace game
