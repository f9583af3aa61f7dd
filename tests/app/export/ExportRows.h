/*
 * Gives the exporter's test a row with fields of many kinds and an exporter that writes such rows
 * to RowConf.
 */
#pragma once

#include "app/export/CShapeToLua.h"
#include "features/items/ItemCost.h"

namespace game {

struct ExportedRow {
  int64_t Id = 0;
  int Quality = 0;
  std::string Name;
  bool Bound = false;
  float Weight = 0;
  std::vector<int> Levels;
  std::vector<Own<ItemCost>> Costs;
  std::unordered_map<std::string, std::string> Texts;
  Vector3 place{0};
};

class RowTransfer : public CShapeToLua<RowTransfer> {
 public:
  using CShapeToLua::Instance;
  using CShapeToLua::Release;

  // Column 0 is Id, the 64-bit key.
  void LuaGo() override { WriteLua("RowConf", 0); }
};

}  // namespace game
