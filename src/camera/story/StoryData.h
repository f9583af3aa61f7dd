/*
 * Declares the table of story pieces, a static map that LoadConfigComplete fills and GetStoryItem
 * reads.
 */
#pragma once

#include "camera/story/StoryItem.h"
#include "config/IConfigData.h"
#include "config/RowMap.h"

namespace game {

// The pieces of the stories.
class StoryData : public IConfigData {
 public:
  IN_TIER(StoryData, Extend, 10);

  static inline RowMap<int, StoryItem> mConfigDic;

  void Init() override;
  void Clear() override;
  static void LoadConfigComplete(const Own<Object>& o, const Value& obj);

  // Gives null for an ID without a row.
  static StoryItem* GetStoryItem(int id);
};

}  // namespace game
