/*
 * Holds what a unit is: its mirrored server object, its place in the scene, its kind and, for an
 * NPC, its table rows. Position and rotation pass through to the holder's transform, while scale
 * belongs to the model. The kind and the script text are looked up at first use and then kept, and
 * the kind decides which later steps apply. Giving an NPC its configuration number fetches its
 * rows and copies their columns into the unit's own fields; other kinds just store the number.
 */
#include "units/base/IUnitObject.h"

#include "actions/animator/AnimatorComponent.h"
#include "actions/links/LinkNpcManager.h"
#include "app/events/ClientEventManager.h"
#include "app/settings/PlayerPrefsManager.h"
#include "engine/render/materials/Material.h"
#include "engine/render/materials/Shader.h"
#include "engine/scene/SceneObject.h"
#include "features/character/dressing/WeaponAwatar.h"
#include "resources/PoolManager.h"
#include "session/mirror/GameSceneObj.h"
#include "skills/buffs/BuffComponent.h"
#include "skills/tables/ChangeRoleData.h"
#include "units/kinds/NpcObject.h"
#include "units/kinds/PlayerObject.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/tables/FuncNpcData.h"
#include "units/tables/FunctionNpcItem.h"
#include "units/tables/NpcData.h"
#include "units/tables/NpcItem.h"

namespace game {

IUnitObject::IUnitObject() = default;
// Defined here because the header only declares the classes that the Own fields hold, and this
// source includes them.
IUnitObject::~IUnitObject() = default;

#define READ_ALIAS(type, name, field) \
  type IUnitObject::name() const {    \
    PATCHABLE(this);                  \
    return field;                     \
  }
// The header expands the same list into declarations, so one new line there yields both halves.
// ALIAS(int, Foo, mFoo) becomes Foo() and SetFoo(const int&), both on mFoo; READ_ALIAS gives the
// getter alone.
#define ALIAS(type, name, field)                                                 \
  READ_ALIAS(type, name, field) void IUnitObject::Set##name(const type& value) { \
    PATCHABLE(this, value);                                                      \
    field = value;                                                               \
  }
#include "units/base/IUnitObject.def"

const std::string& IUnitObject::Name() const {
  PATCHABLE(this);
  return XName;
}

void IUnitObject::SetName(const std::string& value) {
  PATCHABLE(this, value);
  XName = value;
}

Ref<GameSceneObj> IUnitObject::DataObject() const {
  PATCHABLE(this);
  return mDataObject;
}

void IUnitObject::SetDataObject(const Ref<GameSceneObj>& value) {
  PATCHABLE(this, value);
  // Takes a share in the object, so that it outlives its removal by the server for as long as the
  // unit holds it.
  mDataObject = ShareOwnership(value.Get());
}

const ObjID& IUnitObject::Ident() const {
  PATCHABLE(this);
  return mIdent;
}

void IUnitObject::SetIdent(const ObjID& value) {
  PATCHABLE(this, value);
  mIdent = value;
}

Ref<engine::Transform> IUnitObject::Transform() const {
  PATCHABLE(this);
  return mTransform;
}

void IUnitObject::SetTransform(const Ref<engine::Transform>& value) {
  PATCHABLE(this, value);
  mTransform = value;
}

Vector3 IUnitObject::Position() const {
  PATCHABLE(this);
  // Without a transform the answer is the origin, which a caller can't tell from a unit that
  // really stands there.
  return mTransform ? mTransform->Position() : Vector3(0);
}

void IUnitObject::SetPosition(const Vector3& value) {
  PATCHABLE(this, value);
  if (mTransform) mTransform->SetPosition(value);
  // The own role's joystick marker is moved along by hand; other kinds skip this.
  if (mJoyLockGo && AsRole()) mJoyLockGo->GetTransform().SetPosition(value);
}

Quaternion IUnitObject::Rotation() const {
  PATCHABLE(this);
  return mTransform ? mTransform->Rotation() : kNoRotation;
}

void IUnitObject::SetRotation(const Quaternion& value) {
  PATCHABLE(this, value);
  if (mTransform) mTransform->SetRotation(value);
}

Vector3 IUnitObject::Scale() const {
  PATCHABLE(this);
  return ModelObject ? ModelObject->GetTransform().LocalScale() : Vector3(0);
}

void IUnitObject::SetScale(const Vector3& value) {
  PATCHABLE(this, value);
  // A scale set while no model is present is dropped, not kept for the next one.
  if (ModelObject) ModelObject->GetTransform().SetLocalScale(value);
}

const std::string& IUnitObject::Script() {
  PATCHABLE(this);
  // An empty text counts as not yet read, so the property is asked again at each call until it has
  // one. After that, only SetScript changes it.
  if (mScript.empty() && mDataObject) mScript = mDataObject->QueryPropString("Script");
  return mScript;
}

void IUnitObject::SetScript(const std::string& value) {
  PATCHABLE(this, value);
  mScript = value;
}

int IUnitObject::UnitType() const {
  PATCHABLE(this);
  return GetFamily() == Family::Role ? 0 : GetFamily() == Family::Player ? 1 : 2;
}

bool IUnitObject::MasterRole() const {
  PATCHABLE(this);
  RoleObject* role = UnitObjectManager::Role();
  return role && mDataObject && mDataObject->QueryPropObject("MasterID") == role->Ident();
}

IUnitObject::Family IUnitObject::GetFamily() const {
  // The first match is kept for good. Asked while the base constructor still runs, the casts would
  // all fail and the unit would stay Other.
  if (mFamily == Family::Unknown) [[unlikely]] {
    mFamily = dynamic_cast<const RoleObject*>(this)     ? Family::Role
              : dynamic_cast<const PlayerObject*>(this) ? Family::Player
              : dynamic_cast<const NpcObject*>(this)    ? Family::Npc
                                                        : Family::Other;
  }
  return mFamily;
}

RoleObject* IUnitObject::AsRole() {
  return GetFamily() == Family::Role ? static_cast<RoleObject*>(this) : nullptr;
}

PlayerObject* IUnitObject::AsPlayer() {
  return GetFamily() == Family::Player ? static_cast<PlayerObject*>(this) : nullptr;
}

NpcObject* IUnitObject::AsNpc() {
  return GetFamily() == Family::Npc ? static_cast<NpcObject*>(this) : nullptr;
}

bool IUnitObject::IsRoleOrPlayer() const {
  return GetFamily() == Family::Role || GetFamily() == Family::Player;
}

bool IUnitObject::IsNpcWith(NpcTrait trait) {
  // The kind is tested first, so a role or player never has its script read here.
  return AsNpc() && ScriptHas(Script(), trait);
}

int64_t IUnitObject::ConfigId() const {
  PATCHABLE(this);
  return mConfig;
}

void IUnitObject::SetConfigId(int64_t value) {
  PATCHABLE(this, value);
  mConfig = value;
  if (!AsNpc()) return;
  // A row once found stays, even if a later call brings another number; a row that wasn't found is
  // looked up again. The two tables are independent, so one may be missing.
  if (!mNpcConfigData) {
    mNpcConfigData = ShareOwnership(NpcData::GetNpcItem(value));
    SetNpcItemInfo();
  }
  if (!mFunctionNpcConfigData) {
    mFunctionNpcConfigData = ShareOwnership(FuncNpcData::GetFunctionNpcItem(value));
    if (mFunctionNpcConfigData && mFunctionNpcConfigData->IsGuildParty == 1) IsGuildParty = true;
  }
}

NpcItem* IUnitObject::npcConfigData() const {
  PATCHABLE(this);
  return mNpcConfigData.Get();
}

FunctionNpcItem* IUnitObject::FunctionNpcConfigData() const {
  PATCHABLE(this);
  return mFunctionNpcConfigData.Get();
}

void IUnitObject::SetNpcItemInfo() {
  PATCHABLE(this);
  // Without a row the fields keep the values they had.
  if (!mNpcConfigData) return;
  const NpcItem& row = *mNpcConfigData;
  interactiveBubble = row.InteractiveBubble;
  interactiveAction = row.InteractiveAction;
  breakTime = row.BreakTime;
  warNpcType = row.WarNpcType;
  concernFuncId = row.ConcernFuncId;
  gatherItemType = row.GatherItemType;
  carryType = row.CarryType;
  gatherType = row.GatherType;
  partnerId = row.PartnerID;
  gatherOverPanel = row.GatherOverPanel;
  socialActionId = row.SocialActionId;
  gatherIconName = row.GatherIconName;
  gatherToolType = row.ToolType;
  toolLevelLimit = row.ToolLevelLimit;
  costVigour = row.CostVigour;
  costDurability = row.CostDurability;
  lowYield = row.LowYield;
  questLimitStr = row.QuestLimitStr;
}

// With the server's number of the player, so that players don't replace each other's timers.
std::string IUnitObject::GuidTimer(std::string_view name) const {
  // Needs the mirrored object. With name "Wait" and RGuid 42 it gives "Wait42"; the number is read
  // anew each time, so a timer is found again only while RGuid is unchanged.
  return fmt::format("{}{}", name, mDataObject->QueryPropInt64("RGuid"));
}

}  // namespace game
