/*
 * Turns message 150 into a chat line to be filed, or acts on it at once. OnCustomChatMsgCash picks
 * the layout by the value at 2: bell records and action bubbles are dealt with on the spot and
 * give null, system lines get their finished text, and players' lines get sender and content. A
 * player's content still begins with its type code, from which GetPlayerMsg later fills the text.
 * Marks found in the content become flags for the history and the box.
 */
#include "features/social/chat/ChatDataprovider.h"

#include "app/events/RaiseEvent.h"
#include "app/tools/GameTools.h"
#include "config/texts/TextData.h"
#include "engine/core/text/Text.h"
#include "features/social/chat/ChatVocabulary.h"
#include "features/social/relations/SocialactionsData.h"
#include "net/values/VarList.h"
#include "net/values/VarType.h"
#include "ui/map/MapData.h"
#include "units/manager/UnitObjectManager.h"

// The layouts of message 150. The value at 2 is the channel, or one of the kinds below.

namespace game {

namespace {

constexpr int kBellRecordKind = 26, kActionBubbleKind = 27;
constexpr std::string_view kNotInHistoryMark = "-1@", kNotInBoxMark = "-9_";

bool Mentions(std::string_view text, std::string_view part) {
  return text.find(part) != text.npos;
}

bool TakeMark(std::string& text, std::string_view mark) {
  const bool marked = Mentions(text, mark);
  ReplaceAll(text, mark, "");
  return marked;
}

std::vector<std::string> InfosIn(const std::string& text) {
  std::vector<std::string_view> parts = Split(text, ',');
  return {parts.begin(), parts.end()};
}

// Name, infos and content, with which all lines of players begin.
void ReadSender(ChatBaseItemInfo& line, const VarList& args) {
  line.name = args.GetString(3);
  line.content = args.GetString(5);
  if (args.GetString(4).empty()) return;
  line.infos = InfosIn(args.GetString(4));
  const std::vector<std::string>& infos = line.infos;
  // Only a list of exactly six brings the ids, at 2 to 5; otherwise rGuid stays 0.
  if (infos.size() != 6) return;
  line.rGuid = GameTools::LongParse(infos[2]);
  line.HeadFrame = GameTools::LongParse(infos[3]);
  line.ChatFrame = GameTools::LongParse(infos[4]);
  line.partnerID = GameTools::LongParse(infos[5]);
}

// Fills the content from the parameters whose count is at `place`, and returns the place behind them. Those
// that the message lacks are empty.
int FillContent(ChatBaseItemInfo& line, const VarList& args, int place) {
  // A negative count becomes 0 and a huge one is cut to the message's size, which bounds the loop.
  // From place 6 with a count of 2, the values come from 7 and 8 and the result is 9.
  const int count = std::clamp(args.GetInt(place++), 0, args.GetCount());
  ValueList parameters;
  for (int i = 0; i < count; ++i) parameters.push_back(args.GetString(place + i));
  std::string& content = line.content.Text();
  // Runs before the typed braces come back, or FillLine would take them for places of values.
  if (count > 0) content = FillLine(content, parameters);
  // How the braces that the player has typed travel.
  ReplaceAll(content, "ぷ", "{");
  ReplaceAll(content, "ஐ", "}");
  return place + count;
}

void TakeHistoryMark(ChatBaseItemInfo& line) {
  // TakeMark stands first so that the mark also vanishes from other players' lines, which don't
  // get the flag.
  if (TakeMark(line.content.Text(), kNotInHistoryMark) && line.name == ChatDataprovider::mRoleName)
    line.historyType = 1;
}

void FinishPlayerLine(ChatBaseItemInfo& line, int sceneId) {
  line.SceneName = std::to_string(sceneId);
  if (const auto* scene = MapData::GetSceneNpcData(line.SceneName))
    line.SceneName = TextData::GetCharacterByLua(scene->SceneName);
  std::string& content = line.content.Text();
  // The mark is tested first because the test also cuts it out. A guild notice then goes by its
  // own row in the limit table, other content by the words it contains.
  if (TakeMark(content, kNotInBoxMark) ||
      (Mentions(content, ChatDataprovider::kGuildNotice)
           ? ChatDataprovider::LimitUIStringShow(ChatDataprovider::kGuildNotice)
           : ChatDataprovider::NoSpecificContent(line.content)))
    line.ShowType = ChatBaseItemInfo::kNotInBox;
}

void ReadPrivateLine(ChatBaseItemInfo& line, const VarList& args) {
  TakeHistoryMark(line);
  line.time = args.GetInt64(6);
  line.recName = args.GetString(7);
  // Either way rGuid ends up as the other player. For role 7, a line from 9 gives rGuid 9 and
  // SendRguid 9, and a line to 9 gives rGuid 9 and SendRguid 7.
  if (const int64_t receiver = args.GetInt64(8); receiver == ChatDataprovider::myRguid) {
    line.SendRguid = line.rGuid;
  } else {
    line.rGuid = receiver;
    line.SendRguid = ChatDataprovider::myRguid;
  }
  FillContent(line, args, 10);
  FinishPlayerLine(line, args.GetInt(9));
}

void ReadChannelLine(ChatBaseItemInfo& line, const VarList& args) {
  // The number of parameters varies, so time, receiver and scene are counted from the place behind
  // them.
  const int place = FillContent(line, args, 6);
  TakeHistoryMark(line);
  if ((line.channel == ChatChannel::kWorld || line.channel == ChatChannel::kCurrent) &&
      line.name == ChatDataprovider::mRoleName)
    RaiseEvent("DetectionRoleChat", ToValue(line.content));
  line.time = args.GetInt64(place);
  line.recName = args.GetString(place + 1);
  FinishPlayerLine(line, args.GetInt(place + 2));
}

// The key's text is a format and, behind commas, an entry for each of its values. Their keys begin at 7.
std::string SystemTextOf(const std::string& key, const VarList& args) {
  const std::string whole = TextData::GetText(key);
  // An empty first value means that there are none, and the text is returned uncut, commas
  // included.
  if (args.GetString(7).empty()) return whole;
  std::vector<std::string_view> parts = Split(whole, ',');
  ValueList values;
  // Entry 1 takes the value at 7, entry 2 the one at 8; the entries themselves serve only as a
  // count.
  for (int i = 1; i < int(parts.size()); ++i) values.push_back(TextData::GetText(args.GetString(6 + i)));
  return FillLine(std::string(parts[0]), values);
}

// In place of a key it may bring the text itself: one with a link, or one behind a mark.
void ReadSystemLine(ChatBaseItemInfo& line, const VarList& args) {
  auto plain = [](std::string_view text) { return FillLine(std::string(text), {}); };
  line.type = ChatEnum::ChatSystem;
  line.channel = args.GetInt(3);
  line.name = TextData::GetText(args.GetString(4));
  line.infos = InfosIn(args.GetString(5));

  Nullable<std::string> key = args.GetString(6);
  if (Mentions(key, "-1#") && Split(key, '_').size() > 2) {
    line.text = plain(key);
    return;
  }
  // Both marks can apply: "-8@-9_hi" first leaves "-9_hi" as the key, then "hi" as the text, and
  // the line stays out of the box. "-8@hi" gives "hi" and may enter it.
  if (Mentions(key, "-8@")) {
    key = std::string(Split(key, '@')[1]);
    line.text = plain(key);
  } else if (!Mentions(key, kNotInBoxMark)) {
    line.text = SystemTextOf(key, args);
  }
  if (!Mentions(key, kNotInBoxMark)) return;
  line.text = plain(Split(key, '_')[1]);
  line.ShowType = ChatBaseItemInfo::kNotInBox;
}

ValueList BellValues(const VarList& args) {
  ValueList values;
  // Values keep their own types for the format. One of a type without a case is skipped, and those
  // behind it move up.
  for (int i = 4; i < args.GetCount(); ++i) switch (args.GetType(i)) {
      case VarType::Byte:
        values.push_back(args.GetByte(i));
        break;
      case VarType::Word:
        values.push_back(args.GetWord(i));
        break;
      case VarType::Int:
        values.push_back(args.GetInt(i));
        break;
      case VarType::Int64:
        values.push_back(args.GetInt64(i));
        break;
      case VarType::Float:
        values.push_back(args.GetFloat(i));
        break;
      case VarType::Double:
        values.push_back(args.GetDouble(i));
        break;
      case VarType::String:
        values.push_back(args.GetString(i));
        break;
    }
  return values;
}

void AddBellRecord(const VarList& args) {
  constexpr size_t kRecordsKept = 500;
  constexpr std::string_view kFirstTip = "sys_small_fight_006", kLastTip = "sys_small_fight_012";
  const Nullable<std::string> key = args.GetString(3);
  Own<ChatBaseItemInfo> record = Make<ChatBaseItemInfo>();
  const std::string text = FillLine(TextData::GetSysTextUseColor(key), BellValues(args));
  record->text = text;
  ChatDataprovider::AppendKeeping(ChatDataprovider::BellRecordTable, kRecordsKept, record);
  RaiseEvent("BellRecrodDataListEvent", ToValue(ChatDataprovider::BellRecordTable));
  // At equal length, comparing the strings compares their numbers, 006 to 012. Without the length
  // test, sys_small_fight_0065 would fall into the range too.
  if (key.size() == kFirstTip.size() && key >= kFirstTip && key <= kLastTip) ShowTip(text);
}

void ShowActionBubble(const VarList& args) {
  constexpr float kSeconds = 3;
  const SocialActionViewData* action = SocialactionsData::GetActionDataById(args.GetInt(5));
  if (!action || action->BubbleText.empty()) return;
  IUnitObject* actor = UnitObjectManager::Instance->FindUnitObject(args.GetObject(3));
  IUnitObject* target = UnitObjectManager::Instance->FindUnitObject(args.GetObject(4));
  // The text names both units, so nothing is shown unless both are found.
  if (actor && target)
    actor->ShowSpeakUI(true, FillLine(TextData::GetText(action->BubbleText), {actor->Name(), target->Name()}),
                       kSeconds);
}

}  // namespace

Own<ChatBaseItemInfo> ChatDataprovider::OnCustomChatMsgCash(const VarList& args) {
  PATCHABLE(args);
  const int kind = args.GetInt(2);
  if (kind == kBellRecordKind || kind == kActionBubbleKind) {
    kind == kBellRecordKind ? AddBellRecord(args) : ShowActionBubble(args);
    return nullptr;
  }

  Own<ChatBaseItemInfo> line = Make<ChatBaseItemInfo>();
  if (kind == ChatChannel::kSystem) {
    if (args.GetString(6).empty()) return nullptr;
    ReadSystemLine(*line, args);
    return line;
  }
  line->channel = kind;
  ReadSender(*line, args);
  // A line from another server ends here, ahead of the blacklist, and gets no time or scene.
  if (kind == ChatChannel::kCrossServer) {
    line->SeverName = args.GetString(6);
    line->SeverId = args.GetInt(7);
    return line;
  }
  // Has to come before ReadPrivateLine, which may replace the sender in rGuid by the receiver.
  if (InBlackList(line->rGuid)) return nullptr;
  kind == ChatChannel::kPrivate ? ReadPrivateLine(*line, args) : ReadChannelLine(*line, args);
  return line;
}

}  // namespace game
