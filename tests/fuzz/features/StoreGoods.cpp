/*
 * Reads a goods list from one message made of the input, then prices what remains of each entry
 * and reads its gift text.
 */
#include "features/store/panel/GoodsList.h"
#include "fuzz/driver/FuzzBytes.h"

// The server's list of goods, custom message 450.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  using namespace game;
  Own<VarList> message = FuzzBytes{{data, size}}.TakeMessage(450);
  for (const Own<StoreGoodsItemData>& goods : GoodsList::Read(*message).goods) {
    goods->PriceOf(goods->Remaining());
    ReadGiftItems(goods->itemStr);
  }
  return 0;
}
