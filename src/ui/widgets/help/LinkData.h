#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "ui/widgets/help/LinkRows.h"

namespace game {

// The links that tell the player where to go, and the movies that have comments.
class LinkData : public IConfigData {
 public:
  IN_TIER(LinkData, Base, 11);

  static inline RowMap<int, LinkItem> mLinkDataDic;
  static inline RowMap<int, BarrageItem> mBarrgeDataDic;

  void Init() override;
  void Clear() override;
  static void LoadLinkDataComplete(const Own<Object>& o, const Value& obj);
  static void LoadBarrageDataComplete(const Own<Object>& o, const Value& obj);
  static void AddLinkDataData(const TbXmlNode& node);
  static void AddBarrageDataData(const TbXmlNode& node);

  static LinkItem* GetItem(int ID);
  static BarrageItem* GetBarrageItem(int ID);
};

}  // namespace game
