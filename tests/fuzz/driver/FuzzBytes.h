#pragma once

#include <cstring>
#include <span>

#include "net/values/VarList.h"

namespace game {

// Makes values of a fuzz target's input. When that is used up they are 0.
struct FuzzBytes {
  std::span<const uint8_t> rest;

  template <class T>
  T Take() {
    T value{};
    size_t size = std::min(sizeof(T), rest.size());
    if (size) std::memcpy(&value, rest.data(), size);
    rest = rest.subspan(size);
    return value;
  }

  std::string TakeText() {
    std::string text(Take<uint8_t>() % 32, ' ');
    for (char& letter : text) letter = Take<char>();
    return text;
  }

  // A custom message as its handlers get it, with values of any types and a leaning to small numbers.
  Own<VarList> TakeMessage(int id) {
    auto message = Make<VarList>();
    int count = Take<uint8_t>() % 40;
    message->Add(count + 1, id);
    while (count-- > 0) switch (Take<uint8_t>() % 8) {
        case 0:
          message->AddObject({Take<uint8_t>(), 1});
          break;
        case 1:
          message->AddInt64(Take<int64_t>());
          break;
        case 2:
          message->AddFloat(Take<float>());
          break;
        case 3:
          message->AddString(TakeText());
          break;
        case 4:
          message->AddInt(Take<int32_t>());
          break;
        default:
          message->AddInt(Take<int8_t>());
      }
    return message;
  }
};

}  // namespace game
