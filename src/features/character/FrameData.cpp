/*
 * Reads the frame table into a dictionary by UnicID and a list in file order, which share their
 * rows. Unlike the static tables of outfits, it is loaded through an object, while its getters are
 * static and reach the containers through Loaded.
 */
#include "features/character/FrameData.h"

#include "config/ConfigFile.h"

namespace game {

void FrameData::Init() {
  PATCHABLE(this);
  LoadConfig("frame", {this, &FrameData::LoadFrameComplete});
}

void FrameData::Clear() {
  PATCHABLE(this);
  // Both containers go together because they hold the same rows; a pointer from GetFrameItemData
  // should not be kept across this.
  ClearWith(mFrameItemDataDic, mFrameItemDataList);
}

void FrameData::LoadFrameComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o)
      .Empty(mFrameItemDataDic)
      .Each<FrameItemData>("frames/frame",
                           [](const Own<FrameItemData>& row) {
                             mFrameItemDataDic.Store(row->UnicID, row);
                             mFrameItemDataList.push_back(row);
                           })
      .Mark(mLoaded);
}

FrameItemData* FrameData::GetFrameItemData(int64_t UnicID) {
  PATCHABLE(UnicID);
  return Loaded(mFrameItemDataDic).Find(UnicID);
}

std::vector<Own<FrameItemData>>& FrameData::GetFrameItemDataList() {
  PATCHABLE();
  return Loaded(mFrameItemDataList);
}

}  // namespace game
