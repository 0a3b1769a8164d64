# Effects of the guide for new players.
effects
  Guide/Leave flash sparks
  Guide/Arrive ring sparks
  Guide/Bond burst ring rise
  Guide/Seal rays sparkle
