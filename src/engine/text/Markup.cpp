/*
 * Reads a single rich-text tag from the start of a text, and the colours that it may name.
 * MarkupTag::Read finds the closing bracket, looks up the name and reads the value that its kind
 * takes. Anything else gives nullopt, so that the caller can show it as text. Nothing is kept
 * between calls: pairing opening and closing tags is left to the caller.
 */
#include "engine/text/Markup.h"

#include "engine/core/text/ReadNumber.h"
#include "engine/core/text/Text.h"

namespace engine {

namespace {

// Counts the brackets too, and keeps a lone '<' in a long text cheap to reject.
constexpr size_t kLongestTag = 96;

constexpr std::pair<std::string_view, std::string_view> kNamedColors[] = {
    {"black", "#000"},     {"blue", "#00f"},      {"brown", "#a52a2a"}, {"cyan", "#0ff"},
    {"gray", "#808080"},   {"green", "#008000"},  {"grey", "#808080"},  {"lime", "#0f0"},
    {"magenta", "#f0f"},   {"maroon", "#800000"}, {"navy", "#000080"},  {"olive", "#808000"},
    {"orange", "#ffa500"}, {"purple", "#800080"}, {"red", "#f00"},      {"silver", "#c0c0c0"},
    {"teal", "#008080"},   {"white", "#fff"},     {"yellow", "#ff0"}};

// The check of the size keeps a lone quote from passing as both ends.
std::string_view Unquoted(std::string_view value) {
  bool quoted = value.size() >= 2 && value.front() == value.back() && (value[0] == '"' || value[0] == '\'');
  return quoted ? value.substr(1, value.size() - 2) : value;
}

std::optional<float> ReadMeasure(std::string_view value, float least, float most) {
  std::optional<float> number = ReadNumber<float>(Unquoted(value));
  return number ? std::optional(std::clamp(*number, least, most)) : std::nullopt;
}

void ReadQuadAttributes(std::string_view attributes, MarkupTag& tag) {
  if (attributes.ends_with('/')) attributes.remove_suffix(1);
  // From "size=40 width=2/" the size becomes 40 and the width factor 2, while the height factor
  // stays 1. Unknown attributes are passed over.
  for (std::string_view attribute : Split(attributes, ' ')) {
    auto take = [&](std::string_view name, float& into, float most) {
      if (attribute.starts_with(name))
        into = ReadMeasure(attribute.substr(name.size()), 0, most).value_or(into);
    };
    take("size=", tag.size, MarkupTag::kLargestSize);
    take("width=", tag.factors.x, MarkupTag::kLargestFactor);
    take("height=", tag.factors.y, MarkupTag::kLargestFactor);
  }
}

}  // namespace

std::optional<Color> ReadMarkupColor(std::string_view text) {
  if (!text.starts_with('#')) {
    auto named = std::ranges::find(kNamedColors, LowerCase(std::string(text)),
                                   [](const auto& entry) { return entry.first; });
    // The recursion ends there, as each value in the table begins with '#'.
    return named == std::end(kNamedColors) ? std::nullopt : ReadMarkupColor(named->second);
  }
  text.remove_prefix(1);
  if (text.size() != 3 && text.size() != 4 && text.size() != 6 && text.size() != 8) return std::nullopt;
  // Short forms have one digit to a channel, so #f80 gives 15/15, 8/15 and 0; long forms have two,
  // so #ff8000 gives 255/255, 128/255 and 0. Without digits for it, alpha stays 1.
  size_t digits = text.size() > 4 ? 2 : 1;
  std::array<float, 4> channels{0, 0, 0, 1};
  for (size_t i = 0; i < text.size() / digits; ++i) {
    unsigned value = 0;
    const char* begin = text.data() + i * digits;
    // from_chars stops at the first character that is no digit, so a pair like "4g" is caught by
    // where it stopped.
    if (std::from_chars(begin, begin + digits, value, 16).ptr != begin + digits) return std::nullopt;
    channels[i] = float(value) / (digits == 2 ? 255 : 15);
  }
  return Color{channels[0], channels[1], channels[2], channels[3]};
}

std::optional<MarkupTag> MarkupTag::Read(std::string_view text) {
  if (!text.starts_with('<')) return std::nullopt;
  // In the loop, bytes below 0x20 wrap round to huge unsigned numbers, so one comparison stops at
  // control characters and at all bytes from 0x80 up.
  size_t end = 1, most = std::min(text.size(), kLongestTag);
  while (end < most && text[end] != '>' && text[end] != '<' && uint8_t(text[end]) - 0x20u < 0x60u) ++end;
  if (end == most || text[end] != '>') return std::nullopt;

  MarkupTag tag;
  tag.length = end + 1;
  tag.closes = text[1] == '/';
  // For "</size>" `end` is 6, and the body is the 4 characters from the third on.
  std::string_view body = text.substr(1 + tag.closes, end - 1 - tag.closes);
  std::string_view name = body.substr(0, body.find_first_of("= /")), rest = body.substr(name.size());
  // In the order of Kind, since the position found is cast to it.
  static constexpr std::string_view kNames[] = {"b", "i", "size", "color", "quad"};
  auto known = std::ranges::find(kNames, name);
  if (known == std::end(kNames)) return std::nullopt;
  tag.kind = Kind(known - kNames);

  // These take no value, and a quad has no closing tag.
  if (tag.closes || tag.kind == Kind::Bold || tag.kind == Kind::Italic)
    return rest.empty() && tag.kind != Kind::Quad ? std::optional(tag) : std::nullopt;
  if (tag.kind == Kind::Quad) {
    ReadQuadAttributes(rest, tag);
    return tag;
  }
  // A value that can't be read changes nothing, but the tag still pairs with its closing one.
  if (!rest.starts_with('=')) return std::nullopt;
  if (tag.kind == Kind::Size) tag.size = ReadMeasure(rest.substr(1), 1, kLargestSize).value_or(0);
  if (tag.kind == Kind::Color) tag.color = ReadMarkupColor(Unquoted(rest.substr(1)));
  return tag;
}

}  // namespace engine
