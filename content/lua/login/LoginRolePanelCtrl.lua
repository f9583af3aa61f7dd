-- Enters the game with one of the account's roles, or makes another.

local ROWS = 4
local session = NetManager.Instance

local function show_roles()
  local count = session.GameRecv:GetRoleCount()
  for row = 1, ROWS do
    local path = 'Roles/Role' .. row
    self:GetChildObject(path):SetActive(row <= count)
    if row <= count then
      local name = session.GameRecv:GetRoleName(row - 1)
      self:GetChildText(path .. '/Text').Content = name
      Login.on_click(self, path, function()
        GlobalData.RoleName, PlayerPrefsManager.Instance.RoleIndex = name, row - 1
        session.mFirstReady = true
        session.GameSender:ChooseRole(name)
      end)
    end
  end
  self:GetChildObject('New'):SetActive(count < ROWS)
end

local function create_role()
  local name = self:GetChildObject('New/Name'):Get(InputField).Content
  if name == '' then return Login.tip('UI_Login_RoleName') end
  local values = VarList()
  values:AddInt(session.GameRecv:GetRoleCount())
  values:AddString(name)
  NetManager.loginType = LoginSucceedType.loginCreate
  session.GameSender:CreateRole(values)
end

function start()
  ClientEventManager.Instance:AddEventListener('CreatePanelUpdata', show_roles)
  Login.on_click(self, 'New/Create', create_role)
end

onshow = show_roles

function ondestroy() ClientEventManager.Instance:RemoveEventListener('CreatePanelUpdata', show_roles) end
