/*
 * Builds a partner's display name inside a colour tag chosen by quality.
 */
#include "features/partners/PartnerDefine.h"

#include "config/texts/TextData.h"

namespace game {

void PartnerDefine::GetNameTextColor(int64_t partnerid, int quality, std::string& parName) {
  PATCHABLE(partnerid, quality, parName);
  parName.clear();
  if (quality < 1 || quality > std::ssize(mQulityColor)) return;
  std::string name = TextData::GetCharacterByLua(std::to_string(partnerid));
  // Qualities start at 1 and the list at 0: quality 3 takes entry 2, HB_color_3.
  parName = fmt::format("<color={}>{}</color>", mQulityColor.at(size_t(quality - 1)), name);
}

}  // namespace game
