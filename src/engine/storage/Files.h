#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

// The whole file; nothing when there is none. Raises an Error when it can't be read.
std::optional<std::string> ReadFile(const std::filesystem::path& path);

// Writes the file whole or not at all: whatever happens on the way, the path holds the old content or the
// new. Only the user can read it. Makes missing folders; raises an Error when it can't be written.
void ReplaceFile(const std::filesystem::path& path, std::string_view content);

// Write the file itself, which they make when it is missing, and touch nothing beside it. They raise an Error
// with the system's reason.
void OverwriteFile(const std::filesystem::path& path, std::string_view content);
void AppendToFile(const std::filesystem::path& path, std::string_view content);

}  // namespace engine
