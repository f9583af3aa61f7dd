/*
 * Feeds ready-made server messages to a GameReceiver and times how the GameClient behind it takes
 * in objects, updates one and answers a query. SetUp sends the property table first, which gives
 * each property its name and type, then enters a scene and adds 2000 objects. Later messages name
 * a property by its index alone, so they depend on that table.
 */
#include <benchmark/benchmark.h>

#include "net/messages/ServerMessage.h"
#include "net/receiving/GameReceiver.h"
#include "session/mirror/GameClient.h"

using namespace game;

// A scene with objects of 40 properties each, as the server sends them.
class MirrorBenchmark : public benchmark::Fixture {
 public:
  void SetUp(benchmark::State&) override {
    mClient = Make<GameClient>();
    mReceiver = Make<GameReceiver>();
    mReceiver->SetGameClient(mClient.Get());
    mAdded.clear();
    ServerMessage table = ServerMessage(102).I16(40);
    // Indexes 0, 10, 20 and 30 get type 7, the others type 3. WithProperties must write texts and
    // 32-bit numbers at the same indexes, as the table is what tells the two apart.
    for (int i = 0; i < 40; ++i) table.Text0(fmt::format("ObjectProperty{}", i)).U8(i % 10 ? 3 : 7);
    mReceiver->ProcessMsg(table);
    for (int object = 1; object <= 2000; ++object) {
      ServerMessage added = ServerMessage(106).Object(object, 1).I32(0).Position(1, 2, 3, 0);
      mAdded.push_back(WithProperties(added.Destination(1, 2, 3, 0, 4, 5, 6, 0).I16(40), 40));
    }
    EnterScene();
    for (const ServerMessage& message : mAdded) mReceiver->ProcessMsg(message);
  }

  void EnterScene() { mReceiver->ProcessMsg(ServerMessage(104).Object(1, 1).I32(0).I16(0)); }

  static ServerMessage& WithProperties(ServerMessage& message, int count) {
    for (int i = 0; i < count; ++i) {
      message.I16(i);
      if (i % 10) {
        message.I32(i);
      } else {
        message.Text("a text of the usual length");
      }
    }
    return message;
  }

  Own<GameClient> mClient;
  Own<GameReceiver> mReceiver;
  std::vector<ServerMessage> mAdded;
};

BENCHMARK_F(MirrorBenchmark, Add2000Objects)(benchmark::State& state) {
  for (auto _ : state) {
    for (const ServerMessage& message : mAdded) mReceiver->ProcessMsg(message);
    state.PauseTiming();
    // The next pass sends the same object numbers again, so the scene is entered anew between
    // passes, outside the timing.
    EnterScene();
    state.ResumeTiming();
  }
}

BENCHMARK_F(MirrorBenchmark, Update10Properties)(benchmark::State& state) {
  ServerMessage update = ServerMessage(109).U8(0).Object(7, 1).I16(10);
  WithProperties(update, 10);
  for (auto _ : state) mReceiver->ProcessMsg(update);
}

BENCHMARK_F(MirrorBenchmark, QueryAProperty)(benchmark::State& state) {
  const GameSceneObj& object = *mClient->GetSceneObj({7, 1});
  // 39 is the last index of the table and no multiple of 10, so this property holds a number.
  for (auto _ : state) benchmark::DoNotOptimize(object.QueryPropInt("ObjectProperty39"));
}
