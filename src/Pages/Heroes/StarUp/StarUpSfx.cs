using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;

namespace Hufu.Pages.Heroes;

/// <summary>
/// The presentation of a star-up: two cards become one, an awakening is proclaimed, the card turns into the risen hero, and his gains
/// come in. The motion is a clip; this class fills the pieces in time with it.
/// </summary>
public sealed class StarUpSfx : Component
{
    private const float FlourishTime = 3.5f;
    private const float StepTurns = 4.5f;
    private const float AwakeningTurns = 7;
    private const float StepEnds = 5.5f;
    private const float AwakeningEnds = 7.6f;
    private const float SkillFollows = 1;
    private const float SkillLasts = 2;

    public HeroListHero Hero1;
    public HeroListHero Hero2;

    /// <summary>The flourishes of the first and the second awakening.</summary>
    public Node SfxAboveJueXing;

    public Node SfxAboveWuShuang;
    public StarUpPreview PropertyInfoEffect;
    public SkillNote NewSkill;
    public Node CloseButton;
    public Node CloseTip;

    /// <summary>Is called when the player has seen enough.</summary>
    public Action? Closed { get; set; }

    /// <param name="card">The first of the heroes who were used up.</param>
    public void Init(LocalHeroData before, LocalHeroData card, LocalHeroData after)
    {
        CloseTip.Active = SfxAboveJueXing.Active = SfxAboveWuShuang.Active = PropertyInfoEffect.Node.Active = NewSkill.Node.Active = false;
        Hero1.InitHeroData(before);
        Hero2.InitHeroData(card);
        PropertyInfoEffect.Show(before, after);
        var skill = after.HeroSkills.FindLast(now => before.FindUnlockedSkill(now.BaseSkillData.ID) == null)
            ?? after.HeroSkills.Find(now => before.FindUnlockedSkill(now.BaseSkillData.ID)!.SkillLevel < now.SkillLevel);
        var awakens = after.Children.Count > before.Children.Count;
        var turns = awakens ? AwakeningTurns : StepTurns;

        Node.Active = true;
        Node.GetOrAdd<ClipPlayer>().Play(awakens ? "star_up_awaken" : "star_up_step");
        Audio.Play(HeroSounds.StarUp);
        if (awakens)
            At(FlourishTime, () => SetShowSpecially(after));
        At(turns, () => UpdateHero(after));
        if (skill != null)
            At(turns + SkillFollows, () => InitSkillInfo(skill));
        var end = awakens ? AwakeningEnds : StepEnds;
        At(end + (skill == null ? 0 : SkillLasts), () => CloseTip.Active = true);
    }

    /// <summary>Ends it, once everything has been shown.</summary>
    public void TryClose()
    {
        if (!CloseTip.Active)
            return;
        Node.Active = false;
        Closed?.Invoke();
    }

    protected override void OnWake() => Events.Of(CloseButton).Click.Set(TryClose);

    private void At(float seconds, Action step)
    {
        StartTask(Later());

        IEnumerator<Wait> Later()
        {
            yield return Wait.RealSeconds(seconds);
            step();
        }
    }

    private void SetShowSpecially(LocalHeroData hero)
    {
        if (hero.Children.Count > 2)
            return;
        var isFirst = hero.Children.Count == 1;
        (isFirst ? SfxAboveJueXing : SfxAboveWuShuang).Active = true;
        Audio.Play("HeroAwakens");
        HeroUISounds.Play(hero.BaseHeroData.Class, isFirst ? "STARTUP_AWAKEN" : "STARTUP_UNPARALLELED", is3D: false);
    }

    private void UpdateHero(LocalHeroData hero)
    {
        Hero1.InitHeroData(hero);
        PropertyInfoEffect.Node.Active = true;
        Audio.Play(HeroSounds.LevelUp);
    }

    private void InitSkillInfo(LocalHeroSkillData skill)
    {
        var rage = skill.IsPassive ? "" : $"[DBBF6B]{Util._T("LOC_UI_ADVANCEPROPERTYINFO_ANGER")}[-]{skill.BaseSkillData.CastCost}";
        NewSkill.Show(skill.BaseSkillData, skill.SkillLevel, rage);
        NewSkill.Node.Active = true;
    }
}
