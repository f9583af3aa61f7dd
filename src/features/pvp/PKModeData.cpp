/*
 * Loads the rules for fights between players and the look of other players, and answers queries on
 * both. The rule file feeds two places: its row with ID 1 becomes mRuleInfo, and the others become
 * bands of evil values. The display file fills a table by the viewer's mode and evil type, and its
 * reader marks mLoaded. Queries pass through Loaded before they read.
 */
#include "features/pvp/PKModeData.h"

#include "config/Column.h"
#include "config/ConfigFile.h"
#include "config/Repeated.h"
#include "config/binary/TbXmlNode.h"

namespace game {

namespace {

constexpr int kKinds = 3;  // of modes, of evil types, and of what is shown
// Pointers to members let numbers choose a field: kShown[1][2] is E2Icon. The columns must keep
// the order colour, blood, icon, which getType and the codes in the file both follow.
constexpr int EnemyDisplay::*kShown[kKinds][kKinds] = {
    {&EnemyDisplay::E1Color, &EnemyDisplay::E1Blood, &EnemyDisplay::E1Icon},
    {&EnemyDisplay::E2Color, &EnemyDisplay::E2Blood, &EnemyDisplay::E2Icon},
    {&EnemyDisplay::E3Color, &EnemyDisplay::E3Blood, &EnemyDisplay::E3Icon},
};

void ReadKillRule(PKModeRule& rule) {
  // The new PKModeRule reads its columns as it is constructed, and the old values stay in earlier
  // for the bribery below. Assigning in place keeps references from GetPKModeRule valid.
  const PKModeRule earlier = std::exchange(rule, PKModeRule());
  // "2:500" gives type 2 and cost 500; with any other number of parts the earlier pair is kept.
  std::vector<int> bribery = Column("BriberyCost").Split(":");
  if (bribery.size() != 2) bribery = {earlier.BriberyType, earlier.BriberyCost};
  rule.BriberyType = bribery[0];
  rule.BriberyCost = bribery[1];
  for (int scene : Column("AttackScene").Split(",").EvenEmpty().As<std::vector<int>>())
    Repeated::kFails.Store(rule.AttackScene, scene, 1);
}

Own<PKEvilInfo> ReadEvilBand() {
  auto band = Make<PKEvilInfo>();
  // "10-20" gives 10 to 20, and "10" gives 10 for both ends, as front and back are then the same
  // element. Any other number of parts leaves both at 0.
  if (std::vector<int> ends = Column("EvilValue").Split("-"); ends.size() == 1 || ends.size() == 2) {
    band->MinValue = ends.front();
    band->MaxValue = ends.back();
  }
  return band;
}

Own<EnemyDisplay> ReadEnemyDisplay(int mode) {
  auto display = Make<EnemyDisplay>();
  for (int evil = 0; evil < kKinds; ++evil) {
    // Column names count from 1, so mode 2 with evil 0 reads M2E1.
    std::string name = fmt::format("M{}E{}", mode, evil + 1);
    std::vector<int> codes = Column::Named(name).Split(",");
    // A list without exactly three codes is skipped whole, which leaves its fields at 0.
    for (int i = 0; i < kKinds && codes.size() == kKinds; ++i) (*display).*kShown[evil][i] = codes[i];
  }
  return display;
}

}  // namespace

void PKModeData::Init() {
  PATCHABLE(this);
  LoadConfigs({
      {"pk_mode_rule", {this, &PKModeData::LoadRuleComplete}},
      {"pk_mode_display", {this, &PKModeData::LoadDisplayComplete}},
  });
}

void PKModeData::Clear() {
  PATCHABLE(this);
  ClearWith(mEvilDic, mDisplayDic);
  // A fresh rule and not null, because the queries dereference it unchecked. It also drops the
  // bribery pair that the next read could have fallen back on.
  mRuleInfo = Make<PKModeRule>();
}

void PKModeData::LoadRuleComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  // Only the bands are emptied; the rule stays, since ReadKillRule may need its earlier bribery.
  ConfigFile(o).Empty(mEvilDic).Each("pk_mode_rules/pk_mode_rule", [](const TbXmlNode&) {
    if (Column("ID").Is(1)) {
      const Own<PKModeRule> rule = mRuleInfo;  // a script that has replaced a read may clear the table
      return ReadKillRule(*rule);
    }
    const Own<PKEvilInfo> band = ReadEvilBand();
    mEvilDic.Store(band->EvilType, band, Repeated::kFails);
  });
}

void PKModeData::LoadDisplayComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  auto add = [](const Own<PKModeDisplay>& row) {
    // Pushed in order from mode 1, so mode m ends up at index m - 1.
    for (int mode = 1; mode <= kKinds; ++mode) row->ModeList.push_back(ReadEnemyDisplay(mode));
    mDisplayDic[row->Mode].Store(row->EvilType, row, Repeated::kIgnored);
  };
  ConfigFile(o).Empty(mDisplayDic).Each<PKModeDisplay>("pk_mode_displays/pk_mode_display", add).Mark(mLoaded);
}

int PKModeData::GetPKModeDisplay(int roleMode, int roleType, int playerMode, int playerEvil, int getType) {
  PATCHABLE(roleMode, roleType, playerMode, playerEvil, getType);
  const PKModeDisplay* view = LookupRow(Loaded(mDisplayDic), roleMode, roleType);
  auto within = [](int number, ptrdiff_t count) { return number >= 1 && number <= count; };
  // The mode is checked against the row's own list, the other two against the fixed table; these
  // checks must come before the subtractions below.
  if (!view || !within(playerMode, std::ssize(view->ModeList)) || !within(playerEvil, kKinds) ||
      !within(getType, kKinds))
    return 0;
  // With playerMode 2, playerEvil 1 and getType 3, this reads E1Icon of ModeList[1].
  return (*view->ModeList[playerMode - 1]).*kShown[playerEvil - 1][getType - 1];
}

PKModeRule& PKModeData::GetPKModeRule() {
  PATCHABLE();
  return *Loaded(mRuleInfo);
}

bool PKModeData::IsLevelProtect(int level) {
  PATCHABLE(level);
  // The limit itself is not protected: with LevelProtect 30, level 29 gives true and 30 gives
  // false.
  return level < Loaded(mRuleInfo)->LevelProtect;
}

bool PKModeData::IsAttackScene(int scene) {
  PATCHABLE(scene);
  return Loaded(mRuleInfo)->AttackScene.contains(scene);
}

int PKModeData::GetPKEvilType(int evilValue) {
  PATCHABLE(evilValue);
  for (const auto& [type, band] : Loaded(mEvilDic))
    if (band->MinValue <= evilValue && evilValue <= band->MaxValue) return type;
  // Passed on as playerEvil, this 0 makes GetPKModeDisplay return 0 too.
  return 0;
}

}  // namespace game
