#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/SharedRows.h"
#include "features/dungeons/copies/CopyItem.h"

namespace game {

class ChildrenPositionGetter;

// The levels of the copies. A level's id, without its last three digits, is that of its chapter.
class ChapterData : public IConfigData {
 public:
  IN_TIER(ChapterData, Extend, 24);

  static inline RowGroups<int64_t, CopyItem> mCopyDic;  // by chapter
  static inline RowMap<int64_t, CopyItem> mCopyItemDic;
  static inline tsl::ordered_map<int, SharedRows<CopyItem>> mTargetScenceDoor;  // by the scene of their door
  static inline tsl::ordered_map<int64_t, std::vector<int64_t>> npcID2CopyIDDic;
  static inline std::vector<Own<CopyItem>> mEliteCopyiItem;
  static inline RowMap<int64_t, CopyItem> mTempCopyItemDic;
  static inline Ref<ChildrenPositionGetter> MapComponent;  // of the chapter that is shown

  void Init() override;
  void Clear() override;
  // A level that is read again takes the new values, and keeps its places in the lists.
  static void LoadchapterDataComplete(const Own<Object>& o, const Value& obj);

  static CopyItem* GetCopyDataByID(int64_t id);
  static CopyItem* GetCopyDataBySceneID(int sceneID);
  static const std::vector<Own<CopyItem>>* GetCopyLevelList(int64_t id);
  static int GetCopyLevelCount(int64_t id);
  static bool IsDifficult(int64_t id);
  static const std::vector<Own<CopyItem>>& GetEliteCopyList();
  static const SharedRows<CopyItem>& GetTargetScenes(int sceneId);
  static const std::vector<int64_t>* GetChapterIDsByNPC(int64_t npcID);
  // Whether there is a normal level among them, or else a hard one.
  static bool HasCopyBy(int64_t npcID, bool simple);
  static bool HasCopyBy(const std::vector<int64_t>& chapterIDs, bool simple);
};

}  // namespace game
