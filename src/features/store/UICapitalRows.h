#pragma once

#include "config/RowMap.h"

namespace game {

// A tab of a panel: its texts, and the row of currencies that it shows.
class TabPanelData : public Object {
 public:
  int COLUMN(ID);
  Nullable<std::string> UIStringPanelName = Column("panelNameOfUIString");
  Nullable<std::string> COLUMN(panelHelpInfoOfUiString);
  Nullable<std::string> COLUMN(FunctionalSpecifications);
  int COLUMN(tabcapitalID);
};

// A panel with a bar of currencies.
class CapitalData : public Object {
 public:
  bool open = Column("Open");
  int COLUMN(Default);  // the tab shown first
  Nullable<RowMap<int, TabPanelData>> tabcapitalIDs = ChildRows("Tab", &TabPanelData::ID);
};

// The currencies of tabs, and the shop page that sells them.
class TabCapitalData : public Object {
 public:
  int COLUMN(ID);
  Nullable<std::string> type = Column("Type");
  int COLUMN(ShoplinkId);
};

class CapitalItem : public Object {
 public:
  int ID = 0;
  int CapitalType = 0;  // the ID as well
  int64_t COLUMN(CapitalId);
};

}  // namespace game
