# Effects of the pages over a battlefield.
effects
  RouteChosenRed glow circle color=FF5A3C
  RouteChosenBlue glow circle color=4AA8FF
