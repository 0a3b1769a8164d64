using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;

namespace Hufu.Pages.Heroes;

/// <summary>
/// The animation for a star-up. Two cards merge, an awakening is announced, the card turns into the upgraded hero, and the new values appear.
/// </summary>
/// <remarks>The movements are stored as clips. The clips call methods of this class at the right times.</remarks>
public sealed class StarUpSfx : Component
{
    public HeroListHero Hero1;
    public HeroListHero Hero2;

    /// <summary>The effect for the hero's first awakening. <see cref="SfxAboveWuShuang"/> is for the second one.</summary>
    public Node SfxAboveJueXing;

    public Node SfxAboveWuShuang;
    public StarUpPreview PropertyInfoEffect;
    public SkillNote NewSkill;
    public Node CloseButton;
    public Node CloseTip;

    private LocalHeroData risen;

    /// <summary>The skill that the hero has learned or improved through the star-up; null if there is none.</summary>
    private LocalHeroSkillData? skill;

    /// <summary>Called when the player has closed the animation.</summary>
    public Action? Closed { get; set; }

    /// <summary>Starts the animation.</summary>
    /// <param name="before">The hero before the star-up.</param>
    /// <param name="card">The first of the cards that were used up.</param>
    /// <param name="after">The hero after the star-up.</param>
    public void Init(LocalHeroData before, LocalHeroData card, LocalHeroData after)
    {
        CloseTip.Active = SfxAboveJueXing.Active = SfxAboveWuShuang.Active = PropertyInfoEffect.Node.Active = NewSkill.Node.Active = false;
        Hero1.InitHeroData(before);
        Hero2.InitHeroData(card);
        PropertyInfoEffect.Show(before, after);
        risen = after;
        skill = after.HeroSkills.FindLast(now => before.FindUnlockedSkill(now.BaseSkillData.ID) == null)
            ?? after.HeroSkills.Find(now => before.FindUnlockedSkill(now.BaseSkillData.ID)!.SkillLevel < now.SkillLevel);
        Node.Active = true;
        Node.GetOrAdd<ClipPlayer>().Play(after.Children.Count > before.Children.Count ? "star_up_awaken" : "star_up_step");
        Audio.Play(HeroSounds.StarUp);
    }

    /// <summary>Closes the animation. Does nothing until everything has been shown.</summary>
    public void TryClose()
    {
        if (!CloseTip.Active)
            return;
        Node.Active = false;
        Closed?.Invoke();
    }

    /// <summary>Announces the hero's awakening. The animation clip for an awakening calls this method at the right time.</summary>
    public void Proclaim()
    {
        if (risen.Children.Count > 2)
            return;
        var isFirst = risen.Children.Count == 1;
        (isFirst ? SfxAboveJueXing : SfxAboveWuShuang).Active = true;
        Audio.Play("HeroAwakens");
        HeroUISounds.Play(risen.BaseHeroData.Class, isFirst ? "STARTUP_AWAKEN" : "STARTUP_UNPARALLELED", is3D: false);
    }

    public void Rise()
    {
        Hero1.InitHeroData(risen);
        PropertyInfoEffect.Node.Active = true;
        Audio.Play(HeroSounds.LevelUp);
    }

    /// <summary>Shows the skill that the hero has learned or improved. If there is none, ends the animation.</summary>
    public void ShowSkill()
    {
        if (skill == null)
        {
            Finish();
            return;
        }

        var rage = skill.IsPassive ? "" : $"[DBBF6B]{Util._T("LOC_UI_ADVANCEPROPERTYINFO_ANGER")}[-]{skill.BaseSkillData.CastCost}";
        NewSkill.Show(skill.BaseSkillData, skill.SkillLevel, rage);
        NewSkill.Node.Active = true;
    }

    public void Finish() => CloseTip.Active = true;

    protected override void OnWake() => Events.Of(CloseButton).Click.Set(TryClose);
}
