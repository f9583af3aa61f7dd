#pragma once

#include "engine/core/Nullable.h"
#include "engine/core/Object.h"

namespace game {

// A line of chat. The lists and the items that show it share it.
class ChatBaseItemInfo : public Object {
 public:
  static constexpr int kNotInBox = 2;  // ShowType: a system or guild line stays out of the main screen's box

  int channel = 0;
  bool readed = false;  // its voice has been played
  std::string type;     // of ChatEnum
  Nullable<std::string> name;
  Nullable<std::vector<std::string>> infos;  // about the sender
  Nullable<std::string> text;                // to be shown; a recording has none
  int ShowType = 0;
  Nullable<std::string> content;  // of a player's line as it came, with its type's code
  int64_t time = 0;
  Nullable<std::string> recName;    // of a private line's receiver
  Nullable<std::string> SceneName;  // the sender's; the id where the map has no name
  Nullable<std::string> result;     // a recording's words
  int removeCount = 0;              // of the lines that made room for it, in the list that an event is about
  Nullable<std::string> download_fileid;
  Nullable<std::string> download_filepath;
  bool addGuildText = false;
  bool showText = false;  // the recording comes with its words
  Nullable<std::string> voicelenth;
  Nullable<std::string> voice_text;
  int textIndent = 0;
  int historyType = 0;  // 1 keeps an own line out of the history
  int64_t rGuid = 0;    // the sender; of a private line, the other player
  int64_t HeadFrame = 0;
  int64_t ChatFrame = 0;
  int64_t SendRguid = 0;  // a private line's sender
  int64_t partnerID = 0;
  Nullable<std::string> SeverName;  // of a line from another server
  int SeverId = 0;
};

// The keys of the local settings that keep a channel out of the main screen's box.
class ChatTypeTable : public Object {
 public:
  std::string World, Horn, Guild, Team, GoTeam, Current, System;
};

}  // namespace game
