#pragma once

#include "config/Column.h"

namespace game {

enum GUILayerDepth : int { GLD_FIXED = 0, GLD_POPUP = 1, GLD_TOP = 2 };

// How a panel comes up.
enum GUIPopEnum : int {
  Enum_None = 0,
  Enum_Scale = 1,
  Enum_L2R = 2,
  Enum_R2L = 3,
  Enum_T2B = 4,
  Enum_B2T = 5
};

// How a panel is shown, and when it is closed. A flag that is a number counts when it is 1.
class PanelData : public Object {
 public:
  int layer = Column("Layer");       // a GUILayerDepth
  int index = Column("DepthIndex");  // within the layer
  int order = Column("SortingOrder");
  uint8_t useLua = Column("UseLua");  // 0: its own class; 1: a script; else both
  bool unique = Column("Unique").Is(1);
  int popType = Column("PopType");  // a GUIPopEnum
  bool closeWhenSwitchScene = Column("CloseWhenSwitchScene").Or(1).Is(1);
  int COLUMN(ShowClear);             // showing it clears the screen
  int COLUMN(HideRestore);           // hiding it restores the screen, unless another panel keeps it clear
  int COLUMN(Fixed);                 // it never moves away
  bool COLUMN(suitpx).Is(1);         // has a variant for screens with a notch
  bool COLUMN(suitipad).Is(1);       // and one for tablets
  int COLUMN(ScreeningDestruction);  // outlasts the arena's closing of all panels
  bool cgClose = Column("CGClose").Or(1).Is(1);     // before a quest's cutscene
  int COLUMN(limitLevel);                           // the role's, to open it
  bool COLUMN(DisConnectClose).Initially(1).Is(1);  // when a scene is entered after a reconnect
  bool COLUMN(Cache).Initially(true);               // its asset stays loaded
  uint8_t COLUMN(EscClose);
  uint8_t COLUMN(AsyncLoad);
  bool COLUMN(IsLan).Is(1);       // has a variant for each language
  uint16_t COLUMN(ID);            // see UIPanelIDDefine
  bool COLUMN(OpenCallGC).Is(1);  // showing it frees unused assets
};

// A tab of a panel.
class SubNode : public Object {
 public:
  int COLUMN(tab);
  std::string titlename = Column("panelNameOfUIString");
};

}  // namespace game
