/*
 * Does file work on a thread and passes the outcome to the owner through reports under a lock.
 * Whatever standard exception leaves Run becomes the failure text, and the end is reported last. A
 * stop shows when the job next calls Sleep, which raises; ThreadWrite doesn't call it and runs to
 * its end. The archive job is the plain download followed by the unpacking.
 */
#include "update/threads/ThreadJobs.h"

#include "update/archive/PackedArchive.h"

namespace game {

void ThreadJob::Start() {
  mThread = std::thread([this] {
    std::string failure;
    try {
      Run();
    } catch (const std::exception& error) {
      failure = error.what();
    }
    std::lock_guard held(mLock);
    // The end and the failure are set under one lock, so the owner can't see an end without its
    // reason.
    mReports.ended = true;
    mReports.failure = std::move(failure);
  });
}

ThreadJob::Reports ThreadJob::TakeReports() {
  std::lock_guard held(mLock);
  // Progress is handed over once, while the end and the failure remain for later calls.
  return {std::exchange(mReports.progress, {}), mReports.ended, mReports.failure};
}

void ThreadJob::Stop() {
  {
    std::lock_guard held(mLock);
    // Changed under the lock, so that Sleep can't miss the notification between its check and its
    // wait.
    mStopped = true;
  }
  mStopping.notify_all();
  // The lock is released by now, as the thread needs it for its last report.
  if (mThread.joinable()) mThread.join();
}

void ThreadJob::Report(int progress) {
  std::lock_guard held(mLock);
  mReports.progress.push_back(progress);
}

void ThreadJob::Sleep(std::chrono::milliseconds time) {
  std::unique_lock held(mLock);
  // The condition is checked before waiting, so a Sleep of zero is a plain test for a stop.
  if (mStopping.wait_for(held, time, [this] { return mStopped; })) throw Error("it was stopped");
}

ThreadDownload::ThreadDownload(const std::string& url, std::filesystem::path file, std::string md5,
                               size_t block)
    : mFile(std::move(file)),
      mTransfer({.url = url, .streamed = true}),
      mMd5(std::move(md5)),
      mBlock(block) {}

void ThreadDownload::Stop() {
  // The thread may be in Await, which doesn't look at mStopped, so the transfer is cancelled
  // before the join.
  mTransfer.Cancel();
  ThreadJob::Stop();
}

void ThreadDownload::Run() {
  constexpr std::chrono::milliseconds kPausePerBlock(10);
  if (mFile.empty()) throw Error("its name is no place for a resource");
  UnfinishedFile file(mFile);
  Md5 digest;
  mTransfer.Start();
  mTransfer.Await();
  // Status 0 passes here and is left to the check of Failure after the loop.
  if (int status = mTransfer.Head().status; status != 0 && status != 200)
    throw Error("HTTP status {}", status);
  for (int64_t length = 0;; mTransfer.Await()) {
    std::string block = mTransfer.Take(mBlock);
    if (block.empty()) break;
    file.Write(block);
    digest.Add(block);
    length += std::ssize(block);
    // At 10 ms a block, 2048 bytes allow at most 200 KB a second, and the 8192 of an archive 800.
    Sleep(kPausePerBlock);
    Report(int(length / 1024));
  }
  // An empty block also ends a broken transfer. Without a given MD5 this is what keeps a partial
  // file from being finished.
  if (!mTransfer.Failure().empty()) throw Error("{}", mTransfer.Failure());
  if (!mMd5.empty() && !Md5::Same(digest.Finish(), mMd5)) throw Error("its MD5 isn't {}", mMd5);
  file.Flush();
  file.Finish();
}

ThreadDownloadZip::ThreadDownloadZip(const std::string& url, std::filesystem::path file, std::string md5,
                                     std::filesystem::path folder)
    : ThreadDownload(url, std::move(file), std::move(md5), 8192), mFolder(std::move(folder)) {}

void ThreadDownloadZip::Run() {
  ThreadDownload::Run();
  Sleep(std::chrono::milliseconds(5));
  ParseBytes2File();
  // Reached after the unpacked files are flushed; if unpacking raises, the archive stays.
  std::filesystem::remove(mFile);
}

void ThreadDownloadZip::ParseBytes2File() {
  PackedArchive archive = PackedArchive::OfFile(mFile, PackedArchive::Stride::ByRest);
  while (archive.Next()) {
    // A stop is noticed between two entries.
    Sleep({});
    archive.ExtractWhole(mFolder);
  }
  archive.FlushExtracted();
}

void ThreadWrite::Run() {
  ReplaceFile(std::filesystem::absolute(mFile), mBytes);
}

}  // namespace game
