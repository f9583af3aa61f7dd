#include "features/social/chat/ChatLocalDataManager.h"

// A file of private chat. What can be read is written so that it reads back the same.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  using namespace game;
  const ChatLocalDataManager& store = ChatLocalDataManager::Instance();
  std::string written;
  try {
    written = store.ObjectToJson(store.JsonToObject({data, data + size}));
  } catch (const Error&) {
    return 0;
  }
  if (store.ObjectToJson(store.JsonToObject(written)) != written) abort();
  return 0;
}
