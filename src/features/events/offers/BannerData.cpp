/*
 * Loads the banner config into a static table and looks banners up by ID. Init requests the file,
 * LoadBannerComplete passes it to ParseZhanLingXML and then marks the load through mLoaded, and
 * both getters reach the table through Loaded.
 */
#include "features/events/offers/BannerData.h"

#include "config/Column.h"
#include "config/ConfigFile.h"
#include "config/Repeated.h"
#include "config/binary/TbXmlNode.h"
#include "engine/core/text/Text.h"

namespace game {

void BannerData::Init() {
  PATCHABLE(this);
  LoadConfig("banner", {this, &BannerData::LoadBannerComplete});
}

void BannerData::Clear() {
  PATCHABLE(this);
  ClearWith(mBannerDataDic);
}

void BannerData::LoadBannerComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o).Parse(ParseZhanLingXML, "banners/banner").Mark(mLoaded);
}

RowMap<int, BannerItem>& BannerData::BannerDataDic() {
  PATCHABLE();
  return Loaded(mBannerDataDic);
}

BannerItem* BannerData::GetBannerItemById(int id) {
  PATCHABLE(id);
  return Loaded(mBannerDataDic).Find(id);
}

void BannerData::ParseZhanLingXML(const TbXmlNode& doc, const std::string& head) {
  PATCHABLE(doc, head);
  ConfigFile(doc).Each<BannerItem>(head, [](const Own<BannerItem>& banner) {
    const std::vector<int>& days = banner->mDays;
    std::vector<std::string_view> pictures = Split(banner->mPic, ',');
    // Days and pictures pair up by position, and the shorter list sets the end: days 1,3 with
    // pictures "a,b,c" give 1 to a and 3 to b, while c is dropped. A day listed twice keeps its
    // first picture, as emplace doesn't overwrite.
    if (!days.empty()) banner->mPicDic.clear();
    for (size_t i = 0; i < std::min(days.size(), pictures.size()); ++i)
      banner->mPicDic.emplace(days[i], pictures[i]);
    mBannerDataDic.Store(banner->mId, banner, Repeated::Logged("Banner repeat:"));
  });
}

}  // namespace game
