local Guild, MainMenu, Ui = require 'Guild', require 'MainMenu', require 'Ui'

local PARTY, CHASE, WELCOME = 215, 217, 218

MainMenu.add { order = 70, text = 'Guild_Title', lock = 2, open = function() Ui.open(Guild.home()) end }
MainMenu.add { order = 71, text = 'Rank_Title', panel = 'RankPanel' }

-- Some lists have cells of goods, which by themselves show nothing of a player.
local function show_players(cells, texts_of)
  local show_goods = Patch.Original(cells, 'setData')
  Patch.Set(cells, 'setData', function(cell, entry)
    if type(entry) ~= 'userdata' then return end
    local parts, is_player = Ui.within(cell.gameObject), entry.rguid ~= nil
    parts:GetChildObject('Frame/Info/money'):Get(Image).Enabled = not is_player
    if not is_player then return show_goods(cell, entry) end
    local text, count = texts_of(entry)
    Ui.picture(parts, 'Frame/Head/Icon', RankDataProvider.GetPlayerHeadIcon(entry.job, entry.sex, entry.CurrTransPartner))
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

-- For whoever isn't listed the cells of these have a text, but the panel has no row.
for _, row in ipairs { 'GetType4ItemData', 'GetType5ItemData_type', 'GetType10ItemData' } do
  Patch.Set(RankPanel, row, function(panel) return panel:GetType2ItemData() end)
end
Patch.Set(RankPanel, 'GetType11ItemData', function(panel)
  local row = panel:GetType2ItemData()
  row.sroce = panel.mMyInfoRecordName == RankDataProvider.single_matching_rank_list and panel.mysroce or 0
  return row
end)
Patch.Set(RankPanel, 'GetType6ItemData', function(panel)
  local row = panel:GetType2ItemData()
  row.mylevel, row.guildName = row.level, row.GuildName
  row.level = 0  -- the title, which only the list knows
  return row
end)

-- Above the first three stands only what they are ranked by, as the panel has a title. Those by prestige have a title too, as in
-- the list, and not a number that reads like their level.
local PRESTIGE = 6
local show_first = Patch.Original(RankPodium, 'setData')
Patch.Set(RankPodium, 'setData', function(podium, rows, rank_type)
  show_first(podium, rows, rank_type)
  if not rows then return end
  podium.mRankName.Content = Ui.say(RankBtnData.GetBtnDecsByType(rank_type))
  if rank_type ~= PRESTIGE then return end
  for place = 1, math.min(#rows, 3) do
    local title = AdventureManualData.GetAdventureManualNinjaLevelItem(rows[place].level)
    if title then podium['mRank' .. place .. '_TextType2'].Content = Ui.say(title.Name) end
  end
end)

local events = ClientEventManager.Instance
events:AddEventListener('SceneStartLoading', function() Guild.thief, Guild.question = nil, nil end)
events:AddEventListener('SceneLoaded', function()
  if GameSceneManager.Instance.SceneId == Guild.LAND then Ui.open('GuildLandPanel') end
end)
events:AddEventListener('HiredKillerChaseRole', function() HiredKillerManager.Instance:SendStartChaseMsg() end)

local on_news = {
  [WELCOME] = function(args) Ui.open('GuildPlayerWelcomePanel', { type = args:GetInt(3), name = args:GetString(4) }) end,
  [PARTY] = function(args)
    Guild.question = nil
    Ui.close('GuildFastAnswerPanel')
    if args:GetString(3) == '' then return end  -- the party is over
    local answers = {}
    for place = 6, args:GetCount() - 1 do table.insert(answers, args:GetInt(place)) end
    Guild.question = { key = args:GetString(3), ends = args:GetInt64(4), answers = answers,
                       begins = GameTools.GetRealTimeSceneStartup() + args:GetInt(5) }
    Ui.open('GuildFastAnswerPanel', Guild.question)
  end,
  [CHASE] = function(args)
    local name = args:GetString(3)
    Guild.thief = name ~= '' and { name = name, ends = args:GetInt64(4) } or nil
    events:DispatchEvent('GuildChase')
  end,
}

return { messages = { [Guild.MESSAGE] = function(args)
  local handle = on_news[args:GetInt(2)]
  if handle then handle(args) end
end } }
