/*
 * Answers a custom message whose argument 2 is 1 with the device's id and platform; other messages
 * get no reply.
 */
#include "session/DataBackManager.h"

#include "app/GlobalData.h"
#include "net/CustomHeader.h"
#include "session/GameCommand.h"

namespace game {

void DataBackManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void DataBackManager::OnCustomMsg(const VarList& args) {
  if (args.GetInt(2) != 1) return;
  GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_DATA_BACK,
                          {1, GlobalData::DeviceUID(), GlobalData::sDevicePlatform()});
}

}  // namespace game
