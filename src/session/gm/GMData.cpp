#include "session/gm/GMData.h"

#include "config/loading/DataManager.h"
#include "session/gm/GMManager.h"

namespace game {

static void EnsureLoaded() {
  DataManager::Instance->CheckLoadCustomConfig<GMData>(GMData::mConfigName);
}

void GMData::Init() {
  PATCHABLE(this);
  LoadConfig("gmtool_game", {this, &GMData::LoadGMDataComplete});
  LoadConfig("keycode_config", {this, &GMData::LoadKeyCodeConfigComplete});
}

void GMData::Clear() {
  PATCHABLE(this);
  IConfigData::Clear();
  mGMDic.clear();
  mKeyCodeDic.clear();
}

void GMData::LoadGMDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile file(o);
  if (!file) return;
  mGMDic.clear();
  for (Own<GMInfo> row : file.RowsAt<GMInfo>("Objects/GM")) mGMDic[row->type].push_back(row);
}

void GMData::LoadKeyCodeConfigComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  if (!ConfigFile(o)) return;
  mLoaded = true;  // before the keys are looked up
  mKeyCodeDic.Reload(o, "Objects/Keycode", &KeyCodeInfo::name, Repeated::kIgnored);
  GMManager::Instance->SetKeyCode();
}

const std::vector<Own<GMInfo>>& GMData::GetGMInfoByType(int type) {
  PATCHABLE(type);
  EnsureLoaded();
  auto found = mGMDic.find(type);
  if (found == mGMDic.end()) throw Error("gmtool_game has no commands of type {}", type);
  return found->second;
}

GMInfo* GMData::GetGMInfoByID(int id) {
  PATCHABLE(id);
  EnsureLoaded();
  for (const auto& [type, commands] : mGMDic)
    for (const Own<GMInfo>& command : commands)
      if (command->id == id) return command.Get();
  return nullptr;
}

KeyCodeInfo* GMData::GetKeyCodeByName(const std::string& name) {
  PATCHABLE(name);
  EnsureLoaded();
  return mKeyCodeDic.Find(name);
}

}  // namespace game
