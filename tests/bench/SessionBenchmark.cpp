#include <benchmark/benchmark.h>

#include <thread>

#include "PlayServer.h"
#include "net/ClientNet.h"
#include "net/codec/KRV.h"

using namespace game;

// 2,000 objects with 40 properties each that the play server sends at once, from the socket into the mirror.
// The client runs at 30 frames per second and looks at the socket in every second one, as the session does.
// Measured is what this takes of the main thread; `longest` is the longest frame's share of it, in seconds.
static void BurstThroughTheSocket(benchmark::State& state) {
  using Clock = std::chrono::steady_clock;
  PlayServer server("Kaito");
  KRV::Krv_init(0, REGIONTYPE::CN);
  Own<ClientNet> net = Make<ClientNet>();
  net->Init("device");
  int added = 0;
  GameSock& sock = *net->GetGameSock();
  GameReceiver& receiver = *sock.GetGameReceiver();
  GameSender& sender = *sock.GetGameSender();
  sock.RegisterCallBack(SocketEvent::E_ON_CONNECTED,
                        [&](VarList&) { sender.LoginByString("A", "", "device"); });
  receiver.RegisterCallBack(SocketEvent::E_ON_LOGIN_SUCCEED, [&](VarList&) { sender.ChooseRole("Kaito"); });
  receiver.RegisterCallBack(SocketEvent::E_ON_ENTRY_SCENE, [&](VarList&) { sender.ClientReady(); });
  receiver.RegisterCallBack(SocketEvent::E_ON_ADD_OBJECT, [&](VarList&) { ++added; });
  sock.Connect("127.0.0.1", server.gamePort);

  double longest = 0, frames = 0;
  auto playUntil = [&](int objects) {
    double total = 0;
    auto next = Clock::now();
    while (added < objects) {
      std::this_thread::sleep_until(next += std::chrono::microseconds(66'667));
      auto start = Clock::now();
      net->Excutue();
      double seconds = std::chrono::duration<double>(Clock::now() - start).count();
      longest = std::max(longest, seconds);
      frames += seconds > 0.0001;
      total += seconds;
    }
    return total;
  };
  playUntil(4);  // the role and what is around it
  longest = frames = 0;
  for (auto _ : state) {
    server.Do({{"do", "burst"}, {"count", 2000}});
    state.SetIterationTime(playUntil(added + 2000));
  }
  state.counters["longest"] = longest;
  state.counters["frames"] = benchmark::Counter(frames, benchmark::Counter::kAvgIterations);
}
BENCHMARK(BurstThroughTheSocket)->UseManualTime()->Iterations(5)->Unit(benchmark::kMillisecond);
