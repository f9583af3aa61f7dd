#pragma once

#include "features/social/chat/items/ChatVoicedInItem.h"
#include "ui/richtext/InlineLink.h"

namespace game {

// A row of the chat window: a head, a name and a bubble.
class ChatCommonInItem : public ChatVoicedInItem {
 public:
  ChatCommonInItem(const Own<ChatBaseItemInfo>& line, InlineText& measure);

  float ChatBgMaxWidth = 315, ChatTextMaxWidth = 255, ChatBgMinHeight = 55;
  float ChatItemMaxHeight = 80;  // the least that a row takes
  float ChatVoiceLineMinWidth = 65, ChatVoiceLineWidth = 215, ChatVoiceTextMinWidth = 60;
  int state = -1;    // the cell's own
  float textbg = 0;  // likewise
  bool read = false;
  VoidDelegate voicetotextCB;
  Delegate<void(int code, const std::string& fileId, const std::string& result)> OnSpeechToText;
  std::vector<Own<InlineLink>> linkdata;
  float textwidth = 0, textheight = 0, voicelinewidth = 0, dotpos = 0;

  std::optional<std::string> GetTextContentValue() const override;
  float GetItemRealHight() const override;
  void destroy() override;
  int onPlayVoice();  // always -1

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void ComposeText();
  HIDDEN void MeasureText(const std::string& text);
  HIDDEN void LayOutText();
  HIDDEN void LayOutVoice();
  HIDDEN void EndPause() override;
  HIDDEN void TakeWords(int code, const std::string& fileId, const std::string& result);
};

}  // namespace game
