namespace Hufu.Battle;

/// <summary>Revives soldiers. The value is their total health. It is calculated for each legion separately.</summary>
internal sealed class ActionRelive(Fight fight, HeroSkillActionData data) : HeroSkillAction(fight, data)
{
    protected override void Execute(HeroSkill skill)
    {
        foreach (var target in Targets)
            target.Legion.Relive(Data.ValueCell.Evaluate(Expr.SetTarget(target.Fighter)));
    }
}
