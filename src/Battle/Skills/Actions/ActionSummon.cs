/*
 * Resolves an action row into one of three summon calls on the fight's legions. Preload registers
 * the summon order in advance, and Execute builds it again through OrderOf when the skill runs. A
 * row that calls a hero does nothing if it has no hero id, no locations or no living target,
 * depending on its type.
 */
namespace Hufu.Battle;

/// <summary>Summons a legion: at a point of the battlefield, near one of the targets, or as a copy of the caster's legion.</summary>
internal sealed class ActionSummon(Fight fight, HeroSkillActionData data) : HeroSkillAction(fight, data)
{
    protected override int TargetCount => Data.Type == SkillActionType.SUMMON_AROUND ? Targets.Count : 0;

    private bool CallsHero => Data.Type != SkillActionType.SUMMON_MIRROR && Data.SummonHeroId != 0;

    private float Duration => Data.SummonDurationCell.Evaluate(Expr);

    protected override void Preload(HeroSkill skill, BattlePreloads preloads)
    {
        Expr.Init(skill, targetCount: 0, prevTargetCount: 0);
        if (CallsHero)
            preloads.Summons.Add(OrderOf(skill));
    }

    protected override void Execute(HeroSkill skill)
    {
        // Replaces the counts that Run has just set. The formulas for level and duration thus see
        // zero counts, as the level formula does in Preload.
        Expr.Init(skill, targetCount: 0, prevTargetCount: 0);
        var legions = Fight.Legions;
        if (Data.Type == SkillActionType.SUMMON_MIRROR)
            legions.SummonLegionMirror(skill.Owner, Data.MirrorAttackFactor, Data.MirrorResistFactor, Data.Delay, Data.EffectName, Duration);
        else if (CallsHero && Data is { Type: SkillActionType.SUMMON_AT, SummonLocations.Length: > 0 })
            legions.SummonLegionAt(OrderOf(skill), Fight.Random.Pick(Data.SummonLocations), Data.Delay, Data.EffectName, Duration);
        else if (CallsHero && Data.Type == SkillActionType.SUMMON_AROUND && DrawLegion() is { } target)
            legions.SummonLegionAround(skill.Owner, OrderOf(skill), target, Data.SummonRange, Data.Delay, Data.EffectName, Duration);
    }

    private SummonOrder OrderOf(HeroSkill skill) =>
        new(skill.Owner.Legion.Camp, Data.SummonHeroId, Data.SummonHeroStar, (int)Data.SummonHeroLevelCell.Evaluate(Expr));
}
