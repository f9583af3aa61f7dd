local Server = require 'Server'

return { start = Server.start, messages = Server.messages }
