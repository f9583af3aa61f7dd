/*
 * Keeps the game master and white list flags, the keys of the controls, and which parts of the UI
 * show. GMData calls SetKeyCode after reading its file, and that fills the fields listed in
 * kKeyFields. SwitchNextUIMode steps through the modes; SetUIRootVisible applies one to the
 * camera, the GM panel and the other panels' touch handling, provided that one of the two flags is
 * set. OnCreated must have run before the static check, which goes through Instance.
 */
#include "session/gm/GMManager.h"

#include "app/helpers/EnumUtils.h"
#include "app/log/LogManager.h"
#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/GraphicRaycaster.h"
#include "net/messages/CustomHeader.h"
#include "session/gm/GMData.h"
#include "session/hubs/CustomSystem.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/IView.h"

namespace game {

namespace {

// The field's name doubles as the row's name in keycode_config, so renaming a field breaks its
// lookup.
#define KEY(field) \
  { &GMManager::field, #field }
// SetKeyCode goes by this table, so a control that isn't listed here keeps the key it has.
constexpr std::pair<KeyCode GMManager::*, const char*> kKeyFields[] = {
    KEY(Attack), KEY(Skill1), KEY(Skill2),     KEY(Skill3),       KEY(Skill4),         KEY(Skill11),
    KEY(Jump),   KEY(Skill6), KEY(LockChange), KEY(MiniMapPanel), KEY(BtnResetCamera), KEY(Trick)};
#undef KEY

}  // namespace

void GMManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void GMManager::OnDestroyed() {
  PATCHABLE(this);
  UnRegisterEvent();
}

bool GMManager::GMAccess() const {
  PATCHABLE(this);
  return gmAccess;
}

void GMManager::SetGMAccess(bool value) {
  PATCHABLE(this, value);
  gmAccess = value;
}

bool GMManager::InWhiteList() const {
  PATCHABLE(this);
  return inWhiteList;
}

void GMManager::SetInWhiteList(bool value) {
  PATCHABLE(this, value);
  inWhiteList = value;
}

bool GMManager::IsGMOrWhiteList() {
  PATCHABLE();
  return Instance->GMAccess() || Instance->InWhiteList();
}

void GMManager::SetGMAccess(VarList& args) {
  PATCHABLE(this, args);
  LogManager::Log("==================>>>>>>>  SetGMAccess    ", false);
  LogManager::Log("==================>>>>>>>  SetWhiteList    ", false);
  SetGMAccess(false);
  SetInWhiteList(false);
}

void GMManager::RegisterEvent() {
  PATCHABLE(this);
  // SetGMAccess is overloaded; the delegate's signature picks the one that takes a VarList.
  CustomSystem::RegistCustomCallback(CustomHeader::SERVER_CUSTOMMSG_GM_LEVEL,
                                     {this, &GMManager::SetGMAccess});
}

void GMManager::UnRegisterEvent() {
  PATCHABLE(this);
  CustomSystem::UnRegistCustomCallback(CustomHeader::SERVER_CUSTOMMSG_GM_LEVEL,
                                       {this, &GMManager::SetGMAccess});
}

void GMManager::Reset() {
  PATCHABLE(this);
  SetGMAccess(false);
  SetInWhiteList(false);
  curHideUIMode = HideUIMode::ShowAll;
}

void GMManager::SetKeyCode() {
  PATCHABLE(this);
  for (const auto& [field, name] : kKeyFields) SetSingleKey(this->*field, GetVarName(this->*field));
}

std::string GMManager::GetVarName(const KeyCode& key) const {
  PATCHABLE(this, key);
  // Compares addresses, as two controls may have the same key. The argument must therefore be the
  // field itself; a copy ends in the Error.
  for (const auto& [field, name] : kKeyFields)
    if (&(this->*field) == &key) return name;
  throw Error("GetVarName wants one of the controls' key fields");
}

void GMManager::SetSingleKey(KeyCode& keyCode, const std::string& keyName) {
  PATCHABLE(this, keyCode, keyName);
  const KeyCodeInfo* row = GMData::GetKeyCodeByName(keyName);
  if (!row) throw Error("keycode_config has no key for {}", keyName);
  keyCode = EnumUtils::GetEnum<KeyCode>(row->keyCode);
}

void GMManager::SwitchNextUIMode() {
  PATCHABLE(this);
  constexpr int kModes = 3;
  // Wraps round: 0, 1, 2, then 0 again.
  curHideUIMode = HideUIMode((int(curHideUIMode) + 1) % kModes);
  SetUIRootVisible(curHideUIMode);
}

void GMManager::SetUIRootVisible(HideUIMode mode) {
  PATCHABLE(this, mode);
  if (!IsGMOrWhiteList() || mode < HideUIMode::ShowAll || mode > HideUIMode::ShowHUD) return;
  // Where the GM panel goes when the panels' layer is hidden, everything shows.
  constexpr int kAlwaysShown = 0, kPanels = 5, kHUD = 13;
  bool showPanels = mode == HideUIMode::ShowAll;
  int panelLayer = showPanels ? kPanels : kAlwaysShown;
  // ShowAll gives bits 5 and 13, 32 + 8192 = 8224. HideAll leaves bit 0, so 1, and ShowHUD adds
  // bit 13 to that, 8193. The GM panel gets the same panelLayer below, so its layer is in the mask
  // in all three modes. Without a UICamera the other steps still run.
  if (SceneObject* camera = SceneObject::Find("UICamera"))
    camera->Get<Camera>()->cullingMask = 1 << panelLayer | (mode != HideUIMode::HideAll) << kHUD;
  SetGMPanelLayer(panelLayer);
  SetGraphicRaycaster(showPanels);
}

void GMManager::SetGMPanelLayer(int layer) {
  PATCHABLE(this, layer);
  GUIManager& panels = *GUIManager::Instance;
  // A GM panel that isn't there is no error; there is just nothing to move.
  if (!panels.HasView("GMPanel")) return;
  if (IView* panel = panels.GetView("GMPanel")) panel->GetSceneObject().SetLayer(layer);
}

void GMManager::SetGraphicRaycaster(bool active) {
  PATCHABLE(this, active);
  const std::vector<Ref<IView>> panels = GUIManager::Instance->ShowingView();  // a script's log may open one
  for (const Ref<IView>& panel : panels) {
    const SceneObject& object = panel->GetSceneObject();
    LogManager::Log(object.Name());
    if (object.Name() == "JoyStickPanel") {  // its own touches go on
      // These are switched as whole objects instead of through the panel's raycaster; a control
      // that isn't found is passed over.
      for (const char* control : {"RB", "Joystick"})
        if (Transform* found = object.GetTransform().FindChild(control))
          found->GetSceneObject().SetActive(active);
    } else if (object.Name() != "GMPanel") {
      // The GM panel keeps its raycaster as it is, so hiding the others doesn't stop its touches.
      if (auto* raycaster = object.Get<GraphicRaycaster>()) raycaster->SetEnabled(active);
    }
  }
}

}  // namespace game
