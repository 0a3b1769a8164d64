# Basic effects from which all others are composed. Each is about 1 unit wide. Where it is used it gets a size: some hundreds on a page,
# a few units in the world.
#
#   NAME other other VALUES       an effect, composed of others; the indented lines below it add more:
#     other other VALUES            further effects with their own values
#     particles VALUES              a layer of particles; any public setting of ParticleSystem, and heading=DEGREES to turn their direction
#     trail VALUES                  a ribbon behind the node, in the world; any public setting of Trail
#     model PATH                    a flying model, in the world; Effect.FlyTo moves it
#     layout                        the lines below it use the format of pages
#
# Values of an effect: size=  color=  at=x,y,z (in sizes of the surrounding effect)  angle=  delay=  pace= (2 is twice as fast)
#   seconds= ends an endless effect after this time   every= repeats an effect that ends   length= the duration that code is told
# Flags of a layer: light adds its color to what is behind it (this can't be seen on silk); untinted ignores the effect's color.
# Sprites: Halo Beams Hoop Wave Spark Ember Tongue Billow Smoke Slash Lightning Flame Leaf Petal Feather Drop, or any other.
effects
  # Effects that end
  flash color=FFD26A
    particles sprite=Halo burst=1 life=0.4 size=0.7 growth=2 variety=0 fadeIn=0.05
    particles sprite=Halo burst=1 life=0.25 size=0.45 growth=1.8 variety=0 fadeIn=0 light untinted
  sparks color=FFD26A
    particles sprite=Ember burst=22 life=0.6 speed=3.2 spread=180 drag=4 gravity=0,-0.5,0 size=0.055 stretch=3 growth=0.5 variety=0.6 hold=0.5 fadeIn=0
    particles sprite=Spark burst=9 life=0.85 speed=2.3 spread=180 drag=3.6 size=0.24 growth=0.55 variety=0.55 turn=45 spin=90 hold=0.5
  burst flash sparks color=FFD26A
    particles sprite=Beams burst=1 life=0.45 size=0.5 growth=2.5 variety=0 turn=180 fadeIn=0.05 light
    particles sprite=Hoop burst=1 life=0.45 size=0.2 growth=5 variety=0 fadeIn=0 color=FFFFFFC0
  ring color=FFD26A
    particles sprite=Wave burst=1 life=0.6 size=0.25 growth=4 variety=0 color=FFFFFF90 isLevel
    particles sprite=Hoop burst=1 life=0.7 size=0.2 growth=5.4 variety=0 hold=0.3 isLevel
    particles sprite=Hoop burst=1 life=0.6 size=0.15 growth=5 variety=0 delay=0.14 isLevel light
  gather color=FFD26A
    particles sprite=Ember rate=70 duration=0.5 life=0.42 radius=0.5 speed=-1.15 spread=180 swirl=90 size=0.04 stretch=3 variety=0.15 fadeIn=0.4 hold=0.8
    particles sprite=Hoop burst=1 life=0.8 size=1.1 growth=0.15 variety=0 fadeIn=0.4 hold=0.5 isLevel
    particles sprite=Halo burst=1 life=0.95 size=0.1 growth=6 variety=0 fadeIn=0.8 hold=0.8 light
  rise color=FFD26A
    particles sprite=Halo burst=1 life=0.9 size=1 aspect=0.6 growth=1.3 variety=0 speed=0.15 spread=0 fadeIn=0.2 color=FFFFFFB0
    particles sprite=Ember rate=50 duration=0.55 life=0.6 at=0,-0.35,0 area=0.6,0.1,0.6 speed=1.3 spread=0 size=0.03 stretch=6 variety=0.5 fadeIn=0.2 hold=0.4
    particles sprite=Spark rate=18 duration=0.6 life=0.8 at=0,-0.25,0 area=0.7,0.3,0.7 speed=0.6 spread=5 size=0.15 growth=0.4 variety=0.5 hold=0.5 light untinted
  dust color=CEB58A
    particles sprite=Billow burst=14 life=0.9 isSideways spread=14 radius=0.06 speed=1.4 drag=3.6 gravity=0,0.3,0 size=0.22 growth=2 variety=0.5 turn=180 spin=40 color=FFFFFFB8
    particles sprite=Ember burst=10 life=0.55 spread=55 speed=1.5 gravity=0,-4.5,0 size=0.04 variety=0.5 color=806850 hold=0.7 fadeIn=0
  slash color=BFE4FF
    particles sprite=Slash burst=1 life=0.32 size=0.85 growth=1.4 variety=0 angle=25 spin=-170 fadeIn=0.05 hold=0.3
    particles sprite=Slash burst=1 life=0.22 size=0.8 growth=1.4 variety=0 angle=25 spin=-170 fadeIn=0 light untinted
    sparks size=0.55 delay=0.04 pace=1.8
  bolt color=9CC8FF
    particles sprite=Lightning burst=1 life=0.3 at=0,0.5,0 size=1 aspect=0.45 variety=0 fadeIn=0 hold=0.4
    particles sprite=Lightning burst=1 life=0.22 at=0,0.5,0 size=1 aspect=-0.35 variety=0 fadeIn=0 delay=0.08 light untinted
    flash sparks size=0.5 pace=1.4
  splash color=74BEDC
    particles sprite=Ember burst=30 life=0.7 spread=35 speed=2.2 gravity=0,-5,0 size=0.06 stretch=1 variety=0.5 hold=0.6 fadeIn=0
    ring size=0.9
  firework color=FF8A5A
    particles sprite=Ember burst=60 life=1.3 speed=1.7 spread=180 drag=3 gravity=0,-0.35,0 size=0.035 stretch=4 variety=0.35 hold=0.55 fadeIn=0
    particles sprite=Spark rate=50 duration=0.6 delay=0.45 life=0.35 radius=0.3 spread=180 area=0.35,0.35,0.35 size=0.08 fadeIn=0.4 light untinted
    flash size=0.6

  # Endless effects
  glow color=FFD26A
    particles sprite=Halo burst=1 loops lasts life=0.8 size=1.15 variety=0 fadeIn=0.5 hold=0.5 breath=1.2
  rays color=FFD26A
    particles sprite=Halo burst=1 loops lasts life=0.8 size=0.8 variety=0 fadeIn=0.5 hold=0.5 color=FFFFFFA0
    particles sprite=Beams burst=1 loops lasts life=0.8 size=0.5 growth=2.2 variety=0 fadeIn=0.5 hold=0.5 spin=6 color=FFFFFFB0
    particles sprite=Beams burst=1 loops lasts life=0.8 size=0.4 growth=2.2 variety=0 fadeIn=0.5 hold=0.5 spin=-9 angle=100 breath=3 color=FFFFFF70 light
  sparkle color=FFE9B0
    particles sprite=Spark rate=9 loops life=0.9 area=0.85,0.85,0.85 speed=0.06 size=0.2 growth=0.6 variety=0.6 spin=50 fadeIn=0.35 hold=0.4
    particles sprite=Ember rate=9 loops life=1.4 area=0.85,0.85,0.85 speed=0.14 size=0.04 variety=0.5 fadeIn=0.3 hold=0.4
  circle color=FFD26A
    particles sprite=Hoop burst=1 loops lasts life=0.4 size=1 variety=0 fadeIn=0.5 hold=0.5 breath=1.2 isLevel
    particles sprite=Hoop burst=1 loops duration=1.2 life=1.1 size=1 growth=1.45 variety=0 isLevel
    particles sprite=Spark rate=10 loops life=0.9 radius=0.43 spread=180 swirl=-110 size=0.16 growth=0.4 fadeIn=0.25 hold=0.4 light untinted
  fire color=FF7A2A
    particles sprite=Halo burst=1 loops lasts life=0.6 size=1.1 variety=0 fadeIn=0.5 hold=0.5 breath=0.4 color=FFFFFF80
    particles sprite=Tongue rate=26 loops life=0.65 area=0.36,0.05,0.36 speed=0.45 spread=6 gravity=0,0.7,0 size=0.55 growth=0.55 turn=10 variety=0.4 fadeIn=0.2 hold=0.35 endColor=C0402000
    particles sprite=Tongue rate=18 loops life=0.45 at=0,-0.04,0 area=0.24,0.03,0.24 speed=0.35 spread=5 gravity=0,0.6,0 size=0.36 growth=0.55 turn=10 fadeIn=0.2 hold=0.3 color=FFD860C0 light untinted
    particles sprite=Ember rate=9 loops life=1 area=0.4,0.1,0.4 speed=0.8 spread=20 size=0.035 variety=0.5 hold=0.6 color=FFD070 untinted
  smoke color=5A5650
    particles sprite=Billow rate=8 loops life=1.9 area=0.14,0.02,0.14 speed=0.42 spread=10 gravity=0.07,0,0 size=0.22 growth=2.6 turn=180 spin=22 fadeIn=0.15 hold=0.2 color=FFFFFFA0
  whirl color=C8A8FF
    particles sprite=Ember rate=36 loops life=0.9 radius=0.42 speed=-0.3 spread=180 swirl=320 size=0.08 growth=0.5 fadeIn=0.2 hold=0.5
    particles sprite=Slash rate=5 loops life=0.7 size=0.9 growth=0.6 turn=0 spin=520 variety=0.3 fadeIn=0.3 color=FFFFFF90 isLevel
  petals color=F0B0B0
    particles sprite=Petal rate=10 loops life=2 at=0,0.4,0 area=1,0.2,1 heading=195 speed=0.45 spread=25 size=0.07 turn=180 spin=120 variety=0.4 hold=0.7
  comet color=FFD26A
    particles sprite=Halo burst=1 loops lasts life=0.2 size=1 variety=0 fadeIn=0.5 hold=0.5
    particles sprite=Halo burst=1 loops lasts life=0.2 size=0.5 variety=0 fadeIn=0.5 hold=0.5 light untinted
    particles sprite=Spark rate=60 loops life=0.45 area=0.3,0.3,0.3 speed=0.5 spread=180 size=0.45 growth=0.3 variety=0.5 turn=45 leavesBehind
