# Fires, fights and other effects on the world's map. A city is about 70 units wide.
effects
  Sfx/CityFireSmall size=32
    fire color=FF8A2A at=0,1.05,0.45
    fire color=FF8A2A at=0.75,0.7,0.9 size=0.8
    smoke color=4A4440 at=0,1.4,0.4 size=1.7
  Sfx/CityFireBig size=34
    fire color=FF6A22 at=0.75,0.65,0.85
    fire color=FF7A2A at=-0.7,0.65,0.9 size=0.9
    fire color=FF6A22 at=0,1,0.4 size=1.1
    fire color=FF8A2A at=-0.8,0.7,-0.6 size=0.8
    smoke color=2E2A28 at=-0.7,1,0.6 size=2
    smoke color=4A4440 at=0.75,1,0.8 size=1.6
  Sfx/CityFireHit size=30
    burst color=FFA040 at=-0.7,0.45,1 every=1.3
    burst color=FFC060 at=1,0.5,0.3 every=1.7 delay=0.6
    dust at=0.1,0.1,1.2 every=2.1 delay=0.3
