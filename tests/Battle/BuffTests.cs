/*
 * Lets two legions of plain footmen fight two others and checks what buffs do to the first one.
 * The constructor starts the fight, and xUnit creates a new object for each test, so no buff
 * carries over. A test adds buffs, moves the fight on in steps with Pass or Until, and then reads
 * the legion's values.
 */
namespace Hufu.Battle.Tests;

/// <summary>Tests the effects that buffs have on a legion, and that an effect ends with its buff.</summary>
public sealed class BuffTests : FightTest
{
    /// <summary>
    /// A buff's kind is its id unless a test passes another one. Kind 99 lets two buffs exist side
    /// by side, since a buff replaces one of the same kind.
    /// </summary>
    private const int Attack = 1, Burn = 4, Poison = 5, Chaos = 6, Silence = 7, Taunt = 8, Panic = 18, Riposte = 28, Wisdom = 33, Health = 34, Cornered = 43;

    public BuffTests() => Start([Footman(), Footman()], [Footman(), Footman()]);

    private LegionControllerBase Legion => Own[0];

    private float AttackFactor => Legion.GetAttackFactor(isHero: false, isTactics: false);

    [Fact]
    public void A_new_buff_replaces_the_one_of_the_same_class()
    {
        Buff(Legion, Attack, 0.5f);
        Buff(Legion, Attack, -0.5f, seconds: 1);
        Buff(Legion, Wisdom, 5.9f, seconds: 1);
        // A value of -0.5 divides by 1.5 instead of halving, and 80 + 5.9 is cut to 85.
        Assert.Equal((1 / 1.5f, 85, 2), (AttackFactor, Legion.HeroData.Wisdom, Legion.GetBuffCount()));
        Pass(1.1f);
        Assert.Equal((1, 80, 0), (AttackFactor, Legion.HeroData.Wisdom, Legion.GetBuffCount()));
    }

    [Fact]
    public void A_status_lasts_as_long_as_any_buff_gives_it()
    {
        Buff(Legion, Silence, seconds: 1);
        Buff(Legion, Silence, seconds: 2, kind: 99);
        Pass(1.5f);
        Assert.True(Legion.CheckBuffStatus(LegionBuffStatus.SILENT));
        Pass(0.6f);
        Assert.False(Legion.CheckBuffStatus(LegionBuffStatus.SILENT));
    }

    [Fact]
    public void A_health_factor_below_minus_one_is_refused_and_full_health_returns_when_buffs_end()
    {
        var full = Legion.Hero.MaxHp;
        Buff(Legion, Health, -1.5f, seconds: 2);
        Assert.Equal(["Hero Hp Factor reduce under -1!"], Errors);
        Buff(Legion, Health, 1, seconds: 3, kind: 99);
        // The refused buff still counts in the sum: 1 - 1.5 + 1 = 0.5 of full health.
        Assert.Equal(full / 2, Legion.Hero.MaxHp);
        Pass(3.1f);
        Assert.Equal(full, Legion.Hero.MaxHp);
    }

    [Fact]
    public void Fire_burns_at_once_and_at_each_interval_and_effects_take_turns()
    {
        Buff(Legion, Burn, 10, seconds: 4.1f, Enemy[0]);
        Pass(4.2f);
        Assert.Equal(Legion.Hero.MaxHp - 30, Legion.Hero.Hp);
        // Three burns of 10, the first at once, hit the hero and each of 35 soldiers. The damage
        // counts for the hero who caused the buff.
        Assert.Equal(30 * 36, Fight.Statistics.GetTotalDamage(Enemy[0].Hero), 0.1);

        Buff(Legion, Burn);
        Buff(Legion, Poison);
        // Each call moves the fight on, so the effect is read after 1, 3, 5 and 7 seconds.
        Assert.Equal(["", "SfxBurning", "SfxPoisoned", "SfxBurning"], [Shown(1), Shown(2), Shown(2), Shown(2)]);

        string Shown(float seconds)
        {
            Pass(seconds);
            return Legion.ShownBuffEffect;
        }
    }

    [Fact]
    public void A_buff_that_depends_on_losses_grows_as_soldiers_fall()
    {
        Buff(Legion, Cornered, 0.1f);
        Assert.Equal(1, AttackFactor);
        while (Legion.Soldiers.Count > 16)
            Kill(Legion.Soldiers[^1]);
        Fight.Step();
        // 19 of the 35 soldiers have fallen, which counts as two steps of 0.1.
        Assert.Equal(1.2f, AttackFactor, 0.001);
    }

    [Fact]
    public void Chaos_holds_a_legion_and_panic_sends_it_home()
    {
        var home = Legion.Position;
        Pass(3);
        Buff(Legion, Chaos, seconds: 2);
        Pass(0.5f);
        var held = Legion.Position;
        Pass(1.4f);
        Assert.Equal((held, false), (Legion.Position, Legion.CanSetWaypoints));
        Buff(Legion, Panic, seconds: 5);
        Pass(4);
        Assert.InRange(Vector3.Distance(home, Legion.Position), 0, 15);
        Until(() => Legion.State == LEGION_STATE_BATTLE);
    }

    [Fact]
    public void A_taunt_draws_a_legion_until_the_taunter_falls()
    {
        Until(() => Legion.HasContactEnemy);
        var taunter = Enemy.Single(enemy => enemy != Legion.TargetLegion);
        Buff(Legion, Taunt, seconds: -1, source: taunter);
        Pass(2);
        Assert.All(Legion.Soldiers, man => Assert.Equal(taunter, man.Target?.Legion ?? taunter));
        Kill(taunter.Hero);
        Fight.Step();
        Assert.False(Legion.CheckBuffStatus(LegionBuffStatus.TAUNT));
    }

    [Fact]
    public void A_skill_that_a_buff_grants_ends_with_the_buff()
    {
        Buff(Legion, Riposte, value: 3, seconds: 1);
        Hurt(Enemy[0].Hero, 1, Own[1].Hero);
        Pass(1.1f);
        // Footmen have no skills of their own, so this cast comes from the buff, whose value
        // becomes the skill's level.
        Assert.Equal((1070, 3), (Assert.Single(Casts).Id, Casts[0].Level));
        Assert.Empty(Legion.Hero.PassiveHeroSkills);
    }
}
