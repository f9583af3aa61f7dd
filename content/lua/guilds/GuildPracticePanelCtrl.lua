-- The guild's trainings, which the role pays for with its contribution.

local Guild, Ui = require 'Guild', require 'Ui'

local YARD = 3  -- a type of building

-- What a level costs with the guild's yard.
local function cost(level)
  for _, building in ipairs(GuildDataProvider.GetGuildBuildDataList()) do
    if building.type == YARD then
      return level.CostGuildMoney * (100 - GuildData.GetGuildBuildData(YARD, building.level).Discount) // 100
    end
  end
  return level.CostGuildMoney
end

local function health_of(level) return level and GuildData.GetGuildTrainPropData(level.PropId).PropValue or 0 end

-- What the next level adds and costs; there is none after the last.
local function terms(level, former)
  if not level then return Ui.say('Guild_Trained') end
  local gain = health_of(level) - health_of(former)
  return Ui.say(level.CostExp > 0 and 'Guild_DearTraining' or 'Guild_Training', gain, cost(level), level.CostExp)
end

local function train(level)
  if not Guild.may('Training') then return end
  if RolePropQueryMgr.Level < level.NeedRoleLv then return Ui.tip('Refused_Level', level.NeedRoleLv) end
  if GuildDataProvider.guilddata.guildLevel < level.NeedGuildLv then return Ui.tip('Guild_TooSmall', level.NeedGuildLv) end
  if StoreDataProvider.GetCoinByType(Guild.CONTRIBUTION) < cost(level) then return Ui.tip('Guild_TooPoor') end
  if RolePropQueryMgr.PlayerExp < level.CostExp then return Ui.tip('Guild_TooGreen', level.CostExp) end
  Guild.train(level.Type)
end

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  Ui.rows(self, 'Window/Training', {})
  Guild.follow_members(listening, function(_, trained)
    Ui.rows(self, 'Window/Training', GuildData.GetGuildTrainList(), function(row, training)
      local levels = training.TrainList
      local next_level = levels[trained + 1]
      Ui.text(self, row .. '/Name', Ui.say((next_level or levels[#levels]).Name) .. ' ' .. trained)
      Ui.text(self, row .. '/Note', terms(next_level, levels[trained]))
      Ui.show(self, row .. '/Train', next_level)
      Ui.click(self, row .. '/Train', function() train(next_level) end)
    end)
  end)
end)
