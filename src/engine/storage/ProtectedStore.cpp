/*
 * Holds the secrets in one map, read and decrypted on first use, and writes the whole map anew,
 * encrypted, after a change. The public methods reach the map through Secrets(), which does the
 * loading, and SaveSecrets writes out what it holds. The key lies in a separate file, and secrets
 * are handed to Log::Hide when they are loaded or set.
 */
#include "engine/storage/ProtectedStore.h"

#include "engine/core/Log.h"
#include "engine/core/Lookup.h"
#include "engine/storage/AppPaths.h"
#include "engine/storage/Encryption.h"
#include "engine/storage/Files.h"
#include "engine/storage/KeyValueFile.h"

namespace engine {

namespace {

std::optional<KeyValues> gSecrets;

std::filesystem::path SecretsPath() {
  return AppPaths::Persistent() / "secrets";
}

// Made by the first use on this device, and anew when it was damaged.
std::string EncryptionKey() {
  std::filesystem::path path = AppPaths::Persistent() / "secrets.key";
  std::optional<std::string> kept = ReadFile(path);
  // A key of any other length is replaced, and what was encrypted under the old one can't be
  // decrypted with the new.
  if (kept && kept->size() == Encryption::kKeySize) return *kept;
  std::string key = Encryption::MakeKey();
  ReplaceFile(path, key);
  return key;
}

KeyValues& Secrets() {
  if (gSecrets) return *gSecrets;
  // The map exists before the file is read, so after a failure later calls use it as it is and
  // don't try again until Close.
  gSecrets.emplace();
  try {
    if (std::optional<std::string> bytes = ReadFile(SecretsPath()))
      ReadKeyValues(Encryption::Decrypt(*bytes, EncryptionKey()), *gSecrets);
  } catch (const std::exception& error) {
    Log::Error(fmt::format("stored passwords can't be read: {}", error.what()));
  }
  for (const auto& [key, secret] : *gSecrets) Log::Hide(std::get<std::string>(secret));
  return *gSecrets;
}

bool SaveSecrets() {
  try {
    ReplaceFile(SecretsPath(), Encryption::Encrypt(WriteKeyValues(Secrets()), EncryptionKey()));
    return true;
  } catch (const std::exception& error) {
    Log::Error(fmt::format("passwords are not kept: {}", error.what()));
    return false;
  }
}

}  // namespace

std::string ProtectedStore::Get(std::string_view key) {
  const auto* secret = Lookup(Secrets(), key);
  return secret ? std::get<std::string>(*secret) : "";
}

bool ProtectedStore::Has(std::string_view key) {
  return Secrets().contains(key);
}

bool ProtectedStore::Set(std::string_view key, const std::string& secret) {
  Log::Hide(secret);
  Secrets().insert_or_assign(std::string(key), secret);
  return SaveSecrets();
}

void ProtectedStore::Remove(std::string_view key) {
  auto found = Secrets().find(key);
  // An unknown key changes nothing, which spares the encryption and the write.
  if (found == Secrets().end()) return;
  Secrets().erase(found);
  SaveSecrets();
}

void ProtectedStore::Close() {
  gSecrets.reset();
}

}  // namespace engine
