/*
 * Holds the small steps shared by the main screen's panels: reading loosely typed event values,
 * drawing health and mana, and sending the role to an NPC. For a tap, BeginNpcClick decides
 * whether to walk at all, then WalkToNpc picks the kind of walk from the NPC's properties and
 * passes it to the path finder through AskForWalk.
 */
#include "ui/main/MainScreenSteps.h"

#include "app/tools/GameTools.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/quests/QuestDataProvider.h"
#include "session/role/RolePropQueryMgr.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "world/paths/FindPathManager.h"

namespace game {

// Zero degrees is straight up and angles grow counterclockwise: (0, 1) gives 0, (1, 0) gives -90
// and (-1, 0) gives 90. The length of the direction doesn't matter.
void TurnUpTo(Transform& transform, const Vector2& direction) {
  transform.SetLocalAngles({0, 0, glm::degrees(std::atan2(-direction.x, direction.y))});
}

ObjID IdentIn(const Value& value) {
  // The kind is tested first, as AsStruct may be asked of a struct alone; the type must then match
  // exactly.
  bool fits = value.GetKind() == Value::Kind::Struct && *value.AsStruct().type == typeid(ObjID);
  return fits ? value.As<ObjID>() : ObjID::zero;
}

bool IsTrue(const Value& value) {
  return value.GetKind() == Value::Kind::Bool && value.AsBool();
}

const GameSceneObj& RoleMirror() {
  // The empty object is static, so the reference returned without a role stays valid.
  static const GameSceneObj none;
  const GameSceneObj* role = UnitObjectManager::RoleData();
  return role ? *role : none;
}

std::string AmountText(int64_t amount) {
  return GameTools::FormatMoney(amount, false, -1);
}

// For "Hp" the maximum is "MaxHp" plus "MaxHpAdd", say 1000 + 250 = 1250. The sum is made
// unsigned, so an overflow wraps instead of being undefined.
Supply::Supply(const GameSceneObj& object, const std::string& property)
    : current(object.QueryPropInt64(property)),
      maximum(int64_t(uint64_t(object.QueryPropInt64("Max" + property)) +
                      uint64_t(object.QueryPropInt64("Max" + property + "Add")))) {}

void Supply::Show(Image& fill, Text& text) const {
  // A maximum of 0 is shown and divided by as 1, which keeps the fill from a division by zero.
  text.SetContent(AmountText(current) + "/" + AmountText(Divisor()));
  fill.SetFillAmount(ShareOf(current));
}

void Supply::ShowPlainly(Image& fill, Text& text) const {
  text.SetContent(fmt::format("{}/{}", current, Divisor()));
  fill.SetFillAmount(ShareOf(current));
}

namespace {

// These go to FindPathByLua as bare numbers, so they can't be renumbered here alone.
enum NpcWalk { kToTalk = 5, kToOpenPanel = 6, kToFollow = 9 };

void AskForWalk(IUnitObject& npc, NpcWalk kind, const Vector3& place, int64_t configId = 0,
                const Value& data = {}, const std::string& panel = "") {
  FindPathManager::Instance->FindPathByLua(kind, configId, place, 0, data, {}, panel, false, npc.Ident());
}

}  // namespace

bool BeginNpcClick(IUnitObject* npc) {
  constexpr int kIgnoresClicks = 222;
  if (!npc || !npc->DataObject()) return false;
  // This comes before the type is looked at, so a tap on an NPC that ignores clicks still breaks
  // the questing.
  if (RolePropQueryMgr::AutoQuest() != 0) QuestDataProvider::SendBreakAutoQuest();
  return npc->DataObject()->QueryPropInt("NpcType") != kIgnoresClicks;
}

void WalkToOpen(IUnitObject& npc, const std::string& panel) {
  AskForWalk(npc, kToOpenPanel, npc.Position(), 0, {}, panel);
}

void WalkToNpc(IUnitObject& npc) {
  constexpr int kIsFollowed = 4;  // a flag of "HandleType"
  constexpr float kBeforeStatue = 2;
  const GameSceneObj& object = MirrorOf(npc);
  const std::string script = object.QueryPropString("Script");
  // These scripts start no walk, even when BeginNpcClick has returned true. The script's name goes
  // before the "HandleType" flag in the choices below.
  if (IsOneOf(script, {"WorldWarBattleNpc", "WorldWarMounts", "Mounts", "WorldWarCannon"})) return;

  if (script == "MagicPracticeCollectNpc") {
    WalkToOpen(npc, "PracticingMagicPanel");
  } else if (script == "StatueNpc") {
    // The goal lies in front of the statue and not inside it: from (10, 0, 5) facing (0, 0, 1) it
    // is (10, 0, 7).
    AskForWalk(npc, kToOpenPanel, npc.Position() + kBeforeStatue * npc.Transform()->Forward(), 0,
               object.QueryPropInt64("StatueId"), "WorShipPanel");
  } else if (object.QueryPropInt("HandleType") & kIsFollowed) {
    AskForWalk(npc, kToFollow, npc.Position(), 0, Value(&npc));
  } else {
    AskForWalk(npc, kToTalk, npc.Position(), npc.ConfigId());
  }
}

}  // namespace game
