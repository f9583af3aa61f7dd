/*
 * Checks that settings and secrets come back from disk, also after a cut, a flipped bit or a
 * folder that can't be written. A test writes through the static stores, then calls RestartStores
 * or Close so that the next read has to come from the files and not from memory. In between it may
 * read or replace those files in mFolder itself. What the stores report is looked up in the log.
 */
#include <sys/stat.h>

#include "EngineTest.h"
#include "engine/storage/Files.h"
#include "engine/storage/KeyValueFile.h"

using namespace engine;

class StorageTest : public EngineTest {
 protected:
  // A file that can't be read counts as empty, so finding a word absent doesn't prove that the
  // file exists.
  std::string Content(const char* name) { return ReadFile(mFolder / name).value_or(""); }
};

TEST_F(StorageTest, SettingsAreThereAfterARestart) {
  SettingsStore::Set<int32_t>("number", -7);
  SettingsStore::Set<float>("share", 0.6f);
  // The length is given because the text holds a zero byte, which would otherwise end it: four
  // single bytes and three for the Chinese character make 7.
  SettingsStore::Set<std::string>("text", std::string("a\0b\n中", 7));
  SettingsStore::Set<std::string>("gone", "forget me");
  SettingsStore::Remove("gone");
  SettingsStore::Set<bool>("switch", true);
  RestartStores();
  EXPECT_EQ(SettingsStore::Get<int32_t>("number"), -7);
  EXPECT_EQ(SettingsStore::Get<float>("share"), 0.6f);
  EXPECT_EQ(SettingsStore::Get<std::string>("text"), std::string("a\0b\n中", 7));
  EXPECT_TRUE(SettingsStore::Get<bool>("switch"));
  EXPECT_EQ(SettingsStore::Get<std::string>("gone", "absent"), "absent");
  EXPECT_EQ(SettingsStore::Get<int32_t>("share", 3), 3) << "of another type";
  EXPECT_EQ(Content("settings").find("forget me"), std::string::npos);
}

// Wherever a crash cuts the file, what was set before the last change is there, and later changes are kept.
TEST_F(StorageTest, SettingsSurviveACutFile) {
  SettingsStore::Set<int32_t>("first", 1);
  size_t whole = Content("settings").size();
  SettingsStore::Set<std::string>("second", "two");
  std::string all = Content("settings");
  for (size_t size = whole; size < all.size(); ++size) {
    // The store is closed first so that it reads the replaced file afresh. Each round cuts the
    // bytes kept in "all", so the third setting of the round before is gone again.
    SettingsStore::Close();
    ReplaceFile(mFolder / "settings", std::string_view(all).substr(0, size));
    EXPECT_EQ(SettingsStore::Get<int32_t>("first"), 1);
    EXPECT_EQ(SettingsStore::Get<std::string>("second"), "");
    SettingsStore::Set<int32_t>("third", 3);
    SettingsStore::Close();
    EXPECT_EQ(SettingsStore::Get<int32_t>("third"), 3) << "after a cut at " << size;
  }
}

TEST_F(StorageTest, OutdatedSettingsDontFillTheDisk) {
  // Six letters of name and four bytes of value, kept for all 10,000 changes, would already take
  // 100,000 bytes.
  for (int i = 0; i < 10'000; ++i) SettingsStore::Set<int32_t>("slider", i);
  EXPECT_LT(Content("settings").size(), 100'000u);
  RestartStores();
  EXPECT_EQ(SettingsStore::Get<int32_t>("slider"), 9999);
}

TEST_F(StorageTest, SettingsLastForTheRunWhenTheyCantBeWritten) {
  // This removes a folder only while it is empty, so nothing may be stored before it.
  std::filesystem::remove(mFolder);
  ReplaceFile(mFolder, "a file where the folder should be");
  SettingsStore::Set<int32_t>("number", 5);
  EXPECT_EQ(SettingsStore::Get<int32_t>("number"), 5);
  EXPECT_TRUE(Logged("settings are not kept"));
}

TEST_F(StorageTest, SecretsAreEncryptedAndNeverLogged) {
  EXPECT_TRUE(ProtectedStore::Set("Password", "correct horse"));
  Log::Information("reply: {\"password\":\"correct horse\",\"again\":\"correct horse\"}");
  EXPECT_EQ(mLog.back(), "reply: {\"password\":\"***\",\"again\":\"***\"}");
  // This secret is the beginning of the other one. Were it masked first, the next line would be
  // logged as "*** horse".
  ProtectedStore::Set("TempPassword", "correct");
  Log::Information("correct horse");
  EXPECT_EQ(mLog.back(), "***");

  for (const char* name : {"secrets", "secrets.key"}) {
    EXPECT_EQ(Content(name).find("correct horse"), std::string::npos);
    EXPECT_EQ(Content(name).find("Password"), std::string::npos);
    struct stat about {};
    ASSERT_EQ(stat((mFolder / name).c_str(), &about), 0);
    EXPECT_EQ(about.st_mode & 0777, 0600u);
  }
  RestartStores();
  EXPECT_EQ(ProtectedStore::Get("Password"), "correct horse");
}

// A changed file and a lost key are reported, read as nothing kept, and don't stand in the way of new
// secrets.
TEST_F(StorageTest, DamagedSecretsAreRefused) {
  for (const char* damaged : {"secrets", "secrets.key"}) {
    ProtectedStore::Set("Token", "abcdef");
    std::string bytes = Content(damaged);
    // Flipping one bit keeps the length, so the damage can't be noticed by size. The file must not
    // be empty here.
    bytes.back() ^= 1;
    ReplaceFile(mFolder / damaged, bytes);
    RestartStores();
    EXPECT_EQ(ProtectedStore::Get("Token"), "") << damaged;
    EXPECT_TRUE(Logged("stored passwords can't be read"));
    ProtectedStore::Set("Token", "new token");
    RestartStores();
    EXPECT_EQ(ProtectedStore::Get("Token"), "new token") << damaged;
  }
}
