/*
 * Keeps one role's private conversations in memory, by partner, and stores each as JSON text in
 * that role's folder. New messages go to memory and count as unsaved. Reading a file puts its
 * messages first and appends the unsaved ones again, and saving does this merge before it replaces
 * the file. Lists, read flags and unsaved counts share the partner's id as key and have to change
 * together. The folder is cached, so Clear must run before another role's history is used.
 */
#include "features/social/chat/ChatLocalDataManager.h"

#include <nlohmann/json.hpp>

#include "engine/core/Lookup.h"
#include "engine/storage/AppPaths.h"
#include "engine/storage/Files.h"
#include "features/social/chat/ChatDataprovider.h"
#include "session/role/RolePropQueryMgr.h"

namespace game {

namespace {

using MessageJson = nlohmann::ordered_json;

// Calls visit(name, field) in the order of the file.
void EachMessageField(auto& message, auto visit) {
// The member's name becomes the JSON key, so after a member is renamed, files saved earlier no
// longer fill it.
#define FIELD(name) visit(#name, message.name)
  FIELD(sender), FIELD(reciver), FIELD(type), FIELD(content), FIELD(time), FIELD(sex), FIELD(job),
      FIELD(fileId), FIELD(autoPlay);
  FIELD(length), FIELD(result), FIELD(filePath), FIELD(SceneName);
  FIELD(rGuid), FIELD(SendRguid), FIELD(ChatFrame), FIELD(HeadFrame), FIELD(partnerID);
#undef FIELD
}

// A null text is stored as JSON null, which TakeField accepts and leaves unset, so null and empty
// stay different across a save.
MessageJson FieldAsJson(const Nullable<std::string>& text) {
  return text.IsThere() ? MessageJson(std::string(text)) : MessageJson();
}

MessageJson FieldAsJson(int64_t number) {
  return number;
}

bool TakeField(const MessageJson& stored, Nullable<std::string>& text) {
  if (stored.is_string()) text = stored.get<std::string>();
  return stored.is_string() || stored.is_null();
}

bool TakeField(const MessageJson& stored, std::integral auto& number) {
  if (stored.is_number_integer()) stored.get_to(number);
  return stored.is_number_integer();
}

std::string FolderOf(int64_t role) {
  return fmt::format("{}/{}", AppPaths::PersistentText(), role);
}

std::string HistoryFile(const std::string& folder, int64_t partner) {
  return fmt::format("{}/{}.txt", folder, partner);
}

// A file that doesn't exist is no failure to std::filesystem::remove, so a conversation that was
// never saved can be deleted too.
void DeleteHistory(const std::string& file) {
  std::error_code failure;
  std::filesystem::remove(file, failure);
  if (failure) throw Error("{} can't be deleted: {}", file, failure.message());
}

}  // namespace

ChatLocalDataManager& ChatLocalDataManager::Instance() {
  PATCHABLE();
  if (!sInstance) sInstance = Make<ChatLocalDataManager>();
  return *sInstance;
}

void ChatLocalDataManager::AddChatDataByPlayer(int64_t rguid, const ChatItemContent& content) {
  PATCHABLE(this, rguid, content);
  ChatDataprovider::AppendKeeping(playerChatData[rguid], size_t(mPlayerMsgCount), content);
  ++mUnsavedCounts[rguid];
}

// The emptied list keeps its key, so DeleteChatMessage can still find the conversation and delete
// its file.
void ChatLocalDataManager::ClearChatDataByPlayer(int64_t rguid) {
  PATCHABLE(this, rguid);
  if (Conversation* messages = Lookup(playerChatData, rguid)) messages->clear();
  mUnsavedCounts.erase(rguid);
}

void ChatLocalDataManager::SaveChatDataByPlayer(int64_t rguid) {
  PATCHABLE(this, rguid);
  const Conversation* messages = Lookup(playerChatData, rguid);
  if (rguid == 0 || !messages || messages->empty()) return;
  // Without this merge, saving two new messages would lose the older ones in a file not yet read.
  ReadHistory(rguid);
  ReplaceFile(HistoryFile(GetSavePath(), rguid), ObjectToJson(playerChatData[rguid]));
  mUnsavedCounts.erase(rguid);
}

ChatLocalDataManager::Conversation* ChatLocalDataManager::LoadChatDatabyPlayer(int64_t rguid) {
  PATCHABLE(this, rguid);
  ReadHistory(rguid);
  return Lookup(playerChatData, rguid);
}

void ChatLocalDataManager::ReadHistory(int64_t rguid) {
  const bool* read = Lookup(readFlagDic, rguid);
  // The flag is set once a file was found, so a partner without one is looked up again at the next
  // call.
  if (std::optional<std::string> file =
          read && *read ? std::nullopt : ReadFile(HistoryFile(GetSavePath(), rguid))) {
    readFlagDic[rguid] = true;  // also of a damaged file, which the next save replaces
    Conversation stored = JsonToObject(*file);
    Conversation& messages = playerChatData[rguid];
    // With 3 messages in memory and 2 unsaved, the first is already in the file and the last 2 are
    // appended. The count can exceed the list, which is trimmed while the count grows, hence the
    // minimum.
    for (const ChatItemContent& unsaved :
         std::span(messages).last(std::min(messages.size(), size_t(mUnsavedCounts[rguid]))))
      ChatDataprovider::AppendKeeping(stored, size_t(mPlayerMsgCount), unsaved);
    messages = std::move(stored);
  }
}

bool ChatLocalDataManager::LoadedByPlayer(int64_t rguid) const {
  PATCHABLE(this, rguid);
  const bool* read = Lookup(readFlagDic, rguid);
  return read && *read;
}

void ChatLocalDataManager::DeleteChatMessage(int64_t rguid) {
  PATCHABLE(this, rguid);
  if (!playerChatData.contains(rguid)) return;
  DeleteHistory(HistoryFile(GetSavePath(), rguid));
  readFlagDic.erase(rguid);
  playerChatData.erase(rguid);
  mUnsavedCounts.erase(rguid);
}

void ChatLocalDataManager::DeleteAllChatMessage(int64_t rguid) {
  PATCHABLE(this, rguid);
  const std::string folder = GetSavePath(rguid);
  // The files go before the lists, so after an Error part-way a second call can run through the
  // same partners again.
  for (const auto& [partner, messages] : playerChatData) DeleteHistory(HistoryFile(folder, partner));
  playerChatData.clear();
  readFlagDic.clear();
  mUnsavedCounts.clear();
}

void ChatLocalDataManager::Clear() {
  PATCHABLE(this);
  playerChatData.clear();
  readFlagDic.clear();
  mUnsavedCounts.clear();
  mSaveChatDataPath = {};
}

std::string ChatLocalDataManager::ObjectToJson(const Conversation& list) const {
  PATCHABLE(this, list);
  MessageJson messages = MessageJson::array();
  for (const ChatItemContent& message : list)
    EachMessageField(message, [&stored = messages.emplace_back()](const char* name, const auto& field) {
      stored[name] = FieldAsJson(field);
    });
  // The replace handler writes U+FFFD for invalid UTF-8, where the default one would throw and the
  // save would fail.
  return messages.dump(-1, ' ', false, MessageJson::error_handler_t::replace);
}

ChatLocalDataManager::Conversation ChatLocalDataManager::JsonToObject(const std::string& text) const {
  PATCHABLE(this, text);
  const MessageJson messages = MessageJson::parse(text, nullptr, false);
  if (!messages.is_array()) throw Error("the chat history is no JSON list");
  Conversation list;
  for (const MessageJson& stored : messages)
    EachMessageField(list.emplace_back(), [&](const char* name, auto& field) {
      // A missing name keeps the member's default. The list already holds the new message, so the
      // number in the Error counts from 1.
      if (stored.contains(name) && !TakeField(stored[name], field))
        throw Error("the chat history, message {}: {} has the wrong type", list.size(), name);
    });
  return list;
}

std::string ChatLocalDataManager::GetSavePath() {
  PATCHABLE(this);
  // The path is kept until Clear; a role id of 0 is refused before it can become a folder name.
  if (!mSaveChatDataPath.IsThere()) {
    if (RolePropQueryMgr::RGuid() == 0) throw Error("there is no role whose chat history this could be");
    mSaveChatDataPath = FolderOf(RolePropQueryMgr::RGuid());
  }
  std::error_code shownByTheWrite;
  std::filesystem::create_directories(std::string(mSaveChatDataPath), shownByTheWrite);
  return mSaveChatDataPath;
}

std::string ChatLocalDataManager::GetSavePath(int64_t rguid) const {
  PATCHABLE(this, rguid);
  return FolderOf(rguid);
}

}  // namespace game
