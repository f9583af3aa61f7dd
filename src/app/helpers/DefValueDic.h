#pragma once

#include <unordered_map>

#include "engine/core/Value.h"

namespace game {

// A map that keeps only the values that differ from a default and answers the default for every other key.
class DefValueDic : public Object {
 public:
  explicit DefValueDic(const Value& defvalue);

  bool Has(const Value& key) const;
  void Add(const Value& key, const Value& value);  // the first value of a key stays
  const Value& GetValue(const Value& key) const;
  void Clear();

 private:
  OPEN_TO_SCRIPTS;

  struct Hash {
    size_t operator()(const Value& key) const;
  };

  std::unordered_map<Value, Value, Hash> mTinyDic;
  Value mDefValue;
};

}  // namespace game
