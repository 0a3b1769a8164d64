# What the guide shows to newcomers.
effects
  Guide/Leave flash sparks size=420
  Guide/Arrive ring sparks size=420
  Guide/Bond burst ring rise size=760
  Guide/Seal rays sparkle size=760
