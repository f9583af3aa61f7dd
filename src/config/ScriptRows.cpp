/*
 * Copies a row's fields into a new Lua table, for which the script environment has to be running.
 */
#include "config/ScriptRows.h"

#include "app/scripting/LuaManager.h"
#include "engine/core/classes/ClassInfo.h"

namespace game {

Own<script::Table> NewScriptTable() {
  script::Environment* scripts = LuaManager::Instance->Lua();
  if (!scripts) throw Error("a table for the scripts is wanted before they have started");
  return scripts->NewTable();
}

Own<script::Table> ScriptTableOf(const Object& row) {
  Own<script::Table> table = NewScriptTable();
  // The walk starts at the row's own class and goes up, so inherited fields are copied as well.
  for (const ClassInfo* type = &ClassInfo::Of(row); type; type = type->Base())
    for (const FieldInfo& field : type->fields)
      if (!field.IsClassWide()) table->Set(field.name, field.Get(&row));
  return table;
}

}  // namespace game
