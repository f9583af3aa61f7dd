-- The fight panel's button for an artifact's skill: that of the newest one that has woken.

local Artifacts, Ui = require 'Artifacts', require 'Ui'

local SLOT, ICON, NUMBER = 'RB/RB/Skill12', 'RB/RB/Skill12/mask12/imgSkill12', 12

local function skill()
  local newest = 0
  for id, artifact in ipairs(AritfactData.mTable) do
    if artifact.Skill > 0 and Artifacts.growth_of(id) > 0 then newest = artifact.Skill end
  end
  return newest
end

-- A role in another shape has only that one's skills, and a bell battle has its own.
local function may_show(panel)
  return not panel.mIsChangeRole and panel.mode ~= SceneMode.SmallBattPre and panel.mode ~= SceneMode.SmallBattReal and
    panel.mode ~= SceneMode.SCENE_BASE_TYPE_SMALL_SMALL_FIGHT
end

local function cast()
  local panel, role = GUIManager.Instance:GetView('JoyStickPanel'), UnitObjectManager.Instance.mRoleObject
  if not role or role.IsDead or not panel:CheckSkillState(NUMBER - 1) then return end
  panel:TestReleaseSkill(role.mArtifactId, NUMBER, role.Position, true)
end

for _, operation in ipairs { 'SetSkillData', 'OnRoleChangeResource' } do
  local original = Patch.Original(JoyStickPanel, operation)
  Patch.Set(JoyStickPanel, operation, function(panel, ...)
    local role = UnitObjectManager.Instance.mRoleObject
    if role then role.mArtifactId = skill() end
    original(panel, ...)
    local row = role and SkillInfoData.GetSkillInfo(role.mArtifactId)
    Ui.show(panel, SLOT, row and may_show(panel))
    if row then Ui.picture(panel, ICON, row.IconPath) end
    Ui.click(panel, ICON, cast)
  end)
end

return Ui.while_playing(function(listening)
  listening.record(Artifacts.GROWTH, function()
    local panel = GUIManager.Instance:GetView('JoyStickPanel')
    if panel then panel:SetSkillData() end
  end)
end)
