/*
 * Loads two tables, the movies' caption lines and the texts that those lines name by key, and
 * answers lookups in them. Init notes the language and asks for both, and each has its own
 * handler. A reader takes a movie's lines from GetTimelineItem and passes their showText to
 * GetItemText.
 */
#include "camera/story/CaptionsData.h"

#include "app/settings/PlayerPrefsManager.h"

namespace game {

void CaptionsData::Init() {
  PATCHABLE(this);
  mSelectLanguage = PlayerPrefsManager::Instance->SelectLanguage();
  LoadConfigs({{"captions", LoadCaptionsComplete, Versions::LanguageAndChannel}});
  LoadConfigs({{"captions_text", LoadCaptionsTextComplete, Versions::LanguageAndChannel}});
}

void CaptionsData::Clear() {
  PATCHABLE(this);
  ClearWith(mCaptionTextDic, mCaptionItemDic);
}

void CaptionsData::LoadCaptionsComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Each<CaptionItem>("captions/caption", [](const Own<CaptionItem>& row) {
    std::vector<Own<TimelineList>> lines = ChildRows("Type");
    if (!lines.empty()) row->timeLines = std::move(lines);
    // Of two rows with the same movie ID, the later one stays.
    mCaptionItemDic[row->movieID] = row;
  });
}

void CaptionsData::LoadCaptionsTextComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Merge(mCaptionTextDic, "captions_texts/captions_text", "ID", "content");
}

CaptionItem* CaptionsData::GetTimelineItem(int ID) {
  PATCHABLE(ID);
  return mCaptionItemDic.Find(ID);
}

std::optional<std::string> CaptionsData::GetItemText(const std::string& ID) {
  PATCHABLE(ID);
  const std::string* text = Lookup(mCaptionTextDic, ID);
  // The text is copied, so the caller's string outlives a Clear.
  return text ? std::optional(*text) : std::nullopt;
}

}  // namespace game
