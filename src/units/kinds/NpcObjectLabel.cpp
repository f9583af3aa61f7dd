/*
 * Gives an NPC its name and the label above its head, and keeps both in step with the mirrored
 * properties. AddFighterHud chooses the kind of label from type and script, AddPlainHud takes the
 * name from the texts, and both end in helpers that take a label, initialise it and hand it to
 * HUDManager. The property handlers further down work on the label already held in HudComponent
 * and do nothing without one. Name() holds the plain name, while additions such as the holder of
 * an exclusive fight go into the label text alone.
 */
#include "config/game/GameData.h"
#include "config/texts/TextData.h"
#include "engine/core/text/FillPattern.h"
#include "ui/hud/HUDNpc.h"
#include "ui/hud/parts/LabelTexts.h"
#include "units/kinds/NpcObject.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "units/shared/UnitMarks.h"
#include "units/tables/NpcItem.h"

namespace game {

namespace {

// These are passed to the NPC label as its quality, as plain numbers, so their order matters.
enum NameQuality { kNameless, kPlainName, kFriendlyName, kHostileName };

std::string FilledWith(const std::string& pattern, const Value& value) {
  return FillPattern(pattern, {&value, 1});
}

std::string CharacterNameOf(const NpcObject& npc) {
  return TextData::GetCharacterText(std::to_string(npc.ConfigId()));
}

// Some NPCs are named after the player.
std::string NamedForRole(const NpcObject& npc, const std::string& name) {
  RoleObject* role = UnitObjectManager::Role();
  // The name serves as a pattern for the listed ids. Without a role, or for other ids, it comes
  // back unchanged.
  return role && GameData::HasModifyNameByID(npc.ConfigId()) ? FilledWith(name, role->Name()) : name;
}

// One of the labels that show health, still to be entered among those that are drawn.
HUD* TakeHealthLabel(NpcObject& npc, const std::string& name, int hp, int maxHp, HUDManager::HUDType type) {
  HUD* label = TakeLabel(npc, type);
  if (!label) return nullptr;
  label->InitHUD(&npc, name, hp, maxHp, type);
  // The mirrored ratio is sent after InitHUD whatever health the caller gave, since AddPlainHud
  // passes 0 of 0.
  label->UpdateHp(MirrorOf(npc).QueryPropInt("HpRatio"));
  return label;
}

void AddHealthLabel(NpcObject& npc, const std::string& name, int hp, int maxHp, HUDManager::HUDType type) {
  HUD* label = TakeHealthLabel(npc, name, hp, maxHp, type);
  if (!label) return;
  label->ShowChildrenStatus(false);
  HUDManager::Instance->AddHud(label);
}

std::string ReservedFor(const char* text, const std::string& whom) {
  return FilledWith(TextData::GetCharacterTextUseColor(text), LabelTexts::Literal(whom));
}

}  // namespace

// The name is sought in steps: the mirrored property, then the text for the config id if that is
// empty. For two scripts the property is itself a key into the texts. If nothing is found the id
// stands in, so an NPC with id 1001 and no text is called "1001" and the result is not empty.
std::string NpcObject::OwnName() {
  std::string name = MirrorOf(*this).QueryPropString("NpcName");
  if (name.empty()) {
    name = CharacterNameOf(*this);
  } else if (Script() == GameDefine::NPC_SCRIPT::CondottiereNpc ||
             Script() == GameDefine::NPC_SCRIPT::PartnerNpc) {
    name = TextData::GetCharacterText(name);
  }
  return name.empty() ? std::to_string(ConfigId()) : name;
}

// The tests run from special cases to the general switch and the first match wins. Types and
// scripts overlap, so moving a test changes the label: a SummonNpc of a boss type, for instance,
// gets a player label because its script is asked before the switch is reached.
void NpcObject::AddFighterHud() {
  using enum HUDManager::HUDType;
  using enum GameDefine::NORMAL_NPC_TYPE;
  RoleObject* role = UnitObjectManager::Role();
  std::string name = NamedForRole(*this, OwnName()), master = MirrorOf(*this).QueryPropString("MasterName");
  // A partner's name is a pattern for its master's name, which is filled in here and not in
  // OwnName.
  if (NpcType == NPC_TYPE_PARTNER && !master.empty()) name = FilledWith(name, master);
  SetName(name);

  int hp = MirrorOf(*this).QueryPropInt("HpRatio");
  // Health is given as a ratio, so the maximum is kFullHealth and not the NPC's real health.
  auto asMonster = [&](HUDType type) { AddNormalHud(name, hp, kFullHealth, type); };
  auto asPlayer = [&](HUDType type) { AddPlayerHud(name, hp, kFullHealth, type); };
  // An escort has no type, and needs a label for its bubbles.
  if (NpcType == 0 && Script() == GameDefine::NPC_SCRIPT::QuestFlowNpc) return AddNpcHud(name, kFriendlyName);
  if (NpcType == NPC_TYPE_PARTNER) return role ? asMonster(MONSTER) : void();
  if (Script() == GameDefine::NPC_SCRIPT::CondottiereNpc) return asPlayer(TEAM_PLAYER);
  if (Script() == GameDefine::NPC_SCRIPT::TowerRobotNpc)
    return role ? asPlayer(role->StealPkStatus ? ENEMY_PLAYER : PLAYER) : void();
  if (NpcType == NPC_TYPE_AREN_NPC) return asPlayer(ENEMY_PLAYER);
  if (NpcType == NPC_TYPE_WORLD_NO_NAME) return AddNpcHud("", kNameless);
  // These two types go by the text for their config id, which replaces the name set above.
  if (NpcType == NPC_TYPE_WORLD_HAS_NAME || NpcType == NPC_COPY_INVINCIBLE) {
    SetName(CharacterNameOf(*this));
    return AddNpcHud(Name(), NpcType == NPC_COPY_INVINCIBLE ? kHostileName : kFriendlyName);
  }
  if (Script() == GameDefine::NPC_SCRIPT::SummonNpc) {
    bool friendly = UnitObjectManager::Instance->IsTeam(role, this);
    if (NpcType == NPC_TYPE_NO_BLOOD) return AddNpcHud(name, friendly ? kFriendlyName : kHostileName);
    return asPlayer(friendly ? TEAM_PLAYER : ENEMY_PLAYER);
  }

  bool hostileGuide = FieldOr(npcConfigData(), &NpcItem::GuideNpcType) != 0;
  // A type that is not listed gets no label from here, and neither does an ordinary NPC with the
  // MapNpc script.
  switch (NpcType) {
    case NPC_TYPE_GUIDE:
      return asPlayer(hostileGuide ? ENEMY_PLAYER : TEAM_PLAYER);
    case NPC_TYPE_VISION:
      return AddNpcHud(name, hostileGuide ? kHostileName : kFriendlyName);
    case NPC_TYPE_DESC:
      return AddHud("", 0, 0);
    case NPC_TYPE_NOMAL:
      if (Script() == GameDefine::NPC_SCRIPT::MapNpc) return;
      EnemyType = 1;
      return asMonster(MONSTER);
    case NPC_TYPE_ELITE:
    case NPC_TYPE_BOSS:
    case NPC_TYPE_NORMAL_BOSS:
    case NPC_TYPE_WORLD_BOSS:
    case NPC_TYPE_S_BOSS:
    case NPC_TYPE_SUMMON: {
      // The table decides between the large boss label, with EnemyType 3, and the ordinary one,
      // with 2. A normal boss without the large label is also marked IsFuBenBoss, which lets
      // BossLineConter draw the line to its target.
      bool grand = FieldOr(npcConfigData(), &NpcItem::BossHUD);
      if (!grand && NpcType == NPC_TYPE_NORMAL_BOSS) IsFuBenBoss = true;
      EnemyType = grand ? 3 : 2;
      return asMonster(grand ? BOSSHUD : BOSS);
    }
  }
}

void NpcObject::AddPlainHud() {
  SetName(CharacterNameOf(*this));
  AddHud(Name(), 0, 0);
}

void NpcObject::AddHud(const std::string& name, int hp, int maxHp) {
  PATCHABLE(this, name, hp, maxHp);
  // Health matters to the trial NPC's label alone; the plain one is given just the name.
  if (Script() == GameDefine::NPC_SCRIPT::VelishaTrialNpc) {
    HUDManager::Instance->AddHud(TakeHealthLabel(*this, name, hp, maxHp, HUDType::KILLSTARNPC));
  } else {
    AddNpcHud(name, kPlainName);
  }
  if (HudComponent) HudComponent->ShowChildrenStatus(false);
}

void NpcObject::AddNormalHud(const std::string& name, int hp, int maxHp, HUDType type) {
  PATCHABLE(this, name, hp, maxHp, type);
  AddHealthLabel(*this, name, hp, maxHp, type);
}

void NpcObject::AddPlayerHud(const std::string& name, int hp, int maxHp, HUDType type) {
  PATCHABLE(this, name, hp, maxHp, type);
  AddHealthLabel(*this, name, hp, maxHp, type);
}

void NpcObject::AddNpcHud(const std::string& npcName, int quality) {
  PATCHABLE(this, npcName, quality);
  HUD* label = TakeLabel(*this, HUDType::NPC);
  if (!label) return;
  label->InitHUD(this, npcName, quality, HUDType::NPC);
  HUDManager::Instance->AddHud(label);
}

void NpcObject::AddGuildWorldWarNpcHud(const std::string& guildName, int64_t title, const std::string& name) {
  PATCHABLE(this, guildName, title, name);
  HUD* label = TakeLabel(*this, HUDType::GUILDWORLDNPC);
  if (!label) return;
  label->InitHUD(this, guildName, title, name, HUDType::GUILDWORLDNPC);
  HUDManager::Instance->AddHud(label);
}

void NpcObject::FreeHUD() {
  PATCHABLE(this);
  GiveLabelBack(*this);
}

void NpcObject::UpdateName() {
  PATCHABLE(this);
  // Partners are left out because OwnName would bring back the pattern without the master's name.
  if (!HudComponent || !DataObject() || IsPartner(this)) return;
  SetName(NamedForRole(*this, OwnName()));
  if (NpcType == GameDefine::NPC_TYPE_NewYearBoss) return;  // OnNpcInChallenge has its label
  const GameSceneObj& object = MirrorOf(*this);
  // The addition goes into a copy. Put into Name(), it would be read back by OnNpcInChallenge and
  // appear twice.
  std::string text = Name();
  // A team comes before a single player, so with both ids set the team's text is shown.
  if (object.QueryPropInt("ExclusiveTeamID") != 0) {
    text += ReservedFor("name_exclusive_team", object.QueryPropString("ExclusiveName"));
  } else if (object.QueryPropInt64("ExclusiveGUID") != 0) {
    text += ReservedFor("name_exclusive_player", object.QueryPropString("ExclusiveName"));
  }
  HudComponent->UpdateHudName(Transform().Get(), text);
}

void NpcObject::OnNpcInChallenge(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  if (std::string name = NamedForRole(*this, Name()); name != Name()) SetName(name);
  if (!HudComponent) return;
  const GameSceneObj& object = MirrorOf(*this);
  // The text is built from the name each time, so the addition disappears once ExclusiveGUID is
  // back at 0.
  std::string text = Name();
  if (object.QueryPropInt64("ExclusiveGUID") != 0)
    text += ReservedFor("name_exclusive_player", object.QueryPropString("ExclusiveName") +
                                                     TextData::GetText("UI_activity_newyear_boss_06"));
  HudComponent->UpdateHudName(Transform().Get(), text);
}

void NpcObject::UpdateTaskInfo(const std::string& taskFlag) {
  PATCHABLE(this, taskFlag);
  if (HudComponent && DataObject()) HudComponent->UpdateHudTaskFlag(Transform().Get(), taskFlag);
}

void NpcObject::OnHpColorChange(const std::string& propName) {
  PATCHABLE(this, propName);
  if (HudComponent) HudComponent->ChangeNameColorByProperty();
}

void NpcObject::OnExclusiveNameChange(const std::string& propName) {
  PATCHABLE(this, propName);
  if (HudComponent) UpdateName();
}

void NpcObject::OnNpcStateChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  if (HudComponent) HudComponent->ShowNpcState(MirrorOf(*this).QueryPropInt("NpcState"));
}

void NpcObject::OnSummonStateChanged(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  if (!HudComponent) return;
  // State 0 shows the flag and the function icon. Any other state passes an empty flag and turns
  // the icon off, so both calls are needed in both directions.
  bool unsummoned = MirrorOf(*this).QueryPropByte("SummonState") == 0;
  HudComponent->UpdateHudTaskFlag(Transform().Get(), unsummoned ? "zhaohuan" : "");
  HudComponent->ShowFuncIconStatus(unsummoned);
}

void NpcObject::OnGuildWorldWarPropChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  if (!HudComponent) return;
  const GameSceneObj& object = MirrorOf(*this);
  // The label in use is initialised again instead of a new one being taken. InitHUD wants all
  // three values together, so a change to one of them reads the others afresh.
  HudComponent->InitHUD(this, object.QueryPropString("GuildName"), object.QueryPropInt64("DisplayRoleTitle"),
                        object.QueryPropString("NpcName"), HUDType::GUILDWORLDNPC);
}

void NpcObject::OnWarCampValueChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  if (HUDNpc* label = LabelOf<HUDNpc>(*this)) label->SetWorldImageFill();
}

}  // namespace game
