namespace Hufu.Battle;

/// <summary>Holds the skill that a hero will cast next, until the hero can cast it.</summary>
public sealed class SkillQueue
{
    /// <summary>Number of a hero's skills that the player can choose from.</summary>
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

    /// <summary>
    /// Raised each time this queue makes the hero cast a skill. Handlers receive the skill. The event isn't raised for skills that the hero casts
    /// without the queue, such as passive skills.
    /// </summary>
    public event Action<HeroSkill>? OnCast;

    /// <summary>The hero's active skills in a fixed order.</summary>
    public IReadOnlyList<HeroSkill> HeroSkills => skills;

    /// <summary>Index of the skill that waits until the hero can cast it; -1 if none is waiting.</summary>
    public int SelectedSkillIdx { get; private set; } = -1;

    /// <summary>Whether skills are chosen automatically. Changing this doesn't affect a skill that is already waiting.</summary>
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

    /// <summary>Returns whether a skill would be cast at once if the player chose it now. Otherwise it would wait.</summary>
    public bool IsCastAtOnce(HeroSkill skill) => !AutoSkillEnabled && skill.CanCast;

    /// <summary>
    /// Casts the skill that the player has chosen, or lets it wait until it is ready. Only one skill can wait: a new one replaces it. Returns true if
    /// the skill was cast at once.
    /// </summary>
    /// <param name="index">Index of the skill in <see cref="HeroSkills"/>.</param>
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

    /// <summary>
    /// Casts the waiting skill if its cooldown is over, the hero has enough action points, the skill's condition in the design tables is met, and the
    /// hero isn't casting another skill. The skill is cast even if the hero is silenced or in chaos.
    /// </summary>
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

    /// <summary>Alternates between the first skill and the second one. Starts with the first.</summary>
    private void AutoSelectNextSkill() => SelectedSkillIdx = Math.Min(SelectedSkillIdx == 0 ? 1 : 0, skills.Length - 1);
}
