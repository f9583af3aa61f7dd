/*
 * Enciphers and deciphers byte arrays with OpenSSL's EVP functions. Encrypt draws a random vector,
 * puts it at the head of the result and has Run append the ciphertext; Decrypt takes the vector
 * from the head and gives Run the rest.
 */
#include "net/codec/AesCipher.h"

#include <openssl/evp.h>
#include <openssl/rand.h>

#include "engine/core/Error.h"

namespace game {

static constexpr size_t kBlock = 16;

// The key's length alone chooses the AES variant.
static const EVP_CIPHER* CipherFor(const std::string& key) {
  switch (key.size()) {
    case 16:
      return EVP_aes_128_cbc();
    case 24:
      return EVP_aes_192_cbc();
    case 32:
      return EVP_aes_256_cbc();
    default:
      throw Error("an AES key has 16, 24 or 32 bytes, not {}", key.size());
  }
}

// Appends `data`, enciphered or deciphered, to `result`.
static void Run(bool encrypt, const std::string& key, const uint8_t* vector, std::span<const uint8_t> data,
                std::vector<uint8_t>& result) {
  size_t before = result.size();
  // Padding adds 1 to 16 bytes, so one extra block is always enough: 20 bytes become 32, with room
  // for 36. The last resize cuts off what wasn't written.
  result.resize(before + data.size() + kBlock);
  uint8_t* out = result.data() + before;
  int written = 0, last = 0;
  // Frees the context on every way out, also when CipherFor throws.
  std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> context(EVP_CIPHER_CTX_new(),
                                                                          EVP_CIPHER_CTX_free);
  // The chain stops at the first step that fails. When deciphering, the final step checks the
  // padding, which is where a wrong key or a cut text usually shows.
  bool done = EVP_CipherInit_ex(context.get(), CipherFor(key), nullptr,
                                reinterpret_cast<const uint8_t*>(key.data()), vector, encrypt) &&
              EVP_CipherUpdate(context.get(), out, &written, data.data(), int(data.size())) &&
              EVP_CipherFinal_ex(context.get(), out + written, &last);
  if (!done) throw Error("{} bytes are no AES ciphertext of this key", data.size());
  result.resize(before + written + last);
}

std::vector<uint8_t> AesCipher::Encrypt(std::span<const uint8_t> plain, const std::string& key) {
  std::vector<uint8_t> cipher(kBlock);
  if (RAND_bytes(cipher.data(), kBlock) != 1) throw Error("no random numbers for a cipher");
  std::array<uint8_t, kBlock> vector;
  // Run needs its own copy of the vector, as it resizes `cipher` and may move the bytes a pointer
  // into it would refer to.
  std::copy_n(cipher.begin(), kBlock, vector.begin());
  Run(true, key, vector.data(), plain, cipher);
  return cipher;
}

std::vector<uint8_t> AesCipher::Decrypt(std::span<const uint8_t> cipher, const std::string& key) {
  if (cipher.size() < kBlock)
    throw Error("an AES ciphertext of {} bytes has no room for its vector", cipher.size());
  std::vector<uint8_t> plain;
  Run(false, key, cipher.data(), cipher.subspan(kBlock), plain);
  return plain;
}

}  // namespace game
