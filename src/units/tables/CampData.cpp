/*
 * Reads the relations of camps and of forces into two maps with one shared reader, since both
 * files have the same elements and columns. The getters then only look an id up.
 */
#include "units/tables/CampData.h"
#include "config/ConfigFile.h"

namespace game {

namespace {

template <class Side>
void ReadSides(const Own<Object>& file, RowMap<int, Side>& sides) {
  // Rows are added to what the map holds, as nothing here empties it first; that is left to Clear.
  ConfigFile(file).Each<Side>("Object/Property", [&](const Own<Side>& side) {
    side->mId = Column("ID");
    // A column such as "2,5" becomes {2, 5}. The two columns below are read the same way.
    side->mHostile = Column("Hostile").Split(",").As<std::vector<int>>();
    side->mFriendly = Column("Friendly").Split(",").As<std::vector<int>>();
    side->mNeutral = Column("Neutral").Split(",").As<std::vector<int>>();
    sides.Store(side->mId, side);
  });
}

}  // namespace

void CampData::Init() {
  PATCHABLE(this);
  LoadConfigs({
      {"camp", LoadCampDataComplete, Versions::Channel},
      {"force", LoadForceDataComplete, Versions::Channel},
  });
}

void CampData::Clear() {
  PATCHABLE(this);
  ClearWith(mCampDataDic, mForceDataDic);
}

void CampData::LoadCampDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ReadSides(o, mCampDataDic);
}

void CampData::LoadForceDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ReadSides(o, mForceDataDic);
}

GameDefine::Camp* CampData::GetCampData(int id) {
  PATCHABLE(id);
  return mCampDataDic.Find(id);
}

GameDefine::Force* CampData::GetForceData(int id) {
  PATCHABLE(id);
  return mForceDataDic.Find(id);
}

}  // namespace game
