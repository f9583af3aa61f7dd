/*
 * Builds the id number, the joined values and the digests that go into a request's signature, from
 * the arguments, the clock and the random generator.
 */
#include "update/http/SafeHttpTool.h"

#include "app/tools/GameTools.h"
#include "engine/core/math/Random.h"
#include "engine/core/text/Base64.h"
#include "engine/core/text/ReadNumber.h"
#include "engine/storage/Md5.h"

namespace game {

int64_t SafeHttpTool::GetDeviceIdentity(const std::string& deviceId) {
  PATCHABLE(deviceId);
  // The hash is cut to 32 bits and widened again before abs, so that even INT32_MIN has a positive
  // counterpart, 2147483648.
  int64_t device = std::abs(int64_t(int32_t(std::hash<std::string>()(deviceId))));
  if (device <= 9) device = Random::Range(11, 10'000);
  int64_t moment = int64_t(GameTools::GetTotalSeconds()) % 1000;
  // The digits are put side by side, not added: device 2147483648, moment 999 and random 42 give
  // 214748364899942.
  std::optional<int64_t> id =
      ReadInteger<int64_t>(fmt::format("{}{}{}", device, moment, Random::Range(0, 10'000)));
  return id ? *id : Random::Range(0, INT32_MAX);
}

std::string SafeHttpTool::GetMd5ByStr(const std::string& str) {
  PATCHABLE(str);
  return Md5::Of(str);
}

std::string SafeHttpTool::GetMd5ByBytes(const std::vector<uint8_t>& bytes) {
  PATCHABLE(bytes);
  return Md5::Of({reinterpret_cast<const char*>(bytes.data()), bytes.size()});
}

std::string SafeHttpTool::GetBase64Bytes(const std::vector<uint8_t>& bytes) {
  PATCHABLE(bytes);
  return EncodeBase64(bytes);
}

std::string SafeHttpTool::GetBase64ByStr(const std::string& str) {
  PATCHABLE(str);
  return str.empty() ? str : GetMd5ByStr(str);
}

std::string SafeHttpTool::Joined(const HttpRequest::Form& form) {
  std::string joined;
  // Names and separators are left out: a=1 and b=23 give "123".
  for (const auto& [name, value] : form) joined += value;
  return joined;
}

}  // namespace game
