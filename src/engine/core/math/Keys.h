#pragma once

#include <algorithm>
#include <cmath>
#include <string_view>
#include <vector>

#include "engine/core/Error.h"
#include "engine/core/text/Text.h"
#include "engine/core/text/TextForm.h"

// What curves, gradients and the tracks of clips share: keys with a `time`, in its order.
namespace engine {

// The value at a time, from `blend(before, after, share)` with the keys around it. There must be a key.
template <class Key, class Blend>
auto BlendKeys(const std::vector<Key>& keys, float time, Blend blend) {
  auto after = std::ranges::upper_bound(keys, time, {}, &Key::time);
  if (after == keys.begin()) return blend(keys.front(), keys.front(), 0.f);
  if (after == keys.end()) return blend(keys.back(), keys.back(), 0.f);
  const Key& before = after[-1];
  return blend(before, *after, (time - before.time) / (after->time - before.time));
}

// Reads keys that are separated by ",", each a time and then the text that `read(time, rest)` makes a key of.
template <class Key, class Read>
std::vector<Key> ParseKeys(std::string_view text, Read read) {
  std::vector<Key> keys;
  if (Trimmed(text).empty()) return keys;
  for (std::string_view key : Split(text, ',')) {
    key = Trimmed(key);
    std::string_view first = key.substr(0, key.find(' '));
    float time = ParseText<float>(first);
    if (!std::isfinite(time) || (!keys.empty() && time < keys.back().time))
      throw Error("the key '{}' is out of order", key);
    keys.push_back(read(time, Trimmed(key.substr(first.size()))));
  }
  return keys;
}

}  // namespace engine
