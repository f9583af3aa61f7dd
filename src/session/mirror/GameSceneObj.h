/*
 * Declares a plain state holder for the position, destination, motion and link of a scene object.
 * The fields are public, so they can also be written past the setters. Indexes and coordinates
 * live in separate fields that nothing here keeps in step.
 */
#pragma once

#include "session/mirror/GameObj.h"

namespace game {

// A mirrored object of the scene, with its movement as the server last gave it. The mirror interprets none of
// these values.
class UNPATCHABLE GameSceneObj : public GameObj {
 public:
  float GetPosiX() const;
  float GetPosiY() const;
  float GetPosiZ() const;
  float GetOrient() const;
  float GetDestX() const;
  float GetDestY() const;
  float GetDestZ() const;
  float GetDestOrient() const;
  float GetMoveSpeed() const;
  float GetRotateSpeed() const;
  float GetJumpSpeed() const;
  float GetGravity() const;
  int32_t GetPosiIndex() const;
  int32_t GetDestIndex() const;
  int32_t GetMode() const;
  ObjID GetLinkIdent() const;
  float GetLinkX() const;
  float GetLinkY() const;
  float GetLinkZ() const;
  float GetLinkOrient() const;

  void SetMode(int32_t value);
  bool SetLocation(float x, float y, float z, float orient);
  // The overloads are told apart by their arguments alone: two set the index, four set the
  // coordinates.
  void SetLocation(int32_t index, float orient);
  bool SetDestination(float x, float y, float z, float orient, float move_speed, float rotate_speed,
                      float jump_speed, float gravity);
  // Reuses m_fDestOrient and m_fMoveSpeed, so it overwrites what the longer form put there.
  void SetDestination(int32_t index, float orient, float move_speed);
  void SetLinkIdent(const ObjID& value);
  bool SetLinkPos(float x, float y, float z, float orient);

  // Zero until first set, so an object that got no location reads the same as one at the origin.
  float m_fPosiX = 0;
  float m_fPosiY = 0;
  float m_fPosiZ = 0;
  float m_fOrient = 0;
  float m_fDestX = 0;
  float m_fDestY = 0;
  float m_fDestZ = 0;
  float m_fDestOrient = 0;
  float m_fMoveSpeed = 0;
  float m_fRotateSpeed = 0;
  float m_fJumpSpeed = 0;
  float m_fGravity = 0;
  int32_t m_nPosiIndex = 0;  // grid cells, from grid-coded messages
  int32_t m_nDestIndex = 0;
  int32_t m_nMode = 0;
  ObjID m_strLinkIdent;  // null when not linked
  float m_fLinkX = 0;
  float m_fLinkY = 0;
  float m_fLinkZ = 0;
  float m_fLinkOrient = 0;
};

using IGameSceneObj = GameSceneObj;

}  // namespace game
