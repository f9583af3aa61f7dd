#include "app/scripting/LuaManager.h"
#include "app/settings/GlobalData.h"
#include "resources/IResManager.h"

namespace game {

bool LuaManager::HasUILua(const std::string& uiName) const {
  PATCHABLE(this, uiName);
  return GlobalData::UseLuaBytes ? mUILua.contains(uiName) : mUILuaText.contains(uiName);
}

void LuaManager::AddLuaScript(const std::string& key) {
  PATCHABLE(this, key);
  if (HasUILua(key)) return;
  IResManager& files = *IResManager::Instance;
  if (GlobalData::UseLuaBytes) {
    SetUILua(key, Nullable<std::string>(files.LoadLua(key)));
  } else {
    SetUILuaText(key, Nullable<std::string>(files.LoadLuaText(key)));
  }
}

void LuaManager::SetUILua(const std::string& uiName, const std::string& script) {
  PATCHABLE(this, uiName, script);
  if (!HasUILua(uiName)) mUILua[uiName] = script;
}

void LuaManager::SetUILuaText(const std::string& uiName, const std::string& script) {
  PATCHABLE(this, uiName, script);
  if (!HasUILua(uiName)) mUILuaText[uiName] = script;
}

std::optional<std::string> LuaManager::GetUILua(const std::string& uiName) {
  PATCHABLE(this, uiName);
  AddLuaScript(uiName);
  auto found = mUILua.find(uiName);
  if (found == mUILua.end()) return std::nullopt;
  return found->second;
}

std::optional<std::string> LuaManager::GetUILuaText(const std::string& uiName) {
  PATCHABLE(this, uiName);
  AddLuaScript(uiName);
  auto found = mUILuaText.find(uiName);
  if (found == mUILuaText.end()) return std::nullopt;
  return found->second;
}

void LuaManager::AddLuaFunction(const std::string& uiName, const Own<script::Function>& uiFunc) {
  PATCHABLE(this, uiName, uiFunc);
  mUIViewFunction.try_emplace(uiName, uiFunc);
}

Own<script::Function> LuaManager::GetLuaFunction(const std::string& uiName) const {
  PATCHABLE(this, uiName);
  auto found = mUIViewFunction.find(uiName);
  return found == mUIViewFunction.end() ? nullptr : found->second;
}

void LuaManager::RemoveLuaFunction(const std::string& uiName) {
  PATCHABLE(this, uiName);
  mUIViewFunction.erase(uiName);
}

void LuaManager::Remove(const std::string& luaName) {
  PATCHABLE(this, luaName);
  mUILuaText.erase(luaName);
  mUIViewFunction.erase(luaName);
}

void LuaManager::AddUITable(const std::string& uiName, const Own<script::Table>& table) {
  PATCHABLE(this, uiName, table);
  mUITable.try_emplace(uiName, table);
}

void LuaManager::RemoveUITable(const std::string& uiName) {
  PATCHABLE(this, uiName);
  mUITable.erase(uiName);
}

bool LuaManager::HasUITable(const std::string& uiName) const {
  PATCHABLE(this, uiName);
  return mUITable.contains(uiName);
}

Value LuaManager::GetPanelLuaValue(const std::string& panelName, const std::string& key) const {
  PATCHABLE(this, panelName, key);
  return GetPanelLuaValue<Value>(panelName, key);
}

}  // namespace game
