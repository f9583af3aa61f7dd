#pragma once

#include <string>

namespace game {

// The community pages of a channel.
struct CommunityInfo {
  std::string mChannelKey;  // the channel's platform number, "0" for all others
  std::string community_wenjuan;
  std::string community_dianjing;
  std::string community_video;
  std::string community_member;
  std::string community_blog;
};

}  // namespace game
