-- Turns the pages of the guild's home and keeps them up to date, and knows where its activities lead.

local Guild, Ui = require 'Guild', require 'Ui'

local SHOP = '5,7'  -- the store's tab and shop
local ROOT, RETURN, OTHERS = 'content/CC/', 'content/CC/LeftPanel/Down/Btn_Return', 'content/CC/LeftPanel/Down/OthersBtn'
local PAGES = { Main = {}, Member = require 'GuildMemberPage', Build = require 'GuildBuildPage' }

-- What opens over the home, and is for members alone.
local OVER_IT = { 'GuildLogPanel', 'GuildWelfarePanel', 'GuildWagePanel', 'GuildRedPackPanel', 'NewGuildJuanxianPanel',
                  'GuildPracticePanel', 'GuildMissionPanel', 'GuildHostilePanel', 'GuildMemberOperaPanel', 'GuildSignPanel',
                  'GuildPlayerWelcomePanel' }

local listening = Ui.subscriptions()
local page = 'Main'

local function go(panel, data)
  Ui.close(self.ViewName)
  Ui.open(panel, data)
end

local function refresh()
  local pages = GuildMainPanel.GuildPanelPageEnum
  self:AllMainRedRuFrush()
  self:OnShowLeftPanel(pages.Main)  -- other pages leave some of its buttons as they are
  if page ~= 'Main' then self:OnShowLeftPanel(pages[page]) end
  Ui.show(self, ROOT .. 'MainPanel', page == 'Main')
  Ui.show(self, OTHERS, page == 'Member')
  Ui.show(self, RETURN, page == 'Main' and GameSceneManager.Instance.SceneId == Guild.LAND)
  if PAGES[page].refresh then PAGES[page].refresh(self) end
end

local function leave_page()
  if PAGES[page].hide then PAGES[page].hide() end
end

local function turn_to(name)
  leave_page()
  page = name
  for other in pairs(PAGES) do
    Ui.mark(self, ROOT .. 'Bg/Layout/' .. other .. 'Btn', other == page)
    if other ~= 'Main' then Ui.show(self, ROOT .. other .. 'Page', other == page) end
  end
  refresh()
  if PAGES[page].show then PAGES[page].show(self) end
end

function onshow()
  listening.clear()
  -- The rankings come back to it, also when the role has lost its guild meanwhile.
  if RolePropQueryMgr.GuildGuid == 0 then return Ui.close(self.ViewName) end
  -- The main screen, which otherwise tells the provider, is hidden meanwhile.
  listening.message(Guild.MESSAGE, function(args)
    GuildDataProvider.GetSubMsgGuildInCustomPanel(args)
    refresh()
  end)
  listening.property('GuildCanCheckIn', refresh)
  listening.property('GuildGuid', function()
    if RolePropQueryMgr.GuildGuid ~= 0 then return turn_to(page) end
    for _, panel in ipairs(OVER_IT) do Ui.close(panel) end
    Ui.close(self.ViewName)
  end)
  listening.event('GuildShopBtn', function() go('StorePanel', SHOP) end)
  listening.event('GuildBtnWay', function(activity)
    if activity.Script == 'Welfare' then return Ui.open('GuildWelfarePanel') end
    if activity.Script == 'Ranking' then
      return Ui.open('RankPanel', { list = RankDataProvider.guild_fight_power_rank_list, opener = self.ViewName })
    end
    if activity.Script == 'Strike' then go(RolePropQueryMgr.TeamID == 0 and 'JoinGroupHallPanel' or 'JoinGroupPanel') end
  end)
  for name in pairs(PAGES) do
    Ui.click(self, ROOT .. 'Bg/Layout/' .. name .. 'Btn', function() turn_to(name) end)
  end
  Ui.click(self, ROOT .. 'LeftPanel/Down/LogBtn', function() Ui.open('GuildLogPanel') end)
  Ui.click(self, ROOT .. 'LeftPanel/Down/GuildInfoPanel/Change', function()
    if Guild.may('Announcement') then Ui.open('GuildSignPanel') end
  end)
  Ui.click(self, OTHERS, function() Ui.open('GuildHostilePanel') end)
  Ui.click(self, RETURN, Guild.return_to_town)
  turn_to(page)
  RankDataProvider.SendMsgGetGuildInfo(RolePropQueryMgr.GuildGuid)
end

function onhide()
  leave_page()
  listening.clear()
end

ondestroy = onhide
