namespace Hufu.Battle;

/// <summary>Gives heroes action points, or takes them away.</summary>
internal sealed class ActionAp(Fight fight, HeroSkillActionData data) : ActionWithValue(fight, data)
{
    protected override bool TakesFighters => true;

    protected override void Apply(HeroSkill skill, ISkillTarget target, float value) =>
        target.Fighter.Ap += Data.Type == SkillActionType.ADD_AP ? value : -value;
}
