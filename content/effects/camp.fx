# The home camp.
effects
  Camp/Chimney
    particles sprite=Billow rate=3 loops life=3 area=6,2,6 speed=26 spread=8 gravity=7,0,0 size=20 growth=3 turn=180 spin=20 fadeIn=0.15 hold=0.2 color=E8E4DC90
  Camp/Offering fire size=54
  Camp/Dust
    particles sprite=Billow rate=5 loops life=1.6 area=230,100,0 speed=10 spread=40 size=44 growth=1.8 turn=180 spin=20 fadeIn=0.3 color=F0DCB070
  Camp/Work
    particles sprite=Billow rate=4 loops life=1.5 area=220,70,0 speed=30 spread=25 size=54 growth=1.8 turn=180 spin=25 fadeIn=0.3 color=F0DCB098
  Camp/Visitor
    particles sprite=Hoop burst=1 loops lasts life=0.4 size=40 aspect=2.2 variety=0 fadeIn=0.5 hold=0.5 breath=1.2 color=FFD26A
    sparkle size=80 at=0,30,0
  Camp/Called burst ring size=320
  Camp/Arrival burst size=130

  # Goods that fly out of a building when they are collected
  Camp/Coins
    burst size=200
    particles sprite=CommonIcon burst=12 life=1.1 spread=32 speed=480 gravity=0,-900,0 size=40 variety=0.35 turn=40 spin=120 hold=0.7 fadeIn=0
  Camp/Grain
    burst size=200
    particles sprite=CommonProvision burst=10 life=1.1 spread=32 speed=480 gravity=0,-900,0 size=44 variety=0.35 turn=40 spin=120 hold=0.7 fadeIn=0
  Camp/Wood
    burst size=200
    particles sprite=CommonWood burst=10 life=1.1 spread=32 speed=480 gravity=0,-900,0 size=44 variety=0.35 turn=40 spin=120 hold=0.7 fadeIn=0
  Camp/Stone
    burst size=200
    particles sprite=CommonStone burst=10 life=1.1 spread=32 speed=480 gravity=0,-900,0 size=44 variety=0.35 turn=40 spin=120 hold=0.7 fadeIn=0
  Camp/Iron
    burst size=200
    particles sprite=CommonIron burst=10 life=1.1 spread=32 speed=480 gravity=0,-900,0 size=44 variety=0.35 turn=40 spin=120 hold=0.7 fadeIn=0
