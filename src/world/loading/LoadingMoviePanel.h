#pragma once

#include "ui/panels/IView.h"

namespace game {

// The panel of a loading screen that plays a film. All that it does is in its script.
class LoadingMoviePanel : public IView {};

}  // namespace game
