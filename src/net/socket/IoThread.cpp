/*
 * Runs one asio context on one thread, which the first call of Context starts and the end of the
 * program joins. An exception from a handler is logged and the loop goes on.
 */
#include "net/socket/IoThread.h"

#include <asio/executor_work_guard.hpp>
#include <asio/io_context.hpp>
#include <asio/post.hpp>
#include <thread>

#include "engine/core/Log.h"

namespace game {

namespace {

class Runner {
 public:
  explicit Runner(asio::io_context& context)
      : mContext(context), mWork(asio::make_work_guard(context)), mThread([this] { Run(); }) {}
  ~Runner() {
    // Posted instead of called directly, so that handlers already queued get their turn before the
    // stop.
    asio::post(mContext, [this] { mContext.stop(); });
    mThread.join();
  }

 private:
  void Run() {
    while (!mContext.stopped()) try {
        mContext.run();
      } catch (const std::exception& error) {
        Log::Exception(error);
      }
  }

  asio::io_context& mContext;
  // Keeps run() from returning while there is nothing to do.
  asio::executor_work_guard<asio::io_context::executor_type> mWork;
  // Declared last, because the thread starts at once and uses the context set before it.
  std::thread mThread;
};

}  // namespace

asio::io_context& IoThread::Context() {
  static asio::io_context& context = *new asio::io_context(1);  // sockets may outlive the thread
  static Runner runner(context);
  return context;
}

}  // namespace game
