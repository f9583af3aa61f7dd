#include "ui/widgets/help/HttpGetIma.h"

// The picture of a notice.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  game::HttpGetIma::ReadPicture({reinterpret_cast<const char*>(data), size});
  return 0;
}
