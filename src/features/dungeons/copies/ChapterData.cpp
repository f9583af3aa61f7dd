/*
 * Reads the copies' levels and indexes each new row by id, chapter, door scene and NPC, with the
 * hard ones in a list of their own. The indexes share the same row objects, so a repeated read
 * updates a row once for all of them. The getters only look things up in these static tables.
 */
#include "features/dungeons/copies/ChapterData.h"

#include "features/dungeons/chapters/ChapterRows.h"

namespace game {

// Ids below the bound are normal and the rest hard: 70201000 satisfies simple, 70201001 does not.
// An empty list gives false for either kind.
static bool HasLevel(const std::vector<int64_t>& levels, bool simple) {
  constexpr int64_t kFirstHardLevel = 70201001;
  return std::ranges::any_of(levels, [&](int64_t id) { return (id < kFirstHardLevel) == simple; });
}

void ChapterData::Init() {
  PATCHABLE(this);
  LoadConfigs({{"chapter", LoadchapterDataComplete, Versions::Channel}});
}

void ChapterData::Clear() {
  PATCHABLE(this);
  ClearWith(mCopyDic, mCopyItemDic, mTargetScenceDoor, npcID2CopyIDDic, mTempCopyItemDic, mEliteCopyiItem);
}

void ChapterData::LoadchapterDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Each<CopyItem>("chapters/chapter", [](const Own<CopyItem>& row) {
    auto& ofChapter = mCopyDic[ChapterOfLevel(row->Id)];
    auto& ofScene = MakeSharedList(mTargetScenceDoor, row->TargetScene);
    auto& ofNpc = npcID2CopyIDDic[row->FuncNpcID];
    // A known row is overwritten in place, so pointers to it stay valid and it is not listed
    // twice. The parsed path and position are carried over first, or the assignment would wipe
    // them.
    if (CopyItem* known = mTempCopyItemDic.Find(row->Id)) {
      row->mPath = known->mPath;  // what has been asked for stays
      row->mPos = known->mPos;
      *known = *row;
      return;
    }
    mTempCopyItemDic[row->Id] = mCopyItemDic[row->Id] = row;
    ofChapter.push_back(row);
    ofScene.push_back(row);
    ofNpc.push_back(row->Id);
    if (row->Difficult == 1) mEliteCopyiItem.push_back(row);
  });
}

CopyItem* ChapterData::GetCopyDataByID(int64_t id) {
  PATCHABLE(id);
  return mCopyItemDic.Find(id);
}

// Searches the table by SceneId, the level's own scene, not by the scene of its door.
CopyItem* ChapterData::GetCopyDataBySceneID(int sceneID) {
  PATCHABLE(sceneID);
  return FirstWhere(mCopyItemDic, &CopyItem::SceneId, sceneID);
}

const std::vector<Own<CopyItem>>* ChapterData::GetCopyLevelList(int64_t id) {
  PATCHABLE(id);
  return Lookup(mCopyDic, id);
}

// An unknown chapter counts as having 0 levels.
int ChapterData::GetCopyLevelCount(int64_t id) {
  PATCHABLE(id);
  const auto* levels = Lookup(mCopyDic, id);
  return levels ? int(levels->size()) : 0;
}

bool ChapterData::IsDifficult(int64_t id) {
  PATCHABLE(id);
  return mCopyItemDic.Get(id, &CopyItem::Difficult) == 1;
}

const std::vector<Own<CopyItem>>& ChapterData::GetEliteCopyList() {
  PATCHABLE();
  return mEliteCopyiItem;
}

const SharedRows<CopyItem>& ChapterData::GetTargetScenes(int sceneId) {
  PATCHABLE(sceneId);
  return SharedList(mTargetScenceDoor, sceneId);
}

const std::vector<int64_t>* ChapterData::GetChapterIDsByNPC(int64_t npcID) {
  PATCHABLE(npcID);
  return Lookup(npcID2CopyIDDic, npcID);
}

// An NPC without levels gives false, whichever kind is asked for.
bool ChapterData::HasCopyBy(int64_t npcID, bool simple) {
  PATCHABLE(npcID, simple);
  const auto* levels = Lookup(npcID2CopyIDDic, npcID);
  return levels && HasLevel(*levels, simple);
}

bool ChapterData::HasCopyBy(const std::vector<int64_t>& chapterIDs, bool simple) {
  PATCHABLE(chapterIDs, simple);
  return HasLevel(chapterIDs, simple);
}

}  // namespace game
