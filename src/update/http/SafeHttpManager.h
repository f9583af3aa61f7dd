#pragma once

#include <string>

#include "engine/core/Object.h"
#include "engine/http/HttpRequest.h"

namespace game {

struct Define {
  struct HttpService {
    static inline const std::string HTTP = "HTTP";
    static inline const std::string HTTPS = "HTTPS";
  };
  struct EncodeURI {
    static inline const std::string MD5 = "MD5";
    static inline const std::string BASE64 = "BASE64";
  };
};

// Makes the requests to the client's own web services. Each carries a random id and a signature, the digest
// of its verify string, that id and a key that the services share. They are returned unsent.
class SafeHttpManager : public Object {
 public:
  READABLE static SafeHttpManager& Instance();

  // The engine checks the certificate of every server, whatever these two say.
  bool SuportHTTPS = false;
  bool VertifyCert = false;
  std::string CerPKey;
  std::string DeviceUID;

  void Init(const std::string& cerPKey, const std::string& deviceId, bool suportHTTPS, bool vertifyCert);

  // `uri` already has a query. Time-outs are in seconds.
  Own<HttpRequest> Get(const std::string& uri, const std::string& vertify, int timeout,
                       const std::string& encode = Define::EncodeURI::MD5);
  // The id and the signature are added to the caller's form.
  Own<HttpRequest> Post(const std::string& uri, const std::string& vertify, HttpRequest::Form& form,
                        int timeout, const std::string& encode = Define::EncodeURI::MD5);
};

}  // namespace game
