# Ranks and offices, friendships and lessons.
effects
  rank_rays rays sparkle
  rank_chosen circle
  office_wanted rays color=FF9A6A
  UISfx/effect_ui_guanjie_pfb length=3.6
    layout
      node : SfxOfficialGrade : ClipPlayer playOnShow=rank_up
        sprite Veil 1920x1080 spriteName=White color=141A1DE8
        node Before
          image Mesh[0] 0,70 300x300 ~UI_Court/Rank6
          label Names[0] 0,-150 900x90 h1 pale outline=4 ~Governor
        node After
          effect 0,70 1000x1000 plays=rank_reached
          image Mesh[1] 0,70 360x360 ~UI_Court/Rank7
          label Names[1] 0,-210 1200x130 display gilded outline=5 ~Guard General
          banner 0,380 620x120 @LOC_RANK_PROMOTED
  rank_reached burst ring rays sparkle
    fireworks size=1.2 delay=0.3
  friendship_filling color=F0808C
    particles sprite=Heart rate=26 loops life=0.8 area=340,10,0 speed=170 spread=25 size=40 growth=0.6 variety=0.5 hold=0.5
  lesson_filling color=FFD26A
    particles sprite=Spark rate=70 loops life=0.5 area=660,20,0 speed=120 spread=30 size=48 growth=0.4 variety=0.5 hold=0.4
  lesson_corner glow circle
  lesson_level burst ring rise
