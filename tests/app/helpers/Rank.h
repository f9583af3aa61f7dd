#pragma once

namespace game {

// For EnumUtilsTest; the build describes enumerations in headers.
enum class Rank { Genin = 0, Chunin = 1, Jonin = 5 };
inline const char* DescriptionOf(Rank rank) {
  return rank == Rank::Jonin ? "master" : nullptr;
}

}  // namespace game
