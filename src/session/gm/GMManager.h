#pragma once

#include "engine/input/KeyCode.h"
#include "engine/scene/Component.h"

namespace game {

class VarList;

// What game masters and players on the white list may do beyond others, and the keys of the controls.
class GMManager : public Component {
 public:
  enum class HideUIMode { ShowAll = 0, HideAll = 1, ShowHUD = 2 };
  enum class CameraMode { Normal = 0, Role = 1, Camera = 2 };

  static inline Ref<GMManager> Instance;

  HideUIMode curHideUIMode = HideUIMode::ShowAll;
  CameraMode cameraMode = CameraMode::Normal;  // scripts set it

  // Set from the key table's rows with these names.
  KeyCode Attack = KeyCode::None;
  KeyCode Skill1 = KeyCode::None;
  KeyCode Skill2 = KeyCode::None;
  KeyCode Skill3 = KeyCode::None;
  KeyCode Skill4 = KeyCode::None;
  KeyCode Skill11 = KeyCode::None;
  KeyCode Jump = KeyCode::None;
  KeyCode Skill6 = KeyCode::None;
  KeyCode LockChange = KeyCode::None;
  KeyCode MiniMapPanel = KeyCode::None;
  KeyCode BtnResetCamera = KeyCode::None;
  KeyCode Trick = KeyCode::None;

  KeyCode gmPanelKeyCode = KeyCode::F1;
  KeyCode invisibleUIKeyCode = KeyCode::F2;
  KeyCode changeCameraModeKeyCode = KeyCode::F3;

  // Only scripts grant these two.
  READABLE bool GMAccess() const;
  void SetGMAccess(bool value);
  READABLE bool InWhiteList() const;
  void SetInWhiteList(bool value);
  static bool IsGMOrWhiteList();
  void SetGMAccess(VarList& args);  // the server's message takes both away, whatever it says
  void RegisterEvent();
  void UnRegisterEvent();
  void Reset();

  void SetKeyCode();  // ends with an Error at a key that the table doesn't give
  void SetSingleKey(KeyCode& keyCode, const std::string& keyName);
  std::string GetVarName(const KeyCode& key) const;  // of one of the key fields above

  // Hides the panels, but not the GM panel.
  void SwitchNextUIMode();
  void SetUIRootVisible(HideUIMode mode);
  void SetGMPanelLayer(int layer);
  void SetGraphicRaycaster(bool active);  // whether the panels take touches

  void OnCreated() override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  bool gmAccess = false;
  bool inWhiteList = false;
};

}  // namespace game
