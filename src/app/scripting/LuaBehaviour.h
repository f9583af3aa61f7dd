#pragma once

#include "engine/assets/TextAsset.h"
#include "engine/core/Nullable.h"
#include "engine/scene/Component.h"
#include "script/Function.h"
#include "script/Table.h"

namespace game {

// A scene object or asset, and a text, that a script behaviour's chunk finds under a name.
struct LuaVariable {
  std::string name;
  Ref<Object> value;
  HIDDEN Own<Object> kept;  // an asset that scripts made has no other owner
};
struct Parameter {
  std::string name;
  std::string value;
};

// Runs one script chunk in a table of its own, and hands the life calls to the functions that the chunk
// defines: Awake, Start, Update, LateUpdate and OnDestroy. Scripts that drive the component call its updates
// themselves.
class LuaBehaviour : public Component {
 public:
  using Action = Own<script::Function>;

  Own<TextAsset> bindScript;
  Nullable<std::vector<LuaVariable>> bindVariables;
  Nullable<std::vector<Parameter>> bindParameters;
  Own<script::Table> scriptData;
  int updateOrder = 0;  // for the scripts; the client doesn't use it
  Action luaStart, luaUpdate, luaLateUpdate, luaOnDestroy;
  static inline std::unordered_map<int, Action> CachedChunks;

  std::string ScriptName() const;
  // What is bound reaches the chunk when DoAwake runs.
  virtual void SetVariable(const std::string& name, const Value& value);
  virtual void SetParameter(const std::string& name, const std::string& value);
  virtual void DoAwake();
  virtual void DoDestroy();
  void OnUpdate();
  void OnLateUpdate();
  void SafeInvoke(const Action& action);  // logs an error that is raised in it
  static void ClearCachedChunks();

  void OnCreated() override;
  void OnFirstFrame() override;
  void OnDestroyed() override;
};

}  // namespace game
