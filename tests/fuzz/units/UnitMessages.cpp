/*
 * Turns the input into a run of messages for the unit manager, each one either a list of random
 * typed values for one of five handlers or a movement. Both kinds draw their bytes from one
 * Source, so every choice shifts the meaning of what follows. The scene is built once and kept, so
 * later inputs meet the units as earlier ones left them. An Error ends one message only, and the
 * loop goes on with the bytes that remain.
 */
#include "fuzz/driver/FuzzBytes.h"
#include "net/values/VarList.h"
#include "session/mirror/GameSceneObj.h"
#include "units/LiveScene.h"

namespace game {

namespace unit_messages {

// Makes values of any kind of the input's bytes, with a leaning to those that mean something in the scene.
struct Source : FuzzBytes {
  // Numbers run from 0 to 5, around the units 2, 3 and 4 that are added below, so that some
  // messages name a unit that was not added. A byte of 9 gives 9 % 6 = 3.
  ObjID Unit() { return {Take<uint8_t>() % 6u, 1}; }

  void AddValue(VarList& message) {
    static constexpr const char* kWords[] = {"COMMON_EFFECT",
                                             "ONCE_EFFECT",
                                             "LINE_EFFECT",
                                             "LINE_EFFECT4",
                                             "DESTORY_LINE_EFFECT",
                                             "TRAP_EFFECT",
                                             "SBLOOD_EFFECT",
                                             "WILL_EFFECT",
                                             "BORN_EFFECT",
                                             "TEXT_EFFECT",
                                             "SEAL_EFFECT",
                                             "DBM_NAME_EFFECT",
                                             "DBM_COUNT_EFFECT",
                                             "GetFly",
                                             "Roll",
                                             "BreakWill",
                                             "65001309",
                                             ""};
    // The remainders 0 to 6 have a case each and 7 falls to the default: a byte of 15 yields a
    // word from the table.
    switch (Take<uint8_t>() % 8) {
      case 0:
        return message.AddObject(Unit());
      case 1:
        return message.AddByte(Take<uint8_t>());
      case 2:
        return message.AddWord(Take<int16_t>());
      case 3:
        return message.AddInt(Take<int32_t>());
      // An int made of one byte stays within -128 to 127, small values that the four random bytes
      // of the case above would seldom give.
      case 4:
        return message.AddInt(Take<int8_t>());
      case 5:
        return message.AddInt64(Take<int64_t>());
      case 6:
        return message.AddFloat(Take<float>());
      default:
        return message.AddString(kWords[Take<uint8_t>() % std::size(kWords)]);
    }
  }
};

// As the wire can bring it: places and speeds in hundredths, in 16 bits.
void Move(Source& source, UnitObjectManager& units) {
  VarList event;
  event.AddObject(source.Unit());
  IUnitObject* unit = units.FindUnitObject(event.GetObject(0));
  if (!unit) return;
  // The range is -327.68 to 327.67, so no infinity or NaN comes in this way; the orientation,
  // taken as a raw float, can be either.
  auto hundredths = [&] { return source.Take<int16_t>() / 100.0f; };
  float x = hundredths(), y = hundredths(), z = hundredths(), speed = hundredths(),
        orient = source.Take<float>();
  // The event holds nothing but the unit's id, so the new place, destination and mode must be in
  // the data object before the manager is told.
  unit->DataObject()->SetLocation(x, y, z, orient);
  unit->DataObject()->SetDestination(x, y, z, orient, speed, 0, 0, 0);
  unit->DataObject()->SetMode(source.Take<uint16_t>());
  // Multiples of four go to on_location, the other three quarters of the byte values to on_moving.
  source.Take<uint8_t>() % 4 ? units.on_moving(event) : units.on_location(event);
}

void Send(Source& source, UnitObjectManager& units, void (UnitObjectManager::*handler)(const VarList&)) {
  VarList message;
  message.Add(0, 0);
  for (int values = source.Take<uint8_t>() % 16; values > 0; --values) source.AddValue(message);
  (units.*handler)(message);
}

}  // namespace unit_messages
}  // namespace game

// The server's skill stages, effects and motions, for the role, a player, a monster and a partner.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  using namespace game;
  using Units = UnitObjectManager;
  // Stays null when a role already exists, and thereby also keeps the frames and the log clearing
  // below away from a scene that was not made here.
  static LiveScene* own = nullptr;  // a test brings its own client
  if (!Units::Role()) {
    own = new LiveScene;
    own->AddPlayer(2, {12, 0, 12});
    own->AddNpc(3, own->kFox, {10, 0, 14});
    own->AddNpc(4, own->kCompanion, {8, 0, 10});
  }
  static constexpr void (Units::*kHandlers[])(const VarList&) = {
      &Units::OnEffectCreate, &Units::OnUnitObjectAction, &Units::OnUnitSkillSuccess,
      &Units::OnPlayerPlayAction, &Units::OnSyncIK};
  unit_messages::Source source{{{data, size}}};
  while (!source.rest.empty()) {
    // With five handlers the remainder runs from 0 to 6; both 5 and 6 mean a movement, which makes
    // movements more frequent than any one handler.
    size_t kind = source.Take<uint8_t>() % (std::size(kHandlers) + 2);
    try {
      kind < std::size(kHandlers) ? Send(source, *Units::Instance, kHandlers[kind])
                                  : Move(source, *Units::Instance);
    } catch (const Error&) {
      // The message is refused.
    }
    // Runs after a refused message too, so that whatever it changed before the Error also goes
    // through a frame.
    if (own) own->Frame();
  }
  if (own) own->ForgetLog();
  return 0;
}
