#pragma once

#include "app/export/CShapeToLua.h"

namespace game {

// Exports the table of the partners' qualifications for the scripts.
class PartnerGualificationTransfer : public CShapeToLua<PartnerGualificationTransfer> {
 public:
  using CShapeToLua::Instance;
  using CShapeToLua::Release;

  void LuaGo() override;
};

}  // namespace game
