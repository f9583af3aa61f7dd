/*
 * Stores the account's roles and the server's menu by position and answers lookups with plain
 * defaults where an entry is missing. The role getters go through Role and the menu getters
 * through Menu, which hold the range checks. Positions are expected to be contiguous, because
 * those checks compare them with the number of entries.
 */
#include "app/log/LogManager.h"
#include "engine/core/Lookup.h"
#include "net/receiving/GameReceiver.h"
#include "net/values/VarType.h"

namespace game {

void GameReceiver::ClearRoles() {
  mRoles.clear();
}

void GameReceiver::AddRoleData(int32_t position, const RoleData& role) {
  // emplace leaves an existing entry alone, so the first role at a position stays until ClearRoles
  // and a second one is only logged.
  if (!mRoles.emplace(position, role).second)
    LogManager::LogWarning("GameReceiver.AddRoleData Has Same Index:", position);
}

const RoleData* GameReceiver::Role(int32_t position, const char* operation) const {
  // Past the end is a normal answer and isn't logged; a gap or a negative position is an error.
  // With roles at 0 and 2 the count is 2: position 1 is logged, while position 2 returns null
  // silently.
  if (position >= GetRoleCount()) return nullptr;
  if (const RoleData* role = Lookup(mRoles, position)) return role;
  LogManager::LogError("GameReceiver.", operation, " Exception:no role ", position);
  return nullptr;
}

int32_t GameReceiver::GetRoleCount() const {
  return int32_t(mRoles.size());
}

int32_t GameReceiver::GetRoleInfoCount() const {
  // The role at position 0 speaks for all of them; without it the count is 0.
  const RoleData* role = Role(0, "GetRoleInfoCount");
  return role ? role->parameters->GetCount() : 0;
}

int32_t GameReceiver::GetRoleIndex(int32_t position) const {
  const RoleData* role = Role(position, "GetRoleIndex");
  return role ? role->nRoleIndex : 0;
}

int32_t GameReceiver::GetRoleSysFlags(int32_t position) const {
  const RoleData* role = Role(position, "GetRoleSysFlags");
  return role ? role->nSysFlags : 0;
}

std::string GameReceiver::GetRoleName(int32_t position) const {
  const RoleData* role = Role(position, "GetRoleName");
  return role ? role->name : "";
}

std::string GameReceiver::GetRolePara(int32_t position) const {
  const RoleData* role = Role(position, "GetRolePara");
  return role ? role->para : "";
}

int32_t GameReceiver::GetRoleDeleted(int32_t position) const {
  const RoleData* role = Role(position, "GetRoleDeleted");
  return role ? role->nDeleted : 0;
}

double GameReceiver::GetRoleDeleteTime(int32_t position) const {
  const RoleData* role = Role(position, "GetRoleDeleteTime");
  return role ? role->dDeleteTime : 0;
}

const std::string& GameReceiver::GetServerInfo(int32_t position) const {
  // The method returns a reference, so the empty text must outlive the call.
  static const std::string pastTheLast;
  const RoleData* role = Role(position, "GetServerInfo");
  if (!role) return pastTheLast;
  return role->Serverinfo;
}

void GameReceiver::GetRoleInfo(const VarList& args, VarList& result) const {
  // Without roles or an integer in front, the result stays as the caller passed it.
  if (mRoles.empty() || args.GetType(0) != VarType::Int) return;
  const RoleData* role = Role(args.GetInt(0), "GetRoleInfo");
  if (!role) return;
  const std::vector<Var> values = role->parameters->m_Values;  // a script may want them in that same list
  for (const Var& value : values) {
    // A value of another type ends the copy.
    switch (value.nType) {
      case VarType::Bool:
      case VarType::Int:
      case VarType::Int64:
      case VarType::Float:
      case VarType::Double:
      case VarType::String:
      case VarType::Object:
        // Values are appended and earlier contents of the result remain. From an Int, a String, a
        // value of an unlisted type and another Int, only the first two arrive.
        result.AddValue(value);
        break;
      default:
        return;
    }
  }
}

void GameReceiver::ClearMunus() {
  mMenus.clear();
}

bool GameReceiver::AddMenuData(int32_t position, const MenuData& menu) {
  // False for a negative position and for one already taken, whose entry stays.
  return position >= 0 && mMenus.emplace(position, menu).second;
}

const MenuData& GameReceiver::Menu(int32_t position) const {
  static const MenuData none;
  // The count itself is still within the bound: with entries at 1, 2 and 3, position 3 is found. A
  // position above the count isn't looked up, even if an entry is stored there.
  const MenuData* menu = position >= 0 && position <= GetMenuCount() ? Lookup(mMenus, position) : nullptr;
  return menu ? *menu : none;
}

int32_t GameReceiver::GetMenuCount() const {
  return int32_t(mMenus.size());
}

int32_t GameReceiver::GetMenuType(int32_t position) const {
  return Menu(position).nType;
}

int32_t GameReceiver::GetMenuMark(int32_t position) const {
  return Menu(position).nMark;
}

std::string GameReceiver::GetMenuContent(int32_t position) const {
  return Menu(position).info;
}

}  // namespace game
