/*
 * Stores and returns an object's movement values without computing or checking them. Location and
 * destination each come in two forms, coordinates or an index, and a setter of one form leaves the
 * other form's position fields as they were. Nothing here records which form was set last, so a
 * reader has to know which one applies. The bool results are true on every path and tell nothing
 * about the values.
 */
#include "session/mirror/GameSceneObj.h"

namespace game {

float GameSceneObj::GetPosiX() const {
  return m_fPosiX;
}

float GameSceneObj::GetPosiY() const {
  return m_fPosiY;
}

float GameSceneObj::GetPosiZ() const {
  return m_fPosiZ;
}

float GameSceneObj::GetOrient() const {
  return m_fOrient;
}

float GameSceneObj::GetDestX() const {
  return m_fDestX;
}

float GameSceneObj::GetDestY() const {
  return m_fDestY;
}

float GameSceneObj::GetDestZ() const {
  return m_fDestZ;
}

float GameSceneObj::GetDestOrient() const {
  return m_fDestOrient;
}

float GameSceneObj::GetMoveSpeed() const {
  return m_fMoveSpeed;
}

float GameSceneObj::GetRotateSpeed() const {
  return m_fRotateSpeed;
}

float GameSceneObj::GetJumpSpeed() const {
  return m_fJumpSpeed;
}

float GameSceneObj::GetGravity() const {
  return m_fGravity;
}

int32_t GameSceneObj::GetPosiIndex() const {
  return m_nPosiIndex;
}

int32_t GameSceneObj::GetDestIndex() const {
  return m_nDestIndex;
}

int32_t GameSceneObj::GetMode() const {
  return m_nMode;
}

ObjID GameSceneObj::GetLinkIdent() const {
  return m_strLinkIdent;
}

float GameSceneObj::GetLinkX() const {
  return m_fLinkX;
}

float GameSceneObj::GetLinkY() const {
  return m_fLinkY;
}

float GameSceneObj::GetLinkZ() const {
  return m_fLinkZ;
}

float GameSceneObj::GetLinkOrient() const {
  return m_fLinkOrient;
}

void GameSceneObj::SetMode(int32_t value) {
  m_nMode = value;
}

bool GameSceneObj::SetLocation(float x, float y, float z, float orient) {
  m_fPosiX = x;
  m_fPosiY = y;
  m_fPosiZ = z;
  m_fOrient = orient;
  return true;
}

// Shares m_fOrient with the coordinate form; x, y and z keep their earlier values, so they may
// describe another place than the index.
void GameSceneObj::SetLocation(int32_t index, float orient) {
  m_nPosiIndex = index;
  m_fOrient = orient;
}

bool GameSceneObj::SetDestination(float x, float y, float z, float orient, float move_speed,
                                  float rotate_speed, float jump_speed, float gravity) {
  m_fDestX = x;
  m_fDestY = y;
  m_fDestZ = z;
  m_fDestOrient = orient;
  m_fMoveSpeed = move_speed;
  m_fRotateSpeed = rotate_speed;
  m_fJumpSpeed = jump_speed;
  m_fGravity = gravity;
  return true;
}

// Rotate speed, jump speed, gravity and the coordinates stay as they were; the two forms share
// only the orientation and the move speed.
void GameSceneObj::SetDestination(int32_t index, float orient, float move_speed) {
  m_nDestIndex = index;
  m_fDestOrient = orient;
  m_fMoveSpeed = move_speed;
}

void GameSceneObj::SetLinkIdent(const ObjID& value) {
  m_strLinkIdent = value;
}

// Independent of SetLinkIdent: setting a null identity there leaves these values in place.
bool GameSceneObj::SetLinkPos(float x, float y, float z, float orient) {
  m_fLinkX = x;
  m_fLinkY = y;
  m_fLinkZ = z;
  m_fLinkOrient = orient;
  return true;
}

}  // namespace game
