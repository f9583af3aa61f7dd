-- Keeps the guild's home up to date, and knows where its activities lead.

local Ui = require 'Ui'

local GUILD = 34
local PANELS = { Members = 'GuildMemberPanel', Ranking = 'RankPanel', Strike = 'JoinGroupHallPanel' }

local listening = Ui.subscriptions()

local function go(panel)
  if not panel then return end
  Ui.close(self.ViewName)
  Ui.open(panel)
end

local function refresh()
  self:AllMainRedRuFrush()
  self:OnShowLeftPanel(GuildMainPanel.GuildPanelPageEnum.Main)
end

function onshow()
  -- The main screen, which otherwise tells the provider, is hidden meanwhile.
  listening.message(GUILD, function(args)
    GuildDataProvider.GetSubMsgGuildInCustomPanel(args)
    refresh()
  end)
  listening.property('GuildCanCheckIn', refresh)
  listening.event('GuildShopBtn', function() go('StorePanel') end)
  listening.event('GuildBtnWay', function(activity) go(PANELS[activity.Script]) end)
  RankDataProvider.SendMsgGetGuildInfo(RolePropQueryMgr.GuildGuid)
end

onhide, ondestroy = listening.clear, listening.clear
