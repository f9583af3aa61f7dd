#include "features/events/bell/LingdangDataProvider.h"
#include "fuzz/driver/FuzzBytes.h"
#include "ui/panels/GUIManager.h"
#include "units/LiveScene.h"

// The news of the bell battle, with its panel's script listening.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  using namespace game;
  constexpr int kBellNews = 487;
  static LiveScene* own = nullptr;  // a test brings its own client
  if (!UnitObjectManager::Role()) own = new LiveScene;
  GUIManager::Instance->CreateView("LingdangPanel", true);
  LingdangDataProvider provider;
  for (FuzzBytes bytes{{data, size}}; !bytes.rest.empty();) {
    try {
      provider.OnSmallFightData(*bytes.TakeMessage(kBellNews));
      provider.GetStringData(LingdangCacheData::initData);
    } catch (const Error&) {
      // They are refused.
    }
  }
  if (own) own->Frame(), own->ForgetLog();
  return 0;
}
