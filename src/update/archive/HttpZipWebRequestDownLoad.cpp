#include "update/archive/HttpZipWebRequestDownLoad.h"

#include "app/helpers/ComTool.h"
#include "app/log/LogManager.h"
#include "engine/http/HttpTransfer.h"
#include "engine/scene/SceneObject.h"
#include "engine/storage/Files.h"
#include "engine/storage/SettingsStore.h"
#include "platform/reporting/Analytics.h"

namespace game {

static std::string TempArchiveName(int version) {
  return fmt::format("Vantor_TempZipAB{}.zab", version);
}

std::string HttpZipWebRequestDownLoad::TempFile(const std::string& root, int version) {
  return root + "/TempZabFile/" + TempArchiveName(version);
}

int64_t HttpZipWebRequestDownLoad::BytesOnDisk(const std::string& root, int version) {
  std::error_code missing;
  uintmax_t length = std::filesystem::file_size(TempFile(root, version), missing);
  int stored = SettingsStore::Get<int>(TempArchiveName(version), -1);
  return missing || stored < 1 ? 0 : int64_t(std::min(length, uintmax_t(stored)));
}

void HttpZipWebRequestDownLoad::StartLoad(const std::string& url, int version) {
  PATCHABLE(this, url, version);
  mUrl = url;
  m_ServerVersion = version;
  mTempKey = TempArchiveName(version);
  mTempFileName = mTempFileDirectory + "/" + mTempKey;
  int64_t stored = BytesOnDisk(LocalRoot, version);
  mTempSeekIndex = stored > 0 ? int(stored) : -1;
  Start(IDownload(url));
}

Routine HttpZipWebRequestDownLoad::IDownload(Nullable<std::string> _url) {
  PATCHABLE_ROUTINE(this, _url);
  constexpr int kPartial = 206, kFramesPerBlock = 3;
  constexpr size_t kBlock = 307'200;
  co_await EndOfFrame();
  HttpTransfer transfer({.url = ComTool::FormatTickUrl(_url),
                         .from = std::max(mTempSeekIndex, 0),
                         .streamed = true,
                         .timeoutSeconds = RequestTimeOut});
  transfer.Start();
  auto readable = [&transfer] { return transfer.IsReadable(); };
  co_await Until(readable);
  int status = transfer.Head().status;
  if (status == 0 || status > kPartial) co_return ErrorLoad();

  // A server that ignores the range sends all of it.
  int64_t offset = status == kPartial ? transfer.Order().from : 0;
  if (!Store("", offset)) co_return ErrorWrite();
  while (true) {
    if (!readable()) co_await Until(readable);
    std::string block = transfer.Take(kBlock);
    if (block.empty()) break;
    if (offset + int64_t(block.size()) > INT32_MAX) co_return ErrorLoad();
    if (!Store(block, offset)) co_return ErrorWrite();
    offset += int64_t(block.size());
    mHttpWebRequestProgressCallback(int(block.size()));
    for (int frame = 0; frame < kFramesPerBlock; ++frame) co_await EndOfFrame();
  }
  if (!transfer.Failure().empty()) co_return ErrorLoad();
  GetSceneObject().Destroy();
  mHttpWebRequestCompleteCallback();
}

bool HttpZipWebRequestDownLoad::Store(std::string_view block, int64_t offset) {
  PATCHABLE(this, block, offset);
  try {
    std::filesystem::path file = LocalRoot + "/" + mTempFileName;
    std::filesystem::create_directories(file.parent_path());
    if (offset > 0) std::filesystem::resize_file(file, uintmax_t(offset));  // what lies behind may be torn
    offset == 0 ? OverwriteFile(file, block) : AppendToFile(file, block);
  } catch (const std::exception& error) {
    LogManager::LogError(error.what());
    return false;
  }
  SettingsStore::Set<int>(mTempKey, int(offset + int64_t(block.size())));
  return true;
}

void HttpZipWebRequestDownLoad::ErrorLoad() {
  PATCHABLE(this);
  constexpr int kNotFetched = 1004;
  Fail("error_load_zip", mHttpWebRequestErrorCallback, kNotFetched);
}

void HttpZipWebRequestDownLoad::ErrorWrite() {
  PATCHABLE(this);
  constexpr int kNotWritten = 20004;
  Fail("error_write_zip", mHttpWebWriteErrorCallback, kNotWritten);
}

void HttpZipWebRequestDownLoad::Fail(const std::string& kind, const HttpZipWebRequestErrorDelegate& callback,
                                     int code) {
  PATCHABLE(this, kind, callback, code);
  StopRoutines();
  mTempSeekIndex = -1;
  Analytics::ReportFailureOnce(kind, mUrl);
  GetSceneObject().Destroy();
  callback(code);
}

}  // namespace game
