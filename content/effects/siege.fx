# Markers, fires, weather and other effects on the field of a siege. A block is 32 units wide.
effects
  WorldWar/WorldWarSceneMyForceSelected
    model WorldWar/RingOwnForce
    particles sprite=Hoop burst=1 loops duration=1.2 life=1.1 size=24 growth=1.5 variety=0 color=FFE27A isLevel
  WorldWar/effect_guozhan_choose_pfb
    model WorldWar/FrameFree
    particles sprite=Hoop burst=1 loops duration=1.2 life=1.1 size=14 growth=2 variety=0 color=FFFFFF isLevel
  WorldWar/effect_guozhan_choose3_pfb
    model WorldWar/FrameOwn
    particles sprite=Hoop burst=1 loops duration=1.2 life=1.1 size=14 growth=2 variety=0 color=BFE4FF isLevel
  WorldWar/effect_guozhan_choose3_E_pfb
    model WorldWar/FrameEnemy
    particles sprite=Hoop burst=1 loops duration=1.2 life=1.1 size=14 growth=2 variety=0 color=FFC0A8 isLevel
  WorldWar/effect_guozhan_kexuanmubiao_pfb
    model WorldWar/Sights
  WorldWar/effect_guozhan_gongjimubiao_pfb
    particles sprite=Hoop burst=1 loops duration=0.8 life=0.8 size=34 growth=0.5 variety=0 fadeIn=0.3 hold=0.6 color=FFE27A isLevel
  WorldWar/effect_guozhan_zhandouzhong_pfb
    model WorldWar/WorldWarSceneArrowAttack
    slash size=16 at=0,0.4,0.2 every=0.9 color=FFE9B0
    dust size=14 every=1.1
  WorldWar/effect_gz_huifu_pfb
    particles sprite=Spark rate=7 loops life=1.3 area=16,2,16 speed=9 spread=0 size=4 variety=0.4 fadeIn=0.2 hold=0.5 color=8CFF9C
  WorldWar/effect_bornpoint_N1_pfb
    model WorldWar/SpawnOwn
    particles sprite=Hoop burst=1 loops duration=2 life=1.9 at=0,0.8,0 size=8 growth=3 variety=0 color=9CD4FF isLevel
  WorldWar/effect_bornpoint_enemy_N1_pfb
    model WorldWar/SpawnEnemy
    particles sprite=Hoop burst=1 loops duration=2 life=1.9 at=0,0.8,0 size=8 growth=3 variety=0 color=FFB090 isLevel
  WorldWar/Rebirth size=30 color=9CD4FF
    ring at=0,0.03,0 size=1.3
    rise at=0,0.4,0
  WorldWar/Rout size=26
    dust at=0,0.1,0
    sparks at=0,0.3,0 color=FF7B5F
  WorldWar/Taken size=44 color=9CD4FF
    ring at=0,0.03,0 size=1.6
    rise at=0,0.4,0
  WorldWar/Lost size=44 color=FF7B5F
    ring at=0,0.03,0 size=1.6
  WorldWar/ArrowHit size=16
    sparks at=0,0.3,0 color=FFA040
    dust size=0.8
  WorldWar/Collapse size=44
    burst at=0,0.4,0 color=FFA040
    burst at=0,0.2,0 delay=1.8 color=FFA040
    dust at=0,0.05,0
    dust at=0,0.05,0 delay=1 size=1.3
    dust at=0,0.05,0 delay=2 size=1.6
    dust at=0,0.05,0 delay=3 size=1.8
    particles sprite=Billow burst=9 life=2.2 at=0,0.1,0 area=0.6,0.04,0.4 speed=0.16 spread=50 size=0.34 growth=1.8 turn=180 spin=20 fadeIn=0.1 hold=0.3 color=F0E6D280
    particles sprite=Billow burst=14 delay=1.5 life=2.6 at=0,0.1,0 area=0.8,0.04,0.5 speed=0.2 spread=60 size=0.42 growth=2 turn=180 spin=20 fadeIn=0.1 hold=0.3 color=F0E6D2A8
  WorldWar/Burning size=13
    fire at=-0.35,0.55,0.1
    fire at=0.4,0.45,-0.1 size=0.75
    smoke color=3A3632 at=0,0.9,0 size=2.2
  WorldWar/WorldWarSceneTowerArrow
    model WorldWar/Arrow
    particles sprite=Halo burst=1 loops lasts life=0.2 size=11 variety=0 fadeIn=0.5 hold=0.5 color=FF9A40
    particles sprite=Ember rate=90 loops life=0.5 size=4 growth=0.3 fadeIn=0 hold=0.5 color=FF7A20 leavesBehind
    trail seconds=0.7 width=4 color=FFC070
  WorldWar/effect_arrows
    model WorldWar/Volley
  WorldWar/effect_rain
    particles sprite=Ember rate=90 loops life=0.55 at=0,40,0 area=40,2,40 heading=180 speed=72 spread=0 size=0.7 stretch=0.12 variety=0.1 hold=0.8 color=DCECFFC0
    particles sprite=Hoop rate=14 loops life=0.5 at=0,0.6,0 area=36,0,36 size=1.5 growth=3 color=FFFFFFB0 isLevel
    particles sprite=Billow rate=4 loops life=4 at=0,44,0 area=36,3,18 speed=0.6 size=24 growth=1.3 turn=30 fadeIn=0.15 hold=0.7 color=F2F6FC78
  # These two are placed in front of the camera.
  WorldWar/RainNear
    particles sprite=Ember rate=150 loops life=0.4 at=2,14,0 area=50,2,4 heading=170 speed=74 spread=1 size=0.16 stretch=0.32 variety=0.15 hold=0.9 color=E4F0FFB0
  WorldWar/RainFar
    particles sprite=Ember rate=380 loops life=0.7 at=4,24,0 area=88,2,4 heading=170 speed=74 spread=1 size=0.16 stretch=0.22 variety=0.15 hold=0.9 color=D0E0F490
  WorldWar/Petals
    particles sprite=Petal rate=12 loops life=7 area=480,10,560 heading=120 speed=9 spread=25 size=2.4 turn=180 spin=120 variety=0.4 hold=0.8 color=FFC8D0
  WorldWar/Leaves
    particles sprite=Leaf rate=12 loops life=7 area=480,10,560 heading=120 speed=9 spread=25 size=2.8 turn=180 spin=120 variety=0.4 hold=0.8 color=E8903A
  WorldWar/Glimmer
    particles sprite=Spark rate=30 loops life=2 area=480,12,560 speed=1 size=2.2 variety=0.5 fadeIn=0.4 hold=0.4 color=FFF0C0 light
