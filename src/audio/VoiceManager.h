#pragma once

#include "engine/audio/VoiceService.h"
#include "engine/core/Nullable.h"
#include "engine/scene/Component.h"

namespace game {

// A message that has been uploaded and waits for its text.
class VoiceItemInfo : public Object {
 public:
  int code = 0;
  Nullable<std::string> filePath, fileId;
};

// For scripts.
class SeverTokenData : public Object {
 public:
  Nullable<std::string> VoiceRoomToken;
};

// Voice chat: a team's room, and recorded messages. Results are texts whose fields are joined by ";". Nothing
// works until a script's patch of Init has set the service up (content/lua/audio).
class VoiceManager : public Component {
 public:
  using PlayCompleteCallback = Delegate<void(const std::string& result)>;  // code, path
  using MainPlayCompleteCallback = PlayCompleteCallback;
  using DownloadFileComplete = Delegate<void(const std::string& result)>;  // code, path, file id
  using MainDownloadFileComplete = DownloadFileComplete;

  static inline Ref<VoiceManager> Instance;

  int DefaultTimeout = 0, DefaultMaxTimeout = 0, DefaultMessageLength = 0;  // for scripts
  Nullable<std::string> MessagePath;                                        // a folder, with its separator
  PlayCompleteCallback mPlayCompleteCallback;
  DownloadFileComplete mDownloadFileComplete;
  MainPlayCompleteCallback mMainPlayCompleteCallback;
  MainDownloadFileComplete mMainDownloadFileComplete;

  void OnCreated() override;
  void Init(const std::string& appId, const std::string& appKey, const std::string& openId);
  void OnUpdate();
  void OnPause();
  void OnResume();

  // The room.
  void EnterRoom(const std::string& roomId, int timeOut);
  bool IsRoomEntered() const;
  void ExitRoom();
  int GetRoomType() const;
  void EnableMic(bool isEnabled);  // never while voice is muted
  void EnableSpeaker(bool isEnabled);
  int GetMicLevel() const;
  int SetMicVolume(int volume);
  int GetMicVolume() const;
  int SetSpeakerVolume(int volume);
  int GetSpeakerVolume() const;

  // Messages (VoiceManagerMessages.cpp).
  bool CheckPermissionGranted();  // asks for it otherwise
  void StartRecording(const std::string& filePath);
  void StopRecording();
  void OnRecordFileComplete(int code, const std::string& filePath);
  // One at a time: the next waits until this one has its text, or has failed.
  void UploadRecordingFile(const std::string& filePath, int timeOut);
  void SpeechToText(const std::string& fileId, const std::string& language);  // in the selected language
  std::string ByLanguageGetParm() const;
  void DownloadRecordedFile(const std::string& fileId, const std::string& downloadFilePath, int timeOut);
  void PlayRecordedFile(const std::string& downloadFilePath);
  void StopPlayFile();
  int GetVoiceFileDuration(const std::string& filePath) const;

 private:
  OPEN_TO_SCRIPTS;

  void Error(const std::string& name, int result);
  void OnEnterRoomComplete(int code, const std::string& errInfo);
  void OnExitRoomComplete();
  void OnRoomTypeChangeComplete(int type);
  void OnUploadFileComplete(int code, const std::string& filePath, const std::string& fileId);
  void OnSpeechToTextComplete(int code, const std::string& fileID, const std::string& result);
  void OnDownloadFileComplete(int code, const std::string& filePath, const std::string& fileId);
  void OnPlayFileComplete(int code, const std::string& filepath);
  HIDDEN void UploadNext();

  bool mIsRoomEntered = false;
  std::string mCurrentRoomId;
  std::string appId, appKey, openId;
  Own<VoiceService> context;
  Own<LiveVoice> _audio;
  Own<VoiceMessages> _ptt;
  Nullable<std::vector<uint8_t>> authBuffer;
  std::vector<Own<VoiceItemInfo>> mVoiceItemInfoList;
  std::deque<std::string> mQueuePath;
  bool mQueueSwitch = false;  // the queue is being served
  std::string mCurrentPath;   // of the upload under way
  HIDDEN std::string mRecordingPath;
};

}  // namespace game
