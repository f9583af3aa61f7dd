/*
 * Reads the story table into a map by ID and answers lookups from it. The columns fill a row by
 * themselves except for "NextBB", which holds two numbers and is taken apart here.
 */
#include "camera/story/StoryData.h"

#include "app/log/LogManager.h"

namespace game {

void StoryData::Init() {
  PATCHABLE(this);
  LoadConfig("story", LoadConfigComplete);
}

void StoryData::Clear() {
  PATCHABLE(this);
  ClearWith(mConfigDic);
}

// A row with a damaged "NextBB" is left out.
void StoryData::LoadConfigComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Empty(mConfigDic).Each<StoryItem>("storys/story", [](const Own<StoryItem>& row) {
    try {
      if (std::optional<std::vector<int>> next = Column("NextBB").Split(",").Required().OrNothing()) {
        // "12,3" gives nextBB 12 and delay 3, while "12" alone throws. The catch is inside the
        // callback, so the other rows still load.
        if (next->size() < 2) throw Error("NextBB: it has no delay");
        row->nextBB = next->at(0);
        row->delay = next->at(1);
      }
      mConfigDic[row->ID] = row;
    } catch (const Error& error) {
      LogManager::LogError("story.xml, row ", row->ID, ", ", error.what());
    }
  });
}

StoryItem* StoryData::GetStoryItem(int id) {
  PATCHABLE(id);
  return mConfigDic.Find(id);
}

}  // namespace game
