#include "resources/ResourceTest.h"

namespace game {
namespace {

class ResourceFacadeTest : public ResourceTest {};

TEST_F(ResourceFacadeTest, AMissingConfigurationFileCallsBackAtOnceWithNothing) {
  int calls = 0;
  IResManager::Instance->LoadAsset(
      "Config/no_such_table",
      [&](const Own<Object>& o, const Value& obj) {
        ++calls;
        EXPECT_FALSE(o);
        EXPECT_EQ(obj, Value(7));
      },
      7, IResExtend::Bytes, false, true);
  EXPECT_EQ(calls, 1);
}

}  // namespace
}  // namespace game
