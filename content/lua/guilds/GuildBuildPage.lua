-- The page of the guild's home with its buildings: what each is good for, and what its next level costs the guild.

local Guild, Ui = require 'Guild', require 'Ui'

local PAGE, TICK = 'content/CC/BuildPage/', 'GuildBuildings'
local USE = { 'Maintenance', 'MaxMember', 'Discount', 'Discount', [6] = 'MaxMoney' }  -- by the type of the building

local listening = Ui.subscriptions()

local function missing(level)
  local others = GuildDataProvider.GetGuildBuildDataList()
  for _, other in ipairs(others) do
    if other.type == level.NeedType and other.level < level.NeedLevel then return GuildData.GetGuildBuildData(other.type, 1) end
  end
end

local function build(level)
  local needed = missing(level)
  if not Guild.may('Build') then return end
  if needed then return Ui.tip('Guild_NeedsBuilding', Ui.say(needed.Name), level.NeedLevel) end
  if GuildDataProvider.guilddata.guildContribute < level.NeedMoney then return Ui.tip('Guild_GuildTooPoor') end
  Guild.build(level.Type)
end

local function time_left(building)
  return building.build == 1 and math.max(building.finish_time - TimeSyncManager.Instance:ServerNowSecond(), 0)
end

-- True when a building's time is up, of which the server tells only when it is asked.
local function draw(panel)
  local is_due = false
  Ui.text(panel, PAGE .. 'Money', Ui.say('Guild_Money', GuildDataProvider.guilddata.guildContribute))
  Ui.rows(panel, PAGE .. 'Building', GuildDataProvider.GetGuildBuildDataList(), function(row, building)
    local now = GuildData.GetGuildBuildData(building.type, building.level)
    local following = GuildData.GetGuildBuildData(building.type, building.level + 1)
    local use, left = 'Guild_Use_' .. building.type, time_left(building)
    is_due = is_due or left == 0
    Ui.picture(panel, row .. '/Icon', now.IconPath)
    Ui.text(panel, row .. '/Name', Ui.say(now.Name) .. ' ' .. building.level)
    Ui.text(panel, row .. '/Use', Ui.say(use, now[USE[building.type]]))
    Ui.text(panel, row .. '/Next', not following and Ui.say('Guild_Complete') or
      left and Ui.say('Guild_Building', GameTools.GetTimeFormal(left)) or
      Ui.say('Guild_NextLevel', Ui.say(use, following[USE[building.type]]), following.NeedMoney))
    Ui.show(panel, row .. '/Build', following and not left)
    Ui.click(panel, row .. '/Build', function() build(following) end)
  end)
  return is_due
end

return {
  show = function(panel)
    local function redraw() draw(panel) end
    listening.record('GuildBuild', redraw)
    listening.every(1, TICK, function()
      if draw(panel) then RankDataProvider.SendMsgGetGuildInfo(RolePropQueryMgr.GuildGuid) end
    end)
    redraw()
  end,
  refresh = draw,
  hide = listening.clear,
}
