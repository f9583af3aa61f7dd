#include "update/http/HttpWebRequestDownLoad.h"

#include "app/helpers/ComTool.h"
#include "app/log/LogManager.h"
#include "engine/http/HttpTransfer.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

namespace game {

void HttpWebRequestDownLoad::StartLoad(const std::string& url, const Own<VersionAssetData>& data) {
  PATCHABLE(this, url, data);
  mUrl = url;
  mData = data;
  mEndPointIp.clear();
  mStartTime = Time::SinceStart();
  Start(IDownload(url));
}

std::string HttpWebRequestDownLoad::GetRemoteIp() {
  PATCHABLE(this);
  return mEndPointIp;
}

void HttpWebRequestDownLoad::GetIpEndPoint(const std::string& remoteEndPoint) {
  PATCHABLE(this, remoteEndPoint);
  mEndPointIp = remoteEndPoint;
}

Routine HttpWebRequestDownLoad::IDownload(Nullable<std::string> url) {
  PATCHABLE_ROUTINE(this, url);
  constexpr int kHighestStatus = 202;
  constexpr size_t kBlock = 102'400;
  co_await EndOfFrame();
  HttpTransfer transfer(
      {.url = ComTool::FormatTickUrl(url), .streamed = true, .timeoutSeconds = RequestTimeOut});
  transfer.Start();
  auto isLate = [this] { return LoadTimeOut > 0 && Time::SinceStart() - mStartTime > LoadTimeOut; };
  auto canGoOn = [&] { return transfer.IsReadable() || isLate(); };
  co_await Until(canGoOn);
  HttpHead head = transfer.Head();
  GetIpEndPoint(head.serverIp);
  if (head.status == 0 || head.status > kHighestStatus || head.length < 0 || head.length > INT32_MAX)
    co_return ErrorLoad();

  std::string bytes;
  while (std::ssize(bytes) < head.length) {
    if (!canGoOn()) co_await Until(canGoOn);
    std::string block = transfer.Take(kBlock);
    if (isLate() || block.empty()) co_return ErrorLoad();
    bytes += block;
    mHttpWebRequestProgressCallback(int(bytes.size()));
    co_await EndOfFrame();
  }
  GetSceneObject().Destroy();
  mHttpWebRequestCompleteCallback(mData, bytes, mUrl);
}

void HttpWebRequestDownLoad::ErrorLoad() {
  PATCHABLE(this);
  constexpr int kNotFetched = 404;
  StopRoutines();
  LogManager::LogError("error_load");
  GetSceneObject().Destroy();
  mHttpWebRequestErrorCallback(mUrl, kNotFetched);
}

}  // namespace game
