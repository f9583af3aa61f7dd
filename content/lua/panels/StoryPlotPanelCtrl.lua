-- Plays a story's cutscene with the captions of the same id, and closes when that ends. Its UI data is a
-- ClientConstDefine.StoryPlotPanelData.

local Ui = require 'Ui'

local stories = StoryPlayManager.Instance

function onshow()
  if not self.ViewData then  -- the story before the choice of role, which there isn't
    Ui.close(self.ViewName)
    return ClientEventManager.Instance:DispatchEvent('CreateRoleCGPlayEnd', nil)
  end
  local story = self.ViewData.userdata
  local captions = self:GetChildObject('Captions'):Get(MovieTextPlayer)
  local function show_buttons()
    Ui.show(self, 'Pause', stories.PlayCGing and story.Pause == 1 and not stories.CGPausing)
    Ui.show(self, 'Resume', stories.CGPausing)
    Ui.show(self, 'Skip', stories.PlayCGing and story.Skip == 1)
  end
  local function pausing(paused)
    return function()
      if paused then stories:Pause() else stories:Resume() end
      captions:SetPause(paused)
      show_buttons()
    end
  end

  Ui.click(self, 'Pause', pausing(true))
  Ui.click(self, 'Resume', pausing(false))
  Ui.click(self, 'Skip', function() stories:Stop() end)
  stories.onPrepareStory = function()
    stories:ManualPlay()
    captions:PlayMovieText(story.ID)
    show_buttons()
  end
  stories.onPlayStoryFinish = function() Ui.close(self.ViewName) end
  show_buttons()
  GUIManager.Instance:HideAllExpectTop()
  HUDManager.Instance:SetHUDState(false)
  stories:Play(story.ID, false)
end

-- Closed from outside, it takes the story with it.
function ondestroy()
  stories.onPrepareStory, stories.onPlayStoryFinish = nil, nil
  stories:Stop()  -- a change of scene may have taken the cutscene already
  GUIManager.Instance:ShowAllExpectTop()
  HUDManager.Instance:SetHUDState(true)
end
