#include "app/helpers/DefValueDic.h"

namespace game {

DefValueDic::DefValueDic(const Value& defvalue) : mDefValue(defvalue) {
  PATCHABLE_CONSTRUCTOR(this, defvalue);
}

bool DefValueDic::Has(const Value& key) const {
  PATCHABLE(this, key);
  return mTinyDic.contains(key);
}

void DefValueDic::Add(const Value& key, const Value& value) {
  PATCHABLE(this, key, value);
  if (value != mDefValue) mTinyDic.emplace(key, value);
}

const Value& DefValueDic::GetValue(const Value& key) const {
  PATCHABLE(this, key);
  auto found = mTinyDic.find(key);
  return found == mTinyDic.end() ? mDefValue : found->second;
}

void DefValueDic::Clear() {
  PATCHABLE(this);
  mTinyDic.clear();
}

size_t DefValueDic::Hash::operator()(const Value& key) const {
  switch (key.GetKind()) {
    case Value::Kind::Int:
    case Value::Kind::Float:
    case Value::Kind::Double:
      return size_t(key.AsInt());  // equal numbers of different kinds are one key
    case Value::Kind::Text:
      return std::hash<std::string>()(key.AsText());
    default:
      return 0;
  }
}

}  // namespace game
