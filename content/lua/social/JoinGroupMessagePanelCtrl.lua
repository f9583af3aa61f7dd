-- A question of the team. Its UI data is a JoinGroupMessagePanelInfo, whose usual answer counts after a while.

local Ui = require 'Ui'

local SECONDS_TO_ANSWER = 15

local question, deadline

local function answer(agreed)
  deadline = nil
  Ui.close(self.ViewName)
  if not question.useCEvent then return end
  ClientEventManager.Instance:DispatchEvent(agreed and question.msg_okevent or question.msg_cancelevent, question.msg_arg)
end

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  question, deadline = self.ViewData, GameTools.GetRealTimeSceneStartup() + SECONDS_TO_ANSWER
  Ui.text(self, 'Window/Title', question.msg_title)
  Ui.text(self, 'Window/Info', question.msg_info)
  Ui.click(self, 'Window/Ok', function() answer(true) end)
  Ui.click(self, 'Window/Cancel', function() answer(false) end)
  listening.property('LeaderID', function()
    if RolePropQueryMgr.LeaderID ~= question.msg_arg then answer(false) end  -- who has called leads the team no longer
  end)
end)

function update()
  if deadline and GameTools.GetRealTimeSceneStartup() > deadline then answer(question.defOper) end
end
