-- A row of the quest log's trees: a quest, or the heading of its type.

local function child(name) return self:GetChild(SceneObject, name) end

function onsetdata(node)
  local name = child('Name'):Get(Text)
  name.Content = node.Data and node.Name or '<color=#f3d283>' .. node.Name .. '</color>'
  self.SceneObject.Name = node.Data and 'Quest' .. node.Conf.ID or 'Type' .. node.ID
  child('RedPoint'):SetActive(node.RedPoint)
  child('Selected'):SetActive(node.Data ~= nil and node.DefaultSelect)
end

function onselect(selected) child('Selected'):SetActive(selected) end
