#pragma once

#include "config/RowMap.h"

namespace game {

// A tab of a panel: its texts, and the row of currencies that it shows.
class TabPanelData : public Object {
 public:
  int COLUMN(ID);
  std::string UIStringPanelName = Column("panelNameOfUIString");
  std::string COLUMN(panelHelpInfoOfUiString);
  std::string COLUMN(FunctionalSpecifications);
  int COLUMN(tabcapitalID);
};

// A panel with a bar of currencies.
class CapitalData : public Object {
 public:
  bool open = Column("Open");
  int COLUMN(Default);  // the tab shown first
  RowMap<int, TabPanelData> tabcapitalIDs = ChildRows("Tab", &TabPanelData::ID);
};

// The currencies of tabs, and the shop page that sells them.
class TabCapitalData : public Object {
 public:
  int COLUMN(ID);
  std::string type = Column("Type");
  int COLUMN(ShoplinkId);
};

class CapitalItem : public Object {
 public:
  int COLUMN(ID);
  int CapitalType = Column("ID");
  int64_t COLUMN(CapitalId);
};

}  // namespace game
