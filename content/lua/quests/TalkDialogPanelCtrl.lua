-- Plays a talk with an NPC line by line. Its last button accepts the quest, hands it in or reports the criterion.
-- Its UI data is a TalkDialogPanelData.

local Ui = require 'Ui'

local QUEST, ACCEPT, HAND_IN, CRITERION_MET = 880, 1, 2, 15
local OFFERED, FINISHED = 0, 2
local TALK = GameObjectLayerManager.LayerMask.TalkDialogPanel  -- hides the labels over the units

local FROM_FRONT, STRAIGHT = Vector3(0.7, 1.15, -3), Vector3(0, 0, 0)  -- where the model has no talk point

-- The camera looks the NPC in the face. With 0 it follows the role again.
local function look_at(npcId) CameraManager.Instance:FocusNPC(npcId, FROM_FRONT, STRAIGHT, false, true) end

local function send(request, ...)
  local values = VarList()
  values:AddInt(request)
  for _, id in ipairs { ... } do values:AddInt64(id) end
  GameCommand.SendCustom(QUEST, { values })
end

-- The talk's id, the key of its last button, and the request with its values.
local function business(talk)
  local row, quest = talk.conf, talk.data
  if not row or not quest then return tostring(talk.talkId), 'QuestString_ButtonBye' end
  if not quest.taskId then return row.AcceptTalkID, 'QuestString_ButtonAccept', { ACCEPT, 0, quest.loopQuestId } end
  local ids = { quest.taskId, quest.loopQuestId }
  if quest.taskState == OFFERED then return row.AceeptNpcDlg, 'QuestString_ButtonAccept', { ACCEPT, table.unpack(ids) } end
  if quest.taskState == FINISHED then return row.SubmitNpcDlg, 'QuestString_ButtonHandIn', { HAND_IN, table.unpack(ids) } end
  return row.DialogID, 'QuestString_ButtonBye', { CRITERION_MET, row.ID }
end

local function small_talk(npcId)
  local line = FuncNpcOptionData.RandomDefaultTalk(npcId)
  return { Name = '', Content = line and line.defaultTalk or 'QuestString_NothingToSay' }
end

function onshow()
  local talk = self.ViewData
  local id, last_button, request = business(talk)
  local lines, number = TalkData.GetTalkItemList(id) or { small_talk(talk.npcId) }, 1

  local function show()
    local line = lines[number]
    Ui.text(self, 'Window/Name', TextData.GetCharacterText(line.Name ~= '' and line.Name or tostring(talk.npcId)))
    Ui.text(self, 'Window/Line', TextData.GetQuestByLua(line.Content))
    Ui.text(self, 'Window/Next/Text', TextData.GetQuestText(number < #lines and line.ButtonText or last_button))
  end

  Ui.click(self, 'Window/Next', function()
    number = number + 1
    if lines[number] then return show() end
    Ui.close(self.ViewName)
    if request then send(table.unpack(request)) end
  end)
  show()
  look_at(talk.npcId)
  GameObjectLayerManager.BranchSetLayer(TALK, Layers.Number(GameDefine.LayerMask_InVisible))
end

function ondestroy()
  look_at(0)
  GameObjectLayerManager.RecoverLayer(TALK)
  for _, event in ipairs { 'CloseExcuteTaskEffect', 'NpcTalkOver' } do ClientEventManager.Instance:DispatchEvent(event) end
end
