#pragma once

#include "features/social/chat/items/ChatVoicedInItem.h"

namespace game {

// A row of the main screen's box: the channel's mark, the name and the text in one.
class ChatMainInItem : public ChatVoicedInItem {
 public:
  ChatMainInItem(const Own<ChatBaseItemInfo>& line, InlineText& measure);

  int ChatItemMaxHeight = 30;  // the least that a row takes

  int GetTextIndentValue() const override;
  float GetItemRealHight() const override;
  void showOff() override;
  void onClickLink(const std::string& type, const std::string& linkContent,
                   const std::string& param) override;
  bool onPlayVoice();
  Nullable<std::string> GetLoverName() const;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void EndVoice() override;
  HIDDEN std::string Compose();
  HIDDEN std::string ComposeWithName();
  HIDDEN std::string Coloured(const std::string& text) const;
};

}  // namespace game
