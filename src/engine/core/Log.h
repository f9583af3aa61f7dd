#pragma once

#include <exception>
#include <functional>
#include <string>
#include <string_view>

namespace engine {

enum class LogChannel { Information, Warning, Error, Exception };

// The engine's log. Lines are accepted from any thread; by default they go to the standard output.
class Log {
 public:
  using Sink = std::function<void(LogChannel channel, std::string_view line)>;

  static void Write(LogChannel channel, std::string_view line);
  static void Information(std::string_view line) { Write(LogChannel::Information, line); }
  static void Warning(std::string_view line) { Write(LogChannel::Warning, line); }
  static void Error(std::string_view line) { Write(LogChannel::Error, line); }
  static void Exception(const std::exception& error) { Write(LogChannel::Exception, error.what()); }

  // From now on every line shows *** in place of this password or token.
  static void Hide(const std::string& secret);

  // Takes over where lines end up; returns the sink that was there. An empty sink is the standard output.
  static Sink Redirect(Sink sink);
};

}  // namespace engine
