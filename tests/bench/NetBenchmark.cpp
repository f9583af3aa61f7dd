/*
 * Times the client's cipher on 64 KiB and, beside it, OpenSSL's RC4 on a payload of the same size,
 * both reported as bytes per second.
 */
#include <benchmark/benchmark.h>

#define OPENSSL_SUPPRESS_DEPRECATED
#include <openssl/rc4.h>

#include "net/codec/KRV.h"

namespace game {
namespace {

constexpr size_t kPayload = 64 << 10;

void CipherOf64KiB(benchmark::State& state) {
  KRV::Krv_init(0, REGIONTYPE::CN);
  std::vector<uint8_t> payload(kPayload);
  for (auto _ : state) KRV::Krv_encrypt(12345, payload);
  state.SetBytesProcessed(state.iterations() * kPayload);
}
BENCHMARK(CipherOf64KiB);

void OpenSslRc4Of64KiB(benchmark::State& state) {
  const uint8_t secret[40] = {1, 2, 3};
  std::vector<uint8_t> payload(kPayload);
  for (auto _ : state) {
    // RC4 changes its key state as it runs, so each pass sets the key up again, and that cost is
    // part of the result.
    RC4_KEY key;
    RC4_set_key(&key, sizeof(secret), secret);
    RC4(&key, payload.size(), payload.data(), payload.data());
  }
  state.SetBytesProcessed(state.iterations() * kPayload);
}
BENCHMARK(OpenSslRc4Of64KiB);

}  // namespace
}  // namespace game
