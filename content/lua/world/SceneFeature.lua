-- What a game scene has beside its level: the walkable grid, and the pieces that are there only while the role is near.

local GRIDS = { ['10610001'] = true }
local PIECE_LISTS = { ['10610002'] = true }

local events, pieces = ClientEventManager.Instance, SceneObjectManager.Instance
local level = 0  -- counts the loads, so that a piece of the scene before isn't put into this one

local function load_data(scene, name, use)
  IResManager.Instance:LoadAsset(ResourcesDefine.mScenePath .. scene .. '/' .. name, use, nil, '.asset', false, false)
end

-- Buffs, offers and countdowns go by the server's clock, after which the client asks only when a level has been shown for a while.
events:AddEventListener('EntryScene', function() TimeSyncManager.Instance:SendSyncTime() end)

pieces.ReqLoadAsset = function(path)
  local asked_in = level
  IResManager.Instance:LoadAsset(path, function(piece)
    if asked_in == level then pieces:LoadSceneObjCompleted(piece, path) end
  end, nil, '.prefab', false, true)
end

events:AddEventListener('SceneStartLoading', function()
  level = level + 1
  pieces:Destroy()
end)

events:AddEventListener('SceneLoadComplete', function()
  local scene = GameSceneManager.Instance.SceneRes
  if GRIDS[scene] then load_data(scene, 'SceneWalkableData', function(grid) WalkableDataManager.Instance:Init(grid) end) end
  if PIECE_LISTS[scene] then load_data(scene, 'SceneObjectData', function(list) pieces:Init(list) end) end
  GameSceneManager.Instance:PlaySceneBgMusic()
end)
