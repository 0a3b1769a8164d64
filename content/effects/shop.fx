# Drifting particles in the scenes that present the hero of a first purchase.
effects
  ShowcaseSnow color=FFFFFF
    particles sprite=Snow rate=22 loops life=4 area=1,0.6,0 speed=0.03 spread=180 gravity=0.01,-0.025,0 size=0.014 variety=0.6 spin=40 fadeIn=0.2 hold=0.7
  ShowcasePetals color=F0B0B0
    particles sprite=Petal rate=14 loops life=4 area=1,0.6,0 speed=0.04 spread=180 gravity=-0.025,-0.02,0 size=0.02 variety=0.5 spin=90 fadeIn=0.2 hold=0.7
  ShowcaseEmbers color=FF9A4A
    particles sprite=Ember rate=30 loops life=3 area=1,0.6,0 speed=0.04 spread=180 gravity=0.03,0.04,0 size=0.01 variety=0.6 fadeIn=0.2 hold=0.6 light
