-- A question of the guild's party. The UI data has its key, the ids of the answers, when its time is up, and from when on it is
-- to be shown, in real seconds since the start.

local Guild, Ui = require 'Guild', require 'Ui'

local TICK = 'GuildQuestion'

local answers = {}
for _, answer in ipairs(GuildData.GetGuildFastAnswerList()) do answers[answer.ID] = answer end

local function reply(id)
  Ui.close(self.ViewName)
  Guild.question = nil
  Guild.answer_question(id)
end

local function show(question)
  Ui.text(self, 'Window/Question', Ui.say(question.key))
  self:GetChildObject('Window/Time'):Get(CountDown):setTime(question.ends, '')
  Ui.rows(self, 'Window/Answer', question.answers, function(row, id)
    Ui.text(self, row .. '/Text', Ui.say(answers[id].TextId))
    Ui.click(self, row, function() reply(id) end)
  end)
end

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  local question = self.ViewData
  local wait = question.begins - GameTools.GetRealTimeSceneStartup()
  if wait <= 0 then return show(question) end
  Ui.text(self, 'Window/Question', Ui.say('Guild_PartyBegins'))
  Ui.rows(self, 'Window/Answer', {})
  listening.every(wait, TICK, function()
    listening.clear()
    show(question)
  end)
end)
