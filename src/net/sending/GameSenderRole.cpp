/*
 * Sends the requests to create, choose, revive and delete a role, after checking their arguments.
 * Bad arguments are logged and give false without anything being sent. Both ways of creating a
 * role meet in SendRole and differ only in one byte, which is 0 for an ordinary role.
 */
#include "app/log/LogManager.h"
#include "app/settings/GlobalData.h"
#include "net/messages/CustomHeader.h"
#include "net/messages/GlobalClineMsgId.h"
#include "net/sending/GameSender.h"
#include "net/values/VarType.h"
#include "session/commands/GameCommand.h"
#include "session/connection/NetManager.h"

namespace game {

bool GameSender::CreateRole(const VarList& args) {
  return SendRole(args, 0);
}

bool GameSender::CreateTempRole(const VarList& args, int32_t tempValue) {
  return SendRole(args, uint8_t(tempValue));
}

// The first value is the index, the second the name, and the rest follow with type codes. Five
// values therefore give a count of 3.
bool GameSender::SendRole(const VarList& args, uint8_t tempValue) {
  if (args.GetCount() < 2 || args.GetType(1) != VarType::String || IsAbsent(args.TextAt(1))) {
    LogManager::LogWarning("arguments error");
    return false;
  }
  TypedValues further{args, 2};
  // Tested before sending because Write would skip an unsuitable value although the count includes
  // it.
  if (!CanWrite(further)) {
    LogManager::LogWarning("unkown data type");
    return false;
  }
  try {
    return Send(GlobalClineMsgId::CLIENT_CREATE_ROLE, args.GetInt(0), tempValue, args.TextAt(1),
                uint16_t(args.GetCount() - 2), further);
  } catch (const std::exception& error) {
    LogManager::LogError("Exception:", error.what());
    return false;
  }
}

static bool IsRoleName(const std::string& name, const char* warningWhenEmpty) {
  // Both empty and absent names are refused; the difference only selects the warning.
  if (!name.empty()) return true;
  LogManager::LogWarning(IsAbsent(name) ? "Role Name Is Empty!" : warningWhenEmpty);
  return false;
}

bool GameSender::ChooseRole(const std::string& role_name) {
  if (!IsRoleName(role_name, "sendChooseRole packet role name is empty!")) return false;
  // The name and mFirstReady are set before the message goes out, and they stay set whatever Send
  // returns.
  GlobalData::RoleName = role_name;
  if (NetManager::Instance) NetManager::Instance->mFirstReady = true;
  return Send(GlobalClineMsgId::CLIENT_CHOOSE_ROLE, role_name);
}

bool GameSender::CheckedRole() {
  constexpr int32_t id = CustomHeader::CLIENT_CUSTOMMSG_CHECKED_SELECTROLE;
  // The id is passed twice: as the custom message's number and as its only argument.
  return GameCommand::SendCustom(id, {id});
}

bool GameSender::ReviveRole(const std::string& role_name) {
  if (!IsRoleName(role_name, "ReviveRole  role name is empty!")) return false;
  return Send(GlobalClineMsgId::CLIENT_REVIVE_ROLE, role_name);
}

bool GameSender::DeleteRole(const std::string& role_name) {
  if (!IsRoleName(role_name, "DeleteRole  role name is empty!")) return false;
  return Send(GlobalClineMsgId::CLIENT_DELETE_ROLE, role_name);
}

}  // namespace game
