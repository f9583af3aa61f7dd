-- Tells the player something, or asks. Its UI data is a ClientConstDefine.MessageBoxPanelData. What comes while it is shown, as
-- from another player, waits for the answer; what is asked again counts once. Only what another player asks outlives the scene.

local Ui = require 'Ui'

local NOTICE, QUESTION, REQUEST = 1, 2, 3  -- a request is another player's
local PAUSE = 0.5  -- seconds before the next one takes an answer: a second tap or key was meant for the one before
local now = GameTools.GetRealTimeSceneStartup

local boxes = {}  -- the shown one first
local newest      -- UI data
local answered_from = 0
local place_of_ok
local listening = Ui.subscriptions()

local function show()
  local data = boxes[1]
  local is_question = data.msg_type ~= NOTICE
  local function answer_with(call)
    return function()
      if now() < answered_from then return end
      table.remove(boxes, 1)
      -- First: the call may ask the next question.
      if boxes[1] then
        answered_from = now() + PAUSE
        show()
      else
        Ui.close(self.ViewName)
      end
      if call then call(data.msg_arg) end
    end
  end

  self:GetChildText('Window/Title').Content = data.msg_title
  self:GetChildText('Window/Info').Content = data.msg_info
  Ui.click(self, 'Window/Ok', answer_with(data.msg_ok_call))
  Ui.click(self, 'Window/Cancel', answer_with(data.msg_cancel_call))
  Ui.show(self, 'Window/Cancel', is_question)
  self:GetChildRectTransform('Window/Ok').AnchoredPosition = is_question and place_of_ok or Vector2(0, place_of_ok.y)
end

-- The player's own questions go with the scene: to leave the dungeon, say, would mean another one by now.
local function keep_requests()
  local requests, others = {}, {}
  for _, data in ipairs(boxes) do table.insert(data.msg_type == REQUEST and requests or others, data) end
  if not others[1] then return end
  boxes = others
  Ui.close(self.ViewName)
  if requests[1] then Ui.open(self.ViewName, requests) end
end

function onshow()
  listening.clear()
  for _, event in ipairs { 'SceneStartLoading', 'Reconnect' } do listening.event(event, keep_requests) end
  newest = self.ViewData
  place_of_ok = place_of_ok or self:GetChildRectTransform('Window/Ok').AnchoredPosition
  if type(newest) == 'table' then  -- what is left of several
    boxes, answered_from = newest, now() + PAUSE
  else
    boxes = { newest }
  end
  show()
end

function update()
  if not boxes[1] or self.ViewData == newest then return end
  newest = self.ViewData
  for _, data in ipairs(boxes) do
    if data.msg_title == newest.msg_title and data.msg_info == newest.msg_info then return end
  end
  table.insert(boxes, newest)
end

-- Escape answers only the shown one: it refuses a question, and a notice has been read. Whatever else closes the panel refuses
-- them all.
function ondestroy()
  listening.clear()
  local answered = {}
  if not Keyboard.WentDown(KeyCode.Escape) then
    answered, boxes = boxes, {}
  elseif boxes[1] and now() >= answered_from then
    answered = { table.remove(boxes, 1) }
  end
  if boxes[1] then Ui.open(self.ViewName, boxes) end
  for _, data in ipairs(answered) do
    local call = data[data.msg_type == NOTICE and 'msg_ok_call' or 'msg_cancel_call']
    if call then call(data.msg_arg) end
  end
end
