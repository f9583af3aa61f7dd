-- The end of the automatic fights that quests begin.

local FOE, BOUNTY, UNDER_WAY = 1, 31, 1  -- kinds of criteria, and a state

local QuestFights = {}

-- One ends with the last enemy that any quest wants.
function QuestFights.end_needless()
  if not QuestManager.isQuestOpenAutoFight then return end
  local _, steps = QuestData.GetServerData({}, {})
  for _, step in ipairs(steps) do
    local criterion = QuestCriteriaData.GetQuestCriteriaItem(step.subTaskId)
    local is_fought_for = criterion and (criterion.CriteriaType == FOE or criterion.CriteriaType == BOUNTY)
    if is_fought_for and step.subTaskState == UNDER_WAY then return end
  end
  UnitObjectManager.Instance:SetAutoFight(false)
  ClientEventManager.Instance:DispatchEvent('CloseExcuteTaskEffect')
end

return QuestFights
