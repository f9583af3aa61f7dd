/*
 * Gives typed access to one KeyValueFile, which File() opens on first use and Close lets go.
 * int32_t, float and std::string are kept as they are, while bool goes through int32_t. The
 * templates are defined here and not in the header, so callers depend on the specialisations and
 * instantiations below.
 */
#include "engine/storage/SettingsStore.h"

#include "engine/core/Lookup.h"
#include "engine/core/Nullable.h"
#include "engine/storage/AppPaths.h"
#include "engine/storage/KeyValueFile.h"

namespace engine {

namespace {

std::optional<KeyValueFile> gFile;

KeyValueFile& File() {
  if (!gFile) gFile.emplace(AppPaths::Persistent() / "settings");
  return *gFile;
}

}  // namespace

template <class T>
T SettingsStore::Get(std::string_view key, const std::type_identity_t<T>& absent) {
  // get_if gives null for a null pointer and for a value of another type alike, so one test covers
  // both: an int asked for as a float gives `absent`.
  const T* value = std::get_if<T>(Lookup(File().Values(), key));
  return value ? *value : absent;
}

template <class T>
void SettingsStore::Set(std::string_view key, const std::type_identity_t<T>& value) {
  File().Set(key, value);
}

template <>
bool SettingsStore::Get<bool>(std::string_view key, const bool& absent) {
  // `absent` becomes 1 or 0 on the way and so comes back unchanged.
  return Get<int32_t>(key, absent) == 1;
}

// For a text that may be nil with nothing stored.
template <>
Nullable<std::string> SettingsStore::Get<Nullable<std::string>>(std::string_view key,
                                                                const Nullable<std::string>& absent) {
  const auto* text = std::get_if<std::string>(Lookup(File().Values(), key));
  return text ? Nullable(*text) : absent;
}

template <>
void SettingsStore::Set<bool>(std::string_view key, const bool& value) {
  Set<int32_t>(key, value);
}

// A type without a line here or a specialisation above compiles at the caller but doesn't link.
template int32_t SettingsStore::Get<int32_t>(std::string_view, const int32_t&);
template float SettingsStore::Get<float>(std::string_view, const float&);
template std::string SettingsStore::Get<std::string>(std::string_view, const std::string&);
template void SettingsStore::Set<int32_t>(std::string_view, const int32_t&);
template void SettingsStore::Set<float>(std::string_view, const float&);
template void SettingsStore::Set<std::string>(std::string_view, const std::string&);

void SettingsStore::Remove(std::string_view key) {
  File().Remove(key);
}

void SettingsStore::Close() {
  gFile.reset();
}

}  // namespace engine
