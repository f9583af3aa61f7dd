/*
 * Fills two tables from configuration files, commands in groups by type and keys by name, and
 * looks rows up in them. Init names a handler for each file; a handler empties its table and adds
 * the rows one by one. Once the key file has been read, GMManager takes its keys from the table,
 * so the manager must exist by then.
 */
#include "session/gm/GMData.h"

#include "session/gm/GMManager.h"

namespace game {

void GMData::Init() {
  PATCHABLE(this);
  LoadConfigs({
      {"gmtool_game", {this, &GMData::LoadGMDataComplete}},
      {"keycode_config", {this, &GMData::LoadKeyCodeConfigComplete}},
  });
}

void GMData::Clear() {
  PATCHABLE(this);
  ClearWith(mGMDic, mKeyCodeDic);
}

void GMData::LoadGMDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  // Emptied first, since AddGMData appends and a second load would double the rows.
  ConfigFile(o).Empty(mGMDic).Each("Objects/GM", AddGMData);
}

void GMData::LoadKeyCodeConfigComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  // Loaded before the manager looks the keys up.
  if (ConfigFile(o).Mark(mLoaded).Empty(mKeyCodeDic).Each("Objects/Keycode", AddKeyCodeConfigData))
    GMManager::Instance->SetKeyCode();
}

void GMData::AddGMData(const TbXmlNode& node) {
  PATCHABLE(node);
  const int type = node.GetIntValue("Type");
  const std::string command = node.GetStringValue("Command");
  // A '|' anywhere in the command makes it a batch.
  const bool isBatch = command.find('|') != command.npos;
  Own<GMInfo> row = Make<GMInfo>(type, command, node.GetStringValue("Desc"), isBatch);
  mGMDic[row->type].push_back(row);
}

void GMData::AddKeyCodeConfigData(const TbXmlNode& node) {
  PATCHABLE(node);
  Own<KeyCodeInfo> row = Make<KeyCodeInfo>(node.GetStringValue("Name"), node.GetStringValue("KeyCode"),
                                           node.GetStringValue("Desc"));
  // Of several rows with one name the first stays.
  mKeyCodeDic.Store(row->name, row, Repeated::kIgnored);
}

const std::vector<Own<GMInfo>>& GMData::GetGMInfoByType(int type) {
  PATCHABLE(type);
  if (const auto* commands = Lookup(Loaded(mGMDic), type)) return *commands;
  throw Error("gmtool_game has no commands of type {}", type);
}

GMInfo* GMData::GetGMInfoByID(int id) {
  PATCHABLE(id);
  // The groups are keyed by type, so an id takes a walk through them; null when no row has it.
  for (const auto& [type, commands] : Loaded(mGMDic))
    if (GMInfo* command = FirstWhere(commands, &GMInfo::id, id)) return command;
  return nullptr;
}

KeyCodeInfo* GMData::GetKeyCodeByName(const std::string& name) {
  PATCHABLE(name);
  return Loaded(mKeyCodeDic).Find(name);
}

}  // namespace game
