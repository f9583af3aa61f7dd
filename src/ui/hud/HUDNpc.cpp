/*
 * Composes an NPC's label from stored state and switches its parts on and off. ReBuildName joins
 * the function line and the coloured name into mConnectedStr, and UpdateTextColor then puts that
 * into the text widget, so the two run in this order after a change of name or quality. An active
 * quest icon displaces the function icon. Switching the world war gauge on switches the name,
 * bubbles and quest icon off. Release clears the state so that the label can serve another owner.
 */
#include "ui/hud/HUDNpc.h"

#include "app/defines/GameDefine.h"
#include "app/objects/ScenePart.h"
#include "config/Column.h"
#include "config/texts/TextData.h"
#include "engine/scene/Transform.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "session/mirror/GameSceneObj.h"
#include "ui/hud/HUD.h"
#include "ui/hud/HUDManager.h"
#include "ui/hud/parts/LabelTexts.h"
#include "ui/richtext/InlineText.h"
#include "ui/widgets/images/UGUISpriteName.h"
#include "units/base/IUnitObject.h"
#include "units/tables/FuncNpcData.h"
#include "units/tables/FunctionNpcItem.h"
#include "units/tables/NpcData.h"
#include "units/tables/NpcItem.h"

namespace game {

namespace {

enum WarNpcKind { kWarSummoner = 1, kWarFlag };

// Shows the quest icon even without a task flag, and ShowFuncIconStatus leaves its sprite as it
// is.
constexpr int64_t kNpcWithFixedQuestIcon = 66310002;
// Indexed by quality less one; the array's length is also the upper bound that ReBuildName
// accepts.
constexpr const char* kQualityColors[] = {"aafa4b", "54de7b", "ff0000"};
constexpr const char* kFunctionColor = "ffb43e";

}  // namespace

std::string HUDNpc::TaskFlag() const {
  PATCHABLE(this);
  return mTaskFlag;
}

void HUDNpc::SetTaskFlag(const std::string& value) {
  PATCHABLE(this, value);
  mTaskFlag = value;
}

void HUDNpc::OnCreate() {
  PATCHABLE(this);
  HUD::OnCreate();
  hasFuncIcon = true;
  hudType = HUDType::NPC;
  cameraDistance = HUDManager::Instance->NpcNameDistance();
  mSubscriptions.Event("GameOption_QualityChange", {this, &HUDNpc::OnGameOptionChange});
  ShowSpeakUI(false, "");
}

void HUDNpc::OnGameOptionChange(const Value& obj) {
  PATCHABLE(this, obj);
}

// No quality comes with this overload: while mQuality is at its initial -1, ReBuildName leaves the
// name out.
void HUDNpc::InitHUD(IUnitObject* owner, const std::string& name, int hp, int maxHp, HUDType type) {
  PATCHABLE(this, owner, name, hp, maxHp, type);
  HUD::InitHUD(owner, name, hp, maxHp, type);
  Begin(name);
}

void HUDNpc::InitHUD(IUnitObject* owner, const std::string& name, int quality, HUDType type) {
  PATCHABLE(this, owner, name, quality, type);
  HUD::InitHUD(owner, name, quality, type);
  // Must precede Begin, whose rebuild reads it.
  mQuality = quality;
  Begin(name);
}

void HUDNpc::Begin(const std::string& name) {
  mName = name;
  ShowSpeakUI(false, "");
  ReBuildName();
  UpdateTextColor();
}

void HUDNpc::Release() {
  PATCHABLE(this);
  HUD::Release();
  Activate(mTaskRenderer, false);
  mShow = true;
  mTaskFlag.clear();
  mName = mConnectedStr = "";
  mTextMesh->SetContent("");
  // SetFuncIcon looks an icon up only while this is false; left true, it would show the last
  // owner's sprite for the next one.
  mIsShowFuncIcon = false;
  Activate(mTextMesh, true);
  Activate(mWarUnit, false);
  ShowSafely(mFuncIma, false);
  ShowBubbles(mSpeakImage, mEmoticon, false);
}

void HUDNpc::OnRemove() {
  PATCHABLE(this);
  HUD::OnRemove();
  mTextMesh = nullptr;
  mTaskRenderer = nullptr;
}

// The name.

void HUDNpc::UpdateHudName(Transform* owner, const std::string& name) {
  PATCHABLE(this, owner, name);
  if (name == mName) return;
  mName = LabelTexts::NameOrUnknown(name);
  ReBuildName();
  UpdateTextColor();
}

void HUDNpc::ChangeNameColor(int colorType) {
  PATCHABLE(this, colorType);
  mQuality = colorType;
  ReBuildName();
  UpdateTextColor();
}

void HUDNpc::ReBuildName() {
  PATCHABLE(this);
  if (!ownerUnit) return;
  if (ownerUnit->Script() == GameDefine::NPC_SCRIPT::WorldWarFlag) return SetWorldWarState();
  Activate(mWarUnit, false);
  SetFuncIcon();
  mConnectedStr = "";
  if (GameSceneObj* npc = OwnersMirror();
      npc && ownerUnit->Script() == GameDefine::NPC_SCRIPT::LeiTaiFlagNpc) {
    // Replaces the stored name: an owner called Ann with 3 wins in a row gives Ann, two spaces,
    // the ArenaPanel06 text and 3.
    mName = fmt::format("{}  {}{}", LabelTexts::Literal(npc->QueryPropString("OwnerName")),
                        TextData::GetText("ArenaPanel06"), int(npc->QueryPropByte("ContinuousWinCount")));
  }
  if (FunctionNpcItem* row = FuncNpcData::GetFunctionNpcItem(ownerUnit->ConfigId());
      row && !row->NpcFunctionName.empty())
    mConnectedStr =
        LabelTexts::Colored(kFunctionColor, TextData::GetCharacterText(row->NpcFunctionName)) + "\n";
  // Quality 2 takes 54de7b; 0 or 4 adds no name, so at most the function line remains.
  if (mQuality >= 1 && mQuality <= std::ssize(kQualityColors))
    mConnectedStr.Text() += LabelTexts::Colored(kQualityColors[mQuality - 1], mName);
}

void HUDNpc::UpdateTextColor() {
  PATCHABLE(this);
  // Without a mirror the widget keeps its earlier text.
  if (OwnersMirror()) mTextMesh->SetContent(mConnectedStr);
}

// Visibility and icons.

void HUDNpc::FollowOwner() {
  PATCHABLE(this);
  HUD::FollowOwner();
  // Each check sets the icon back to its full size, so this runs once after each.
  if (!IsActivated(mTaskRenderer) || mTaskRenderer->GetTransform().LocalScale() != Vector3(1)) return;
  mIconScale = Vector3(IconScale());
  mTaskRenderer->GetTransform().SetLocalScale(mIconScale);
}

void HUDNpc::ShowChildrenStatus(bool val) {
  PATCHABLE(this, val);
  HUD::ShowChildrenStatus(val);
  Activate(mTextMesh, val);
  // Follows the name's switch because for a war NPC SetWorldWarState hides the name again. Turning
  // the gauge off on hiding lets the next show get past that method's early return.
  val ? SetWorldWarState() : Activate(mWarUnit, false);
  ShowBubbles(mSpeakImage, mEmoticon, val);
  if (mSpeakImage && (mSpeakShow || !val)) MoveToFront(mTransform);
  ShowSafely(mTaskRenderer, val);
  if (val) UpdateTextColor();
}

void HUDNpc::UpdateHudTaskFlag(Transform* owner, const std::string& taskFlag) {
  PATCHABLE(this, owner, taskFlag);
  // Takes effect at the next ShowFuncIconStatus, which reads the flag.
  mTaskFlag = taskFlag;
}

void HUDNpc::ShowFuncIconStatus(bool val) {
  PATCHABLE(this, val);
  HUD::ShowFuncIconStatus(val);
  if (!ownerUnit) return;
  bool isFixed = ownerUnit->ConfigId() == kNpcWithFixedQuestIcon;
  Activate(mTaskRenderer, isFixed || !mTaskFlag.empty());
  // Runs after the quest icon's switch, since it hides the function icon while the quest icon is
  // active.
  SetFuncIcon();
  if (!isFixed && !mTaskFlag.empty()) mTaskRenderer->SetSpriteName(mTaskFlag);
}

void HUDNpc::SetFuncIcon() {
  PATCHABLE(this);
  if (IsActivated(mTaskRenderer)) return ShowSafely(mFuncIma, false);
  std::string icon;
  // Once an icon is found, later calls just show it; after an empty result the next call looks
  // again.
  if (!mIsShowFuncIcon && OwnersMirror() && ownerUnit->Script() == GameDefine::NPC_SCRIPT::FunctionNpc) {
    icon = FuncNpcData::GetFuncIcon(ownerUnit->ConfigId());
    mIsShowFuncIcon = !icon.empty();
  }
  ShowSafely(mFuncIma, mIsShowFuncIcon);
  if (!icon.empty()) mFuncIma->SetSpriteName(icon);
}

// Bubbles.

void HUDNpc::ShowSpeakUI(bool show, const std::string& content) {
  PATCHABLE(this, show, content);
  constexpr float kNarrow = 140, kWide = 200, kLeastHeight = 76;
  if (!mSpeakImage) return;
  if (show) {
    mSpeakContent->SetContent(content);
    // The content is set first because its width is measured here: 120 gives 140, while 140 or 300
    // gives 200.
    float width = mSpeakContent->PreferredWidth() < kNarrow ? kNarrow : kWide;
    mSpeakImage->GetRectTransform().SetSizeDelta({width, BubbleHeight(*mSpeakContent, kLeastHeight)});
  }
  // mSpeakContent is dereferenced here, so a template with a speak image needs the content too.
  SwitchBubble(mSpeakImage, *mSpeakContent, show);
}

void HUDNpc::ShowEmoji(bool show, const std::string& emoji) {
  PATCHABLE(this, show, emoji);
  SwitchEmoticon(mEmoticon, show, emoji);
}

// The world war.

NpcItem* HUDNpc::OwnersRow() const {
  return OwnersMirror() ? NpcData::GetNpcItem(ownerUnit->ConfigId()) : nullptr;
}

bool HUDNpc::GetVantorFlagStatus() const {
  PATCHABLE(this);
  NpcItem* row = OwnersRow();
  return row && (row->WarNpcType == kWarSummoner || row->WarNpcType == kWarFlag);
}

void HUDNpc::SetWorldWarState() {
  PATCHABLE(this);
  if (!GetVantorFlagStatus()) return Activate(mWarUnit, false);
  // An active gauge isn't refilled here; a new camp value has to come in through
  // SetWorldImageFill.
  if (IsActivated(mWarUnit)) return;
  Activate(mWarUnit, true);
  for (ScenePart part : std::initializer_list<ScenePart>{mTextMesh, mEmoticon, mSpeakImage, mTaskRenderer})
    Activate(part, false);
  SetWorldImageFill();
}

void HUDNpc::SetWorldImageFill() {
  PATCHABLE(this);
  NpcItem* row = OwnersRow();
  if (!row || (row->WarNpcType != kWarSummoner && row->WarNpcType != kWarFlag)) return;
  bool isFlag = row->WarNpcType == kWarFlag;
  // OwnersRow gives a row only when there is a mirror, so one exists here.
  int camp = Ref(OwnersMirror())->QueryPropInt("CampValue");  // its sign tells the side
  Activate(mFlagUnit, isFlag);
  Activate(mSummonUnit, !isFlag);
  if (isFlag) {
    mFlagSpriteName->SetSpriteName(camp < 0 ? "zhaoji_7" : "zhaoji_6");
  } else {
    mSummonSpriteName->SetSpriteName(camp < 0 ? "zhaoji_4" : "");
  }
  SetImageFillValue(*(isFlag ? mFlagImage : mSummonImage), camp);
}

void HUDNpc::SetImageFillValue(Image& sprite, int value) {
  PATCHABLE(this, sprite, value);
  // Both -250 and 250 fill a quarter. Converting to float before std::abs avoids the overflow that
  // negating the lowest int would cause.
  sprite.SetFillAmount(std::abs(float(value)) * 0.001f);
}

}  // namespace game
