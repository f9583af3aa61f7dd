/*
 * Checks the cipher against a fixed result and tries its key setup at the edges. Keys of unfit
 * length give -1, while malformed tokens and use without a key throw.
 */
#include "app/settings/ServiceKeys.h"
#include "engine/core/Error.h"
#include "engine/core/text/Base64.h"
#include "net/codec/AesCipher.h"
#include "net/codec/KRV.h"
#include "net/codec/SysUtil.h"

namespace game {
namespace {

// What tools/world/wire.py makes of the same key and serial.
TEST(KRV, EnciphersAsTheServersDo) {
  ASSERT_EQ(KRV::Krv_init(0, REGIONTYPE::CN), 0);
  std::string text = "sent to the server";
  // A view of the text itself, so both calls work in place and change text.
  std::span<uint8_t> data(reinterpret_cast<uint8_t*>(text.data()), text.size());
  KRV::Krv_encrypt(0x12345678, data);
  EXPECT_EQ(SysUtil::BytesToString(data), "EF41066020D137A19C7F0957AF035FD37913");
  // Decrypting takes the serial with its four bytes reversed: 0x12345678 becomes 0x78563412.
  KRV::Krv_decrypt(0x78563412, data);
  EXPECT_EQ(text, "sent to the server");
}

TEST(KrvCipher, TakesKeysOfAnyFitLength) {
  const std::string token_key = ServiceKeys::Get("token_key");
  auto set_key = [&](size_t length) {
    std::vector<uint8_t> token = AesCipher::Encrypt(std::vector<uint8_t>(length, 1), token_key);
    return KrvCipher().setKey(EncodeBase64(token));
  };
  EXPECT_EQ(set_key(0), -1);
  EXPECT_EQ(set_key(1), 0);
  EXPECT_EQ(set_key(256), 0);
  EXPECT_EQ(set_key(257), -1);
  EXPECT_THROW(KrvCipher().setKey("no base64!"), Error);
  // Valid Base64, but its three bytes don't fill an AES block.
  EXPECT_THROW(KrvCipher().setKey("AAAA"), Error);
  EXPECT_THROW(KrvCipher().Encrypt(1, {}), Error);
}

}  // namespace
}  // namespace game
