#pragma once

#include <string>

namespace game {

// The names of the levels. Those of game scenes begin with one of four numbers, by their kind.
class SceneDefine {
 public:
  static inline const std::string Scene_Login = "10630006";  // where the role is chosen
  static inline const std::string Scene_NewPlayer = "10610000";
  static inline const std::string Scene_Main = "1060";
  static inline const std::string Scene_FB = "1061";
  static inline const std::string Scene_Function = "1062";
  static inline const std::string Scene_Other = "1063";
  static inline const std::string Scene_Loading = "Empty";  // shown between two levels
  static inline const std::string Scene_Start = "Start";
  HIDDEN static inline const std::string kOpenWater = "10600006";  // all water, and without surface data
};

}  // namespace game
