-- Tells the player something, or asks. Its UI data is a ClientConstDefine.MessageBoxPanelData.

local Ui = require 'Ui'

local QUESTION = 2  -- any other type can't be cancelled

local cancel

function onshow()
  local data = self.ViewData
  local function answer_with(call)
    return function()
      Ui.close(self.ViewName)  -- first: the call may ask the next question
      if call then call(data.msg_arg) end
    end
  end

  self:GetChildText('Window/Title').Content = data.msg_title
  self:GetChildText('Window/Info').Content = data.msg_info
  Ui.click(self, 'Window/Ok', answer_with(data.msg_ok_call))
  Ui.click(self, 'Window/Cancel', answer_with(data.msg_cancel_call))
  self.EscClose = data.msg_type == QUESTION
  cancel = self.EscClose and data.msg_cancel_call
  if data.msg_type ~= QUESTION then
    Ui.show(self, 'Window/Cancel', false)
    local ok = self:GetChildRectTransform('Window/Ok')
    ok.AnchoredPosition = Vector2(0, ok.AnchoredPosition.y)
  end
end

function ondestroy()
  if cancel and Keyboard.WentDown(KeyCode.Escape) then cancel(self.ViewData.msg_arg) end
end
