-- The battle pass: the role's level in it, and the levels' rewards.

local Ui = require 'Ui'

local CLAIM, CLAIMED = 660, 'ZhanlingRewardRec'
local listening = Ui.subscriptions()

local function levels_with_rewards()
  local levels = {}
  for _, level in pairs(ZhanLingData.ZhanLingDataDic) do
    if level.mSeason == RolePropQueryMgr.ZhanlingSeason and level.mNormalReward then table.insert(levels, level) end
  end
  return levels
end

local function refresh()
  local role, reached = Ui.role(), RolePropQueryMgr.ZhanlingLevel
  local claimed = {}
  for row = 0, role:GetRecordRows(CLAIMED) - 1 do claimed[role:QueryRecordInt(CLAIMED, row, 0)] = true end

  Ui.text(self, 'Window/Progress', Ui.say('UI_Pass_Progress', reached, RolePropQueryMgr.ZhanlingExp, ZhanLingRule.GetZhanlingRule().mExp))
  Ui.rows(self, 'Window/Row', levels_with_rewards(), function(path, level)
    Ui.text(self, path .. '/Text', Ui.say('UI_Pass_Level', level.mLevel))
    Ui.items(self, path .. '/Item', level.mNormalReward.mId .. ',' .. level.mNormalReward.mCount)
    Ui.show(self, path .. '/Claim', level.mLevel <= reached and not claimed[level.mLevel])
    Ui.click(self, path .. '/Claim', function() GameCommand.SendCustom(CLAIM, { level.mLevel }) end)
  end)
  ZhanLingLocal.Init(true)  -- tells of a level that has risen since the player last looked
end

function onshow()
  listening.clear()
  listening.property('ZhanlingExp', refresh)
  listening.record(CLAIMED, refresh)
  refresh()
end

onhide, ondestroy = listening.clear, listening.clear
