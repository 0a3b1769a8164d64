using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>
/// Shows an ultimate skill: a black screen, the name of the skill, and its animation with a separate camera. Then it returns to the fight, which has
/// continued in the meantime.
/// </summary>
public sealed class SkillManager : Component
{
    private const float NameSeconds = 4.1f;
    private const float SkipAfter = 1;

    public Camera SkillCamera;
    public SkillBase[] Skills;
    public Node NameEffect;
    public Label NameLabel;

    private readonly Dictionary<int, SkillBase> loaded = [];
    private BattleStage stage;
    private SkillBase? current;

    /// <summary>The owner of the pages must set this before a skill is cast.</summary>
    public IUltimatePages Pages { get; set; }

    public bool IsCastingSkill { get; private set; }

    /// <summary>Creates the actors of the skills with these IDs. Unknown IDs are ignored.</summary>
    public void LoadSkill(IEnumerable<int> skills)
    {
        foreach (var skill in Skills.Where(skill => skills.Contains(skill.Id) && !loaded.ContainsKey(skill.Id)))
        {
            loaded[skill.Id] = skill;
            skill.Init(stage, SkillCamera, Fade);
        }
    }

    /// <summary>Shows a skill whose cost has already been paid. Does nothing if the skill wasn't loaded.</summary>
    public void CastSkill(int skillId)
    {
        if (IsCastingSkill || !loaded.TryGetValue(skillId, out current))
            return;
        IsCastingSkill = true;
        Pages.ShowFight(false);
        Pages.ShowBlack(ShowSkillName);
    }

    /// <summary>Skips the animation. The skill takes effect immediately.</summary>
    public void OnInterruptCurrentSkill()
    {
        if (!IsCastingSkill)
            return;
        current!.CancelAnimation();
        End();
    }

    internal void Init(BattleStage owner) => stage = owner;

    private void ShowSkillName()
    {
        NameLabel.Text = current!.Title;
        NameEffect.Active = true;
        Audio.Play("release_skill");
        Pages.HideBlack(atOnce: true);
        CallLater(NameSeconds, ShowSkill);
        CallLater(SkipAfter, ShowSkillSkip);
    }

    private void ShowSkillSkip() => Pages.ShowSkip(true);

    private void ShowSkill()
    {
        NameEffect.Active = false;
        Pages.ShowBlackImmediately();
        Pages.HideBlack(atOnce: false);
        current!.Begin(End);
    }

    private void Fade() => Pages.ShowBlack(() => Pages.HideBlack(atOnce: false));

    private void End()
    {
        CancelLater(ShowSkill);
        CancelLater(ShowSkillSkip);
        NameEffect.Active = false;
        IsCastingSkill = false;
        current!.ApplyFinalResult();
        Pages.ShowSkip(false);
        Pages.ShowFight(true);
    }
}
