-- The way through the gate that opens here and there, while the role stands before it.

local Server, Ui = require 'Server', require 'Ui'

local GATE, CHANGE_SCENE = 66551001, 519
local IN_REACH = 3
local LEADS_TO = { [1002] = 1003, [1003] = 1002 }

function onshow()
  Ui.click(self, 'Enter', function()
    Server.ask(CHANGE_SCENE, LEADS_TO[GameSceneManager.Instance.SceneId])
  end)
end

function update()
  local role, gate = UnitObjectManager.Instance.mRoleObject, UnitObjectManager.Instance:FindUnitObjectByConfigId(GATE)
  if not role or not gate then return Ui.close(self.ViewName) end
  local way = gate.Position - role.Position
  Ui.show(self, 'Enter', way.x * way.x + way.z * way.z <= IN_REACH * IN_REACH)
end
