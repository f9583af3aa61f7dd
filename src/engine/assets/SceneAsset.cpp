/*
 * Holds a share of an authored tree, which is read-only through it.
 */
#include "engine/assets/SceneAsset.h"

namespace engine {

SceneAsset::SceneAsset(std::shared_ptr<const ObjectTree> authored) : tree(std::move(authored)) {}

}  // namespace engine
