/*
 * Composes the coloured name line of a label and, in the same pass, picks the bar and the icon of
 * player killing. Changes of team, guild or mode lead to ReBuildName, which takes the base name,
 * refreshes the marks and lets the label's kind choose how the line is made. The helpers that make
 * a line also switch the bar and icon, so their order matters. Layout is a separate step that must
 * follow, because the name and the title are placed by the measured height of the text.
 */
#include "ui/hud/HUDRole.h"

#include "app/defines/GameDefine.h"
#include "app/objects/ScenePart.h"
#include "app/settings/GlobalData.h"
#include "config/texts/TextData.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/pvp/PKModeData.h"
#include "session/connection/NetManager.h"
#include "session/mirror/GameScene.h"
#include "session/mirror/GameSceneObj.h"
#include "session/role/RolePropQueryMgr.h"
#include "ui/hud/HUD.h"
#include "ui/hud/HUDManager.h"
#include "ui/hud/parts/LabelTexts.h"
#include "ui/widgets/images/UGUISpriteName.h"
#include "units/base/IUnitObject.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "world/loading/SceneMode.h"

namespace game {

namespace {

constexpr const char *kNameCyan = "90e3e8", *kNameGreen = "4bfa6c", *kNameBlue = "4dd2ff",
                     *kNameLightRed = "ff444c", *kNameRed = "FF0000", *kNameOrange = "F0A31A",
                     *kNameGrey = "929292";
constexpr const char *kOwnBar = "xuetiao_zhu", *kHostileBar = "xuetiao_zhu01",
                     *kFriendlyBar = "xuetiao_zhu02";

// Empty without a colour.
std::string NameLine(const char* color, const std::string& name) {
  return color ? fmt::format("<color=#{}><size=20>{}</size></color>", color, name) : "";
}

}  // namespace

// How the table of player killing shows somebody to the role, by their modes and their evil.
struct HUDRole::PKLook {
  struct Side {
    // Mode and evil are read once, here, so a look is good for one composition and isn't kept.
    explicit Side(const IUnitObject& unit)
        : mode(MirrorOf(unit).QueryPropByte("PKStatus")),
          evil(PKModeData::GetPKEvilType(MirrorOf(unit).QueryPropInt("EvilValue"))) {}
    int mode, evil;
  };

  PKLook(const IUnitObject& role, const IUnitObject& other) : own(role), others(other) {}

  const char* Color(const char* peaceful) const {
    int color = Code(1);
    // Codes 0 and 1 give the colour that the caller passes, cyan for strangers and green for
    // allies. 2 is orange and 3 is red. Another code gives null, which NameLine turns into an
    // empty line.
    return color == 0 || color == 1 ? peaceful : color == 2 ? kNameOrange : color == 3 ? kNameRed : nullptr;
  }
  bool IsHostile() const { return Code(2) == 1; }
  int Icon() const { return Code(3); }
  // The last argument picks the answer: 1 the colour, 2 the hostility and 3 the icon.
  int Code(int of) const {
    return PKModeData::GetPKModeDisplay(own.mode, own.evil, others.mode, others.evil, of);
  }

  Side own, others;
};

// What asks for a new line.

void HUDRole::ChangeTeam(HUDType type, bool flag) {
  PATCHABLE(this, type, flag);
  if (type == hudType || (hudType == HUDType::ENEMY_PLAYER && flag)) return;
  HUD::ChangeTeam(type, flag);
  // The option to hide names doesn't cover teammates and enemies, so a change of kind can show or
  // hide the label.
  OnRoleHudVisbleChange({});
  ReBuildName();
  UpdateTextColor(mName);
}

void HUDRole::SetJob(int job) {
  // Job 0 reads "UI_Guild_051" and job 3 "UI_Guild_054". The sum is made in 64 bits, so the
  // largest int doesn't overflow.
  mJobName = TextData::GetText(fmt::format("UI_Guild_05{}", int64_t(job) + 1));
}

void HUDRole::ChangeGuild(const std::string& guildName, int job) {
  PATCHABLE(this, guildName, job);
  // Only the job is taken over; the guild line rests on mGuildName, which guildName doesn't
  // change.
  SetJob(job);
  ReBuildName();
  UpdateHudText();
}

void HUDRole::UpdateGuild() {
  PATCHABLE(this);
  if (GameSceneObj* player = OwnersMirror()) SetJob(player->QueryPropByte("GuildPosition"));
  ReBuildName();
  UpdateHudText();
}

void HUDRole::UpdatePKMode() {
  PATCHABLE(this);
  auto recompose = [](HUDRole& label) {
    label.ReBuildName();
    label.UpdateHudText();
  };
  // A stranger's mode concerns just his own label. The role's mode is one side of each comparison,
  // so it touches the labels of strangers and teammates. Enemies are left out because their line
  // has fixed colours.
  if (hudType == HUDType::PLAYER) return recompose(*this);
  if (hudType != HUDType::ROLE) return;
  // Walks over a copy, so the loop holds even if composing a name changes the manager's list.
  for (const Ref<HUD>& shown : std::vector(HUDManager::Instance->SortHUDs())) {
    auto* label = dynamic_cast<HUDRole*>(shown.Get());
    if (label && IsOneOf(label->hudType, {HUDType::PLAYER, HUDType::TEAM_PLAYER})) recompose(*label);
  }
}

void HUDRole::UpdateGrayStatus() {
  PATCHABLE(this);
  ReBuildName();
  UpdateHudText();
}

void HUDRole::UpdateInfomation() {
  PATCHABLE(this);
  ReBuildName();
}

void HUDRole::ActiveNameOnce() {
  PATCHABLE(this);
  ReBuildName();
}

void HUDRole::SetGuildHostileHud() {
  PATCHABLE(this);
  ReBuildName();
}

void HUDRole::ShowVantorBattleGather() {
  PATCHABLE(this);
  ReBuildName();
}

void HUDRole::OnChangeNameSuccess(const std::string& mRoleName) {
  PATCHABLE(this, mRoleName);
  // The new name appears with the next ReBuildName.
  mName = mRoleName;
}

// The composition, which also decides on the bar and the icon of player killing.

void HUDRole::ReBuildName() {
  PATCHABLE(this);
  RoleObject* role = UnitObjectManager::Role();
  // Without a mirror, a scene or a role there is nothing to compare, and the old line stays.
  if (!OwnersMirror() || !SceneNow() || !role) return;
  int scene = Ref(SceneNow())->QueryPropInt("ID");
  std::string name = BaseName(*role);
  UpdateMarks();
  if (ownerUnit->IsPlayer) UnitObjectManager::Instance->ChangePlayerPartnerHud(ownerUnit->Ident());

  // An empty text and no value differ: a kind without a branch below gets a blank line, while no
  // value means that the label is already finished.
  std::optional<std::string> line = "";
  if (hudType == HUDType::ENEMY_PLAYER) line = PlainLine(kNameLightRed, name, kHostileBar, true);
  if (hudType == HUDType::ROLE) line = PlainLine(kNameBlue, name, kOwnBar, true);
  if (hudType == HUDType::PLAYER) line = LineOfStranger(name, *role, scene);
  if (hudType == HUDType::TEAM_PLAYER) line = LineOfAlly(name, *role, scene);
  if (!line) return;

  // The guild's name is made literal, so that tags typed into it show as text instead of acting as
  // markup.
  if (!mGuildName.empty())
    *line += fmt::format("\n<color=#4bfa6c><size=16>< {}·{} ></size></color>",
                         LabelTexts::Literal(mGuildName), mJobName);
  mTextMesh->SetContent(*line);
  // The adversary's sign stands at the end of the text, so it needs the new content in place.
  ChangeAdversaryIma();
  ChangeBannerId(MirrorOf(*ownerUnit).QueryPropInt("Banner"));
}

std::string HUDRole::BaseName(const RoleObject& role) {
  constexpr int kAllNameless = 2;
  // With the value 2 each label shows the same fixed text, whoever its owner is.
  if (MirrorOf(role).QueryPropInt("PlayerTemp") == kAllNameless && !GlobalData::IsDIYOpen)
    return TextData::GetText("ABook_Client_0009");
  // The home server is added before the name is made literal, so the treatment covers both.
  std::string name = SetFightServerName(mName, hudType);
  return ownerUnit->AsNpc() ? name : LabelTexts::Literal(name);  // an NPC's comes from our own tables
}

Nullable<std::string> HUDRole::SetFightServerName(const std::string& name, HUDType type) {
  PATCHABLE(this, name, type);
  if (NetManager::Instance->mbFightServer) {
    bool ofPlayer =
        IsOneOf(type, {HUDType::PLAYER, HUDType::TEAM_PLAYER, HUDType::ENEMY_PLAYER, HUDType::ROLE});
    // On a fight server players get their home server added, worked out against the role's own
    // name; others keep the name as it is.
    return ofPlayer ? LabelTexts::WithHomeServer(name, RolePropQueryMgr::Name()) : Nullable(name);
  }
  bool isRobot =
      ownerUnit && ownerUnit->AsNpc() && ownerUnit->Script() == GameDefine::NPC_SCRIPT::TowerRobotNpc;
  // A tower robot's name is a key into the character texts.
  return isRobot ? Nullable(TextData::GetCharacterText(name)) : Nullable(name);
}

std::string HUDRole::LineOfStranger(const std::string& name, RoleObject& role, int scene) {
  UnitObjectManager& units = *UnitObjectManager::Instance;
  IUnitObject& player = *ownerUnit;
  if (SceneModeNow() == SceneMode::TeamCompetition) {
    // In this mode only the guild counts: other guilds are red without a bar, the own one cyan
    // with a friendly bar.
    if (!units.CheckIsSameGuild(role, player)) return PlainLine(kNameRed, name, nullptr, false);
    ShowBar(kFriendlyBar, true);
    return NameLine(kNameCyan, name);
  }
  if (SceneModeNow() == SceneMode::NinJaPVP) return PlainLine(kNameRed, name, kHostileBar, true);
  // Where nobody can attack, or while the player's level protects him, the name is cyan and the
  // bar hidden.
  if (!PKModeData::IsAttackScene(scene) || PKModeData::IsLevelProtect(MirrorOf(player).QueryPropInt("Level")))
    return PlainLine(kNameCyan, name, kFriendlyBar, false);

  PKLook look(role, player);
  ShowPKIcon(look.Icon());
  auto line = [&](const char* color, const char* bar) {
    // Compares pointers, not text, so callers must pass the constant itself. A stranger's bar
    // shows only when it is the hostile one.
    ShowBar(bar, bar == kHostileBar);
    return NameLine(color, name);
  };
  // The first rule that fits wins: fighting back, then guild protection, then an enemy guild, and
  // last the table. A guild to kill makes the bar hostile but leaves the colour to the table.
  if (units.IsFightBack(role.DataObject().Get(), player.DataObject().Get()))
    return line(kNameGrey, kHostileBar);
  if (IsGuildProtect(role, player)) return line(kNameCyan, nullptr);
  if (units.CheckIsEnemyGuild(&role, &player, false)) return line(kNameBlue, kHostileBar);
  return line(look.Color(kNameCyan),
              units.CheckIsToKillGuild(&role, &player) || look.IsHostile() ? kHostileBar : kFriendlyBar);
}

// Nothing for a mercenary, whose label is complete then.
std::optional<std::string> HUDRole::LineOfAlly(const std::string& name, RoleObject& role, int scene) {
  IUnitObject* master =
      UnitObjectManager::Instance->FindUnitObjectByIdent(MirrorOf(*ownerUnit).QueryPropObject("MasterID"));
  // What belongs to the role or to a teammate is green with a full friendly bar, whatever the
  // scene.
  if (master && (master->ObjectID == role.ObjectID || master->IsMyTeam()))
    return PlainLine(kNameGreen, name, kFriendlyBar, true);

  // A unit with another master is judged by that master from here on.
  IUnitObject& subject = master ? *master : *ownerUnit;
  if (subject.Script() == GameDefine::NPC_SCRIPT::CondottiereNpc) {
    // The text is set here because ReBuildName stops on the empty result; the adversary's sign and
    // banner that it would have decided are put out here too.
    mTextMesh->SetContent(PlainLine(kNameGreen, name, kFriendlyBar, true));
    Activate(mYongbingImage, true);
    RemoveAdversaryIma();
    ChangeBannerId(-1);
    return std::nullopt;
  }
  if (!PKModeData::IsAttackScene(scene)) return PlainLine(kNameGreen, name, kFriendlyBar, true);

  PKLook look(role, subject);
  std::string line = LineOfAllyInPK(name, role, subject, look, master);
  // Has to follow the line, since PlainLine clears the icon on its way. With a foreign master it
  // is hidden again.
  ShowPKIcon(look.Icon());
  if (master) ShowPKIcon(0);
  return line;
}

std::string HUDRole::LineOfAllyInPK(const std::string& name, RoleObject& role, IUnitObject& subject,
                                    const PKLook& look, bool isForeign) {
  bool isConvoy = subject.Script() == GameDefine::NPC_SCRIPT::ConvoyNpc;
  // Team protection doesn't extend to a unit whose master is outside the team.
  if (IsTeamProtect(role) && !isForeign)
    return isConvoy ? SetLordNameAndHp(name) : PlainLine(kNameGreen, name, kFriendlyBar, true);
  if (IsGuildProtect(role, subject)) {
    ShowBar(nullptr, true);
    return NameLine(kNameGreen, name);
  }
  // Convoys are asked about after guild protection, so a protected one gets a plain green name
  // without the lord's format.
  if (isConvoy) return SetLordNameAndHp(name);
  bool foughtBack =
      UnitObjectManager::Instance->IsFightBack(role.DataObject().Get(), subject.DataObject().Get());
  // Unlike a stranger's, this bar also shows when it is friendly.
  ShowBar(foughtBack || look.IsHostile() ? kHostileBar : kFriendlyBar, true);
  return NameLine(foughtBack ? kNameGrey : look.Color(kNameGreen), name);
}

std::string HUDRole::SetLordNameAndHp(const std::string& curName) {
  PATCHABLE(this, curName);
  bool isEnemy =
      UnitObjectManager::Instance->CheckEnemyConvoyLord(*Ref(UnitObjectManager::Role()), *ownerUnit);
  // Changes only the sprite; whether the bar is visible stays as it was.
  mSprName->SetSpriteName(isEnemy ? kHostileBar : kFriendlyBar);
  // The name is a pattern into which the convoy's guild is filled. That guild's name is made
  // literal because the result is read as markup.
  return LabelTexts::Filled(TextData::HandleStringFormat(curName),
                            LabelTexts::Literal(MirrorOf(*ownerUnit).QueryPropString("ConvoyGuildName")));
}

bool HUDRole::IsTeamProtect(IUnitObject& roleObj) const {
  PATCHABLE(this, roleObj);
  // 0 means that the protection is on, and the same goes for GuildProtect.
  return roleObj.TeamProtect == 0;
}

bool HUDRole::IsGuildProtect(IUnitObject& roleObj, IUnitObject& playerObj) const {
  PATCHABLE(this, roleObj, playerObj);
  // Without the test against 0, two units with no guild would count as members of the same one.
  return roleObj.GuildProtect == 0 && roleObj.GuildGuid != 0 && roleObj.GuildGuid == playerObj.GuildGuid;
}

// A line outside the rules of player killing, and so without their icon.
std::string HUDRole::PlainLine(const char* color, const std::string& name, const char* barSprite,
                               bool hasBar) {
  ShowBar(barSprite, hasBar);
  ShowPKIcon(0);
  return NameLine(color, name);
}

// Without a sprite it keeps the one that it has.
void HUDRole::ShowBar(const char* sprite, bool shown) {
  if (sprite) mSprName->SetSpriteName(sprite);
  Activate(mHpBg, shown);
}

void HUDRole::ShowPKIcon(int code) {
  enum Icon { kNone, kGoodOrEvil, kSlaughter };
  // A code outside 0 to 2 leaves the icon as it is. 0 hides it, and 1 and 2 set their sprite
  // before it is shown.
  if (code < kNone || code > kSlaughter) return;
  if (code != kNone) mSprPKStatus->SetSpriteName(code == kSlaughter ? "moshi_shalu" : "moshi_shane");
  ShowSafely(mSprPKDi, code != kNone);
}

// Layout.

// Each check lays the label out again; the line is measured only when it has changed.
float HUDRole::NameHeight() {
  // The height starts at -1, which forces the first measurement. After that only a new text does,
  // so a change of font or width would have to reset it.
  if (mMeasuredHeight < 0 || mMeasuredLine != mTextMesh->Content()) {
    mMeasuredLine = mTextMesh->Content();
    mMeasuredHeight = mTextMesh->PreferredHeight();
  }
  return mMeasuredHeight;
}

void HUDRole::UpdateHudText() {
  PATCHABLE(this);
  constexpr float kAboveTheBar = 10;
  bool takesTheBarsPlace = hudType == HUDType::PLAYER && !IsActivated(mHpBg);
  // A text 40 high puts the name at 40 / 2 + 10 = 30. When a stranger's bar is hidden, the name
  // moves down to 10.
  float height = takesTheBarsPlace ? kAboveTheBar : NameHeight() / 2 + kAboveTheBar;
  mTextRectTransform->SetAnchoredPosition({mTextRectTransform->AnchoredPosition().x, height});
  // Comes last, as the title is placed from the name's new height.
  PlaceTitleText();
}

void HUDRole::PlaceTitleText() {
  constexpr float kAboveTheName = 16;
  // With the name at 30 and 40 high, the title stands at 30 + 20 + 16 = 66.
  mTitleTextRectTransform->SetAnchoredPosition(
      {0, mTextRectTransform->AnchoredPosition().y + NameHeight() / 2 + kAboveTheName});
}

void HUDRole::UpdateTextColor(const std::string& Inname) {
  PATCHABLE(this, Inname);
  mName = Inname;
  // UpdateHudText sets only the height and keeps x, so this is what brings x back to the
  // template's.
  mTextRectTransform->SetAnchoredPosition(namePos);
  UpdateHudText();
}

}  // namespace game
