namespace Hufu.Battle;

/// <summary>
/// Shows an effect at each target, at once or after a delay. If a target dies during the delay, the effect appears where the target stood at the
/// beginning of the delay.
/// </summary>
internal sealed class ActionEffect : HeroSkillAction
{
    private const float Height = 4;

    private readonly Action<BattleTimers.Errand> show;

    public ActionEffect(Fight fight, HeroSkillActionData data)
        : base(fight, data) => show = Show;

    protected override bool TakesFighters => true;

    protected override void Execute(HeroSkill skill)
    {
        foreach (var target in Targets)
        {
            var errand = new BattleTimers.Errand(skill, target.Fighter, target.Fighter.Position);
            if (Data.Delay > 0)
                Fight.Timers.Add(Data.Delay, show, errand);
            else
                Show(errand);
        }
    }

    private void Show(BattleTimers.Errand errand)
    {
        var position = errand.Target!.Fighter is { CanBeSelected: true } fighter ? fighter.Position : errand.Position;
        Fight.Listener.PlayEffect(Data.EffectName, position + Vector3.UnitY * Height, errand.Skill!.Owner.Forward, isSpare: false);
    }
}
