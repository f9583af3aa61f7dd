#pragma once

#include <string>
#include "engine/scene/Component.h"

namespace game {

class InlineText;

// Listens to the links of the InlineText beside it and does nothing: a place for a patch while trying them.
class ClickTest : public Component {
 public:
  void OnCreated() override;
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  OPEN_TO_SCRIPTS;

  void OnHrefClick(const std::string& type, const std::string& content, const std::string& param);

  Ref<InlineText> mText;
};

}  // namespace game
