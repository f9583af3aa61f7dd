/*
 * Checks the reader of binary tables against the real compiler, against hand-made bytes and
 * against damaged ones. Tables are loaded with TbXml::Load, elements are found by path from the
 * document node, and attributes are converted by typed getters that take a default. The byte
 * sample serves twice: as the exact output expected of the compiler and as the base in which
 * single bytes are changed. The last tests deal with child links that form loops or are shared.
 */
#include "config/binary/TbXml.h"

#include <filesystem>
#include <fstream>
#include <sstream>

#include "config/TableTest.h"
#include "engine/core/Error.h"

namespace game {
namespace {

using namespace std::string_literals;

// <r><a x="5" n="hi"/></r>
const std::string kSample =
    "\x02\0\0\0\x01r\0\0\x01\0\x01"
    "a\x02\0\x01x\x01n\0\x01"
    "\x02\0\0\0\0\0\x01\0\x01\0\0\x01\0\x01\0\0\0\0\0\0\0\0\0\0\0\0"
    "\x01\0\0\0\x02hi\x01\0\0\0\x01"
    "5"s;

// Starts the script by a relative path, so the test must run in the directory that contains
// "tools".
TEST(TbXml, ReadsWhatTheTableCompilerWrites) {
  auto folder = std::filesystem::temp_directory_path() / "tables-test";
  // Removes the output of an earlier run, which could otherwise pass for the result of this one.
  std::filesystem::remove_all(folder);
  std::filesystem::create_directories(folder / "in");
  // The stream is a temporary and closes at the end of this statement, so the file is complete
  // before the command starts.
  std::ofstream(folder / "in/sample.xml") << "<r><!-- one --><a x='5' n='hi'/></r>";
  std::string command = fmt::format("python3 tools/tables.py {0}/in {0}/out", folder.string());
  ASSERT_EQ(std::system(command.c_str()), 0);
  std::ifstream compiled(folder / "out/sample.bytes", std::ios::binary);
  EXPECT_EQ((std::stringstream() << compiled.rdbuf()).str(), kSample);

  auto document = TbXml::Load(kSample);
  auto nodes = document->docNode().ElementsAt("r/a");
  ASSERT_EQ(nodes.size(), 1);
  EXPECT_EQ(nodes[0]->GetIntValue("x", -1), 5);
  EXPECT_EQ(nodes[0]->GetStringValue("n"), "hi");
  // An attribute that is there but no number gives 0; only a missing one gives the default, as the
  // next line shows.
  EXPECT_EQ(nodes[0]->GetIntValue("n", -1), 0);
  EXPECT_EQ(nodes[0]->GetIntValue("y", -1), -1);
  EXPECT_THAT(nodes[0]->GetKeyList(), testing::ElementsAre("x", "n"));
  // The document node lies above the root element and has no attributes of its own.
  EXPECT_EQ(document->docNode().GetIntValue("x", -1), -1);
}

TEST(TbXml, FindsElementsByPathInDocumentOrder) {
  std::string bytes =
      PackTable("<r><x n='1'><z n='1a'/><z n='1b'/></x><y><z n='no'/></y><x n='2'><z n='2a'/></x></r>");
  auto document = TbXml::Load(bytes);
  auto found = [&](const char* path) {
    std::string names;
    for (const TbXmlNode* node : document->docNode().ElementsAt(path))
      names += node->GetStringValue("n") + ' ';
    return names;
  };
  EXPECT_EQ(found("r/x"), "1 2 ");
  EXPECT_EQ(found("r/x/z"), "1a 1b 2a ");
  // A path begins with the name of the root, respects case and has no empty steps.
  for (const char* none : {"", "R", "r/", "r//x", "x", "/r"}) EXPECT_EQ(found(none), "") << none;
}

TEST(TbXml, ConvertsAttributes) {
  // The defaults passed are -1 for numbers and true for the truth. An empty text thus yields the
  // number default but still false. A decimal point makes the whole number 0, a thousands comma is
  // accepted only by the float read, and the wide space U+3000 is skipped only by the integer
  // read.
  struct {
    const char* text;
    int whole;
    float real;
    bool truth;
  } cases[] = {{"", -1, -1, false},
               {"  ", 0, 0, false},
               {"1.0", 0, 1, false},
               {"1,000.5", 0, 1000.5, false},
               {" 42 ", 42, 42, false},
               {"\u3000"
                "7",
                7, 0, false},
               {"true", 0, 0, true},
               {"TRUE", 0, 0, false},
               {"1", 1, 1, false}};
  for (const auto& [text, whole, real, truth] : cases) {
    std::string bytes = PackTable(fmt::format("<a v='{}'/>", text));
    auto document = TbXml::Load(bytes);
    const TbXmlNode& node = *document->docNode().ElementsAt("a")[0];
    EXPECT_EQ(node.GetIntValue("v", -1), whole) << text;
    EXPECT_EQ(node.GetFloatValue("v", -1), real) << text;
    EXPECT_EQ(node.GetBooleanValue("v", true), truth) << text;
    EXPECT_EQ(node.GetStringValue("v", "other"), text);
  }
  std::string bytes = PackTable("<a big='300' negative='-1' long='-9000000000'/>");
  auto document = TbXml::Load(bytes);
  const TbXmlNode& node = *document->docNode().ElementsAt("a")[0];
  // A number outside the range of its type gives 0, not the default of 1.
  EXPECT_EQ(node.GetByteValue("big", 1), 0);
  EXPECT_EQ(node.GetUShortValue("negative", 1), 0);
  EXPECT_EQ(node.GetLongValue("long"), -9000000000);
}

TEST(TbXml, DamageIsAnErrorThatTellsThePlace) {
  EXPECT_EQ(TbXml::Load(""), nullptr);
  // Every shorter beginning of the sample must be refused, whereas bytes after its end are
  // ignored.
  for (size_t length = 1; length < kSample.size(); ++length)
    EXPECT_THROW(TbXml::Load(kSample.substr(0, length)), Error) << length;
  EXPECT_TRUE(TbXml::Load(kSample + "more"));

  // Loads and also follows the path down to a value, because some damage isn't noticed by loading
  // alone.
  auto fault = [](size_t at, char byte) {
    std::string damaged = kSample;
    damaged[at] = byte;
    try {
      TbXml::Load(damaged)->docNode().ElementsAt("r/a").at(0)->GetValue("n");
      return std::string("none");
    } catch (const std::exception& error) {
      return std::string(error.what());
    }
  };
  // Byte 24 is the shape number of the root element; the place reported lies behind its child
  // list.
  EXPECT_EQ(fault(24, 9), "node 0, byte 30 of 59: its template is none of the file's");
  // Byte 49 is the highest byte of the 32-bit count of texts, so setting its top bit makes the
  // count negative.
  EXPECT_EQ(fault(49, '\x80'), "text 0, byte 50 of 59: a negative count");
  // These show only when they are used.
  EXPECT_EQ(fault(28, 5), "child element 5 of 2");
  // Byte 41 begins the index that attribute n has into the texts, of which there is one.
  EXPECT_EQ(fault(41, 7), "n: value 7 of 1");

  // Two elements that are each other's children.
  std::string loop =
      "\x01\0\0\0\x01r\0\0\x02\0\0\0\0\0\x02\0\x01\0\x01\0\0\0\0\0\0\x02\0\0\0\0\0\0\0\0\0\0\0\0\0"s;
  // Each of the two lists the other twice, so the matches would double with every step of the
  // path.
  EXPECT_THROW(TbXml::Load(loop)->docNode().ElementsAt("r/r/r/r/r/r/r/r/r/r/r/r/r/r/r/r/r/r/r/r/r/r/r/r"),
               Error);

  // One that is its own child.
  loop = "\x01\0\0\0\x01r\0\0\x01\0\0\0\0\0\x01\0\0\0\0\0\0\0\0\0\0\0\0"s;
  // Here the matches stay at one while the path goes on for 100,000 steps, so depth alone has to
  // bring the error.
  std::string endless = "r";
  for (int i = 0; i < 100'000; ++i) endless += "/r";
  EXPECT_THROW(TbXml::Load(loop)->docNode().ElementsAt(endless), Error);
}

TEST(TbXml, TellsASoundTreeFromADamagedOne) {
  // The position in the list is the number of the element, and its digits are its children: "31"
  // gives element 0 the children 3 and 1. All share one shape without attributes.
  auto isTree = [](const std::vector<std::string>& children) {  // of each element, a digit each
    std::string bytes = "\x01\0\0\0\x01r\0\0"s + char(children.size()) + '\0';
    for (const std::string& positions : children) {
      bytes += "\0\0\0\0"s + char(positions.size()) + '\0';
      for (char digit : positions) bytes += {char(digit - '0'), '\0'};
      bytes += '\0';
    }
    // The eight zero bytes are the counts of two empty pools, texts and numbers.
    return TbXml::Load(bytes + std::string(8, '\0'))->IsTree();
  };
  // Children may be listed in any order, as long as each element but the root has exactly one
  // parent.
  EXPECT_TRUE(isTree({"31", "", "", "2"}));
  // Element 1 is listed twice by the same parent.
  EXPECT_FALSE(isTree({"11", ""}));
  // The root lists itself.
  EXPECT_FALSE(isTree({"10", ""}));
  // Elements 2 and 3 have one parent each, namely one another, but can't be reached from the root.
  EXPECT_FALSE(isTree({"1", "", "3", "2"}));
}

}  // namespace
}  // namespace game
