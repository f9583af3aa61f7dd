#pragma once

#include "features/social/chat/items/ChatInItem.h"

namespace game {

// A player's line, which may be a recording. One recording plays at a time, and the music waits for it.
class ChatVoicedInItem : public ChatInItem {
 public:
  VoidDelegate downloadCB, voiceplayCB;  // the recording begins, and has ended
  bool isPlayVoice = false;              // it is being fetched or played
  bool isVoicing = false;                // played
  bool isMine = false;
  bool isGuildManger = false;  // the guild's own notice
  float textbgwidth = 0;

  void onStopPlayVoice();
  void OnDownloadFileComplete(const std::string& result);  // "code;path;file id"; the line remembers the path

 protected:
  OPEN_TO_SCRIPTS;

  using VoiceCallback = Delegate<void(const std::string& result)>;

  HIDDEN ChatVoicedInItem(const Own<ChatBaseItemInfo>& line, InlineText& measure);
  HIDDEN bool IsWritten() const;  // neither a recording nor the guild's notice
  // Takes the voice manager's two callbacks until the recording has ended. False when it may not play now.
  HIDDEN bool BeginVoice(VoiceCallback& downloaded, VoiceCallback& played);

  HIDDEN virtual void EndVoice();
  HIDDEN virtual void EndPause();  // the music resumes, and the cell hears of the end

  // The cell's callback comes before, and may fail.
  struct HIDDEN FalseAfterwards {
    bool& flag;
    ~FalseAfterwards() { flag = false; }
  };

 private:
  HIDDEN void PlayDownloaded(const std::string& result);
};

}  // namespace game
