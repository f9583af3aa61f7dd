#include "app/scripting/LuaManager.h"

#include "app/settings/GlobalData.h"
#include "config/Column.h"
#include "engine/assets/BuiltIn.h"
#include "engine/assets/TextAsset.h"
#include "engine/scene/Time.h"
#include "resources/IResManager.h"
#include "script/ScriptPatch.h"

namespace game {

// Scripts run while a row is read, as patches do, and the rows that come of it are none of its element's.
static Value RunOutsideTables(const std::function<Value()>& call) {
  Column::Source none;
  return call();
}

void LuaManager::OnCreated() {
  PATCHABLE(this);
  if (mLuaEnv) return;  // a script has called this, and runs in it
  Instance = this;
  script::runScript = RunOutsideTables;
  mLuaEnv = std::make_unique<script::Environment>();
  // Where an interface and its only implementation are one class, scripts find it under both names.
  for (std::string_view name : {"GameObj", "GameScene", "GameSceneObj", "GameView", "GameViewObj",
                                "GameClient", "GameSender", "GameReceiver"})
    mLuaEnv->Run(fmt::format("I{0} = {0}", name), "interfaces");
  mLuaEnv->Run("VarData = Var rawset(VarList, 'VarData', Var)", "the values of a VarList");
  // The modules that come with the app, such as the entry module.
  mLuaEnv->AddLoader([](const std::string& module) -> std::optional<std::string> {
    Own<Object> asset = BuiltIn::Load(module);
    auto* source = dynamic_cast<TextAsset*>(asset.Get());
    return source ? std::optional(source->Text()) : std::nullopt;
  });
}

void LuaManager::LuaStart() {
  PATCHABLE(this);
  if (!mLuaEnv) return;
  ExcuteLua("require 'Lua/main'");
  Call("main");
  mLuaEnv->AddLoader([this](const std::string& module) { return LoadModule(module); });
  if (auto provider = IResManager::Instance->LoadLua("CommonCustomProvider")) ExcuteLua(*provider);
}

std::optional<std::string> LuaManager::LoadModule(const std::string& name) {
  PATCHABLE(this, name);
  std::string chunk = name.substr(name.rfind('/') + 1);
  if (GlobalData::UseLuaBytes && chunk == "util") return std::nullopt;  // comes with the app
  return GlobalData::UseLuaBytes ? GetUILua(chunk) : GetUILuaText(chunk);
}

void LuaManager::OnUpdate() {
  PATCHABLE(this);
  if (!mLuaEnv) return;
  mLuaEnv->Tick();
  if (Time::SinceStart() - mLastGCTime <= mGCInterval) return;
  if (mShowLuaPofiler) {
    Call("traceMemory");
    Call("traceProfiler");
  }
  mLastGCTime = Time::SinceStart();
}

void LuaManager::ExcuteLua(const std::string& lua) {
  PATCHABLE(this, lua);
  if (mLuaEnv) mLuaEnv->Run(lua, "chunk");
}

std::optional<std::string> LuaManager::LoadLua(const std::string& key) {
  PATCHABLE(this, key);
  return std::nullopt;
}

Value LuaManager::GetGlobalLuaValue(const std::string& key) const {
  PATCHABLE(this, key);
  return GetGlobalLuaValue<Value>(key);
}

Own<script::Table> LuaManager::GetMeta() {
  PATCHABLE(this);
  if (!mMetaTable) {
    mMetaTable = mLuaEnv->NewTable();
    mMetaTable->Set("__index", mLuaEnv->Globals());
  }
  return mMetaTable;
}

Own<script::Table> LuaManager::GetNewLuaTable() {
  PATCHABLE(this);
  Own<script::Table> table = mLuaEnv->NewTable();
  table->SetMetatable(*GetMeta());
  return table;
}

void LuaManager::Setfenv(const Own<script::Function>& lfunc, const Own<script::Table>& ltable) {
  PATCHABLE(this, lfunc, ltable);
  if (auto setfenv = GetGlobalLuaValue<Own<script::Function>>("setfenv")) (*setfenv)(lfunc, ltable);
}

template <class R, class... Arguments>
R LuaManager::Call(const char* global, const Arguments&... arguments) const {
  auto function = GetGlobalLuaValue<Own<script::Function>>(global);
  if (!function) throw Error("the scripts have no function {}", global);
  return function->operator()<R>(arguments...);
}

void LuaManager::RegistLuaCustomMsg() {
  PATCHABLE(this);
  Call("init_managers");
  Call("register_callback");
}

void LuaManager::UnRegistLuaCustomMsg() {
  PATCHABLE(this);
  Call("uninit_managers");
  Call("unregister_callback");
}

void LuaManager::ReplaceLuaString(const std::string& luaName, const std::string& text) {
  PATCHABLE(this, luaName, text);
  Call("replaceLuaFile", luaName, text);
}

bool LuaManager::AutoMoving() {
  PATCHABLE(this);
  Value flag = Call<Value>("GetAutoMoveFlag");
  return flag.GetKind() == Value::Kind::Bool && flag.AsBool();
}

void LuaManager::StartDebugging() {
  PATCHABLE(this);
  if (!GlobalData::RemoteDebug) return;
  if (auto connect = GetGlobalLuaValue<Own<script::Function>>("connectServer")) (*connect)();
}

}  // namespace game
