#pragma once

#include "engine/core/Value.h"
#include "engine/core/text/FillPattern.h"

// The words that the chat's classes, its scripts and the server share.

namespace game {

// The three characters with which a line's content begins.
class ChatEnum {
 public:
  static inline const std::string ChatText = "001";
  static inline const std::string ChatVoice = "002";
  static inline const std::string ChatSystem = "003";
  static inline const std::string ChatEmojiMini = "004";
  static inline const std::string ChatGuildSystem = "005";
};

// A line as rich text. They take the channel, the name, its id, a recording's id and the text, as far as they
// show them.
class ChatFormat {
 public:
  static inline const std::string Channel_MyName_Text = "[2#channel{0}][-1#{1}_chatname1_{2}]:{3}";
  static inline const std::string Channel_OtherName_Text = "[2#channel{0}][-1#{1}_chatname2_{2}]:{3}";
  static inline const std::string Channel_MyName_Voice =
      "[2#channel{0}][-1#{1}_chatname1_{2}][-1#_voice1_{3}] {4}";
  static inline const std::string Channel_OtherName_Voice =
      "[2#channel{0}][-1#{1}_chatname2_{2}][-1#_voice1_{3}] {4}";
  static inline const std::string Channel_Parner_Text = "[2#channel26][-1#{0}_chatname2_{1}]:{2}";
  static inline const std::string Channel_Parner_Voice =
      "[2#channel26][-1#{0}_chatname2_{1}][-1#_voice1_{2}] {3}";
  static inline const std::string Channel_System_Text = "[2#channel{0}]{1}";
};

// The types of links. Those with a doubled digit are the single ones as the main screen's box shows them.
class ChatHrefEnum {
 public:
  static inline const std::string Voice_Type1 = "voice1";
  static inline const std::string ChatName_Type1 = "chatname1";  // the player's own
  static inline const std::string ChatName_Type2 = "chatname2";
  static inline const std::string ChatTeam_Type1 = "ChatTeamType1";
  static inline const std::string ChatTeam_Join = "ChatTeamJoin";
  static inline const std::string ChatTeam_Help = "ChatTeamHelp";
  static inline const std::string ChatTeam_HelpSkip = "ChatTeamHelpSkip";
  static inline const std::string FriendGift = "fGift";
  static inline const std::string FaceBook = "URL";

#define LINK(type) static inline const std::string type = #type
  LINK(PropEquipType);
  LINK(PropEquipType1);
  LINK(PropEquipType2);
  LINK(PropEquipType3);
  LINK(PropEquipType4);
  LINK(PropEquipType5);
  LINK(PropEquipType6);
  LINK(PropEquipType11);
  LINK(PropEquipType22);
  LINK(PropEquipType33);
  LINK(PropEquipType44);
  LINK(PropEquipType55);
  LINK(PropEquipType66);
  LINK(PartnerType);
  LINK(PartnerType1);
  LINK(PartnerType2);
  LINK(PartnerType3);
  LINK(PartnerType4);
  LINK(PartnerType5);
  LINK(PartnerType6);
  LINK(PartnerType11);
  LINK(PartnerType22);
  LINK(PartnerType33);
  LINK(PartnerType44);
  LINK(PartnerType55);
  LINK(PartnerType66);
  LINK(QingyTaskAccept);
  LINK(QingyTaskRefuse);
  LINK(PositionType);
  LINK(ConvoyLordStart);
  LINK(OpponentConvoyLord);
  LINK(MailLinkType);
  LINK(AdversaryHelpType);
  LINK(BaiShiType);
  LINK(GameHelpLink);
  LINK(ArenaChallenge);
#undef LINK
};

// Unlike TextData::FormatText, it leaves square brackets: they are the tags of rich text.
HIDDEN inline std::string FillLine(std::string_view format, const ValueList& values) {
  return FillPattern(format, values);
}

struct HIDDEN ChatChannel {
  enum : int {
    kCurrent = 2,
    kPrivate = 3,
    kTeam = 4,
    kGuild = 6,
    kFight = 10,
    kWorld = 11,
    kHorn = 13,
    kSystem = 22,
    kGoTeam = 25,
    kCrossServer = 30
  };

  // Lines from other servers are filed, filtered and shown with the horn's.
  static int ListOf(int channel) { return channel == kCrossServer ? kHorn : channel; }
};

}  // namespace game
