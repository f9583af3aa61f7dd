/*
 * Turns numbers into display text and holds small arithmetic and bit helpers. Formatting runs in
 * two stages: FormatFractBit builds a pattern with a placeholder, then Show fills in the number.
 * The static sbNeedK governs both the size of the large unit, 1000 or 10000, and the style of the
 * pattern. Init fills two caches of ready texts.
 */
#include "app/tools/GameTools.h"
#include "config/texts/TextData.h"
#include "engine/core/text/FillPattern.h"

namespace game {

namespace {

constexpr int kMostDecimals = 99;
constexpr float kRadiansPerDegree = 0.017453292f;

// How many make one of the unit in which large numbers are shown.
int PerUnit() {
  return GameTools::sbNeedK ? 1000 : 10000;
}

std::string Show(const Value& number, int bitCount, const std::string& unit = kAbsentText) {
  return FillPattern(GameTools::FormatFractBit(bitCount, unit), {&number, 1});
}

std::string UnitText() {
  return TextData::GetText("UI_Money_023");
}

tsl::ordered_map<int, std::string> TextsOfNumbers(int first, int last) {
  tsl::ordered_map<int, std::string> texts;
  for (int i = first; i <= last; ++i) texts[i] = fmt::format("{}", i);
  return texts;
}

}  // namespace

// Until this has run, lookups in empty caches miss and the texts are formatted on each call.
void GameTools::Init() {
  PATCHABLE();
  mIntString = TextsOfNumbers(-500, 500);
  mIntMoneyString = TextsOfNumbers(0, 999);
}

std::string GameTools::Int2String(int value) {
  PATCHABLE(value);
  auto cached = mIntString.find(value);
  return cached != mIntString.end() ? cached->second : fmt::format("{}", value);
}

std::string GameTools::IntMoney2String(int value) {
  PATCHABLE(value);
  auto cached = mIntMoneyString.find(value);
  // Amounts from 1000 up and negative ones are outside the cache.
  return cached != mIntMoneyString.end() ? cached->second : FormatMoney(value, false, -1);
}

// Whole units are shown and the rest is dropped: at 10000 to the unit, 25999 becomes 2 with the
// unit text. Amounts below one unit, negative ones included, are shown in full.
std::string GameTools::FormatMoney(const Value& value, bool showUnit, int bitCount) {
  PATCHABLE(value, showUnit, bitCount);
  double amount = ParseDouble(value);
  if (bitCount == 0) amount = std::floor(amount);
  double units = std::trunc(amount / PerUnit());
  return showUnit && units >= 1 ? Show(units, bitCount, UnitText()) : Show(amount, bitCount);
}

// Unlike FormatMoney, this keeps a fraction of the unit: at 10000 to the unit with one decimal,
// 25000 shows 2.5 and 20000 plain 2. Values under one unit lose their decimals when showUnit is
// set.
std::string GameTools::SmartFormatNum(float value, bool showUnit, int bitCount) {
  PATCHABLE(value, showUnit, bitCount);
  if (bitCount == 0) value = std::floor(value);
  if (!showUnit) return Show(value, bitCount);

  float units = value / float(PerUnit());
  if (units < 1) return Show(value, 0);
  float whole = std::trunc(units);
  // The tolerance grows with the value, as the rounding error of a float does.
  bool isWhole = units - whole <= units * 1e-6f;
  return isWhole ? Show(whole, 0, UnitText()) : Show(units, bitCount, UnitText());
}

// The result is a pattern, not a number. For 2 decimals and the text "x" it is "{0:N2}x" with
// sbNeedK and "{0:0.00}x" without. A negative bitCount leaves the number's own form, or no
// decimals with sbNeedK.
std::string GameTools::FormatFractBit(int bitCount, const std::string& connectStr) {
  PATCHABLE(bitCount, connectStr);
  int decimals = std::clamp(bitCount, 0, kMostDecimals);
  if (sbNeedK) return fmt::format("{{0:N{}}}{}", decimals, connectStr);
  if (bitCount < 0) return "{0}" + connectStr;
  return fmt::format("{{0:0.{}}}{}", std::string(decimals, '0'), connectStr);
}

// nValue is the number of decimals, 0 or more. In the default rounding mode halves go to the even
// neighbour: 2.25 with one decimal gives 2.2.
float GameTools::GetDecimal(float fValue, int nValue) {
  PATCHABLE(fValue, nValue);
  float power = std::floor(std::pow(10.0f, float(nValue)));
  return std::nearbyint(power * fValue) / power;
}

int GameTools::LuaAnd(int a, int b) {
  PATCHABLE(a, b);
  return a & b;
}

int GameTools::LuaOr(int a, int b) {
  PATCHABLE(a, b);
  return a | b;
}

int GameTools::CalculateAAndB(int numA, int numB) {
  PATCHABLE(numA, numB);
  return numA & numB;
}

bool GameTools::HasBitValue(int value, uint8_t pos) {
  PATCHABLE(value, pos);
  // The remainder keeps the shift within the width of an int, so position 33 tests bit 1.
  return value >> pos % 32 & 1;
}

float GameTools::Rad2Deg(float rad) {
  PATCHABLE(rad);
  return rad / kRadiansPerDegree;
}

float GameTools::Deg2Rad(float angle) {
  PATCHABLE(angle);
  return angle * kRadiansPerDegree;
}

// Three points make this a quadratic curve. It starts at p0, ends at p2 and is pulled towards p1:
// at t = 0.5 the weights are 1/4, 1/2 and 1/4.
Vector3 GameTools::CalculateCubicBezierPoint(float t, const Vector3& p0, const Vector3& p1,
                                             const Vector3& p2) {
  PATCHABLE(t, p0, p1, p2);
  float rest = 1 - t;
  return rest * rest * p0 + 2 * rest * t * p1 + t * t * p2;
}

}  // namespace game
