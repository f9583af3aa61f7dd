/*
 * Loads a table of ids and values, copies some of the values into GlobalData, and answers later
 * lookups from the same table.
 */
#include "config/game/ConfigUrlData.h"

#include "app/settings/GlobalData.h"

namespace game {

void ConfigUrlData::Init() {
  PATCHABLE();
  LoadConfig("configurl", LoadUrlDataComplete);
}

void ConfigUrlData::LoadUrlDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // On false the fields below keep the values they had.
  if (!ConfigFile(o).Reload(mConfigUrlDataDic, "ConfigUrls/ConfigUrl", "Id", "Val")) return;
  GlobalData::KOLVESH_AppId = GetData("KOLVESH_AppId");
  GlobalData::GMEAppId = GetData("gvoiceAppId");
  GlobalData::GMEAppKey = GetData("gvoiceAppKey");
  GlobalData::AndroidBuglyAppId = GetData("buglyandroid");
  GlobalData::iPhoneBuglyAppId = GetData("buglyiphone");
  GlobalData::Unipin = GetData("Unipin");
  GlobalData::RazerPay = GetData("RazerPay");
  GlobalData::CodePay = GetData("CodePay");
}

std::string ConfigUrlData::GetData(const std::string& key) {
  PATCHABLE(key);
  return mConfigUrlDataDic.Find(key);
}

std::string ConfigUrlData::Address(const std::string& root, const std::string& key) {
  PATCHABLE(root, key);
  // Nothing is put between the two, so a separating slash must stand in one of them. An unknown
  // key leaves the root alone.
  return root + GetData(key);
}

}  // namespace game
