#include "engine/core/text/Text.h"
#include "features/character/FashionData.h"
#include "features/character/FashionPartData.h"
#include "features/character/dressing/Mounter.h"

namespace game {

constexpr int kFuzzedOutfit = 250;

// Parts 1 to 4, of which 2 and 3 hang on each other in a circle that doesn't lead back to 1.
static void AddFuzzedOutfit() {
  FashionData::mFashionDic.FindOrAdd(kFuzzedOutfit).subParts = {{1, 2, 3}, {4}};
  for (auto [id, child] : {std::pair{1, 2}, {2, 3}, {3, 2}, {4, 0}}) {
    FashionPartItem& part = FashionPartData::mFashionDic.FindOrAdd(id);
    part.subId = id;
    part.child = uint8_t(child);
  }
}

}  // namespace game

// Each line is another player's "tailor", and then his "jewelry".
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  using namespace game;
  AddFuzzedOutfit();
  Mounter::Ids worn, putOff;
  for (std::string_view line : Split({reinterpret_cast<const char*>(data), size}, '\n')) {
    std::string text(line);
    Mounter::Ids named = Mounter::ReadIds(text);
    Mounter::CutParts(kFuzzedOutfit, named, [](const std::string&, bool) {});
    Mounter::ChangeJewelry(worn, text, putOff);
    // He wears just what the text names.
    if (worn.IsThere() != named.IsThere() || !std::ranges::is_permutation(worn, named)) abort();
  }
  FashionData::mFashionDic.erase(kFuzzedOutfit);
  FashionPartData::mFashionDic.clear();
  return 0;
}
