#pragma once

#include <condition_variable>
#include <filesystem>
#include <thread>

#include "engine/http/HttpTransfer.h"

namespace game {

// Slow file work on a thread of its own. The job touches nothing of the game: its owner takes its reports.
class HIDDEN ThreadJob {
 public:
  struct Reports {
    std::vector<int> progress;  // kilobytes so far
    bool ended = false;
    std::string failure;  // empty when it has succeeded
  };

  virtual ~ThreadJob() = default;
  void Start();
  Reports TakeReports();
  // Makes it fail, unless it has ended, and waits for its thread. Due before it is destroyed.
  virtual void Stop();

 protected:
  virtual void Run() = 0;  // raises what makes it fail
  void Report(int progress);
  void Sleep(std::chrono::milliseconds time);  // raises once it is stopped

 private:
  std::mutex mLock;
  std::condition_variable mStopping;
  bool mStopped = false;
  Reports mReports;
  std::thread mThread;
};

// Downloads a file, slowly enough to leave the line to the game. It appears only when it is whole and, if a
// digest is given, has that MD5.
class HIDDEN ThreadDownload : public ThreadJob {
 public:
  ThreadDownload(const std::string& url, std::filesystem::path file, std::string md5, size_t block = 2048);
  void Stop() override;

 protected:
  void Run() override;

  const std::filesystem::path mFile;

 private:
  HttpTransfer mTransfer;
  const std::string mMd5;
  const size_t mBlock;
};

// The same for an archive, which it unpacks into a folder and deletes.
class HIDDEN ThreadDownloadZip : public ThreadDownload {
 public:
  ThreadDownloadZip(const std::string& url, std::filesystem::path file, std::string md5,
                    std::filesystem::path folder);

 private:
  void Run() override;
  void ParseBytes2File();

  const std::filesystem::path mFolder;
};

class HIDDEN ThreadWrite : public ThreadJob {
 public:
  ThreadWrite(std::filesystem::path file, std::string bytes)
      : mFile(std::move(file)), mBytes(std::move(bytes)) {}

 private:
  void Run() override;

  const std::filesystem::path mFile;
  const std::string mBytes;
};

}  // namespace game
