/*
 * Holds the tower defence tables as static maps, with a loader and an Add method for each and
 * static lookups over them. The row lookups return pointers into the maps, while GetAwardItem
 * returns the number itself.
 */
#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/ConfigTier.h"
#include "features/pvp/wars/GuildPVXRows.h"

namespace game {

// The Add methods take the node by reference, so a declaration is enough and users of this header
// don't have to include the XML reader.
class TbXmlNode;

// A guild's defence of its towers.
class GuildPVXData : public IConfigData {
 public:
  IN_TIER(GuildPVXData, Extend, 29);

  static inline RowMap<int, GuildPVXItem> mGuildPVXDataDic;
  // Keyed by the text of ID, such as "3,6", so Find with a level's number won't do for a range.
  static inline RowMap<std::string, GuildPVXAwardItem> mGuildPVXAwardDataDic;
  static inline RowMap<int, GuildPVXPointItem> mGuildPVXPointDataDic;
  static inline RowMap<int, GuildPVXSkillItem> mGuildPVXSkillDataDic;
  static inline RowMap<int, GuildPVXSummonItem> mGuildPVXSummonDataDic;

  void Init() override;
  void Clear() override;
  static void LoadLevelsComplete(const Own<Object>& o, const Value& obj);
  static void LoadAwardsComplete(const Own<Object>& o, const Value& obj);
  static void LoadPointsComplete(const Own<Object>& o, const Value& obj);
  static void LoadSkillsComplete(const Own<Object>& o, const Value& obj);
  void LoadSummonsComplete(const Own<Object>& o, const Value& obj);

  static void AddGuildPVXDataData(const TbXmlNode& node);
  static void AddGuildPVXAwardDataData(const TbXmlNode& node);
  static void AddGuildPVXPointDataData(const TbXmlNode& node);
  static void AddGuildPVXSkillDataData(const TbXmlNode& node);
  static void AddGuildPVXSummonDataData(const TbXmlNode& node);
  static GuildPVXItem* GetItem(int Level);
  static int GetAwardItem(int Level);                 // 1 for a level without a row
  static GuildPVXPointItem* GetPointItem(int Level);  // by the tower's type
  static GuildPVXSkillItem* GetSkillItem(int skillType);
  static GuildPVXSummonItem* GetSummonItem(int partnerId);
};

}  // namespace game
