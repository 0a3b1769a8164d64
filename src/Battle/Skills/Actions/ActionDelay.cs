namespace Hufu.Battle;

/// <summary>
/// Starts further actions of a skill after a delay. They start once for each legion that the skill targets, and get the legion's hero as their
/// target.
/// </summary>
internal sealed class ActionDelay : ActionWithValue
{
    private readonly HeroSkillAction? delayed;
    private readonly Action<BattleTimers.Errand> start;

    public ActionDelay(Fight fight, HeroSkillActionData data)
        : base(fight, data)
    {
        delayed = fight.Skills.CreateAction(data.DelayAction);
        start = errand => delayed?.StartExecute(errand.Skill!, errand.Target!.Fighter);
    }

    protected override void Preload(HeroSkill skill, BattlePreloads preloads) => delayed?.PreloadChain(skill, preloads);

    protected override void Apply(HeroSkill skill, ISkillTarget target, float value) =>
        Fight.Timers.Add(Data.Delay, start, new BattleTimers.Errand(skill, target));
}
