#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/ConfigTier.h"
#include "skills/tables/learning/SkillPanelRows.h"

namespace game {

// The tables by which panels describe, raise and equip skills. A lookup gives null without a row.
class SkillInfoData : public IConfigData {
 public:
  IN_TIER(SkillInfoData, Extend, 19);
  using Skills = std::vector<SkillInfoDataItem*>;
  using Enhancements = std::vector<Own<SkillPartnerEnchanceInfo>>;

  static inline RowMap<std::string, SkillRoleLibraryItem> mSkillRoleLibraryDic;
  static inline RowMaps<int, int, SkillAnger> mSkillAngerDic;  // by job and genre
  static inline RowMap<int, SkillAngerLevel> mSkillAngerLevelDic;
  static inline RowMaps<int64_t, int64_t, SkillPartnerEnchanceInfo>
      mSkillPartnerEnchanceDic;  // by skill and partner
  static inline RowGroups<int64_t, SkillPartnerEnchanceInfo> mSkillPartnerEnchanceListDic;
  static inline RowMap<int, SkillEquipItem> mSkillEquipDic;
  static inline RowMap<int64_t, SkillInfoDataItem> mSkillInfoDataDic;
  static inline RowMap<int64_t, SkillUpConsumeData> mSkillUpConsumeDataDic;
  static inline RowMaps<int, int, SkillGenreInfoItem> mSkillGenreInfoDic;  // by job and genre
  static inline std::vector<Own<SkillTrickInfo>> mSkillTrickInfoDataList;
  static inline RowMap<int64_t, SkillLevelDataItem> mSkillLevelDataDic;
  static inline RowMap<std::string, SkillViadoDataItem> mSkillViadoDataItemDic;

  // ---- Reading (SkillInfoDataFiles.cpp)
  void Init() override;
  void Clear() override;
  static void LoadSkillRoleLibraryComplete(const Own<Object>& o, const Value& obj);
  static void LoadSkillEquipComplete(const Own<Object>& o, const Value& obj);
  static void LoadSkillGenreComplete(const Own<Object>& o, const Value& obj);
  static void LoadSkillInfoComplete(const Own<Object>& o, const Value& obj);
  static void LoadSkillUpConsumeComplete(const Own<Object>& o, const Value& obj);
  static void LoadSkillLevelComplete(const Own<Object>& o, const Value& obj);
  static void LoadSkillVideoComplete(const Own<Object>& o, const Value& obj);
  static void LoadSkillTrickComplete(const Own<Object>& o, const Value& obj);
  static void LoadSkillAngerComplete(const Own<Object>& o, const Value& obj);
  static void LoadSkillAngerCostComplete(const Own<Object>& o, const Value& obj);
  static void LoadSkillPartnerEnchanceComplete(const Own<Object>& o, const Value& obj);

  // ---- Skills
  static SkillInfoDataItem* GetSkillInfo(int64_t skillId);
  static int GetSkillInfoTypeById(int64_t skillId);
  static int64_t GetSkillInfoPreSkillById(int64_t skillId);
  static const std::string& GetSkillInfoIconPathById(int64_t skillId);
  static const std::string& GetSkillInfoIdById(int64_t skillId);
  static Skills GetSkillListByJobDepartment(int job, int department, int type);  // the first of each chain
  static Skills GetSkillListByJobAndTypeNotDepartment(int job, int type);
  static Skills GetSkillListByJobAndType(int job, int department, int type);  // by their index, as the next
  static Skills GetSkillListByCategory(int Category);
  static SkillRoleLibraryItem* GetSkillRoleSkillLibrary(const std::string& roleid);
  static int GetSkillRoleSkillCountByType(const std::string& roleid, int type);  // -1 without a library
  static std::optional<Skills> GetSkillRoleSkillsByType(const std::string& roleid,
                                                        int type);  // null stands for an unknown skill
  static SkillViadoDataItem* GetSkillViadoData(const std::string& skillId);

  // ---- Their levels
  static SkillUpConsumeData* GetSkillUpConsumeDataById(int64_t skillId, int skillLevel);  // of the next level
  // For `UpLevel` more levels; 0 when the skill doesn't have so many.
  static int64_t CostItemToLvUp(int64_t skillId, int skillLevel, int UpLevel);
  static int64_t CostMoneyToLvUp(int64_t skillId, int skillLevel, int UpLevel);
  static int GetMaxLevel(int64_t skillId,
                         int skillLevel);  // how many the role may add now; 1 while it is locked
  static SkillLevelDataItem* GetSkillLevel(int64_t skillId);
  static std::string GetSkillParam(int64_t skillId);  // "1.5,0.2;30,5"
  static std::string GetSkillFormulas(int64_t skillId);

  // ---- Slots, genres, tricks, anger and partners
  static SkillEquipItem* GetSkillEquipData(int index);
  static SkillGenreInfoItem* GetSkillGenreInfo(int job, int index);
  static const RowMap<int, SkillGenreInfoItem>* GetSkillGenre(int job);
  static SkillTrickInfo* GetTrickInfo(int job, int genre, int trick);
  static bool TrickCanUse(int job, int genre, int trick, int64_t skillID);
  static std::vector<SkillTrickInfo*> GetOneGenreTricks(int job,
                                                        int genre);  // all of the job, whatever the genre
  static SkillAnger* GetSkillAngerInfo(int Job, int GenreIndex);
  static SkillAngerLevel* GetSkillAngerLevelInfo(int Level);
  // These two fall back on the rows for every skill.
  static SkillPartnerEnchanceInfo* GetSkillPartnerEnchanceInfo(int64_t skillId, int64_t partnerId);
  static Enhancements GetSkillCanEquipPartner(int64_t skillId);
  static const Enhancements* GetSkillTiEquipPartner(int64_t skillId);
};

}  // namespace game
