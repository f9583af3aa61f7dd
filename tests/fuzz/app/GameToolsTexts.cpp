/*
 * Hands one text to the parsers, checks and formatters in turn and drops most of the results: the
 * failure looked for is a crash or an exception, since nothing here catches one. Only the last
 * part compares. Taking tags out and filling them back into the pattern must give the same text as
 * formatting it with an empty list.
 */
#include "app/helpers/NBolan.h"
#include "app/helpers/StringParseUntil.h"
#include "app/tools/GameTools.h"
#include "engine/core/text/FillPattern.h"
#include "features/social/chat/ChatDataprovider.h"

// A text as other players, the server or a table may write it.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  using namespace game;
  std::string text(reinterpret_cast<const char*>(data), size);

  GameTools::IntParse(text);
  GameTools::ByteParse(text);
  GameTools::DoubleParse(text);
  GameTools::CheckMailValidly(text);
  GameTools::CheckID(text);
  GameTools::GetTaiyuCharNum(text);
  GameTools::CheckOverLimitCharCount(text, 10);
  NBolan::Calucate(text);
  StringParseUntil::ParseStr2LongDic(text);

  GameTools::FormatToEmoji(GameTools::EmojiFormat(text));
  GameTools::ColorFormat(text);
  GameTools::FromRGB(text, "content");
  GameTools::MailJson(text);
  FillPattern(text, ValueList{1234.5, text, INT64_MIN, -0.5f});

  // The tags that were taken out fill the pattern again.
  ChatDataprovider::mChatSafeParmList = {"a"};
  // The list is shared by both calls of FormatContentText, so it is emptied before the second,
  // whose result is the yardstick, and nothing of it is left for the next input.
  std::string pattern;
  std::vector<std::string> tags = GameTools::FormatContentText(text, pattern);
  std::string filled = FillPattern(pattern, ValueList(tags.begin(), tags.end()));
  ChatDataprovider::mChatSafeParmList.clear();
  std::string unprotected;
  GameTools::FormatContentText(text, unprotected);
  if (filled != unprotected) __builtin_trap();
  return 0;
}
