-- How far the role's artifacts have grown, as the server keeps it.

local Artifacts = { GROWTH = ClientConstDefine.AritfactAttribute, FAILURES = ClientConstDefine.Aritfactfail }

local FIRST_STAR = 1

local function row_of(record, artifact)
  local unit = UnitObjectManager.Instance.mRoleObject
  local role = unit and unit.DataObject
  for row = 0, role and role:GetRecordRows(record) - 1 or -1 do
    if role:QueryRecordInt(record, row, 0) == artifact then return role, row end
  end
end

-- The artifact's level, 0 while it sleeps, and how far each star is refined.
function Artifacts.growth_of(artifact)
  local role, row = row_of(Artifacts.GROWTH, artifact)
  if not role then return 0, {} end
  AritfactData.LayerPointLv(role:QueryRecordInt64(Artifacts.GROWTH, row, 2), FIRST_STAR, artifact)
  return role:QueryRecordInt(Artifacts.GROWTH, row, 1), AritfactData.GetDataByLua(artifact)
end

-- Of its refining, since the last success.
function Artifacts.failures_of(artifact)
  local role, row = row_of(Artifacts.FAILURES, artifact)
  return role and role:QueryRecordInt(Artifacts.FAILURES, row, 1) or 0
end

return Artifacts
