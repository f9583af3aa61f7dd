/*
 * Wraps OpenSSL's digest calls: construction starts an MD5, Add feeds it any number of pieces, and
 * Finish turns the result into text. The static functions run that sequence over a string or a
 * file, or check digests as text.
 */
#include "engine/storage/Md5.h"

#include <openssl/evp.h>

#include <fstream>

#include "engine/core/text/Text.h"

namespace engine {

static constexpr size_t kDigestBytes = 16;

std::string Md5::Of(std::string_view bytes) {
  Md5 md5;
  md5.Add(bytes);
  return md5.Finish();
}

std::string Md5::OfFile(const std::string& path) {
  std::ifstream file(path, std::ios::binary);
  if (!file) return "";
  Md5 md5;
  std::vector<char> block(1 << 16);
  // The last block is usually short: read fails then, but gcount still tells how many bytes came,
  // and they have to be added.
  while (file.read(block.data(), block.size()), file.gcount() > 0)
    md5.Add({block.data(), size_t(file.gcount())});
  return file.eof() ? md5.Finish() : "";
}

bool Md5::IsDigest(std::string_view text) {
  return text.size() == 2 * kDigestBytes && text.find_first_not_of("0123456789abcdefABCDEF") == text.npos;
}

// Only the text is lowered, so the digest must be in lower case, as Finish gives it.
bool Md5::Same(std::string_view digest, std::string_view text) {
  return !digest.empty() && digest == LowerCase(std::string(text));
}

Md5::Md5() : mContext(EVP_MD_CTX_new(), EVP_MD_CTX_free) {
  EVP_DigestInit_ex(mContext.get(), EVP_md5(), nullptr);
}

void Md5::Add(std::string_view bytes) {
  EVP_DigestUpdate(mContext.get(), bytes.data(), bytes.size());
}

std::string Md5::Finish() {
  std::array<uint8_t, kDigestBytes> digest{};
  EVP_DigestFinal_ex(mContext.get(), digest.data(), nullptr);
  return fmt::format("{:02x}", fmt::join(digest, ""));
}

}  // namespace engine
