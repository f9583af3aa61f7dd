#pragma once

#include "ui/richtext/InlineTextBase.h"

namespace game {

class CustomGridItem;
struct InlineTag;

// A text with pictures and links, written as the tags of InlineTag.h. The InlineManager above it draws the
// pictures; without one they stay as they are written, and links show their bare content.
class UNPATCHABLE InlineText : public InlineTextBase {
 public:
  class HrefInfo : public InlineLink {};  // for scripts to make one

  // For who hides it otherwise than by deactivating it: its pictures come and go.
  void ShowGameObi();
  void DisableObj();

  void OnFirstFrame() override;
  void OnEnabled() override;
  void OnFrame() override;
  void OnMoved() override;
  void OnDisabled() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void WriteOutput() override;
  HIDDEN void WriteLink(const InlineTag& tag);
  HIDDEN bool WritePicture(int atlas, const std::string& tag);
  HIDDEN void OnPicturesPlaced() override;
  HIDDEN std::string PictureName() const override;

  Ref<CustomGridItem> mGridItem;  // the cell that it is in, if any
};

}  // namespace game
