#pragma once

#include "engine/core/Value.h"

// What the quest log and the main screen's rows both write.

namespace game {

class HiredKillerDataInfo;
class SubQuestDataItem;

HIDDEN std::string FilledQuestText(const std::string& key, const ValueList& values);
HIDDEN std::string ProgressText(const SubQuestDataItem& step);  // "(3/10)"
// Of "KEY,KEY...", from that one on.
HIDDEN std::string JoinedQuestTexts(const std::string& keys, size_t first);

HIDDEN bool HasBountyTarget(const HiredKillerDataInfo* target);
// The line of a bounty criterion. Without a target it has placeholders, and who shows it then asks the server
// for one.
HIDDEN std::string BountyLine(const std::string& trackKey, const HiredKillerDataInfo* target);

}  // namespace game
