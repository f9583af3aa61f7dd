#pragma once

#include "engine/core/Nullable.h"
#include "features/dungeons/chapters/ChapterRows.h"

namespace game {

// How far the role has come in the copies, read afresh from its records at each call.
class CopyDataProvider {
 public:
  static inline std::string Copy_Table_Name = "clone_player_entry_info_record";
  static inline std::string Copy_Table_Pass = "clone_player_pass_history_record";
  static inline std::string Copy_Drop_TableName = "item_drop_record2";
  static inline std::string Copy_MainChapterTable = "clone_player_recv_star_record";
  static inline int DefaultChapterID = 70101001;
  static inline int DefaultMainChapterID = 70101000;
  static inline int DefaultHardChapterID = 70201001;
  static inline int DefaultHardMainChapterID = 70201000;
  static inline int MSG_CLIENT_CUSTOMMSG_CHAPTER = 512;

  // What the copy panel, its cells and the scripts tell each other.
  static inline int64_t CheckCopyId = 0;  // the level that is marked
  static inline bool IsCanOpenCopy = false;
  static inline Nullable<std::string> CopyParmStr;  // "tab" or "tab,level", to open with
  static inline int64_t CurrentLockMaxMainChapter = 0;

  // These append to their lists.
  static void GetChestAwardStatus(std::vector<Own<ChestItem>>& chestData, const std::string& recordName);
  static void GetCopyDataList(std::vector<Own<SeverCopyItem>>& copyNor,
                              std::vector<Own<SeverCopyItem>>& copyHard);

  static int ComputeStarNum(int stars);
  HIDDEN static int StarsIn(int code);
  // Of an item, a piece of equipment or a partner; 0 and empty for an unknown id.
  static void GetConfigItem(int64_t configId, int& quality, Nullable<std::string>& icon);
  static std::string quality_level_to_s(int level);
  static void SendRecvStarReward(int64_t kind, int starLv);

  struct HIDDEN Look {
    int quality = 0;
    Nullable<std::string> icon = "";
  };
  HIDDEN static Look LookOf(int64_t configId);
};

}  // namespace game
