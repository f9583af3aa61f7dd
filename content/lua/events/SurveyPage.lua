-- The server's questions, and a reward for answering them once.

local Items, Server, Ui = require 'Items', require 'Server', require 'Ui'

local WELFARE, ASK, REPLY = 664, 3, 4
local BUTTONS = 2  -- of a line
local survey
local chosen  -- the answers by their questions' IDs

local function reply()
  local answers = {}
  for question, answer in pairs(chosen) do table.insert(answers, question .. ':' .. answer.ID) end
  Server.ask(WELFARE, REPLY, table.concat(answers, ';'))
end

local function draw(redraw)
  if not survey or Ui.role():QueryPropInt('SurveyDone') == 1 then return {} end
  local lines, is_done = {}, true
  for _, question in ipairs(survey.mSurveyQuestItemList) do
    local answer = chosen[question.ID]
    local line = { name = Ui.say(question.value), facts = '', note = answer and Ui.say(answer.value) or '', buttons = {} }
    table.insert(lines, line)
    for _, one in pairs(question.mAnswerItemDic) do
      if #line.buttons == BUTTONS then
        line = { name = '', facts = '', note = '', buttons = {} }
        table.insert(lines, line)
      end
      table.insert(line.buttons, 1, { Ui.say(one.value), function()  -- from the right
        chosen[question.ID] = one
        redraw()
      end })
    end
    is_done = is_done and (answer ~= nil or question.notmust == '1')
  end
  local content, first = Items.list(survey.reward)
  table.insert(lines, { item = first, name = Ui.say('News_SurveySend'), facts = content, note = '',
                        buttons = { is_done and { Ui.say('UINinjaDelega_19'), reply } or nil } })
  return lines
end

local page = { name = 'News_Survey' }

function page.watch(listening, redraw)
  chosen = {}  -- another role may have left some
  page.draw = function() return draw(redraw) end
  listening.property('SurveyDone', redraw)
  listening.message(WELFARE, function(args)
    survey = ActivityAnnouncementData.ParsingWenJuanData(args:GetString(2))
    redraw()
  end)
  GameCommand.SendCustom(WELFARE, { ASK })
end

return page
