/*
 * Loads two configuration files into static maps by ID, one of links and one of movie comments.
 * Init names a completion function for each file; when called, it empties its map and passes the
 * file's nodes one by one to the matching Add function, which stores the row. The getters look
 * into the same maps, so they depend on that loading.
 */
#include "ui/widgets/help/LinkData.h"

namespace game {

void LinkData::Init() {
  PATCHABLE(this);
  LoadConfigs({{"link", LoadLinkDataComplete}, {"cg_barrage_config", LoadBarrageDataComplete}});
}

void LinkData::Clear() {
  PATCHABLE(this);
  ClearWith(mLinkDataDic, mBarrgeDataDic);
}

void LinkData::LoadLinkDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Empty(mLinkDataDic).Each("links/link", AddLinkDataData);
}

void LinkData::LoadBarrageDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Empty(mBarrgeDataDic).Each("cg_barrage_configs/cg_barrage_config", AddBarrageDataData);
}

void LinkData::AddLinkDataData(const TbXmlNode& node) {
  PATCHABLE(node);
  StoreRowOf(node, mLinkDataDic, &LinkItem::ID);
}

void LinkData::AddBarrageDataData(const TbXmlNode& node) {
  PATCHABLE(node);
  StoreRowOf(node, mBarrgeDataDic, &BarrageItem::ID);
}

LinkItem* LinkData::GetItem(int ID) {
  PATCHABLE(ID);
  return mLinkDataDic.Find(ID);
}
BarrageItem* LinkData::GetBarrageItem(int ID) {
  PATCHABLE(ID);
  return mBarrgeDataDic.Find(ID);
}

}  // namespace game
