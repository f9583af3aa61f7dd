-- Sends gift codes. The web's answer is read by nobody: the game's server tells what a code has brought.

local Ui = require 'Ui'

onshow = function()
  local line = self:GetChildObject('Window/Code'):Get(InputField)
  Ui.click(self, 'Window/Send', function()
    local role, code = RolePropQueryMgr, line.Content:gsub('%s', '')
    if code == '' then return Ui.tip('Chat_Empty') end
    local name = role.Name:gsub(',', '')  -- which ends a value
    local order = { GlobalData.mGameID, PlayerPrefsManager.Instance.Server.server_id, role.Sex, role.Level, role.RGuid, name, code }
    self:GetChildObject('Window/Web'):Get(HttpGetIma):CDKPost(GlobalData.CDKUrl, table.concat(order, ','))
    line.Content = ''
  end)
end
