namespace Hufu.Battle;

/// <summary>Ends the cooldowns of the targets' heroes.</summary>
internal sealed class ActionResetCd(Fight fight, HeroSkillActionData data) : HeroSkillAction(fight, data)
{
    protected override void Execute(HeroSkill skill)
    {
        foreach (var target in Targets)
        {
            var skills = target.Legion.Hero.ActiveHeroSkills;
            for (var i = 0; i < skills.Count; i++)
                skills[i].ResetCd();
        }
    }
}
