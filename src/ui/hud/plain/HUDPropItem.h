#pragma once

#include "ui/hud/HUD.h"

namespace engine {
class Text;
}  // namespace engine

namespace game {

class IUnitObject;

// The label over a dropped item: its name in the colour of its quality.
class HUDPropItem : public HUD {
 public:
  using HUD::InitHUD;

  void OnCreate() override;
  void InitHUD(IUnitObject* owner, const std::string& name, int quality, HUDType type) override;
  void ShowChildrenStatus(bool val) override;  // it stays in the draw order either way
  void Release() override;
  void OnRemove() override;

 private:
  OPEN_TO_SCRIPTS;

  void OnGameOptionChange(const Value& obj);

  Ref<Text> WIDGET(mTextMesh, "Name");
  int mQ = 0;
};

}  // namespace game
