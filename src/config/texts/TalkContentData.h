#pragma once

#include "config/RowMap.h"

namespace game {

// A line of a talk bubble.
class TalkContentItemData : public Object {
 public:
  int64_t COLUMN(ID);
  Nullable<std::string> COLUMN(Content);  // the id of a UI text
};

// What a unit says in its bubble: one of several lines.
class TalkContentData : public Object {
 public:
  int64_t COLUMN(ID);
  float COLUMN(LastTime);  // seconds that the bubble stays
  Nullable<std::string> SystemHint = Column("Content");
  RowMap<int64_t, TalkContentItemData> TalkContentItemDataList =
      ChildRows("talk_content_item", &TalkContentItemData::ID);

  // A random line; empty when there is none.
  std::string GetText() const;
  std::string GetTextByLua() const;

 private:
  OPEN_TO_SCRIPTS;

  const std::string& RandomLine() const;
};

}  // namespace game
