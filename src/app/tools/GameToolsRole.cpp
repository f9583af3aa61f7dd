/*
 * Answers questions about the player's role, the rows of config tables and the kind of scene, and
 * makes small changes to scene objects. The role checks go through UnitObjectManager and answer
 * false while there is no role. The table lookups find a row by ID and hand back one field of it,
 * with a fallback value when no row exists. GetLockState joins both sides, as it weighs a table
 * row against the role's level.
 */
#include "app/defines/ClientConstDefine.h"
#include "app/events/RaiseEvent.h"
#include "app/log/LogManager.h"
#include "app/settings/GlobalData.h"
#include "app/tools/GameTools.h"
#include "config/game/GameData.h"
#include "config/game/UnLockData.h"
#include "config/texts/TextData.h"
#include "engine/animation/EffectAnimation.h"
#include "engine/core/text/FillPattern.h"
#include "engine/render/materials/Shader.h"
#include "engine/scene/SceneObject.h"
#include "features/character/CreateRoleData.h"
#include "features/character/CreateRoleItem.h"
#include "features/items/EquipDataItem.h"
#include "features/items/ItemData.h"
#include "features/items/ItemDataItem.h"
#include "features/partners/PartnerData.h"
#include "features/partners/PartnerRows.h"
#include "render/lights/CelShadingLight.h"
#include "session/mirror/GameSceneObj.h"
#include "session/role/RolePropQueryMgr.h"
#include "skills/tables/SkillData.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "world/drops/FlyToRole.h"
#include "world/weather/BoxRain.h"

namespace game {

namespace {

// The row's ID is the two numbers written side by side: job 3 and sex 1 look up row 31. This stays
// unambiguous only while sex has a single digit, since 1 with 11 and 11 with 1 both give 111.
// Callers must check for null.
const CreateRoleItem* RoleKind(int job, int sex) {
  return CreateRoleData::GetItemByID(GameTools::IntParse(fmt::format("{}{}", job, sex)));
}

// The one list of modes that count as big world, shared by the check for a given scene and the one
// for the present scene, so that both agree.
bool IsBigWorld(SceneMode mode) {
  return mode == SceneMode::NormalScene || mode == SceneMode::SouthBaseArea || mode == SceneMode::Vantor;
}

}  // namespace

bool GameTools::CheckRoleObjectValidate() {
  PATCHABLE();
  return UnitObjectManager::Role();
}

bool GameTools::CheckRoleDataValidate() {
  PATCHABLE();
  return UnitObjectManager::RoleData();
}

// The role leads when the leader's ID is its own. Without role data the && stops before the first
// query.
bool GameTools::IsRoleCaptain() {
  PATCHABLE();
  const IGameSceneObj* role = UnitObjectManager::RoleData();
  return role && role->QueryPropInt64("LeaderID") == role->QueryPropInt64("RGuid");
}

bool GameTools::CheckInActionState() {
  PATCHABLE();
  const RoleObject* role = UnitObjectManager::Role();
  // The & binds tighter than the &&, so the flags are masked first, and one set flag out of
  // kOffItsFeet is enough.
  return role && role->Occupations() & IUnitObject::kOffItsFeet;
}

// The answer goes to the callback, which runs once before this method returns. The type is passed
// along, so one callback can serve several currencies.
void GameTools::CanDecCapital(int64_t value, GameDefine::CapitalType type, const DecCapitalCallback& cb) {
  PATCHABLE(value, type, cb);
  constexpr int kAmountColumn = 2;
  if (!cb) return;
  const IGameSceneObj* role = UnitObjectManager::RoleData();
  // The type itself is the row number in the record. Holding exactly the asked amount is enough,
  // so 100 held against 100 asked gives true. A missing role or record reports false instead of
  // leaving the caller without an answer.
  cb(role && role->GetGameRecordByName(ClientConstDefine::CapitalRecord) &&
         role->QueryRecordInt64(ClientConstDefine::CapitalRecord, type, kAmountColumn) >= value,
     type);
}

Nullable<std::string> GameTools::GetPlayerModel(int job, int sex) {
  PATCHABLE(job, sex);
  const CreateRoleItem* kind = RoleKind(job, sex);
  return kind ? kind->Model : "";
}

Nullable<std::string> GameTools::GetPlayerHeadIcon(int job, int sex) {
  PATCHABLE(job, sex);
  const CreateRoleItem* kind = RoleKind(job, sex);
  return kind ? kind->HeadIcon : "";
}

// An ID below 1 stands for no partner, and the role's own icon is used. GetPlayerHeadIconWithModel
// treats its model ID the same way.
Nullable<std::string> GameTools::GetPlayerHeadIconWithPartner(int job, int sex, int64_t partnerID) {
  PATCHABLE(job, sex, partnerID);
  return partnerID < 1 ? CreateRoleData::GetPlayerHeadIcon(job, sex)
                       : PartnerData::GetPartnerIcon2(partnerID);
}

Nullable<std::string> GameTools::GetPlayerHeadIconWithModel(int job, int sex, int64_t modelID) {
  PATCHABLE(job, sex, modelID);
  return modelID < 1 ? CreateRoleData::GetPlayerHeadIcon(job, sex) : SkillData::GetChangeRoleIcon(modelID);
}

// The tables are asked in the order item, equipment, partner, and the first one that knows the ID
// wins. GetConfigItemIconPath must keep the same order, or quality and icon could come from
// different rows. An unknown ID gives -1, which QualityLevelToStr writes as "D".
int GameTools::GetConfigItemQuality(int64_t itemId) {
  PATCHABLE(itemId);
  if (const ItemDataItem* item = ItemData::GetItem(itemId)) return item->ColorLevel;
  if (const EquipDataItem* equip = ItemData::GetEquip(itemId)) return equip->ColorLevel;
  if (const PartnerItem* partner = PartnerData::GetPartner(itemId)) return partner->quality;
  return -1;
}

Nullable<std::string> GameTools::GetConfigItemIconPath(int64_t itemId) {
  PATCHABLE(itemId);
  if (const ItemDataItem* item = ItemData::GetItem(itemId)) return item->Photo;
  if (const EquipDataItem* equip = ItemData::GetEquip(itemId)) return equip->Photo;
  if (const PartnerItem* partner = PartnerData::GetPartner(itemId)) return partner->icon;
  return "";
}

std::string GameTools::QualityLevelToStr(int level) {
  PATCHABLE(level);
  switch (level) {
    case 2:
      return "C";
    case 3:
      return "B";
    case 4:
      return "A";
    case 5:
      return "S";
    case 6:
      return "SS";
    default:
      return "D";
  }
}

// Two IDs count as one scene when their rows share a main ID. An ID without a row matches nothing,
// not even itself.
bool GameTools::IsSameScene(int sceneId, int otherSceneId) {
  PATCHABLE(sceneId, otherSceneId);
  const Own<GameDefine::SceneInfo> scene(GameData::GetSceneInfo(sceneId));  // a script may end the row
  const GameDefine::SceneInfo* other = GameData::GetSceneInfo(otherSceneId);
  return scene && other && scene->mMainID == other->mMainID;
}

bool GameTools::SceneIsBigWorld(int sceneId) {
  PATCHABLE(sceneId);
  const GameDefine::SceneInfo* scene = GameData::GetSceneInfo(sceneId);
  // The cast needs the table's scene types to use the same numbers as SceneMode.
  return scene && IsBigWorld(SceneMode(scene->SceneType));
}

bool GameTools::IsBigWorldScene() {
  PATCHABLE();
  return IsBigWorld(SceneModeNow());
}

int GameTools::DiffCopyOpenLevel() {
  PATCHABLE();
  // A negative value means not read yet. Once a level of 0 or more is stored, later changes to the
  // game data are not seen.
  if (sDiffCopyOpenLevel < 0) sDiffCopyOpenLevel = IntParse(GameData::GetGameData("DiffCopyOpenLevel"));
  return sDiffCopyOpenLevel;
}

bool GameTools::GetLockState(int lockId, bool isTip) {
  PATCHABLE(lockId, isTip);
  // These names are compared with the number in the row, so their order is part of the table's
  // format: Level is 0 and Open is 3.
  enum LockType { Level, Guide, Quest, Open };
  // Comes before the lookup, so with this switch on even an ID without a row counts as unlocked.
  if (GlobalData::IsDIYOpen) return true;
  // Held, as a script may end the row meanwhile.
  const Own<UnLockItemData> lock(UnLockData::GetUnLockItemDataByUnLockId(lockId));
  if (!lock) return false;
  switch (lock->lockType) {
    case Level:
      if (!UnitObjectManager::Role()) return false;
      // Reaching the level is enough: a lock at 30 opens at 30. Below that, the tip names the
      // needed level, and only if the caller asked for tips.
      if (RolePropQueryMgr::Level() >= lock->level) return true;
      if (isTip) ShowTip(FillPattern(TextData::GetText(lock->des), ValueList{lock->level}));
      return false;
    case Guide:
      LogManager::LogError("引导解锁读表 c#没写");
      return false;
    case Quest:
      LogManager::LogError("任务解锁读表 c#没写");
      return false;
    case Open:
      return true;
    default:
      return false;
  }
}

void GameTools::AddFlyToRole(SceneObject& go) {
  PATCHABLE(go);
  RoleObject* role = UnitObjectManager::Role();
  // Without a role there is no target, so the object is left as it was, without the component.
  if (!role) return;
  auto& flight = go.Add<FlyToRole>();
  flight.Settarget(role->Transform().Get());
  flight.bDestroyObject = true;
}

void GameTools::OpenOrCloseRain(bool open) {
  PATCHABLE(open);
  if (BoxRain::Instance) BoxRain::Instance->GetSceneObject().SetActive(open);
}

void GameTools::RegisterActiveLight(CelShadingLight* light) {
  PATCHABLE(light);
  CelShadingLight::RegisterActiveLight(light);
}

// Only the mode and the frame change. The component stays on the object, so PlayNcSpriteAnimation
// can set it running again. The index is not checked here against the number of frames.
void GameTools::StopNcSpriteAnimation(SceneObject& ncObject, int stopIndex) {
  PATCHABLE(ncObject, stopIndex);
  auto* animation = ncObject.Get<SpriteSheetAnimation>();
  if (!animation) return;
  animation->mode = SpriteSheetAnimation::Mode::Select;
  animation->selectedFrame = stopIndex;
}

void GameTools::PlayNcSpriteAnimation(SceneObject& ncObject) {
  PATCHABLE(ncObject);
  if (auto* animation = ncObject.Get<SpriteSheetAnimation>())
    animation->mode = SpriteSheetAnimation::Mode::Play;
}

Own<Object> GameTools::AddiTive() {
  PATCHABLE();
  return Own<Object>(Shader::Find("SuperTextMeshShaders/Particle Add"));
}

Own<Object> GameTools::Blend() {
  PATCHABLE();
  return Own<Object>(Shader::Find("SuperTextMeshShaders/Particle Alpha Blend"));
}

}  // namespace game
