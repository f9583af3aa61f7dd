/*
 * Loads the offers of pass levels into a static table by ID and picks one for the season of the
 * role. The same class is both the row and the loader: Init requests the file, and the parse
 * merges its rows, logging repeated IDs.
 */
#include "features/events/pass/ZhanLingBuyLevel.h"

#include "config/ConfigFile.h"
#include "config/Repeated.h"
#include "config/binary/TbXmlNode.h"
#include "session/role/RolePropQueryMgr.h"

namespace game {

void ZhanLingBuyLevel::Init() {
  PATCHABLE(this);
  LoadConfig("zhanling_buylevel", {this, &ZhanLingBuyLevel::LoadZhanLingComplete});
}

void ZhanLingBuyLevel::Clear() {
  PATCHABLE(this);
  ClearWith(mZLBuyLevelDic);
}

void ZhanLingBuyLevel::LoadZhanLingComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o).Parse(ParseZhanLingXML, "zhanling_buylevels/zhanling_buylevel");
}

void ZhanLingBuyLevel::ParseZhanLingXML(const TbXmlNode& doc, const std::string& head) {
  PATCHABLE(doc, head);
  ConfigFile(doc).Merge(mZLBuyLevelDic, head, &ZhanLingBuyLevel::mId, Repeated::Logged("zhanling repeat:"));
}

RowMap<int, ZhanLingBuyLevel>& ZhanLingBuyLevel::ZLBuyLevelDic() {
  PATCHABLE();
  return mZLBuyLevelDic;
}

ZhanLingBuyLevel* ZhanLingBuyLevel::GetZLBuyLevel(int type) {
  PATCHABLE(type);
  std::vector<ZhanLingBuyLevel*> offers =
      AllWhere(mZLBuyLevelDic, &ZhanLingBuyLevel::mSeason, RolePropQueryMgr::ZhanlingSeason());
  // type counts from 1 within the season's offers, not by ID: type 2 takes the entry at index 1.
  // Widening to 64 bits first keeps the subtraction from overflowing at the lowest int. A place
  // outside the list gives null.
  return EntryAt(offers, int64_t(type) - 1).value_or(nullptr);
}

}  // namespace game
