#pragma once

#include <atomic>
#include <string>
#include <thread>

namespace engine {

// One HTTP GET, on a thread of its own. HTTPS checks the server's certificate. Ends with its owner.
class HttpRequest {
 public:
  HttpRequest(std::string url, int timeoutSeconds);
  ~HttpRequest();
  HttpRequest(const HttpRequest&) = delete;
  HttpRequest& operator=(const HttpRequest&) = delete;

  bool IsDone() const { return mDone; }
  // The rest may be asked once it is done.
  const std::string& Error() const { return mError; }  // empty when the server has answered
  int Status() const { return mStatus; }
  const std::string& Body() const { return mBody; }

 private:
  void Run();

  const std::string mUrl;
  const int mTimeoutSeconds;
  std::string mError;
  int mStatus = 0;
  std::string mBody;
  std::atomic<bool> mDone = false;
  std::atomic<bool> mAbandoned = false;
  std::thread mThread;
};

}  // namespace engine
