#include "app/tools/GameTools.h"
#include "fuzz/driver/FuzzBytes.h"
#include "session/hubs/CustomSystem.h"
#include "units/LiveScene.h"

// The members' health, the map's positions, the damage list, the new year's boss and a boss's owner.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  using namespace game;
  static constexpr int kMessages[] = {109, 110, 130, 132, 141, 451};
  static LiveScene* own = nullptr;  // a test brings its own client
  if (!UnitObjectManager::Role()) own = new LiveScene;
  for (FuzzBytes bytes{{data, size}}; !bytes.rest.empty();) {
    GameTools::isMySendInCSharp = true;
    int id = kMessages[bytes.Take<uint8_t>() % std::size(kMessages)];
    try {
      CustomSystem::on_custom(*bytes.TakeMessage(id));
    } catch (const Error&) {
      // It is refused.
    }
  }
  if (own) own->Frame(), own->ForgetLog();
  return 0;
}
