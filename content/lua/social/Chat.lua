-- Says things: local Chat = require 'Chat'. What is heard goes through ChatDataprovider.

local Server, Ui = require 'Server', require 'Ui'

local SAY, SAID = 150, 'ChatTimesRec'
local PLAYER_INFO, BLOCK = 885, 6

local Chat = { MESSAGE = SAY, NEARBY = 2, PRIVATE = 3, GUILD = 6, FACES = 6 }
-- What some channels need: a property of the role, and what is said without it.
local NEEDS = { [4] = { 'TeamID', 'Team_None' }, [Chat.GUILD] = { 'GuildGuid', 'Guild_None' } }
local last_said = {}  -- by channel, in real seconds
local typed = {}      -- and not yet sent, by channel and receiver
Ui.between_roles(function() last_said, typed = {}, {} end)

-- A player's text without spaces around it, made safe for a label: neither markup nor the tag of a link or a picture.
function Chat.plain(text)
  return (text:match('^%s*(.-)%s*$'):gsub('<', '‹'):gsub('>', '›'):gsub('%[(%-?%d*#)', '［%1'))
end

-- Sends a content, which begins with its type's code; false when the player has been told why not. `receiver` is a private
-- line's.
function Chat.send(channel, content, receiver)
  local need = NEEDS[channel]
  if need and RolePropQueryMgr[need[1]] == 0 then
    Ui.tip(need[2])
    return false
  end
  local limit, now = ChatLimitData.GetChatLimitItem(tostring(channel)), GameTools.GetRealTimeSceneStartup()
  if last_said[channel] and now - last_said[channel] < limit.TimeLimit then
    Ui.tip('UI_chatToMore001')
    return false
  end
  last_said[channel] = now
  local parameters, format = GameTools.FormatContentText(content, '')
  GameCommand.SendCustom(SAY, { channel, receiver or 0, format, table.unpack(parameters) })
  return true
end

-- Calls say() for a line in this channel. Some cost something after a day's few free lines, for which it asks first.
function Chat.at_its_price(channel, say)
  local limit = ChatLimitData.GetChatLimitItem(tostring(channel))
  local role, row = Ui.record_row(SAID, channel)
  local said = role and role:QueryRecordInt(SAID, row, 1) or 0
  local currency, amount = limit.Param1:match('(%d+),(%d+)')
  if not currency or said < limit.FreeLimitTimes then return say() end
  currency, amount = tonumber(currency), tonumber(amount)
  if StoreDataProvider.GetCoinByType(currency) < amount then return Ui.tip('Refused_Money') end
  Ui.ask('Chat_Channel_' .. channel, 'Chat_AskPrice', say, Ui.money(currency, amount))
end

-- Typed codes such as #3 become faces. A number without a picture stays as it was typed.
local function with_faces(text)
  return (text:gsub('#%d+', function(code)
    local face = tonumber(code:sub(2))
    if code == '#' .. face and face >= 1 and face <= Chat.FACES then return GameTools.EmojiFormat(code) end
  end))
end

local function place_of(channel, receiver) return channel .. ' ' .. (receiver or '') end

-- Puts back what was typed there before, and keeps what is typed now: a panel also closes by itself.
function Chat.type_on(field, channel, receiver)
  local place = place_of(channel, receiver)
  field.onValueChanged = function(text) typed[place] = text end
  field.Content = typed[place] or ''
end

-- A whisper has arrived, perhaps after its panel was closed.
function Chat.forget_whisper(receiver) typed[place_of(Chat.PRIVATE, receiver)] = nil end

-- Sends what is typed in an input field, and empties that. A whisper stays there until it has arrived, as its receiver may
-- be away (PrivateChatPanelCtrl.lua).
function Chat.send_typed(field, channel, receiver)
  if not field.Content:find('%S') then return Ui.tip('Chat_Empty') end
  local text = Chat.plain(field.Content)
  if channel ~= Chat.PRIVATE then text = with_faces(text) end
  Chat.at_its_price(channel, function()
    if not Chat.send(channel, ChatEnum.ChatText .. text, receiver) or channel == Chat.PRIVATE then return end
    typed[place_of(channel)] = nil
    if not field:IsNull() then field.Content = '' end  -- its panel may have closed under the question of the price
  end)
end

-- Says the key's text with a link in it, which a tap follows (ChatFeature.lua). The name is what the link shows.
function Chat.send_link(channel, key, name, type, param)
  local target = type .. '_' .. param
  Chat.at_its_price(channel, function()
    ChatDataprovider.InitChatSafeParmList()
    ChatDataprovider.AddChatSafeParmList(target)
    Chat.send(channel, ChatEnum.ChatText .. Ui.say(key, string.format('[-1#%s_%s]', name:gsub('_', '  '), target)))
    ChatDataprovider.InitChatSafeParmList()
  end)
end

-- Shows one of the small faces to whoever is nearby.
function Chat.show_face(number)
  return Chat.send(Chat.NEARBY, string.format('%s[1#emoji_%02d]', ChatEnum.ChatEmojiMini, number))
end

-- Has the server put a player on the role's black list, or take him off.
function Chat.block(rguid) Server.ask(PLAYER_INFO, BLOCK, rguid) end

-- The stored conversation with a player, oldest first. A damaged file counts as none.
function Chat.conversation(rguid)
  local read, messages = pcall(ChatLocalDataManager.Instance.LoadChatDatabyPlayer, ChatLocalDataManager.Instance, rguid)
  return read and messages or {}
end

-- Writes it to the disk. On a full one it only lasts as long as the client runs.
function Chat.save(rguid)
  local saved, failure = pcall(ChatLocalDataManager.Instance.SaveChatDataByPlayer, ChatLocalDataManager.Instance, rguid)
  if not saved then LogManager.Instance:LogError({ tostring(failure) }) end
end

-- Who has whispered since the role last opened the conversation with him, the last one at the end. They are stored as its
-- conversation with itself, as they wait while it is away, too.
function Chat.unread() return Chat.conversation(RolePropQueryMgr.RGuid) end

-- Puts a player at the end of them; without a name it takes him away.
function Chat.set_unread(rguid, name)
  local store, own, whispers = ChatLocalDataManager.Instance, RolePropQueryMgr.RGuid, {}
  for _, other in ipairs(Chat.unread()) do
    if other.rGuid ~= rguid then table.insert(whispers, { rguid = other.rGuid, name = other.sender }) end
  end
  if name then table.insert(whispers, { rguid = rguid, name = name }) end
  store:DeleteChatMessage(own)
  for _, other in ipairs(whispers) do
    local message = ChatItemContent()
    message.rGuid, message.sender = other.rguid, other.name
    store:AddChatDataByPlayer(own, message)
  end
  Chat.save(own)
  ClientEventManager.Instance:DispatchEvent('UnreadWhispers')
end

function Chat.whisper(rguid, name)
  Chat.set_unread(rguid)
  Ui.open('PrivateChatPanel', { rguid = rguid, name = name })
end

-- Shows an item's text in a cell's rich text, and passes the taps on it back.
function Chat.show(text, item, content)
  text.Content = content
  text.TextIndent = item:GetTextIndentValue()
  text.OnWorldClick = function(...) item:onClickLink(...) end
  text.OnBlankClick = function(place) item:onClickBlankText(place) end
end

return Chat
