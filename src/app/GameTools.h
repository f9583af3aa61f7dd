#pragma once

#include "engine/core/Markers.h"
#include "engine/core/Math.h"
#include "engine/core/Value.h"

namespace pugi {
class xml_node;
}

namespace game {

// The helpers that the whole client and its scripts share, by theme; each theme has its own source file.
// For the main thread, except GetTime().
class GameTools {
 public:
  static void Init();

  // Texts from values (GameToolsText.cpp). Where all types are known, fmt::format does the same quicker.
  static std::string StringBuilder(const ValueList& args);
  static bool StartsWidth(const std::string& str, const std::string& arg, bool needToLower);
  static std::string Vector3StringF2(const Vector3& v);
  static std::string Int2String(int value);

  // Numbers from texts (GameToolsParsing.cpp). A text that is no number of the type, or doesn't fit it, gives
  // 0.
  static int IntParse(const std::string& text);
  static int64_t LongParse(const std::string& text);
  static int16_t ShortParse(const std::string& text);
  static uint8_t ByteParse(const std::string& text);
  static float FloatParse(const std::string& text);
  static double DoubleParse(const std::string& text);
  static bool BoolParse(const std::string& text);
  static double ParseDouble(const Value& value);

  // An attribute of an XML element as a number or text; 0 or empty when it is absent.
  HIDDEN static int XmlGetInt(const pugi::xml_node& element, const std::string& attriName);
  HIDDEN static int64_t XmlGetLong(const pugi::xml_node& element, const std::string& attriName);
  HIDDEN static int16_t XmlGetShort(const pugi::xml_node& element, const std::string& attriName);
  HIDDEN static uint8_t XmlGetByte(const pugi::xml_node& element, const std::string& attriName);
  HIDDEN static float XmlGetFloat(const pugi::xml_node& element, const std::string& attriName);
  HIDDEN static double XmlGetDouble(const pugi::xml_node& element, const std::string& attriName);
  HIDDEN static std::string XmlGetString(const pugi::xml_node& element, const std::string& attriName);

  // Current time (GameToolsTime.cpp). The seconds and milliseconds count from 1970 on the device's own clock
  // and calendar, whatever its time zone; ticks are 100 ns since the year 1.
  static double GetTotalSeconds();
  static double GetTotalSeconds(int64_t ticks);
  static double GetTotalMilliseconds();
  static double GetTotalMilliseconds(int64_t ticks);
  static double GetTimestamp(int second);  // the number of the current span of that many seconds
  static float GetRealTimeSceneStartup();
  PROPERTY static float TimeScale();
  static void SetTimeScale(float scale);

  static std::string GetTime();  // the stamp of a log line, on the 12-hour clock; from any thread
  static std::string GetTimeDaty();
  static std::string GetHouseTime();
  static std::string GetCurrentTime();

 private:
  static inline std::string sb;  // StringBuilder's, kept for its memory
  static inline std::vector<std::string> mIntString;
};

}  // namespace game
