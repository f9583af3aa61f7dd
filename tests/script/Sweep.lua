-- Calls operations with wrong and odd arguments. Errors are fine; SweepTest.cpp looks out for crashes.

local function nothing() end
local absent = {} -- stands for nil in a list

local odd = {
  bool = {true, false},
  integer = {1, 0, -1, 2, 7, 300, 20000, -2147483648, math.mininteger},
  real = {1, 0, -1, 0.5, 1e30, -1e30, math.huge, 0 / 0},
  text = {'a', '', '1', '-1', '1,2;3:4|5', '{0}%s[', '\xff\0\xe4', ('long'):rep(300), absent},
  other = {{}, absent, nothing, {1, 2, 3}, {'a', ''}, {a = 'b'}, {{}}, -1, 'a', error},
}
local wrong = {absent, true, 0.5, 'a', {}, nothing, io.stdout, coroutine.create(nothing), Vector3(), VarList()}

function ClassNamed(name)
  local class = _G
  for part in name:gmatch('[^:]+') do class = class[part] end
  return class
end

-- An object or value of the class, where a script can make one.
local function specimen(name)
  if name == 'SceneObject' then return SceneObject.Create('specimen') end
  if name == 'Transform' or name == 'Component' then return specimen('SceneObject').Transform end
  local class = ClassNamed(name)
  for _, given in ipairs({{}, {'a'}, {1}, {'a', 1}, {1, 1}}) do
    local made, value = pcall(class, table.unpack(given))
    if made then return value end
  end
  local added, component = pcall(SceneObject.Add, specimen('SceneObject'), name)
  return added and component or nil
end

local function argument(kind, round)
  local values = odd[kind] or {specimen(kind) or absent, absent}
  local value = values[round % #values + 1]
  if value ~= absent then return value end
end

local selves = {}

-- `kinds` has an entry for each parameter: a key of `odd`, or the name of a class.
function Sweep(className, operationName, kinds, takesSelf)
  local class = ClassNamed(className)
  local operation = operationName and class[operationName] or class
  local first = takesSelf and 1 or 0
  selves[className] = takesSelf and (selves[className] or specimen(className)) or selves[className]
  local function call(argumentAt)
    local arguments = {takesSelf and selves[className] or nil}
    for i = 1, #kinds do arguments[first + i] = argumentAt(i) end
    pcall(operation, table.unpack(arguments, 1, first + #kinds))
  end

  for round = 0, #kinds > 0 and 9 or 1 do
    call(function(i) return argument(kinds[i], round) end)
    for oddOne = 1, #kinds > 1 and #kinds or 0 do
      call(function(i) return argument(kinds[i], i == oddOne and round or 0) end)
    end
  end
  for _, value in ipairs(wrong) do
    if value == absent then value = nil end
    call(function() return value end)
    pcall(operation, value)
  end
end
