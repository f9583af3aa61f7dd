/*
 * Takes a player into a voice room and out again, and controls the microphone and speaker there.
 * EnterRoom and ExitRoom only make the request; mIsRoomEntered changes in OnEnterRoomComplete and
 * OnExitRoomComplete, and SoundRules goes by it. OnUpdate polls the service and serves the queue
 * of recordings to upload. Much depends on context, _audio and _ptt being set: without them the
 * switches do nothing and the levels read 0.
 */
#include "audio/VoiceManager.h"

#include "app/events/RaiseEvent.h"
#include "app/log/LogManager.h"
#include "app/settings/GlobalData.h"
#include "app/settings/PlayerPrefsManager.h"
#include "audio/GameSoundManager.h"
#include "audio/SoundRules.h"
#include "config/game/UnLockData.h"
#include "config/texts/TextData.h"
#include "engine/core/text/ReadNumber.h"
#include "units/shared/Surroundings.h"

namespace game {

void VoiceManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void VoiceManager::Init(const std::string& appId, const std::string& appKey, const std::string& openId) {
  PATCHABLE(this, appId, appKey, openId);
}

void VoiceManager::OnUpdate() {
  PATCHABLE(this);
  constexpr int kFramesBetweenUploads = 5;
  if (!context) return;
  Own(context)->Poll();  // a notice may replace it
  // While the queue is being served, it is looked at once in five frames.
  if (mQueueSwitch && EveryFrames(kFramesBetweenUploads)) UploadNext();
}

void VoiceManager::OnPause() {
  PATCHABLE(this);
  if (context) context->Pause();
}

void VoiceManager::OnResume() {
  PATCHABLE(this);
  if (context) context->Resume();
}

// A result of 0 means success. A failure is logged and also empties mCurrentPath, so no upload
// counts as under way.
void VoiceManager::Error(const std::string& name, int result) {
  PATCHABLE(this, name, result);
  if (result == 0) return;
  LogManager::LogError(name, " Error:", result);
  mCurrentPath.clear();
}

void VoiceManager::EnterRoom(const std::string& roomId, int timeOut) {
  PATCHABLE(this, roomId, timeOut);
  constexpr int kVoiceSwitches[] = {125, 119};
  // One of the two functions being switched on is enough.
  if (!context || std::ranges::none_of(kVoiceSwitches, UnLockData::GetFuncSwitchByID)) return;
  if (GameSoundManager::Instance->MuteVoice()) return ShowTip(TextData::GetText("LT_031"));
  mCurrentRoomId = roomId;
  // The server's id goes in front, so that equal room ids on different servers lead to different
  // rooms. The ticket must be made for this full name, while mCurrentRoomId keeps the short one.
  std::string room = std::to_string(PlayerPrefsManager::Instance->Server().server_id) + roomId;
  LogManager::Log("加入房间加入房间加入房间 ==");
  // An appId that isn't a number counts as 0.
  authBuffer = VoiceService::Ticket(ReadNumber<int>(appId).value_or(0), room, openId, appKey);
  int result = context->EnterRoom(room, VoiceService::kStandardRoom, authBuffer);
  Error("EnterRoom", result);
  if (result == 0)
    GlobalData::VoiceEnterRoomState = true;  // a refused call gets no notice that would clear it
}

void VoiceManager::OnEnterRoomComplete(int code, const std::string& errInfo) {
  PATCHABLE(this, code, errInfo);
  // Cleared before the code is looked at, so a failed entry doesn't leave the state pending.
  GlobalData::VoiceEnterRoomState = false;
  LogManager::Log("加入房间加入房间加入房间 OnEnterRoomComplete==", code);
  if (code != 0) return;
  // Set before the calls below, because SetVoiceLevel does nothing outside a room. VoiceVolume is
  // called for the level it sends, not for its result.
  mIsRoomEntered = true;
  GameSoundManager::Instance->VoiceVolume();
  SoundRules::OpenVoiceAsWanted();
}

bool VoiceManager::IsRoomEntered() const {
  PATCHABLE(this);
  return mIsRoomEntered;
}

// Without a room id nothing is asked. The exit state is set only if the service accepts the call,
// and IsRoomEntered stays true until OnExitRoomComplete.
void VoiceManager::ExitRoom() {
  PATCHABLE(this);
  if (!mCurrentRoomId.empty() && context->LeaveRoom() == 0) GlobalData::VoiceExitRoomState = true;
}

void VoiceManager::OnExitRoomComplete() {
  PATCHABLE(this);
  mIsRoomEntered = GlobalData::VoiceExitRoomState = false;
}

int VoiceManager::GetRoomType() const {
  PATCHABLE(this);
  return 0;
}

void VoiceManager::OnRoomTypeChangeComplete(int type) {
  PATCHABLE(this, type);
}

// Switching off always goes through, but switching on is overruled while voice is muted.
// SoundRules therefore stores the mute setting before it calls this.
void VoiceManager::EnableMic(bool isEnabled) {
  PATCHABLE(this, isEnabled);
  if (_audio) _audio->microphone = isEnabled && !GameSoundManager::Instance->MuteVoice();
}

void VoiceManager::EnableSpeaker(bool isEnabled) {
  PATCHABLE(this, isEnabled);
  if (_audio) _audio->speaker = isEnabled && !GameSoundManager::Instance->MuteVoice();
}

// A 0 may be a real level or mean that _ptt isn't set; the volume methods below do the same.
int VoiceManager::GetMicLevel() const {
  PATCHABLE(this);
  return _ptt ? _ptt->MicrophoneLevel() : 0;
}

int VoiceManager::SetMicVolume(int volume) {
  PATCHABLE(this, volume);
  return _ptt ? _ptt->SetMicrophoneVolume(volume) : 0;
}

int VoiceManager::GetMicVolume() const {
  PATCHABLE(this);
  return _ptt ? _ptt->MicrophoneVolume() : 0;
}

int VoiceManager::SetSpeakerVolume(int volume) {
  PATCHABLE(this, volume);
  return _ptt ? _ptt->SetSpeakerVolume(volume) : 0;
}

int VoiceManager::GetSpeakerVolume() const {
  PATCHABLE(this);
  return _ptt ? _ptt->SpeakerVolume() : 0;
}

}  // namespace game
