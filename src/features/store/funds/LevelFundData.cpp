/*
 * Loads the rows of the level fund into one static list, which every instance shares, and finds a
 * row there by its ID.
 */
#include "features/store/funds/LevelFundData.h"

namespace game {

void LevelFundData::Init() {
  PATCHABLE(this);
  LoadConfig("level_fund", {this, &LevelFundData::LoadLevelFundInfoComplete});
}

void LevelFundData::Clear() {
  PATCHABLE(this);
  ClearWith(mLevelFundList);
}

void LevelFundData::LoadLevelFundInfoComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  // Emptying comes before reading, so a second load replaces the rows and Index starts from 0
  // again.
  ConfigFile(o)
      .Empty(mLevelFundList)
      .Each<LevelFundInfo>("Object/Property",
                           [](const Own<LevelFundInfo>& step) {
                             // Taken before the push, so the first row gets 0 and Index equals the
                             // place in the list.
                             step->Index = int(mLevelFundList.size());
                             mLevelFundList.push_back(step);
                           })
      .Mark(mLoaded);
}

LevelFundInfo* LevelFundData::GetLevelFundInfo(int id) {
  PATCHABLE(id);
  return FirstWhere(Loaded(mLevelFundList), &LevelFundInfo::ID, id);
}

}  // namespace game
