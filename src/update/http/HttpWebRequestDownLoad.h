#pragma once

#include "engine/core/Delegate.h"
#include "engine/core/Nullable.h"
#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"
#include "resources/bundles/VersionAssetData.h"

namespace game {

using HttpWebRequestCompleteDelegate =
    Delegate<void(const Own<VersionAssetData>& data, const std::string& bytes, const std::string& path)>;
using HttpWebRequestErrorDelegate = Delegate<void(const std::string& path, int error)>;
using HttpWebRequestProgressDelegate = Delegate<void(int loadSize)>;  // all bytes so far

// Downloads one file into memory, a block a frame, for the scripts. It calls back once with its end, and
// destroys its object.
class HttpWebRequestDownLoad : public Component {
 public:
  HttpWebRequestErrorDelegate mHttpWebRequestErrorCallback;
  HttpWebRequestProgressDelegate mHttpWebRequestProgressCallback;
  HttpWebRequestCompleteDelegate mHttpWebRequestCompleteCallback;
  std::string LocalRoot;  // the caller's own
  // In seconds, when above 0: how long the server may be silent, and how long all of it may take.
  int RequestTimeOut = 0;
  int LoadTimeOut = 0;

  void StartLoad(const std::string& url, const Own<VersionAssetData>& data);  // which is only handed back
  std::string GetRemoteIp();  // empty until the server has answered
  void GetIpEndPoint(const std::string& remoteEndPoint);
  void ErrorLoad();

 private:
  OPEN_TO_SCRIPTS;

  Routine IDownload(Nullable<std::string> url);

  std::string mUrl;
  std::string mEndPointIp;
  Own<VersionAssetData> mData;
  double mStartTime = 0;
};

}  // namespace game
