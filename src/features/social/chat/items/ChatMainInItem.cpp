/*
 * Builds a row whose channel mark, name and text form a single string, then measures that string
 * once for the bubble. The wording depends on who speaks, tested in a fixed order: the system, the
 * player's spouse, the guild, then everyone else. A tap on a voice link starts the recording
 * through the base class. The end of a recording comes back through EndVoice, which clears the
 * playing flag later than the base does.
 */
#include "features/social/chat/items/ChatMainInItem.h"

#include "audio/VoiceManager.h"
#include "config/texts/TextData.h"
#include "features/social/chat/ChatDataprovider.h"
#include "features/social/chat/ChatVocabulary.h"
#include "session/role/RoleRecord.h"
#include "ui/richtext/InlineTag.h"

namespace game {

ChatMainInItem::ChatMainInItem(const Own<ChatBaseItemInfo>& line, InlineText& measure)
    : ChatVoicedInItem(line, measure) {
  constexpr Vector2 kLimit{327, 300}, kMargin{30, 10};
  // Compose relies on isMine, which the base constructor has already set.
  content = Compose();
  const Vector2 size = Measure(content, kLimit) + kMargin;
  // Text 200 wide gives a bubble of 230; from 297 on the width stays at 327.
  textbgwidth = std::min(size.x, kLimit.x);
  textbgheight = size.y;
  PATCHABLE_CONSTRUCTOR(this, line, measure);
}

std::string ChatMainInItem::Compose() {
  const ChatBaseItemInfo& line = *textitem;
  const Nullable<std::string> name = line.name, text = line.text;
  const std::string spouse = GetLoverName();
  if (name == TextData::GetTextByLua("system"))
    return Coloured(FillLine(ChatFormat::Channel_System_Text, {line.channel, text}));
  // GetLoverName gives an empty string when there is no couple, so without the first test a
  // nameless line would pass for the spouse's.
  if (!name.empty() && name == spouse) {
    if (line.type != ChatEnum::ChatVoice)
      return Coloured(FillLine(ChatFormat::Channel_Parner_Text, {InlineTag::LinkContent(name), 0, text}));
    // In a recording only the transcribed words take the channel's colour; the rest of the string
    // is left alone. ComposeWithName does the same.
    return FillLine(ChatFormat::Channel_Parner_Voice,
                    {InlineTag::LinkContent(name), 0, line.download_fileid, Coloured(line.result)});
  }
  // Reached only by lines that are neither the system's nor the spouse's; for those two the flag
  // stays false.
  isGuildManger = line.type == ChatEnum::ChatGuildSystem;
  return isGuildManger ? Coloured(text) : ComposeWithName();
}

std::string ChatMainInItem::ComposeWithName() {
  const ChatBaseItemInfo& line = *textitem;
  const bool isVoice = line.type == ChatEnum::ChatVoice;
  // Other kinds of lines give an empty string, and their row falls back on the least height.
  if (!isVoice && !IsWritten()) return "";
  std::string name = InlineTag::LinkContent(line.name);
  // The player's own lines carry 0 in place of the sender's id.
  const int64_t sender = isMine ? 0 : line.rGuid;
  if (isVoice)
    return FillLine(isMine ? ChatFormat::Channel_MyName_Voice : ChatFormat::Channel_OtherName_Voice,
                    {line.channel, name, sender, line.download_fileid, Coloured(line.result)});
  if (line.SeverId != 0) name += "-" + InlineTag::LinkContent(line.SeverName);
  return Coloured(FillLine(isMine ? ChatFormat::Channel_MyName_Text : ChatFormat::Channel_OtherName_Text,
                           {line.channel, name, sender, line.text}));
}

std::string ChatMainInItem::Coloured(const std::string& text) const {
  return ChatDataprovider::GetTextColorByChannel(textitem->channel, text);
}

Nullable<std::string> ChatMainInItem::GetLoverName() const {
  PATCHABLE(this);
  const RoleRecord couples("CoupleRec");
  // The last row counts: with 3 rows it is row 2. With none, last is -1 and the name is empty.
  const int last = couples.Rows() - 1;
  return last >= 0 ? couples.String(last, 1) : "";
}

// The line's own textIndent is passed over, since mark, name and text are one string here.
int ChatMainInItem::GetTextIndentValue() const {
  PATCHABLE(this);
  return 0;
}

float ChatMainInItem::GetItemRealHight() const {
  PATCHABLE(this);
  return std::max(float(ChatItemMaxHeight), textbgheight);
}

void ChatMainInItem::showOff() {
  PATCHABLE(this);
  isShow = false;
  // Unlike the base, this keeps resetFunc, so the next showOff calls it again.
  resetFunc();
}

void ChatMainInItem::onClickLink(const std::string& type, const std::string& linkContent,
                                 const std::string& param) {
  PATCHABLE(this, type, linkContent, param);
  ChatVoicedInItem::onClickLink(type, linkContent, param);
  // Tested after the base has run the cell's callback, which may itself have started the
  // recording.
  if (type == ChatHrefEnum::Voice_Type1 && !isPlayVoice) onPlayVoice();
}

// Its cell hears of the end while the recording still counts as playing.
void ChatMainInItem::EndVoice() {
  const FalseAfterwards playing{isPlayVoice};
  onStopPlayVoice();
}

bool ChatMainInItem::onPlayVoice() {
  PATCHABLE(this);
  VoiceManager& voice = *VoiceManager::Instance;
  return BeginVoice(voice.mMainDownloadFileComplete, voice.mMainPlayCompleteCallback);
}

}  // namespace game
