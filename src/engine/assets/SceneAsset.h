#pragma once

#include <memory>

#include "engine/assets/Asset.h"

namespace engine {

class ObjectTree;

// A scene as it is authored.
class SceneAsset : public Asset {
 public:
  HIDDEN explicit SceneAsset(std::shared_ptr<const ObjectTree> tree);

  HIDDEN const std::shared_ptr<const ObjectTree> tree;
};

}  // namespace engine
