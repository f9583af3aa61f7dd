/*
 * Computes MD5 digests with OpenSSL and writes them as hexadecimal text, and passes the parsing of
 * numbers on to GameTools. Texts are digested in one go, files block by block, so that a large
 * file needn't fit in memory.
 */
#include "net/codec/SysUtil.h"

#include <openssl/evp.h>

#include <fstream>

#include "app/tools/GameTools.h"
#include "engine/core/Absent.h"

namespace game {

std::string SysUtil::BytesToString(std::span<const uint8_t> bytes) {
  // Two digits for each byte, so 0x0A gives "0A" and a digest has 32 characters.
  return fmt::format("{:02X}", fmt::join(bytes, ""));
}

std::array<uint8_t, 16> SysUtil::Md5(std::span<const uint8_t> bytes) {
  std::array<uint8_t, 16> digest{};
  EVP_Digest(bytes.data(), bytes.size(), digest.data(), nullptr, EVP_md5(), nullptr);
  return digest;
}

std::string SysUtil::GetMD5String(const std::string& text) {
  return BytesToString(Md5({reinterpret_cast<const uint8_t*>(text.data()), text.size()}));
}

std::string SysUtil::GetMD5Str(const std::string& text) {
  // An absent text gives an empty result, while a present one is digested even when it has no
  // characters.
  return IsAbsent(text) ? "" : GetMD5String(text);
}

std::string SysUtil::GetMD5File(const std::string& path) {
  std::ifstream file(path, std::ios::binary);
  std::unique_ptr<EVP_MD_CTX, decltype(&EVP_MD_CTX_free)> context(EVP_MD_CTX_new(), EVP_MD_CTX_free);
  EVP_DigestInit_ex(context.get(), EVP_md5(), nullptr);
  std::vector<char> block(1 << 16);
  // Tests the count, as the last, shorter block fails the read yet has bytes: 70000 bytes come as
  // 65536 and 4464.
  while (file.read(block.data(), block.size()), file.gcount() > 0)
    EVP_DigestUpdate(context.get(), block.data(), file.gcount());
  // A file that didn't open or failed midway never reaches its end; an empty one does.
  if (!file.eof()) return "";
  std::array<uint8_t, 16> digest;
  EVP_DigestFinal_ex(context.get(), digest.data(), nullptr);
  return BytesToString(digest);
}

int32_t SysUtil::StringToInt(const std::string& text) {
  return GameTools::IntParse(text);
}

int64_t SysUtil::StringToLong(const std::string& text) {
  return GameTools::LongParse(text);
}

float SysUtil::StringToFloat(const std::string& text) {
  return GameTools::FloatParse(text);
}

double SysUtil::StringToDouble(const std::string& text) {
  return GameTools::DoubleParse(text);
}

}  // namespace game
