# Effects of heroes who get a star, and of the cards of awakened heroes.
effects
  star_up_whirl whirl color=FFD26A
  star_up_awakened burst ring size=1500 color=FFD26A
    fireworks size=0.75 delay=0.2
  star_up_peerless burst ring size=1700 color=FF7B5F
    fireworks size=0.7 delay=0.2
    fireworks size=0.9 delay=1 angle=180
  s_EffectCards/awakened size=760
    sparkle at=0,0.62,0 color=FFD26A
  s_EffectCards/peerless size=760
    sparkle at=0,0.62,0 color=FFB070
    petals at=0,0.75,0 color=F07A5A
