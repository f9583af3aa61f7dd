#include "app/events/ClientEventManager.h"
#include "engine/core/Log.h"
#include "engine/scene/Loop.h"
#include "engine/scene/SceneObject.h"
#include "ui/widgets/help/HttpGetIma.h"

// The help service's answer to a question, and the same bytes as one of its documents.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  using namespace game;
  Log::Sink sink = Log::Redirect([](LogChannel, std::string_view) {});
  SceneObject& panel = SceneObject::Create("help");
  panel.Add<ClientEventManager>();
  HttpGetIma& help = panel.Add<HttpGetIma>();
  try {
    help.TakeHelpReply("key", std::string(data, data + size));
    help.LoaderSpriteData(std::string(data, data + size));
  } catch (const Error&) {
  }
  help.Clear();
  Loop::Reset();
  Log::Redirect(std::move(sink));
  return 0;
}
