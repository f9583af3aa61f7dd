#pragma once

#include <tsl/ordered_map.h>

#include "app/defines/GameDefine.h"
#include "app/events/Callbacks.h"
#include "engine/core/Markers.h"
#include "engine/core/Nullable.h"
#include "engine/core/Value.h"
#include "engine/core/math/Math.h"

namespace engine {
class Component;
class Dropdown;
class Image;
class RawImage;
class RectTransform;
class Regex;
class SceneObject;
class ScrollRect;
class Text;
class Transform;
class VideoClip;
class VideoPlayer;
}  // namespace engine

namespace game {

class CelShadingLight;
class XmlAttributes;
class IUnitObject;

using ShakeDeviceDelegate = Delegate<void()>;
using DecCapitalCallback = Delegate<void(bool enough, GameDefine::CapitalType type)>;

// The helpers that the whole client and its scripts share, by theme; each theme has its own source file.
// For the main thread, except GetTime().
class GameTools {
 public:
  static void Init();

  // Texts from values (GameToolsText.cpp).
  // Joins the values. Where all types are known, fmt::format does the same quicker.
  static std::string StringBuilder(const ValueList& args);
  static std::string StringParse(const Value& value);
  static bool StartsWidth(const std::string& str, const std::string& arg, bool needToLower);
  static std::string Vector3StringF2(const Vector3& v);
  static std::string GetMd5(const std::vector<uint8_t>& bytes);  // in upper-case hexadecimal
  // Fill a text as FillPattern does: the text itself, one of the text table, one of the system text table.
  // The second takes its values from one text, separated by commas.
  static std::string FormatTextFromCSharp(const std::string& text, const ValueList& args);
  static std::string FormatLua(const std::string& str, const std::string& parm);
  static std::string FormatLuaToSys(const std::string& str, const ValueList& args);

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
  // The last `length` digits of a number, or all of them for 0: enough of a time in milliseconds for a float.
  static float Long2Float(int64_t f, int length);

  // An attribute of an XML element as a number or text; 0 or empty when it is absent.
  static int XmlGetInt(const XmlAttributes& xmlAttr, const std::string& attriName);
  static int64_t XmlGetLong(const XmlAttributes& xmlAttr, const std::string& attriName);
  static int16_t XmlGetShort(const XmlAttributes& xmlAttr, const std::string& attriName);
  static uint8_t XmlGetByte(const XmlAttributes& xmlAttr, const std::string& attriName);
  static float XmlGetFloat(const XmlAttributes& xmlAttr, const std::string& attriName);
  static double XmlGetDouble(const XmlAttributes& xmlAttr, const std::string& attriName);
  static std::string XmlGetString(const XmlAttributes& xmlAttr, const std::string& attriName);

  // Numbers and money as texts, and arithmetic for scripts (GameToolsNumbers.cpp).
  static inline bool sbNeedK = false;  // group thousands, and count large numbers in thousands
  static std::string Int2String(int value);
  static std::string IntMoney2String(int value);
  // `showUnit` counts large numbers in ten thousands, followed by their unit: FormatMoney in whole ones,
  // SmartFormatNum with decimals where there are any. A `bitCount` below 0 shows the number as it is.
  static std::string FormatMoney(const Value& value, bool showUnit, int bitCount);
  static std::string SmartFormatNum(float value, bool showUnit, int bitCount);
  // The pattern that shows a number with so many decimals and `connectStr` behind it.
  static std::string FormatFractBit(int bitCount, const std::string& connectStr);
  static float GetDecimal(float fValue, int nValue);  // rounded to nValue decimals, halves to the even digit
  static int LuaAnd(int a, int b);
  static int LuaOr(int a, int b);
  static int CalculateAAndB(int numA, int numB);
  static bool HasBitValue(int value, uint8_t pos);
  static float Rad2Deg(float rad);
  static float Deg2Rad(float angle);
  // A point of the quadratic curve from p0 towards p1 to p2.
  static Vector3 CalculateCubicBezierPoint(float t, const Vector3& p0, const Vector3& p1, const Vector3& p2);

  // The time now (GameToolsTime.cpp). The seconds and milliseconds count from 1970 on the device's own clock
  // and calendar, whatever its time zone; ticks are 100 ns since the year 1.
  static double GetTotalSeconds();
  static double GetTotalSeconds(int64_t ticks);
  static double GetTotalMilliseconds();
  static double GetTotalMilliseconds(int64_t ticks);
  static double GetTimestamp(int second);  // the number of the current span of that many seconds
  static float GetRealTimeSceneStartup();
  READABLE static float TimeScale();
  static void SetTimeScale(float scale);
  static std::string GetTime();  // the stamp of a log line, on the 12-hour clock; from any thread
  static std::string GetTimeDaty();
  static std::string GetHouseTime();
  static std::string GetCurrentTime();
  static int GetNowDayOfWeek();  // on the server; 0 is Sunday

  // Milliseconds since 1970 UTC as a date and time on the device's clock.
  static std::string GetTime(int64_t time);
  static int GetHour(int64_t time);
  static int GetDay(int64_t time);
  static std::string GetDate(int64_t time);
  static std::string GetDateText(int64_t time);

  // Seconds as a text: with unit texts and without the parts that are zero, or with colons.
  static std::string GetTimeFormatHMS(int time);
  static std::string GetTimeFormatHM(int time);
  static std::string GetTimeDotHMS(int time);
  static std::string GetTimeFormalFull(int time);  // minutes and seconds
  static std::string GetTimeFormal(int time);

  // Checks of what the player types (GameToolsInput.cpp). A text's width counts 1 for an ASCII character, 2
  // for others and 4 for those past U+FFFF.
  static bool PhoneNumIsMatch(const std::string& str);
  static bool CheckMailValidly(const std::string& eMail);
  static bool CheckAccountLength(const std::string& text);
  static bool CheckPasswordCharacter(char32_t addedChar);
  static bool CheckOverLimitCharCount(const std::string& text, int count);
  static bool CheckInputCharCount(const std::string& text, char32_t addedChar, int count);  // true refuses it
  // The character to insert, or 0 for an emoji: what an input field asks for each typed character.
  static char32_t MyOnValidateInput(const std::string& text, int charIndex, char32_t addedChar);
  static bool BEmoji(const std::string& s, const std::vector<std::string>& patterns);
  static int GetStringBtyLength(const std::string& cont);
  static int GetTaiyuCharNum(const std::string& text);  // Thai letters, without the marks above and below
  static bool CheckChinaName(const std::string& name);
  // Resident identity numbers. CheckIdCardNo gives 0 for none, 1 for what is no such number, 2 for an
  // impossible birth date, 3 for a player of age and 4 for one under 18.
  static bool CheckID(const std::string& id);
  static int CheckIdCardNo(const std::string& id);

  // Rich text (GameToolsRichText.cpp).
  static std::string EmojiFormat(const std::string& intputTex);    // typed #3 to the tag [#emoji_03_01]
  static std::string FormatToEmoji(const std::string& intputTex);  // and back
  // Takes the tags that hold a chat parameter out of a text, so that a word filter can't harm them: returns
  // them, and in `formatText` the pattern that they fill.
  static std::vector<std::string> FormatContentText(const std::string& intputTex, std::string& formatText);
  static std::string ColorFormat(const std::string& str);  // without colour tags
  static std::string ClearMailLinkFormat(const std::string& text);
  static std::string GameHelpFormat(const std::string& text);
  static std::string SetMyText(const std::string& mytext);  // no line breaks at its spaces
  static std::string FromRGB(uint32_t r, uint32_t g, uint32_t b);
  // Wraps the content in the tags that a style asks for: "color:rgb(255, 0, 0);font-size:24px".
  static std::string FromRGB(const std::string& rgbstr, const std::string& content);
  static std::string RepiceColor(const std::string& str);
  static std::string GetNewString(const std::string& source, const std::string& find,
                                  const std::string& replace, int startIndex, int endIndex);
  // Puts the role's properties into a quest formula, @Level for one, and the custom parameters before them.
  static std::string FormatFormula(
      const std::string& formula,
      const Nullable<tsl::ordered_map<std::string, std::string>>& customParam = {});
  static std::string MailJson(const std::string& strResult);  // the text of a mail

  // Which of the two asked for a player's details, and so handles the answer.
  static inline bool isMySendInCSharp = false;
  static inline bool isMySendInLua = false;

  // UI (GameToolsUi.cpp). Showing and hiding by scale or place leaves an object active, so its components go
  // on.
  static void SetActiveBetter(SceneObject* go, bool status);
  static void SafeActive(SceneObject* go, bool active);
  static bool SelfSafeActive(SceneObject* go);
  static void SafeActiveByPos(SceneObject* go, bool active);
  static void SafeDestroy(const Value& objectOrComponent);
  static void ResetTransform(Transform* tForm);
  static void SetLayer(Transform& t, int layer);  // of the whole tree, but for objects named "AirWall"
  static bool IsNull(const Value& value);
  static bool IsNullGameObject(const Value& value);  // also true of a destroyed object

  // The sorting orders of all that is drawn on an object and its active children. ByParent keeps each one's
  // last three digits on top of the new order.
  static void SetRendererOrder(SceneObject* go, int sortIndex);
  static void SetSortingLayerOrder(SceneObject* go, int sortIndex);
  static void SetRendererOrderByParent(SceneObject* go, int sortIndex);
  static void SetRendererOrderByParentAdd(SceneObject* go);
  static void SetSortingLayerOrderByParent(SceneObject* go, int sortIndex);
  static void SetCanvasLayerOrderByParent(SceneObject* go, int sortIndex);

  // The look of disabled buttons. With a plain bool `disabledClick` the button itself is switched too; with a
  // value, nothing leaves the listener and the toggle alone.
  static void SetImageGray(Image* component, bool flag);
  static void OnlySetButtonGay(Image* component, bool flag);
  static void SetButtonGray(Image* component, bool flag, bool disabledClick);
  static void SetButtonGray(Image* component, bool flag, const Value& disabledClick);
  static void SetButtonGray(RawImage* component, bool flag, const Value& disabledClick);
  static bool GetButtonGray(Component* component);

  static void WrapText(Text& text);
  static void OpenView(const std::string& uiname, bool flag);
  static void AddPanelHideTweenComp(SceneObject* obj);
  static void SendTabCapital(int tabId, const std::string& ViewName);  // the currencies of a panel's tab
  static void SendTabUIEvent(int tabID);                               // only looks the tab up
  static void ScrollonValueChangedAddListen(ScrollRect& scroll, const VoidDelegate& cb);
  static void ScrollonValueChangedRemoveListener(ScrollRect& scroll, const VoidDelegate& cb);
  static void DropDownOnValueChangedAddListen(Dropdown& dropdown, const IntDelegate& cb);

  // Geometry (GameToolsGeometry.cpp). Angles are degrees; all bounds count as inside.
  static bool InCircle(const Vector2& circleCenter, float radius, const Vector2& point);
  static bool InRing(const Vector2& enter, float radius1, float radius2, const Vector2& point);
  static bool InBall(const Vector3& center, float radius, const Vector3& point);
  // The corners p1 to p4 of a convex quadrilateral stand in order around it.
  static bool InRect(const Vector2& p, const Vector2& p1, const Vector2& p2, const Vector2& p3,
                     const Vector2& p4);
  static float GetCross(const Vector2& p1, const Vector2& p2, const Vector2& p);  // positive left of p1 to p2
  static bool InSector(const Vector3& pos, const Vector3& forward, float radius, float degree,
                       const Vector3& otherPos);
  static bool InSector2D(const Vector3& pos, const Vector3& forward, float radius, float degree,
                         const Vector3& otherPos);  // whatever the difference in height
  static bool PointOnVectorLeft(const Vector3& srcVector, const Vector3& point);
  static Vector3 RotateRound(const Vector3& vec, const Vector3& axis, float angle);
  static Quaternion GetRotationY(const Quaternion& q);
  static Vector3 GetPosXZ(const Vector3& vec);
  static float Distance2D(const Vector3& p1, const Vector3& p2);  // on the ground
  static float GetASinAngleY(const IUnitObject& unit, const IUnitObject& other);
  static Vector3 GetRandomVector3(float offset);
  static Vector3 GetRandomVector3Locky(float offset);
  static Vector3 GetRoundPositionXZ(const Vector3& vec, float r);
  // One shared list, refilled by each call: copy what is to stay.
  static const std::vector<Vector3>& GetRandomPathBetween2Points(const Vector3& start, const Vector3& end,
                                                                 int step, float offset);
  static const std::vector<Vector3>& GetRandomLockYPathBetween2Points(const Vector3& start,
                                                                      const Vector3& end, int step,
                                                                      float offset);
  static float GetHeight(const Vector3& pos);  // of what stands below y 100; 0 where nothing does
  static float GetHeight(float x, float z);
  static Vector2 World3D2Screen2D(SceneObject* go);  // in the canvas that follows the world's units
  static Vector2 World3D2Screen2D(const Vector3& pos);
  static Vector3 Screen2D2World3D(const Vector2& pos);
  static Vector3 GetMouseWorldPosition();

  // Effects (GameToolsEffects.cpp).
  static void ResetNcEffect(SceneObject* effect, bool bResetParent);
  static void ResumeEffect(Transform& t);  // plays the whole tree from its beginning
  static void ResumeTrailRenderer(Transform& t);
  static void SetTransformLayer(SceneObject& go, const std::string& name);  // of it and its active children
  static void SetTransformLayer(Transform& trans, const std::string& name);
  static void HideAllUIEffect(RectTransform& trans, bool show);

  // Device, screen and ping (GameToolsDevice.cpp).
  static void PlayMovie(const std::string& movieName);
  static std::string PlayerCGByXCode(const std::string& movieName);
  static VideoClip* GetVideoClip(Object* asset);
  static void VideoPlayerAddListen(VideoPlayer& player, const VoidDelegate& callback);  // called at the end
  static Quaternion GetGyroscopeRotation();
  static void Vibrate();
  static void RegisterShakeDevice(const ShakeDeviceDelegate& callback);
  static void UnregisterShakeDevice();
  static void UpdateShake();  // once a frame
  static int GetScreenHight();
  static int GetScreenWidth();
  static float GetScreenRate();  // 1 at 1334 by 750, less on wider screens
  static float GetScreenExpandLength(int recthight, bool adapt, float upvalue);
  static float ReslutionToScale3D();
  static void SetPing(int p);  // in milliseconds
  static std::string GetPingTime();
  static int GetPingTimeMS();
  static int GetMeanValuePingTimeMS();  // of the last ten
  static int GetPing();                 // 3 good, 2 fair, 1 poor
  static void CaptureScreen();
  static void GameToolShareCaptureScreen(const std::string& mypaht);
  static void GameGC();
  static bool MemoryWarning();
  static void SetQuality();
  static float GetIPhoneVersion();
  static bool VoiceType();
  static bool IOSGameObjShowState();
  static void NotifyCharge(GameDefine::CapitalType type);
  static void OpenURL(const std::string& url);
  static void Quit();
  static void ReStart();  // takes the game down to its start within the running app (GameToolsRestart.cpp)

  // The role, items and scenes (GameToolsRole.cpp). What is missing on the way gives the answer "no".
  static bool CheckRoleObjectValidate();
  static bool CheckRoleDataValidate();
  static bool IsRoleCaptain();
  static bool CheckInActionState();
  static void CanDecCapital(int64_t value, GameDefine::CapitalType type, const DecCapitalCallback& cb);
  static Nullable<std::string> GetPlayerModel(int job, int sex);
  static Nullable<std::string> GetPlayerHeadIcon(int job, int sex);
  static Nullable<std::string> GetPlayerHeadIconWithPartner(int job, int sex, int64_t partnerID);
  static Nullable<std::string> GetPlayerHeadIconWithModel(int job, int sex, int64_t modelID);
  static int GetConfigItemQuality(int64_t itemId);  // of an item, an equipment or a partner
  static Nullable<std::string> GetConfigItemIconPath(int64_t itemId);
  static std::string QualityLevelToStr(int level);
  static bool IsSameScene(int sceneId, int otherSceneId);
  static bool SceneIsBigWorld(int sceneId);
  static bool IsBigWorldScene();
  static int DiffCopyOpenLevel();
  static bool GetLockState(int lockId,
                           bool isTip);  // whether a function is open; may tell the player when not
  static void AddFlyToRole(SceneObject& go);
  static void OpenOrCloseRain(bool open);
  static void RegisterActiveLight(CelShadingLight* light);
  static void StopNcSpriteAnimation(SceneObject& ncObject, int stopIndex);
  static void PlayNcSpriteAnimation(SceneObject& ncObject);
  READABLE static Own<Object> AddiTive();  // the shaders of particles in masked panels
  READABLE static Own<Object> Blend();

  static inline ShakeDeviceDelegate mShakeDeviceDelegate;
  static inline Vector3 mNewAcceleration{0};
  static inline Vector3 mOldAcceleration{0};
  static inline Vector3 mDetalAcceleration{0};
  static inline float mCheckValue = 0.8f;
  static inline int mPingTime = 50;
  static inline int mPing = 3;
  static inline std::vector<int> mLastPings;

 private:
  OPEN_TO_SCRIPTS;

  static inline std::string sb;  // StringBuilder's, kept for its memory
  static const Regex _InputEmojiRegex, _InputTagRegex, _ColorFormatRegex;
  static inline Nullable<tsl::ordered_map<int, std::string>> mIntString;       // of Int2String
  static inline Nullable<tsl::ordered_map<int, std::string>> mIntMoneyString;  // of IntMoney2String
  static inline std::vector<Vector3> paths;
  static inline Vector2 vecTemp2D1{0},
      vecTemp2D2{0};                          // the places on the ground that Distance2D compared last
  static inline int sDiffCopyOpenLevel = -1;  // until it is first asked for
};

}  // namespace game
