/*
 * Wraps one transfer as a request that is made, sent, awaited and then read. The factories fill an
 * order and give it to a transfer that Send starts later; status, error and body come from that
 * transfer. An empty ErrorText is what tells that there was no network error, and the other
 * verdicts build on it.
 */
#include "engine/http/HttpRequest.h"

#include "engine/http/HttpTransfer.h"

namespace engine {

Own<HttpRequest> HttpRequest::GetAtMost(const std::string& url, size_t bytes) {
  return Make<HttpRequest>(std::make_unique<HttpTransfer>(HttpOrder{.url = url, .mostBytes = bytes}));
}

Own<HttpRequest> HttpRequest::PostText(const std::string& url, const std::string& text,
                                       const char* contentType) {
  HttpOrder order{.url = url, .form = text, .contentType = contentType};
  return Make<HttpRequest>(std::make_unique<HttpTransfer>(std::move(order)));
}

Own<HttpRequest> HttpRequest::Get(const std::string& url, int timeoutSeconds) {
  HttpOrder order{.url = url, .timeoutSeconds = timeoutSeconds};
  return Make<HttpRequest>(std::make_unique<HttpTransfer>(std::move(order)));
}

Own<HttpRequest> HttpRequest::Post(const std::string& url, const Form& form, int timeoutSeconds) {
  HttpOrder order{.url = url, .form = Encode(form), .timeoutSeconds = timeoutSeconds};
  return Make<HttpRequest>(std::make_unique<HttpTransfer>(std::move(order)));
}

std::string HttpRequest::Escape(std::string_view value) {
  std::string escaped;
  // Goes byte by byte, so a character of two UTF-8 bytes gives two escapes: é becomes %C3%A9.
  for (char c : value) {
    bool letter = (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9');
    if (letter || std::string_view("-._~").find(c) != std::string_view::npos) {
      escaped += c;
    } else {
      // Without the cast, a byte above 7F could be formatted as a negative number.
      escaped += fmt::format("%{:02X}", uint8_t(c));
    }
  }
  return escaped;
}

HttpRequest::HttpRequest(std::unique_ptr<HttpTransfer> transfer) : mTransfer(std::move(transfer)) {}

HttpRequest::~HttpRequest() = default;

void HttpRequest::Send() {
  mTransfer->Start();
}

Wait HttpRequest::Answer() {
  Send();
  // The condition holds a Ref, so waiting doesn't keep the request alive; when the request is
  // gone, the wait ends too.
  return Until([self = Ref<HttpRequest>(this)] { return !self || self->IsDone(); });
}

void HttpRequest::Cancel() {
  mTransfer->Cancel();
}

const std::string& HttpRequest::Url() const {
  return mTransfer->Order().url;
}

int HttpRequest::Timeout() const {
  // A negative time-out reads as 0, which means none.
  return std::max(mTransfer->Order().timeoutSeconds, 0);
}

bool HttpRequest::IsDone() const {
  return mTransfer->HasEnded();
}

int HttpRequest::Status() const {
  return mTransfer->Head().status;
}

bool HttpRequest::IsNetworkError() const {
  return !ErrorText().empty();
}

std::string HttpRequest::ErrorText() const {
  return mTransfer->Failure();
}

const std::string& HttpRequest::Body() {
  // Fetched on the first call after the end and then kept; before the end the answer is an empty
  // text.
  if (mBody.empty() && IsDone()) mBody = mTransfer->Take(SIZE_MAX);
  return mBody;
}

// Names and values are escaped one by one, so that their own & and = don't separate: a with "1&2"
// and b with "x y" give a=1%262&b=x%20y.
std::string HttpRequest::Encode(const Form& form) {
  std::string text;
  for (const auto& [name, value] : form)
    text += (text.empty() ? "" : "&") + Escape(name) + "=" + Escape(value);
  return text;
}

std::string HttpRequest::Problem() const {
  // A success has an empty ErrorText, so one branch serves both cases. Only 200 is a success: 204
  // gives "HTTP status 204".
  return IsOk() || IsNetworkError() ? ErrorText() : fmt::format("HTTP status {}", Status());
}

}  // namespace engine
