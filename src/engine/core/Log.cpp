/*
 * Masks the hidden texts in a line, then hands it to the sink or, without one, prints it. Only
 * printed lines get the channel's prefix; a sink receives the channel itself. One lock guards the
 * sink and the hidden texts and keeps lines whole.
 */
#include "engine/core/Log.h"

#include <cstdio>
#include <mutex>

#include "engine/core/Lists.h"

namespace engine {

namespace {

std::mutex gLock;
Log::Sink gSink;
std::vector<std::string> gHidden;      // the longest first, as one may begin like another
constexpr size_t kShortestHidden = 4;  // hiding less would blot out ordinary words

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

std::string WithoutSecrets(std::string_view line) {
  std::string shown(line);
  for (const std::string& secret : gHidden)
    for (size_t at = 0; (at = shown.find(secret, at)) != shown.npos; at += 3)
      shown.replace(at, secret.size(), "***");
  return shown;
}

}  // namespace

void Log::Write(LogChannel channel, std::string_view line) {
  std::lock_guard guard(gLock);
  std::string shown;
  if (!gHidden.empty()) line = shown = WithoutSecrets(line);
  // The lock is still held here, so a sink must not write to the log itself.
  if (gSink) return gSink(channel, line);
  std::printf("%s%.*s\n", Mark(channel), int(line.size()), line.data());
  std::fflush(stdout);
}

void Log::Hide(const std::string& secret) {
  std::lock_guard guard(gLock);
  if (secret.size() < kShortestHidden || Contains(gHidden, secret)) return;
  gHidden.push_back(secret);
  // With "abcd" and "abcdef" hidden, the shorter going first would turn "abcdef" into "***ef".
  std::ranges::sort(gHidden, std::greater(), &std::string::size);
}

Log::Sink Log::Redirect(Sink sink) {
  std::lock_guard guard(gLock);
  return std::exchange(gSink, std::move(sink));
}

}  // namespace engine
