#pragma once

namespace game {

class PartnerDefine {
 public:
  static inline std::vector<std::string> mQulityColor = {"HB_color_1", "HB_color_2", "HB_color_3",
                                                         "HB_color_4", "HB_color_5", "HB_color_6"};

  // The partner's name in the colour of a quality from 1 on; empty for any other.
  static void GetNameTextColor(int64_t partnerid, int quality, std::string& parName);
};

}  // namespace game
