/*
 * Defines ModifySortIndex, the one operation of the component that holds order_in_layer.
 */
#include "ui/SortingLayer.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void SortingLayer::ModifySortIndex(int) {
  NOT_BUILT_YET();
}

}  // namespace game
