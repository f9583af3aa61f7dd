#pragma once

#include <string>

namespace game {

// Tables and records that several features follow.
class TableDefine {
 public:
  static inline std::string GUILDLIST = "Game.GuildRec";
  static inline std::string DropTable = "item_drop_record2";  // a record of the role: dropped items
};

}  // namespace game
