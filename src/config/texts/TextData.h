#pragma once

#include "config/IConfigData.h"
#include "config/texts/TalkContentData.h"
#include "config/texts/TextTable.h"
#include "config/texts/UILimitItemData.h"

namespace game {

// The texts that the client shows, in the selected language. An id without a text is answered with itself.
// The operations for scripts make a format string of the text: its "%" doubled, its colour tags in "<>" and
// its places "{0}" to "{9}" written as "%s".
class TextData : public IConfigData {
 public:
  IN_TIER(TextData, Base, 2);

  static inline TextTable mTextDic;
  static inline TextTable mCharacterDic;
  static inline TextTable mPropDic;
  static inline TextTable mSystemDic;
  static inline TextTable mTipsDic;  // the system texts whose ids begin with "UI_Tips_"
  static inline TextTable mQuestDic;
  static inline RowMap<int64_t, TalkContentData> mTalkContentDataList;
  static inline RowMap<std::string, UILimitItemData> mByIdGetUILimitDic;
  static inline RowMap<std::string, UILimitItemData> mByValueGetUILimitDic;
  static inline std::string mSelectLanguage;  // when the tables were loaded
  // The places that texts for scripts leave for arguments, and for the role's name.
  static inline std::vector<std::string> symbols = {"{0}", "{1}", "{2}", "{3}", "{4}",
                                                    "{5}", "{6}", "{7}", "{8}", "{9}"};
  static inline std::vector<std::string> questSymbols = {"{Name}"};

  void Init() override;
  void Clear() override;

  static std::string GetText(const std::string& id);
  static std::string GetQuestText(const std::string& id);
  static std::string GetPropText(const std::string& id);
  static std::string GetSystemText(const std::string& id);
  static std::string GetCharacterText(const std::string& id);
  static std::string GetTipsText(const std::string& id);

  // With "[]" as "<>" and with line breaks; GetCSharpText doubles "%" too.
  static std::string GetCSharpText(const std::string& id);
  static std::string GetSysTextUseColor(const std::string& id);
  static std::string GetCharacterTextUseColor(const std::string& id);

  static std::string GetTextByLua(const std::string& id);
  static std::string GetTextByLuaNoPercent(const std::string& id);  // "%" stays single
  static std::string GetLuaTextByNoSharp(const std::string& id);    // "[]" stay
  static std::string GetPropByLua(const std::string& id);
  static std::string GetPropTextByLua(const std::string& id);
  static std::string GetPropByLuaNoPercent(const std::string& id);
  static std::string GetCharacterByLua(const std::string& id);
  static std::string GetCharacterTextByLua(const std::string& id);
  static std::string GetSystemByLua(const std::string& id);
  static std::string GetLuaSysTextByNoSharp(const std::string& id);
  static std::string GetTipsByLua(const std::string& id);
  static std::string GetQuestByLua(const std::string& id);  // "{Name}" is the role's name
  static std::string GetTipsRandom();

  // These take a text, not an id. FormatText puts the list's values in the places "{0}", "{1}" and so on.
  static std::string HandleStringFormat(const std::string& nameStr);
  static std::string FormatText(const std::string& format, const ValueList& table);

  static TalkContentData* GetTalkContentData(int64_t id);
  static UILimitItemData* ByIDGetUILimitItemData(const std::string& id);
  static UILimitItemData* ByValueGetUILimitItemData(const std::string& value);

  // Readers of the files.
  void LoadUIStringComplete(const Own<Object>& o, const Value& obj);
  void LoadQuestStringComplete(const Own<Object>& o, const Value& obj);
  void LoadCharacterStringComplete(const Own<Object>& o, const Value& obj);
  void LoadPropStringComplete(const Own<Object>& o, const Value& obj);
  void LoadSystemStringComplete(const Own<Object>& o, const Value& obj);
  static void LoadTalkContentDataComplete(const Own<Object>& o, const Value& obj);
  static void LoadUILimitStringComplete(const Own<Object>& o, const Value& obj);
};

}  // namespace game
