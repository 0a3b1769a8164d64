namespace Hufu.Battle;

/// <summary>
/// The player's say in what one hero casts: a skill is cast at once if it can be, and else waits here until it is ready. With
/// automatic skills there is always one that waits.
/// </summary>
public sealed class SkillQueue
{
    /// <summary>So many of a hero's skills can be chosen.</summary>
    public const int MostSkills = 3;

    private const int StepsBetweenTries = 6;

    private readonly SoldierControllerBase hero;
    private readonly HeroSkill[] skills;
    private int steps;

    internal SkillQueue(SoldierControllerBase hero)
    {
        this.hero = hero;
        skills = [.. hero.ActiveHeroSkills.Take(MostSkills)];
    }

    /// <summary>One of the skills has been marked, by hand or out of the queue.</summary>
    public event Action<HeroSkill>? OnCast;

    /// <summary>His active skills in an order that stays.</summary>
    public IReadOnlyList<HeroSkill> HeroSkills => skills;

    /// <summary>The skill that waits; -1 for none.</summary>
    public int SelectedSkillIdx { get; private set; } = -1;

    /// <summary>Switching it on or off leaves a skill that waits where it is.</summary>
    public bool AutoSkillEnabled
    {
        get;
        set
        {
            field = value;
            if (value && SelectedSkillIdx < 0)
                AutoSelectNextSkill();
        }
    }

    /// <summary>What happens to one that is chosen now; else it waits.</summary>
    public bool IsCastAtOnce(HeroSkill skill) => !AutoSkillEnabled && skill.CanCast;

    /// <summary>The player has chosen a skill. True when it is cast now, false when it waits.</summary>
    public bool Release(int index)
    {
        var skill = skills[index];
        if (!IsCastAtOnce(skill))
        {
            SelectedSkillIdx = index;
            return false;
        }

        Cast(skill);
        return true;
    }

    /// <summary>A skill that waits is cast in silence and in chaos too.</summary>
    internal void Update()
    {
        if (++steps % StepsBetweenTries != 0 || SelectedSkillIdx < 0 || !hero.IsAlive || hero.IsSpecialAttack
            || Array.Exists(skills, static skill => skill.IsWaitingToBegin))
        {
            return;
        }

        var skill = skills[SelectedSkillIdx];
        if (!skill.IsReady() || !skill.CheckCondition())
            return;
        if (AutoSkillEnabled)
            AutoSelectNextSkill();
        else
            SelectedSkillIdx = -1;
        Cast(skill);
    }

    private void Cast(HeroSkill skill)
    {
        skill.MarkAsCast();
        OnCast?.Invoke(skill);
    }

    /// <summary>The first skill that isn't the one from before, or the only one.</summary>
    private void AutoSelectNextSkill() => SelectedSkillIdx = Math.Min(SelectedSkillIdx == 0 ? 1 : 0, skills.Length - 1);
}
