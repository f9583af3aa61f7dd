#pragma once

#include "features/guilds/rankings/RankEntries.h"

namespace engine {
class Text;
}

namespace game {

class UGUIImageLoader;
class UGUISpriteName;

// What the rows of the rank lists and the blocks of the first three do alike.

HIDDEN void TellThatIsYou();
HIDDEN void AskAboutRankedPlayer(const RankSeverItemData& row);
HIDDEN void ReportRankRowClick(const char* renderType, const Own<RankSeverItemData>& row);

// Without a picture and a name for a piece that the tables lack.
HIDDEN void ShowRankedEquipment(UGUISpriteName& frame, UGUIImageLoader& icon, Text& name, int64_t equipId);
// Hides it for no partner. Returns the path of the partner's picture.
HIDDEN Nullable<std::string> ShowPartnerFrame(UGUISpriteName& frame, int64_t partnerId);

}  // namespace game
