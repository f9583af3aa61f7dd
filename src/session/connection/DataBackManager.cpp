/*
 * Answers a custom message whose third argument is 1 with the device's UID and platform, led by a
 * 1; a message with another value there gets no answer.
 */
#include "session/connection/DataBackManager.h"

#include "app/settings/GlobalData.h"
#include "net/messages/CustomHeader.h"
#include "session/commands/GameCommand.h"

namespace game {

void DataBackManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void DataBackManager::OnCustomMsg(const VarList& args) {
  PATCHABLE(this, args);
  if (args.GetInt(2) != 1) return;
  GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_DATA_BACK,
                          {1, GlobalData::DeviceUID(), GlobalData::sDevicePlatform()});
}

}  // namespace game
