-- What the guild gives to its members.

local Guild, Ui = require 'Guild', require 'Ui'

local MEMBERS_WAGE = 1

local function wage()
  local position = GuildData.GetGuildPositionData(RolePropQueryMgr.GuildPosition)
  return GuildData.GetGuildMyWage(MEMBERS_WAGE).Money + math.floor(GuildData.GetGuildSetting().ManageWagesBase * position.ManageWagesRotate + 0.5)
end

local function share()
  local packet = GuildData.GetGuildRedPackData(GuildData.GetGuildMaxRedPackData().ConfigId)
  return packet.Money // packet.Amount
end

local function check_in()
  if RolePropQueryMgr.GuildCanCheckIn ~= 1 then return Ui.tip('UI_Guild_Tips_043') end
  GuildDataProvider.SendMsgCheckIn()
end

-- By the entry's script: how much it is, and how it is taken.
local ENTRIES = { EverydayGift = { take = check_in }, Wage = { amount = wage, take = Guild.take_wage },
                  RedPack = { amount = share, take = GuildDataProvider.SendMsgGetRedpacket },
                  Work = { take = function() Ui.open('GuildWagePanel') end },
                  GiveRedPack = { take = function() Ui.open('GuildRedPackPanel') end } }

function onshow()
  Ui.rows(self, 'Window/Welfare', GuildData.GetWelfareItemList(), function(row, welfare)
    local entry = ENTRIES[welfare.Script]
    Ui.picture(self, row .. '/Icon', welfare.IconPath)
    Ui.text(self, row .. '/Name', Ui.say(welfare.Name))
    Ui.text(self, row .. '/Note', Ui.say(welfare.Desc, entry.amount and Ui.copper(entry.amount())))
    Ui.text(self, row .. '/Take/Text', Ui.say(welfare.BtnLabel))
    Ui.click(self, row .. '/Take', function() entry.take() end)
  end)
end
