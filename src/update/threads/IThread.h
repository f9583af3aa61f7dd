#pragma once

#include <mutex>
#include <string>

#include "engine/core/Object.h"

namespace game {

// A job of the ThreadManager, which owns it until its thread has ended.
class IThread : public Object {
 public:
  bool Paused = false;

  virtual void Run() = 0;  // on its own thread
  virtual void Stop() = 0;
  virtual void Resume() = 0;
  // Either takes the job off the running list.
  virtual void Error(const std::string& err) = 0;
  virtual void End(IThread* thread) = 0;
};

// Deletes a file, or a folder with all in it. Deletions run one after the other.
class ThreadFileIODelete : public IThread {
 public:
  HIDDEN static inline std::mutex mLockObj;

  explicit ThreadFileIODelete(const std::string& fileName);
  const std::string FileName;

  void Run() override;
  void Stop() override;
  void Resume() override;
  void Error(const std::string& err) override;
  void End(IThread* thread) override;
};

}  // namespace game
