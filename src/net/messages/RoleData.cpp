/*
 * Plain access to the fields of one account role. The accessors that differ only in the case of
 * their first letter work on the same field, so either spelling sees what the other stored. No
 * setter checks its value.
 */
#include "net/messages/RoleData.h"

namespace game {

// Gives each new role a parameter list at once, because GameReceiver reads through it without
// testing for null.
RoleData::RoleData() : parameters(VarList::GetVarList()) {}

int32_t RoleData::RoleIndex() const {
  return nRoleIndex;
}

void RoleData::SetRoleIndex(int32_t value) {
  nRoleIndex = value;
}

int32_t RoleData::getRoleIndex() const {
  return nRoleIndex;
}

void RoleData::setRoleIndex(int32_t value) {
  nRoleIndex = value;
}

int32_t RoleData::SysFlags() const {
  return nSysFlags;
}

void RoleData::SetSysFlags(int32_t value) {
  nSysFlags = value;
}

int32_t RoleData::getSysFlags() const {
  return nSysFlags;
}

void RoleData::setSysFlags(int32_t value) {
  nSysFlags = value;
}

const std::string& RoleData::Name() const {
  return name;
}

void RoleData::SetName(const std::string& value) {
  name = value;
}

const std::string& RoleData::Para() const {
  return para;
}

void RoleData::SetPara(const std::string& value) {
  para = value;
}

int32_t RoleData::Deleted() const {
  return nDeleted;
}

void RoleData::SetDeleted(int32_t value) {
  nDeleted = value;
}

double RoleData::DeleteTime() const {
  return dDeleteTime;
}

void RoleData::SetDeleteTime(double value) {
  dDeleteTime = value;
}

// The role keeps ownership; the caller only borrows the list.
VarList* RoleData::paraList() const {
  return parameters.Get();
}

}  // namespace game
