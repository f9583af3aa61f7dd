/*
 * Finds, words and shows the title that a unit wears. Show uses the picture when the item has a
 * path for one; otherwise Line takes the words from Name and adds brackets and a colour. Names
 * from the unit's properties pass through LabelTexts::Literal before they reach a pattern, so that
 * tags in them have no effect.
 */
#include "ui/hud/parts/LabelTitle.h"

#include "app/objects/ScenePart.h"
#include "app/settings/PlayerPrefsManager.h"
#include "config/texts/TextData.h"
#include "engine/core/text/FillPattern.h"
#include "engine/core/text/Text.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/quests/achievements/AchievementData.h"
#include "session/mirror/GameObj.h"
#include "ui/hud/parts/LabelTexts.h"
#include "ui/widgets/images/UGUIImageLoader.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

namespace {

// These values have to equal the subtypes in the title items; a subtype not listed gets the item's
// plain text.
enum TitleSubtype { kOfStudent = 1, kOfTeacher, kOfGuild, kOfSpouse, kOfComrades };

std::string ComradesTitle(const GameObj& wearer) {
  constexpr size_t kCountPiece = 2;
  std::string written = LabelTexts::Literal(wearer.QueryPropString("ComradeTitle")), joined;
  std::string count =
      TextData::GetText(fmt::format("TeammateTitle{}", wearer.QueryPropInt("ComradeTeamMemberCount")));
  // The pieces are views into written, and one may point to count, so both strings must live until
  // the joining is done.
  std::vector<std::string_view> pieces = Split(written, ',');
  // The third piece gives way to the text for the number of members: "A,B,3,C" with four members
  // becomes A, B, the text of TeammateTitle4 and C, joined without commas.
  if (pieces.size() > kCountPiece) pieces[kCountPiece] = count;
  for (std::string_view piece : pieces) joined += piece;
  return joined;
}

}  // namespace

std::string LabelTitle::Name(const TitleItem& title, const GameObj& wearer) {
  auto with = [&](std::string_view name) {
    return LabelTexts::Filled(TextData::GetCharacterText(title.Name), LabelTexts::Literal(name));
  };
  switch (title.Subtype) {
    case kOfStudent: {
      std::string names = wearer.QueryPropString("StudentName");
      std::vector<std::string_view> students = Split(names, ',');
      // HaveStudents counts from 1: for "A,B" the value 2 gives B. A value out of range fills the
      // pattern with an empty name.
      bool has = title.HaveStudents >= 1 && title.HaveStudents <= std::ssize(students);
      return with(has ? students[title.HaveStudents - 1] : "");
    }
    case kOfTeacher:
      return with(wearer.QueryPropString("TeacherName"));
    case kOfGuild: {
      std::string guild = wearer.QueryPropString("GuildName");
      // Without a guild the words are empty, instead of a pattern with a gap in it.
      return guild.empty() ? "" : with(guild);
    }
    case kOfSpouse:
      return UnitObjectManager::Role() ? with(wearer.QueryPropString("MarriagePalyerName")) : "";
    case kOfComrades:
      return ComradesTitle(wearer);
    default:
      return TextData::GetCharacterText(title.Name);
  }
}

TitleItem* LabelTitle::WornBy(const GameObj& wearer) {
  return AchievementData::GetTitleItem(wearer.QueryPropInt64("DisplayRoleTitle"));
}

std::string LabelTitle::Line(const TitleItem& title, const GameObj& wearer) {
  // One is added to the comrades' property, so 0 leads to Title_color_1; other titles use their
  // own colour number as it is.
  int64_t color =
      title.Subtype == kOfComrades ? int64_t(wearer.QueryPropInt("ComradeTitleColor")) + 1 : title.Color;
  return FillPattern(TextData::GetCSharpText("UI_Title_007"),
                     ValueList{TextData::GetText(fmt::format("Title_color_{}", color)),
                               "【 " + Name(title, wearer) + " 】"});
}

void LabelTitle::Show(const TitleItem& title, const GameObj& wearer) const {
  bool isText = title.PhotoPath.empty();
  Activate(group, true);
  Activate(picture, !isText);
  Activate(text, isText);
  if (isText) return text->SetContent(Line(title, wearer));
  loader->SetImagePath(fmt::format("Textures/Title/lan/{}/{}", PlayerPrefsManager::Instance->SelectLanguage(),
                                   title.PhotoPath),
                       {picture.Get(), &Image::SetNativeSize});
}

void LabelTitle::Hide() const {
  Activate(group, false);
  if (text) text->SetContent("");
}

}  // namespace game
