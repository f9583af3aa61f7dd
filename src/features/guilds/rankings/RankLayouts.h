#pragma once

#include "features/guilds/rankings/RankEntries.h"

namespace game {

class VarList;

// The rows of a message 400, as many as it both counts and holds; nothing for a list of no known layout.
HIDDEN std::optional<RankRows> ReadRankRows(const VarList& message, const std::string& myName);

// The members that a team's row names.
HIDDEN RankRows MembersOfRankedTeam(const RankSeverItemData& team);

}  // namespace game
