/*
 * Creates one buff template with the action and refills it on each execution. Duration and value
 * are evaluated once, before the loop, so they don't vary by target.
 */
namespace Hufu.Battle;

/// <summary>Adds a buff to legions.</summary>
internal sealed class ActionAddBuff(Fight fight, HeroSkillActionData data) : HeroSkillAction(fight, data)
{
    private readonly HeroSkillBuff? template = HeroSkillBuff.Create(data.BuffId, data.BuffClass, data.BuffEffectClass);

    protected override void Preload(HeroSkill skill, BattlePreloads preloads) => template?.PreloadEffects(preloads);

    protected override void Execute(HeroSkill skill)
    {
        if (template == null)
            return;
        template.Init(skill.Owner, Data.BuffDurationCell.Evaluate(Expr), Data.BuffAdditionValueCell.Evaluate(Expr));
        foreach (var target in Targets)
        {
            // Targets that fail the condition are skipped one by one.
            if (CheckCondition(target))
                target.Legion.AddBuff(template);
        }
    }
}
