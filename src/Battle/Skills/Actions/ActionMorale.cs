namespace Hufu.Battle;

/// <summary>Raises or lowers the morale of legions.</summary>
internal sealed class ActionMorale(Fight fight, HeroSkillActionData data) : ActionWithValue(fight, data)
{
    protected override void Apply(HeroSkill skill, ISkillTarget target, float value) =>
        target.Legion.Morale += Data.Type == SkillActionType.ADD_MORALE ? value : -value;
}
