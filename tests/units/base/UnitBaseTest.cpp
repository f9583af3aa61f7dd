/*
 * Gives tests units in two ways: through the server, settled and near the role, or written
 * straight into the client's mirror of the scene. The second way lets a test act between two steps
 * of a load. The server learns nothing of it.
 */
#include "units/base/UnitBaseTest.h"

#include "engine/scene/SceneObject.h"
#include "session/connection/NetManager.h"
#include "session/mirror/GameClient.h"
#include "session/mirror/GameScene.h"
#include "session/mirror/GameSceneObj.h"

namespace game {

void UnitBaseTest::TearDown() {
  // A test that provokes an error has to clear mErrors before it ends.
  EXPECT_THAT(Errors(), testing::IsEmpty());
}

IUnitObject& UnitBaseTest::Player(int number, const Json& properties) {
  IUnitObject& player = AddPlayer(number, {12, 0, 10}, properties);
  Play(1.5);
  return player;
}

IUnitObject& UnitBaseTest::Npc(int number, int config, const Json& properties) {
  IUnitObject& npc = AddNpc(number, config, {12, 0, 10}, properties);
  Play(1.5);
  return npc;
}

IUnitObject& UnitBaseTest::LoadingPlayer(int number, const std::string& resource) {
  ObjID ident(number, 1);
  Own<GameSceneObj> object = mSession.GameClient()->GetCurrentScene()->AddSceneObj(ident);
  // The mirror object gets its type, model and place before AddObj, which is given nothing but the
  // identity.
  object->UpdateProperty("Type", VarOf(int(GameDefine::UnitObjectType_Player)));
  object->UpdateProperty("Resource", VarOf(resource));
  object->SetLocation(12, 0, 10, 0);
  Units().AddObj(ident);
  Ref<IUnitObject> unit = Units().FindUnitObject(ident);
  EXPECT_FALSE(unit->ModelObject);
  return *unit;
}

void UnitBaseTest::Announce(IUnitObject& unit, const std::string& property, const Var& value) {
  // The value goes in first, because the report below carries only the identity and the property's
  // name.
  unit.DataObject()->UpdateProperty(property, value);
  VarList change;
  change.Add(unit.Ident(), property);
  Units().on_object_property_change(change);
}

void UnitBaseTest::SendMove(IUnitObject& unit, int mode, const Vector3& to, float speed, float orient) {
  unit.DataObject()->SetMode(mode);
  unit.DataObject()->SetDestination(to.x, to.y, to.z, orient, speed, 0, 0, 0);
  // OnMoving gets no arguments here, so the mode and destination must already be in the mirror.
  unit.OnMoving();
}

std::string UnitBaseTest::ModelOf(const IUnitObject& unit) {
  return unit.ModelObject ? std::filesystem::path(unit.ModelObject->Name()).filename().string() : "";
}

}  // namespace game
