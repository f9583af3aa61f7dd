#pragma once

#include "script/Table.h"

// For rows that the scripts get as tables of their own instead of objects.

namespace game {

Own<script::Table> NewScriptTable();

// A table with the row's fields under their names.
Own<script::Table> ScriptTableOf(const Object& row);

// A sequence, from 1 on, of such tables.
template <class Rows>
Own<script::Table> ScriptTablesOf(const Rows& rows) {
  Own<script::Table> list = NewScriptTable();
  int index = 0;
  for (const auto& row : rows) list->Set(++index, ScriptTableOf(*row));
  return list;
}

}  // namespace game
