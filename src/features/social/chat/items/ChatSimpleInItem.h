#pragma once

#include "features/social/chat/items/ChatInItem.h"

namespace game {

// A plain row of the chat window's channels for fights and the system.
class ChatSimpleInItem : public ChatInItem {
 public:
  ChatSimpleInItem(const Own<ChatBaseItemInfo>& line, InlineText& measure);

  int ChatItemMinHeight = 30;

  float GetItemRealHight() const override;
};

}  // namespace game
