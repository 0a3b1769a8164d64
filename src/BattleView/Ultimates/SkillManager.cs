using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>
/// Shows an ultimate skill. The screen turns black and shows the name of the skill. Then the skill's animation plays, and finally the fight is
/// visible again.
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

    /// <summary>Set this before you call <see cref="CastSkill"/>.</summary>
    public IUltimatePages Pages { get; set; }

    public bool IsCastingSkill { get; private set; }

    /// <summary>Prepares the animations of skills, given by their ids. Ignores ids of skills that have no animation.</summary>
    public void LoadSkill(IEnumerable<int> skills)
    {
        foreach (var skill in Skills.Where(skill => skills.Contains(skill.Id) && !loaded.ContainsKey(skill.Id)))
        {
            loaded[skill.Id] = skill;
            skill.Init(stage, SkillCamera, Fade);
        }
    }

    /// <summary>
    /// Shows a skill, and then lets it take effect. Call <see cref="LoadSkill"/> first, otherwise nothing happens. Also does nothing while another
    /// skill is being shown.
    /// </summary>
    public void CastSkill(int skillId)
    {
        if (IsCastingSkill || !loaded.TryGetValue(skillId, out current))
            return;
        IsCastingSkill = true;
        Pages.ShowFight(false);
        Pages.ShowBlack(ShowSkillName);
    }

    /// <summary>Skips the rest of the animation. The skill takes effect at once.</summary>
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
