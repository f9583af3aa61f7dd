-- Tells the player something, or asks. Its UI data is a ClientConstDefine.MessageBoxPanelData. What comes while it is shown, as
-- from another player, waits for the answer; what is asked again counts once.

local Ui = require 'Ui'

local QUESTION = 2  -- any other type can't be cancelled
local PAUSE = 0.5   -- seconds before the next one takes an answer: a second tap was meant for the one before

local boxes = {}  -- the shown one first
local newest      -- UI data
local place_of_ok

local function show(answered_from)
  local data = boxes[1]
  local is_question = data.msg_type == QUESTION
  local function answer_with(call)
    return function()
      if GameTools.GetRealTimeSceneStartup() < answered_from then return end
      table.remove(boxes, 1)
      -- First: the call may ask the next question.
      if boxes[1] then show(GameTools.GetRealTimeSceneStartup() + PAUSE) else Ui.close(self.ViewName) end
      if call then call(data.msg_arg) end
    end
  end

  self:GetChildText('Window/Title').Content = data.msg_title
  self:GetChildText('Window/Info').Content = data.msg_info
  Ui.click(self, 'Window/Ok', answer_with(data.msg_ok_call))
  Ui.click(self, 'Window/Cancel', answer_with(data.msg_cancel_call))
  self.EscClose = is_question
  Ui.show(self, 'Window/Cancel', is_question)
  self:GetChildRectTransform('Window/Ok').AnchoredPosition = is_question and place_of_ok or Vector2(0, place_of_ok.y)
end

function onshow()
  newest = self.ViewData
  boxes = type(newest) == 'table' and newest or { newest }  -- what Escape has left
  place_of_ok = place_of_ok or self:GetChildRectTransform('Window/Ok').AnchoredPosition
  show(0)
end

function update()
  if not boxes[1] or self.ViewData == newest then return end
  newest = self.ViewData
  for _, data in ipairs(boxes) do
    if data.msg_title == newest.msg_title and data.msg_info == newest.msg_info then return end
  end
  table.insert(boxes, newest)
end

-- Escape refuses only the shown one.
function ondestroy()
  if not boxes[1] or not Keyboard.WentDown(KeyCode.Escape) then return end
  local refused = table.remove(boxes, 1)
  if boxes[1] then Ui.open(self.ViewName, boxes) end
  if refused.msg_cancel_call then refused.msg_cancel_call(refused.msg_arg) end
end
