#include <gtest/gtest.h>

#include <string>

// A bare argument picks tests: by a folder of tests/, or by a part of "Suite.Test".
static std::string FilterFor(const std::string& wanted) {
  std::string filter;
  const testing::UnitTest& all = *testing::UnitTest::GetInstance();
  for (int s = 0; s < all.total_test_suite_count(); ++s) {
    const testing::TestSuite& suite = *all.GetTestSuite(s);
    for (int t = 0; t < suite.total_test_count(); ++t) {
      const testing::TestInfo& test = *suite.GetTestInfo(t);
      std::string name = std::string(suite.name()) + "." + test.name();
      bool in_folder = std::string(test.file()).find("tests/" + wanted + "/") != std::string::npos;
      if (in_folder || name.find(wanted) != std::string::npos) filter += name + ":";
    }
  }
  return filter.empty() ? "no test has this name" : filter;
}

int main(int argc, char** argv) {
  setenv("LC_ALL", "C", 1);  // the machine's own language would change the clock's text
  testing::InitGoogleTest(&argc, argv);
  if (argc > 1) testing::GTEST_FLAG(filter) = FilterFor(argv[1]);
  return RUN_ALL_TESTS();
}
