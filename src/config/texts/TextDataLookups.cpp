#include "config/texts/TextData.h"

#include "app/settings/GlobalData.h"
#include "config/texts/TextMarkup.h"
#include "engine/core/math/Random.h"
#include "engine/core/text/FillPattern.h"
#include "engine/core/text/Text.h"
#include "session/role/RolePropQueryMgr.h"

namespace game {

namespace {

std::string Find(const TextTable& texts, const std::string& id) {
  const std::string& text = texts.Find(id);
  return text.empty() ? id : text;
}

std::string WithColorTags(std::string text) {
  BreakLines(text);
  if (text.find("[color=#") != text.npos) TurnBrackets(text);
  return text;
}

std::string WithSafePercents(std::string text) {
  ReplaceAll(text, "%", "%%");
  return WithMarkup(text);
}

struct ScriptForm {
  bool percent = true;
  bool brackets = true;
  const std::string* name = nullptr;  // for the questSymbols
};

std::string ForScripts(std::string text, const ScriptForm& form = {}) {
  if (form.percent) ReplaceAll(text, "%", "%%");
  if (form.brackets) TurnBrackets(text);
  BreakLines(text);
  for (const std::string& symbol : TextData::symbols) ReplaceAll(text, symbol, "%s");
  if (form.name)
    for (const std::string& symbol : TextData::questSymbols) ReplaceAll(text, symbol, *form.name);
  return text;
}

}  // namespace

std::string TextData::GetText(const std::string& id) {
  PATCHABLE(id);
  return WithColorTags(Find(mTextDic, id));
}

std::string TextData::GetQuestText(const std::string& id) {
  PATCHABLE(id);
  return WithColorTags(Find(mQuestDic, id));
}

std::string TextData::GetPropText(const std::string& id) {
  PATCHABLE(id);
  return Find(mPropDic, id);
}

std::string TextData::GetSystemText(const std::string& id) {
  PATCHABLE(id);
  return Find(mSystemDic, id);
}

std::string TextData::GetCharacterText(const std::string& id) {
  PATCHABLE(id);
  return Find(mCharacterDic, id);
}

std::string TextData::GetTipsText(const std::string& id) {
  PATCHABLE(id);
  return Find(mTipsDic, id);
}

std::string TextData::GetCSharpText(const std::string& id) {
  PATCHABLE(id);
  return WithSafePercents(Find(mTextDic, id));
}

std::string TextData::GetSysTextUseColor(const std::string& id) {
  PATCHABLE(id);
  return WithMarkup(GetSystemText(id));
}

std::string TextData::GetCharacterTextUseColor(const std::string& id) {
  PATCHABLE(id);
  return mCharacterDic.contains(id) ? WithMarkup(Find(mCharacterDic, id)) : id;
}

std::string TextData::GetTextByLua(const std::string& id) {
  PATCHABLE(id);
  return ForScripts(GetText(id));
}

std::string TextData::GetTextByLuaNoPercent(const std::string& id) {
  PATCHABLE(id);
  return ForScripts(GetText(id), {.percent = false});
}

std::string TextData::GetLuaTextByNoSharp(const std::string& id) {
  PATCHABLE(id);
  return ForScripts(GetText(id), {.brackets = false});
}

std::string TextData::GetPropByLua(const std::string& id) {
  PATCHABLE(id);
  return ForScripts(GetPropText(id));
}

std::string TextData::GetPropTextByLua(const std::string& id) {
  PATCHABLE(id);
  return ForScripts(GetPropText(id));
}

std::string TextData::GetPropByLuaNoPercent(const std::string& id) {
  PATCHABLE(id);
  return ForScripts(GetPropText(id), {.percent = false});
}

std::string TextData::GetCharacterByLua(const std::string& id) {
  PATCHABLE(id);
  return ForScripts(GetCharacterText(id));
}

std::string TextData::GetCharacterTextByLua(const std::string& id) {
  PATCHABLE(id);
  return ForScripts(GetCharacterText(id));
}

std::string TextData::GetSystemByLua(const std::string& id) {
  PATCHABLE(id);
  return ForScripts(GetSystemText(id));
}

std::string TextData::GetLuaSysTextByNoSharp(const std::string& id) {
  PATCHABLE(id);
  return ForScripts(GetSystemText(id), {.brackets = false});
}

std::string TextData::GetTipsByLua(const std::string& id) {
  PATCHABLE(id);
  return ForScripts(GetTipsText(id));
}

std::string TextData::GetQuestByLua(const std::string& id) {
  PATCHABLE(id);
  constexpr int kUnnamed = 2;
  std::string text = GetQuestText(id), name = RolePropQueryMgr::Name();
  if (RolePropQueryMgr::PlayerTemp() == kUnnamed) name = GetText("ABook_Client_0009");
  if (name.empty()) return ForScripts(text);  // there is no role
  ReplaceAll(name, "%", "%%");                // players may choose any name
  return ForScripts(text, {.name = &name});
}

std::string TextData::GetTipsRandom() {
  PATCHABLE();
  if (mTipsDic.empty()) return GlobalData::GetInitString("UI_Tips_0");
  std::string tip = GetTipsByLua(fmt::format("UI_Tips_{}", Random::Range(1, int(mTipsDic.size()))));
  return tip.empty() ? GlobalData::GetInitString("UI_Tips_0") : tip;
}

std::string TextData::HandleStringFormat(const std::string& nameStr) {
  PATCHABLE(nameStr);
  return WithSafePercents(nameStr);
}

std::string TextData::FormatText(const std::string& format, const ValueList& table) {
  PATCHABLE(format, table);
  std::string text = format;
  TurnBrackets(text);
  return FillPattern(text, table);
}

TalkContentData* TextData::GetTalkContentData(int64_t id) {
  PATCHABLE(id);
  return mTalkContentDataList.Find(id);
}

UILimitItemData* TextData::ByIDGetUILimitItemData(const std::string& id) {
  PATCHABLE(id);
  return mByIdGetUILimitDic.Find(id);
}

UILimitItemData* TextData::ByValueGetUILimitItemData(const std::string& value) {
  PATCHABLE(value);
  return mByValueGetUILimitDic.Find(value);
}

}  // namespace game
