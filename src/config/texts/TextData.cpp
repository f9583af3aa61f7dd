#include "config/texts/TextData.h"

#include "app/log/LogManager.h"
#include "app/settings/PlayerPrefsManager.h"

namespace game {

void TextData::Init() {
  PATCHABLE(this);
  mSelectLanguage = PlayerPrefsManager::Instance->SelectLanguage();
  LoadConfig(LocalizedConfig("uistring", mSelectLanguage), {this, &TextData::LoadUIStringComplete});
}

void TextData::Clear() {
  PATCHABLE(this);
  ClearWith(mTextDic, mCharacterDic, mPropDic, mSystemDic, mTipsDic, mQuestDic, mTalkContentDataList,
            mByIdGetUILimitDic, mByValueGetUILimitDic);
}

void TextData::LoadUIStringComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  if (!ConfigFile(o).Reload(mTextDic, "uistrings/uistring", "ID", "Value", Repeated::kIgnored)) return;
  LoadConfig(LocalizedConfig("queststring", mSelectLanguage), {this, &TextData::LoadQuestStringComplete});
  LoadConfig(LocalizedConfig("namestring", mSelectLanguage), {this, &TextData::LoadCharacterStringComplete});
  LoadConfig(LocalizedConfig("propstring", mSelectLanguage), {this, &TextData::LoadPropStringComplete});
  LoadConfig(LocalizedConfig("systemstring", mSelectLanguage), {this, &TextData::LoadSystemStringComplete});
  LoadConfig("talk_content", LoadTalkContentDataComplete);
  LoadConfig(LocalizedConfig("ui_limit_string", mSelectLanguage), LoadUILimitStringComplete);
}

void TextData::LoadQuestStringComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o).Reload(mQuestDic, "queststrings/queststring", "ID", "Value",
                       Repeated::Logged("queststring.xml Repeat ID:"));
}

void TextData::LoadCharacterStringComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o).Reload(mCharacterDic, "namestrings/namestring", "ID", "Value",
                       Repeated::Logged("namestring.xml Repeat ID:"));
}

void TextData::LoadPropStringComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o).Reload(mPropDic, "propstrings/propstring", "ID", "Value",
                       Repeated::Logged("propstring.xml Repeat ID:"));
}

void TextData::LoadSystemStringComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o).Empty(mTipsDic, mSystemDic).Each("systemstrings/systemstring", [](const TbXmlNode& row) {
    std::string id = row.GetStringValue("ID");
    if (mSystemDic.contains(id)) return LogManager::LogError("systemstring.xml Repeat ID:", id);
    bool tip = id.starts_with("UI_Tips_") && !mTipsDic.contains(id);  // a repeated tip is a system text
    (tip ? mTipsDic : mSystemDic)[id] = row.GetStringValue("Value");
  });
}

void TextData::LoadTalkContentDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o)
      .Empty(mTalkContentDataList)
      .Each<TalkContentData>("talk_contents/talk_content", [](const Own<TalkContentData>& row) {
        if (!row->TalkContentItemDataList.empty()) mTalkContentDataList.Store(row->ID, row);
      });
}

void TextData::LoadUILimitStringComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o)
      .Empty(mByIdGetUILimitDic, mByValueGetUILimitDic)
      .Each<UILimitItemData>("ui_limit_strings/ui_limit_string", [](const Own<UILimitItemData>& row) {
        if (mByIdGetUILimitDic.contains(row->ID))
          return LogManager::LogError("ui_limit_string.xml Repeat ID:", row->ID);
        mByIdGetUILimitDic.Store(row->ID, row);
        mByValueGetUILimitDic.emplace(row->Value, row);
      });
}

}  // namespace game
