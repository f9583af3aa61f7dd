/*
 * Keeps what the kinds of chat rows share: the line, the tool that measures its text, whether the
 * row is in view, and the passing on of taps. A list calls ShowIn to bind the row to a cell, and
 * showOff when the cell lets go of it. Taps go to the cell's callbacks, and a tapped link is also
 * announced as an event.
 */
#include "features/social/chat/items/ChatInItem.h"

#include "app/events/RaiseEvent.h"
#include "engine/scene/SceneObject.h"
#include "ui/lists/slots/CustomGrid.h"
#include "ui/richtext/InlineText.h"

namespace game {

ChatInItem::ChatInItem(const Own<ChatBaseItemInfo>& line, InlineText& measure)
    : textitem(line), inl(&measure) {}

// Derived rows fill content while they are built; ChatCommonInItem leaves it empty and answers
// with the line's text instead.
std::optional<std::string> ChatInItem::GetTextContentValue() const {
  PATCHABLE(this);
  return content;
}

int ChatInItem::GetTextIndentValue() const {
  PATCHABLE(this);
  return textitem->textIndent;
}

void ChatInItem::showOn() {
  PATCHABLE(this);
  isShow = true;
}

void ChatInItem::showOff() {
  PATCHABLE(this);
  isShow = false;
  // The delegate is emptied before it runs, so each reset is called once, and one that is set
  // during the call is kept.
  std::exchange(resetFunc, {})();
}

void ChatInItem::setPos(const Vector3& position) {
  PATCHABLE(this, position);
  pos = position;
}

void ChatInItem::onClickLink(const std::string& type, const std::string& linkContent,
                             const std::string& param) {
  PATCHABLE(this, type, linkContent, param);
  onClickLinkCallBack(type, linkContent, param);
  // The three parts travel as one string, such as "type&content&param".
  RaiseEvent("MSG_TextHrefClick", fmt::format("{}&{}&{}", type, linkContent, param));
}

void ChatInItem::onClickBlankText(const Vector3& position) {
  PATCHABLE(this, position);
  onClickTextCallBack(position);
}

void ChatInItem::destroy() {
  PATCHABLE(this);
}

void ChatInItem::ShowIn(CustomGrid& grid, SceneObject& cell, int slot, int row, int realIndex) {
  Own<CustomGridData> data = Make<CustomGridData>();
  data->Name = std::to_string(row);
  data->AppendData = Own<Object>(this);
  // The row counts as shown before the grid updates the cell. The position is read after that
  // update, so it includes a move made by it.
  showOn();
  grid.UpdataGridItem(slot, realIndex, data);
  setPos(cell.GetTransform().LocalPosition());
}

Vector2 ChatInItem::Measure(const std::string& text, const Vector2& limit) const {
  return {inl->TextPreferreWidthSuit(0, limit.x, limit.y, text),
          inl->TextPreferreHeighSuit(0, limit.x, limit.y, text)};
}

}  // namespace game
