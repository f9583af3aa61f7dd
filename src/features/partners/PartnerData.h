#pragma once

namespace game {

class PartnerItem;

// The table of partners.
class PartnerData {
 public:
  static PartnerItem* GetPartner(int64_t id);
  static std::string GetPartnerIcon2(int64_t partnerID);
  static bool IsHighRes(int64_t id);
};

}  // namespace game
