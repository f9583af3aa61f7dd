#pragma once

#include "app/ClientEventManager.h"
#include "app/LuaManager.h"
#include "app/PlayerPrefsManager.h"
#include "engine/scene/SceneObject.h"
#include "net/KRV.h"
#include "net/ReceiverTest.h"
#include "session/CustomMessageTransfer.h"
#include "session/DataBackManager.h"
#include "session/GMManager.h"
#include "session/NetManager.h"
#include "session/ServerCustomMsgManager.h"
#include "session/TimeSyncManager.h"
#include "units/RoleObject.h"
#include "units/UnitObjectManager.h"
#include "world/GameSceneManager.h"
#include "world/WeatherManager.h"

namespace game {

// A session without a connection: what the server sends goes through the receiver and the mirror to the hubs.
// Whoever listens notes what it hears.
class HubTest : public ReceiverTest {
 protected:
  HubTest() {
    AddAll<PlayerPrefsManager, ClientEventManager, DataBackManager, UnitObjectManager, GameSceneManager,
           ServerCustomMsgManager, WeatherManager, TimeSyncManager, CustomMessageTransfer, LuaManager,
           GMManager>();
    LuaManager::Instance->ExcuteLua("require 'Lua/main'");
    KRV::Krv_init(0, REGIONTYPE::CN);
    session.InitNetWork();
    mClient = Own<GameClient>(session.GameClient());
    mReceiver = Own<GameReceiver>(session.GameRecv());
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
