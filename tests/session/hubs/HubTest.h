#pragma once

#include "Lua.h"
#include "app/events/ClientEventManager.h"
#include "app/scripting/LuaManager.h"
#include "app/settings/PlayerPrefsManager.h"
#include "engine/scene/SceneObject.h"
#include "net/codec/KRV.h"
#include "net/receiving/ReceiverTest.h"
#include "session/clock/TimeSyncManager.h"
#include "session/commands/CustomMessageTransfer.h"
#include "session/commands/ServerCustomMsgManager.h"
#include "session/connection/DataBackManager.h"
#include "session/connection/NetManager.h"
#include "session/gm/GMManager.h"
#include "session/role/RoleSafeCallbackManager.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "world/loading/GameSceneManager.h"
#include "world/weather/WeatherManager.h"

namespace game {

// A session without a connection: what the server sends goes through the receiver and the mirror to the hubs.
// Whoever listens notes what it hears.
class HubTest : public ReceiverTest {
 protected:
  HubTest() {
    AddAll<PlayerPrefsManager, ClientEventManager, DataBackManager, UnitObjectManager, GameSceneManager,
           ServerCustomMsgManager, RoleSafeCallbackManager, WeatherManager, TimeSyncManager,
           CustomMessageTransfer, LuaManager, GMManager>();
    Lua("require 'Lua/main'");
    KRV::Krv_init(0, REGIONTYPE::CN);
    session.InitNetWork();
    mClient = Own<GameClient>(session.GameClient().Get());
    mReceiver = Own<GameReceiver>(session.GameRecv().Get());
    mLog.clear();
  }

  // What was heard of the message, one a line.
  std::string Hear(std::span<const uint8_t> message) {
    heard.clear();
    mReceiver->ProcessMsg(message);
    return Heard();
  }
  std::string Heard() { return fmt::format("{}", fmt::join(std::exchange(heard, {}), "\n")); }

  // The unit of the player's role, for the mirrored object of that identity if there is one.
  RoleObject& AddRole(const ObjID& ident) {
    RoleObject& role = SceneObject::Create("Role").Add<RoleObject>();
    role.SetIdent(ident);
    role.SetDataObject(mClient->GetSceneObj(ident));
    UnitObjectManager::Instance->mRoleObject = &role;
    return role;
  }

  SceneObject& launch = SceneObject::Create("Launch");
  NetManager& session = launch.Add<NetManager>();
  std::vector<std::string> heard;

 private:
  template <class... Managers>
  void AddAll() {
    (launch.Add<Managers>(), ...);
  }
};

}  // namespace game
