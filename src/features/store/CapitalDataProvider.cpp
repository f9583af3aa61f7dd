#include "features/store/CapitalDataProvider.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

const std::vector<CapitalDataProvider::TagCapitalRow>& CapitalDataProvider::GetCapitalList() {
  NOT_BUILT_YET();
}

std::string CapitalDataProvider::GetCapitalName(int) {
  NOT_BUILT_YET();
}

}  // namespace game
