# What the guide shows to newcomers.
effects
  Guide/Leave flash sparks
  Guide/Arrive ring sparks
  Guide/Bond burst ring rise
  Guide/Seal rays sparkle
