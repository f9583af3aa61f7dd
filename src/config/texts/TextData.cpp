#include "config/texts/TextData.h"

#include "app/log/LogManager.h"
#include "app/settings/PlayerPrefsManager.h"

namespace game {

static constexpr TextTable::Columns kColumns{"ID", "Value"};

void TextData::Init() {
  PATCHABLE(this);
  mSelectLanguage = PlayerPrefsManager::Instance->SelectLanguage();
  LoadConfig(LocalizedConfig("uistring", mSelectLanguage), LoadUIStringComplete);
}

void TextData::Clear() {
  PATCHABLE(this);
  IConfigData::Clear();
  for (TextTable* texts : {&mTextDic, &mCharacterDic, &mPropDic, &mSystemDic, &mTipsDic, &mQuestDic})
    texts->clear();
  mTalkContentDataList.clear();
  mByIdGetUILimitDic.clear();
  mByValueGetUILimitDic.clear();
}

void TextData::LoadUIStringComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  if (!mTextDic.Reload(o, "uistrings/uistring", kColumns, Repeated::kIgnored)) return;
  LoadConfig(LocalizedConfig("queststring", mSelectLanguage), LoadQuestStringComplete);
  LoadConfig(LocalizedConfig("namestring", mSelectLanguage), LoadCharacterStringComplete);
  LoadConfig(LocalizedConfig("propstring", mSelectLanguage), LoadPropStringComplete);
  LoadConfig(LocalizedConfig("systemstring", mSelectLanguage), LoadSystemStringComplete);
  LoadConfig("talk_content", LoadTalkContentDataComplete);
  LoadConfig(LocalizedConfig("ui_limit_string", mSelectLanguage), LoadUILimitStringComplete);
}

void TextData::LoadQuestStringComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  mQuestDic.Reload(o, "queststrings/queststring", kColumns, Repeated::Logged("queststring.xml Repeat ID:"));
}

void TextData::LoadCharacterStringComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  mCharacterDic.Reload(o, "namestrings/namestring", kColumns, Repeated::Logged("namestring.xml Repeat ID:"));
}

void TextData::LoadPropStringComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  mPropDic.Reload(o, "propstrings/propstring", kColumns, Repeated::Logged("propstring.xml Repeat ID:"));
}

void TextData::LoadSystemStringComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile file(o);
  if (!file) return;
  mTipsDic.clear();
  mSystemDic.clear();
  for (const TbXmlNode* row : file.ElementsAt("systemstrings/systemstring")) {
    std::string id = row->GetStringValue("ID");
    if (mSystemDic.contains(id)) {
      LogManager::LogError("systemstring.xml Repeat ID:", id);
      continue;
    }
    bool tip = id.starts_with("UI_Tips_") && !mTipsDic.contains(id);  // a repeated tip is a system text
    (tip ? mTipsDic : mSystemDic)[id] = row->GetStringValue("Value");
  }
}

void TextData::LoadTalkContentDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile file(o);
  if (!file) return;
  mTalkContentDataList.clear();
  for (Own<TalkContentData> row : file.RowsAt<TalkContentData>("talk_contents/talk_content"))
    if (!row->TalkContentItemDataList.empty()) mTalkContentDataList.Store(row->ID, row);
}

void TextData::LoadUILimitStringComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  if (!mByIdGetUILimitDic.Reload(o, "ui_limit_strings/ui_limit_string", &UILimitItemData::ID,
                                 Repeated::Logged("ui_limit_string.xml Repeat ID:")))
    return;
  mByValueGetUILimitDic.clear();
  for (const auto& [id, row] : mByIdGetUILimitDic) mByValueGetUILimitDic.emplace(row->Value, row);
}

}  // namespace game
