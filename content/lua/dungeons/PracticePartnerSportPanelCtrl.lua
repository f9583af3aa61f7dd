-- The points of a partners' practice. The left column gives it a tab of its own.

local Ui = require 'Ui'

local SCORE = 'content/Score'

local function refresh()
  local run = Dungeons.run
  if not run then return end
  Ui.text(self, SCORE .. '/Points', Ui.say('UI_Practice_Points', run.points))
  local next_award = Ui.say('UI_Practice_All')
  for _, band in ipairs(PracticePartnerData.mPartnerAtionPointDic[run.practice.Difficulty]) do
    if band.Points > run.points then
      next_award = Ui.say('UI_Practice_Next', band.Points)
      break
    end
  end
  Ui.text(self, SCORE .. '/Next', next_award)
end

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  listening.event('DungeonProgress', refresh)
  listening.event('MainLeftHideEvent', function(hidden) Ui.show(self, SCORE, not hidden) end)
  refresh()
end)
