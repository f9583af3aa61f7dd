#pragma once

#include "engine/scene/Transform.h"
#include "units/kinds/NpcObject.h"
#include "units/kinds/PlayerObject.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "world/GameTest.h"

namespace game {

// The client in the Training Ground, with the role at 10, 0, 10 looking along +Z. The scene's own NPCs are
// gone; the test brings the units that it needs. Each has a number N, and the identity N-1.
class UnitTest : public GameTest {
 protected:
  using Json = nlohmann::json;

  static constexpr int kRole = 1;
  // Of tools/world/features/units.py.
  static constexpr int kPost = 2001, kGatekeeper = 2002, kFox = 2003, kFoxKing = 2004, kCompanion = 2006;
  static constexpr int kCrate = 2101, kBench = 2102, kPoisonPool = 2201;

  void SetUp() override;

  static UnitObjectManager& Units() { return *UnitObjectManager::Instance; }
  static RoleObject& Role() { return *Units().mRoleObject; }
  static IUnitObject* Find(int number) { return Units().FindUnitObject(ObjID(number, 1)); }
  static Json Id(int number) { return {number, 1}; }

  // These only tell the server.
  void SendNpc(int number, int config, const Vector3& at, const Json& properties = {});
  void SendPlayer(int number, const Vector3& at, const Json& properties = {});
  // These play on until the client has followed; a new unit has its model then.
  NpcObject& AddNpc(int number, int config, const Vector3& at, const Json& properties = {});
  PlayerObject& AddPlayer(int number, const Vector3& at, const Json& properties = {});
  void Change(int number, const Json& properties);
  void Locate(int number, const Vector3& at);
  void Remove(int number);

  // The arguments of each time that a client event is raised from now on; an identity as its text.
  std::vector<std::string>& Heard(const std::string& event);
  static std::vector<int> Numbers(const UnitObjectManager::Units& units);

 private:
  IUnitObject& AwaitModel(int number);

  std::map<std::string, std::vector<std::string>> mHeard;
  Object mListening;  // ends the listeners with their lists: the client outlives both
};

}  // namespace game
