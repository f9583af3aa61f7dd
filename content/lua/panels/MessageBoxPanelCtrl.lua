-- Tells the player something, or asks. Its UI data is a ClientConstDefine.MessageBoxPanelData. Only what another player asks
-- outlives the scene.

local Ui = require 'Ui'

local NOTICE, REQUEST = 1, 3  -- a request is another player's

local series = require('Series').of(self)
local ok, cancel = self:GetChildRectTransform('Window/Ok'), self:GetChildRectTransform('Window/Cancel')
local info, height = self:GetChildText 'Window/Info', self:GetChildRectTransform('Window/Info').SizeDelta.y
local USUAL_FONT, SMALLEST_FONT = info.FontSize, 14

local function write(text)
  info.Content, info.FontSize = text, USUAL_FONT
  Ui.shrink(info, SMALLEST_FONT, function() return info.PreferredHeight <= height end)
end

function series.show(data)
  local is_question = data.msg_type ~= NOTICE
  local function answer_with(call)
    return function()
      series.go_on()  -- first: the call may ask the next question
      if call then call(data.msg_arg) end
    end
  end

  self:GetChildText('Window/Title').Content = data.msg_title
  write(data.msg_info)
  series.click('Window/Ok', answer_with(data.msg_ok_call))
  series.click('Window/Cancel', answer_with(data.msg_cancel_call))
  Ui.show(self, 'Window/Cancel', is_question)
  ok.AnchoredPosition = Vector2(is_question and -cancel.AnchoredPosition.x or 0, cancel.AnchoredPosition.y)
end

function series.is_same(a, b) return a.msg_title == b.msg_title and a.msg_info == b.msg_info end

-- A question is refused, and a notice has been read.
function series.pass_over(data)
  local call = data[data.msg_type == NOTICE and 'msg_ok_call' or 'msg_cancel_call']
  if call then call(data.msg_arg) end
end

-- The player's own questions go with the scene: to leave the dungeon, say, would mean another one by now.
local function keep_requests()
  series.keep(function(data) return data.msg_type == REQUEST end)
end

onshow, onhide = Ui.while_shown(function(listening)
  for _, event in ipairs { 'SceneStartLoading', 'Reconnect' } do listening.event(event, keep_requests) end
  series.onshow()
end)
update, ondestroy = series.update, series.ondestroy
