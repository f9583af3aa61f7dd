#pragma once

#include <unordered_map>

namespace game {

// A map that keeps only the values that differ from a default and answers the default for every other key.
template <class K, class V>
class DefValueDic {
 public:
  explicit DefValueDic(V defvalue) : mDefValue(std::move(defvalue)) {}

  bool Has(const K& key) const { return mTinyDic.contains(key); }
  // The first value of a key stays.
  void Add(const K& key, V value) {
    if (value != mDefValue) mTinyDic.emplace(key, std::move(value));
  }
  const V& GetValue(const K& key) const {
    auto found = mTinyDic.find(key);
    return found == mTinyDic.end() ? mDefValue : found->second;
  }
  void Clear() { mTinyDic.clear(); }

 private:
  std::unordered_map<K, V> mTinyDic;
  V mDefValue;
};

}  // namespace game
