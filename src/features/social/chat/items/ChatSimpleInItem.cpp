/*
 * Shows a line as one string of channel and text, composed and measured once when the row is
 * built.
 */
#include "features/social/chat/items/ChatSimpleInItem.h"

#include "features/social/chat/ChatVocabulary.h"

namespace game {

ChatSimpleInItem::ChatSimpleInItem(const Own<ChatBaseItemInfo>& line, InlineText& measure)
    : ChatInItem(line, measure) {
  constexpr Vector2 kLimit{414, 400};
  constexpr float kLeeway = 1.05f, kMargin = 10;
  content = FillLine(ChatFormat::Channel_System_Text, {line->channel, line->text});
  // The measured height gets 5 percent more and a margin of 10: 100 becomes 115. A height of 15
  // becomes 25.75, which GetItemRealHight raises to 30.
  textbgheight = Measure(content, kLimit).y * kLeeway + kMargin;
  PATCHABLE_CONSTRUCTOR(this, line, measure);
}

float ChatSimpleInItem::GetItemRealHight() const {
  PATCHABLE(this);
  return std::max(textbgheight, float(ChatItemMinHeight));
}

}  // namespace game
