-- How far the role's artifacts have grown, as the server keeps it.

local Ui = require 'Ui'

local Artifacts = { GROWTH = ClientConstDefine.AritfactAttribute, FAILURES = ClientConstDefine.Aritfactfail }

local FIRST_STAR = 1

-- The artifact's level, 0 while it sleeps, and how far each star is refined.
function Artifacts.growth_of(artifact)
  local role, row = Ui.record_row(Artifacts.GROWTH, artifact)
  if not role then return 0, {} end
  AritfactData.LayerPointLv(role:QueryRecordInt64(Artifacts.GROWTH, row, 2), FIRST_STAR, artifact)
  return role:QueryRecordInt(Artifacts.GROWTH, row, 1), AritfactData.GetDataByLua(artifact)
end

-- Of its refining, since the last success.
function Artifacts.failures_of(artifact)
  local role, row = Ui.record_row(Artifacts.FAILURES, artifact)
  return role and role:QueryRecordInt(Artifacts.FAILURES, row, 1) or 0
end

return Artifacts
