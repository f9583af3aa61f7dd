#include "app/defines/ClientConstDefine.h"

namespace game {

// Made before all else, so that static tables elsewhere can be keyed by these names.
#define NAMED(constant, text) \
  __attribute__((init_priority(200))) const std::string ClientConstDefine::constant = text;
#define NAME(constant) NAMED(constant, #constant)
#include "app/defines/ClientConstDefine.def"
#undef NAME
#undef NAMED

// The constructors copy their arguments rather than move them, as their patches are given them afterwards.
ClientConstDefine::MessageBoxPanelData::MessageBoxPanelData(int type, std::string info, std::string title,
                                                            Value arg, ObjectDelegate ok,
                                                            ObjectDelegate cancel)
    : msg_type(type),
      msg_info(info),
      msg_title(title),
      msg_arg(arg),
      msg_ok_call(ok),
      msg_cancel_call(cancel) {
  PATCHABLE_CONSTRUCTOR(this, type, info, title, arg, ok, cancel);
}

ClientConstDefine::TransferDataInfo::TransferDataInfo(IntDelegate ok, VoidDelegate cancel, int arg,
                                                      std::string info, int time)
    : msg_ok_call(ok), msg_cancel_call(cancel), msg_arg(arg), msg_info(info), msg_time(time) {
  PATCHABLE_CONSTRUCTOR(this, ok, cancel, arg, info, time);
}

ClientConstDefine::StoryPlotPanelData::StoryPlotPanelData(std::string name, Value story, int type, int plot,
                                                          bool skip)
    : plotName(name), userdata(story), playType(type), plotID(plot), isSkip(skip) {
  PATCHABLE_CONSTRUCTOR(this, name, story, type, plot, skip);
}

ClientConstDefine::VideoPlayerPanelData::VideoPlayerPanelData(std::string name, Value story, int type,
                                                              int plot, bool skip)
    : clipName(name), userdata(story), playType(type), plotID(plot), isSkip(skip) {
  PATCHABLE_CONSTRUCTOR(this, name, story, type, plot, skip);
}

}  // namespace game
