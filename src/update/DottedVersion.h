#pragma once

#include <optional>
#include <string_view>
#include <vector>

namespace game {

// The numbers of a version such as 1.2.10; nothing unless there are two to four. Versions compare as these
// lists do, so 1.2 is lower than 1.2.0.
std::optional<std::vector<int>> DottedVersion(std::string_view text);

}  // namespace game
