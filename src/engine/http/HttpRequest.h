#pragma once

#include <tsl/ordered_map.h>

#include <memory>
#include <string>
#include <string_view>

#include "engine/core/Object.h"
#include "engine/scene/Routine.h"

namespace engine {

class HttpTransfer;

// A request whose answer is wanted whole. It is made unsent, and is cancelled when its last owner lets go.
//
//   Own<HttpRequest> request = HttpRequest::Get(url, 30);
//   co_await request->Answer();
//   if (request->IsOk()) Use(request->Body());
class HttpRequest : public Object {
 public:
  using Form = tsl::ordered_map<std::string, std::string>;

  // Without a time-out above 0 the request only ends by itself when the server says nothing for minutes.
  static Own<HttpRequest> Get(const std::string& url, int timeoutSeconds = 0);
  HIDDEN static Own<HttpRequest> GetAtMost(const std::string& url, size_t bytes);  // more are a network error
  HIDDEN static Own<HttpRequest> PostText(const std::string& url, const std::string& text,
                                          const char* contentType);
  static Own<HttpRequest> Post(const std::string& url, const Form& form, int timeoutSeconds = 0);
  // A value as it may stand in an address: all but letters, digits and -._~ as %XX.
  static std::string Escape(std::string_view value);
  static std::string Encode(const Form& form);  // as a query, or a form's body

  HIDDEN explicit HttpRequest(std::unique_ptr<HttpTransfer> transfer);
  ~HttpRequest() override;

  void Send();           // once is enough
  HIDDEN Wait Answer();  // sends it; over when it is done
  void Cancel();

  READABLE const std::string& Url() const;
  READABLE int Timeout() const;
  READABLE bool IsDone() const;

  // The rest may be asked once it is done.
  READABLE int Status() const;  // 0 when no server has answered
  READABLE bool IsNetworkError() const;
  READABLE bool IsHttpError() const { return Status() >= 400; }
  READABLE bool IsError() const { return IsNetworkError() || IsHttpError(); }
  READABLE bool IsOk() const { return !IsNetworkError() && Status() == 200; }
  READABLE std::string ErrorText() const;  // of a network error; it never holds the address's query
  READABLE std::string Problem() const;    // the same, or a status other than 200; else empty
  READABLE const std::string& Body();

 private:
  std::unique_ptr<HttpTransfer> mTransfer;
  std::string mBody;
};

}  // namespace engine
