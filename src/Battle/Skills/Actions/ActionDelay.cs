namespace Hufu.Battle;

/// <summary>
/// Starts another action of a skill after a delay. If the skill targets several legions, the other action starts once for each legion.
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
