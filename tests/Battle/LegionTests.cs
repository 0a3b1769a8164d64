/*
 * Stages small fights and checks how legions form up, take losses, rout, strike and shoot. Prepare
 * sets up a fight where the line-up alone matters. Start is used where time must run; Until then
 * waits for a condition and Pass lets a span go by. Results are read from Own, Enemy and Fight,
 * whose indices follow the order of the teams passed in. A legion's Soldiers list begins with its
 * hero while he lives, which is why some tests skip entry 0 or read entry 1.
 */
namespace Hufu.Battle.Tests;

/// <summary>Tests how legions line up, fight and die.</summary>
public sealed class LegionTests : FightTest
{
    [Theory]
    [InlineData(SOLDIER_INFANTRY, 0, 0, 14)]
    [InlineData(SOLDIER_INFANTRY, 16, -21, 21)]
    [InlineData(SOLDIER_INFANTRY, 26, 14, -14)]
    [InlineData(SOLDIER_ELEPHANT, 0, 0, -14)]
    [InlineData(SOLDIER_ELEPHANT, 3, 14, 14)]
    [InlineData(SOLDIER_CAVALRY, 11, 0, 15)]
    [InlineData(SOLDIER_CAVALRY, 0, 0, -9)]
    [InlineData(SOLDIER_CAVALRY, 19, -25, -15)]
    [InlineData(SOLDIER_ARCHER, 0, 0, -7.5)]
    [InlineData(SOLDIER_ARCHER, 31, -20, -7.5)]
    public void Soldiers_of_each_type_stand_at_the_places_of_their_formation(SoldierType type, int slot, float right, float ahead)
    {
        var kind = LegionKind.Of(type);
        var slots = new FormationShape.Slot[kind.MaxNumber];
        kind.Shape.Lay(kind, isIdle: true, slots);
        Assert.InRange(Vector2.Distance(new Vector2(right, ahead), slots[slot].Offset), 0, 0.001);
        // Equal counts mean that no two men share a place, which the sampled slots above can't
        // show.
        Assert.Equal(slots.Length, slots.DistinctBy(place => place.Offset).Count());
    }

    /// <summary>
    /// The count includes the hero: with all men lost (1), one fighter remains. At 0.49975 slightly
    /// more than half of the health is left, yet the count must be the same 11 as at exactly 0.5,
    /// so the tiny surplus adds no man.
    /// </summary>
    [Theory]
    [InlineData(SOLDIER_INFANTRY, 0.5f, 19)]
    [InlineData(SOLDIER_CAVALRY, 0.5f, 11)]
    [InlineData(SOLDIER_CAVALRY, 0.49975f, 11)]
    [InlineData(SOLDIER_ARCHER, 1, 1)]
    public void Losses_from_an_earlier_battle_leave_fewer_men(SoldierType kind, float lost, int fighters)
    {
        var hero = Plain(kind);
        hero.SoldierLostHp = lost;
        Prepare([hero], []);
        Assert.Equal(fighters, Own[0].Soldiers.Count);
        // At a loss of 1 this ratio must be 0 although the hero is still there, so SoldiersHealth
        // leaves him out.
        Assert.Equal(1 - lost, Own[0].SoldiersHealth / Own[0].MaxSoldiersHealth, 0.001);
    }

    [Fact]
    public void A_legion_whose_hero_came_dead_fights_to_its_last_man()
    {
        var dead = Footman();
        dead.HeroLostHp = 1;
        Start([Plain(SOLDIER_ELEPHANT)], [dead]);
        Assert.False(Enemy[0].Hero.IsVisible);
        Until(() => Enemy[0].HasContactEnemy);
        Assert.InRange(Vector3.Distance(Enemy[0].Position, Enemy[0].Soldiers[0].Position), 0, 1);
        Until(() => Fight.IsWin);
        Assert.Empty(Enemy[0].Soldiers);
    }

    [Fact]
    public void The_men_of_a_fallen_hero_rout_for_good()
    {
        Start([Footman()], [Footman(), Footman()]);
        var beaten = Enemy[0];
        var men = Enemy[0].Soldiers.Skip(1).ToArray();
        Buff(beaten, 18);
        // The teleport is still pending when the hero dies. Pass(1) below outlasts its delay of
        // 0.5, so neither it nor the order to patrol may undo the defeat.
        Fight.Legions.TeleportAt(beaten, location: 1, delay: 0.5f, effect: "");
        var skill = new SkillExpressionData(Own[0].Hero);
        Assert.False(skill.TargetHealthUnderPercentInSelfRound(isAlliance: 0, percent: 0.01f, radius: 10_000));
        Kill(beaten.Hero, Own[0].Hero);
        beaten.State = LEGION_STATE_PATROL;
        Pass(1);
        Assert.True(skill.TargetHealthUnderPercentInSelfRound(isAlliance: 0, percent: 0.01f, radius: 10_000));
        Assert.Equal((LEGION_STATE_DEFEATED, 0, 1000), (beaten.State, beaten.GetBuffCount(), Own[0].GetBuffId(0)));
        Assert.Equal((1.1f, 0.9f), (Own[0].Morale, Enemy[1].Morale));
        Assert.All(men, man => Assert.Equal("rune1", man.Animation.Name));
        Until(() => men.All(man => !man.IsVisible), within: 25);
    }

    [Theory]
    [InlineData(SOLDIER_ARCHER, true)]
    [InlineData(SOLDIER_CROSSBOWMAN, false)]
    public void Only_archers_back_away(SoldierType kind, bool backsAway)
    {
        Start([Plain(kind)], [Footman()]);
        Until(() => Own[0].HasContactEnemy);
        var before = Own[0].Soldiers.Average(man => man.Position.X);
        Pass(5);
        // Own legions face towards growing X, so a retreat lowers the average. It must drop by
        // more than 5 to count.
        Assert.Equal(backsAway, Own[0].Soldiers.Average(man => man.Position.X) < before - 5);
    }

    [Fact]
    public void Riders_throw_the_dead_who_then_land_and_fade()
    {
        Start([Plain(SOLDIER_CAVALRY)], [Plain(SOLDIER_SWORD_SHIELD)]);
        Until(() => Fight.Fighters.Any(man => man.Position.Y > 10));
        var thrown = Fight.Fighters.First(man => man.Position.Y > 10);
        Assert.Equal((false, Enemy[0]), (thrown.IsAlive, thrown.Legion));
        Until(() => thrown.Alpha < 1, within: 3);
        // The man must already lie on the ground when he begins to fade.
        Assert.Equal(0, thrown.Position.Y);
        Until(() => !thrown.IsVisible, within: 0.6f);
    }

    [Fact]
    public void An_elephant_hits_its_target_in_full_and_those_around_by_half()
    {
        // The gap in levels keeps the struck men alive. A man who died would leave Soldiers, and
        // his wound would be missing from the comparison.
        Start([Plain(SOLDIER_ELEPHANT, level: 1)], [Plain(SOLDIER_INFANTRY, level: 60)]);
        Until(() => Own[0].HasContactEnemy);
        var wounds = Enemy[0].Soldiers.Select(man => man.MaxHp - man.Hp).Where(wound => wound > 0).OrderDescending().ToArray();
        // Without this check the next assertion could pass on an empty list.
        Assert.True(wounds.Length > 2);
        Assert.All(wounds.Skip(1), wound => Assert.Equal(wounds[0] / 2, wound, 0.01));
    }

    [Fact]
    public void A_hero_fights_at_the_distance_of_his_men()
    {
        const int SwordsmanWithArchers = 19, SageWithInfantry = 30;
        Prepare([Hero(SwordsmanWithArchers, 20), Hero(SageWithInfantry, 20)], []);
        Assert.All(Own, legion => Assert.Equal(legion.Soldiers[1].Tuning.AttackRadius, legion.Hero.Tuning.AttackRadius));
    }

    [Fact]
    public void A_wounded_hero_passes_on_half_of_a_soldiers_blow()
    {
        Start([Footman()], [Footman()]);
        var hero = Own[0].Hero;
        var blow = new Blow(20, Enemy[0].Soldiers[1]) { CanApportion = true };
        hero.DoDamageToMe(blow);
        Assert.Equal(hero.MaxHp - 20, hero.Hp);
        // Together with the first 20, this leaves the hero under 40% of his health. The same blow
        // then costs him 10, and his soldiers bear the other 10.
        Hurt(hero, hero.MaxHp * 0.6f);
        var before = hero.Hp;
        hero.DoDamageToMe(blow);
        Assert.Equal(before - 10, hero.Hp, 0.01);
        Assert.Equal(Own[0].MaxSoldiersHealth - 10, Own[0].SoldiersHealth, 0.1);
    }

    [Fact]
    public void Damage_that_is_thrown_back_is_not_thrown_back_again()
    {
        Start([Footman()], [Footman()]);
        Buff(Own[0], 44, value: 1);
        Buff(Enemy[0], 44, value: 1);
        // With a value of 1 each side returns the whole damage: the enemy hero loses 100 and the
        // attacker gets 100 back. A second return would raise the enemy's loss to 200.
        Hurt(Enemy[0].Hero, 100, Own[0].Hero);
        Assert.All(Fight.Legions.All, legion => Assert.Equal(legion.Hero.MaxHp - 100, legion.Hero.Hp));
    }

    [Fact]
    public void Every_projectile_hits_its_target_and_is_reused()
    {
        Start([Footman()], [Footman()]);
        var shooter = Own[0].Hero;
        var hits = new Hits();
        foreach (var name in Armies.Content.Figures.Projectiles.Keys)
        {
            // The second target is the shooter itself, so the projectile has no distance to fly.
            foreach (var target in new[] { Enemy[0].Hero, shooter })
            {
                Fight.Shots.CreateProjectile(name)!.Shoot(shooter, target, hits);
                Assert.Single(Fight.Projectiles);
                for (var i = 0; i < 300; i++)
                    Fight.Shots.Update();
                Assert.Empty(Fight.Projectiles);
            }
        }

        // Each name was shot at two targets, so the totals are twice the hits of one shot: 1, 3, 1
        // and 0.
        Assert.Equal((2, 6, 2, 0), (hits.Of("ShootArrow"), hits.Of("ShootLuanShe"), hits.Of("ShootIceBall"), hits.Of("ShootArrowRain")));
        // Both ice ball entries must be the same object, which shows that the projectile was taken
        // up again for the second shot.
        Assert.Equal(2, hits.Where(shot => shot.Name == "ShootIceBall").Count(shot => shot == hits.First(first => first.Name == shot.Name)));
        Assert.Equal(["skill_ice", "skill_ice"], SoldierSounds);
    }

    [Fact]
    public void The_arrows_of_a_rain_legion_come_down_around_the_enemy_and_hurt_nobody()
    {
        Start([Plain(SOLDIER_ARROW_RAIN_ARCHER)], [Plain(SOLDIER_CROSSBOWMAN)]);
        Until(() => Fight.Projectiles.Count(shot => shot is { HasHit: true, Name: "ShootArrowRain" }) > 2);
        Assert.All(Fight.Projectiles.Where(shot => shot.HasHit && shot.Sender.Legion == Own[0]), shot =>
            Assert.Equal((0, true), (shot.Position.Y, Enemy[0].Soldiers.Exists(man => Vector3.Distance(man.Position, shot.Position) < 15))));
        Assert.Equal(Enemy[0].MaxSoldiersHealth, Enemy[0].SoldiersHealth, 0.1);
    }

    [Fact]
    public void The_sound_of_volleys_changes_with_the_number_of_shooters_without_flickering()
    {
        var level = -1;
        int[] shooters = [0, 3, 8, 15, 11, 6, 2, 1];
        // Each result is fed back as the current level. 15 shooters raise it to 2 and 11 still
        // hold it there; 2 shooters hold level 0, and 1 is too few.
        Assert.Equal([-1, 0, 1, 2, 2, 1, 0, -1], [.. shooters.Select(count => level = BattleSoundPlayer.ChooseLevel(level, count))]);
    }

    /// <summary>
    /// Records the shot at each hit, so a projectile that hits several times or is reused appears
    /// more than once.
    /// </summary>
    private sealed class Hits : List<ProjectileBase>, IHitReceiver
    {
        public void OnHitTarget(ProjectileBase shot, SoldierControllerBase target) => Add(shot);

        public int Of(string name) => this.Count(shot => shot.Name == name);
    }
}
