/*
 * Loads the achievements and the titles into static maps and looks them up by id. Init names a
 * handler for each file, the handler passes each node on to AddDataData or AddTitleData, and the
 * getters read what these stored.
 */
#include "features/quests/achievements/AchievementData.h"

namespace game {

void AchievementData::Init() {
  PATCHABLE(this);
  LoadConfigs({
      {"achievement", {this, &AchievementData::LoadDataComplete}, Versions::Channel},
      {"title", LoadTitleDataComplete, Versions::Channel},
  });
}

void AchievementData::Clear() {
  PATCHABLE(this);
  ClearWith(mAchievementDataDic, AchievementSubDic, TitleDic);
}

void AchievementData::LoadDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o).Each("achievements/achievement", AddDataData);
}

void AchievementData::LoadTitleDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Empty(TitleDic).Each("titles/title", AddTitleData);
}

void AchievementData::AddDataData(const TbXmlNode& node) {
  PATCHABLE(node);
  Own<AchievementItem> row = ReadRow<AchievementItem>(node);
  mAchievementDataDic.Store(row->ID, row);
  // The same row goes into both maps. Here a repeated key is ignored: if rows 7 and 8 share a
  // SubType and come in this order, the chain keeps 7.
  AchievementSubDic.Store(row->SubType, row, Repeated::kIgnored);
}

void AchievementData::AddTitleData(const TbXmlNode& node) {
  PATCHABLE(node);
  StoreRowOf(node, TitleDic, &TitleItem::ID);
}

AchievementItem* AchievementData::GetItem(int ID) {
  PATCHABLE(ID);
  return mAchievementDataDic.Find(ID);
}

TitleItem* AchievementData::GetTitleItem(int64_t ID) {
  PATCHABLE(ID);
  return TitleDic.Find(ID);
}

std::vector<AchievementItem*> AchievementData::GetAchievementDataList() {
  PATCHABLE();
  return mAchievementDataDic.List();
}

}  // namespace game
