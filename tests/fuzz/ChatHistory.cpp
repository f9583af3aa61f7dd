#include "features/social/chat/ChatLocalDataManager.h"

// A file of private chat. What can be read is written so that it reads back the same.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  using namespace game;
  std::string written;
  try {
    written = ChatLocalDataManager::ObjectToJson(ChatLocalDataManager::JsonToObject({data, data + size}));
  } catch (const Error&) {
    return 0;
  }
  if (ChatLocalDataManager::ObjectToJson(ChatLocalDataManager::JsonToObject(written)) != written) abort();
  return 0;
}
