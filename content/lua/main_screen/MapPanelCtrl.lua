-- The whole scene's picture with the role and its way, the places that it can walk to, and the scenes that it can travel to.

local Ui = require 'Ui'

local PICTURE, WORLD = 'Window/Picture', '1'
local METRES_WIDE, DOT_SPACING, BUTTON_SPACING = 1024, 8, 64

local map    -- the picture's row
local drawn  -- how many corners of the role's way, nil for none yet

local function on_picture(x, z)
  local size = self:GetChildRectTransform(PICTURE).Size
  local scale = size.x / (METRES_WIDE * map.MapViewSize)
  return Vector2((x - map.MapOffsetX) * scale + (map.AncherX - 0.5) * size.x,
                 (z - map.MapOffsetY) * scale + (map.AncherY - 0.5) * size.y)
end

local function draw_way(corners)
  local dots = {}
  for number = 2, #corners do
    local from, to = on_picture(corners[number - 1].x, corners[number - 1].z), on_picture(corners[number].x, corners[number].z)
    local steps = math.ceil(math.sqrt((to.x - from.x) ^ 2 + (to.y - from.y) ^ 2) / DOT_SPACING)
    for step = 1, steps do table.insert(dots, from + (to - from) * (step / steps)) end
  end
  self:GetChildObject(PICTURE .. '/Path'):Get(LineveilPath):DrawnPath(dots)
end

-- What is left of it, wherever the role walks by itself.
local function way()
  local role = UnitObjectManager.Instance.mRoleObject
  if not role or not role.IsFindingPath then return {} end
  local corners = { role.Position, role.MoveComponent.target }
  for _, corner in ipairs(role.MoveComponent.FindingPaths) do table.insert(corners, corner) end
  return corners
end

local function walk_to(place)
  local goal = Vector3(place.PosX, place.PosY, place.PosZ)
  drawn = nil
  FindPathManager.Instance:FindPathByLua(FindPathType.FindPathType_Daily, 0, goal, 0, nil, nil, '', false, ObjID.zero, true)
end

local function travel_to(scene)
  Ui.close(self.ViewName)
  ClientEventManager.Instance:DispatchEvent('ProgressSwitchScene', scene)
end

function onshow()
  local scene = GameSceneManager.Instance
  map = MapData.GetMapDataById(scene.MiniMap)
  if not map then return Ui.close(self.ViewName) end
  drawn = nil
  Ui.picture(self, PICTURE, ResourcesDefine.mSceneMapPath .. scene.MiniMap)

  local list = MapData.GetMapNpcData(scene.SceneId)
  local places = Ui.values(list and list.MapNpcDataList or {})
  Ui.rows(self, PICTURE .. '/Place', places, function(path, place)
    self:GetChildRectTransform(path).AnchoredPosition = on_picture(place.PosX, place.PosZ)
    Ui.text(self, path .. '/Name', Ui.say(place.NpcName))
    Ui.click(self, path, function() walk_to(place) end)
  end)
  Ui.list(self, 'Window/Goals/Viewport/Content', 'Goal', BUTTON_SPACING, places, function(path, place)
    Ui.text(self, path .. '/Text', Ui.say(place.NpcName))
    Ui.click(self, path, function() walk_to(place) end)
  end)

  local elsewhere = {}
  for _, place in ipairs(MapData.GetMapBigData(WORLD).MapItemList) do
    if place.SceneId ~= scene.SceneId then table.insert(elsewhere, place) end
  end
  Ui.list(self, 'Window/Scenes/Viewport/Content', 'Scene', BUTTON_SPACING, elsewhere, function(path, place)
    Ui.text(self, path .. '/Text', TextData.GetCharacterByLua(place.Desc))
    Ui.click(self, path, function() travel_to(place.SceneId) end)
  end)
end

function update()
  if not map then return end
  local units, marker = UnitObjectManager.Instance, self:GetChildRectTransform(PICTURE .. '/Role')
  marker.AnchoredPosition = on_picture(units.RolePX, units.RolePZ)
  marker.LocalAngles = Vector3(0, 0, -units.RoleRY)
  local corners = way()
  if #corners == drawn then return end
  drawn = #corners
  draw_way(corners)
end
