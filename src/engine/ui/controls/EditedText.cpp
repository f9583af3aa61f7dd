/*
 * Changes the characters together with the cursor and the anchor, so that both stay within the
 * text; erasing without a selection first selects one character.
 */
#include "engine/ui/controls/EditedText.h"

namespace engine {

void EditedText::Set(std::u32string characters) {
  mCharacters = std::move(characters);
  MoveTo(Size());
}

void EditedText::MoveTo(size_t place, bool selects) {
  mCursor = std::min(place, Size());
  if (!selects) mAnchor = mCursor;
}

void EditedText::MoveBy(int step, bool selects) {
  if (HasSelection() && !selects) return MoveTo(step < 0 ? Begin() : End());
  // size_t(-1) wraps around, so 3 becomes 2. From 0 it would become a huge place, which MoveTo
  // would cut to the end of the text.
  if (step > 0 || mCursor > 0) MoveTo(mCursor + size_t(step), selects);
}

void EditedText::SelectAll() {
  mAnchor = 0;
  mCursor = Size();
}

void EditedText::Insert(char32_t character) {
  if (HasSelection()) Erase(0);
  mCharacters.insert(mCursor, 1, character);
  MoveTo(mCursor + 1);
}

void EditedText::Erase(int step) {
  if (!HasSelection()) MoveBy(step, true);
  const size_t begin = Begin();
  mCharacters.erase(begin, End() - begin);
  MoveTo(begin);
}

}  // namespace engine
