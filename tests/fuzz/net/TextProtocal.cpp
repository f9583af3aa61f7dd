/*
 * Decodes the input, encodes the values and decodes that line again, which must succeed and give
 * equal values. An input that is refused at first is no failure.
 */
#include "net/socket/TextProtocal.h"

#include "net/values/VarList.h"

// A line, and the line that its values make.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  using namespace game;
  VarList list, again;
  if (!TextProtocal::DeocdeMessage(std::string(data, data + size), list)) return 0;
  std::string line;
  if (!TextProtocal::EncodeMessage(list, line) || !TextProtocal::DeocdeMessage(line, again)) __builtin_trap();
  if (again.GetCount() != list.GetCount()) __builtin_trap();
  // The values are compared, not the lines, since the new line may be written differently.
  for (int i = 0; i < list.GetCount(); ++i)
    if (again.GetString(i) != list.GetString(i) || again.GetDouble(i) != list.GetDouble(i)) __builtin_trap();
  return 0;
}
