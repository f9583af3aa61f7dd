#include <benchmark/benchmark.h>

#include "features/social/chat/ChatDataprovider.h"
#include "net/values/VarList.h"
#include "ui/panels/GUIManager.h"
#include "units/LiveScene.h"

namespace game {

// A line of chat read, filed and shown in the box and the open window, with its frame; after so many others.
static void LineOfChatAfter(benchmark::State& state) {
  constexpr int kChat = 150, kWorld = 11;
  LiveScene scene;
  ChatDataprovider::currentChannel = 0;
  GUIManager::Instance->CreateView("ChatMainPanel", true);
  scene.PlayUntil([] { return ChatDataprovider::currentChannel == kWorld; });
  int number = 0;
  auto hear = [&] {
    VarList message;
    message.Add(6, kChat, kWorld, "Mika", "1,2,7101,0,0,0",
                fmt::format("001Line {:05} [0#emoji_01]", ++number), 0);
    ChatDataprovider::OnCustomChatMsg(ChatDataprovider::OnCustomChatMsgCash(message));
    scene.Frame();
  };
  while (number < state.range(0)) hear();
  for (auto _ : state) hear();
}
BENCHMARK(LineOfChatAfter)->Arg(100)->Arg(10000)->Iterations(100)->Unit(benchmark::kMicrosecond);

}  // namespace game
