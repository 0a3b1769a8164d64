# Effects of draws and banquets. The numbers in their names are the hero's stars, shown as bronze, blue and gold.
effects
  Draw/Omen3 glow whirl size=900 color=C48A5A
    gather size=1.3 every=0.7
  Draw/Omen4 rays whirl size=1200 color=6FB4FF
    burst ring size=0.9
    gather size=1.2 every=0.55
  Draw/Omen5 rays whirl sparkle size=1600 color=FFD26A
    burst ring size=0.9
    gather size=1 every=0.4
  Draw/Hero3 rays size=1400 color=C48A5A
    burst size=0.9
  Draw/Hero4 rays size=1900 color=6FB4FF
    burst ring size=0.8
    sparkle size=0.45 color=CFE6FF
  Draw/Hero5 rays size=2500 color=FFD26A
    burst ring size=0.7
    sparkle size=0.4
    fireworks size=0.5 delay=0.3 every=2.6
  Draw/Card3 flash size=420 color=C48A5A delay=0.15
  Draw/Card4 glow rays size=740 color=6FB4FF
    burst size=0.9 delay=0.15
  Draw/Card5 rays glow size=820 color=FFD26A
    burst ring size=1.2 delay=0.15
    sparkle size=0.6
  Banquet/Petals size=1000 color=F0B0B0
    particles sprite=Petal rate=6 loops life=7 at=0,0.55,0 area=2,0.1,0 heading=195 speed=0.14 spread=25 size=0.028 turn=180 spin=90 variety=0.4 hold=0.7
  Banquet/Guest flash rise size=420
