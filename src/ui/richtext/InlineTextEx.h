#pragma once

#include "ui/richtext/InlineTextBase.h"

namespace game {

// A text whose links are anchors, <a href=address>text</a>, of the type "URL". It has no pictures.
class UNPATCHABLE InlineTextEx : public InlineTextBase {
 public:
  class HrefInfo : public InlineLink {};  // for scripts to make one

  void OnFrame() override { FollowPlace(); }

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void WriteOutput() override;
  HIDDEN std::string PictureName() const override { return "表情"; }
};

}  // namespace game
