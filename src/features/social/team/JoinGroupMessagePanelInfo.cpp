/*
 * Fills the question for the panel from the constructor's arguments, nearly all of which go to the
 * member of the same name; cEvent alone is stored under another, useCEvent.
 */
#include "features/social/team/JoinGroupMessagePanelInfo.h"

namespace game {

// In an entry such as msg_type(msg_type) the outer name is the member and the inner one the
// parameter that hides it.
JoinGroupMessagePanelInfo::JoinGroupMessagePanelInfo(int msg_type, const std::string& msg_info,
                                                     const Value& msg_arg, const std::string& msg_okevent,
                                                     const std::string& msg_cancelevent, int64_t msg_time,
                                                     const std::string& msg_title, bool defOper, bool cEvent)
    : msg_type(msg_type),
      msg_info(msg_info),
      msg_arg(msg_arg),
      msg_okevent(msg_okevent),
      msg_cancelevent(msg_cancelevent),
      msg_time(msg_time),
      msg_title(msg_title),
      defOper(defOper),
      useCEvent(cEvent) {
  PATCHABLE_CONSTRUCTOR(this, msg_type, msg_info, msg_arg, msg_okevent, msg_cancelevent, msg_time, msg_title,
                        defOper, cEvent);
}

}  // namespace game
