namespace Hufu.Battle;

/// <summary>
/// Revives soldiers in the legions of the skill's targets. A formula from the skill's data gives the total health of the revived soldiers, separately
/// for each legion.
/// </summary>
internal sealed class ActionRelive(Fight fight, HeroSkillActionData data) : HeroSkillAction(fight, data)
{
    protected override void Execute(HeroSkill skill)
    {
        foreach (var target in Targets)
            target.Legion.Relive(Data.ValueCell.Evaluate(Expr.SetTarget(target.Fighter)));
    }
}
