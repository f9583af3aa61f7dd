/*
 * Prepares a client scene that holds only the role, and lets tests order units from the test
 * server. The Send methods return at once, while the Add methods send and then play on through
 * AwaitModel until the client shows the unit with its model. Later changes go through Order with
 * the same number, which Id turns into an identity. Heard collects client events in lists that
 * live as long as the test.
 */
#include "units/UnitTest.h"
#include "app/events/ClientEventManager.h"
#include "engine/scene/SceneObject.h"

namespace game {

void UnitTest::SetUp() {
  ASSERT_NO_FATAL_FAILURE(GameTest::SetUp());
  ASSERT_TRUE(Units().mRoleObject);
  // The server's own units go first and get a moment to vanish; what still stands on the client is
  // destroyed below.
  for (int npc : {2, 3, 4}) mServer.Do({{"do", "remove"}, {"id", Id(npc)}});
  Play(0.25);
  if (SceneObject* spawners = SceneObject::Find("ClientCreateNpcGoParent")) spawners->DestroyNow();
  Units().ForEachUnit([](IUnitObject& unit) {
    if (!unit.AsRole()) Units().DestroyNpcUnit(&unit);
  });
}

void UnitTest::SendNpc(int number, int config, const Vector3& at, const Json& properties) {
  mServer.Do({{"do", "npc"},
              {"id", Id(number)},
              {"config", config},
              {"position", {at.x, at.y, at.z}},
              {"properties", properties}});
}

void UnitTest::SendPlayer(int number, const Vector3& at, const Json& properties) {
  mServer.Do(
      {{"do", "player"}, {"id", Id(number)}, {"position", {at.x, at.y, at.z}}, {"properties", properties}});
}

NpcObject& UnitTest::AddNpc(int number, int config, const Vector3& at, const Json& properties) {
  SendNpc(number, config, at, properties);
  // Throws if the unit has come as another kind than an NPC.
  return dynamic_cast<NpcObject&>(AwaitModel(number));
}

PlayerObject& UnitTest::AddPlayer(int number, const Vector3& at, const Json& properties) {
  SendPlayer(number, at, properties);
  return dynamic_cast<PlayerObject&>(AwaitModel(number));
}

IUnitObject& UnitTest::AwaitModel(int number) {
  // The wait can run out, and then the logged errors go into the exception; past this line Find
  // cannot give null.
  if (!PlayUntil([&] { return Find(number) && Find(number)->ModelObject; }))
    throw Error("unit {} got no model: {}", number, fmt::join(Errors(), "\n"));
  return *Find(number);
}

void UnitTest::Change(int number, const Json& properties) {
  Order({{"do", "change"}, {"id", Id(number)}, {"properties", properties}});
}

void UnitTest::Locate(int number, const Vector3& at) {
  Order({{"do", "locate"}, {"id", Id(number)}, {"position", {at.x, at.y, at.z}}});
}

void UnitTest::Remove(int number) {
  Order({{"do", "remove"}, {"id", Id(number)}});
}

std::vector<std::string>& UnitTest::Heard(const std::string& event) {
  // A second call for an event returns the same list with what it already holds. The listener may
  // keep the reference, as a map does not move its entries when others are added.
  std::vector<std::string>& heard = mHeard[event];
  ClientEventManager::Instance->AddEventListener(
      event, ObjectDelegate(&mListening, [&heard](const Value& argument) {
        heard.push_back(argument.GetKind() == Value::Kind::Struct ? argument.As<ObjID>().ToString()
                                                                  : argument.ToText());
      }));
  return heard;
}

std::vector<int> UnitTest::Numbers(const UnitObjectManager::Units& units) {
  std::vector<int> numbers;
  for (const Ref<IUnitObject>& unit : units) numbers.push_back(int(unit->Ident().m_nIdent));
  return numbers;
}

}  // namespace game
