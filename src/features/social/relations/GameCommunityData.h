#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"

namespace game {

// The players' communities that the game links to. The class is its own kind of row.
class UNPATCHABLE GameCommunityData : public IConfigData {
 public:
  IN_TIER(GameCommunityData, Base, 19);

  int mId = Column("ID");
  Nullable<std::string> mIconPath = Column("IconPath");
  Nullable<std::string> mName = Column("Name");
  Nullable<std::string> mLinkPath = Column("LinkPath");

  static inline RowMap<int, GameCommunityData> mGameCommunityDataDic;
  READABLE static const RowMap<int, GameCommunityData>& GameCommunityDataDic();

  void Init() override;
  void Clear() override;
  static void LoadCommunitiesComplete(const Own<Object>& o, const Value& obj);
  static void ParseGameCommunityXML(const TbXmlNode& doc, const std::string& head);
};

}  // namespace game
