namespace Hufu.Battle;

/// <summary>Makes the caster's legion dash to a point of the battlefield or, if the action names no point, to one of the targets.</summary>
internal sealed class ActionRush(Fight fight, HeroSkillActionData data) : HeroSkillAction(fight, data)
{
    protected override int TargetCount => Data.RushLocations.Length > 0 ? 0 : 1;

    protected override void Execute(HeroSkill skill)
    {
        if (Data.RushLocations.Length > 0)
            Fight.Legions.RushTo(skill.Owner.Legion, Fight.Random.Pick(Data.RushLocations), Data.RushSpeedFactor, Data.EffectName);
        else if (DrawLegion() is { } target)
            Fight.Legions.RushAround(skill.Owner.Legion, target, Data.RushRange, Data.RushSpeedFactor, Data.EffectName);
    }
}
