/*
 * Finds the role's partners in one view of ViewPortManager, by id or by slot, and keeps no list of
 * its own. Both GetPartnerData overloads answer through `item`, while the fashion id is read from
 * the partner's view object at each call.
 */
#include "features/partners/PartnerManager.h"

#include "features/partners/PartnerInfo.h"
#include "session/containers/ViewPortManager.h"
#include "session/mirror/GameViewObj.h"

namespace game {

constexpr const char* kPartnerView = "6";

PartnerManager& PartnerManager::Instance() {
  PATCHABLE();
  return Singleton::Instance();
}

void PartnerManager::Release() {
  PATCHABLE();
  Singleton::Release();
}

void PartnerManager::Init() {
  PATCHABLE(this);
}
void PartnerManager::Dispose() {
  PATCHABLE(this);
  Release();
}

void PartnerManager::GetPartnerData(int64_t partnerid, Own<PartnerInfo>& item) {
  PATCHABLE(this, partnerid, item);
  // The cast gives null for an item of another class, which then counts as not found.
  item = Own(dynamic_cast<PartnerInfo*>(ViewPortManager::Instance->GetItemById(kPartnerView, partnerid)));
  // The range check stops a big id from wrapping into a slot: 4294967297 would become 1. The cast
  // to int32_t also selects the other overload; without it this one would call itself.
  if (!item && std::in_range<int32_t>(partnerid)) GetPartnerData(int32_t(partnerid), item);
}

void PartnerManager::GetPartnerData(int32_t index, Own<PartnerInfo>& item) {
  PATCHABLE(this, index, item);
  item = Own(dynamic_cast<PartnerInfo*>(ViewPortManager::Instance->GetViewItemData(kPartnerView, index)));
}

int PartnerManager::GetPartnerFashionId(int64_t partnerid) {
  PATCHABLE(this, partnerid);
  ViewItem* partner = ViewPortManager::Instance->GetItemById(kPartnerView, partnerid);
  return partner ? partner->viewObj->QueryPropInt("PartnerFashionID") : 0;
}

}  // namespace game
