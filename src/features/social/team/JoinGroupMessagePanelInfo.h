#pragma once

#include "engine/core/Nullable.h"
#include "engine/core/Object.h"

namespace game {

// The question that "JoinGroupMessagePanel" asks.
class JoinGroupMessagePanelInfo : public Object {
 public:
  JoinGroupMessagePanelInfo(int msg_type, const std::string& msg_info, const Value& msg_arg,
                            const std::string& msg_okevent, const std::string& msg_cancelevent,
                            int64_t msg_time, const std::string& msg_title, bool defOper, bool cEvent);

  int msg_type;
  Nullable<std::string> msg_info;
  Value msg_arg;  // handed back with the answer
  Nullable<std::string> msg_okevent, msg_cancelevent;
  int64_t msg_time;
  Nullable<std::string> msg_title;
  bool defOper;    // the answer when the player gives none
  bool useCEvent;  // the answer is raised as a client event
};

}  // namespace game
