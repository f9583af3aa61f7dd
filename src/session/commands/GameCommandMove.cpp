/*
 * Sends the movement requests of the role, and one for an NPC, through the SendCustom template.
 * Most share the message kMove and put the motion mode first, followed by the values that belong
 * to that mode. The order and types of the arguments are therefore the message's layout, and a
 * position takes up three places in it. Walks and jumps are checked first and dropped when they
 * lead nowhere; the others are sent as they come.
 */
#include "engine/core/math/Nearly.h"
#include "net/messages/CustomHeader.h"
#include "session/commands/GameCommand.h"

namespace game {

static constexpr int32_t kMove = CustomHeader::CLIENT_CUSTOMMSG_REQUEST_MOVE;

static bool NearlyEqual(float a, float b) {
  float largest = std::max(std::abs(a), std::abs(b));
  // The tolerance grows with the numbers: around 100 it is 0.0001, so 100 and 100.00005 are equal
  // but 100 and 100.001 are not. The tiny lower bound is needed for two zeros, whose difference of
  // 0 must still be less than something.
  return std::abs(b - a) < std::max(0.000001f * largest, 8 * std::numeric_limits<float>::denorm_min());
}

void GameCommand::RequestRoleCustomMove(int32_t iModel, float fsrcX, float fsrcY, float fsrcZ, float fReqX,
                                        float fReqY, float fReqZ, float speed, float orientSpeed) {
  // Height isn't compared, so a request that changes only y isn't sent.
  if (NearlyEqual(fsrcX, fReqX) && NearlyEqual(fsrcZ, fReqZ)) return;
  SendCustom(kMove, iModel, fsrcX, fsrcY, fsrcZ, fReqX, fReqY, fReqZ, speed, orientSpeed);
}

void GameCommand::RequstRoleCustomStop(const Vector3& pos, float orient, int32_t flag) {
  // Makes six values: the mode, x, y, z, orient and flag.
  SendCustom(kMove, MOTION_MODE::MMODE_STOP, pos, orient, flag);
}

void GameCommand::RequstRoleROTATION_IMA(const Vector3& pos, float orient) {
  // The fixed 1 stands in the place where RequstRoleCustomStop has its flag.
  SendCustom(kMove, MOTION_MODE::MMODE_MOTION_ROTATION_IMA, pos, orient, 1);
}

void GameCommand::RequstRoleRunAtkStop(const Vector3& pos, float orient) {
  // Only five values, as this mode goes without a flag.
  SendCustom(kMove, MOTION_MODE::MMODE_MOTION_ATKSTOP, pos, orient);
}

void GameCommand::RequstRoleCarryStop(const Vector3& pos, float orient) {
  SendCustom(kMove, MOTION_MODE::MMODE_MOTION_CARRYSTOP, pos, orient);
}

void GameCommand::SendJumpToServer(MOTION_MODE iModel, const Vector3& vRolePos, const Vector3& vDesPos,
                                   float movespeed, float jumpspeed) {
  // Nine values: the mode, two positions of three numbers each and the two speeds.
  if (!IsSamePlace(vRolePos, vDesPos)) SendCustom(kMove, iModel, vRolePos, vDesPos, movespeed, jumpspeed);
}

void GameCommand::SendJumpToServer(MOTION_MODE iModel, const Vector3& vRolePos, const Vector3& vDesPos,
                                   float movespeed, float jumpspeed, float gravity, int32_t jumpStep) {
  // The same nine values with gravity and jumpStep after them, so the shared part keeps its
  // places.
  if (!IsSamePlace(vRolePos, vDesPos))
    SendCustom(kMove, iModel, vRolePos, vDesPos, movespeed, jumpspeed, gravity, jumpStep);
}

void GameCommand::SendFlyToServer(MOTION_MODE iModel, uint16_t index, const Vector3& vDesPos) {
  // An index takes the place of the start position, and there is no check for an unchanged place.
  SendCustom(kMove, iModel, index, vDesPos);
}

void GameCommand::SendClimbToServer(uint16_t index, const Vector3& vDesPos) {
  SendCustom(kMove, MOTION_MODE::MMODE_MOTION_CLIMBING_TREE, index, vDesPos);
}

void GameCommand::SendClimbOffToServer(uint16_t index, const Vector3& vDesPos) {
  SendCustom(kMove, MOTION_MODE::MMODE_MOTION_CLIMBINGOff_TREE, index, vDesPos);
}

void GameCommand::SendHandStandToServer(const Vector3& vRolePos, const Vector3& vDesPos, float movespeed) {
  // Start and target are sent even when they are equal, unlike in a jump.
  SendCustom(kMove, MOTION_MODE::MMODE_MOTION_HANDSTAND_FOLLOW, vRolePos, vDesPos, movespeed);
}

void GameCommand::SendHandStandStopToServer(const Vector3& vRolePos) {
  SendCustom(kMove, MOTION_MODE::MMODE_MOTION_HANDSTAND_FOLLOW_STOP, vRolePos);
}

void GameCommand::RequestNpcCustomMove(const ObjID& ident, int32_t mode, float x, float z) {
  // A message of its own, so the identity comes first and the mode second; the target has no
  // height.
  SendCustom(CustomHeader::CLIENT_CUSTOMMSG_ASSIST_NPC_MOVE, ident, mode, x, z);
}

void GameCommand::SendFastRun() {
  // Without values the template still clears mVarList, so nothing of the previous request goes
  // along.
  SendCustom(CustomHeader::CLIENT_CUSTOMMSG_REQUEST_FASTRUN);
}

}  // namespace game
