return { messages = require('Server').messages }
