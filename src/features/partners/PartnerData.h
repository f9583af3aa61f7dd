/*
 * Declares the configuration tables for partners and the lookups over them. The tables are static,
 * so one set serves the whole program whichever object Init and Clear are called on; the Load
 * handlers take a loaded file apiece, and the getters read by id, position, job or star. Answers
 * come in several forms: pointers to rows, optional or Nullable text, plain values, and output
 * references. The row types come from PartnerRows.h, while attributes and captains stay as script
 * values with no C++ type.
 */
#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "engine/core/Nullable.h"
#include "features/partners/PartnerRows.h"

namespace game {

// All that the tables say of partners: who they are, how they grow, and their formations.
class PartnerData : public IConfigData {
 public:
  IN_TIER(PartnerData, Extend, 25);

  static inline RowMap<int64_t, PartnerItem> mPartnerDic;
  // Holds ids and not rows, so going from a position to a partner takes a second lookup by id.
  static inline tsl::ordered_map<int, int64_t> mPartnerIdxDic;  // by the row's position, from 1
  // A second way to the same type of row, keyed by a chip's id where mPartnerDic goes by the
  // partner's own.
  static inline RowMap<int64_t, PartnerItem> mByChipIdKeyGetPartnerDic;
  static inline RowMap<int64_t, PartnerItem> mTransfigurationPartnerDic;
  static inline RowMap<int64_t, PartnerChangeItem> mPartnerChangeDic;  // no table fills it
  static inline RowMap<int64_t, PartnerJiban> mPartnerJibanDic;
  static inline std::vector<std::string> mPartnerAddProp;
  static inline tsl::ordered_map<int64_t, Value> mPartnerAttributeDic;  // script tables
  static inline RowMap<int, PartnerUpExp> mPartnerUpExpDic;
  static inline RowMap<int64_t, PartnerAptitude> mAptitudeDic;
  static inline RowMap<int, PartnerItemExp> mItemExpDic;  // by position, from 1
  static inline RowMap<int64_t, PartnerLife> mPartnerLifeDic;
  static inline RowMap<int, PartnerStamp> mPartnerStampDic;
  static inline RowMap<int64_t, PartnerStampItem> mPartnerStampItemDic;
  // Three lists for each job, of which no table fills the last.
  static inline tsl::ordered_map<int64_t, std::vector<Nullable<std::vector<int64_t>>>> mRecommendDic;
  static inline tsl::ordered_map<int64_t, std::vector<std::string>> mPartnerRecomStr;
  static inline RowMap<int, PartnerStampSkill> mPartnerStampSkillDic;
  // The outer key is the formation and the inner one the position: an entry [2][3] = 40 means that
  // position 3 of formation 2 has level 40.
  static inline tsl::ordered_map<int, tsl::ordered_map<int, int>>
      mPartnertacticalDic;                                        // levels by formation and position
  static inline tsl::ordered_map<int, Value> mPartnerCaptainDic;  // script tables
  static inline RowMap<int64_t, PartnerSceneData> mPartnerSceneDic;
  static inline RowMap<int64_t, PartnerSkillFeature> mPartnerFeatureDic;
  // The text says that a config id is repeated, and ends in a colon so that the id can follow.
  HIDDEN static constexpr const char* kRepeatedId = "配置id重了啊大哥:";

  void Init() override;
  void Clear() override;
  // The handlers are static and share one signature, so they can be named as plain callbacks
  // without an object. They work on the shared tables alone.
  static void LoadPartnerComplete(const Own<Object>& o, const Value& obj);
  static void LoadFetterComplete(const Own<Object>& o, const Value& obj);
  static void LoadAddPropComplete(const Own<Object>& o, const Value& obj);
  static void LoadAttributesComplete(const Own<Object>& o, const Value& obj);
  static void LoadUpExpComplete(const Own<Object>& o, const Value& obj);
  static void LoadAptitudeComplete(const Own<Object>& o, const Value& obj);
  static void LoadItemExpComplete(const Own<Object>& o, const Value& obj);
  static void LoadStampComplete(const Own<Object>& o, const Value& obj);
  static void LoadStampItemComplete(const Own<Object>& o, const Value& obj);
  static void LoadRecommendComplete(const Own<Object>& o, const Value& obj);
  static void LoadStampSkillComplete(const Own<Object>& o, const Value& obj);
  static void LoadLifeComplete(const Own<Object>& o, const Value& obj);
  static void LoadFeatureComplete(const Own<Object>& o, const Value& obj);
  static void LoadTacticalComplete(const Own<Object>& o, const Value& obj);
  static void LoadCaptainComplete(const Own<Object>& o, const Value& obj);
  static void LoadSceneComplete(const Own<Object>& o, const Value& obj);

  // The pointer leads to a shared row and is no copy. A caller that runs scripts or other calls
  // before it is done should hold the row in an Own, as PartnerReleaseSkillPanel::InitPanel does.
  static PartnerItem* GetPartner(int64_t id);
  static bool ContainsPartnerConfig(int64_t id);
  // A reference, so what a caller adds or erases changes the map for everyone who reads it.
  static RowMap<int64_t, PartnerItem>& GetPartnerDic();
  static int GetIndexPartnerCount();
  static int64_t GetPartnerIdByIndex(int idx);
  // With no return value, a caller can't learn from the call whether the id was known. Give the
  // variable a sensible value first; the same goes for the other getters that answer through
  // references.
  static void GetPartnerQuality(int64_t id, int& quality);
  static void GetPartnerSort(int64_t id, int& sort);
  static std::optional<std::string> GetPartnerIcon(int64_t id);
  static Nullable<std::string> GetPartnerIcon2(int64_t partnerID);
  static Nullable<std::string> GetPartnerRoundIconPath(int64_t id);
  static Nullable<std::string> GetSpcialSqureIcon(int64_t partnerID);
  // Not static, unlike the getters around it, so it has to be called on an object.
  std::optional<std::string> GetPartnerModel(int64_t partnerid);
  static bool IsHighRes(int64_t partnerID);
  static int GetPartnerTypeById(int64_t id);
  static bool GetPartnerTransfiguration(int64_t id);
  static PartnerItem* GetParnterByTran(int64_t Tran);
  static PartnerItem* ByChipIdGetPartner(int64_t ChipId);
  static int64_t GetPartnerIdByItemId(int64_t itemId);
  static int64_t GetPartnerChipById(int64_t itemId);
  static int GetPartnerTypeBySkillId(int64_t skillId);
  static int64_t GetPartnerIdBySkillId(int64_t skillId);
  static std::string GetRandomAction(int64_t id);
  static RowMap<int, PartnerBattle> GetPartnerAllBattle(int64_t partnerId);
  static int GetPartnerAllBattleCount(int64_t partnerId);
  // The star is the key of the battle in the partner's battle_dic, not a place in a list.
  static PartnerBattle* GetPartnerBattle(int64_t partnerId, int star);
  static void GetUpBigStarCost(int64_t partnerid, int star, int64_t& chipId, int& chipCount);
  static PartnerChangeItem* GetPartnerChangeDataById(int64_t partnerid);
  static PartnerJiban* GetPartnerJiban(int64_t id);
  static std::optional<std::string> GetPartnerJibanDes(int64_t id);
  static int GetPartnerJibanCount(int64_t id);
  static int64_t GetPartnerJibanPartnerid(int64_t id, int index);
  static std::vector<std::string>& GetPartnerAddProp();
  static int GetPartnerAddPropCount();
  static std::optional<std::string> GetPartnerAddPropIndex(int index);
  // The opposite direction of the overload above: a number asks for the name, a name asks for the
  // number. The argument's type alone picks between them.
  static int GetPartnerAddPropIndex(const std::string& name);
  static Value GetPartnerAttr(int64_t id);
  static void GetPartnerUpExp(int level, int& up_exp);
  static PartnerAptitude* GetPartnerAptitude(int64_t id);
  static int GetPartnerItemExpCount();
  // The index follows mItemExpDic, whose positions start at 1, so a loop runs from 1 up to and
  // including the count.
  static void GetPartnerItemExpByIndex(int index, int64_t& id, int& exp);
  static PartnerLife* GetPartnerLife(int64_t id);
  static PartnerStamp* GetPartnerStamp(int form_id);
  static PartnerStampItem* GetPartnerStampItem(int64_t item_id);
  static tsl::ordered_map<int64_t, int> GetAllStampItem();  // 0 for each
  // The list is const because it is shared; copy it before changing it.
  static const std::vector<int64_t>* GetRecommendStamp(int job, int index);
  static std::optional<std::string> GetRecommednDesc(int job, int index);
  static PartnerStampSkill* GetPartnerStampSkillInfo(int type);
  // The place in the type's skill_list: with the skills 501 and 502 in it, 502 gives 2. The order
  // of that list therefore matters.
  static int GetStampSkillPosition(int type, int64_t skillId);  // from 1; 0 for none
  static int GetPartnerFormationUnLockLv(int idex, int pos);
  // Takes an int, like the key of mPartnerCaptainDic, where most partner ids here are int64_t. A
  // larger id would be narrowed before the lookup.
  static Value GetPartnerCaptain(int partnerid);
  static bool IsPartnerCaptain(int partnerid);
  static std::vector<int> GetLockPartner(int64_t id);
  static bool GetPartnerSceneData(int64_t id);  // whether the rule hides the partners' skills
  static PartnerSkillFeature* GetPatnerFeatureData(int64_t skillId);
};

}  // namespace game
