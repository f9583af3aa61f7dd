/*
 * Hands contents to a Python script through a temporary file, one line of level and hex digits per
 * content, and reads the compressed streams back as lines of hex.
 */
#pragma once

#include <fmt/format.h>

#include <cstdint>
#include <cstdio>
#include <string>
#include <vector>

struct Content {
  int level;  // 0 to store it as it is
  std::vector<uint8_t> bytes;
};

// The streams that quicklz.py makes of the contents.
inline std::vector<std::vector<uint8_t>> QuickLZStreams(const std::vector<Content>& contents) {
  // An array and not a literal pointer, because mkstemp() writes the real name into it.
  char name[] = "/tmp/quicklz.XXXXXX";
  std::FILE* input = fdopen(mkstemp(name), "w");
  for (const Content& content : contents)
    fmt::print(input, "{} {:02x}\n", content.level, fmt::join(content.bytes, ""));
  std::fclose(input);

  std::vector<std::vector<uint8_t>> streams(1);
  std::FILE* output = popen(fmt::format("python3 tools/world/quicklz.py <{}", name).c_str(), "r");
  char digits[3] = {};
  while ((digits[0] = char(std::fgetc(output))) != EOF) {
    if (digits[0] == '\n') {
      streams.emplace_back();
      continue;
    }
    digits[1] = char(std::fgetc(output));
    streams.back().push_back(uint8_t(std::stoi(digits, nullptr, 16)));
  }
  // A new stream is begun after each line's end, so the last one is left over and empty.
  streams.pop_back();
  pclose(output);
  std::remove(name);
  return streams;
}
