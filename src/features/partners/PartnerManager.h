#pragma once

#include "app/objects/Singleton.h"

namespace game {

class PartnerInfo;

// The partners that the role owns, for the scripts.
class PartnerManager : public Singleton<PartnerManager> {
 public:
  static PartnerManager& Instance();
  static void Release();
  void Init() override;
  void Dispose() override;

  // `item` is absent when there is none. A script's number is taken for a partner's id, and else for a slot.
  void GetPartnerData(int64_t partnerid, Own<PartnerInfo>& item);
  HIDDEN void GetPartnerData(int32_t index, Own<PartnerInfo>& item);
  int GetPartnerFashionId(int64_t partnerid);  // 0 for one that the role doesn't own
};

}  // namespace game
