-- The entry module. The client runs it at its start, calls main, and calls the other global functions here at fixed
-- points of the session. A script manager is a table with any of the functions init, register, unregister, uninit,
-- start and release, and `messages`, the handlers of the server's custom messages by their ids.

script_managers = {}

local function tell(manager, operation)
  if manager[operation] then manager[operation]() end
end

local function each_manager(operation)
  for _, manager in ipairs(script_managers) do tell(manager, operation) end
end

-- What the modules have asked to hear while they loaded, by the module. A new version takes the place of the old one.
local heard = {}

-- The one that is being loaded. The listener itself may come from another, such as Ui.
local function loading_module()
  local level = 2
  while debug.getinfo(level, 'S').what ~= 'main' do level = level + 1 end
  return (debug.getinfo(level, 'S').source:gsub('^=', ''))
end

local function load_noting(load, ...)
  local add = Patch.Original(ClientEventManager, 'AddEventListener')
  Patch.Set(ClientEventManager, 'AddEventListener', function(events, event, listener)
    add(events, event, listener)
    if type(listener) ~= 'function' then return end
    local module = loading_module()
    heard[module] = heard[module] or {}
    table.insert(heard[module], { event, listener })
  end)
  local results = table.pack(pcall(load, ...))
  Patch.Remove(ClientEventManager, 'AddEventListener')
  return table.unpack(results)
end

-- A feature's scripts begin with one whose name ends in Feature.lua, anywhere in content/lua/; the packer lists them.
-- It requires the feature's other modules, and may return a script manager. One that fails leaves the others running.
function load_features()
  if not IResManager.Instance:LoadLua('Features') then return end
  -- After a lost connection the role comes anew into a scene that stands, which otherwise starts them.
  ClientEventManager.Instance:AddEventListener('AddObjRole', function()
    if GameSceneManager.Instance.SceneReady then start_manager() end
  end)
  for _, name in ipairs(require 'Features') do
    local loaded, result = load_noting(require, name)
    if not loaded then
      LogManager.Instance:LogError({ result })
    elseif type(result) == 'table' then
      table.insert(script_managers, result)
    end
  end
end

function main()
  LogManager.Instance:Log({ 'scripts started' })
end

local function each_message(operation)
  for _, manager in ipairs(script_managers) do
    for id, handler in pairs(manager.messages or {}) do operation(id, handler) end
  end
end

-- Around each connection to a server, which begins without handlers.
function init_managers() each_manager('init') end
function uninit_managers() each_manager('uninit') end

function register_callback()
  each_message(CustomSystem.RegistCustomCallback)
  each_manager('register')
end

function unregister_callback()
  each_message(CustomSystem.UnRegistCustomCallback)
  each_manager('unregister')
end

local is_playing = false  -- with the player's role

function start_manager()
  is_playing = true
  each_manager('start')
end

function release_manager()
  is_playing = false
  each_manager('release')
end

-- Whether the role goes on moving by itself when it enters a scene.
function GetAutoMoveFlag() return false end

-- What the item pick-up and the red dots read.
ObtainData = { is_show_effect = false }
RedDotMgr = { BattleCopy = function() return false end }

-- A developer's tool has pushed a new version of a module, by its path. Whoever has the module's table finds the new
-- functions in it.
function replaceLuaFile(path, source)
  local name = path:match('[^/]+$'):gsub('%.lua$', '')
  local chunk, former = assert(load(source, '=' .. name)), package.loaded[name]
  for _, listener in ipairs(heard[name] or {}) do
    ClientEventManager.Instance:RemoveEventListener(table.unpack(listener))
  end
  heard[name] = nil
  local loaded, result = load_noting(chunk, name)
  if not loaded then error(result, 0) end

  local is_running = is_playing and name:find 'Feature$'
  each_message(CustomSystem.UnRegistCustomCallback)
  if is_running and type(former) == 'table' then tell(former, 'release') end
  if type(former) == 'table' and type(result) == 'table' then
    for key in pairs(former) do former[key] = nil end
    for key, value in pairs(result) do former[key] = value end
  else
    package.loaded[name] = result or true
    if name:find 'Feature$' and type(result) == 'table' then table.insert(script_managers, result) end
  end
  each_message(CustomSystem.RegistCustomCallback)
  if is_running and type(result) == 'table' then tell(result, 'start') end
end

-- Gives a compiled controller the globals of the panel that it is about to run for. What it defined for an earlier
-- panel keeps that panel's.
function setfenv(chunk, globals)
  for index = 1, 255 do
    local name = debug.getupvalue(chunk, index)
    if name == '_ENV' then
      debug.upvaluejoin(chunk, index, function() return globals end, 1)
    end
    if name == '_ENV' or not name then return chunk end
  end
end

function traceMemory()
  LogManager.Instance:Log({ string.format('scripts use %.0f KB', collectgarbage('count')) })
end
function traceProfiler() end
