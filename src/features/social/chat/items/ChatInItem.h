#pragma once

#include "app/events/Callbacks.h"
#include "features/social/chat/ChatBaseItemInfo.h"

namespace engine {
class SceneObject;
}

namespace game {

class CustomGrid;
class InlineText;

// A line as a list shows it: its text, its measures and its taps. A scripted cell asks it while it is in
// view.
class ChatInItem : public Object {
 public:
  Own<ChatBaseItemInfo> textitem;
  Ref<InlineText> inl;  // measures
  bool isShow = false;
  Vector3 pos{0};                     // of its cell
  VoidDelegate frushFunc, resetFunc;  // the cell's
  bool changed = true;
  std::string content;
  float textbgheight = 0;
  Delegate<void(const Vector3& pos)> onClickTextCallBack;
  Delegate<void(const std::string& type, const std::string& content, const std::string& param)>
      onClickLinkCallBack;

  virtual std::optional<std::string> GetTextContentValue() const;
  virtual int GetTextIndentValue() const;
  virtual float GetItemRealHight() const = 0;
  void showOn();
  virtual void showOff();
  void setPos(const Vector3& position);
  virtual void onClickLink(const std::string& type, const std::string& linkContent, const std::string& param);
  void onClickBlankText(const Vector3& position);
  virtual void destroy();

  // Gives itself, as the `row`th of its list, to the cell of a slot.
  HIDDEN void ShowIn(CustomGrid& grid, SceneObject& cell, int slot, int row, int realIndex);

 protected:
  OPEN_TO_SCRIPTS;

  HIDDEN ChatInItem(const Own<ChatBaseItemInfo>& line, InlineText& measure);
  // The width is that of one line.
  HIDDEN Vector2 Measure(const std::string& text, const Vector2& limit) const;
};

}  // namespace game
