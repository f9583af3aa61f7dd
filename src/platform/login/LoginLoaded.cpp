#include "platform/login/LoginLoaded.h"

#include "app/log/LogManager.h"
#include "app/objects/ScenePart.h"
#include "camera/story/StoryData.h"
#include "engine/scene/SceneObject.h"
#include "features/character/viewer/Staging.h"
#include "resources/IResExtend.h"
#include "resources/IResManager.h"
#include "resources/ResourcesDefine.h"
#include "session/connection/NetManager.h"
#include "session/gm/GMManager.h"
#include "ui/panels/IView.h"
#include "ui/panels/PanelSteps.h"

namespace game {

namespace {

enum StagePart { kRoleModel = 1, kStageCamera = 2 };

void LoadForStage(const std::string& name, const LoadComplete& cb, const Value& part = {}) {
  IResManager::Instance->LoadAsset(ResourcesDefine::GetCharacterOtherPath() + name, cb, part,
                                   IResExtend::Prefab, true, false);
}

}  // namespace

void LoginLoaded::OnCreated() {
  PATCHABLE(this);
  LoadForStage("Root", {this, &LoginLoaded::OnRootLoaded});
  mPanelWanted.Event("LoginCreateRolePanel", {this, &LoginLoaded::OnPanelWanted});
}

void LoginLoaded::OnDestroyed() {
  PATCHABLE(this);
  mPanelWanted.Clear();
  mStoryEnded.Clear();
  for (const Ref<SceneObject>& part : std::exchange(mObjList, {}))
    if (part) part->Destroy();
  mRole911 = mCamera911 = nullptr;
}

void LoginLoaded::OnRootLoaded(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  SceneObject* root = CopyTemplate(o.Get());
  if (!root) return LogManager::LogError("the stage of the roles has no \"Root\"");
  root->SetName("Root");
  mRole911 = root->GetTransform().FindChild("Role911");
  mCamera911 = root->GetTransform().FindChild("Camera911");
  for (const char* name : {"10020002Create", "10010001Create", "10020001Create", "10010002Create"})
    LoadForStage(name, {this, &LoginLoaded::OnPartLoaded}, int(kRoleModel));
  for (const char* name : {"CameraChoose", "CameraCreate"})
    LoadForStage(name, {this, &LoginLoaded::OnPartLoaded}, int(kStageCamera));
  GMManager::Instance->Reset();
}

void LoginLoaded::OnPartLoaded(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  if (!o) return;
  mObjList.push_back(Staging::Instantiate(o, (obj.AsInt() == kRoleModel ? mRole911 : mCamera911).Get()));
  ++LoadCount;
  OpenPanelWhenReady();
}

void LoginLoaded::OnPanelWanted(const Value& argument) {
  PATCHABLE(this, argument);
  IsCreate = true;
  OpenPanelWhenReady();
}

// The panel's data is true for an account without roles; when it is so already, the opening story comes
// first.
void LoginLoaded::OpenPanelWhenReady() {
  PATCHABLE(this);
  constexpr int kOpeningStory = 10001;
  if (LoadCount < MaxLoadCount || !std::exchange(IsCreate, false)) return;
  if (std::exchange(mShowCGOnce, false)) {
    if (IView::GetUIData("LoginRolePanel") == Value(true)) {
      mStoryEnded.Event("CreateRoleCGPlayEnd", {this, &LoginLoaded::OnStoryEnded});
      return OpenPanel("StoryPlotPanel", ToValue(StoryData::GetStoryItem(kOpeningStory)));
    }
    auto receiver = NetManager::Instance->GameRecv();
    if (!receiver || receiver->GetRoleCount() == 0) IView::SetUIData("LoginRolePanel", true);
  }
  OpenPanel("LoginRolePanel");
}

void LoginLoaded::OnStoryEnded(const Value& argument) {
  PATCHABLE(this, argument);
  mStoryEnded.Clear();
  OpenPanel("LoginRolePanel");
}

}  // namespace game
