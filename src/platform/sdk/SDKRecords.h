/*
 * Fixed action names and plain records with no logic of their own. Every field of the records is a
 * nullable text, even those such as isNext and status, so a user has to reckon with absent values
 * and compare or parse the text instead of testing a flag.
 */
#pragma once

#include <optional>
#include <string>

#include "engine/core/Nullable.h"
#include "engine/core/Object.h"

namespace game {

// What a role does, as the SDK calls it.
struct RoleActionType {
  static inline const std::string EnterServer = "enterServer";
  static inline const std::string LevelUp = "levelUp";
  static inline const std::string CreateRole = "createRole";
  static inline const std::string ExitServer = "exitServer";
};

// What the texts of SDKCallback hold.

class FBConnectResult : public Object {
 public:
  Nullable<std::string> status, message, bind_entrance;
};

class FBRequestResult : public Object {
 public:
  Nullable<std::string> actionType, status, data;
};

class FBShareResult : public Object {
 public:
  Nullable<std::string> status, shareType;
};

class FriendsResult : public Object {
 public:
  Nullable<std::string> status, data, isNext, isPrevious;
};

class GCUserInfo : public Object {
 public:
  Nullable<std::string> nickname, playerID;
};

}  // namespace game
