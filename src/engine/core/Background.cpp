/*
 * Runs the given pieces of work in order on one detached thread, which starts with the first Add.
 */
#include "engine/core/Background.h"

#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

namespace engine {

namespace {

struct Queue {
  std::mutex lock;
  std::condition_variable added;
  std::deque<std::function<void()>> waiting;

  Queue() { std::thread(&Queue::Serve, this).detach(); }

  void Serve() {
    for (;;) {
      std::unique_lock held(lock);
      added.wait(held, [this] { return !waiting.empty(); });
      std::function<void()> next = std::move(waiting.front());
      waiting.pop_front();
      // Unlocked before the work runs, so that Add never waits for it and the work can add more.
      held.unlock();
      next();
    }
  }
};

}  // namespace

void Background::Add(std::function<void()> work) {
  static Queue& queue = *new Queue;  // its thread may outlive every static object
  {
    std::lock_guard held(queue.lock);
    queue.waiting.push_back(std::move(work));
  }
  queue.added.notify_one();
}

void Background::Finish() {
  // The empty piece runs after all earlier ones; waiting for it on the worker thread would never
  // end.
  Run([] {}).wait();
}

}  // namespace engine
