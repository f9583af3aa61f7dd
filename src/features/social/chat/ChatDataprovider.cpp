/*
 * Files chat lines by channel and decides which of them also go into the main screen's box.
 * OnCustomChatMsg hands system lines on as they are, while GetPlayerMsg first splits a type code
 * off the content and fills the text or voice fields. Both end in SetInChatContain, which appends
 * the line and raises the events. InitChatContain has to run first with valid role data, because
 * it makes the lists and sets the role's name and id that other steps compare with.
 */
#include "features/social/chat/ChatDataprovider.h"

#include "app/events/RaiseEvent.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/tools/GameTools.h"
#include "config/texts/TextData.h"
#include "engine/core/text/Text.h"
#include "engine/core/text/Unicode.h"
#include "engine/ui/RectTransform.h"
#include "features/social/chat/ChatLocalDataManager.h"
#include "features/social/chat/ChatVocabulary.h"
#include "features/social/chat/tables/ChatLimitData.h"
#include "session/role/RolePropQueryMgr.h"
#include "session/role/RoleRecord.h"
#include "ui/hud/parts/LabelTexts.h"
#include "ui/panels/PanelSteps.h"
#include "ui/richtext/InlineText.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

namespace {

// The channels that the player can keep out of the box.
constexpr std::pair<int, std::string ChatTypeTable::*> kBoxFilters[] = {
    {ChatChannel::kWorld, &ChatTypeTable::World},   {ChatChannel::kHorn, &ChatTypeTable::Horn},
    {ChatChannel::kGuild, &ChatTypeTable::Guild},   {ChatChannel::kTeam, &ChatTypeTable::Team},
    {ChatChannel::kGoTeam, &ChatTypeTable::GoTeam}, {ChatChannel::kCurrent, &ChatTypeTable::Current},
    {ChatChannel::kSystem, &ChatTypeTable::System}};

// "id&path,length,words"
bool ReadVoiceBody(ChatBaseItemInfo& line, const std::string& body) {
  // "f1&p1,4,hello" gives the id f1, the path p1, the length 4 and the words hello. With fewer
  // than three parts the line is left untouched and GetPlayerMsg drops it.
  std::vector<std::string_view> parts = Split(body, ',');
  if (parts.size() < 3) return false;
  std::vector<std::string_view> file = Split(parts[0], '&');
  line.showText = true;
  line.download_fileid = file[0];
  if (file.size() > 1) line.download_filepath = file[1];
  line.voicelenth = parts[1];
  line.result = parts[2];
  return true;
}

// A text's key, whose values are the line's infos.
bool ReadGuildBody(ChatBaseItemInfo& line, std::string body) {
  constexpr size_t kMostInfos = 3;
  if (line.name == ChatDataprovider::mRoleName || !line.infos.IsThere()) return false;
  // Only one to three infos count as values; with any other number the body stays as it came and
  // is looked up below.
  if (!line.infos.empty() && line.infos.size() <= kMostInfos) {
    ValueList values;
    for (std::string& info : line.infos) {
      // An info such as "a#12" becomes the text of UISceneIdComparision12. The loop goes by
      // reference, so the line's own infos change too.
      if (std::vector<std::string_view> scene = Split(info, '#'); scene.size() > 1)
        info = TextData::GetCharacterText(fmt::format("UISceneIdComparision{}", scene[1]));
      values.push_back(TextData::GetText(info));
    }
    body = FillLine(TextData::GetText(body), values);
  }
  line.text = FillLine(ChatFormat::Channel_System_Text, {line.channel, TextData::GetText(body)});
  return true;
}

void ShowOverSpeaker(const ChatBaseItemInfo& line) {
  constexpr float kVoiceSeconds = 3;
  IUnitObject* speaker = UnitObjectManager::Instance->FindUnitObjectByName(line.name);
  if (!speaker) return;
  if (line.type == ChatEnum::ChatText && !line.text.empty()) speaker->CurrentSpeakUI(line.text);
  if (line.type == ChatEnum::ChatVoice && !line.result.empty())
    speaker->ShowSpeakUI(true, line.result, kVoiceSeconds);
}

}  // namespace

void ChatDataprovider::InitChatContain() {
  PATCHABLE();
  channelLimit.clear();
  for (const ChatLimitDataItem* limit : ChatLimitData::GetChatLimitList())
    channelLimit[GameTools::IntParse(limit->ID)] = limit->CountLimit;
  if (!GameTools::CheckRoleDataValidate()) return;

  mRoleName = RolePropQueryMgr::Name();
  // exchange stores the new id and yields the old one. Only a change of role empties the box, the
  // bell records and the history, and drops the setting keys, which contain the role's id.
  if (const int64_t former = std::exchange(myRguid, RolePropQueryMgr::RGuid()); former != myRguid) {
    for (Lines* lines : {&BellRecordTable, &mChatMainContains, &hiscontain}) lines->clear();
    ChatLocalDataManager::Instance().Clear();
    mChatTypeTable = nullptr;
  }
  // Each channel needs a list even while it has no lines, because SetInChatContain drops a line
  // without one. Earlier lines go here even if the role is the same.
  for (int channel = 1; channel <= ChatChannel::kCrossServer; ++channel) mChatContains[channel] = {};
}

void ChatDataprovider::AllDataClear() {
  PATCHABLE();
  // Removes the lists themselves, so lines are dropped until InitChatContain makes new ones. The
  // box, the bell records and the history stay.
  mChatContains.clear();
  mChatTypeTable = nullptr;
}

void ChatDataprovider::OnCustomChatMsg(const Own<ChatBaseItemInfo>& item) {
  PATCHABLE(item);
  if (item) item->type == ChatEnum::ChatSystem ? GetSystemMsg(item) : GetPlayerMsg(item);
}

void ChatDataprovider::GetSystemMsg(const Own<ChatBaseItemInfo>& item) {
  PATCHABLE(item);
  SetInChatContain(item);
}

void ChatDataprovider::GetPlayerMsg(const Own<ChatBaseItemInfo>& item) {
  PATCHABLE(item);
  constexpr int kCodeCharacters = 3;
  const std::string content = InlineText::ClearLinkFormat(item->content);
  std::string_view rest = content;
  // Counts characters, not bytes: three that take nine bytes make a type of nine bytes. Shorter
  // content is dropped, while exactly three characters pass with an empty body.
  for (int i = 0; i < kCodeCharacters; ++i) {
    if (rest.empty()) return;
    TakeCharacter(rest);
  }
  item->type = content.substr(0, content.size() - rest.size());
  const std::string body(rest);
  if (body == kGuildNotice) item->addGuildText = true;

  if (item->type == ChatEnum::ChatText) item->text = body;
  // A reader runs only for its own type and can refuse the line; a line of another type is
  // dropped.
  if (item->type == ChatEnum::ChatText || (item->type == ChatEnum::ChatVoice && ReadVoiceBody(*item, body)) ||
      (item->type == ChatEnum::ChatGuildSystem && ReadGuildBody(*item, body)))
    SetInChatContain(item);
}

void ChatDataprovider::SetInChatContain(const Own<ChatBaseItemInfo>& item) {
  PATCHABLE(item);
  const Own<ChatBaseItemInfo> line = item;  // which may be an entry of one of the lists
  Lines* lines = Lookup(mChatContains, ChatChannel::ListOf(line->channel));
  if (!lines) return;
  // The cut comes before the append, so a list grows to 81 lines; the 82nd is the first to push
  // one out.
  const int removed = AppendKeeping(*lines, kLinesKept, line);
  if (line->channel == ChatChannel::kCurrent) ShowOverSpeaker(*line);
  if (line->channel == ChatChannel::kPrivate) RaiseEvent("PrivateInfoTip", ToValue(line));
  line->removeCount = removed;
  RaiseEvent("MSG_SERVER_CHAT", ToValue(line));

  if (!LimitTextShowChatPanel(line->channel, *line)) return;
  // Lists share the line object, so this overwrites the channel's count; the channel's event has
  // to be raised before it.
  line->removeCount = AppendKeeping(mChatMainContains, kLinesKept, line);
  RaiseEvent("MSG_SERVER_MAIN_CHAT", ToValue(line));
}

bool ChatDataprovider::LimitTextShowChatPanel(int channel, const ChatBaseItemInfo& item) {
  PATCHABLE(channel, item);
  channel = ChatChannel::ListOf(channel);
  if (!mChatTypeTable) {
    const int64_t role = RolePropQueryMgr::RGuid();
    // Nothing is built without a role id, or keys beginning with 0 would remain after the real id
    // arrives. Role 42 and channel 3 would give "42_3".
    if (role == 0) return true;
    mChatTypeTable = Make<ChatTypeTable>();
    for (auto [filtered, key] : kBoxFilters) (*mChatTypeTable).*key = fmt::format("{}_{}", role, filtered);
  }
  // Stands before the player's setting, which therefore can't let in a line marked to stay out.
  if ((channel == ChatChannel::kSystem || channel == ChatChannel::kGuild) &&
      item.ShowType == ChatBaseItemInfo::kNotInBox)
    return false;
  // A stored 0 lets the line in and any other value keeps it out; channels without a filter pass.
  for (auto [filtered, key] : kBoxFilters)
    if (filtered == channel)
      return PlayerPrefsManager::Instance->GetChatSettingType((*mChatTypeTable).*key) == 0;
  return true;
}

void ChatDataprovider::onCheckHistoryItem(const Own<ChatBaseItemInfo>& item) {
  PATCHABLE(item);
  constexpr size_t kEarlierLinesKept = 16;
  if (item->type == ChatEnum::ChatVoice || item->channel == ChatChannel::kGoTeam ||
      item->name == TextData::GetText("system") || item->name != mRoleName || item->historyType == 1)
    return;
  // Looks at the last entry only: a, a, b, a is kept as a, b, a. The copy of item matters because
  // the cut could remove the very entry it refers to.
  if (hiscontain.empty() || hiscontain.back()->text != item->text)
    AppendKeeping(hiscontain, kEarlierLinesKept, Own(item));
}

bool ChatDataprovider::InBlackList(int64_t rguid) {
  PATCHABLE(rguid);
  return RoleRecord("BlackListRecord").RowOf(rguid) >= 0;
}

bool ChatDataprovider::LimitUIStringShow(const std::string& id) {
  PATCHABLE(id);
  constexpr int kChatBox = 2;
  // Whole numbers between commas are compared, so "1,2" matches and "12" does not. An id without a
  // row gives false.
  const UILimitItemData* limit = TextData::ByIDGetUILimitItemData(id);
  return limit && std::ranges::any_of(Split(std::string(limit->ShowLimit), ','), [](std::string_view place) {
           return GameTools::IntParse(std::string(place)) == kChatBox;
         });
}

bool ChatDataprovider::NoSpecificContent(const std::string& str) {
  PATCHABLE(str);
  return std::ranges::any_of(TextData::mByIdGetUILimitDic,
                             [&](const auto& limit) { return str.find(limit.second->Value) != str.npos; });
}

std::string ChatDataprovider::GetTextColorByChannel(int channel, const std::string& content) {
  PATCHABLE(channel, content);
  constexpr int kBestQuality = 6;
  std::string text = content;
  for (const std::string& type : {ChatHrefEnum::PropEquipType, ChatHrefEnum::PartnerType}) {
    if (text.find(type) == text.npos) continue;
    // Doubles the digit behind the type's name, so quality 3 is written as 33. Each pass seeks
    // another digit and leaves the earlier results alone.
    for (int quality = 1; quality <= kBestQuality; ++quality)
      ReplaceAll(text, fmt::format("{}{}", type, quality), fmt::format("{0}{1}{1}", type, quality));
  }
  return LabelTexts::Colored(TextData::GetText(fmt::format("LT_Channel_Color_{}", channel)), text);
}

void ChatDataprovider::InitChatSafeParmList() {
  PATCHABLE();
  mChatSafeParmList.clear();
}

void ChatDataprovider::AddChatSafeParmList(const std::string& parm) {
  PATCHABLE(parm);
  mChatSafeParmList.push_back(parm);
}

void ChatDataprovider::ChangeTranRectXY(Transform& tran, float x, float y) {
  PATCHABLE(tran, x, y);
  RectOf(tran.GetSceneObject()).SetSizeDelta({x, y});
}

void ChatDataprovider::ChangeTranRectY(Transform& tran, float y) {
  PATCHABLE(tran, y);
  // Both sides are set together, so the width is read back to keep it.
  ChangeTranRectXY(tran, RectOf(tran.GetSceneObject()).SizeDelta().x, y);
}

void ChatDataprovider::ChangeTranRectX(Transform& tran, float x) {
  PATCHABLE(tran, x);
  ChangeTranRectXY(tran, x, RectOf(tran.GetSceneObject()).SizeDelta().y);
}

}  // namespace game
