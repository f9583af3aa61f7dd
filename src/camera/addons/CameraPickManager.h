#pragma once

namespace game {

class IUnitObject;

// The units that are hidden because they are too near to the game camera.
class CameraPickManager {
 public:
  static inline std::unordered_map<int, Ref<IUnitObject>> sUnitRefObjDic;  // by instance number

  static void OnEnter(int objID, IUnitObject* obj);
  static void OnExit(int objID);
  static void Clear();
};

}  // namespace game
