/*
 * Holds what is known of one role: its fixed fields and a list of further parameters. GameReceiver
 * stores these by position and reads the fields directly, while the READABLE accessors offer the
 * same data by name.
 */
#pragma once

#include "engine/core/Nullable.h"
#include "net/values/VarList.h"

namespace game {

// A role of the account, as the login success lists it.
class RoleData {
 public:
  RoleData();

  READABLE int32_t RoleIndex() const;
  void SetRoleIndex(int32_t value);
  int32_t getRoleIndex() const;
  void setRoleIndex(int32_t value);
  READABLE int32_t SysFlags() const;
  void SetSysFlags(int32_t value);
  int32_t getSysFlags() const;
  void setSysFlags(int32_t value);
  READABLE const std::string& Name() const;
  void SetName(const std::string& value);
  READABLE const std::string& Para() const;
  void SetPara(const std::string& value);
  READABLE int32_t Deleted() const;
  void SetDeleted(int32_t value);
  READABLE double DeleteTime() const;
  void SetDeleteTime(double value);
  READABLE VarList* paraList() const;

  int32_t nRoleIndex = 0;
  int32_t nSysFlags = 0;
  std::string name;
  std::string para;
  int32_t nDeleted = 0;
  double dDeleteTime = 0;
  // Filled by the constructor and to be kept non-null: GetRoleInfo and GetRoleInfoCount of
  // GameReceiver dereference it unchecked.
  Own<VarList> parameters;
  Nullable<std::string> Serverinfo;  // the server sends none
};

}  // namespace game
