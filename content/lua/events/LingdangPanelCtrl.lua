-- The bell battle: outside of it the way in, within it the camps' scores and the time that is left.

local Ui = require 'Ui'

local function members() return LingdangCacheData.initData or {} end

-- Whoever leads glows, each camp in its own way.
local function show_leader()
  local most = 0
  for _, member in ipairs(members()) do most = math.max(most, member.score) end
  for _, member in ipairs(members()) do
    local unit = UnitObjectManager.Instance:FindUnitObjectByRGuid(member.rguid)
    if unit and member.score == most and most > 0 then
      unit:ShowSupman(member.camp - 1)
    elseif unit then
      unit:HideSupman()
    end
  end
end

local function show_scores()
  local ours, theirs = 0, 0
  for _, member in ipairs(members()) do
    if member.camp == LingdangCacheData.myCamp then ours = ours + member.score else theirs = theirs + member.score end
  end
  Ui.text(self, 'Battle/Score', Ui.say('UI_Bell_Score', ours, theirs))
  show_leader()
end

local function take_score(news)
  for _, member in ipairs(members()) do
    if member.rguid == news.rguid then member.score = news.score end
  end
  show_scores()
end

local function drop(guid)
  for place, member in ipairs(members()) do
    if member.rguid == guid then table.remove(members(), place) break end
  end
  show_scores()
end

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  Ui.show(self, 'Battle', Bells.in_battle())
  Ui.show(self, 'Entry', not Bells.in_battle())
  self.EscClose = not Bells.in_battle()
  Ui.click(self, 'Entry/Window/SignUp', function() Bells.provider:SignUp() end)
  Ui.click(self, 'Battle/Leave', function() Bells.provider:ExitScene() end)

  listening.event('ShowLingdangMatchTime', function() Ui.text(self, 'Entry/Window/Info', Ui.say('UI_Bell_Waiting')) end)
  listening.event('ShowLingdangeEndTime', function(times)
    self:GetChildObject('Battle/Time'):Get(CountDown):setTime(times.eTime, '')
  end)
  listening.event('InitLingdangMemberData', show_scores)
  listening.event('UpdateLingdangMember', take_score)
  listening.event('DeleteLingdangMember', drop)
  for _, news in ipairs(LingdangCacheData.updateData) do take_score(news) end
  LingdangCacheData.updateData = {}
  show_scores()
end)
