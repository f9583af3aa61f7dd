#pragma once

#include <list>
#include <thread>

#include "update/threads/IThread.h"

namespace game {

// Deletes files and folders off the main thread, for the scripts.
class ThreadManager : public Object {
 public:
  static constexpr int MAX_THREAD_NUM = 8;

  READABLE static ThreadManager& Instance();

  void DeleteFile(const std::string& fileName);  // is refused, and logged, while the most jobs run
  READABLE int RunningCount();

  // From any thread.
  void EndThread(IThread* thread);
  void Error(const std::string& err);

 private:
  OPEN_TO_SCRIPTS;

  // Owners belong to the main thread, so a job that has ended is only marked, and dropped there.
  struct HIDDEN Running {
    Own<IThread> job;
    bool ended = false;
    std::jthread thread;
  };

  HIDDEN std::mutex mListLock;
  HIDDEN std::list<Running> mThreadList;
};

}  // namespace game
