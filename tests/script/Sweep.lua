-- Calls operations with odd arguments. Errors are fine; SweepTest.cpp looks out for crashes, and gives
-- Announce, which is told each call beforehand, and HeirOf.

local function nothing() end
local absent = {} -- stands for nil in a list

-- The first of a kind is harmless, so that a call gets as far as its one odd argument.
local odd = {
  bool = {true, false},
  integer = {1, 0, -1, 2, 7, 3000, -2147483648},
  real = {1, 0, -1, 1e30, -math.huge, 0 / 0},
  text = {'a', '', '1', '-1', '1,2;3:4|5', '{0}%s[\xff\0\xe4', ('long'):rep(300)},
  other = {{}, absent, nothing, {1, 2, 3}, {'a', ''}, {{}}, -1, 'a', error},
}
local wrong = {absent, true, 0.5, 'a', {}, nothing, io.stdout, coroutine.create(nothing), Vector3(), VarList()}

function ClassNamed(name)
  local class = _G
  for part in name:gmatch('[^:]+') do class = class[part] end
  return class
end

-- An object or value of the class, where a script can make one.
local function make(name)
  if name == 'SceneObject' then return SceneObject.Create('specimen') end
  if name == 'Transform' or name == 'Component' or name == 'Object' then return make('SceneObject').Transform end
  local added, component = pcall(SceneObject.Add, make('SceneObject'), name)
  if added then return component end
  for _, given in ipairs({{}, {'a'}, {1}, {'a', 1}, {1, 1}}) do
    local made, value = pcall(ClassNamed(name), table.unpack(given))
    if made then return value end
  end
  local heir = HeirOf(name)
  return heir and make(heir)
end

local specimens = {}

local function specimen(name, role)
  local known = specimens[role .. name]
  if known == nil or known ~= absent and select(2, pcall(ObjectNullEx.IsNull, known)) == true then
    known = make(name) or absent
    specimens[role .. name] = known
  end
  return known
end

local function show(value)
  if type(value) == 'string' then return ('%q'):format(value:sub(1, 20)) end
  if type(value) == 'userdata' or type(value) == 'function' then return type(value) end
  if type(value) ~= 'table' then return tostring(value) end
  local parts = {}
  for i, part in ipairs(value) do parts[i] = show(part) end
  return '{' .. table.concat(parts, ', ') .. '}'
end

local function call(operation, self, given)
  local arguments, shown, first = {self}, {}, self and 1 or 0
  for i, value in ipairs(given) do
    if value ~= absent then arguments[first + i] = value end
    shown[i] = show(arguments[first + i])
  end
  Announce(table.concat(shown, ', '))
  pcall(operation, table.unpack(arguments, 1, first + #given))
end

local triedWrongKinds = false

-- `kinds` has an entry for each parameter: a key of `odd`, or the name of a class.
function Sweep(className, operationName, kinds, takesSelf)
  local class = ClassNamed(className)
  Announce('while its object or an argument was made')
  local self = takesSelf and specimen(className, 'self ') or nil
  if self == absent then return end
  local operation = class
  if operationName then
    operation = function(...)
      local member = (self or class)[operationName] -- a property is read by now
      return type(member) == 'function' and member(...)
    end
  end

  local choices, harmless = {}, {}
  for i, kind in ipairs(kinds) do
    choices[i] = odd[kind] or {specimen(kind, 'argument '), absent}
    harmless[i] = choices[i][1]
  end
  call(operation, self, harmless)
  for i = 1, #kinds do
    local given = {table.unpack(harmless)}
    for choice = 2, #choices[i] do
      given[i] = choices[i][choice]
      call(operation, self, given)
    end
  end
  for choice = 2, #kinds > 1 and 4 or 0 do -- all odd at once
    local given = {}
    for i = 1, #kinds do given[i] = choices[i][math.min(choice, #choices[i])] end
    call(operation, self, given)
  end

  -- The binding refuses these, in the same way for all operations: one of each class will do.
  if triedWrongKinds or #kinds == 0 then return end
  triedWrongKinds = true
  for _, value in ipairs(wrong) do
    call(operation, self, {value, value, value})
    call(operation, nil, {value})
  end
end
