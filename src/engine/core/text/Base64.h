#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

std::string EncodeBase64(std::span<const uint8_t> bytes);
// Nothing when the text isn't base64, padding included.
std::optional<std::vector<uint8_t>> DecodeBase64(std::string_view text);

}  // namespace engine
