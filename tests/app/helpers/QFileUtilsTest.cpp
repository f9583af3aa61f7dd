/*
 * Checks the file helpers on real files and the drawing of QR codes. Each file test works in a
 * folder that the fixture makes before it and removes after it, so no files pass from one test to
 * the next. Reading or deleting a missing file gives an empty answer or false, while a missing
 * folder or a read-only file raises an error.
 */
#include "app/helpers/QFileUtils.h"

#include <filesystem>

#include "app/helpers/QRTools.h"
#include "engine/core/Error.h"

namespace game {
namespace {

using namespace std::string_literals;
using Files = QFileUtils;

class QFileUtilsTest : public testing::Test {
 protected:
  QFileUtilsTest() { std::filesystem::create_directory(mDir); }
  ~QFileUtilsTest() override { std::filesystem::remove_all(mDir); }
  // The process id keeps runs side by side apart.
  const std::string mDir = fmt::format("{}files{}", testing::TempDir(), getpid());
};

TEST_F(QFileUtilsTest, WritesOnlyFilesThatExist) {
  std::string file = mDir + "/a.txt";
  EXPECT_FALSE(Files::Exists("  "));
  EXPECT_FALSE(Files::Write(file, "x"));
  EXPECT_EQ(Files::Read(file), std::nullopt);
  Files::CreateFile(file);
  EXPECT_EQ(Files::ReadLine(file), std::nullopt);
  EXPECT_TRUE(Files::Write(file, "a longer text"));
  EXPECT_FALSE(Files::Write(file, kAbsentText));
  // Shorter than the text before it, so leftovers would show. WriteLine then appends, which makes
  // 5 + 4 = 9 bytes.
  EXPECT_TRUE(Files::WriteBytes(file, std::vector<uint8_t>{'o', 'n', 'e', '\r', '\n'}));
  EXPECT_TRUE(Files::WriteLine(file, "two"));
  EXPECT_EQ(Files::Read(file), "one\r\ntwo\n");
  EXPECT_EQ(Files::ReadLine(file), "one");
  EXPECT_EQ(Files::ReadBinary(file)->size(), 9u);
  EXPECT_TRUE(Files::WriteLine(mDir + "/new", "x"));
  EXPECT_TRUE(Files::DeleteFile(file));
  EXPECT_FALSE(Files::DeleteFile(file));
}

TEST_F(QFileUtilsTest, TouchesNoOtherFileAndTellsTheRealFault) {
  std::string file = mDir + "/a.txt";
  Files::WriteLine(file + ".new", "mine");
  Files::CreateFile(file);
  Files::Write(file, "x");
  // A write that went through a helper file of this name would have destroyed it.
  EXPECT_EQ(Files::ReadLine(file + ".new"), "mine");
  auto raises = [](const char* text) {
    return testing::ThrowsMessage<engine::Error>(testing::HasSubstr(text));
  };
  EXPECT_THAT([&] { Files::WriteLine(mDir + "/no/folder", "x"); }, raises("No such file"));
  std::filesystem::permissions(file, std::filesystem::perms::owner_read);
  EXPECT_THAT([&] { Files::Write(file, "y"); }, raises("是只读文件不能写入!"));
}

TEST_F(QFileUtilsTest, ReadsTextsByTheirByteOrderMark) {
  std::string file = mDir + "/a.txt";
  Files::CreateFile(file);
  // The same character without a mark, then with the marks of UTF-8 and of UTF-16 in both byte
  // orders: its code 5FCD is stored as CD 5F with the low byte first and as 5F CD with the high
  // byte first.
  for (std::string bytes : {"忍"s, "\xEF\xBB\xBF忍"s, "\xFF\xFE\xCD\x5F"s, "\xFE\xFF\x5F\xCD"s}) {
    Files::Write(file, bytes);
    EXPECT_EQ(Files::Read(file), "忍");
  }
}

TEST_F(QFileUtilsTest, CopiesSearchesAndClearsTrees) {
  std::string from = mDir + "/from", to = from + "/inner/copy";
  EXPECT_THROW(Files::CopyDir(from, from), Error);
  EXPECT_THROW(Files::CopyDir(from, to), Error);
  Files::CreateDir(from + "/x/y");
  Files::WriteLine(from + "/top", "1");
  Files::WriteLine(from + "/x/y/deep", "2");
  // The target lies inside the source, so the copy must not walk into what it has just made.
  EXPECT_TRUE(Files::CopyDir(from, to));
  EXPECT_EQ(Files::Read(to + "/x/y/deep"), "2\n");

  EXPECT_TRUE(Files::FindFile(from, "deep"));
  EXPECT_FALSE(Files::FindFile(to, "top"));
  EXPECT_FALSE(Files::FindFile(from, " "));

  // With false, a folder that still holds something is left as it is.
  EXPECT_FALSE(Files::DeleteDir(from, false));
  EXPECT_TRUE(Files::Exists(from + "/top"));
  // Clears the files but leaves folders behind: x/y is still there to be deleted below, now empty.
  EXPECT_TRUE(Files::DeleteDir(from, true));
  EXPECT_FALSE(Files::FindFile(from, "deep"));
  EXPECT_TRUE(Files::DeleteDir(from + "/x/y", false));
  EXPECT_FALSE(Files::ExistsDir(from + "/x/y"));
  EXPECT_FALSE(Files::DeleteDir(from + "/x/y", false));
}

TEST(QRTools, DrawsTheCodeInTheMiddle) {
  // The 21 modules take 42 pixels, which leaves margins of (70 - 42) / 2 = 14 and (60 - 42) / 2 =
  // 9. The first module thus starts at pixel 9 * 70 + 14 = 644.
  constexpr int kWidth = 70, kHeight = 60, kScale = 2, kModules = 21;
  std::vector<Color32> pixels = QRTools::Encode("https://a.b", kWidth, kHeight);
  ASSERT_EQ(pixels.size(), size_t(kWidth * kHeight));
  auto isDark = [&](int column, int row) {
    int x = (kWidth - kModules * kScale) / 2 + column * kScale,
        y = (kHeight - kModules * kScale) / 2 + row * kScale;
    return pixels[y * kWidth + x] == Color32{0, 0, 0, 255};
  };
  // The finder in the top left corner, and none in the bottom right one.
  std::string row, last;
  for (int i = -1; i < 8; ++i) row += isDark(i, 0) ? '#' : '.';
  for (int i = 14; i < 21; ++i) last += isDark(i, 20) ? '#' : '.';
  EXPECT_EQ(row, ".#######.");
  EXPECT_NE(last, "#######");
  EXPECT_THROW(QRTools::Encode("", 100, 100), Error);
  // The 21 modules alone would fit into 28 pixels; with a light margin of 4 modules on either side
  // they need 29.
  EXPECT_THROW(QRTools::Encode("a", 28, 100), Error);
  EXPECT_THROW(QRTools::Encode(std::string(5000, 'a'), 1000, 1000), Error);
}

}  // namespace
}  // namespace game
