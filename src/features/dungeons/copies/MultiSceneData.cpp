/*
 * Loads the team copies and indexes the same row objects by id, by the scene of their door and by
 * NPC. MultiEntryChecker takes its doors from the scene index, while the remaining getters serve
 * lookups by id, NPC or the copy's own scenes.
 */
#include "features/dungeons/copies/MultiSceneData.h"

#include "app/tools/GameTools.h"
#include "engine/core/Lists.h"
#include "engine/core/text/Text.h"

namespace game {

// Keeps the second value of each pair: "1,101,2,102" gives 101 and 102. A last value without a
// partner is dropped, and without an element the result is empty.
Nullable<std::vector<int64_t>> MultiDataItem::EverySecond(const Column& column) {
  if (!Column::Element()) return {};
  std::string text = column.As<std::string>();
  std::vector<std::string_view> parts = Split(text, ',');
  std::vector<int64_t> scenes;
  for (size_t index = 1; index < parts.size(); index += 2)
    scenes.push_back(GameTools::LongParse(std::string(parts[index])));
  return scenes;
}

void MultiSceneData::Init() {
  PATCHABLE(this);
  LoadConfig("multi_scene", LoadRandomNameComplete);
}

void MultiSceneData::Clear() {
  PATCHABLE(this);
  ClearWith(mDataDic, mTargetScenceDoor, npcID2CopyIDDic);
}

void MultiSceneData::LoadRandomNameComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // One row enters all three indexes, so a change made through one is seen through the others.
  auto add = [](const Own<MultiDataItem>& row) {
    mDataDic[row->ID] = row;
    MakeSharedList(mTargetScenceDoor, row->scene).push_back(row);
    npcID2CopyIDDic[row->FuncNpcID].push_back(row);
  };
  ConfigFile(o).Empty(mDataDic).Each<MultiDataItem>("multi_scenes/multi_scene", add);
}

const SharedRows<MultiDataItem>& MultiSceneData::GetSceneDoors(int sceneId) {
  PATCHABLE(sceneId);
  return SharedList(mTargetScenceDoor, sceneId);
}

const std::vector<Own<MultiDataItem>>* MultiSceneData::GetMultiIDsByNPC(int64_t npcID) {
  PATCHABLE(npcID);
  return Lookup(npcID2CopyIDDic, npcID);
}

MultiDataItem* MultiSceneData::GetFuncNpcOpen(int copyId) {
  PATCHABLE(copyId);
  return mDataDic.Find(copyId);
}

MultiDataItem* MultiSceneData::GetItemByID(int64_t id) {
  PATCHABLE(id);
  return FirstWhere(mDataDic, &MultiDataItem::ID, id);
}

MultiDataItem* MultiSceneData::GetItemBySceneID(int sceneID) {
  PATCHABLE(sceneID);
  // A copy can have several scenes, so the rows are searched one by one and the first that lists
  // the scene wins; null if none does.
  for (const auto& [id, row] : mDataDic)
    if (Contains(row->SceneID, sceneID)) return row.Get();
  return nullptr;
}

bool MultiSceneData::HasCopyBy(const std::vector<Own<MultiDataItem>>& chapterIDs) {
  PATCHABLE(chapterIDs);
  // Null rows are passed over, and a row counts only if its ID is in the loaded table. An empty
  // list gives false.
  return std::ranges::any_of(chapterIDs, [](auto& row) { return row && mDataDic.contains(row->ID); });
}

}  // namespace game
