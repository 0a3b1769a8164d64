/*
 * Takes fights through placement, battle, pause and result, and checks what each phase allows and
 * leaves behind. Prepare leaves a fight before its beginning, so that places, routes and orders
 * can still be changed, while Start begins it and runs one step. Time then passes only through
 * steps, so tests that kill heroes take a step before they read the outcome.
 */
using System.Globalization;

namespace Hufu.Battle.Tests;

/// <summary>Tests the course of a fight, from placing the legions to the result and its log.</summary>
public sealed class CourseTests : FightTest
{
    [Fact]
    public void A_legion_dropped_on_another_changes_places_with_it()
    {
        Prepare([Footman(), Footman()], [Footman()]);
        Fight.Placement.Drag(0, Fight.Field.OwnPlaces[1] + Vector3.UnitX);
        // The legion was dragged to a point one unit beside the second place, so the nearest place
        // has index 1 and the two legions swap.
        Fight.Placement.Drop(0, Fight.Placement.FindNearestPosition(Own[0].Position));
        Assert.Equal([1, 0], Fight.Placement.MyLegionsPositionIndex);

        // The fight begins while the player is still dragging a legion.
        Fight.Placement.Drag(1, new Vector3(0, 0, 0));
        Fight.BeginBattle();
        // The legion that is still being dragged goes back to its place, and its soldiers with it.
        Assert.Equal([Fight.Field.OwnPlaces[1], Fight.Field.OwnPlaces[0]], Own.Select(legion => legion.Position));
        Assert.All(Own[1].Soldiers, man => Assert.InRange(Vector3.Distance(man.Position, Own[1].Position), 0, 35));
    }

    [Fact]
    public void A_march_passes_an_enemy_whom_a_patrol_attacks()
    {
        foreach (var order in new[] { LEGION_STATE_MARCH, LEGION_STATE_PATROL })
        {
            Prepare([Footman()], [Footman()]);
            var goal = Enemy[0].Position + new Vector3(60, 0, -30);
            Own[0].SetWayPointList([Own[0].Position, goal]);
            Own[0].State = order;
            // Chaos, which is buff 6, holds the enemy in place, so that only the order decides
            // whether they meet.
            Buff(Enemy[0], 6, seconds: -1);
            Fight.BeginBattle();
            Until(() => Own[0].State != order);
            // A march keeps its state until the goal is reached, while a patrol leaves it earlier,
            // at the enemy.
            Assert.Equal(order == LEGION_STATE_MARCH, Vector3.Distance(Own[0].Position, goal) < 15);
        }
    }

    /// <summary>
    /// A legion charges to the place where the enemy stood when the battle began. If the enemy has left this place, the legion can run past them. It
    /// must then turn back and attack.
    /// </summary>
    [Fact]
    public void Whoever_passes_the_enemy_in_a_charge_comes_back_for_him()
    {
        var fight = Begin(Armies.Setup([Plain(SOLDIER_CROSSBOWMAN), Footman()], [Footman(), Footman()], field: "BattleRiver") with { Positions = [2, 1] });
        var footmen = fight.Legions.MyLegions[1];
        var start = fight.Legions.OpponentLegions[0].Position;
        var nearest = float.MaxValue;
        // Pass and Until step the fight of the base class, not this one, so the loop steps it
        // itself.
        while (!footmen.HasContactEnemy && fight.Time < 60)
        {
            fight.Step();
            nearest = MathF.Min(nearest, Vector3.Distance(start, footmen.Position));
        }

        Assert.InRange(nearest, 0, 15);
        // A legion that doesn't turn back runs into the limit of 60 seconds and fails here.
        Assert.InRange(fight.Time, 15, 40);
    }

    [Fact]
    public void A_pause_stops_everything_but_the_life_of_a_summon()
    {
        Start([Footman(1020)], [Plain(SOLDIER_ARCHER)]);
        Cast(Own[0]);
        Until(() => Own.Count == 2 && Fight.Projectiles.Count > 0);
        Fight.State = GAME_STATE_PAUSE;
        var before = Picture();
        // Pass counts steps, not the fight's clock, so it also works during a pause.
        Pass(1);
        Assert.Equal(before, Picture());
        Pass(11);
        Assert.False(Own[1].IsAlive);

        string Picture() => $"{Fight.Time} {Own[0].Hero.Ap} {Own[0].Hero.Position} {Own[0].SoldiersHealth} {Fight.Projectiles[0].Position}";
    }

    [Fact]
    public void When_both_camps_fall_at_once_it_is_lost_and_that_is_final()
    {
        Start([Footman()], [Footman()]);
        Kill(Enemy[0].Hero);
        Kill(Own[0].Hero);
        Fight.Step();
        Fight.State = GAME_STATE_PAUSE;
        Fight.BeginBattle();
        // Retreat is only tried if Skip returns false, so both must refuse.
        Assert.False(Fight.Skip() || Fight.Retreat());
        Assert.Equal((GAME_STATE_RESULT, false, false), (Fight.State, Fight.IsWin, Fight.IsRetreat));
    }

    [Fact]
    public void A_battle_without_opponents_is_won()
    {
        Start([Footman()], []);
        Assert.Equal((GAME_STATE_RESULT, true), (Fight.State, Fight.IsWin));
        Pass(1);
        Assert.Equal(NormalAnimationType.READY, Own[0].Hero.Animation.Type);
    }

    [Fact]
    public void A_battle_is_lost_when_only_a_summoned_legion_is_left()
    {
        Start([Footman(1020)], [Footman()]);
        Cast(Own[0]);
        Until(() => Own.Count == 2);
        Hurt(Enemy[0].Soldiers[1], 1e6f, Own[0].Hero);
        Kill(Own[0].Hero);
        Fight.Step();
        Fight.Finish();
        // The second call must not add the legions to the log again.
        Fight.Finish();

        var log = Fight.Log.GetBattleLog();
        Assert.Equal((GAME_STATE_RESULT, false, 1), (Fight.State, Fight.IsWin, Own.Count));
        // The summoned legion is listed only at the end.
        Assert.Equal((1, 2), (log.MyLegionBattleStart.Count, log.MyLegionBattleEnd.Count));
        // The blow of a million counts only as the health of the one soldier it killed.
        Assert.Equal(Enemy[0].MaxSoldiersHealth / 35, log.MyDemage[0].Damage);
        Assert.Equal("0/" + Own[0].Hero.MaxHp.ToString(CultureInfo.InvariantCulture), log.MyLegionBattleEnd[0].Hp);
        Assert.Equal(("SUMMON_AROUND", "HeroSpear"), (Assert.Single(log.Skills).Type, log.Skills[0].Name));
    }

    [Fact]
    public void The_damage_of_an_ultimate_hits_soldiers_before_their_hero()
    {
        var weak = Footman();
        weak.SoldierLostHp = 0.99f;
        Start([Footman()], [weak]);
        var soldiers = Enemy[0].SoldiersHealth;
        var hero = Enemy[0].Hero.Hp;
        Fight.ApplyUltimate(UltimateSkills.ThousandArrow);
        Assert.Equal(0, Enemy[0].SoldiersHealth);
        // The 3000 points of damage use up the soldiers' health first. If they have 100 left, the
        // hero loses 2900.
        Assert.Equal(Math.Max(0, hero + soldiers - 3000), Enemy[0].Hero.Hp, 0.1);

        // With this buff, the legion has more health than its normal maximum. Healing must then leave the health unchanged.
        Buff(Own[0], 34, value: 1);
        var before = Own[0].TotalHealth;
        Fight.ApplyUltimate(UltimateSkills.FabulousDancing);
        Assert.Equal(before, Own[0].TotalHealth);
    }
}
