-- What the guild gives to its members. What is taken already has a dark button.

local Guild, Server, Ui = require 'Guild', require 'Server', require 'Ui'

local MEMBERS_WAGE = 1

local function wage()
  local position = GuildData.GetGuildPositionData(RolePropQueryMgr.GuildPosition)
  return GuildData.GetGuildMyWage(MEMBERS_WAGE).Money + math.floor(GuildData.GetGuildSetting().ManageWagesBase * position.ManageWagesRotate + 0.5)
end

local function check_in()
  if RolePropQueryMgr.GuildCanCheckIn ~= 1 then return Ui.tip('UI_Guild_Tips_043') end
  GuildDataProvider.SendMsgCheckIn()
end

local function take_packet() Server.once('red packet', GuildDataProvider.SendMsgGetRedpacket) end

local wage_is_left = false

-- By the entry's script: how much it is, how it is taken, and whether there is any left.
local ENTRIES = { EverydayGift = { take = check_in, is_left = function() return RolePropQueryMgr.GuildCanCheckIn == 1 end },
                  Wage = { amount = wage, take = Guild.take_wage, is_left = function() return wage_is_left end },
                  RedPack = { take = take_packet, is_left = function() return GuildDataProvider.RedPoint == 1 end },
                  Work = { take = function() Ui.open('GuildWagePanel') end },
                  GiveRedPack = { take = function() Ui.open('GuildRedPackPanel') end } }

local function mark_buttons()
  Ui.rows(self, 'Window/Welfare', GuildData.GetWelfareItemList(), function(row, welfare)
    local entry = ENTRIES[welfare.Script]
    Ui.mark(self, row .. '/Take', not entry.is_left or entry.is_left())
  end)
end

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  Ui.rows(self, 'Window/Welfare', GuildData.GetWelfareItemList(), function(row, welfare)
    local entry = ENTRIES[welfare.Script]
    Ui.picture(self, row .. '/Icon', welfare.IconPath)
    Ui.text(self, row .. '/Name', Ui.say(welfare.Name))
    Ui.text(self, row .. '/Note', Ui.say(welfare.Desc, entry.amount and Ui.copper(entry.amount())))
    Ui.text(self, row .. '/Take/Text', Ui.say(welfare.BtnLabel))
    Ui.click(self, row .. '/Take', function() entry.take() end)
  end)
  listening.property('GuildCanCheckIn', mark_buttons)
  listening.message(Guild.MESSAGE, mark_buttons)  -- also of red packets
  Guild.follow_work(listening, function(_, is_left)
    wage_is_left = is_left
    mark_buttons()
  end)
end)
