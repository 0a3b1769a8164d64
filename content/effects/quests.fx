# Effects of quests and of work in the cities.
effects
  Quest/Hurried burst ring
  Quest/Finished burst
    rays color=FFD26A70
  Quest/Learned rise
  Quest/Risen flash sparks
  Quest/Found rays sparkle
  Work/Tilling dust every=0.7
    petals color=8CAE70
  Work/Trading sparks every=0.7
    sparkle
  Work/Drilling slash every=0.7
  Work/Calling ring every=0.7 color=EE704C
  Work/Governing glow sparkle
