#include "update/threads/ThreadManager.h"

#include "app/objects/Singleton.h"
#include "engine/core/Log.h"

namespace game {

ThreadManager& ThreadManager::Instance() {
  PATCHABLE();
  return OnlyOne<ThreadManager>();
}

int ThreadManager::RunningCount() {
  PATCHABLE(this);
  std::list<Running> ended;  // their threads are waited for without the lock
  std::lock_guard held(mListLock);
  for (auto next = mThreadList.begin(); next != mThreadList.end();)
    if (auto entry = next++; entry->ended) ended.splice(ended.end(), mThreadList, entry);
  return int(mThreadList.size());
}

void ThreadManager::DeleteFile(const std::string& fileName) {
  PATCHABLE(this, fileName);
  if (RunningCount() >= MAX_THREAD_NUM) return Log::Error("DeleteFile->ThreadNum Max");
  std::lock_guard held(mListLock);
  Running& running = mThreadList.emplace_back();
  running.job = Make<ThreadFileIODelete>(fileName);
  running.thread = std::jthread([job = running.job.Get()] { job->Run(); });
}

void ThreadManager::EndThread(IThread* thread) {
  PATCHABLE(this, thread);
  std::lock_guard held(mListLock);
  for (Running& running : mThreadList)
    if (running.job.Get() == thread) running.ended = true;
}

void ThreadManager::Error(const std::string& err) {
  PATCHABLE(this, err);
  Log::Error(err);
}

}  // namespace game
