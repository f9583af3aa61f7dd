local MainMenu, Ui = require 'MainMenu', require 'Ui'

MainMenu.add { order = 70, text = 'Guild_Title', open = function()
  Ui.open(RolePropQueryMgr.GuildGuid == 0 and 'GuildListPanel' or 'GuildMainPanel')
end }
MainMenu.add { order = 71, text = 'Rank_Title', panel = 'RankPanel' }

-- Some lists have cells of goods, which by themselves show nothing of a player.
local function show_players(cells, texts_of)
  local show_goods = Patch.Original(cells, 'setData')
  Patch.Set(cells, 'setData', function(cell, entry)
    if not entry then return end
    local parts, is_player = Ui.within(cell.gameObject), entry.rguid ~= nil
    parts:GetChildObject('Frame/Info/money'):Get(Image).Enabled = not is_player
    if not is_player then return show_goods(cell, entry) end
    local text, count = texts_of(entry)
    parts:GetChildObject('Frame/Head/Icon'):Get(UGUIImageLoader):SetImagePath(
      RankDataProvider.GetPlayerHeadIcon(entry.job, entry.sex, entry.CurrTransPartner))
    Ui.text(parts, 'Frame/Info/Text', text)
    Ui.text(parts, 'Frame/Info/money/num', count or '')
  end)
end

local function ranked(player) return Ui.say('Rank_Row', player.rank, player.name, player.level), player.number end
show_players(RankTeacherGridItemRenderer, ranked)
show_players(RankPortedGridItemRenderer, ranked)
show_players(RankTowerPlayerGridItemRenderer, function(member)
  return Ui.say('Rank_Member', member.name, member.level, member.power)
end)
