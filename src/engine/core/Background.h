#pragma once

#include <chrono>
#include <functional>
#include <future>
#include <memory>

namespace engine {

// Work that would hold up a frame, done one piece after the other on a thread of its own. It must not touch
// an Object, a reference or an owner: those belong to the main thread.
class Background {
 public:
  // The result is there, or the error that `work` raised, once the future IsDone.
  template <class F, class T = std::invoke_result_t<F>>
  static std::future<T> Run(F work) {
    auto task = std::make_shared<std::packaged_task<T()>>(std::move(work));
    Add([task] { (*task)(); });
    return task->get_future();
  }
  template <class T>
  static bool IsDone(const std::future<T>& result) {
    return result.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
  }

  // Waits until all that was given so far is done, which makes tests repeatable.
  static void Finish();

 private:
  static void Add(std::function<void()> work);
};

}  // namespace engine
