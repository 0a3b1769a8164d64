using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;

namespace Hufu.Pages.Heroes;

/// <summary>
/// The presentation of a star-up: two cards become one, an awakening is proclaimed, the card turns into the risen hero, and his gains
/// come in. The motion is a clip, which calls this class when a piece has its turn.
/// </summary>
public sealed class StarUpSfx : Component
{
    public HeroListHero Hero1;
    public HeroListHero Hero2;

    /// <summary>The flourishes of the first and the second awakening.</summary>
    public Node SfxAboveJueXing;

    public Node SfxAboveWuShuang;
    public StarUpPreview PropertyInfoEffect;
    public SkillNote NewSkill;
    public Node CloseButton;
    public Node CloseTip;

    private LocalHeroData risen;

    /// <summary>The skill that he has learnt or bettered.</summary>
    private LocalHeroSkillData? skill;

    /// <summary>Is called when the player has seen enough.</summary>
    public Action? Closed { get; set; }

    /// <param name="card">The first of the heroes who were used up.</param>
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

    /// <summary>Ends it, once everything has been shown.</summary>
    public void TryClose()
    {
        if (!CloseTip.Active)
            return;
        Node.Active = false;
        Closed?.Invoke();
    }

    /// <summary>Called by the clips, as the next three are.</summary>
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

    /// <summary>Without one there is nothing more to wait for.</summary>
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
