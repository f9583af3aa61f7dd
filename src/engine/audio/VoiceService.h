#pragma once

#include <deque>
#include <functional>
#include <map>
#include <string>
#include <vector>

#include "engine/core/Delegate.h"
#include "engine/core/Markers.h"

namespace engine {

class VoiceService;

// The switches of live talk in a room.
class LiveVoice : public Object {
 public:
  bool microphone = false;
  bool speaker = false;
};

// Recorded messages. A recording is a small file that tells its length and what was said.
class VoiceMessages : public Object {
 public:
  HIDDEN explicit VoiceMessages(VoiceService& service);

  std::string spoken = "Hello";  // what the microphone hears

  Delegate<void(int code, const std::string& path)> onRecorded;
  Delegate<void(int code, const std::string& path, const std::string& fileId)> onUploaded;
  Delegate<void(int code, const std::string& path, const std::string& fileId)> onDownloaded;
  Delegate<void(int code, const std::string& path)> onPlayed;
  Delegate<void(int code, const std::string& fileId, const std::string& text)> onTranscribed;

  int StartRecording(const std::string& path);
  int StopRecording();
  int Upload(const std::string& path);
  int Download(const std::string& fileId, const std::string& path);
  int Transcribe(const std::string& fileId, const std::string& language);
  int Play(const std::string& path);
  int StopPlaying();
  int Duration(const std::string& path) const;  // in milliseconds; 0 for what is no recording

  READABLE int MicrophoneLevel() const;
  READABLE int MicrophoneVolume() const { return mMicrophoneVolume; }
  int SetMicrophoneVolume(int volume);
  READABLE int SpeakerVolume() const { return mSpeakerVolume; }
  int SetSpeakerVolume(int volume);

 private:
  friend class VoiceService;

  void FinishPlaying();

  Ref<VoiceService> mService;
  std::string mRecordingPath, mPlayingPath;
  double mRecordingStart = 0, mPlayingEnd = 0;
  int mMicrophoneVolume = 100, mSpeakerVolume = 100;
  std::map<std::string, std::string> mUploaded;  // by file id
};

// A stand-in for the voice-chat service. Calls answer 0 or an error code at once; what comes of them is told
// by a later Poll, with a code of its own. Tests make either fail.
class VoiceService : public Object {
 public:
  static constexpr int kStandardRoom = 2;
  static constexpr int kBusy = 1001, kIdle = 1002, kNoFile = 1003, kBadTicket = 1004;

  VoiceService(std::string appId, std::string userId);

  // What proves to the service that this user may enter this room.
  static std::vector<uint8_t> Ticket(int32_t appId, const std::string& room, const std::string& userId,
                                     const std::string& key);

  const std::string appId, userId;
  const Own<LiveVoice> live;
  const Own<VoiceMessages> messages;
  double delay = 0.1;      // of an answer, in seconds
  int failNextCall = 0;    // the code with which the next call fails at once
  int failNextAnswer = 0;  // and that of the next call's answer

  Delegate<void(int code, const std::string& why)> onRoomEntered;
  Delegate<void()> onRoomLeft;
  Delegate<void(int type)> onRoomTypeChanged;

  int EnterRoom(const std::string& room, int type, const std::vector<uint8_t>& ticket);
  int LeaveRoom();
  READABLE const std::string& Room() const { return mRoom; }

  void Poll();
  void Pause() { mPaused = true; }
  void Resume() { mPaused = false; }
  READABLE bool IsPaused() const { return mPaused; }

 private:
  friend class VoiceMessages;

  struct Answer {
    double due;
    std::function<void()> tell;
  };

  // Takes a call, unless it is to fail, and lines up its answer.
  int Ask(std::function<void(int code)> answer);

  std::string mRoom;
  bool mPaused = false;
  std::deque<Answer> mAnswers;
};

}  // namespace engine
