/*
 * Reads the server's XML for pay awards, new year's activities and the round table, and answers
 * which are open and what they hold. The parse methods fill static data and turn windows given in
 * days into absolute milliseconds; the queries compare those with the server's time. The tests for
 * an open pay award or round table also need the role's level, whereas the new year's queries
 * don't compare it. A query that needs the time takes it before it looks up a row, because a
 * script may replace the rows during that call.
 */
#include "features/store/StoreMoneyData.h"

#include "app/tools/ParseNumber.h"
#include "config/ScriptRows.h"
#include "config/texts/TextData.h"
#include "engine/core/Lists.h"
#include "engine/core/text/ParseXml.h"
#include "engine/core/text/Text.h"
#include "features/store/ServerXml.h"
#include "session/clock/TimeSyncManager.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

namespace {

constexpr int64_t kOfferDay = 86400;
constexpr int kSwitchedOn = 1;
// Activities of these types have entrances of their own.
constexpr std::array kNotInMainList{14, 15, 24};
// The two sets differ: an open activity of type 24 makes PayAwardIsCanOpen true but isn't listed,
// while one of type 20 is listed but doesn't make it true by itself.
constexpr std::array kNotOpeningMainList{14, 15, 20};

// What the days of a window count from, in seconds since 1970.
struct WindowBases {
  int64_t serverOpening, roleCreation;
};

// Turns a window that is given in days into times; it ends `secondsOfLastDay` into its last day.
template <class Offer>
void FixWindow(Offer& offer, const WindowBases& bases, int64_t secondsOfLastDay) {
  // Type 1 counts days from the server's opening and type 2 from the role's creation. With another
  // type the dates stay as they were read, and IsRunning takes them as milliseconds.
  if (offer.TimerType != "1" && offer.TimerType != "2") return;
  auto sane = [](int64_t number, int64_t most) { return std::clamp(number, -most, most); };
  // The base is held within 86,400,000,000 seconds either way and a day number adds at most as
  // much again, so the products with 1000 stay near 1.7e14, far inside 64 bits.
  constexpr int64_t kMostDays = 1'000'000;  // so that nothing below overflows
  int64_t base =
      sane(offer.TimerType == "1" ? bases.serverOpening : bases.roleCreation, kMostDays * kOfferDay);
  // Steps back to the start of the base's day, so that day 0 is the whole day of the opening or
  // creation, whatever the hour.
  int64_t midnight = base - TimeSyncManager::Instance->CurrentDaySec(base);
  offer.StartDate = (midnight + sane(offer.StartDate, kMostDays) * kOfferDay) * 1000;
  // An EndDate of 6 with 86399 seconds ends 6 * 86400 + 86399 = 604799 seconds after that
  // midnight, at the end of the seventh day.
  offer.EndDate = (midnight + sane(offer.EndDate, kMostDays) * kOfferDay + secondsOfLastDay) * 1000;
}

// To be asked before any offer is looked at: a script that answers may change them.
int64_t Now() {
  // In milliseconds, the unit of the stored windows, but in steps of whole seconds.
  return TimeSyncManager::Instance->ServerNowSecond() * 1000;
}

bool IsRunning(const auto& offer, int64_t now) {
  // The start belongs to the window and the end doesn't: a window of 1000 to 3000 holds the times
  // 1000 and 2000.
  return offer.State == kSwitchedOn && offer.StartDate <= now && now < offer.EndDate;
}

bool IsOpenToRole(const auto& offer, int64_t now) {
  RoleObject* role = UnitObjectManager::Role();
  // Without a role there is no level to compare, so the offer counts as closed.
  return role && role->Level >= offer.OpenLevel && IsRunning(offer, now);
}

std::vector<PayAwardRoot*> OpenPayAwards() {
  const int64_t now = Now();
  return AllWhere(
      StoreMoneyData::mPayAwardDic,
      [now](const PayAwardRoot& activity) { return IsOpenToRole(activity, now); }, true);
}

bool HasTypeAmong(const PayAwardRoot& activity, std::span<const int> types) {
  return Contains(types, activity.ActivityType);
}

std::string AwardText(const std::string& flagged) {
  auto text = FlaggedText::Of(flagged);
  // Flag 0 marks text to show as it stands, another flag a key for TextData. Text without a flag
  // gives an empty string, whereas ReadServerGoods keeps such a name.
  return !text ? "" : text->flag == "0" ? text->text : TextData::GetText(text->text);
}

Own<PayAwardItem> ReadAwardStep(const AttributeReader& read) {
  auto step = Make<PayAwardItem>();
  read("Index", step->Index);
  read("Value1", step->Value);
  read("Value2", step->Value2);
  read("Value3", step->Value3);
  read("Value4", step->Value4);
  read("Value5", step->Value5);
  read("Value6", step->Value6);
  step->UIText = AwardText(read.Get<std::string>("UIText"));
  read("ItemArray", step->ItemReward);
  // The same attribute as Value2 above; one number serves both fields.
  read("Value2", step->Day);
  read("LogicType", step->LogicType);
  return step;
}

// `finish` does what differs between the kinds of activities.
void ReadActivities(RowMap<int64_t, PayAwardRoot>& activities, const char* name, const std::string& xml,
                    const WindowBases& bases, void (*finish)(PayAwardRoot&, const AttributeReader&)) {
  // Emptied before parsing, so a document that ParseXml rejects leaves no stale activities behind.
  activities.clear();
  const pugi::xml_document document = ParseXml(xml, name);
  for (pugi::xml_node element : document.child("Object").children("Property")) {
    AttributeReader read{element};
    auto activity = Make<PayAwardRoot>();
    read("ID", activity->ID);
    read("Version", activity->Version);
    read("State", activity->State);
    read("ActivityType", activity->ActivityType);
    read("Desc", activity->Desc);
    read("StartDate", activity->StartDate);
    read("EndDate", activity->EndDate);
    read("ActivityName", activity->ActivityName);
    read("UITitle", activity->UITitle);
    read("UIDesc", activity->UIDesc);
    read("OpenLevel", activity->OpenLevel);
    read("TimerType", activity->TimerType);
    FixWindow(*activity, bases, kOfferDay - 1);
    // Runs after the shared attributes are read, as the pay awards rewrite three of those texts.
    finish(*activity, read);
    activity->mPayAwardItemList.clear();
    // A child element is a step whatever its tag; text and comments among the children are
    // skipped.
    for (pugi::xml_node step : element.children())
      if (step.type() == pugi::node_element) activity->mPayAwardItemList.push_back(ReadAwardStep({step}));
    activities.Store(activity->ID, activity);
  }
}

// Gives the scripts the steps keyed by Index rather than by position; of two steps with the same
// Index the later stays. Day and UIText aren't passed on.
Own<script::Table> StepsAsTable(const PayAwardRoot& activity) {
  Own<script::Table> steps = NewScriptTable();
  for (const Own<PayAwardItem>& step : activity.mPayAwardItemList) {
    Own<script::Table> row = NewScriptTable();
    for (const auto& [key, value] : ValueMap{{"Index", step->Index},
                                             {"Value1", step->Value},
                                             {"Value2", step->Value2},
                                             {"Value3", step->Value3},
                                             {"Value4", step->Value4},
                                             {"Value5", step->Value5},
                                             {"Value6", step->Value6},
                                             {"ItemReward", step->ItemReward},
                                             {"LogicType", step->LogicType}})
      row->Set(key, value);
    steps->Set(step->Index, row);
  }
  return steps;
}

Own<DrawCountItem> ReadDrawCount(const AttributeReader& read) {
  auto entry = Make<DrawCountItem>();
  read("Index", entry->Index);
  read("CapitalType", entry->CapitalType);
  read("Count", entry->Count);
  read("Value", entry->Value);
  read("Type", entry->Type);
  read("CapitalTypeDesc", entry->CapitalTypeDesc);
  return entry;
}

// Null for a prize without a list of items, "id,count,bound;...".
Own<RoundTabldAwardItem> ReadPrize(const AttributeReader& read) {
  auto prize = Make<RoundTabldAwardItem>();
  read("Index", prize->Index);
  read("Count", prize->Count);
  auto items = read.Get<std::string>("ItemArray");
  if (items.empty()) return nullptr;
  prize->items.clear();
  for (std::string_view triple : Split(items, ';')) {
    std::vector<std::string_view> parts = Split(triple, ',');
    // From "1001,5,0;1002,1" the first part gives item 1001, count 5 and band 0, and the second is
    // skipped for want of a third value. A prize whose parts are all skipped still stays, with no
    // items.
    if (parts.size() < 3) continue;
    IconItemInfo& item = *prize->items.emplace_back(Make<IconItemInfo>());
    item.itemID = ParseNumber<int64_t>(parts[0]);
    item.count = ParseNumber<int>(parts[1]);
    item.band = ParseNumber<int>(parts[2]);
  }
  return prize;
}

void ReadRoundTable(const AttributeReader& read, RoundTableData& table, const WindowBases& bases) {
  read("State", table.State);
  read("StartDate", table.StartDate);
  read("EndDate", table.EndDate);
  read("OpenLevel", table.OpenLevel);
  read("UpdateInterval", table.UpdateInterval);
  read("CircleUpdate", table.CircleUpdate);
  read("TimerType", table.TimerType);
  table.drawCounts.clear();
  // With 0 as the last argument, a table given in days closes as its EndDate day begins, unlike
  // the activities, which run through that day.
  FixWindow(table, bases, 0);
  for (pugi::xml_node group : read.element.children("DrawCount"))
    for (pugi::xml_node element : group.children("data")) {
      Own<DrawCountItem> entry = ReadDrawCount({element});
      table.drawCounts.Store(entry->Type, entry);
    }
  table.awardItems.clear();
  for (pugi::xml_node group : read.element.children("Award"))
    for (pugi::xml_node element : group.children("data"))
      if (auto prize = ReadPrize({element})) table.awardItems.push_back(prize);
  // Ordered by Count from low to high; prizes with equal counts keep the document's order, which a
  // plain sort wouldn't promise.
  std::ranges::stable_sort(table.awardItems, {}, [](const auto& prize) { return prize->Count; });
}

const DrawCountItem* DrawCountOf(int16_t type) {
  // Null both without a table and without an entry of that type, so the getters below need only
  // one test.
  return StoreMoneyData::mRoundTableData ? StoreMoneyData::mRoundTableData->drawCounts.Find(type) : nullptr;
}

}  // namespace

void StoreMoneyData::ParsePayAwardStrXML(const std::string& str, int64_t mSeverOpenTime,
                                         int64_t mRoleCreateTime) {
  PATCHABLE(str, mSeverOpenTime, mRoleCreateTime);
  ReadActivities(mPayAwardDic, "the pay awards", str, {mSeverOpenTime, mRoleCreateTime},
                 [](PayAwardRoot& activity, const AttributeReader&) {
                   for (auto* text : {&activity.ActivityName, &activity.UITitle, &activity.UIDesc})
                     *text = AwardText(*text);
                 });
}

void StoreMoneyData::ParseNewYearStrXML(const std::string& str, int64_t mSeverOpenTime,
                                        int64_t mRoleCreateTime) {
  PATCHABLE(str, mSeverOpenTime, mRoleCreateTime);
  ReadActivities(mNewYearDic, "the new year's activities", str, {mSeverOpenTime, mRoleCreateTime},
                 [](PayAwardRoot& activity, const AttributeReader& read) {
                   activity.ActivityImg = read.Get<std::string>("ActivityImg");
                   activity.Show_Array = read.Get<std::string>("Show_Array");
                 });
}

const RowMap<int64_t, PayAwardRoot>& StoreMoneyData::GetPayAwardDataDic() {
  PATCHABLE();
  return mPayAwardDic;
}

std::vector<PayAwardRoot*> StoreMoneyData::GetPayAwardMainBtnDataList() {
  PATCHABLE();
  std::vector<PayAwardRoot*> open = OpenPayAwards();
  std::erase_if(open, [](PayAwardRoot* activity) { return HasTypeAmong(*activity, kNotInMainList); });
  return open;
}

bool StoreMoneyData::PayAwardIsCanOpen() {
  PATCHABLE();
  return std::ranges::any_of(
      OpenPayAwards(), [](PayAwardRoot* activity) { return !HasTypeAmong(*activity, kNotOpeningMainList); });
}

bool StoreMoneyData::ActiveIsCanOpen(int type) {
  PATCHABLE(type);
  return std::ranges::any_of(OpenPayAwards(),
                             [&](PayAwardRoot* activity) { return activity->ActivityType == type; });
}

PayAwardRoot* StoreMoneyData::GetPayAwardIteByType(int activitytype) {
  PATCHABLE(activitytype);
  // Goes through the open activities only, so a closed one of the same type that comes earlier
  // doesn't hide an open one.
  for (PayAwardRoot* activity : OpenPayAwards())
    if (activity->ActivityType == activitytype) return activity;
  return nullptr;
}

PayAwardRoot* StoreMoneyData::GetPayAwardRoot(int64_t id) {
  PATCHABLE(id);
  const int64_t now = Now();
  PayAwardRoot* activity = mPayAwardDic.Find(id);
  // Null stands for an unknown id as well as for an activity that isn't open; GetPicturePuzzle
  // ignores window and level.
  return activity && IsOpenToRole(*activity, now) ? activity : nullptr;
}

PayAwardItem* StoreMoneyData::GetPayAwardItem(int64_t id, int index) {
  PATCHABLE(id, index);
  const int64_t now = Now();
  PayAwardRoot* activity = mPayAwardDic.Find(id);
  if (!activity || !IsOpenToRole(*activity, now)) return nullptr;
  return FirstWhere(activity->mPayAwardItemList, &PayAwardItem::Index, index);
}

PayAwardItem* StoreMoneyData::GetPayAwardItemByActTypeAndLogicType(int activityType, int logicType) {
  PATCHABLE(activityType, logicType);
  for (PayAwardRoot* activity : OpenPayAwards()) {
    if (activity->ActivityType != activityType) continue;
    // Without such a step the search goes on to the next open activity of the same type.
    if (auto* step = FirstWhere(activity->mPayAwardItemList, &PayAwardItem::LogicType, logicType))
      return step;
  }
  return nullptr;
}

PayAwardRoot* StoreMoneyData::GetPicturePuzzle(int type) {
  PATCHABLE(type);
  return FirstWhere(mPayAwardDic, &PayAwardRoot::ActivityType, type);
}

int StoreMoneyData::isLvAchieve(int ID) {
  PATCHABLE(ID);
  // ID is the activity's key here, while the new year's methods below match it against
  // ActivityType.
  return mPayAwardDic.Get(ID, &PayAwardRoot::OpenLevel, -1);
}

Own<script::Table> StoreMoneyData::NewYearTable(int ID) {
  PATCHABLE(ID);
  // The last activity of the type is taken, as in isTime, whether or not its window is open.
  // Without one, or without a role, the scripts get an empty table.
  PayAwardRoot* activity = LastWhere(mNewYearDic, &PayAwardRoot::ActivityType, ID);
  if (!activity || !UnitObjectManager::Role()) return NewScriptTable();
  Own<script::Table> table = ScriptTableOf(*activity);
  table->Set("mPayAwardItemList", Value());  // the steps stand under the type instead
  table->Set(ID, StepsAsTable(*activity));
  return table;
}

bool StoreMoneyData::isTimeInOpen(int ID) {
  PATCHABLE(ID);
  const int64_t now = Now();
  // One running activity of the type is enough.
  return std::ranges::any_of(AllWhere(mNewYearDic, &PayAwardRoot::ActivityType, ID),
                             [now](PayAwardRoot* activity) { return IsRunning(*activity, now); });
}

Own<TimeMember> StoreMoneyData::isTime(int ID) {
  PATCHABLE(ID);
  PayAwardRoot* activity = LastWhere(mNewYearDic, &PayAwardRoot::ActivityType, ID);
  auto window = Make<TimeMember>();
  window->StartTime = FieldOr(activity, &PayAwardRoot::StartDate);
  window->EndTime = FieldOr(activity, &PayAwardRoot::EndDate);
  return window;
}

void StoreMoneyData::ParseRoundTableXML(const std::string& xml, int64_t mSeverOpenTime,
                                        int64_t mRoleCreateTime) {
  PATCHABLE(xml, mSeverOpenTime, mRoleCreateTime);
  // Empty text changes nothing, so the table of an earlier document stays.
  if (xml.empty()) return;
  // The new blank table is in place before parsing, so damaged text ends with that one and not
  // with the earlier table.
  const Own<RoundTableData> table = mRoundTableData = Make<RoundTableData>();
  pugi::xml_document document;
  if (!document.load_string(xml.c_str())) return;
  // The Property elements are read into the same table, and each empties the draw counts and
  // prizes first, so those of the last one remain.
  for (pugi::xml_node element : document.child("Object").children("Property"))
    ReadRoundTable({element}, *table, {mSeverOpenTime, mRoleCreateTime});
}

bool StoreMoneyData::TablePlayIsCanOpen() {
  PATCHABLE();
  const int64_t now = Now();
  return mRoundTableData && IsOpenToRole(*mRoundTableData, now);
}

bool StoreMoneyData::HasChargeValue() {
  PATCHABLE();
  return DrawCountOf(DrawCountItem::kRecharge);
}

bool StoreMoneyData::HasConsume() {
  PATCHABLE();
  return DrawCountOf(DrawCountItem::kConsumption);
}

int StoreMoneyData::GetChargeCountForFree() {
  PATCHABLE();
  return FieldOr(DrawCountOf(DrawCountItem::kRecharge), &DrawCountItem::Value);
}

int StoreMoneyData::GetTablePlayOneCost() {
  PATCHABLE();
  const DrawCountItem* cost = DrawCountOf(DrawCountItem::kConsumption);
  // Rounds the cost of one draw up: a Value of 100 for a Count of 3 gives 33.3 and so 34. Dividing
  // as double keeps the fraction that ceil needs, and a Count of 0 or less gives 0 instead of a
  // division by zero.
  return cost && cost->Count > 0 ? int(std::ceil(double(cost->Value) / cost->Count)) : 0;
}

std::optional<std::string> StoreMoneyData::GetTablePlayCostCapital() {
  PATCHABLE();
  return FieldOr(DrawCountOf(DrawCountItem::kConsumption), &DrawCountItem::CapitalTypeDesc, "");
}

int StoreMoneyData::GetTablePlayCostType() {
  PATCHABLE();
  return FieldOr(DrawCountOf(DrawCountItem::kConsumption), &DrawCountItem::CapitalType);
}

void StoreMoneyData::ClearTablePlayData() {
  PATCHABLE();
  mRoundTableData = nullptr;
}

}  // namespace game
