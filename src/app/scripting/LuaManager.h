#pragma once

#include <memory>

#include "app/scripting/ScriptEnvironment.h"
#include "engine/core/Nullable.h"
#include "engine/scene/Component.h"
#include "script/Environment.h"

namespace game {

// The host of the Lua scripts: their one environment, the sources and compiled chunks of panel and cell
// controllers, and the calls to the scripts' fixed global functions. A name's first source, chunk or table
// stays until it is removed. A source that the script bundle lacks is kept as an absent one.
class LuaManager : public Component {
 public:
  static inline Ref<LuaManager> Instance;

  void OnCreated() override;

  HIDDEN script::Environment* Lua() const { return mLuaEnv.get(); }
  const Own<ScriptEnvironment> Lua_ = Make<ScriptEnvironment>();  // `Lua` to scripts

  // Runs the entry module and its function "main". Scripts of the bundle can be required from then on.
  void LuaStart();
  void OnUpdate();
  // Errors of the scripts come through to the caller, here and below.
  void ExcuteLua(const std::string& lua);
  std::optional<std::string> LoadLua(const std::string& key);  // nothing, unless a patch replaces it

  // A global; T's empty value when there is none.
  template <class T>
  T GetGlobalLuaValue(const std::string& key) const {
    return mLuaEnv ? mLuaEnv->Global<T>(key) : T();
  }
  Value GetGlobalLuaValue(const std::string& key) const;
  Own<script::Table> GetMeta();         // reads missing keys from the globals
  Own<script::Table> GetNewLuaTable();  // an empty one with that
  void Setfenv(const Own<script::Function>& lfunc, const Own<script::Table>& ltable);

  void RegistLuaCustomMsg();
  void UnRegistLuaCustomMsg();
  void ReplaceLuaString(const std::string& luaName, const std::string& text);
  bool AutoMoving();
  void StartDebugging();

  bool HasUILua(const std::string& uiName) const;
  void AddLuaScript(const std::string& key);
  void SetUILua(const std::string& uiName, const std::string& script);
  void SetUILuaText(const std::string& uiName, const std::string& script);
  std::optional<std::string> GetUILua(const std::string& uiName);
  std::optional<std::string> GetUILuaText(const std::string& uiName);

  void AddLuaFunction(const std::string& uiName, const Own<script::Function>& uiFunc);
  Own<script::Function> GetLuaFunction(const std::string& uiName) const;
  void RemoveLuaFunction(const std::string& uiName);
  void Remove(const std::string& luaName);  // the text and the chunk; the bytes stay

  void AddUITable(const std::string& uiName, const Own<script::Table>& table);
  void RemoveUITable(const std::string& uiName);
  bool HasUITable(const std::string& uiName) const;
  template <class T>
  T GetPanelLuaValue(const std::string& panelName, const std::string& key) const {
    auto found = mUITable.find(panelName);
    return found == mUITable.end() ? T() : found->second->Get<T>(key);
  }
  Value GetPanelLuaValue(const std::string& panelName, const std::string& key) const;

  bool mShowLuaPofiler = false;
  float mGCInterval = 10;  // seconds between the periodic checks
  double mLastGCTime = 0;
  std::unordered_map<std::string, Nullable<std::string>>
      mUILua;  // bytes, used when GlobalData::UseLuaBytes is set
  std::unordered_map<std::string, Nullable<std::string>> mUILuaText;  // texts, used when it isn't

 private:
  OPEN_TO_SCRIPTS;

  std::optional<std::string> LoadModule(const std::string& name);
  template <class R = void, class... Arguments>
  R Call(const char* global, const Arguments&... arguments) const;

  std::unique_ptr<script::Environment> mLuaEnv;
  const Own<ScriptEnvironment> mLuaEnv_ = Lua_;  // `mLuaEnv` to scripts
  std::unordered_map<std::string, Own<script::Table>> mUITable;
  std::unordered_map<std::string, Own<script::Function>> mUIViewFunction;
  Own<script::Table> mMetaTable;
};

}  // namespace game
