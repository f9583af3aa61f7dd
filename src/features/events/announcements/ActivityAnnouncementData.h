/*
 * Declares the tables behind the activity screens together with the functions that fill and read
 * them. Everything but Init and Clear is static, so all callers share the same rows and a getter
 * needs no instance.
 */
#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/ConfigTier.h"
#include "features/events/announcements/ActivityAnnouncementRows.h"
#include "features/events/announcements/Questionnaire.h"

namespace game {

class TbXmlNode;

// What the activity screens show. A channel's files only add rows.
class ActivityAnnouncementData : public IConfigData {
 public:
  IN_TIER(ActivityAnnouncementData, Extend, 43);

  static inline RowMap<int, ActivityAnnouncementItem> mActivityAnnouncementItemDic;  // by FunID
  static inline RowMap<int, ActivityGroupItem> mActivityGroupDic;
  static inline RowMap<int, ActivityBtnItem> mActivityBtnItemItemDic;  // by FunID
  static inline RowMap<int, ActivityOnlineRewardItem> mActivityOnlineRewardItemDic;
  static inline RowMap<int, SignItem> mSignItemItemDic;
  // The key type must stay as wide as KillStarBossItem::BossID, or different bosses could fall on
  // one key.
  static inline RowMap<int64_t, KillStarBossItem> mKillStarBossItemDic;  // by boss

  void Init() override;
  void Clear() override;
  // The loaders are static, so Init can pass them as plain functions without binding an instance.
  static void LoadDataComplete(const Own<Object>& o, const Value& obj);
  static void Loadactivity_group_btnComplete(const Own<Object>& o, const Value& obj);
  static void Loadactivity_reward_btnComplete(const Own<Object>& o, const Value& obj);
  static void Loadactivity_online_rewardComplete(const Own<Object>& o, const Value& obj);
  static void Loadsign_configDataComplete(const Own<Object>& o, const Value& obj);
  static void LoadKill_star_bossComplete(const Own<Object>& o, const Value& obj);

  static void AddDataData(const TbXmlNode& node);
  // The ID asked for is a FunID, since that is how the table is keyed; the row's own ID will not
  // find it.
  static ActivityAnnouncementItem* GetActivityAnnouncementItem(int ID);
  static int GetActivityGroupDataCount();
  static ActivityGroupItem* GetActivityGroupDataById(int Id);
  static int GetActivityBtnCount();
  // The vector is a copy of the pointers at the time of the call, so rows added later are not in
  // it.
  static std::vector<ActivityBtnItem*> GetActivityBtnItemList();
  // Here too the ID means a FunID.
  static ActivityBtnItem* GetActivityBtnItem(int ID);
  static void GetActivityBtnData(int ID, int& FunId, Nullable<std::string>& OpenPanel);
  static ActivityBtnItem* GetActivityBtnItemByPanlName(const std::string& name);
  static ActivityOnlineRewardItem* GetActivityOnlineRewardItem(int ID);
  static SignItem* GetSignItem(int ID);
  static KillStarBossItem* GetKillStarBossItem(int64_t ID);
  // The caller owns the result, unlike the raw pointers that the other getters return.
  static Own<QuestionnaireSurveyItem> ParsingWenJuanData(const std::string& str);
};

}  // namespace game
