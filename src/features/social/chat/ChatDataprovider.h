#pragma once

namespace game {

// The chat's lines and settings.
class ChatDataprovider {
 public:
  static inline std::vector<std::string> mChatSafeParmList;
};

}  // namespace game
