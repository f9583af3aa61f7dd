/*
 * Deletes a path on the job's own thread and tells the ThreadManager when it is over. Run holds
 * the lock shared by these jobs throughout, and each of its outcomes passes through End, a failure
 * by way of Error.
 */
#include "update/threads/IThread.h"

#include <filesystem>

#include "update/threads/ThreadManager.h"

namespace game {

ThreadFileIODelete::ThreadFileIODelete(const std::string& fileName) : FileName(fileName) {
  PATCHABLE_CONSTRUCTOR(this, fileName);
}

void ThreadFileIODelete::Run() {
  PATCHABLE(this);
  std::lock_guard held(mLockObj);
  if (FileName.empty()) return Error("ThreadFileIODelete->FileName Null");
  std::error_code failure;
  // With an error code it doesn't throw for a file-system failure, and a path that doesn't exist
  // counts as success.
  std::filesystem::remove_all(FileName, failure);
  failure ? Error(FileName + ": " + failure.message()) : End(this);
}

void ThreadFileIODelete::Stop() {
  PATCHABLE(this);
}

void ThreadFileIODelete::Resume() {
  PATCHABLE(this);
}

void ThreadFileIODelete::Error(const std::string& err) {
  PATCHABLE(this, err);
  ThreadManager::Instance().Error(err);
  End(this);
}

void ThreadFileIODelete::End(IThread* thread) {
  PATCHABLE(this, thread);
  ThreadManager::Instance().EndThread(thread);
}

}  // namespace game
