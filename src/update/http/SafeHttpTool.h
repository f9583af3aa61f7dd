#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/http/HttpRequest.h"

namespace game {

// What the signature of a request is made of.
class SafeHttpTool {
 public:
  // A number that differs from request to request; it is no secret.
  static int64_t GetDeviceIdentity(const std::string& deviceId);

  // The verify string of most requests: all their values.
  HIDDEN static std::string Joined(const HttpRequest::Form& form);

  // In lower-case hexadecimal digits.
  static std::string GetMd5ByStr(const std::string& str);
  static std::string GetMd5ByBytes(const std::vector<uint8_t>& bytes);

  static std::string GetBase64Bytes(const std::vector<uint8_t>& bytes);
  // The services expect the MD5 here too; an empty text stays empty.
  static std::string GetBase64ByStr(const std::string& str);
};

}  // namespace game
