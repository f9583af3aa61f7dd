#pragma once

#include "engine/scene/Component.h"

namespace game {

// Fetches the documents of the web configuration and reads them into the global settings.
class WebStreamManager : public Component {
 public:
  static inline Ref<WebStreamManager> Instance;

  // Config.json and Res.json. A key that a document lacks is logged and leaves its setting as it is.
  void ParseBaseConfig(const std::string& json);
  void ParseResConfig(const std::string& json);

  void OnCreated() override;
};

}  // namespace game
