#include "engine/storage/SettingsStore.h"

namespace engine {

namespace {

std::map<std::string, std::variant<int, float, std::string>, std::less<>> gValues;

}  // namespace

template <class T>
T SettingsStore::Get(std::string_view key, const T& absent) {
  auto found = gValues.find(key);
  const T* value = found == gValues.end() ? nullptr : std::get_if<T>(&found->second);
  return value ? *value : absent;
}

template <class T>
void SettingsStore::Set(std::string_view key, const T& value) {
  gValues.insert_or_assign(std::string(key), value);
}

template <>
bool SettingsStore::Get(std::string_view key, const bool& absent) {
  return Get<int>(key, absent) == 1;
}

template <>
void SettingsStore::Set(std::string_view key, const bool& value) {
  Set<int>(key, value);
}

template int SettingsStore::Get(std::string_view, const int&);
template float SettingsStore::Get(std::string_view, const float&);
template std::string SettingsStore::Get(std::string_view, const std::string&);
template void SettingsStore::Set(std::string_view, const int&);
template void SettingsStore::Set(std::string_view, const float&);
template void SettingsStore::Set(std::string_view, const std::string&);

void SettingsStore::Remove(std::string_view key) {
  auto found = gValues.find(key);
  if (found != gValues.end()) gValues.erase(found);
}

}  // namespace engine
