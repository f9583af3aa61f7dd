#pragma once

#include <string>

#include "engine/core/Markers.h"

namespace engine {

// A text with a cursor, whose places are counted in characters. What lies between the cursor and the place
// where the selection began is selected.
class HIDDEN EditedText {
 public:
  const std::u32string& Characters() const { return mCharacters; }
  size_t Size() const { return mCharacters.size(); }
  size_t Cursor() const { return mCursor; }
  size_t Begin() const { return std::min(mCursor, mAnchor); }  // of the selection
  size_t End() const { return std::max(mCursor, mAnchor); }
  bool HasSelection() const { return mCursor != mAnchor; }
  std::u32string Selected() const { return mCharacters.substr(Begin(), End() - Begin()); }

  void Set(std::u32string characters);  // with the cursor at its end
  void MoveTo(size_t place, bool selects = false);
  void MoveBy(int step, bool selects);  // without selecting, it first only leaves the selection at that side
  void SelectAll();
  void Insert(char32_t character);  // in place of what is selected
  void Erase(int step);             // what is selected, or else the character before or behind the cursor

 private:
  std::u32string mCharacters;
  size_t mCursor = 0, mAnchor = 0;
};

}  // namespace engine
