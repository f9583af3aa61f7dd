-- Others see the role's cast of a teleport as a social action.

local events = ClientEventManager.Instance
local is_told = false

local function role() return UnitObjectManager.Instance.mRoleObject end

events:AddEventListener('BreakProgress', function()  -- a cast begins with it, as it ends whatever else was under way
  if is_told or not role() or not role().IsTransfer then return end
  is_told = true
  role():Send2ServerCS()
end)
events:AddEventListener('Transfer_False', function()
  if is_told and role() then role():Send2ServerCancelCS() end
  is_told = false
end)
