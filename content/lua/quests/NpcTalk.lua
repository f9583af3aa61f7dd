-- Talks to an NPC about the quest that waits for him, or else about nothing much.

local FINISHED, TALK, UNDER_WAY = 2, 2, 1

-- The row that the talk is about, and the role's quest.
local function waiting_for(npcId)
  local held = QuestData.GetServerData({}, {})
  for _, quest in ipairs(held) do
    local row = QuestData.GetQuestItem(quest.taskId)
    if row and quest.taskState == FINISHED and row.SubmitNpc == npcId then return row, quest end
    for _, step in ipairs(quest.SubQuestList) do
      local criterion = step.subTaskState == UNDER_WAY and QuestCriteriaData.GetQuestCriteriaItem(step.subTaskId)
      if criterion and criterion.CriteriaType == TALK and criterion.TargetNpc == npcId then return criterion, quest end
    end
  end
  for _, quest in ipairs(QuestData.GetCanAcceptTaskList()) do
    local row = QuestData.GetQuestItem(quest.taskId)
    if row and row.AcceptNpc == npcId then return row, quest end
  end
  for _, offer in ipairs(LoopQuestData.CanAcceptLoopQuest({})) do
    if offer.npcId == npcId then return LoopQuestData.GetLoopQuestItem(offer.loopQuestId), offer end
  end
end

return function(npcId)
  local row, quest = waiting_for(npcId)
  if not quest or not quest.taskId then  -- nothing, or a loop quest's offer
    return QuestManager.Instance:ShowTalkDialog(TalkDialogPanelData(0, 0, npcId, row, quest))
  end
  local arrival = FindPathInfo()
  arrival.npcId, arrival.data, arrival.conf = npcId, quest, row
  QuestManager.Instance:OnQuestFindPathOver(arrival)  -- as if the quest had led here
end
