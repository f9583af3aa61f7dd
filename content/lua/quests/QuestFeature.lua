-- Joins the quests to the walks and the panels.

local QuestFights, Ui, Ways = require 'QuestFights', require 'Ui', require 'Ways'
local talk_to = require 'NpcTalk'

local events, units = ClientEventManager.Instance, UnitObjectManager.Instance
local BOUNTY, TALK = 571, 'TalkDialogPanel'

require('MainMenu').add { order = 20, text = 'UI_Quest_Log', panel = 'QuestPanel' }

events:AddEventListener('LuaEventExcuteQuest', function(quest)
  -- The executor itself hands on the treasure hunts, which have no script.
  for _, step in ipairs(quest.SubQuestList) do
    local criterion = QuestCriteriaData.GetQuestCriteriaItem(step.subTaskId)
    if criterion and criterion.CustomType == 'Treasure' then return end
  end
  QuestManager.Instance:ExcutTask(quest)
end)

events:AddEventListener('LuaEventExcuteLoopQuest', function(id)
  Ui.close('QuestPanel')
  local group = LoopQuestDataItem()
  group.loopQuestId = id
  QuestManager.Instance:ExcutAcceptLoopTask(group)
end)

events:AddEventListener('AutoWalkArrived', function(walk)
  if walk.type == FindPathType.FindPathType_Quest then
    QuestManager.Instance:OnQuestFindPathOver(walk)
  elseif walk.type == FindPathType.FindPathType_Talk and walk.conf then
    QuestManager.Instance:ShowTalkDialog(TalkDialogPanelData(0, 0, walk.npcId, walk.conf, walk.data))
  elseif walk.type == FindPathType.FindPathType_Talk then  -- by a tap on him
    talk_to(walk.npcId)
  else
    return
  end
  if GUIManager.Instance:HasView(TALK) then Ways.clear(TALK) end  -- of what the player has opened on his way
end)

events:AddEventListener('QuestShowOtherPanel', function(criterion)
  if criterion.panel ~= '' then Ui.open(criterion.panel) end
end)

events:AddEventListener('CommonProgress_Show', function(progress)
  Ui.close('ActionProgressPanel')
  Ui.open('ActionProgressPanel', progress)
end)

events:AddEventListener('StartClientGuideEvent', function(guide) Ui.open('NewGuidePanel', guide) end)

-- Else its quests would go on by themselves, as those of the last one did when it left in the middle of a fight for one.
Ui.between_roles(function()
  events:DispatchEvent('CloseExcuteTaskEffect')
  QuestManager.isQuestOpenAutoFight = false
  PlayerBehaviourManager.Instance:Reset()
end)

-- The button for the NPC that the role stands by.
local shown_for
events:AddEventListener('FindEventNpcEvent', function(ident)
  local npc = units:FindUnitObject(ident)
  local id = npc and npc.mCheckNpcType == ClientConstDefine.CheckNpcType.Talk and npc.ConfigId or nil
  if id then
    if id ~= shown_for or not GUIManager.Instance:HasView('TalkButtonPanel') then Ui.open('TalkButtonPanel', id) end
  elseif shown_for then
    Ui.close('TalkButtonPanel')
  end
  shown_for = id
end)

return Ui.while_playing(function(listening) listening.record('QuestCriteriaRecord', QuestFights.end_needless) end,
                        { [BOUNTY] = function(target) events:DispatchEvent('HiredKillerSyncInfo', target) end })
