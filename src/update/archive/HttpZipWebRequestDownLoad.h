#pragma once

#include "engine/core/Delegate.h"
#include "engine/core/Nullable.h"
#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"

namespace game {

using HttpZipWebRequestErrorDelegate = Delegate<void(int error)>;
using HttpZipWebRequestProgressDelegate = Delegate<void(int loadSize)>;  // the bytes of one block
using HttpZipWebRequestCompleteDelegate = Delegate<void()>;
using HttpZipWriteErrorDelegate = Delegate<void(int error)>;

// Downloads a packed archive into a temporary file, from where an earlier attempt has stopped. It calls back
// once with its end, and destroys its object.
class HttpZipWebRequestDownLoad : public Component {
 public:
  HttpZipWebRequestErrorDelegate mHttpWebRequestErrorCallback;
  HttpZipWebRequestProgressDelegate mHttpWebRequestProgressCallback;
  HttpZipWebRequestCompleteDelegate mHttpWebRequestCompleteCallback;
  HttpZipWriteErrorDelegate mHttpWebWriteErrorCallback;
  std::string LocalRoot;   // holds the temporary folder
  int RequestTimeOut = 0;  // seconds that the server may be silent

  HIDDEN static std::string TempFile(const std::string& root, int version);
  // What earlier attempts have left of it: as much as the settings say, if the file has it.
  HIDDEN static int64_t BytesOnDisk(const std::string& root, int version);

  void StartLoad(const std::string& url, int version);
  void ErrorLoad();
  void ErrorWrite();

 private:
  OPEN_TO_SCRIPTS;

  Routine IDownload(Nullable<std::string> _url);
  bool Store(std::string_view block, int64_t offset);
  void Fail(const std::string& kind, const HttpZipWebRequestErrorDelegate& callback, int code);

  std::string mUrl;
  std::string mTempFileDirectory = "TempZabFile";
  std::string mTempFileName;  // below LocalRoot
  int m_ServerVersion = 0;
  std::string mTempKey;     // the setting that counts the stored bytes
  int mTempSeekIndex = -1;  // where this attempt goes on
};

}  // namespace game
