#pragma once

#include "config/Column.h"
#include "features/dungeons/copies/CopyItem.h"

namespace game {

// A level's id, without its last three digits, is that of its chapter.
inline constexpr int kLevelIdsOfChapter = 1000;
HIDDEN constexpr int64_t ChapterOfLevel(int64_t level) {
  return level / kLevelIdsOfChapter * kLevelIdsOfChapter;
}

// A main chapter.
class ChapterItem : public Object {
 public:
  int64_t Id = Column("ID");
  Nullable<std::string> COLUMN(Name);
  Nullable<std::string> COLUMN(NextLevel);  // the chapters that open after it, joined by ","
  int COLUMN(SoundId);
  int COLUMN(TotalStar);
  int COLUMN(Star1);  // the stars that its chests take
  int COLUMN(Star2);
  int COLUMN(Star3);
  Nullable<std::string> COLUMN(DropItems);
  Nullable<std::string> COLUMN(DropItem1);
  Nullable<std::string> COLUMN(DropItem2);
  Nullable<std::string> COLUMN(DropItem3);
  Nullable<std::string> COLUMN(SpecialRewardItem);
  Nullable<std::string> COLUMN(LockDecs);
  Nullable<std::string> COLUMN(IconPath);
};

// A copy that the role has passed.
class SeverCopyItem : public Object {
 public:
  int64_t copyId = 0;
  int64_t bestTime = 0;
  int copyStar = 0;  // a decimal digit for each condition
};

// Which of a chapter's star chests the role has taken: those that aren't 0.
class ChestItem : public Object {
 public:
  int64_t copyId = 0;  // the chapter
  int chest1 = 0, chest2 = 0, chest3 = 0;
};

// A level on a chapter's page.
class CopyData : public Object {
 public:
  int index = 0;        // its number within the chapter
  int kind = 0;         // the chapter
  bool hasData = true;  // it is passed
  int stars = 0;
  Own<CopyItem> conf;
  int passIdx = 0;       // how many of the chapter's levels are passed
  int newIdx = 0;        // its position while it can be entered and isn't passed; else -1
  bool lvLimit = false;  // the chapter's first that the role is too low for
  bool open = true;
  bool lastLevel = false;
  int64_t sortIndex = 0;  // the panel's, for effects
};

// A chapter's page.
class CopyKindItemData : public Object {
 public:
  std::vector<Own<CopyData>> arr;
  int64_t kind = 0;  // the chapter
};

// What a chapter's card shows.
class OneKindItem : public Object {
 public:
  int index = 0;  // from 1
  Own<ChapterItem> conf;
  int currentMaxMainChapter = 0;
  Own<ChestItem> mChestTab;
  int allStar = 0;
  int chest1 = 0, chest2 = 0, chest3 = 0;
  bool open = false;  // the map is unfolded after it
};

// An entry of a reward's text.
class CopyRewardItem : public Object {
 public:
  Nullable<std::string> sprName;  // the item's id
  Nullable<std::string> count;
  Nullable<std::string> band;  // "1": bound
};

}  // namespace game
