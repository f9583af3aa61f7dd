/*
 * Builds binary tables from XML for tests and stands in for the resource manager that would load
 * them. PackTable parses the text and lets a Packer walk the elements, which collects shapes,
 * elements, texts and numbers in separate buffers and joins them at the end. The fixture registers
 * its file store as the resource manager, so requests are answered from what a test has put up and
 * are recorded.
 */
#include "config/TableTest.h"

#include <pugixml.hpp>

#include "engine/scene/SceneObject.h"

using namespace engine;

namespace {

// The type of the argument sets the width in the file, so callers must pass exactly uint16_t or
// int32_t.
template <class T>
void Append(std::string& bytes, T number) {
  bytes.append(reinterpret_cast<const char*>(&number), sizeof(number));
}

// The length goes ahead of the text, seven bits to a byte, lowest first, with the high bit set
// while more follow. A length of 300 becomes AC 02.
void AppendText(std::string& bytes, std::string_view text) {
  size_t length = text.size();
  for (; length >= 0x80; length >>= 7) bytes += char(length | 0x80);
  bytes += char(length);
  bytes += text;
}

// Gives every element a shape and every value a pool entry of its own, which readers can't tell from a file
// that shares them.
class Packer {
 public:
  // The count is written twice because there are as many shapes as elements.
  std::string Pack(const pugi::xml_node& root) {
    Add(root);
    std::string bytes;
    Append(bytes, mCount);
    bytes += mShapes;
    Append(bytes, mCount);
    for (const std::string& element : mElements) bytes += element;
    Append(bytes, mTexts);
    bytes += mTextPool;
    Append(bytes, mNumbers);
    return bytes + mNumberPool;
  }

 private:
  // Takes its number before its children do, so the root is 0 and parents precede their children.
  uint16_t Add(const pugi::xml_node& element) {
    uint16_t place = mCount++;
    mElements.emplace_back();
    std::string kinds, values;
    Append(mShapes, place);
    AppendText(mShapes, element.name());
    Append(mShapes, uint16_t(std::distance(element.attributes_begin(), element.attributes_end())));
    for (pugi::xml_attribute attribute : element.attributes()) {
      AppendText(mShapes, attribute.name());
      std::string_view value = attribute.value();
      // Only the characters are looked at: '1.0' goes to the numbers, while '1,000.5' and ' 42 '
      // go to the texts.
      bool number = !value.empty() && value.find_first_not_of("0123456789.-") == value.npos;
      kinds += char(!number);
      Append(values, number ? mNumbers++ : mTexts++);
      AppendText(number ? mNumberPool : mTextPool, value);
    }
    mShapes += kinds;

    std::string children;
    for (const pugi::xml_node& child : element.children())
      if (child.type() == pugi::node_element) Append(children, Add(child));
    // Taken only now, since adding the children grows the vector and could leave an earlier
    // reference dangling.
    std::string& node = mElements[place];
    Append(node, place);
    Append(node, place);
    Append(node, uint16_t(children.size() / sizeof(uint16_t)));
    node += children + values;
    node += '\0';
    return place;
  }

  uint16_t mCount = 0;
  int32_t mTexts = 0, mNumbers = 0;
  std::string mShapes, mTextPool, mNumberPool;
  std::vector<std::string> mElements;
};

}  // namespace

std::string PackTable(const std::string& xml) {
  pugi::xml_document document;
  if (pugi::xml_parse_result result = document.load_string(xml.c_str()); !result)
    throw Error("{} in {}", result.description(), xml);
  return Packer().Pack(document.document_element());
}

struct TableTest::Files : game::IResManager {
  void OnCreated() override { Instance = this; }
  // The path is recorded even when there is no such file. The callback runs before this returns,
  // with null for an unknown path.
  void LoadAsset(const std::string& path, const game::LoadComplete& cb, const Value& obj, const std::string&,
                 bool, bool) override {
    requests->push_back(path);
    auto found = files.find(path);
    cb(found == files.end() ? nullptr : Make<TextAsset>(found->second), obj);
  }

  std::unordered_map<std::string, std::string> files;
  std::vector<std::string>* requests = nullptr;
};

TableTest::TableTest() : mFiles(&SceneObject::Create("Launch").Add<Files>()) {
  mFiles->requests = &mRequests;
}

void TableTest::PutFile(const std::string& name, std::string bytes) {
  // Names are given without the "Config/" that requests carry; the rest must match the requested
  // path exactly.
  mFiles->files["Config/" + name] = std::move(bytes);
}
