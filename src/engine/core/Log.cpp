#include "engine/core/Log.h"

#include <cstdio>
#include <mutex>

namespace engine {

namespace {

std::mutex gLock;
Log::Sink gSink;

const char* Mark(LogChannel channel) {
  switch (channel) {
    case LogChannel::Information:
      return "";
    case LogChannel::Warning:
      return "warning: ";
    case LogChannel::Error:
      return "error: ";
    case LogChannel::Exception:
      return "exception: ";
  }
  return "";
}

}  // namespace

void Log::Write(LogChannel channel, std::string_view line) {
  std::lock_guard guard(gLock);
  if (gSink) return gSink(channel, line);
  std::printf("%s%.*s\n", Mark(channel), int(line.size()), line.data());
  std::fflush(stdout);
}

Log::Sink Log::Redirect(Sink sink) {
  std::lock_guard guard(gLock);
  return std::exchange(gSink, std::move(sink));
}

}  // namespace engine
