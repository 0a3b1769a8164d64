namespace Hufu.Battle;

/// <summary>Ends the skill cooldowns of the heroes of the target legions.</summary>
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
