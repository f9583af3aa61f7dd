#pragma once

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

using FuzzTarget = int (*)(const uint8_t* data, size_t size);

// What the files in tests/fuzz/ define, by their names.
inline std::map<std::string, FuzzTarget>& FuzzTargets() {
  static std::map<std::string, FuzzTarget> targets;
  return targets;
}

// The inputs that were kept because they once failed, or as a fuzzer's start.
inline void RunKeptInputs(const std::string& name) {
  std::error_code none;
  for (const auto& entry : std::filesystem::directory_iterator("tests/fuzz/inputs/" + name, none)) {
    SCOPED_TRACE(entry.path());
    std::ifstream file(entry.path(), std::ios::binary);
    std::string bytes(std::istreambuf_iterator<char>(file), {});
    FuzzTargets().at(name)(reinterpret_cast<const uint8_t*>(bytes.data()), bytes.size());
  }
}
