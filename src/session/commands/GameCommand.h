#pragma once

#include "app/defines/ClientConstDefine.h"
#include "engine/core/math/Math.h"
#include "net/values/VarList.h"

namespace game {

class GameSender;

// Sends the client's requests to the game server: custom messages for everybody, and the ones below with
// their ids and values. Without a sender nothing is sent and the answer is false. For the main thread.
class UNPATCHABLE GameCommand {
 public:
  using MOTION_MODE = ClientConstDefine::MOTION_MODE;

  static void SetSender(GameSender* gameSender);

  // Numbers, texts, identities and value lists, whose values join in; false when one is nothing. A Value has
  // forgotten how wide its whole number was, so it goes as 32 bits when it fits.
  static bool SendCustom(int32_t iMSG, const ValueList& objects);
  // The same with each value sent as the type that it has here, a position as its three numbers.
  template <class... Values>
  static bool SendCustom(int32_t iMSG, const Values&... values) {
    mVarList.Clear();
    (Append(values), ...);
    return SendCustom(iMSG, ValueList{Value(&mVarList)});
  }
  // Appends a value that a script gives, with the type that fits it.
  static void AddObjectArgs(VarList& args, const Value& o);

  // A tester's command line: "custom ID TYPE VALUE...", "custom2 ID TYPE#VALUE#TYPE#VALUE...", which are
  // answered with false in any case, or a text for the server.
  static bool SendGM(const std::string& content);

  // Selects an object, or none; false when it is selected already. Clear forgets the selection.
  static bool Select(const ObjID& strIdent, int32_t iFuncId);
  static void Clear();
  static bool Speech(const std::string& strInfo);
  static bool ClientReady();

  // Movement (GameCommandMove.cpp). A move to where the role already is isn't sent.
  static void RequestRoleCustomMove(int32_t iModel, float fsrcX, float fsrcY, float fsrcZ, float fReqX,
                                    float fReqY, float fReqZ, float speed, float orientSpeed);
  static void RequstRoleCustomStop(const Vector3& pos, float orient, int32_t flag);
  static void RequstRoleROTATION_IMA(const Vector3& pos, float orient);
  static void RequstRoleRunAtkStop(const Vector3& pos, float orient);
  static void RequstRoleCarryStop(const Vector3& pos, float orient);
  static void SendJumpToServer(MOTION_MODE iModel, const Vector3& vRolePos, const Vector3& vDesPos,
                               float movespeed, float jumpspeed);
  static void SendJumpToServer(MOTION_MODE iModel, const Vector3& vRolePos, const Vector3& vDesPos,
                               float movespeed, float jumpspeed, float gravity, int32_t jumpStep);
  static void SendFlyToServer(MOTION_MODE iModel, uint16_t index, const Vector3& vDesPos);
  static void SendClimbToServer(uint16_t index, const Vector3& vDesPos);
  static void SendClimbOffToServer(uint16_t index, const Vector3& vDesPos);
  static void SendHandStandToServer(const Vector3& vRolePos, const Vector3& vDesPos, float movespeed);
  static void SendHandStandStopToServer(const Vector3& vRolePos);
  static void RequestNpcCustomMove(const ObjID& ident, int32_t mode, float x, float z);
  static void SendFastRun();

  // Other requests
  static void RequestStopChuangong();
  static void SendActionName(const std::string& name, int32_t layer);
  static void SendOnlineResloadState(int32_t state);
  static void SendGuideBeginAI();
  static void SendTimeScaleResume(int64_t skillIndex);
  static void SendQuality(int32_t dType, int32_t sType);

  static inline Ref<GameSender> mGameSender;
  static inline ObjID mLastIdent;  // the selected object

 private:
  OPEN_TO_SCRIPTS;

  static void Append(const auto& value) { mVarList.Add(value); }
  static void Append(const Vector3& position) { mVarList.Add(position.x, position.y, position.z); }

  static inline VarList mVarList;  // the values of the request being sent
};

}  // namespace game
