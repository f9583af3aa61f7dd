-- Hands in what a quest has had the role collect, for which the NPC has a last word. Its UI data is the quest's id.

local Ui = require 'Ui'

local QUEST, HAND_IN = 880, 2

function onshow()
  local quest = QuestData.GetOneServerData(self.ViewData)
  Ui.items(self, 'Window/Item', QuestCriteriaData.GetQuestCriteriaItem(quest.SubQuestList[1].subTaskId).CollectItemStr)
  Ui.click(self, 'Window/HandIn', function()
    Ui.close(self.ViewName)
    local values = VarList()
    values:AddInt(HAND_IN)
    values:AddInt64(quest.taskId)
    values:AddInt64(0)
    GameCommand.SendCustom(QUEST, { values })
    local row = QuestData.GetQuestItem(quest.taskId)
    local thanks = tonumber(row.SubmitNpcDlg)
    if thanks then QuestManager.Instance:ShowTalkDialog(TalkDialogPanelData(0, thanks, row.SubmitNpc, nil, nil)) end
  end)
end

function ondestroy() ClientEventManager.Instance:DispatchEvent('CloseExcuteTaskEffect') end
