/*
 * Runs a controller script in a table and connects the functions it leaves there to the callbacks
 * that its owner declared. Bind leads: it makes the table, gets the chunk from Compile, runs it
 * with that table as its environment and then reads each declared key. The value of Self separates
 * panels from cells, which differ in their table, in when "self" is set and in when the source is
 * fetched.
 */
#include "ui/panels/ScriptController.h"

#include "app/log/LogManager.h"
#include "app/scripting/LuaManager.h"
#include "app/tools/GameTools.h"
#include "config/RowIn.h"
#include "engine/scene/SceneObject.h"
#include "session/hubs/Guarded.h"

namespace game {

// A panel may change its metatable, which is its own; those of cells share one.
static Own<script::Table> NewPanelTable(script::Environment& lua) {
  Own<script::Table> table = lua.NewTable(), metatable = lua.NewTable();
  // Only reading falls back. With no "__newindex", a global that the script assigns stays in the
  // panel's own table.
  metatable->Set("__index", lua.Globals());
  table->SetMetatable(*metatable);
  return table;
}

void ScriptController::Bind(Component& self, Self when, Own<script::Table>& table) {
  LuaManager* host = LuaManager::Instance.Get();
  if (!host) return;
  table = when == Self::BeforeChunk ? NewPanelTable(*host->Lua()) : host->GetNewLuaTable();
  Own<script::Table> own = table;
  if (when == Self::BeforeChunk) own->Set("self", &self);
  const std::string& name = self.GetSceneObject().Name();
  std::string chunkName =
      when == Self::BeforeChunk ? name + "Ctrl" : GameTools::StringBuilder({name, "Ctrl"});
  if (Own<script::Function> chunk = Compile(chunkName, when)) {
    Guarded([&] {
      // The compiled function is shared by objects of the same name, so its environment must be
      // switched before each run. Functions that the script creates keep the environment of their
      // own run.
      host->Setfenv(chunk, own);
      (*chunk)();
    });
  }
  if (when == Self::AfterChunk) own->Set("self", &self);
  // Takes `table` as it is after the run: if the script's run has led to its being cleared, the
  // callbacks become empty.
  for (const Declared& function : mDeclared) function.read(table.Get(), function.key, function.field);
  if (when != Self::BeforeChunk) return;  // a cell's class reads more of them
  for (const auto& [key, value] : own->AsMap())
    if (RowIn<script::Function>(value) &&
        std::ranges::find(mDeclared, key.AsText(), &Declared::key) == mDeclared.end())
      LogManager::LogWarning(fmt::format("{}: a panel has no callback '{}'", chunkName, key.AsText()));
}

void ScriptController::DropFunctions() {
  // Without a table each callback is emptied, which also lets go of the script function it held.
  for (const Declared& function : mDeclared) function.read(nullptr, function.key, function.field);
}

Own<script::Function> ScriptController::Compile(const std::string& chunkName, Self when) {
  LuaManager* host = LuaManager::Instance.Get();
  if (!host) return nullptr;
  Own<script::Function> chunk;
  Guarded([&] {
    auto fetch = [&] {
      return GlobalData::UseLuaBytes ? host->GetUILua(chunkName) : host->GetUILuaText(chunkName);
    };
    std::optional<std::string> source;
    // Comes before the lookup, so a cell whose fetch throws gets null even if its script is
    // already compiled.
    if (when == Self::AfterChunk) source = fetch();
    chunk = host->GetLuaFunction(chunkName);
    if (chunk) return;
    if (when == Self::BeforeChunk) source = fetch();
    chunk = host->Lua()->Compile(source, chunkName);
    // Skipped when compiling throws, so the next object of that name tries again.
    host->AddLuaFunction(chunkName, chunk);
  });
  return chunk;
}

Own<script::Function> ScriptController::FunctionAt(const script::Table* table, const char* key) {
  return table ? RowIn<script::Function>(table->Get(std::string(key))) : nullptr;
}

void ScriptController::Report(const std::exception& error) {
  LogManager::LogError(error.what());
}

}  // namespace game
