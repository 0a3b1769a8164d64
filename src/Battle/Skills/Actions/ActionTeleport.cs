namespace Hufu.Battle;

/// <summary>Teleports the caster's legion to a point of the battlefield or near one of the targets.</summary>
internal sealed class ActionTeleport(Fight fight, HeroSkillActionData data) : HeroSkillAction(fight, data)
{
    protected override int TargetCount => Data.Type == SkillActionType.TELEPORT_AROUND ? Targets.Count : 0;

    protected override void Execute(HeroSkill skill)
    {
        if (Data is { Type: SkillActionType.TELEPORT_AT, TeleportLocations.Length: > 0 })
            Fight.Legions.TeleportAt(skill.Owner.Legion, Fight.Random.Pick(Data.TeleportLocations), Data.Delay, Data.EffectName);
        else if (Data.Type == SkillActionType.TELEPORT_AROUND && DrawLegion() is { } target)
            Fight.Legions.TeleportAround(skill.Owner.Legion, target, Data.TeleportRange, Data.Delay, Data.EffectName);
    }
}
