/*
 * Loads the community links into a map by mId. The load callback hands the parser and the row path
 * to ConfigFile, and the parser merges the rows under that path. A repeated ID is logged with its
 * own label.
 */
#include "features/social/relations/GameCommunityData.h"

namespace game {

const RowMap<int, GameCommunityData>& GameCommunityData::GameCommunityDataDic() {
  return mGameCommunityDataDic;
}

void GameCommunityData::Init() {
  LoadConfig("game_community", LoadCommunitiesComplete);
}

void GameCommunityData::Clear() {
  ClearWith(mGameCommunityDataDic);
}

void GameCommunityData::LoadCommunitiesComplete(const Own<Object>& o, const Value&) {
  ConfigFile(o).Parse(ParseGameCommunityXML, "game_communitys/game_community");
}

void GameCommunityData::ParseGameCommunityXML(const TbXmlNode& doc, const std::string& head) {
  ConfigFile(doc).Merge(mGameCommunityDataDic, head, &GameCommunityData::mId,
                        Repeated::Logged("gameCommunity repeat:"));
}

}  // namespace game
