/*
 * Converts marked-up text between the forms used in chat, mail, help and formulas. Most methods
 * copy the input, replace pieces of the copy and return it. Chat text uses tags of the form
 * "[number#name]": EmojiFormat writes them, FormatToEmoji turns them back, and FormatContentText
 * swaps them for placeholders. FormatContentText also rewrites the parameter list held by
 * ChatDataprovider, and FormatFormula reads the role's current properties, so these two depend on
 * outside state.
 */
#include <nlohmann/json.hpp>

#include "app/log/LogManager.h"
#include "app/tools/GameTools.h"
#include "config/texts/TextData.h"
#include "engine/core/text/JsonText.h"
#include "engine/core/text/ReadNumber.h"
#include "engine/core/text/Regex.h"
#include "engine/core/text/Text.h"
#include "engine/core/text/Unicode.h"
#include "features/social/chat/ChatDataprovider.h"
#include "net/values/VarType.h"
#include "session/mirror/GameSceneObj.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

namespace {

constexpr int kLastEmoji = 42;

// The text with each match replaced by what `replacement` makes of it.
template <class Replacement>
std::string ReplaceMatches(const Regex& pattern, std::string_view text, Replacement replacement) {
  std::string replaced;
  // Marks the end of what has been copied so far. The matches must be views into `text` itself, as
  // the distances between these pointers decide what is copied.
  const char* copied = text.data();
  for (const Regex::Match& match : pattern.Matches(text)) {
    replaced.append(copied, match[0].data());
    replaced += replacement(match);
    copied = match[0].data() + match[0].size();
  }
  return replaced.append(copied, text.data() + text.size());
}

// Whether an emoji code behind this text belongs to a link. Places count in units of UTF-16.
bool IsInLink(std::string_view before) {
  if (before.find("<a attr='clj'>") == before.npos) return false;
  std::u16string units = ToUtf16(before);
  // The "-1" has to stand at the very end or with one unit behind it.
  return units.size() >= 17 && units.find(u"-1", units.size() - 3) != units.npos;
}

// Braces would be placeholders once the text serves as a pattern; these stand in for them.
void HideBraces(std::string& text) {
  ReplaceAll(text, "{", "ぷ");
  ReplaceAll(text, "}", "ஐ");
}

// The part between two texts; up to the end when the second is missing.
std::string_view Between(std::string_view text, std::string_view start, std::string_view end) {
  size_t found = text.find(start);
  // Without the first text nothing is cut, so "12,34,56" is read like "rgb(12,34,56)".
  if (found == text.npos) return text;
  text.remove_prefix(found + start.size());
  return text.substr(0, text.find(end));
}

// Empty unless the style gives it as three numbers.
std::string ColorOf(std::string_view style) {
  std::vector<std::string_view> numbers = Split(Between(style, "(", ")"), ',');
  // Fills up a short list with empty texts and drops a fourth part, such as the opacity in
  // "rgba(255,128,0,1)", which gives "#FF8000".
  numbers.resize(3);
  std::string color = "#";
  for (std::string_view text : numbers) {
    std::optional<uint32_t> number = ReadNumber<uint32_t>(text);
    if (!number) return "";
    color += fmt::format("{:02X}", *number);
  }
  return color;
}

// The text goes into a formula, so flags become 1 or 0 and types not listed become "0".
std::string PropertyText(const GameObj& object, const std::string& name) {
  switch (object.GetPropType(name)) {
    case VarType::Bool:
      return object.QueryPropBool(name) ? "1" : "0";
    case VarType::Byte:
      return fmt::format("{}", object.QueryPropByte(name));
    case VarType::Word:
      return fmt::format("{}", object.QueryPropWord(name));
    case VarType::Int:
      return fmt::format("{}", object.QueryPropInt(name));
    case VarType::Int64:
      return fmt::format("{}", object.QueryPropInt64(name));
    case VarType::Float:
      return fmt::format("{}", object.QueryPropFloat(name));
    case VarType::Double:
      return fmt::format("{}", object.QueryPropDouble(name));
    default:
      return "0";
  }
}

}  // namespace

const Regex GameTools::_InputEmojiRegex("#\\d+");
// "[", a number that may be missing, "#", the tag's name, "]".
const Regex GameTools::_InputTagRegex(R"(\[(-?\d*)#(.+?)\])");
const Regex GameTools::_ColorFormatRegex("<color=#.+?>(.+?)</color>");

std::string GameTools::EmojiFormat(const std::string& intputTex) {
  PATCHABLE(intputTex);
  LogManager::Log(intputTex);
  // The pattern takes all digits that follow: "#5" becomes "[#emoji_05_01]", while "#421" is
  // number 421, past the last emoji, and stays as typed.
  return ReplaceMatches(_InputEmojiRegex, intputTex, [&](const Regex::Match& match) {
    std::string_view before(intputTex.data(), match[0].data() - intputTex.data());
    if (IsInLink(before)) return std::string(match[0]);
    int emoji = IntParse(std::string(match[0].substr(1)));
    return emoji > kLastEmoji ? std::string(match[0]) : fmt::format("[#emoji_{:02}_01]", emoji);
  });
}

std::string GameTools::FormatToEmoji(const std::string& intputTex) {
  PATCHABLE(intputTex);
  std::string text = intputTex;
  for (const Regex::Match& match : _InputTagRegex.Matches(intputTex)) {
    if (match[2].find("emoji_") == std::string_view::npos) continue;
    // In "emoji_05_01" the part after the first underscore is "05", which gives "#5".
    int emoji = IntParse(std::string(Split(match[2], '_')[1]));
    ReplaceAll(text, fmt::format("[#{}]", match[2]), fmt::format("#{}", emoji));
  }
  return text;
}

// Replaces the tags that contain a known chat parameter with numbered placeholders and returns
// those tags in the order of their numbers. With the parameter "item", "buy [1#item]" leaves "buy
// {0}" in formatText and "[1#item]" in the result. Other tags stay in the text.
std::vector<std::string> GameTools::FormatContentText(const std::string& intputTex, std::string& formatText) {
  PATCHABLE(intputTex, formatText);
  std::vector<std::string>& parameters = ChatDataprovider::mChatSafeParmList;
  std::string text = intputTex;
  HideBraces(text);
  formatText = text;

  std::vector<std::string> tags;
  // The matches point into `text`, which stays unchanged while formatText is rewritten.
  for (const Regex::Match& match : _InputTagRegex.Matches(text)) {
    std::string tag(match[0]);
    // The tags have had their braces hidden, so the parameters need the same to be found in them.
    // This changes the shared list for good; repeating it has no further effect.
    for (std::string& parameter : parameters) HideBraces(parameter);
    if (std::ranges::none_of(parameters, [&](const std::string& p) { return tag.find(p) != tag.npos; }))
      continue;
    // A tag that occurs twice gets its first number in both places and is still listed twice, so
    // later numbers keep matching their places in the list.
    ReplaceAll(formatText, tag, fmt::format("{{{}}}", tags.size()));
    tags.push_back(tag);
  }
  return tags;
}

std::string GameTools::ColorFormat(const std::string& str) {
  PATCHABLE(str);
  std::string text = str;
  for (const Regex::Match& match : _ColorFormatRegex.Matches(str)) ReplaceAll(text, match[0], match[1]);
  return text;
}

std::string GameTools::ClearMailLinkFormat(const std::string& text) {
  PATCHABLE(text);
  std::string plain = text;
  ReplaceAll(plain, "<copy>", "");
  ReplaceAll(plain, "</copy>", "");
  return plain;
}

std::string GameTools::GameHelpFormat(const std::string& text) {
  PATCHABLE(text);
  std::string help = text;
  ReplaceAll(help, "【", "<");
  ReplaceAll(help, "】", ">");
  // The text holds a backslash and an n as two characters; they become one line break.
  ReplaceAll(help, "\\n", "\n");
  return help;
}

std::string GameTools::SetMyText(const std::string& mytext) {
  PATCHABLE(mytext);
  std::string text = mytext;
  // A no-break space keeps a line from being wrapped at this place.
  ReplaceAll(text, " ", "\u00A0");
  return text;
}

std::string GameTools::FromRGB(uint32_t r, uint32_t g, uint32_t b) {
  PATCHABLE(r, g, b);
  return fmt::format("#{:02X}{:02X}{:02X}", r, g, b);
}

// Reads a style such as "color:rgb(255,0,0);font-size:20px" and wraps the content in tags, later
// entries outside earlier ones: "a" becomes "<size=20><color=#FF0000>a</color></size>". Entries
// that are unknown or can't be read are passed over.
std::string GameTools::FromRGB(const std::string& rgbstr, const std::string& content) {
  PATCHABLE(rgbstr, content);
  std::string text = content;
  for (std::string_view style : Split(rgbstr, ';')) {
    const size_t colon = style.find(':');
    if (colon == style.npos) continue;
    std::string_view name = Trimmed(style.substr(0, colon)), value = Trimmed(style.substr(colon + 1));
    if (name == "color") {
      if (std::string color = ColorOf(value); !color.empty())
        text = fmt::format("<color={}>{}</color>", color, text);
    } else if (name == "font-size" && value.ends_with("px")) {
      value.remove_suffix(2);
      if (std::optional<int> size = ReadInteger<int>(value))
        text = fmt::format("<size={}>{}</size>", *size, text);
    }
  }
  return text;
}

std::string GameTools::RepiceColor(const std::string& str) {
  PATCHABLE(str);
  std::string text = str;
  // The replacements run in turn on the same text, so each one also sees what the earlier ones put
  // in.
  for (int quality = 1; quality <= 6; ++quality)
    ReplaceAll(text, TextData::GetText(fmt::format("Quality_light_RGB_{}", quality)),
               TextData::GetText(fmt::format("Quality_{}", quality)));
  return text;
}

// Replaces the bytes from startIndex up to, but not including, endIndex: "abcdef" with 2, 4 and
// "X" gives "abXef". Places outside the text are moved to its nearest end, and an end before the
// start turns the call into an insertion.
std::string GameTools::GetNewString(const std::string& source, const std::string& find,
                                    const std::string& replace, int startIndex, int endIndex) {
  PATCHABLE(source, find, replace, startIndex, endIndex);
  size_t start = std::clamp<size_t>(std::max(startIndex, 0), 0, source.size());
  size_t end = std::clamp<size_t>(std::max(endIndex, 0), start, source.size());
  return std::string(source).replace(start, end - start, replace);
}

// Fills in the values but doesn't calculate: with an Atk of 30, "(@Atk+10)*2" becomes "(30+10)*2".
// Custom parameters are replaced before properties. Without a role the result is empty.
std::string GameTools::FormatFormula(
    const std::string& formula, const Nullable<tsl::ordered_map<std::string, std::string>>& customParam) {
  PATCHABLE(formula, customParam);
  const GameObj* role = UnitObjectManager::RoleData();
  if (!role) return "";
  std::string filled = formula;
  for (const auto& [name, value] : customParam) ReplaceAll(filled, name, value);

  // The properties that the formula itself names, not those that a parameter brings in. The longest first, or
  // "@Level" would take the beginning of "@LevelMax".
  std::vector<std::string> pieces;
  for (size_t start = 0, end; start < formula.size(); start = end + 1) {
    end = std::min(formula.find_first_of("#()+-*/%^", start), formula.size());
    // A piece reaches from one operator to the next and is taken whole. The "@" has to be its
    // first character, since the property's name is read from the second one on.
    if (formula.find('@', start) < end) pieces.push_back(formula.substr(start, end - start));
  }
  std::ranges::stable_sort(pieces, std::greater(), &std::string::size);
  for (const std::string& piece : pieces) ReplaceAll(filled, piece, PropertyText(*role, piece.substr(1)));
  return filled.empty() ? formula : filled;
}

std::string GameTools::MailJson(const std::string& strResult) {
  PATCHABLE(strResult);
  if (strResult.empty()) {
    LogManager::LogError("===LoginCallback Json is null or empty!===");
    return "";
  }
  // Parsing is told not to throw. Text that isn't JSON yields a value that is no object and is
  // returned unchanged below.
  nlohmann::json mail = nlohmann::json::parse(strResult, nullptr, false);
  if (!mail.is_object()) return strResult;
  std::string body = JsonText(mail, "content");
  // With useCustomSysInfo at "1", the content is the key of a text in TextData; otherwise it is
  // the mail's text itself.
  return JsonText(mail, "useCustomSysInfo") == "1" ? TextData::GetText(body) : body;
}

}  // namespace game
