/*
 * Describes nested categories, where an outer row gathers its child elements into a dictionary by
 * their ID.
 */
#pragma once

#include "config/RowMap.h"

namespace game {

// The categories of the game's help, from the innermost out.
class MinTypeItem : public Object {
 public:
  int COLUMN(ID);
  int COLUMN(MinType);
  Nullable<std::string> COLUMN(Title);
};

class SubTypeItem : public Object {
 public:
  int COLUMN(ID);
  int COLUMN(SubType);
  Nullable<std::string> COLUMN(Title);
  // Each row has a dictionary of its own, so a minType's ID has to be unique only within its
  // subType.
  Nullable<RowMap<int, MinTypeItem>> mMinTypeItemDic = ChildRows("minType", &MinTypeItem::ID);
};

class BigTypeItem : public Object {
 public:
  int COLUMN(ID);
  int COLUMN(Type);
  Nullable<std::string> COLUMN(Title);
  Nullable<RowMap<int, SubTypeItem>> mSubTypeItemDic = ChildRows("subType", &SubTypeItem::ID);
};

}  // namespace game
