#pragma once

#include "features/social/chat/ChatBaseItemInfo.h"

namespace engine {
class Transform;
}

namespace game {

class VarList;

// The chat of the role that is playing: makes lines of the server's messages, files them by channel and tells
// of them by events. Sending is up to the scripts. docs/features/social.md follows a line on its way.
class ChatDataprovider {
 public:
  using Lines = std::vector<Own<ChatBaseItemInfo>>;

  static inline Lines BellRecordTable;
  static inline std::map<int, Lines> mChatContains;  // by channel, while the main screen has its box
  static inline Lines mChatMainContains;             // those for the box
  static inline std::map<int, int> channelLimit;
  static inline Lines hiscontain;  // what the player has said lately
  static inline Nullable<std::string> mRoleName = "";
  static inline bool isVoicing = false;  // a recording is being fetched or played
  static inline int currentChannel = 0;  // of the chat window, whose script sets this and the next
  static inline float mScrollHight = 0;
  static inline int64_t myRguid = 0;
  static inline std::vector<std::string> mChatSafeParmList;  // see GameTools::FormatContentText
  static inline int mChatMainOpenChannel = 0;                // 0: none has been chosen
  static inline Own<ChatTypeTable> mChatTypeTable;

  static void InitChatContain();
  static void AllDataClear();

  // Reads a message 150 (ChatDataproviderMessages.cpp); null when it leaves nothing to be filed.
  static Own<ChatBaseItemInfo> OnCustomChatMsgCash(const VarList& args);

  // Filing. A line of a channel without a list is dropped.
  static void OnCustomChatMsg(const Own<ChatBaseItemInfo>& item);
  static void GetSystemMsg(const Own<ChatBaseItemInfo>& item);
  static void GetPlayerMsg(const Own<ChatBaseItemInfo>& item);
  static void SetInChatContain(const Own<ChatBaseItemInfo>& item);
  static bool LimitTextShowChatPanel(int channel, const ChatBaseItemInfo& item);  // true lets it into the box
  static void onCheckHistoryItem(const Own<ChatBaseItemInfo>& item);

  static bool InBlackList(int64_t rguid);
  static bool LimitUIStringShow(const std::string& id);
  static bool NoSpecificContent(const std::string& str);  // true when it has a word of the limit table
  static std::string GetTextColorByChannel(int channel, const std::string& content);
  static void InitChatSafeParmList();
  static void AddChatSafeParmList(const std::string& parm);

  static void ChangeTranRectXY(Transform& tran, float x, float y);
  static void ChangeTranRectY(Transform& tran, float y);
  static void ChangeTranRectX(Transform& tran, float x);

  // Appends to a list that is first cut, from its front, to `kept` entries; returns how many went.
  template <class List>
  HIDDEN static int AppendKeeping(List& list, size_t kept, const typename List::value_type& entry) {
    const size_t surplus = list.size() > kept ? list.size() - kept : 0;
    list.erase(list.begin(), list.begin() + surplus);
    list.push_back(entry);
    return int(surplus);
  }
  HIDDEN static constexpr size_t kLinesKept = 80;
  HIDDEN static constexpr const char* kGuildNotice = "system_93000001";
};

}  // namespace game
