#pragma once

#include "ui/panels/IView.h"

namespace game {

class CustomGrid;
class ModelLoaderData;
class PackageGridItem;
class SmartGridEx;
class UI3DScene;

// The bag beside the role's model. Its script has the tabs, the worn things and what a tap on a cell does.
class RolePackagePanel : public IView {
 public:
  HIDDEN RolePackagePanel();
  ~RolePackagePanel() override;

  void OnStart(const ValueList& args) override;
  void OnShow() override;
  void OnPosShow() override;
  void OnHide() override;

  void InitPackage();
  void LoadModel();
  void SetRoleModel(GameSceneObj* sceneObj);  // the argument isn't read
  void OnInitializeItem(SceneObject* gameObj, int wrapIndex, int realIndex);
  void SetPackGridData(int wrapIndex, int realIndex, SceneObject* gameObj);
  void OnToolBoxCallBack(ViewEventType eventType, const std::string& obj_index, const std::string& name,
                         const std::string& view_id);

 private:
  OPEN_TO_SCRIPTS;

  Ref<SmartGridEx> WIDGET(mSmartGrid, "content/RC/Frame/Tween/Package/ScrollView/Viewport/Content");
  Ref<CustomGrid> WIDGET(mCustomGrid, "content/RC/Frame/Tween/Package/ScrollView/Viewport/Content");
  Ref<UI3DScene> WIDGET(mUiscene, "content/CC");
  std::vector<Own<ModelLoaderData>> mModelList;
  int mPackageWrapCount = 30;  // the cells that stand for all slots
  // For scripts.
  std::vector<Ref<PackageGridItem>> packageGridItem;
  bool bInit = false;
};

}  // namespace game
