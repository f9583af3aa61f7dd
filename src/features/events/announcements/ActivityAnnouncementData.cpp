/*
 * Loads six config files into six shared tables and answers lookups from them. Init names a
 * callback for each file; the callback merges that file's rows into its table, and the getters
 * read whatever has arrived by then. A key that is already present keeps its first row throughout.
 * The survey parser at the end stands apart: it works on the text it is given and touches no
 * table.
 */
#include "features/events/announcements/ActivityAnnouncementData.h"

#include "config/ConfigFile.h"
#include "config/Repeated.h"
#include "config/binary/TbXmlNode.h"

namespace game {

void ActivityAnnouncementData::Init() {
  PATCHABLE(this);
  // The callbacks do not empty their tables first, so a further file under the same name adds to
  // the rows already there.
  LoadConfigs({
      {"active_open_ui", LoadDataComplete, Versions::Channel},
      {"activity_entrance", Loadactivity_group_btnComplete, Versions::Channel},
      {"activity_reward_btn", Loadactivity_reward_btnComplete, Versions::Channel},
      {"activity_online_reward", Loadactivity_online_rewardComplete, Versions::Channel},
      {"sign_config", Loadsign_configDataComplete, Versions::Channel},
      {"kill_star_boss", LoadKill_star_bossComplete, Versions::Channel},
  });
}

void ActivityAnnouncementData::Clear() {
  PATCHABLE(this);
  // Every table must be listed here. Since repeated keys are ignored, a table left out would keep
  // its old rows on the next load and turn away the new ones.
  ClearWith(mActivityAnnouncementItemDic, mActivityGroupDic, mActivityBtnItemItemDic,
            mActivityOnlineRewardItemDic, mSignItemItemDic, mKillStarBossItemDic);
}

void ActivityAnnouncementData::LoadDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // Goes node by node through AddDataData, where the other five files are merged in one call. The
  // outcome is of the same kind: rows stored by key, with the first one kept.
  ConfigFile(o).Each("active_open_uis/active_open_ui", AddDataData);
}

void ActivityAnnouncementData::Loadactivity_group_btnComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Merge(mActivityGroupDic, "activity_entrance/activity_group", &ActivityGroupItem::ID,
                      Repeated::kIgnored);
}

void ActivityAnnouncementData::Loadactivity_reward_btnComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // Keyed by FunID and not by ID: if buttons 1 and 2 both have FunID 30, only button 1 is kept.
  ConfigFile(o).Merge(mActivityBtnItemItemDic, "activity_reward_btns/activity_reward_btn",
                      &ActivityBtnItem::FunID, Repeated::kIgnored);
}

void ActivityAnnouncementData::Loadactivity_online_rewardComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Merge(mActivityOnlineRewardItemDic, "activity_online_rewards/activity_online_reward",
                      &ActivityOnlineRewardItem::ID, Repeated::kIgnored);
}

void ActivityAnnouncementData::Loadsign_configDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Merge(mSignItemItemDic, "sign_configs/sign_config", &SignItem::ID, Repeated::kIgnored);
}

void ActivityAnnouncementData::LoadKill_star_bossComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // The key is the boss's 64-bit id, so the row's own ID plays no part in lookups.
  ConfigFile(o).Merge(mKillStarBossItemDic, "kill_star_bosss/kill_star_boss", &KillStarBossItem::BossID,
                      Repeated::kIgnored);
}

void ActivityAnnouncementData::AddDataData(const TbXmlNode& node) {
  PATCHABLE(node);
  StoreRowOf(node, mActivityAnnouncementItemDic, &ActivityAnnouncementItem::FunID, Repeated::kIgnored);
}

ActivityAnnouncementItem* ActivityAnnouncementData::GetActivityAnnouncementItem(int ID) {
  PATCHABLE(ID);
  return mActivityAnnouncementItemDic.Find(ID);
}

int ActivityAnnouncementData::GetActivityGroupDataCount() {
  PATCHABLE();
  // Counts the rows kept, without the repeated ones that were ignored.
  return int(mActivityGroupDic.size());
}

ActivityGroupItem* ActivityAnnouncementData::GetActivityGroupDataById(int Id) {
  PATCHABLE(Id);
  return mActivityGroupDic.Find(Id);
}

int ActivityAnnouncementData::GetActivityBtnCount() {
  PATCHABLE();
  return int(mActivityBtnItemItemDic.size());
}

std::vector<ActivityBtnItem*> ActivityAnnouncementData::GetActivityBtnItemList() {
  PATCHABLE();
  return mActivityBtnItemItemDic.List();
}

ActivityBtnItem* ActivityAnnouncementData::GetActivityBtnItem(int ID) {
  PATCHABLE(ID);
  return mActivityBtnItemItemDic.Find(ID);
}

void ActivityAnnouncementData::GetActivityBtnData(int ID, int& FunId, Nullable<std::string>& OpenPanel) {
  PATCHABLE(ID, FunId, OpenPanel);
  // FunId comes back equal to the ID passed in when the row exists, because FunID is the key of
  // this table.
  FunId = mActivityBtnItemItemDic.Get(ID, &ActivityBtnItem::FunID);
  OpenPanel = mActivityBtnItemItemDic.Get(ID, &ActivityBtnItem::OpenPanel, "");
}

ActivityBtnItem* ActivityAnnouncementData::GetActivityBtnItemByPanlName(const std::string& name) {
  PATCHABLE(name);
  // The panel name is not a key, so this walks the table. If several buttons open the same panel,
  // the caller gets just the first.
  return FirstWhere(mActivityBtnItemItemDic, &ActivityBtnItem::OpenPanel, name);
}

ActivityOnlineRewardItem* ActivityAnnouncementData::GetActivityOnlineRewardItem(int ID) {
  PATCHABLE(ID);
  return mActivityOnlineRewardItemDic.Find(ID);
}

SignItem* ActivityAnnouncementData::GetSignItem(int ID) {
  PATCHABLE(ID);
  return mSignItemItemDic.Find(ID);
}

KillStarBossItem* ActivityAnnouncementData::GetKillStarBossItem(int64_t ID) {
  PATCHABLE(ID);
  return mKillStarBossItemDic.Find(ID);
}

Own<QuestionnaireSurveyItem> ActivityAnnouncementData::ParsingWenJuanData(const std::string& str) {
  PATCHABLE(str);
  // Nothing is cached: each call parses the text anew and returns a new object. Parse throws an
  // Error on incomplete text, so the caller must be ready for it.
  return QuestionnaireSurveyItem::Parse(str);
}

}  // namespace game
