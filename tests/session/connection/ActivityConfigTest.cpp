/*
 * Loads activity documents into the session and reads back the global list, flattened to text. It
 * shows how loosely typed fields are read and when a new document leaves the old list standing.
 */
#include "EngineTest.h"
#include "app/settings/GlobalData.h"
#include "engine/scene/SceneObject.h"
#include "features/events/announcements/ActivtyPanelItem.h"
#include "platform/phone/NotificationManager.h"
#include "platform/phone/PluginsManager.h"
#include "session/clock/TimeSyncManager.h"
#include "session/connection/NetManager.h"

namespace game {
namespace {

class ActivityConfigTest : public EngineTest {
 protected:
  ActivityConfigTest() {
    SceneObject& launch = mSession.GetSceneObject();
    launch.Add<PluginsManager>();
    launch.Add<NotificationManager>();
    launch.Add<TimeSyncManager>().CorrectLocalTime(1000, 1'000'000, 0);  // the list has what runs now
  }

  // The announced activities after this document, as "id:type:name:begin:shown:level".
  std::string After(const std::string& json) {
    mSession.LoadActivityComplete(json);
    std::string shown;
    for (const Own<ActivtyPanelItem>& item : GlobalData::GetActivityList())
      shown += fmt::format("{}:{}:{}:{}:{}:{} ", item->Id, item->activityType,
                           item->activityName.IsThere() ? item->activityName : "-", item->beginTime,
                           item->activityNameShow, item->limitLevel);
    return shown;
  }

  NetManager& mSession = SceneObject::Create("Session").Add<NetManager>();
};

TEST_F(ActivityConfigTest, ADocumentReplacesTheListOnlyWhenItHasOne) {
  // The same fields come as text and as numbers or booleans, and both must be read. Both
  // activities run at the time of 1000 set above, as they begin at 100 and 200 and end far later.
  std::string two = R"({"ActivityAnnouncement": {"ActivityNumber": [
      {"activityType": "1", "imagepath": "a.png", "activityName": "Feast", "activityNameShow": "True",
       "beginTime": 100, "endTime": 99999999999, "level": "x"},
      {"activityType": 2, "imagepath": "b.png", "activityName": "Race", "activityNameShow": true,
       "beginTime": 200, "endTime": 99999999999, "level": 30}]}})";
  // The ids count from 1 in document order. The name is kept for type 1 but not for type 2, and
  // the level "x" becomes 0.
  std::string list = "1:1:Feast:100:true:0 2:2:-:200:true:30 ";
  EXPECT_EQ(After(two), list);
  // Without the announcement entry the former list stays.
  EXPECT_EQ(After(R"({"Other": 1})"), list);
  EXPECT_EQ(After(""), "");
}

}  // namespace
}  // namespace game
