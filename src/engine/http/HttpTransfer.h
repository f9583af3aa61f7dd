#pragma once

#include <chrono>
#include <cstdint>
#include <memory>
#include <optional>
#include <string>

#include "engine/core/Markers.h"

namespace engine {

struct HIDDEN HttpOrder {
  std::string url;
  std::optional<std::string> form;  // encoded; makes it a POST
  int64_t from = 0;                 // asks for the bytes from here on; a server that does so answers 206
  // A streamed body is held back until its reader has taken what came before, and its time-out is that of
  // each silence of the server. Otherwise it is the time-out of the whole transfer.
  bool streamed = false;
  int timeoutSeconds = 0;
  std::string contentType;      // of a posted text that is no form
  size_t mostBytes = SIZE_MAX;  // a longer body that isn't streamed is a failure
};

struct HIDDEN HttpHead {
  int status = 0;       // 0 until the server has answered
  int64_t length = -1;  // of this answer's body; -1 when the server doesn't tell
  std::string serverIp;
};

// One exchange with an HTTP or HTTPS server, whose certificate is always checked. All transfers run on one
// thread and share their connections. Usable from any thread; only Await ever waits. Ends with its owner.
class HIDDEN HttpTransfer {
 public:
  explicit HttpTransfer(HttpOrder order);
  ~HttpTransfer();
  HttpTransfer(const HttpTransfer&) = delete;

  const HttpOrder& Order() const;
  void Start();  // once is enough
  void Cancel();

  // There are bytes to take, or no more will come. Either way the head is known, if there is one.
  bool IsReadable() const;
  void Await() const;  // until it is readable
  HttpHead Head() const;
  std::string Take(size_t most);  // the next bytes of the body that have arrived
  bool HasEnded() const;          // there may still be bytes to take
  std::string Failure() const;    // why it has ended before the body's end; empty otherwise

  // For tests. Waits until every transfer has ended or waits for its reader; false when one outlasts the
  // patience.
  static bool FinishAll(std::chrono::milliseconds patience = std::chrono::seconds(10));

 private:
  struct State;
  class Thread;

  std::shared_ptr<State> mState;
};

}  // namespace engine
