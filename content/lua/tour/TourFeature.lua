-- Where nobody sits at the client, the tour plays it.

if SceneObject.Find('UnattendedPlayer') then require('Hands').play(require 'Tour') end
