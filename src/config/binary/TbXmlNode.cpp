/*
 * Answers queries on an element: the elements at a path below it, its text, and its attributes as
 * text or converted. A path is split at slashes and followed down one name per level. An
 * attribute's name leads through the template to a position, and the value there to an entry of a
 * pool. Elements and text views point into the document and last no longer than it does. Nested
 * queries share the static state of Walk, which limits their depth and notices damaged files.
 */
#include "config/binary/TbXmlNode.h"

#include "config/binary/TbXml.h"
#include "engine/core/Error.h"
#include "engine/core/text/Text.h"

namespace game {

// Watches over the steps of queries, which a damaged file's loops would make without end.
class Walk {
 public:
  Walk() {
    constexpr int kDeepest = 1'000;  // or a script's endless path would use up the stack
    // This comes before the increment, since no destructor runs to undo it when a constructor
    // throws.
    if (running == kDeepest) throw Error("the path is longer than {} elements", kDeepest);
    // Only the outermost query starts afresh; the inner levels go on with its count.
    if (running++ > 0) return;
    steps = 0;
    trees.clear();
  }
  ~Walk() { --running; }
  // Only scripts that ask anew within a query take more steps in sound files than one can have elements.
  void Step(const TbXml& document) {
    // The file's count of elements has 16 bits, and a query in a tree steps on each element at
    // most once. The costly check of the whole document therefore waits for 65,535 steps, and is
    // then made once for each document.
    constexpr int kMany = std::numeric_limits<uint16_t>::max();
    if (steps < kMany) {
      ++steps;
    } else if (std::ranges::find(trees, &document, &Ref<const TbXml>::Get) == trees.end()) {
      if (!document.IsTree())
        throw Error("the file is damaged: an element lies below itself, or below several others");
      trees.push_back(&document);
    }
  }

 private:
  static inline int running = 0, steps = 0;
  static inline std::vector<Ref<const TbXml>> trees;  // the documents that were found sound meanwhile
};

template <class T>
static T NumberOr(const TbXmlNode& node, std::string_view name, T defaultValue) {
  std::optional<std::string_view> text = node.GetValue(name);
  // An absent or empty attribute gives the default, but one that ReadNumber can't read gives 0:
  // with a default of 5, an empty text yields 5 and an unreadable one 0.
  if (!text || text->empty()) return defaultValue;
  if constexpr (std::is_same_v<T, int32_t>) return ReadSpacedInteger(*text);
  return ReadNumber<T>(*text).value_or(T());
}

std::vector<const TbXmlNode*> TbXmlNode::ElementsAt(std::string_view path) const {
  return GetNodes(path).value_or(std::vector<const TbXmlNode*>());
}

std::optional<std::vector<const TbXmlNode*>> TbXmlNode::GetNodes(std::string_view path) const {
  PATCHABLE(this, path);
  if (path.empty()) return std::nullopt;
  const std::vector<std::string_view> names = Split(path, '/');
  std::vector<const TbXmlNode*> found = GetNodesRecursive({names.begin(), names.end()}, 0);
  // No match and an empty path look the same to the caller; ElementsAt makes an empty list of
  // both.
  if (found.empty()) return std::nullopt;
  return found;
}

std::vector<const TbXmlNode*> TbXmlNode::GetNodesRecursive(const std::vector<std::string>& names,
                                                           int32_t depth) const {
  PATCHABLE(this, names, depth);
  const std::string& name = names.at(depth);
  const bool isLast = depth + 1 == int32_t(names.size());
  const std::vector<TbXmlNode>& nodes = mDocument->mNodes;
  std::vector<const TbXmlNode*> found;
  Walk walk;
  for (size_t i = 0; i < mChildren.size(); ++i) {
    uint16_t position = mChildren[i];
    if (position >= nodes.size()) throw Error("child element {} of {}", position, nodes.size());
    // Counts the children whose names don't match too, as they cost time as well.
    walk.Step(*mDocument);
    const TbXmlNode& node = nodes[position];
    if (node.Template().name != name) continue;
    if (isLast) {
      found.push_back(&node);
    } else {
      // The matches keep the order of the file: for a/b, the b elements of the first a come before
      // those of the second.
      std::ranges::copy(node.GetNodesRecursive(names, depth + 1), std::back_inserter(found));
    }
  }
  return found;
}

std::optional<std::vector<uint16_t>> TbXmlNode::childrenIds() const {
  PATCHABLE(this);
  return mChildren.All();
}

std::optional<std::vector<int32_t>> TbXmlNode::attributeValues() const {
  PATCHABLE(this);
  return mValues.All();
}

std::string_view TbXmlNode::Name() const {
  PATCHABLE(this);
  return Template().name;
}

std::string_view TbXmlNode::GetText() const {
  PATCHABLE(this);
  if (text == -1) return "";
  // Any negative number other than -1 becomes a huge size_t and fails here as well.
  if (size_t(text) >= mDocument->mTexts.size()) throw Error("text {} of {}", text, mDocument->mTexts.size());
  return mDocument->mTexts[text];
}

std::vector<std::string_view> TbXmlNode::GetKeyList() const {
  PATCHABLE(this);
  return Template().attributeNames;
}

std::optional<std::string_view> TbXmlNode::GetValue(std::string_view name) const {
  PATCHABLE(this, name);
  // ValueAt makes an empty value of a negative position, which ends up as nullopt.
  TbXmlValue value = ValueAt(Template().Find(name));
  return value ? std::optional(value.Text()) : std::nullopt;
}

std::string TbXmlNode::GetStringValue(std::string_view name) const {
  PATCHABLE(this, name);
  // An absent attribute and an empty one both give an empty string; GetValue tells them apart.
  return std::string(GetValue(name).value_or(""));
}

std::optional<std::string> TbXmlNode::GetStringValue(std::string_view name,
                                                     const std::string& defaultValue) const {
  PATCHABLE(this, name, defaultValue);
  // An attribute that is there but empty wins over the default, unlike in the getters for numbers.
  if (std::optional<std::string_view> value = GetValue(name)) return std::string(*value);
  return IsAbsent(defaultValue) ? std::nullopt : std::optional(defaultValue);
}

int32_t TbXmlNode::GetIntValue(std::string_view name, int32_t defaultValue) const {
  PATCHABLE(this, name, defaultValue);
  return NumberOr(*this, name, defaultValue);
}

int64_t TbXmlNode::GetLongValue(std::string_view name, int64_t defaultValue) const {
  PATCHABLE(this, name, defaultValue);
  return NumberOr(*this, name, defaultValue);
}

uint32_t TbXmlNode::GetUIntValue(std::string_view name, uint32_t defaultValue) const {
  PATCHABLE(this, name, defaultValue);
  return NumberOr(*this, name, defaultValue);
}

int16_t TbXmlNode::GetShortValue(std::string_view name, int16_t defaultValue) const {
  PATCHABLE(this, name, defaultValue);
  return NumberOr(*this, name, defaultValue);
}

uint16_t TbXmlNode::GetUShortValue(std::string_view name, uint16_t defaultValue) const {
  PATCHABLE(this, name, defaultValue);
  return NumberOr(*this, name, defaultValue);
}

uint8_t TbXmlNode::GetByteValue(std::string_view name, uint8_t defaultValue) const {
  PATCHABLE(this, name, defaultValue);
  return NumberOr(*this, name, defaultValue);
}

float TbXmlNode::GetFloatValue(std::string_view name, float defaultValue) const {
  PATCHABLE(this, name, defaultValue);
  return NumberOr(*this, name, defaultValue);
}

double TbXmlNode::GetDoubleValue(std::string_view name, double defaultValue) const {
  PATCHABLE(this, name, defaultValue);
  return NumberOr(*this, name, defaultValue);
}

bool TbXmlNode::GetBooleanValue(std::string_view name, bool defaultValue) const {
  PATCHABLE(this, name, defaultValue);
  std::optional<std::string_view> text = GetValue(name);
  // Only these two spellings are true. Any other text, even "TRUE", "1" or an empty one, is false
  // whatever the default.
  return text ? *text == "true" || *text == "True" : defaultValue;
}

// ValueAt comes here when the value lies outside its pool, so the message names the attribute, the
// value and the pool's size.
void TbXmlNode::FailAt(int32_t position, size_t values) const {
  throw Error("{}: value {} of {}", Template().attributeNames[position], mValues[position], values);
}

const TbXml* TbXmlNode::tbXml() const {
  PATCHABLE(this);
  return mDocument;
}

}  // namespace game
