local Screen = require "Screen"
return Screen.New { grows = true }
