/*
 * Lets one class be both a row and the loader of its table: the instance fields hold one row,
 * while the static map holds the rows by id. The instance that runs Init is thus a loader, not an
 * entry.
 */
#pragma once

#include "config/Column.h"
#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/ConfigTier.h"

namespace game {

// A forward declaration is enough, as the node is only taken by reference.
class TbXmlNode;

// The rewards that a battle of groups shows beforehand, and the table of them.
class GroupPKData : public IConfigData {
 public:
  IN_TIER(GroupPKData, Extend, 53);

  // The key under which ParseSkillXML files the row.
  int mId = Column("ID");
  Nullable<std::string> mBossAwardPreview = Column("BossAwardPreview");
  Nullable<std::string> mVictoryAwardPreview = Column("VictoryAwardPreview");
  Nullable<std::string> mDefeatAwardPreview = Column("DefeatAwardPreview");
  Nullable<std::string> mDrawAwardPreview = Column("DrawAwardPreview");

  static inline RowMap<int, GroupPKData> mGroupPKDataDic;

  void Init() override;
  void Clear() override;
  void LoadTableComplete(const Own<Object>& o, const Value& obj);

  static void ParseSkillXML(const TbXmlNode& doc, const std::string& head);
  READABLE static RowMap<int, GroupPKData>& GroupPKDataDic();
};

}  // namespace game
