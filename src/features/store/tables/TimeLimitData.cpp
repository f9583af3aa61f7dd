#include "features/store/tables/TimeLimitData.h"

namespace game {

void TimeLimitData::Init() {
  PATCHABLE(this);
  LoadConfigs({
      {"limit_time_gift_trigger", {this, &TimeLimitData::LoadTriggerComplete}, Versions::Channel},
      {"limit_time_gift_reflec", {this, &TimeLimitData::LoadReflectComplete}, Versions::Channel},
  });
}

void TimeLimitData::Clear() {
  PATCHABLE(this);
  ClearWith(mTimeLimitDataDic, mTimeLimitReflectDataDic);
}

void TimeLimitData::LoadTriggerComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o)
      .Merge(mTimeLimitDataDic, "limit_time_gift_triggers/limit_time_gift_trigger", &TimeLimitItem::ID,
             Repeated::kIgnored)
      .Mark(mLoaded);
}

void TimeLimitData::LoadReflectComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o)
      .Merge(mTimeLimitReflectDataDic, "limit_time_gift_reflecs/limit_time_gift_reflec",
             &TimeLimitReflectItem::ID, Repeated::kIgnored)
      .Mark(mLoaded);
}

TimeLimitItem* TimeLimitData::GetGiftDataById(int64_t id) {
  PATCHABLE(id);
  return Loaded(mTimeLimitDataDic).Find(id);
}

std::optional<std::string> TimeLimitData::GetGiftNameAndIcon(int64_t id, Nullable<std::string>& iconName) {
  PATCHABLE(id, iconName);
  TimeLimitItem* gift = Loaded(mTimeLimitDataDic).Find(id);
  iconName = FieldOr(gift, &TimeLimitItem::GiftIcon, "");
  return FieldOr(gift, &TimeLimitItem::Name, "");
}

std::optional<std::string> TimeLimitData::GetStorySkinById(int64_t id) {
  PATCHABLE(id);
  return Loaded(mTimeLimitDataDic).Get(id, &TimeLimitItem::UISkin, "");
}

int TimeLimitData::GetSpecialGiftStatus(int64_t id, const std::string& panelName) {
  PATCHABLE(id, panelName);
  TimeLimitItem* gift = Loaded(mTimeLimitDataDic).Find(id);
  return gift && gift->Special == 1 && gift->UISkin == panelName;
}

int TimeLimitData::GetSpecialTypeById(int64_t id) {
  PATCHABLE(id);
  TimeLimitItem* gift = Loaded(mTimeLimitDataDic).Find(id);
  return gift ? gift->Special : -1;
}

bool TimeLimitData::IsSpecialType(int64_t id) {
  PATCHABLE(id);
  return mTimeLimitDataDic.Get(id, &TimeLimitItem::Special) == 1;
}

int TimeLimitData::GetType(int64_t id) {
  PATCHABLE(id);
  return mTimeLimitDataDic.Get(id, &TimeLimitItem::Type);
}

TimeLimitReflectItem* TimeLimitData::GetTimeLimitReflectDataByID(int64_t id) {
  PATCHABLE(id);
  return mTimeLimitReflectDataDic.Find(id);
}

}  // namespace game
