#include "app/scripting/LuaBehaviour.h"

#include "app/scripting/LuaManager.h"
#include "engine/core/Log.h"
#include "engine/scene/SceneObject.h"

namespace game {

std::string LuaBehaviour::ScriptName() const {
  PATCHABLE(this);
  return bindScript ? bindScript->Name() : "";
}

void LuaBehaviour::SetVariable(const std::string& name, const Value& value) {
  PATCHABLE(this, name, value);
  bindVariables.push_back({name, value.AsObject(), value.AsOwned()});
}

void LuaBehaviour::SetParameter(const std::string& name, const std::string& value) {
  PATCHABLE(this, name, value);
  bindParameters.push_back({name, value});
}

void LuaBehaviour::DoAwake() {
  PATCHABLE(this);
  script::Environment* scripts = LuaManager::Instance ? LuaManager::Instance->Lua() : nullptr;
  if (!scripts)
    return Log::Error("[LuaBehaviour] Awake while LuaManager.Instance.Lua == null, " +
                      GetSceneObject().Name());

  scriptData = scripts->NewTable();
  Own<script::Table> fromGlobals = scripts->NewTable();
  fromGlobals->Set("__index", scripts->Globals());
  scriptData->SetMetatable(*fromGlobals);
  scriptData->Set("self", this);
  for (const LuaVariable& variable : bindVariables) scriptData->Set(variable.name, variable.value);
  for (const Parameter& parameter : bindParameters) scriptData->Set(parameter.name, parameter.value);
  if (!bindScript) return;

  scripts->Run(bindScript->Text(), ScriptName(), scriptData.Get());
  auto awake = scriptData->Get<Action>("Awake");
  luaStart = scriptData->Get<Action>("Start");
  luaUpdate = scriptData->Get<Action>("Update");
  luaLateUpdate = scriptData->Get<Action>("LateUpdate");
  luaOnDestroy = scriptData->Get<Action>("OnDestroy");
  if (awake) SafeInvoke(awake);
}

void LuaBehaviour::DoDestroy() {
  PATCHABLE(this);
  if (luaOnDestroy && LuaManager::Instance && LuaManager::Instance->Lua()) SafeInvoke(luaOnDestroy);
  bindVariables.Drop();
  bindParameters.Drop();
  scriptData = nullptr;
  luaStart = luaUpdate = luaLateUpdate = luaOnDestroy = nullptr;
}

void LuaBehaviour::OnUpdate() {
  PATCHABLE(this);
  if (IsRunning() && luaUpdate) SafeInvoke(luaUpdate);
}

void LuaBehaviour::OnLateUpdate() {
  PATCHABLE(this);
  if (IsRunning() && luaLateUpdate) SafeInvoke(luaLateUpdate);
}

void LuaBehaviour::SafeInvoke(const Action& action) {
  PATCHABLE(this, action);
  try {
    (*action)();
  } catch (const std::exception& error) {
    Log::Error(error.what());
  }
}

void LuaBehaviour::ClearCachedChunks() {
  PATCHABLE();
  CachedChunks.clear();
}

void LuaBehaviour::OnCreated() {
  PATCHABLE(this);
  DoAwake();
}

void LuaBehaviour::OnFirstFrame() {
  PATCHABLE(this);
  if (luaStart) SafeInvoke(luaStart);
}

void LuaBehaviour::OnDestroyed() {
  PATCHABLE(this);
  DoDestroy();
}

}  // namespace game
