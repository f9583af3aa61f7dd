#pragma once

#include <memory>

#include "engine/core/Delegate.h"
#include "engine/scene/Component.h"

namespace game {

class ThreadJob;

enum class TreadStatus { EXCUTE, DONE };

using ThreadCompleteDelegate = Delegate<void()>;
using ThreadProgressDelegate = Delegate<void(int p)>;  // the kilobytes of the download so far

// Runs one download and one write at a time, each on a thread of its own. A job that is asked for while
// another of its kind runs is dropped. Their reports arrive in the frame, where scripts can take them, and
// only then is the status DONE.
class MutiThreadManager : public Component {
 public:
  static inline Ref<MutiThreadManager> Instance;

  std::string LoadSaveFile;
  std::string WriteSaveFile;
  std::string WriteRootDir;  // where an archive is unpacked
  std::string Url;
  TreadStatus LoadStatus = TreadStatus::DONE;
  TreadStatus WriteStatus = TreadStatus::DONE;
  // Of the last job of each kind, for whoever gets its completion.
  bool LoadSucceeded = false;
  bool WriteSucceeded = false;
  ThreadCompleteDelegate OnLoadComplete;
  ThreadCompleteDelegate OnWriteComplete;
  ThreadProgressDelegate OnLoadProgress;

  MutiThreadManager();
  ~MutiThreadManager() override;
  void OnCreated() override;
  void OnFrame() override;
  void OnQuit() override;

  // From serverUrl/fileName to localUrl/fileName. What doesn't have the MD5, if one is given, has failed.
  void Load(const std::string& serverUrl, const std::string& fileName, const std::string& localUrl,
            const std::string& md5 = "");
  // The same for an archive, which is unpacked into localUrl.
  void LoadZip(const std::string& serverUrl, const std::string& fileName, const std::string& localUrl,
               const std::string& md5 = "");
  void Write(const std::string& fileName, const std::string& bytes);
  void Close();  // a download that runs fails, and is reported so at once

  void LoadComplete();
  void WriteComplete();
  void LoadProgress(int p);
  void HttpResponseError();
  void ThreadWriteError(const std::string& filename);

 private:
  OPEN_TO_SCRIPTS;

  bool BeginLoad(const std::string& serverUrl, const std::string& fileName, const std::string& localUrl);
  void TakeLoadReports();
  void TakeWriteReports();

  HIDDEN std::unique_ptr<ThreadJob> mLoadJob;
  HIDDEN std::unique_ptr<ThreadJob> mWriteJob;
};

}  // namespace game
