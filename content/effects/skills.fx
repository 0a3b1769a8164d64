# Effects of training and learning skills. Pages use their lengths to time what follows.
effects
  UISfx/effect_ui_levelup_skill_pfb rise ring size=220
  UISfx/effect_ui_levelup_skill2_pfb burst ring rise size=620 length=1.4
    layout
      label 320x160 font=title fontSize=120 gilded outline=5 : ClipPlayer playOnShow=skill_word
  UISfx/effect_ui_jinengxidepart1_pfb gather size=420 color=8CC8FF length=2
    burst ring size=1.2 delay=1
  UISfx/effect_ui_jinengxidepart2_pfb burst ring size=900 color=8CC8FF length=1.5
    layout
      node : ClipPlayer playOnShow=skill_word
        sprite 620x130 spriteName=Plaque
        label 540x110 display festive fontSize=68 gilded outline=4 @LOC_SKILL_LEARNT
  UISfx/effect_ui_SkillBall1_pfb gather size=240 color=8CC8FF
  UISfx/effect_ui_SkillBall1s_pfb gather size=340 color=7FD68E length=3.5
  UISfx/effect_ui_SkillBall2_pfb flash ring size=220 color=8CC8FF
  UISfx/effect_ui_SkillBall3_pfb burst rise size=360
  UISfx/effect_ui_SkillBall_baoji_pfb burst slash size=520 color=FF7B5F length=1.4
    layout
      label 560x130 display festive color=FFB070 outline=5 @LOC_SKILL_CRIT : ClipPlayer playOnShow=skill_word
  UISfx/effect_ui_SkillBall_dunwu_pfb burst ring rise size=560 color=C8A8FF length=1.4
    layout
      label 560x130 display festive color=E4D0F8 outline=5 @LOC_SKILL_INSIGHT : ClipPlayer playOnShow=skill_word
