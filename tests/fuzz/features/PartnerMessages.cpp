/*
 * Passes messages made from the input to the partner data, which gathers what they say, and then
 * checks that no partner is listed twice.
 */
#include <set>

#include "app/events/ClientEventManager.h"
#include "engine/scene/SceneObject.h"
#include "features/partners/PartnerBattleDataManager.h"
#include "fuzz/driver/FuzzBytes.h"

// Custom messages 600, one after the other.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  using namespace game;
  constexpr int kPartnerNews = 600;
  SceneObject& launch = SceneObject::Create("Launch");
  launch.Add<ClientEventManager>();
  for (FuzzBytes bytes{{data, size}}; !bytes.rest.empty();)
    PartnerBattleDataManager::ServerMsg(*bytes.TakeMessage(kPartnerNews));

  // The set refuses an id that it has already, which shows the second entry of a partner.
  std::set<int64_t> partners;
  for (const auto& fighter : PartnerBattleDataManager::GetPartnerData())
    if (!partners.insert(fighter->partnerId).second) abort();
  // The data outlasts this call, so it is emptied for the next input.
  PartnerBattleDataManager::ClearData();
  launch.DestroyNow();
  return 0;
}
