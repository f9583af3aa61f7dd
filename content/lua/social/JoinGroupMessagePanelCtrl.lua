-- A question of the team. Its UI data is a JoinGroupMessagePanelInfo, whose usual answer counts after a while.

local Ui = require 'Ui'

local SECONDS_TO_ANSWER = 15

local series = require('Series').of(self)
local now = GameTools.GetRealTimeSceneStartup
local deadline, answer_as_usual

local function reply(question, has_agreed)
  if not question.useCEvent then return end
  ClientEventManager.Instance:DispatchEvent(has_agreed and question.msg_okevent or question.msg_cancelevent, question.msg_arg)
end

function series.show(question)
  local function answer(has_agreed)
    return function()
      series.go_on()
      reply(question, has_agreed)
    end
  end
  deadline, answer_as_usual = now() + SECONDS_TO_ANSWER, answer(question.defOper)
  Ui.text(self, 'Window/Title', question.msg_title)
  Ui.text(self, 'Window/Info', question.msg_info)
  series.click('Window/Ok', answer(true))
  series.click('Window/Cancel', answer(false))
end

function series.is_same(a, b) return a.msg_arg == b.msg_arg end
function series.pass_over(question) reply(question, false) end

-- Who has called may lead the team no longer.
local function keep_leaders()
  series.keep(function(question) return question.msg_arg == RolePropQueryMgr.LeaderID end)
end

onshow, onhide = Ui.while_shown(function(listening)
  listening.property('LeaderID', keep_leaders)
  series.onshow()
end)
ondestroy = series.ondestroy

function update()
  series.update()
  if now() > deadline then answer_as_usual() end
end
