/*
 * Imitates a voice-chat service within the process: a recording is a small text file, an upload is
 * an entry in a map, and no sound is handled. Most calls go through Ask, which lines up a closure
 * with a due time; a later Poll runs the closures that are due, and these do the work and tell the
 * delegates. VoiceMessages uses the queue and the failure codes of its service. Without Poll no
 * call is answered and no playback ends.
 */
#include "engine/audio/VoiceService.h"

#include "engine/core/Lookup.h"
#include "engine/core/text/ReadNumber.h"
#include "engine/scene/Time.h"
#include "engine/storage/Files.h"

namespace engine {

namespace {

constexpr int kLoudestVoice = 200;

// A recording is its milliseconds, a line break, and the words.
std::string_view SpokenWords(std::string_view recording) {
  // Without a line break find gives npos, and npos + 1 wraps to 0, so the whole text counts as
  // words.
  return recording.substr(recording.find('\n') + 1);
}

std::optional<std::string> ReadRecording(const std::string& path) {
  try {
    return ReadFile(path);
  } catch (const std::exception&) {
    return std::nullopt;
  }
}

int WriteRecording(const std::string& path, std::string_view recording) {
  try {
    ReplaceFile(path, recording);
    return 0;
  } catch (const std::exception&) {
    return VoiceService::kNoFile;
  }
}

}  // namespace

VoiceService::VoiceService(std::string app, std::string user)
    : appId(std::move(app)),
      userId(std::move(user)),
      live(Make<LiveVoice>()),
      messages(Make<VoiceMessages>(*this)) {}

// The stand-in knows no keys; it checks the rest.
std::vector<uint8_t> VoiceService::Ticket(int32_t app, const std::string& room, const std::string& user,
                                          const std::string&) {
  std::string text = fmt::format("{} {} {}", app, room, user);
  return {text.begin(), text.end()};
}

int VoiceService::Ask(std::function<void(int code)> answer) {
  // The exchange resets the code, so one call fails; its answer is never lined up and its delegate
  // stays silent.
  if (failNextCall) return std::exchange(failNextCall, 0);
  mAnswers.push_back({Time::Unscaled() + delay, [answer = std::move(answer),
                                                 code = std::exchange(failNextAnswer, 0)] { answer(code); }});
  return 0;
}

int VoiceService::EnterRoom(const std::string& room, int, const std::vector<uint8_t>& ticket) {
  // The ticket is judged at the time of the call, but a refusal is told only with the answer.
  bool admitted = ticket == Ticket(ReadNumber<int32_t>(appId).value_or(0), room, userId, "");
  return Ask([=, this](int code) {
    if (!code && !admitted) code = kBadTicket;
    if (!code) mRoom = room;
    onRoomEntered(code, code ? "refused" : "");
  });
}

int VoiceService::LeaveRoom() {
  // The code is ignored, so leaving works even where the answer was set to fail.
  return Ask([this](int) {
    mRoom.clear();
    live->microphone = live->speaker = false;
    onRoomLeft();
  });
}

void VoiceService::Poll() {
  // Due times run on during a pause, so overdue answers all come with the first Poll after Resume.
  if (mPaused) return;
  Own<VoiceService> alive = ShareOwnership(this);  // whatever an answer's receiver does
  // The count is taken beforehand: calls made by a receiver wait for the next Poll, even with no
  // delay. The check for empty covers a receiver that polls itself.
  for (size_t left = mAnswers.size(); left > 0 && !mAnswers.empty(); --left) {
    // Answers keep the order of their calls. After a call with delay 0.5, one with 0.1 made at the
    // same moment also waits the 0.5 seconds.
    if (mAnswers.front().due > Time::Unscaled()) break;
    Answer answer = std::move(mAnswers.front());
    mAnswers.pop_front();
    answer.tell();
  }
  messages->FinishPlaying();
}

VoiceMessages::VoiceMessages(VoiceService& service) : mService(&service) {}

int VoiceMessages::StartRecording(const std::string& path) {
  // Nothing is lined up here, so the failure code that Ask would take is taken by hand.
  if (mService->failNextCall) return std::exchange(mService->failNextCall, 0);
  if (!mRecordingPath.empty()) return VoiceService::kBusy;
  mRecordingPath = path;
  mRecordingStart = Time::Unscaled();
  return 0;
}

int VoiceMessages::StopRecording() {
  if (mRecordingPath.empty()) return VoiceService::kIdle;
  std::string recording = fmt::format("{}\n{}", int((Time::Unscaled() - mRecordingStart) * 1000), spoken);
  // The path is cleared even if Ask refuses the call, so the recording is over either way. Started
  // at 10.0 and stopped at 11.5, it is "1500\nHello", written once the answer comes.
  return mService->Ask([this, recording, path = std::exchange(mRecordingPath, "")](int code) {
    onRecorded(code ? code : WriteRecording(path, recording), path);
  });
}

int VoiceMessages::Upload(const std::string& path) {
  return mService->Ask([this, path](int code) {
    std::optional<std::string> recording = ReadRecording(path);
    if (code || !recording) return onUploaded(code ? code : VoiceService::kNoFile, path, "");
    // Nothing leaves the map, so its size gives a fresh id: voice1, then voice2, also for the same
    // file again.
    std::string fileId = fmt::format("voice{}", mUploaded.size() + 1);
    mUploaded[fileId] = *recording;
    onUploaded(0, path, fileId);
  });
}

int VoiceMessages::Download(const std::string& fileId, const std::string& path) {
  return mService->Ask([=, this](int code) {
    const std::string* recording = Lookup(mUploaded, fileId);
    if (!code) code = recording ? WriteRecording(path, *recording) : VoiceService::kNoFile;
    onDownloaded(code, path, fileId);
  });
}

int VoiceMessages::Transcribe(const std::string& fileId, const std::string&) {
  return mService->Ask([=, this](int code) {
    const std::string* recording = Lookup(mUploaded, fileId);
    if (!code && !recording) code = VoiceService::kNoFile;
    // The recording is there whenever the code is still 0, which makes the dereference valid.
    onTranscribed(code, fileId, code ? "" : std::string(SpokenWords(*recording)));
  });
}

int VoiceMessages::Play(const std::string& path) {
  return mService->Ask([this, path](int code) {
    if (code || !ReadRecording(path)) return onPlayed(code ? code : VoiceService::kNoFile, path);
    // A success is told only by FinishPlaying; a second Play replaces the first, whose end is then
    // never told.
    mPlayingPath = path;
    mPlayingEnd = Time::Unscaled() + Duration(path) / 1000.0;
  });
}

int VoiceMessages::StopPlaying() {
  return mService->Ask([this](int) { mPlayingPath.clear(); });
}

void VoiceMessages::FinishPlaying() {
  // The path is cleared before the receiver runs, so it can start the next playback or poll
  // without a second report.
  if (!mPlayingPath.empty() && Time::Unscaled() >= mPlayingEnd) onPlayed(0, std::exchange(mPlayingPath, ""));
}

int VoiceMessages::Duration(const std::string& path) const {
  std::string recording = ReadRecording(path).value_or("");
  return ReadNumber<int>(recording.substr(0, recording.find('\n'))).value_or(0);
}

int VoiceMessages::MicrophoneLevel() const {
  return mRecordingPath.empty() ? 0 : mMicrophoneVolume / 2;
}

int VoiceMessages::SetMicrophoneVolume(int volume) {
  mMicrophoneVolume = std::clamp(volume, 0, kLoudestVoice);
  return 0;
}

int VoiceMessages::SetSpeakerVolume(int volume) {
  mSpeakerVolume = std::clamp(volume, 0, kLoudestVoice);
  return 0;
}

}  // namespace engine
