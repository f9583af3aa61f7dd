-- The page of the guild's home with the members, and with those who want to be members.

local Guild, Ui = require 'Guild', require 'Ui'

local DOWN, HEADER, PAGE = 'content/CC/LeftPanel/Down/', 'content/CC/LeftUpPanel/', 'content/CC/MemberPage/'
local ROW_HEIGHT = 68

local listening = Ui.subscriptions()

local function show_list(panel, list)
  listening.clear()
  for name, button in pairs { Members = 'Btn_GroupList', Applicants = 'Btn_Apply' } do
    Ui.show(panel, PAGE .. name, name == list)
    Ui.mark(panel, DOWN .. button, name == list)
  end
end

local function list_members(panel)
  show_list(panel, 'Members')
  Guild.follow_members(listening, function(members)
    Ui.list(panel, PAGE .. 'Members/Viewport/Content', '', ROW_HEIGHT, members, function(row, member)
      Ui.text(panel, row .. '/Name', member.name)
      Ui.text(panel, row .. '/Note', Guild.rank(member))
      Ui.text(panel, row .. '/Contribution', Ui.say('Guild_Earns', member.contribution))
      Ui.click(panel, row .. '/Look', function()
        ClientEventManager.Instance:DispatchEvent('sendLookPlayerInfoByRGUIDToLua', member.rguid)
      end)
      Ui.show(panel, row .. '/Manage', member.position > RolePropQueryMgr.GuildPosition)
      Ui.click(panel, row .. '/Manage', function() Ui.open('GuildMemberOperaPanel', member) end)
    end)
  end)
end

local function list_applicants(panel)
  show_list(panel, 'Applicants')
  Guild.follow_applicants(listening, function(applicants)
    Ui.show(panel, PAGE .. 'Applicants/Nobody', #applicants == 0)
    Ui.rows(panel, PAGE .. 'Applicants/', applicants, function(row, applicant)
      Ui.text(panel, row .. '/Name', applicant.name)
      Ui.text(panel, row .. '/Note', Ui.say('Team_Level', applicant.level))
      Ui.click(panel, row .. '/Accept', function()
        local guild = GuildDataProvider.guilddata
        if not Guild.may('Ratify') then return end
        if guild.guildMember >= guild.guildMemberMax then return Ui.tip('Guild_Full') end
        Guild.answer(applicant.rguid, 1)
      end)
      Ui.click(panel, row .. '/Refuse', function()
        if Guild.may('Ratify') then Guild.answer(applicant.rguid, 0) end
      end)
    end)
  end)
end

return {
  show = function(panel)
    Ui.click(panel, DOWN .. 'Btn_GroupList', function() list_members(panel) end)
    Ui.click(panel, DOWN .. 'Btn_Apply', function() list_applicants(panel) end)
    Ui.click(panel, HEADER .. 'ExitBtn', function() Ui.ask('Guild_Leave', 'Guild_AskLeave', Guild.leave) end)
    Ui.click(panel, HEADER .. 'DismissBtn', function() Ui.ask('Guild_Dismiss', 'Guild_AskDismiss', Guild.leave) end)
    list_members(panel)
  end,
  hide = listening.clear,
}
