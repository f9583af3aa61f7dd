-- Calls operations and sets fields with odd values. Errors are fine when they say where; SweepTest.cpp looks
-- out for crashes, and gives Announce, which is told each call beforehand, Complain and HeirOf.

local function nothing() end
local absent = {} -- stands for nil in a list

local gone = SceneObject.Create('gone')
gone:Destroy()

-- A call gets as far as its one odd argument because the others are harmless.
local harmless = {bool = true, integer = 1, real = 1, text = 'a', other = {}}
local odd = {
  absent, true, false, 0, 1, -1, 2, 7, 300, 1000000, -2147483648, math.maxinteger, 0.5, 1e30, -math.huge, 0 / 0,
  '', 'a', '1', '-1', '1,2;3:4|5', '{0}%s[\xff\0\xe4', ('long'):rep(300),
  {}, {1, 2, 3}, {'a', ''}, {{}}, {a = 1}, nothing, error,
  Vector3(), VarList(), gone, Vector3, io.stdout, coroutine.create(nothing),
}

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
    if made and type(value) ~= 'number' then return value end -- some stand for one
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
  if value == absent then return 'nil' end
  if type(value) == 'string' then return ('%q'):format(value:sub(1, 20)) end
  if type(value) == 'userdata' or type(value) == 'function' then return type(value) end
  if type(value) ~= 'table' then return tostring(value) end
  local parts = {}
  for i, part in ipairs(value) do parts[i] = show(part) end
  return '{' .. table.concat(parts, ', ') .. '}'
end

local patience = 0.5 -- seconds of computing, after which a slow member is tried with nothing further
local started

-- Its error, if it raises one, must have the name in it.
local function try(name, operation, given)
  if os.clock() - started > patience then return end
  local arguments, shown = {}, {}
  for i, value in ipairs(given) do
    if value ~= absent then arguments[i] = value end
    shown[i] = show(value)
  end
  Announce(table.concat(shown, ', '))
  local done, message = pcall(operation, table.unpack(arguments, 1, #given))
  if not done and not tostring(message):find(name, 1, true) then Complain(tostring(message)) end
end

-- `kinds` has an entry for each parameter: a key of `harmless`, or the name of a class.
function Sweep(className, operationName, kinds, takesSelf)
  started = os.clock()
  local class = ClassNamed(className)
  Announce('while its object or an argument was made')
  local self = takesSelf and specimen(className, 'self ') or nil
  if self == absent then return end
  local name, operation = operationName or className, class
  if operationName then
    local function read()
      operation = (self or class)[operationName]
    end
    try(name, read, {})
    if type(operation) ~= 'function' then return end -- a property
  end

  local first = takesSelf and 1 or 0
  local usual = {self}
  for i, kind in ipairs(kinds) do usual[first + i] = harmless[kind] or specimen(kind, 'argument ') end
  try(name, operation, usual)
  for place = 1, #usual do
    local given = {table.unpack(usual)}
    for _, value in ipairs(odd) do
      given[place] = value
      try(name, operation, given)
    end
  end
  for _, value in ipairs(odd) do -- all odd at once, and one too many
    local given = {self}
    for i = 1, #kinds + 1 do given[first + i] = value end
    try(name, operation, given)
  end
  for count = 0, #usual - 1 do try(name, operation, {table.unpack(usual, 1, count)}) end
end

function SweepField(className, fieldName, isClassWide)
  started = os.clock()
  Announce('while its object was made')
  local owner = isClassWide and ClassNamed(className) or specimen(className, 'field ')
  if owner == absent then return end
  local function set(value)
    owner[fieldName] = value
    return owner[fieldName]
  end
  for _, value in ipairs(odd) do try(fieldName, set, {value}) end
end
