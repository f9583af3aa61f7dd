/*
 * Gives one text to each reader of the web configuration in turn, on a launch object that is made
 * for the input and destroyed after it. Only the quality settings may answer with an Error; the
 * other readers have to cope with bad text themselves, since an Error that left them would end the
 * run.
 */
#include "app/events/ClientEventManager.h"
#include "engine/core/Log.h"
#include "engine/scene/SceneObject.h"
#include "features/store/ShopDefine.h"
#include "platform/channel/ChannelMgr.h"
#include "render/quality/QualityManager.h"
#include "update/web/WebStreamManager.h"

// The documents of the web configuration.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  using namespace game;
  SceneObject& launch = SceneObject::Create("Launch");
  launch.Add<ClientEventManager>();
  launch.Add<ChannelMgr>();
  launch.Add<QualityManager>();
  WebStreamManager& web = launch.Add<WebStreamManager>();
  Log::Sink sink = Log::Redirect([](LogChannel, std::string_view) {});
  std::string json(data, data + size);
  web.ParseBaseConfig(json);
  web.ParseResConfig(json);
  try {
    QualityManager::Instance->LoadJson(json);
  } catch (const Error&) {
  }
  web.ParseShopConfig(json);
  web.ParsePreloadConfig(json);
  web.LoadNoticeComplete(json);
  web.LoadActivityComplete(json);
  web.LoadResHttpComplete(json);
  // The list is static and outlives the launch object, so it is emptied here lest entries pile up
  // from input to input.
  ShopDefine::mRmbList.clear();
  Log::Redirect(std::move(sink));
  launch.DestroyNow();
  return 0;
}
