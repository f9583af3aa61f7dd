/*
 * Keeps one static table of banners for the whole program, while loading runs through an instance.
 * BannerDataDic hands out the table itself, not a copy, so a caller's changes to it are seen by
 * all.
 */
#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/OnDemand.h"
#include "features/events/offers/BannerItem.h"

namespace game {

class TbXmlNode;

// The pictures that advertise events.
class BannerData : public IConfigData {
 public:
  ON_DEMAND(BannerData);

  static inline RowMap<int, BannerItem> mBannerDataDic;

  void Init() override;
  void Clear() override;
  void LoadBannerComplete(const Own<Object>& o, const Value& obj);

  READABLE static RowMap<int, BannerItem>& BannerDataDic();
  static BannerItem* GetBannerItemById(int id);
  static void ParseZhanLingXML(const TbXmlNode& doc, const std::string& head);
};

}  // namespace game
