#include "engine/http/HttpRequest.h"

#include <curl/curl.h>

namespace engine {

namespace {

size_t Append(char* bytes, size_t size, size_t count, void* body) {
  static_cast<std::string*>(body)->append(bytes, size * count);
  return size * count;
}

int IsAbandoned(void* abandoned, curl_off_t, curl_off_t, curl_off_t, curl_off_t) {
  return *static_cast<std::atomic<bool>*>(abandoned);
}

}  // namespace

HttpRequest::HttpRequest(std::string url, int timeoutSeconds)
    : mUrl(std::move(url)), mTimeoutSeconds(timeoutSeconds) {
  static const CURLcode ready [[maybe_unused]] = curl_global_init(CURL_GLOBAL_DEFAULT);
  mThread = std::thread([this] { Run(); });
}

HttpRequest::~HttpRequest() {
  mAbandoned = true;
  mThread.join();
}

void HttpRequest::Run() {
  std::unique_ptr<CURL, decltype(&curl_easy_cleanup)> request(curl_easy_init(), curl_easy_cleanup);
  char error[CURL_ERROR_SIZE] = "";
  CURL* curl = request.get();
  curl_easy_setopt(curl, CURLOPT_URL, mUrl.c_str());
  curl_easy_setopt(curl, CURLOPT_PROTOCOLS_STR, "http,https");
  curl_easy_setopt(curl, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
  curl_easy_setopt(curl, CURLOPT_FOLLOWLOCATION, 1L);
  curl_easy_setopt(curl, CURLOPT_NOSIGNAL, 1L);
  curl_easy_setopt(curl, CURLOPT_TIMEOUT, long(mTimeoutSeconds));
  curl_easy_setopt(curl, CURLOPT_ERRORBUFFER, error);
  curl_easy_setopt(curl, CURLOPT_WRITEFUNCTION, Append);
  curl_easy_setopt(curl, CURLOPT_WRITEDATA, &mBody);
  curl_easy_setopt(curl, CURLOPT_NOPROGRESS, 0L);
  curl_easy_setopt(curl, CURLOPT_XFERINFOFUNCTION, IsAbandoned);
  curl_easy_setopt(curl, CURLOPT_XFERINFODATA, &mAbandoned);
  CURLcode result = curl_easy_perform(curl);
  if (result != CURLE_OK) mError = *error ? error : curl_easy_strerror(result);
  long status = 0;
  curl_easy_getinfo(curl, CURLINFO_RESPONSE_CODE, &status);
  mStatus = int(status);
  mDone = true;
}

}  // namespace engine
