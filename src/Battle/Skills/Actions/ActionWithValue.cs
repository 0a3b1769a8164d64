namespace Hufu.Battle;

/// <summary>An action that calculates a value once and applies it to every target that meets the action's condition.</summary>
internal abstract class ActionWithValue(Fight fight, HeroSkillActionData data) : HeroSkillAction(fight, data)
{
    protected sealed override void Execute(HeroSkill skill)
    {
        var value = Data.ValueCell.Evaluate(Expr);
        foreach (var target in Targets)
        {
            if (CheckCondition(target))
                Apply(skill, target, value);
        }
    }

    protected abstract void Apply(HeroSkill skill, ISkillTarget target, float value);
}
