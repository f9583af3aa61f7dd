/*
 * Gives the same text to each of the store's readers, then walks the menus and asks for prices and
 * opening times with whatever the readers have stored. The readers keep their results in static
 * data, which is why the queries come after them and the clearing at the end.
 */
#include "app/settings/GlobalData.h"
#include "engine/scene/SceneObject.h"
#include "features/store/StoreDataProvider.h"
#include "features/store/StoreMoneyData.h"
#include "features/store/tables/AuctionData.h"
#include "session/clock/TimeSyncManager.h"

// The XML and JSON texts in which the server describes goods, menus, offers, videos and auctioned equipment.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  using namespace game;
  using Store = StoreMoneyData;
  constexpr int64_t kOpening = 1'800'000'000;
  GlobalData::isTrace = false;
  SceneObject& launch = SceneObject::Create("Launch");
  launch.Add<TimeSyncManager>();
  std::string text(data, data + size);
  // An Error counts as a refusal and stops only the reader that threw it, so the next ones still
  // get the text.
  auto attempt = [&](auto read, auto... more) {
    try {
      read(text, more...);
    } catch (const Error&) {
    }
  };
  attempt(Store::LoaderStoreTab4Data);
  attempt(Store::AddStorePayTypeData);
  attempt(Store::ParsePayAwardStrXML, kOpening, INT64_MIN);
  attempt(Store::ParseNewYearStrXML, kOpening, INT64_MAX);
  attempt([](const std::string& json) { Store::DrovaneJson(1, json); });
  // These two are called without that guard, so an Error from them would end the run.
  Store::ParseRoundTableXML(text, kOpening, 0);
  AuctionData::ParseAuctionEquipProp(text);

  std::vector<Own<SubTypeDataItem>> subTabs, filters;
  StoreDataProvider::GetSubTypeDataList(StoreDataProvider::kTopUpTab, subTabs);
  for (const auto& subTab : subTabs)
    StoreDataProvider::GetMinTypeDataList(*subTab->submenu, subTab->index, filters);
  Store::GetTablePlayOneCost();
  Store::isTimeInOpen(1);

  // What is left in the static dictionaries would otherwise mix with the next input's entries.
  Make<Store>()->Clear();
  Store::mNewYearDic.clear();
  Store::mDrovaneDic.clear();
  launch.DestroyNow();
  return 0;
}
