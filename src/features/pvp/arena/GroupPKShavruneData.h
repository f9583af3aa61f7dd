#pragma once

#include "config/Column.h"
#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/ConfigTier.h"

namespace game {

class TbXmlNode;

// The reward for a band of what a player has gathered in a battle of groups, and the table of them.
class GroupPKShavruneData : public IConfigData {
 public:
  IN_TIER(GroupPKShavruneData, Extend, 52);

  int mId = Column("ID");
  int mMinRuvashent = Column("MinRuvashent");
  int mMaxRuvashent = Column("MaxRuvashent");
  Nullable<std::string> mAwardID = Column("AwardID");
  Nullable<std::string> mPreview = Column("Preview");

  static inline RowMap<int, GroupPKShavruneData> mShavruneDataDic;

  void Init() override;
  void Clear() override;
  void LoadTableComplete(const Own<Object>& o, const Value& obj);

  static void ParseSkillXML(const TbXmlNode& doc, const std::string& head);
  READABLE static RowMap<int, GroupPKShavruneData>& ShavruneDataDic();
};

}  // namespace game
