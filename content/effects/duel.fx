# Duels. Sizes are those of the field, where a rider is three units high.
effects
  Duel/Hit
    burst size=2.6 pace=1.3
    sparks size=3.4 color=FFF2C8
    slash size=3 color=FFE9B0
  Duel/HitX3
    flash sparks size=2
    flash sparks size=2 at=0.1,0.2,0 delay=0.4
    burst size=2.4 delay=0.8
  Duel/Ultra color=FF8A3A
    gather size=4.5 pace=1.3
    rise size=4
  Duel/Smash color=FF8A3A
    burst size=5
    slash size=5.5
    ring size=11 at=0,-0.2,0
  Duel/Parry color=9CC8FF
    flash size=2.4
    particles sprite=Hoop burst=1 life=0.45 size=1.3 growth=2 variety=0 fadeIn=0
  Duel/Fall dust size=4
  Duel/Hooves color=D8C098
    particles sprite=Billow rate=16 loops life=0.8 area=0.6,0.1,1 speed=0.7 spread=50 size=0.5 growth=2.6 turn=180 spin=40 variety=0.5 color=FFFFFF70 leavesBehind
  Duel/Victory rays sparkle size=760
  Duel/Petals sparkle size=700
  Duel/Ready glow sparkle size=280 color=FFB04A
