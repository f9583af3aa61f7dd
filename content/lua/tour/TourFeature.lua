-- Where nobody sits at the client, a script plays it.

local seat = SceneObject.Find('UnattendedPlayer')
if seat then require('Hands').play(require(seat:Get(UnattendedPlayer).script)) end
