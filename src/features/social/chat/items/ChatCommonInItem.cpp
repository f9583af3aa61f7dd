/*
 * Turns one chat line into a row that is ready to show. While the row is built, text keys become
 * readable text, then the bubble is sized for written text or for a recording. The finished text
 * goes back into the shared line, while the sizes stay in the row. The row's height is worked out
 * from those sizes on request. Playback runs through the base class, which comes back to EndPause
 * here when a recording ends.
 */
#include "features/social/chat/items/ChatCommonInItem.h"

#include "app/tools/GameTools.h"
#include "audio/VoiceManager.h"
#include "audio/WwiseAudioManager.h"
#include "config/texts/TextData.h"
#include "engine/core/text/Text.h"
#include "features/social/chat/ChatVocabulary.h"
#include "ui/richtext/InlineText.h"

namespace game {

// ComposeText has to come first, because the layout measures the text that it leaves in the line.
// A guild notice gets no layout, so its sizes stay 0.
ChatCommonInItem::ChatCommonInItem(const Own<ChatBaseItemInfo>& line, InlineText& measure)
    : ChatVoicedInItem(line, measure) {
  ComposeText();
  if (IsWritten()) LayOutText();
  if (line->type == ChatEnum::ChatVoice) LayOutVoice();
  isGuildManger = line->type == ChatEnum::ChatGuildSystem;
  OnSpeechToText = {this, &ChatCommonInItem::TakeWords};
  PATCHABLE_CONSTRUCTOR(this, line, measure);
}

// Two kinds of lines bring the key of their text: some of those from a scene, and a call for apprentices.
void ChatCommonInItem::ComposeText() {
  constexpr const char* kApprenticeCall = "sys_apprentice_platform_003";
  ChatBaseItemInfo& line = *textitem;
  if (!line.text.IsThere()) return;
  const std::string text = line.text;
  if (!line.SceneName.empty() && line.SceneName != "0") {
    const std::string format = TextData::GetSystemText(text);
    // A key yields a format that differs from it. Text that the lookup gives back unchanged was
    // typed by someone and stays as it is.
    const bool isTyped = format == text;
    if (!isTyped) line.text = FillLine(format, {line.name, line.SceneName});
  } else if (text.find(kApprenticeCall) != std::string::npos) {
    // "sys_apprentice_platform_003-42" passes 42 as the last value; without a dash that value is
    // empty.
    std::vector<std::string_view> parts = Split(text, '-');
    line.text = FillLine(TextData::GetSystemText(kApprenticeCall),
                         {TextData::GetSystemText("sys_apprentice_platform_004"), ChatHrefEnum::BaiShiType,
                          parts.size() > 1 ? parts[1] : ""});
  }
}

void ChatCommonInItem::MeasureText(const std::string& text) {
  constexpr float kMostHeight = 400;
  const Vector2 size = Measure(text, {ChatTextMaxWidth, kMostHeight});
  // The measured width is that of one unbroken line, so 600 becomes 255 here, while the height was
  // already measured within that limit.
  textwidth = std::min(size.x, ChatTextMaxWidth);
  textheight = size.y;
}

void ChatCommonInItem::LayOutText() {
  constexpr Vector2 kMargin{56, 25};
  const Nullable<std::string> text = textitem->text;
  linkdata = inl->GetTextLinkData(text);
  MeasureText(text);
  textbgwidth = std::min(textwidth + kMargin.x, ChatBgMaxWidth);
  textbgheight = std::max(textheight + kMargin.y, ChatBgMinHeight);
}

void ChatCommonInItem::LayOutVoice() {
  constexpr Vector2 kMargin{55, 70};
  constexpr float kFirstDot = -40, kDotWay = 220, kShortestBubble = 75, kSharePerSecond = 0.1f;
  ChatBaseItemInfo& line = *textitem;
  dotpos = kFirstDot;
  if (!line.showText) {
    // A length of 5 gives a share of 0.5 and a bubble 215 * 0.5 + 75 = 182.5 wide; from 10 on it
    // stays at 290.
    const float share = std::min(GameTools::FloatParse(line.voicelenth) * kSharePerSecond, 1.0f);
    textbgwidth = ChatVoiceLineWidth * share + kShortestBubble;
    textbgheight = ChatBgMinHeight;
    return;
  }
  if (!line.result.IsThere()) line.result = " zaijiazhong...";
  MeasureText(line.result);
  // Widening to 60 first keeps the share below from turning negative. Text 60 wide gives a line of
  // 65 and a dot at -40, text 255 wide gives 280 and 180.
  textwidth = std::max(textwidth, ChatVoiceTextMinWidth);
  textbgwidth = std::min(textwidth + kMargin.x, ChatBgMaxWidth);
  textbgheight = textheight + kMargin.y;
  const float share = (textwidth - ChatVoiceTextMinWidth) / (ChatTextMaxWidth - ChatVoiceTextMinWidth);
  voicelinewidth = ChatVoiceLineMinWidth + ChatVoiceLineWidth * share;
  dotpos += kDotWay * share;
}

void ChatCommonInItem::TakeWords(int code, const std::string&, const std::string& result) {
  constexpr int kTranscribed = 15;
  // With any other code the cell is not called. The words are stored before the callback, so the
  // cell can read them from the line.
  if (code != kTranscribed) return;
  textitem->voice_text = result;
  voicetotextCB();
}

std::optional<std::string> ChatCommonInItem::GetTextContentValue() const {
  PATCHABLE(this);
  return textitem->text;
}

float ChatCommonInItem::GetItemRealHight() const {
  PATCHABLE(this);
  constexpr float kNoticeHeight = 60, kAroundText = 50, kAroundVoice = 40;
  const std::string& type = textitem->type;
  if (type == ChatEnum::ChatGuildSystem) return kNoticeHeight;
  if (type == ChatEnum::ChatVoice) return std::max(textbgheight + kAroundVoice, ChatItemMaxHeight);
  // A written bubble is at least 55 high, which makes its row at least 105. The floor of 80 serves
  // the kinds of lines that get no layout.
  return std::max(IsWritten() ? textbgheight + kAroundText : 0, ChatItemMaxHeight);
}

// The text and the height are both read through the line, so neither may be asked for after this.
void ChatCommonInItem::destroy() {
  PATCHABLE(this);
  textitem = nullptr;
}

// Its cell hears of the end before the music resumes, which it also does when the cell fails.
void ChatCommonInItem::EndPause() {
  try {
    voiceplayCB();
  } catch (...) {
    WwiseAudioManager::Instance->ResumeSceneBGM();
    throw;
  }
  WwiseAudioManager::Instance->ResumeSceneBGM();
}

int ChatCommonInItem::onPlayVoice() {
  PATCHABLE(this);
  VoiceManager& voice = *VoiceManager::Instance;
  // This pair of callbacks is separate from the one that ChatMainInItem takes. Whether the
  // recording began is not passed on.
  BeginVoice(voice.mDownloadFileComplete, voice.mPlayCompleteCallback);
  return -1;
}

}  // namespace game
