/*
 * Encrypts and decrypts whole strings with OpenSSL. The result of Encrypt is the nonce, the tag
 * and the encrypted text in a row, 28 bytes more than the text, and Decrypt takes it apart in the
 * same order. Both set up a cipher with Start and send the text through Run.
 */
#include "engine/storage/Encryption.h"

#include <openssl/evp.h>
#include <openssl/rand.h>

#include "engine/core/Error.h"

namespace engine {

namespace {

// Both sizes are part of the stored layout; with others, data encrypted before can't be read.
constexpr size_t kNonceSize = 12;
constexpr size_t kTagSize = 16;

using Cipher = std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)>;

unsigned char* Bytes(std::string& text) {
  return reinterpret_cast<unsigned char*>(text.data());
}
const unsigned char* Bytes(std::string_view text) {
  return reinterpret_cast<const unsigned char*>(text.data());
}

std::string RandomBytes(size_t size) {
  std::string bytes(size, '\0');
  if (RAND_bytes(Bytes(bytes), int(size)) != 1) throw Error("no random numbers");
  return bytes;
}

Cipher Start(bool encrypt, std::string_view key, std::string_view nonce) {
  // OpenSSL takes only a pointer and reads 32 bytes from it, so a shorter key would make it read
  // past the end.
  if (key.size() != Encryption::kKeySize) throw Error("the encryption key is damaged");
  Cipher cipher(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
  if (EVP_CipherInit_ex(cipher.get(), EVP_aes_256_gcm(), nullptr, Bytes(key), Bytes(nonce), encrypt) != 1)
    throw Error("encryption is not available");
  return cipher;
}

// The text in the other form; empty when its end is refused.
std::optional<std::string> Run(const Cipher& cipher, std::string_view text) {
  // GCM gives as many bytes as it gets, so the result needs no room for padding. When decrypting,
  // the final call compares the tag; if it doesn't match, the bytes produced so far are dropped.
  std::string result(text.size(), '\0');
  int size = 0;
  int rest = 0;
  if (EVP_CipherUpdate(cipher.get(), Bytes(result), &size, Bytes(text), int(text.size())) != 1 ||
      EVP_CipherFinal_ex(cipher.get(), Bytes(result) + size, &rest) != 1)
    return std::nullopt;
  return result;
}

}  // namespace

std::string Encryption::MakeKey() {
  return RandomBytes(kKeySize);
}

std::string Encryption::Encrypt(std::string_view text, std::string_view key) {
  // GCM must not use a nonce twice with one key, so each call draws a new one. The same text
  // therefore gives different bytes each time.
  std::string nonce = RandomBytes(kNonceSize);
  Cipher cipher = Start(true, key, nonce);
  std::optional<std::string> encrypted = Run(cipher, text);
  // The tag covers the whole text and can be fetched only after Run has finished.
  std::string tag(kTagSize, '\0');
  if (!encrypted || EVP_CIPHER_CTX_ctrl(cipher.get(), EVP_CTRL_GCM_GET_TAG, kTagSize, tag.data()) != 1)
    throw Error("encryption failed");
  return nonce + tag + *encrypted;
}

std::string Encryption::Decrypt(std::string_view bytes, std::string_view key) {
  // Exactly 28 bytes are still valid: they are an empty text.
  if (bytes.size() < kNonceSize + kTagSize) throw Error("encrypted data is cut short");
  Cipher cipher = Start(false, key, bytes.substr(0, kNonceSize));
  std::string tag(bytes.substr(kNonceSize, kTagSize));
  // Has to be set before Run, whose final call checks against it.
  EVP_CIPHER_CTX_ctrl(cipher.get(), EVP_CTRL_GCM_SET_TAG, kTagSize, tag.data());
  std::optional<std::string> text = Run(cipher, bytes.substr(kNonceSize + kTagSize));
  if (!text) throw Error("encrypted data is damaged or of another key");
  return *text;
}

}  // namespace engine
