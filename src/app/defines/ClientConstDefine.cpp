/*
 * Defines the string constants that the header declares and the constructors of the records that
 * panels are opened with. The constants come from the same .def list as their declarations, so the
 * two can't drift apart. The constructors copy their arguments into the fields before the patch
 * macro in their body is reached.
 */
#include "app/defines/ClientConstDefine.h"

namespace game {

// Made before all else, so that static tables elsewhere can be keyed by these names.
#define NAMED(constant, text) \
  __attribute__((init_priority(200))) const std::string ClientConstDefine::constant = text;
// The text is the constant's own name, so renaming such an entry changes the string as well. NAMED
// keeps the two apart.
#define NAME(constant) NAMED(constant, #constant)
#include "app/defines/ClientConstDefine.def"
#undef NAME
#undef NAMED

ClientConstDefine::MessageBoxPanelData::MessageBoxPanelData(int type, const std::string& info,
                                                            const std::string& title, const Value& arg,
                                                            const ObjectDelegate& ok,
                                                            const ObjectDelegate& cancel)
    : msg_type(type),
      msg_info(info),
      msg_title(title),
      msg_arg(arg),
      msg_ok_call(ok),
      msg_cancel_call(cancel) {
  PATCHABLE_CONSTRUCTOR(this, type, info, title, arg, ok, cancel);
}

// The int argument is stored as a Value, as msg_arg is declared with that type.
ClientConstDefine::TransferDataInfo::TransferDataInfo(const IntDelegate& ok, const VoidDelegate& cancel,
                                                      int arg, const std::string& info, int time)
    : msg_ok_call(ok), msg_cancel_call(cancel), msg_arg(arg), msg_info(info), msg_time(time) {
  PATCHABLE_CONSTRUCTOR(this, ok, cancel, arg, info, time);
}

// Has the same parameters as VideoPlayerPanelData below; only the name goes to a different field,
// plotName here and clipName there.
ClientConstDefine::StoryPlotPanelData::StoryPlotPanelData(const std::string& name, const Value& story,
                                                          int type, int plot, bool skip)
    : plotName(name), userdata(story), playType(type), plotID(plot), isSkip(skip) {
  PATCHABLE_CONSTRUCTOR(this, name, story, type, plot, skip);
}

ClientConstDefine::VideoPlayerPanelData::VideoPlayerPanelData(const std::string& name, const Value& story,
                                                              int type, int plot, bool skip)
    : clipName(name), userdata(story), playType(type), plotID(plot), isSkip(skip) {
  PATCHABLE_CONSTRUCTOR(this, name, story, type, plot, skip);
}

}  // namespace game
