local Ui = require 'Ui'

-- Who looks up into the rain is offered to take photographs.
ClientEventManager.Instance:AddEventListener('OnGoBlowRainState', function() Ui.open('paizPanel') end)
-- The panel may have closed meanwhile.
ClientEventManager.Instance:AddEventListener('ScreenCaptured', function(saved) Ui.tip(saved and 'Photo_Taken' or 'Photo_Lost') end)
