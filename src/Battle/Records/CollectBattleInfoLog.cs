/*
 * Fills one BattleLog over the course of a battle. AddBattleStartOrEndLog writes snapshots of the
 * legions straight into it, while AddSkillExecuteLog only queues an entry for each action.
 * GetBattleLog turns the queued entries into log messages, so the skill list is complete only
 * after that call.
 */
using Hufu.Game.Core;
using Hufu.Game.State;
using NetMsg;

namespace Hufu.Battle;

/// <summary>
/// Collects the log that the server can use to check a won battle: the legions before and after the battle, and every skill action.
/// </summary>
public sealed class CollectBattleInfoLog
{
    private readonly BattleLog log = new();
    /// <summary>
    /// Holds references instead of finished messages, which keeps logging cheap during the fight.
    /// The ID, type and hero name are read only in GetBattleLog.
    /// </summary>
    private readonly List<(float Time, HeroSkillActionData Action, SoldierControllerBase Hero)> executed = new(1024);

    public BattleLog GetBattleLog()
    {
        log.Skills.AddRange(executed.Select(static entry => new LogSkillExecute
        {
            Time = entry.Time,
            Id = (uint)entry.Action.ID,
            Name = entry.Hero.HeroData!.BaseHeroData.HeroModel,
            Type = entry.Action.Type.ToString(),
        }));
        // The log object is kept between calls, so without this a second call would append the
        // same actions again.
        executed.Clear();
        return log;
    }

    internal void AddSkillExecuteLog(HeroSkillActionData action, SoldierControllerBase hero) =>
        executed.Add(((float)Engine.Time.RealNow, action, hero));

    /// <summary>
    /// Appends to the lists, so a second call for the same phase would duplicate the legions.
    /// </summary>
    internal void AddBattleStartOrEndLog(LegionManager legions, BattleInfoCollector statistics, bool isBattleStart)
    {
        (isBattleStart ? log.MyLegionBattleStart : log.MyLegionBattleEnd).AddRange(legions.MyLegions.Select(LegionInitLog));
        (isBattleStart ? log.OpLegionBattleStart : log.OpLegionBattleEnd).AddRange(legions.OpponentLegions.Select(LegionInitLog));
        if (isBattleStart)
            return;
        // Damage is a running total, so it is logged only at the end.
        log.MyDemage.AddRange(legions.MyLegions.Select(DamageOf));
        log.OpDemage.AddRange(legions.OpponentLegions.Select(DamageOf));

        // Counts what is credited to the hero; damage credited to the legion's other soldiers
        // isn't included.
        LogDamage DamageOf(LegionControllerBase legion) =>
            new() { Hero = Util._T(legion.HeroData.BaseHeroData.Name1), Damage = statistics.GetTotalDamage(legion.Hero) };
    }

    /// <summary>
    /// The index comes from Select and is the legion's place in its side's list, starting at 0.
    /// Both sides therefore use the same numbers.
    /// </summary>
    private static LogLegion LegionInitLog(LegionControllerBase legion, int index)
    {
        var hero = legion.HeroData;
        var attack = hero.GetCurrentFourPropertiesOfBuff(FourPropertiesType.TYPE_ATTACK);
        var tacticsAttack = hero.GetCurrentFourPropertiesOfBuff(FourPropertiesType.TYPE_TACTICS_ATTACK);
        // The casts to uint drop fractions: a factor of 1.25 and an attack of 90 give 112.5,
        // logged as 112. Health is text in the invariant culture, such as 350.5/1000, so the
        // server's parsing doesn't depend on the player's locale.
        return new LogLegion
        {
            LegionId = (uint)index,
            HeroId = (uint)hero.BaseHeroData.ID,
            Uid = (ulong)hero.UID,
            Skill = { hero.HeroSkills.Select(static skill => new LogSkill { Id = (uint)skill.BaseSkillData.ID, Level = (uint)skill.SkillLevel }) },
            Hp = FormattableString.Invariant($"{legion.Hero.Hp:G7}/{legion.Hero.MaxHp:G7}"),
            Attack = (uint)attack,
            FinalAttack = (uint)(legion.GetAttackFactor(isHero: true, isTactics: false) * attack),
            TacticsAttack = (uint)tacticsAttack,
            FinalTacticsAttack = (uint)(legion.GetAttackFactor(isHero: true, isTactics: true) * tacticsAttack),
            Resist = (uint)hero.GetCurrentFourProperties(FourPropertiesType.TYPE_RESIST),
            TacticsResist = (uint)hero.GetCurrentFourProperties(FourPropertiesType.TYPE_TACTICS_RESIST),
            Level = (uint)hero.HeroLevel,
            Exp = (uint)hero.HeroExp,
            HeroStarLevel = (uint)hero.HeroStarLevel,
            Strength = (uint)hero.Strength,
            Leadership = (uint)hero.Leadership,
            Wisdom = (uint)hero.Wisdom,
            Charm = (uint)hero.Charm,
            Luck = (uint)hero.Luck,
        };
    }
}
