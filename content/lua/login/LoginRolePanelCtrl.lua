-- Enters the game with one of the account's roles, makes another, or deletes one.

local Ui = require 'Ui'

local ROWS = 4
local KINDS = { { job = 2, sex = 2 }, { job = 1, sex = 1 }, { job = 1, sex = 2 }, { job = 2, sex = 1 } }  -- as they stand
local session = NetManager.Instance
local FIRST_PARTNER, FEATHER, NO_ENCHANTMENT = 20010002, '1', -1
local chosen
local dressed -- the chosen one in its first outfit, with a partner
local waits -- for the server, which would take each further tap for a request of its own
local created -- the name that the last new role was to have

local function row_of(kind) return CreateRoleData.GetItemByID(kind.job * 10 + kind.sex) end

local function name_field() return self:GetChildObject('New/Name'):Get(InputField) end

local STAGE = 'Root/Role911'

local function model_of(kind) return SceneObject.Find(STAGE .. '/' .. row_of(kind).Model .. 'Create(Clone)') end

local function show_candidates(shown)
  local stage = SceneObject.Find(STAGE).Transform
  for number = 0, stage.ChildCount - 1 do stage:Child(number).SceneObject:SetActive(shown) end
  for number in ipairs(KINDS) do Ui.show(self, 'Figure' .. number, shown) end
end

-- Lays what takes a tap over each candidate.
local function cover()
  local CHEST, eye = Vector3(0, 0.9, 0), SceneObject.FindWithTag('MainCamera'):Get(Camera)
  for number, kind in ipairs(KINDS) do
    local model = model_of(kind)
    if model then
      local at = eye:WorldToScreen(model.Transform.Position + CHEST)
      local share = Vector2(at.x / Screen.Width(), at.y / Screen.Height())
      self:GetChildRectTransform('Figure' .. number):SetAnchors(share, share)
    end
  end
end

local function offer(what) Ui.text(self, 'New/Dress/Text', Ui.say(what)) end

local function undress()
  if not dressed then return end
  dressed:Destroy()
  dressed = nil
  offer 'Role_Dress'
  show_candidates(true)
  CameraManager.Instance:FashionShowAllUnit()
end

-- Shows what the chosen one may look like later, or the candidates again.
local function dress()
  if dressed then return undress() end
  local row, outfit = row_of(chosen), 0
  for _, one in ipairs(FashionData.mFashionList) do
    if one.ModelID == row.Model then outfit = one.ID end
  end
  dressed = SceneObject.Create('Dressed', SceneObject.Find('Root').Transform)
  local place = SceneObject.Create('Place', dressed.Transform)
  place:Add(Animator).mController = model_of(chosen):Get(Animator).Controller
  show_candidates(false)
  offer 'Role_Undress'
  dressed:Add(ModelViewCreate):LoadFashion(place.Transform, nil, row.Model, chosen.job, outfit, '', FEATHER, chosen.job, NO_ENCHANTMENT, 0,
                                           FIRST_PARTNER, 0)
end

-- What the tables tell of a kind.
local function about(kind)
  local row, job = row_of(kind), PlayerTextData.GetPlayTextItem(tostring(kind.job))
  return Ui.say(row.Text1) .. '\n' ..
    Ui.say('Role_Job', Ui.say(PlayerInfoData.GetPlayInfoItem(tostring(kind.job)).Name), Ui.say(job.JobWeapon), Ui.say(job.JobStyle)) .. '\n' ..
    Ui.say('Role_Facts', Ui.say(row.Bias1), row.Difficulty1, Ui.say(row.Bias2), row.Difficulty2, job.JobHard)
end

-- The chosen one steps forward.
local function choose(wanted)
  undress()
  chosen = wanted
  for number, kind in ipairs(KINDS) do
    Ui.mark(self, 'New/Kind' .. number, kind == chosen)
    local model = model_of(kind)
    if model then
      model.Transform.LocalPosition = Vector3(model.Transform.LocalPosition.x, 0, kind == chosen and -0.7 or 0)
      model:Get(CreateRoleAnimator):ForcePlayAction(kind == chosen and 'Appear' or 'NormalIdle')
    end
  end
  cover()
  Ui.text(self, 'New/About', about(chosen))
  self:GetChildObject('New/Photo'):Get(Avatar2DViewer):Load(row_of(chosen).Photo, false)
end

-- What takes no tap meanwhile is dim.
local function set_waiting(now)
  waits = now
  for row = 1, ROWS do
    for _, button in ipairs { '', '/Delete' } do Ui.mark(self, 'Roles/Role' .. row .. button, not waits) end
  end
  Ui.mark(self, 'New/Create', not waits)
end

-- A server that says nothing more is left for a new connection, which leads back here or into the game.
local function await_answer()
  set_waiting(true)
  session:AwaitEntry()
end

local function delete(name)
  if waits then return end
  Ui.ask('Role_Delete', 'Role_AskDelete', function()
    await_answer()
    NetManager.loginType = LoginSucceedType.loginDelete
    session.GameSender:DeleteRole(name)
  end, name)
end

local function enter(row)
  if waits then return end
  await_answer()
  GlobalData.RoleName, PlayerPrefsManager.Instance.RoleIndex = session.GameRecv:GetRoleName(row), row
  session.mFirstReady = true
  session.GameSender:ChooseRole(GlobalData.RoleName)
end

local function show_roles()
  set_waiting(false)
  local count = session.GameRecv:GetRoleCount()
  for row = 1, ROWS do
    local path = 'Roles/Role' .. row
    Ui.show(self, path, row <= count)
    if row <= count then
      local name = session.GameRecv:GetRoleName(row - 1)
      Ui.text(self, path .. '/Text', name)
      Ui.click(self, path, function() enter(row - 1) end)
      Ui.click(self, path .. '/Delete', function() delete(name) end)
    end
  end
  Ui.show(self, 'Roles/None', count == 0)
  Ui.show(self, 'New', count < ROWS)
  if count >= ROWS then undress() end  -- the button for that has gone
end

-- The server's places for roles keep their numbers when one before them is deleted.
local function free_place()
  local taken, place = {}, 0
  for row = 0, session.GameRecv:GetRoleCount() - 1 do taken[session.GameRecv:GetRoleIndex(row)] = true end
  while taken[place] do place = place + 1 end
  return place
end

local function create_role()
  if waits then return end
  local name = name_field().Content:match('^%s*(.-)%s*$') -- one that only looks like another's would mislead
  if name == '' then return Ui.tip('Role_NameMissing') end
  if not NameData.CanGetName(name) then return Ui.tip('Role_NameRefused') end
  local values = VarList()
  values:AddInt(free_place())
  values:AddString(name)
  values:AddInt(chosen.job)
  values:AddInt(chosen.sex)
  created = name
  await_answer()
  NetManager.loginType = LoginSucceedType.loginCreate
  session.GameSender:CreateRole(values)
end

local function enter_as_created()
  name_field().Content = ''
  show_roles()
  for row = 0, session.GameRecv:GetRoleCount() - 1 do
    if session.GameRecv:GetRoleName(row) == created then return enter(row) end
  end
end

-- The request was refused, or lost with the connection: the server's next list of roles answers something else.
local function forget_request()
  NetManager.loginType = LoginSucceedType.loginNormal
  -- Refused by a fight server, to which the choice has led: there is no other role there, and the session leaves it.
  if session.mbFightServer and session.GameRecv:GetRoleCount() == 0 then return end
  if waits then session.BeatDuration = 0 end
  set_waiting(false)
end

-- A new connection brings a new panel, which goes on with the same name and figure.
local function on_lost_connection()
  forget_request()
  Login.draft = { name = name_field().Content, job = chosen.job, sex = chosen.sex }
end

local events = { CreatePanelUpdata = enter_as_created, ChoosePanelUpdata = show_roles, CommonErrorCode = forget_request,
                 ReconnectCount = on_lost_connection }

function start()
  SceneObject.Find('Root').Transform:FindChild('Role911').SceneObject:SetActive(true)  -- nobody stands behind the login
  IView.ClearUIData(self.ViewName)  -- an account is without roles only once
  for event, listener in pairs(events) do ClientEventManager.Instance:AddEventListener(event, listener) end
  Ui.click(self, 'Roles/Back', function() session:Back2LoginPanel() end)
  Ui.click(self, 'New/Create', create_role)
  Ui.click(self, 'New/Dress', dress)
  Ui.click(self, 'New/Random', function() name_field().Content = NameData.GetRandomName(chosen.sex) end)
  for number, kind in ipairs(KINDS) do
    Ui.text(self, 'New/Kind' .. number .. '/Text', Ui.say('Role_Sex_' .. kind.sex, Ui.say(row_of(kind).Name)))
    for _, button in ipairs { 'New/Kind', 'Figure' } do Ui.click(self, button .. number, function() choose(kind) end) end
  end
  local draft, figure = Login.draft, KINDS[2]
  Login.draft = nil
  if draft then
    name_field().Content = draft.name
    for _, kind in ipairs(KINDS) do
      if kind.job == draft.job and kind.sex == draft.sex then figure = kind end
    end
  end
  choose(figure)
  self.Transform.onResized = cover
end

function onshow()
  for _, panel in ipairs { 'ReconnectionWaitPanel', 'QueuePanel' } do Ui.close(panel) end  -- after a connection that was lost here
  show_roles()
end

function ondestroy()
  if dressed and not dressed:IsNull() then undress() end  -- a change of scene ends it too
  forget_request()  -- who leaves before the answer has come would never see the roles of his next login
  for event, listener in pairs(events) do ClientEventManager.Instance:RemoveEventListener(event, listener) end
end
