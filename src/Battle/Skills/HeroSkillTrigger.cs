using Hufu.Game.State;
using static Hufu.Tables.SkillTriggerType;

namespace Hufu.Battle;

/// <summary>Makes a hero cast a passive skill when a certain event happens, for example when an ally dies.</summary>
internal sealed class HeroSkillTrigger(HeroSkillTriggerData data, HeroSkill skill)
{
    private int triggeredCount;

    public SkillTriggerType Type => data.Type;

    private SoldierControllerBase Owner => skill.Owner;

    private LegionControllerBase Legion => Owner.Legion;

    /// <summary>Creates the trigger that casts a passive skill. Returns null for active skills, which have no row in the table of triggers.</summary>
    public static HeroSkillTrigger? Create(int id, HeroSkill skill) =>
        id != 0 && HeroSkillTriggerTable.Instance.find(row => row.ID == id) is { } row ? new HeroSkillTrigger(row, skill) : null;

    /// <summary>
    /// Casts the skill when its hero joins the fight, if the skill's conditions are met. For example, some skills require that the hero is the
    /// leader. Call this whenever legions join the fight.
    /// </summary>
    public void OnAttends(LegionManager legions)
    {
        var own = legions.Of(Legion.Camp);
        if (triggeredCount > 0 || !own.Contains(Legion))
            return;
        triggeredCount = 1;
        var present = CountPresent(own, data.MyAttendHeros) + CountPresent(legions.EnemiesOf(Legion.Camp), data.OpponentAttendHeros);
        if (present == data.MyAttendHeros.Length + data.OpponentAttendHeros.Length && (Type == ATTEND || own[0] == Legion == (Type == ATTEND_AS_LEADER)))
            skill.MarkAsCast();
    }

    public void OnHeroDead(SoldierControllerBase dead, SoldierControllerBase? attacker)
    {
        if (Type == KILL_HERO)
        {
            FireIf(attacker?.Legion == Legion);
        }
        else if (data.DeadHeros.Length + data.OpponentDeadHeros.Length == 0)
        {
            FireIf(dead == Owner);
        }
        else
        {
            var classes = dead.Legion.Camp == Legion.Camp ? data.DeadHeros : data.OpponentDeadHeros;
            FireIf(classes is [0] || classes.Contains(dead.HeroData!.BaseHeroData.Class));
        }
    }

    public void OnDamage(SoldierControllerBase fighter, SoldierControllerBase? attacker, float previousHp, DamageSource source)
    {
        if (Type == HERO_NORMAL_ATTACK)
        {
            FireIf(fighter.IsHero && attacker is { IsHero: true } && source == DamageSource.NORMAL);
        }
        else if (Type == HP_LESS_EQUAL && fighter == Owner)
        {
            FireOnCrossing(previousHp, Owner.Hp, data.Value * Owner.MaxHp);
        }
        else if (Type == SOLDIER_PERCENT_LESS_EQUAL && !fighter.IsHero && fighter.Legion == Legion)
        {
            var now = Legion.SoldiersHealth;
            FireOnCrossing(now - fighter.Hp + previousHp, now, data.Value * Legion.Property(FourPropertiesType.TYPE_SOLDIERS));
        }
    }

    public void OnSkillCast(LegionControllerBase caster) => FireIf(Concerns(caster));

    public void OnBuff(LegionControllerBase carrier, int effectClass) => FireIf(data.BuffClasses.Contains(effectClass) && Concerns(carrier));

    private static int CountPresent(List<LegionControllerBase> legions, int[] classes)
    {
        var count = 0;
        foreach (var legion in legions)
            count += classes.Contains(legion.HeroData.BaseHeroData.Class) ? 1 : 0;
        return count;
    }

    private bool Concerns(LegionControllerBase other) => Type switch
    {
        SELF_CAST_SKILL or SELF_BUFF_ADD or SELF_BUFF_REMOVE => other == Legion,
        ALLY_CAST_SKILL or ALLY_BUFF_ADD or ALLY_BUFF_REMOVE => other != Legion && other.Camp == Legion.Camp,
        OPPONENT_CAST_SKILL or OPPONENT_BUFF_ADD or OPPONENT_BUFF_REMOVE => other.Camp != Legion.Camp,
        _ => true,
    };

    private void FireOnCrossing(float before, float now, float line)
    {
        if (before > line && now <= line && !Legion.CheckBuffStatus(LegionBuffStatus.SILENT))
            FireIf(++triggeredCount <= data.CountLimit || data.CountLimit <= 0);
    }

    /// <summary>
    /// Makes the hero cast the skill if the event that triggers it has happened. Does nothing if the legion hasn't been summoned yet or can't cast
    /// skills (is silenced).
    /// </summary>
    private void FireIf(bool hasHappened)
    {
        if (hasHappened && Legion.Fight.Legions.All.Contains(Legion) && !Legion.CheckBuffStatus(LegionBuffStatus.SILENT))
            skill.MarkAsCast();
    }
}
