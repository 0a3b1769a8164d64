# Effects that pages load by their path. Sizes are units of the screen.
effects
  # Hints
  UISfx/effect_ui_circle_pfb circle size=130
  UISfx/effect_ui_circle3_pfb circle size=170 color=7FD68E
  UISfx/effect_ui_guide-quad2_pfb glow sparkle size=220
  UISfx/effect_ui_glow1_pfb glow sparkle size=130
  UISfx/effect_ui_cityname_pfb flash rise size=520
  UISfx/MyFormation_Block-next_pfb circle size=150 color=8CC8FF

  # Heroes
  UISfx/effect_ui_levelup_book_pfb burst size=220
  UISfx/effect_ui_levelup_bookloop_pfb burst size=220 every=0.4
  UISfx/effect_ui_levelup_card_pfb rise ring size=620
  UISfx/effect_ui_shengjie_pfb gather size=760
    burst ring rise delay=0.8 size=1.2
  UISfx/effect_ui_bs_wuweiSlider_pfb flash sparks size=140

  # The player, ranks and the camp
  UISfx/effect_ui_levelup_hero_pfb
    burst ring sparkle size=620
    layout
      node Numbers : SfxNumberUpdate
        grid -190,-8 cell=58x100 centered
          label MeshBefore*3 70x130 font=title fontSize=96 pale outline=4
        sprite Arrow -10,-10 84x72 spriteName=Arrow : AlphaTween from=0 to=1
        grid 190,0 cell=92x100 centered : ScaleTween from=3,3,1 to=1,1,1 duration=0.35 easing=OutBack
          label MeshCurrent*3 110x200 font=title fontSize=150 gilded outline=5
  UISfx/effect_ui_guanzhi_pfb burst rays seconds=1.6 size=640
  UISfx/effect_cj_judianshengji2_pfb rise ring size=340
  UISfx/effect_ui_ruoshijiangli_pfb rays sparkle size=260

  # Banquets and the soul shop
  UISfx/effect_ui_jingjiu_pfb flash splash size=620 color=FFE9B0 length=1.4
    burst ring delay=0.25
  UISfx/effect_ui_hejiu_pfb rise ring size=620
    burst delay=0.5 size=1.2
  fireworks
    firework at=-0.45,0.1,0
    firework at=0.4,0.25,0 delay=0.45 size=0.8 color=FFD26A
    firework at=0,-0.1,0 delay=0.9 size=1.1 color=7FD6C0
  UISfx/effect_fireworks_jiuyan_pfb size=760
    fireworks at=-0.35,0.25,0 delay=0.8
    fireworks at=0.4,0.3,0 delay=1.6
    fireworks at=0,0.2,0 delay=2.5 size=1.3
    fireworks at=-0.4,0.1,0 delay=3.4
    fireworks at=0.35,0.15,0 delay=3.8
  WorldSfx/effect_fireworks_jiuyan_pfb fireworks size=14 at=0,16,0 every=2.4
  UISfx/effect_ui_glow7_pfb rays size=320
  UISfx/effect_ui_glow8_pfb glow sparkle size=130 color=FF7B5F
  UISfx/effect_ui_light2_pfb sparkle size=260
  UISfx/effect_ui_Soul_Get_Hero_pfb gather size=640 color=C8A8FF
    burst ring delay=0.8 size=1.3

  # Guilds and wars
  UISfx/effect_ui_JT_fenglu_pfb sparkle size=200
  UISfx/effect_ui_JT_juanzeng1_pfb rise size=300 color=7FD68E
  UISfx/effect_ui_JT_juanzeng2_pfb rise ring size=320 color=8CC8FF
  UISfx/effect_ui_JT_juanzeng3_pfb rise burst size=360
  UISfx/effect_ui_JTcreate_pfb burst ring rays seconds=1.5 size=760
  UISfx/effect_ui_gz_win_pfb burst rays sparkle size=800
  UISfx/effect_ui_gz_tie_pfb ring glow size=640 color=8CC8FF
  UISfx/effect_ui_gz_lose_pfb dust smoke size=640 color=7C8078

  # The forge
  UISfx/effect_ui_forge_success_pfb flash sparks size=360 color=FF9A4A
  UISfx/effect_ui_forge_step2_pfb flash sparks ring size=440 color=FF9A4A
  UISfx/effect_ui_forge_step3_pfb burst fire seconds=0.6 size=500 color=FF9A4A
  UISfx/effect_ui_forge_step4_pfb burst ring size=640
  UISfx/effect_ui_forge_success_main_pfb burst rays sparkle size=760

  # A besieged city on the strategic map
  Map/Siege
    ring color=E0402A every=1.2
    glow color=FF5A30 size=0.7

  # Awards and new features
  Award/Rays rays size=1900 color=FFD26AA0
    sparkle size=0.3 at=-0.27,-0.03,0
    sparkle size=0.3 at=0.27,-0.03,0
  Award/Box burst size=360
  Feature/Rays rays sparkle burst size=860
  Feature/Arrive burst ring size=260
