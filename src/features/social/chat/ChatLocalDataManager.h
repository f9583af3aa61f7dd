#pragma once

#include "engine/core/Nullable.h"
#include "engine/core/Object.h"

namespace game {

// A private message as it is stored; the scripts fill it.
struct ChatItemContent {
  Nullable<std::string> sender, reciver, type, content, time, sex, job, fileId, autoPlay;
  int length = 0;
  Nullable<std::string> result, filePath, SceneName;
  int64_t rGuid = 0;  // the other player
  int64_t SendRguid = 0, ChatFrame = 0, HeadFrame = 0, partnerID = 0;
};

// The role's private conversations, each in a file ROLE/PARTNER.txt on the phone. A file that can't be read
// or written is the caller's Error.
class ChatLocalDataManager : public Object {
 public:
  using Conversation = std::vector<ChatItemContent>;  // oldest first

  static inline Own<ChatLocalDataManager> sInstance;
  std::map<int64_t, Conversation> playerChatData;
  std::map<int64_t, bool> readFlagDic;
  int mPlayerMsgCount = 50;  // kept beside a new one
  Nullable<std::string> mSaveChatDataPath;

  static ChatLocalDataManager& Instance();

  void AddChatDataByPlayer(int64_t rguid, const ChatItemContent& content);  // in memory
  void ClearChatDataByPlayer(int64_t rguid);                                // likewise
  // A file is read once, at the latest before it is replaced. Unsaved messages then follow those of the file.
  void SaveChatDataByPlayer(int64_t rguid);
  Conversation* LoadChatDatabyPlayer(int64_t rguid);  // the list in memory, or null
  bool LoadedByPlayer(int64_t rguid) const;
  // These delete only the files of conversations that are in memory.
  void DeleteChatMessage(int64_t rguid);
  void DeleteAllChatMessage(int64_t rguid);  // of that role
  void Clear();                              // for the next role

  std::string ObjectToJson(const Conversation& list) const;
  Conversation JsonToObject(const std::string& text) const;

 private:
  OPEN_TO_SCRIPTS;

  std::string GetSavePath();
  std::string GetSavePath(int64_t rguid) const;
  HIDDEN void ReadHistory(int64_t rguid);

  std::map<int64_t, int> mUnsavedCounts;
};

}  // namespace game
