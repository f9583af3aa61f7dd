-- Keeps the private lines, and answers the taps on other players: in the chat, the team and the rank lists.

local Chat, Server, Team, Ui = require 'Chat', require 'Server', require 'Team', require 'Ui'

local PLAYER_INFO, BY_ID, PIECE, PARTNERS = 885, 0, 1, 4

local function keep(line)
  local message = ChatItemContent()
  message.sender, message.reciver, message.time = line.name, line.recName, tostring(line.time)
  message.type, message.content, message.result = line.type, line.text, line.result
  message.rGuid, message.SendRguid = line.rGuid, line.SendRguid
  Chat.conversation(line.rGuid)
  ChatLocalDataManager.Instance:AddChatDataByPlayer(line.rGuid, message)
  Chat.save(line.rGuid)
  if line.SendRguid == ChatDataprovider.myRguid then Chat.forget_whisper(line.rGuid) end
  ClientEventManager.Instance:DispatchEvent('PrivateChatKept', line)
end

local function ask_about(rguid) Server.ask(PLAYER_INFO, BY_ID, rguid) end

local function walk_to(place)
  local scene, x, y, z = place:match('^(%d+);(-?%d+);(-?%d+);(-?%d+)$')
  if not scene then return end
  Ui.close('ChatMainPanel')
  FindPathManager.Instance:FindPathByLua(FindPathType.FindPathType_Daily, 0, Vector3(tonumber(x), tonumber(y), tonumber(z)),
                                         tonumber(scene), nil, nil, '', false, ObjID())
end

-- Who is in another team loses it by that.
local function join_team(leader)
  if RolePropQueryMgr.TeamID == 0 then return Team.join(leader) end
  if leader == RolePropQueryMgr.LeaderID then return Ui.tip('Team_Own') end
  Ui.ask('Team_Title', 'Team_AskToChange', function() Team.join(leader) end)
end

local FOLLOW = {
  [ChatHrefEnum.ChatName_Type2] = function(rguid, name) ask_about(rguid ~= 0 and rguid or name) end,  -- a spouse's link has no id
  [ChatHrefEnum.BaiShiType] = ask_about,
  [ChatHrefEnum.ChatTeam_Join] = join_team,
  [ChatHrefEnum.PartnerType] = function(owner) Server.ask(PLAYER_INFO, PARTNERS, owner) end,
  [ChatHrefEnum.PropEquipType] = function(item) Ui.open('ItemInfoPanel', item) end,
}

local function follow_link(link)
  local type, words, param = link:match('^(.-)&(.*)&(.-)$')
  if type == ChatHrefEnum.PositionType then return walk_to(param) end
  local id = math.tointeger(tonumber(param))
  if id and FOLLOW[type] then FOLLOW[type](id, words) end
end

-- The answer has what was asked for, which is one of the player's pieces or else himself.
local function show_player(args)
  if args:GetInt(2) == PIECE then return Ui.open('ItemInfoPanel', args:GetInt64(3)) end
  local partners = {}
  for place = 9, args:GetCount() - 1 do
    table.insert(partners, TextData.GetCharacterText(tostring(args:GetInt64(place))))
  end
  Ui.close('PlayerInfoPanel')
  Ui.open('PlayerInfoPanel', { rguid = args:GetInt64(3), name = args:GetString(4), level = args:GetInt(5), job = args:GetInt(6),
                               sex = args:GetInt(7), guild = args:GetString(8), partners = partners })
end

local SMALL_FACES = 1  -- their atlas
local SECONDS_OF_A_FACE = 5

local function show_face(args)
  if args:GetInt(2) ~= Chat.NEARBY then return end
  local face = args:GetString(5):match('^' .. ChatEnum.ChatEmojiMini .. '%[1#(emoji_%d+)%]')
  local sender = face and math.tointeger(tonumber(args:GetString(4):match('^%d+,%d+,(%d+)')))
  if not sender or ChatDataprovider.InBlackList(sender) then return end
  local unit = UnitObjectManager.Instance:FindUnitObjectByRGuid(sender)
  if unit and unit.mIsCarrier then  -- only what he says is seen over his carrier
    return unit:ShowSpeakUI(true, '[' .. SMALL_FACES .. '#' .. face .. ']', SECONDS_OF_A_FACE)
  end
  ClientEventManager.Instance:DispatchEvent('SendMiniEmoji', InlineManager.MakeEmojiData(sender, SMALL_FACES, face, true))
end

for event, listener in pairs { ReadPrivateChatMessage = keep, MSG_TextHrefClick = follow_link,
                               sendLookPlayerInfoByRGUIDToLua = ask_about, ShowPlayerInfoPanelEvent = ask_about } do
  ClientEventManager.Instance:AddEventListener(event, listener)
end

return { messages = { [PLAYER_INFO] = show_player, [Chat.MESSAGE] = show_face } }
