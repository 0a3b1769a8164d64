namespace Hufu.Battle;

/// <summary>Brings fallen soldiers back; the value is their health, reckoned for each legion.</summary>
internal sealed class ActionRelive(Fight fight, HeroSkillActionData data) : HeroSkillAction(fight, data)
{
    protected override void Execute(HeroSkill skill)
    {
        foreach (var target in Targets)
            target.Legion.Relive(Data.ValueCell.Evaluate(Expr.SetTarget(target.Fighter)));
    }
}
