/*
 * Plays the recording of a chat line and keeps rows from talking over each other. BeginVoice takes
 * a flag shared through ChatDataprovider, pauses the music and asks for the file; the download's
 * callback plays it, and the played callback ends it. Each end passes through onStopPlayVoice,
 * which gives the shared flag back and lets the music resume.
 */
#include "features/social/chat/items/ChatVoicedInItem.h"

#include "app/events/RaiseEvent.h"
#include "audio/GameSoundManager.h"
#include "audio/VoiceManager.h"
#include "audio/WwiseAudioManager.h"
#include "config/texts/TextData.h"
#include "engine/core/text/Text.h"
#include "features/social/chat/ChatDataprovider.h"
#include "features/social/chat/ChatVocabulary.h"
#include "session/role/RolePropQueryMgr.h"

namespace game {

namespace {

// "0;voice/a.amr;id7" gives "voice/a.amr"; a result without a semicolon gives an empty path.
std::string DownloadedPath(const std::string& result) {
  std::vector<std::string_view> parts = Split(result, ';');
  return std::string(parts.size() > 1 ? parts[1] : "");
}

}  // namespace

ChatVoicedInItem::ChatVoicedInItem(const Own<ChatBaseItemInfo>& line, InlineText& measure)
    : ChatInItem(line, measure), isMine(line->rGuid == RolePropQueryMgr::RGuid()) {}

bool ChatVoicedInItem::IsWritten() const {
  return textitem->type == ChatEnum::ChatText || textitem->type == ChatEnum::ChatSystem;
}

bool ChatVoicedInItem::BeginVoice(VoiceCallback& downloaded, VoiceCallback& played) {
  constexpr int kTimeOutMilliseconds = 60000;
  // Tested before the shared flag is taken, so a muted player leaves it untouched.
  if (GameSoundManager::Instance->MuteVoice()) {
    ShowTip(TextData::GetText("LT_031"));
    return false;
  }
  // Reads and takes the shared flag in one step. If another row holds it, it simply stays true.
  if (std::exchange(ChatDataprovider::isVoicing, true) || isPlayVoice) return false;

  isPlayVoice = true;
  textitem->readed = true;
  // With nothing to fetch, the voice ends at once: both flags are given back and the cell still
  // hears of the end.
  if (IsWritten() || textitem->download_filepath.empty()) {
    EndVoice();
    return true;
  }

  // The callbacks keep the item: its list may be gone before the recording ends.
  const Own<ChatVoicedInItem> item(this);
  downloaded = [item](const std::string& result) { item->PlayDownloaded(result); };
  played = [item](const std::string&) { item->EndVoice(); };
  WwiseAudioManager::Instance->PauseSceneBGM();
  VoiceManager::Instance->DownloadRecordedFile(textitem->download_fileid, textitem->download_filepath,
                                               kTimeOutMilliseconds);
  return true;
}

void ChatVoicedInItem::OnDownloadFileComplete(const std::string& result) {
  PATCHABLE(this, result);
  // Only an awaited result may change the line's path.
  if (isPlayVoice) textitem->download_filepath = DownloadedPath(result);
  PlayDownloaded(result);
}

void ChatVoicedInItem::PlayDownloaded(const std::string& result) {
  if (!isPlayVoice) return;
  // Set before playing, because the played callback may come during the call and has to be able to
  // clear it.
  isVoicing = true;
  VoiceManager::Instance->PlayRecordedFile(DownloadedPath(result));
  // Going on after such an end would pause the music with no later end to resume it.
  if (!isPlayVoice) return;  // refused at once
  WwiseAudioManager::Instance->PauseSceneBGM();
  downloadCB();
}

void ChatVoicedInItem::EndVoice() {
  // Cleared first, so the cell already finds the row idle when voiceplayCB runs.
  isPlayVoice = false;
  onStopPlayVoice();
}

void ChatVoicedInItem::onStopPlayVoice() {
  PATCHABLE(this);
  isVoicing = false;
  // The shared flag falls only after EndPause, even if the cell's callback throws. A recording
  // started from within that callback is therefore refused.
  const FalseAfterwards othersWait{ChatDataprovider::isVoicing};
  EndPause();
}

void ChatVoicedInItem::EndPause() {
  WwiseAudioManager::Instance->ResumeSceneBGM();
  voiceplayCB();
}

}  // namespace game
