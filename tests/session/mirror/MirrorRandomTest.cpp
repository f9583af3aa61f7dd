/*
 * Plays a long random series of server messages and compares the client's mirrored scene with a
 * plain model of it. Each step changes the model in mObjects and sends the message that should
 * change the mirror alike, so both must be equal at the end. Two runs from the same seed play the
 * same series, which makes the memory left after each of them comparable.
 */
#include <malloc.h>

#include <random>

#include "net/receiving/ReceiverTest.h"

namespace game {
namespace {

// The server's own state, as plainly as it can be kept. Values stand as ReceiverTest shows them.
struct ServerObject {
  std::map<std::string, std::string> properties;
  std::vector<std::vector<std::string>> items;

  bool operator==(const ServerObject&) const = default;
};

// Plays a server whose objects come, change and go at random.
class MirrorRandomTest : public ReceiverTest {
 protected:
  MirrorRandomTest() { ReceiveTables(); }

  int Random(int below) { return int(mRandom() % below); }
  ServerObject& Any(uint32_t& ident) {
    // Removed objects leave gaps in the numbers, so this takes the next one at or above a random
    // number, or the first if there is none. With 3 and 7 left, 5 gives 7 and 8 gives 3.
    auto object = mObjects.lower_bound(Random(int(mNext)));
    if (object == mObjects.end()) object = mObjects.begin();
    ident = object->first;
    return object->second;
  }

  // Writes some properties, among them a text that needs memory of its own.
  void Properties(ServerMessage& message, ServerObject& object) {
    int level = Random(1000), exp = Random(1'000'000), count = 1 + Random(3);
    std::string name(Random(40), 'n');
    // The message states how many properties follow, each as its index and value. Level is written
    // each time, the others depending on count.
    message.I16(count).I16(2).I32(level);
    object.properties["Level"] = fmt::format("{}", level);
    if (count > 1) {
      message.I16(3).I64(exp);
      object.properties["Exp"] = fmt::format("{}l", exp);
    }
    if (count > 2) {
      message.I16(6).Text(name);
      object.properties["Name"] = fmt::format("\"{}\"", name);
    }
  }

  void Add() {
    uint32_t ident = mNext++;
    ServerMessage message = ServerMessage(106).Object(ident, 1).I32(0).Position(1, 2, 3, 4);
    // The index operator creates the object in the model, and its properties go behind the
    // destination in the same message.
    Properties(message.Destination(0, 0, 0, 0, 0, 0, 0, 0), mObjects[ident]);
    Receive(message);
  }

  void Remove() {
    uint32_t ident;
    Any(ident);
    mObjects.erase(ident);
    // An object can be removed alone (107) or in a list (132), here a list of one.
    Receive(Random(2) ? ServerMessage(107).Object(ident, 1) : ServerMessage(132).I16(1).Object(ident, 1));
  }

  void Change() {
    uint32_t ident;
    ServerObject& object = Any(ident);
    ServerMessage message = ServerMessage(109).U8(0).Object(ident, 1);
    Properties(message, object);
    Receive(message);
  }

  void ChangeRecord() {
    uint32_t ident;
    ServerObject& object = Any(ident);
    auto& items = object.items;
    auto record = [&](int id) { return ServerMessage(id).U8(0).Object(ident, 1).I16(0); };
    int rows = int(items.size()), row = rows ? Random(rows) : 0;
    int amount = Random(256), count = Random(30000);
    std::string name(Random(40), 'i');
    // An empty record can only gain a row. Otherwise 3 of 8 cases insert, 2 remove, 1 clears and
    // the remaining 2 change the count in column 1.
    switch (rows ? Random(8) : 0) {
      case 0:
      case 1:
      case 2:
        // The suffixes are those of the mirror's values: b for a byte, w for a 16-bit number.
        items.insert(items.begin() + row,
                     {fmt::format("{}b", amount), fmt::format("{}w", count), fmt::format("\"{}\"", name)});
        Receive(record(116).I16(row).I16(1).U8(amount).I16(count).Text(name));
        break;
      case 3:
      case 4:
        items.erase(items.begin() + row);
        Receive(record(117).I16(row));
        break;
      case 5:
        items.clear();
        Receive(record(119));
        break;
      default:
        items[row][1] = fmt::format("{}w", count);
        Receive(record(118).I16(1).I16(row).U8(1).I16(count));
    }
  }

  void Play(int objects) {
    Receive(ServerMessage(104).Object(1, 1).I32(0).I16(0));
    // mNext is the next unused number, so this ends once that many objects have been added,
    // however many are left.
    while (int(mNext) <= objects) {
      // The scene fills up to 200 quickly. Then adding (1 in 10) is slightly more likely than
      // removing (1 in 12), so it keeps growing slowly until the limit of 1000 forces removals.
      if (mObjects.size() < 200 || Random(10) == 0) Add();
      if (mObjects.size() > 1000 || Random(12) == 0) Remove();
      Change();
      ChangeRecord();
    }
  }

  std::map<uint32_t, ServerObject> Mirrored() {
    std::map<uint32_t, ServerObject> objects;
    VarList idents;
    mClient->GetCurrentScene()->GetSceneObjList(nullptr, idents);
    for (const Var& ident : idents.m_Values) {
      const GameSceneObj& object = *mClient->GetSceneObj(ident.GetObject());
      ServerObject& shown = objects[ident.GetObject().m_nIdent];
      for (const auto& [name, property] : object.mPropSet) shown.properties[name] = Shown(property.propValue);
      // An object that never had a row may lack the record; the model shows it with no items as
      // well.
      if (!object.FindRecord("Items")) continue;
      for (const Own<VarList>& row : object.QueryRows("Items"))
        for (auto& cells = shown.items.emplace_back(); const Var& cell : row->m_Values)
          cells.push_back(Shown(cell));
    }
    return objects;
  }

  // How much memory is in use once the scene is empty again.
  size_t PlayAndClear() {
    // Same seed and numbering for each run, so a difference in memory can't come from a different
    // series.
    mRandom.seed(7);
    mNext = 1;
    mObjects.clear();
    Play(10'000);
    EXPECT_TRUE(Mirrored() == mObjects);
    mObjects.clear();
    // Entering a scene again drops the objects of the last one.
    Receive(ServerMessage(104).Object(1, 1).I32(0).I16(0));
    // The test's own notes would count as memory in use.
    mEvents = {};
    mLog = {};
    // The bytes currently allocated, as glibc counts them.
    return mallinfo2().uordblks;
  }

  std::mt19937 mRandom;
  uint32_t mNext = 1;
  std::map<uint32_t, ServerObject> mObjects;
};

TEST_F(MirrorRandomTest, EqualsTheServerAndGivesItsMemoryBack) {
  size_t before = PlayAndClear();              // the pools are warm then
  // 10,000 objects that each left a block of 16 bytes would make 160,000, well above the margin.
  EXPECT_LT(PlayAndClear(), before + 30'000);  // some stays once; a block of each object would be 160,000
}

}  // namespace
}  // namespace game
