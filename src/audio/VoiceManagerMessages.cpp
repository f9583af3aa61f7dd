/*
 * Carries a voice message from the microphone to the listener by way of `_ptt`. A recording's path
 * is kept between start and stop. An upload is first queued; UploadNext then takes the next path
 * while `mCurrentPath` is empty, and that marker stays set after a successful upload until the
 * transcription has ended. A request that `_ptt` refuses with a code other than 0 is mostly
 * answered by calling the matching On...Complete method directly, so that success and failure
 * reach the same place.
 */
#include "audio/VoiceManager.h"

#include <filesystem>

#include "app/events/ClientEventDefine.h"
#include "app/events/RaiseEvent.h"
#include "app/log/LogManager.h"
#include "app/settings/PlayerPrefsManager.h"
#include "config/texts/TextData.h"
#include "engine/core/Lookup.h"
#include "platform/phone/PluginsManager.h"

namespace game {

namespace {

// Only a refusal leads to anything here. After a grant nothing is started, so the caller has to
// ask CheckPermissionGranted again.
void HandleRecordingPermission(bool granted) {
  if (granted) return;
  PluginsManager::Instance->CheckPermissionDenied(PERMISSIONS::PERMISSION_RECORD_AUDIO,
                                                  TextData::GetSystemText("sys_power_02"),
                                                  TextData::GetText("yes"), TextData::GetText("no"));
}

}  // namespace

// The answer is the state before the player is asked. A first call therefore returns false even if
// the player then agrees, and a recording should wait for a later call that returns true.
bool VoiceManager::CheckPermissionGranted() {
  PATCHABLE(this);
  LogManager::LogError("离线语音消息离线语音消息离线语音消息CheckPermissionGranted11");
  if (PluginsManager::Instance->GetPermissionGranted(PERMISSIONS::PERMISSION_RECORD_AUDIO)) {
    LogManager::Log("离线语音消息离线语音消息离线语音消息CheckPermissionGranted22");
    return true;
  }
  PluginsManager::Instance->RequestPermission(PERMISSIONS::PERMISSION_RECORD_AUDIO,
                                              TextData::GetSystemText("sys_power_02"),
                                              HandleRecordingPermission);
  LogManager::Log("离线语音消息离线语音消息离线语音消息CheckPermissionGranted333");
  return false;
}

void VoiceManager::StartRecording(const std::string& filePath) {
  PATCHABLE(this, filePath);
  std::string folder = MessagePath;
  LogManager::LogError("StartRecording ==", filePath);
  LogManager::LogError("开始路径路径问题日志 ==", folder);
  LogManager::LogError("开始路径路径问题日志333 ==", folder, filePath);
  // The two parts are joined without a separator, so `MessagePath` has to end in one: "voice/" and
  // "a.dat" give "voice/a.dat". The path stays stored if the start fails, so that StopRecording
  // can still report it.
  mRecordingPath = folder + filePath;
  if (_ptt) Error("StartRecording", _ptt->StartRecording(mRecordingPath));
}

void VoiceManager::StopRecording() {
  PATCHABLE(this);
  if (!_ptt) return;
  // Taking the path out also empties the member, so a second stop can't report the same recording
  // again.
  const std::string path = std::exchange(mRecordingPath, "");
  const int code = _ptt->StopRecording();
  Error("StopRecording", code);
  if (code != 0) OnRecordFileComplete(code, path);  // also when the recording never began
}

// Only code 0 tells the listeners, and the event carries no path. A failure ends in the log.
void VoiceManager::OnRecordFileComplete(int code, const std::string& filePath) {
  PATCHABLE(this, code, filePath);
  LogManager::Log("OnRecordFileComplete", code, " ", filePath);
  if (code == 0) RaiseEvent(ClientEventDefine::RecordFileComplete);
}

void VoiceManager::UploadRecordingFile(const std::string& filePath, int timeOut) {
  PATCHABLE(this, filePath, timeOut);
  std::string path = MessagePath + filePath;
  LogManager::Log("UploadRecordingFile", path);
  // The error_code overload reports trouble in the file system without throwing. The result only
  // decides about the log line; a path that doesn't exist is queued all the same.
  if (std::error_code ignored; std::filesystem::exists(path, ignored))
    LogManager::Log("UploadRecordingFile:::FileExists");
  mQueuePath.push_back(path);
  mQueueSwitch = true;
}

// With a and b queued, the first call sends a, and further calls do nothing until `mCurrentPath`
// is cleared. The next call then sends b, and the one after finds the queue empty and lowers
// `mQueueSwitch`.
void VoiceManager::UploadNext() {
  if (mQueuePath.empty()) {
    mQueueSwitch = false;
    mCurrentPath.clear();
  } else if (mCurrentPath.empty()) {
    mCurrentPath = mQueuePath.front();
    mQueuePath.pop_front();
    // A copy, because the completion methods clear `mCurrentPath` and would empty a path passed by
    // reference to it.
    const std::string path = mCurrentPath;
    const int code = _ptt->Upload(path);
    Error("UploadRecordingFile", code);
    if (code != 0) OnUploadFileComplete(code, path, "");  // or the queue would wait for ever
  }
}

void VoiceManager::OnUploadFileComplete(int code, const std::string& filePath, const std::string& fileId) {
  PATCHABLE(this, code, filePath, fileId);
  LogManager::Log("OnUploadFileComplete", code);
  // Frees the queue for the next path. The failed one was already taken off the queue, so it isn't
  // tried again, and no event tells of it.
  if (code != 0) return mCurrentPath.clear();
  // The entry ties the file id to its path until OnSpeechToTextComplete looks it up and removes
  // it. `mCurrentPath` is left set on purpose: the transcription belongs to the same turn of the
  // queue.
  VoiceItemInfo& uploaded = *mVoiceItemInfoList.emplace_back(Make<VoiceItemInfo>());
  uploaded.filePath = filePath;
  uploaded.fileId = fileId;
  RaiseEvent(ClientEventDefine::UploadFileComplete, fmt::format("0;{};{}", filePath, fileId));
}

std::string VoiceManager::ByLanguageGetParm() const {
  PATCHABLE(this);
  static const std::map<std::string, std::string> kRecognised{
      {"en", "en-PH"}, {"tl", "th-TH"}, {"de", "de-DE"}, {"id", "id-ID"}};
  const std::string* language = Lookup(kRecognised, PlayerPrefsManager::Instance->SelectLanguage());
  // A language without an entry falls back to this code, while "de", for example, gives "de-DE".
  return language ? *language : "cmn-Hans-CN";
}

void VoiceManager::SpeechToText(const std::string& fileId, const std::string& language) {
  PATCHABLE(this, fileId, language);
  if (!_ptt) return;
  const int code = _ptt->Transcribe(fileId, ByLanguageGetParm());
  Error("SpeechToText", code);
  if (code != 0) OnSpeechToTextComplete(code, fileId, "");  // so too
}

// Ends the turn that UploadNext began. Listeners get "code;fileID;path;result", such as
// "0;f1;voice/a.dat;hello". The recognised text stands last, so a semicolon in it doesn't shift
// the fields before it.
void VoiceManager::OnSpeechToTextComplete(int code, const std::string& fileID, const std::string& result) {
  PATCHABLE(this, code, fileID, result);
  std::string path;
  // The test also copies the path, since it is gone with the entry afterwards. If no entry has
  // this id, the path in the event is empty.
  std::erase_if(mVoiceItemInfoList, [&](const Own<VoiceItemInfo>& uploaded) {
    if (uploaded->fileId == fileID) path = uploaded->filePath;
    return uploaded->fileId == fileID;
  });
  mCurrentPath.clear();  // first, so that a listener's error doesn't hold the queue up
  RaiseEvent(ClientEventDefine::SpeechToTextComplete, fmt::format("{};{};{};{}", code, fileID, path, result));
}

void VoiceManager::DownloadRecordedFile(const std::string& fileId, const std::string& downloadFilePath,
                                        int timeOut) {
  PATCHABLE(this, fileId, downloadFilePath, timeOut);
  if (!_ptt) return;
  // Another player has chosen the path: only a plain name of it is used.
  std::string name = downloadFilePath.substr(downloadFilePath.find_last_of("/\\") + 1);
  // Without a slash find_last_of gives npos, and npos + 1 wraps to 0, so the whole string is the
  // name. "x/../a.dat" is cut to "a.dat".
  std::string target = MessagePath + name;
  LogManager::Log("DownloadRecordedFile1111", downloadFilePath);
  LogManager::Log("DownloadRecordedFile1111", name);
  LogManager::Log("DownloadRecordedFile2222===", target);
  // A path that ends in a slash leaves an empty name, and "." or ".." would mean a folder. For
  // these `_ptt` isn't called and kNoFile is the result.
  bool isName = !name.empty() && name != "." && name != "..";
  const int code = isName ? _ptt->Download(fileId, target) : VoiceService::kNoFile;
  Error("DownloadRecordedFile", code);
  if (code != 0) OnDownloadFileComplete(code, "", fileId);  // or who asked would wait for ever
}

void VoiceManager::OnDownloadFileComplete(int code, const std::string& filePath, const std::string& fileId) {
  PATCHABLE(this, code, filePath, fileId);
  LogManager::Log("OnDownloadFileComplete下载完成", code, " ", filePath, " ", fileId);
  std::string result = fmt::format("{};{};{}", code, filePath, fileId);
  // The local copy keeps the callback alive while it runs, even if it replaces or clears the
  // member. The second member is read only after the first call has returned.
  if (auto callback = mMainDownloadFileComplete) callback(result);
  if (auto callback = mDownloadFileComplete) callback(result);
}

// The path is used as it stands. Unlike StartRecording and UploadRecordingFile, this method
// doesn't put `MessagePath` in front.
void VoiceManager::PlayRecordedFile(const std::string& downloadFilePath) {
  PATCHABLE(this, downloadFilePath);
  LogManager::Log("PlayRecordedFile播放文件 ==", downloadFilePath);
  if (!_ptt) return;
  const int code = _ptt->Play(downloadFilePath);
  Error("PlayRecordedFile", code);
  if (code != 0) OnPlayFileComplete(code, downloadFilePath);  // or who asked would wait for ever
}

void VoiceManager::OnPlayFileComplete(int code, const std::string& filepath) {
  PATCHABLE(this, code, filepath);
  LogManager::Log("OnPlayFileComplete", code);
  LogManager::Log("OnPlayFileComplete2222", filepath);
  std::string result = fmt::format("{};{}", code, filepath);
  if (auto callback = mMainPlayCompleteCallback) callback(result);
  if (auto callback = mPlayCompleteCallback) callback(result);
}

void VoiceManager::StopPlayFile() {
  PATCHABLE(this);
  if (_ptt) Error("StopPlayFile", _ptt->StopPlaying());
}

int VoiceManager::GetVoiceFileDuration(const std::string& filePath) const {
  PATCHABLE(this, filePath);
  return _ptt ? _ptt->Duration(filePath) : 0;
}

}  // namespace game
