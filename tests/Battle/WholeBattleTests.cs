using Hufu.Game.State;
using Hufu.Tests.Shared;
using Shareproto;

namespace Hufu.Battle.Tests;

/// <summary>Plays battles from beginning to end.</summary>
public sealed class WholeBattleTests : FightTest
{
    /// <summary>
    /// Checks that defenders in the arena start where the player has placed them on the formation page. The page numbers the places row by row,
    /// beginning with the front row. Each row is numbered from the defenders' left to their right. Every battlefield must list its places for
    /// defenders in the same order.
    /// </summary>
    [Fact]
    public void Defenders_stand_on_every_field_as_on_the_page_of_their_places() =>
        Assert.All(BattleSceneBattleSceneTable.Instance.filter(_ => true).Select(row => Armies.Field(row.Name).EnemyPlaces), static places =>
            Assert.Equal(Enumerable.Range(0, 15), Enumerable.Range(0, places.Count).OrderBy(cell => places[cell].X).ThenBy(cell => places[cell].Z)));

    /// <summary>Set HUFU_BATTLES=1000 before a release to play that many battles.</summary>
    [Fact]
    public void Random_battles_all_end_and_keep_every_fighter_in_a_valid_state()
    {
        var count = int.Parse(Environment.GetEnvironmentVariable("HUFU_BATTLES") ?? "120");
        var fields = BattleSceneBattleSceneTable.Instance.filter(_ => true);
        var skills = HeroSkillSkillTable.Instance.filter(skill => skill.IsBattleSkill);
        var lengths = new List<float>();
        var cast = new HashSet<int>();
        for (var seed = 0; seed < count; seed++)
        {
            var random = new Random(seed);
            var size = random.Next(1, 6);
            var fight = Begin(Armies.Setup(Camp(), Camp(), seed, fields[seed % fields.Count].Name));
            Play(fight, () => CheckFighters(fight, seed));
            Assert.True(fight.State == GAME_STATE_RESULT, $"Battle {seed} doesn't end.");
            Assert.Empty(Errors);
            cast.UnionWith(fight.Statistics.GetSkillCastRecords().Select(record => record.Skill.Id));
            if (size >= 3)
                lengths.Add(fight.Time);

            LocalHeroData[] Camp()
            {
                var team = Team(random, size, level: 30);
                foreach (var hero in team)
                {
                    // Each hero gets up to two extra skills, chosen at random. Skill 1070 (Riposte) is left out, because heroes never learn it. They
                    // only have it while a buff lends it to them.
                    var more = skills.OrderBy(_ => random.Next()).Where(skill => skill.ID != 1070 && hero.FindUnlockedSkill(skill.ID) == null);
                    hero.HeroSkills.AddRange([.. more.Take(seed % 3).Select(skill => hero.GenerateHeroSkill(skill.ID, random.Next(1, 11))!)]);
                }

                return team;
            }
        }

        lengths.Sort();
        TestContext.Current.SendDiagnosticMessage($"{count} battles; seconds: {lengths[0]:F0}, {lengths[lengths.Count / 10]:F0}, "
            + $"{lengths[lengths.Count / 2]:F0}, {lengths[^(lengths.Count / 10)]:F0}, {lengths[^1]:F0}; {cast.Count} of {skills.Count} skills cast");
        Assert.InRange(lengths[lengths.Count / 2], 40, 120);
        Assert.True(cast.Count > skills.Count * 0.9);
    }

    [Fact]
    public void The_same_seed_gives_the_same_battle_however_long_the_player_waits_before_it()
    {
        Assert.Equal(Outcome(seed: 5, waits: 0), Outcome(seed: 5, waits: 77));
        Assert.NotEqual(Outcome(seed: 5, waits: 0), Outcome(seed: 6, waits: 0));

        static string Outcome(int seed, int waits)
        {
            var random = new Random(3);
            var fight = new Fight(Armies.Setup(Team(random, 5, 30), Team(random, 5, 30), seed)) { State = GAME_STATE_FORMATION };
            for (var i = 0; i < waits; i++)
                fight.Step();
            fight.AutoSeek();
            fight.BeginBattle();
            return string.Join(' ', Play(fight).Fighters.Select(fighter => $"{fighter.Hp:R} {(fighter.IsAlive ? fighter.Position : default)}"));
        }
    }

    [Fact]
    public void Each_kind_beats_those_that_it_counters()
    {
        const int Bouts = 10;
        var factors = new DamageFactors();
        var kinds = Enumerable.Range(0, (int)NUM).Cast<SoldierType>().ToArray();
        foreach (var kind in kinds)
        {
            var countered = kinds.Where(other => factors.GetDamageFactor(kind, other) > factors.GetDamageFactor(other, kind)).ToArray();
            Assert.NotEmpty(countered);
            foreach (var other in countered)
            {
                var wins = Enumerable.Range(0, Bouts).Count(seed => Wins([Plain(kind)], [Plain(other)], seed));
                Assert.True(wins >= 7, $"{kind} beats {other} only {wins} times of {Bouts}.");
            }
        }
    }

    [Fact]
    public void The_stronger_team_mostly_wins() => Assert.InRange(
        Enumerable.Range(0, 20).Count(seed => new Random(seed) is var random && Wins(Team(random, 3, 36), Team(random, 3, 20), seed)), 16, 20);

    [Fact]
    public void Legions_find_each_other_around_a_wall()
    {
        float[][] wall = [[-6, -140], [6, -140], [6, 80], [-6, 80]];
        var field = new Battlefield(new BattlefieldData([460, 280], [1, 0], [[-32, 0]], [[32, 0]], [wall], []));
        var fight = Begin(new FightSetup(Armies.Content, field, Seed: 1) { Heroes = [Footman()], Opponents = [Footman()] });
        Play(fight, () => Assert.DoesNotContain(fight.Fighters, man => man is { CanBeSelected: true, Position: { X: > -6 and < 6, Z: < 80 } }));
        Assert.Equal(GAME_STATE_RESULT, fight.State);
    }

    [Fact]
    public void Every_enemy_team_of_the_tables_can_fight()
    {
        foreach (var team in EnemyTeamTable.Instance)
        {
            var heroes = EnemyTeamTable.Instance.getEnemyDataById(team.ID);
            Assert.Distinct(heroes.Select(static hero => hero.BaseHeroData!.PaintID));
            int[][] skills = [team.Skill1, team.Skill2, team.Skill3, team.Skill4, team.Skill5];
            foreach (var (hero, own) in heroes.Zip(skills))
                hero.HeroSkills.AddRange(own.Select(id => hero.GenerateHeroSkill(id, 1)!));
            Prepare([Footman()], [.. heroes]);
            Assert.All(Enemy, legion => Assert.True(legion.Hero.Hp > 0 && legion.SoldiersHealth > 0, $"Team {team.ID} has no strength."));
            Assert.All(Fight.Preloads.Projectiles.Keys, name => Assert.Contains(name, Armies.Content.Figures.Projectiles));
        }

        Assert.Empty(Errors);
    }

    /// <summary>
    /// Fights 60 battles against enemies with random attributes. The environment variable HUFU_BATTLES can set a different number of battles.
    /// </summary>
    [Fact]
    public void Whatever_a_server_calls_an_enemy_can_be_fought()
    {
        var bodies = new HostileBodies(new Random(1));
        foreach (var row in EnemyEnemyTable.Instance.filter(static row => row.ID % 7 == 0))
            bodies.Learn(new BattleEnemy { Id = (uint)row.ID, Level = 20, Strength = 80, Leadership = 80, Skill = { 1001, 1005, 1012 }, SkillLevel = { 1, 2, 3 } });
        for (var seed = 0; seed < int.Parse(Environment.GetEnvironmentVariable("HUFU_BATTLES") ?? "60"); seed++)
        {
            var enemies = Enumerable.Range(0, 1 + seed % 5).Select(_ => (BattleEnemy)bodies.Make(BattleEnemy.Descriptor)).ToArray();
            try
            {
                var fight = Begin(Armies.Setup([Footman(1001), Plain(SOLDIER_ARCHER)], Array.ConvertAll(enemies, HeroOf), seed));
                for (var i = 0; i < 900; i++)
                    fight.Step();

                // With random attributes it can happen that neither side can hurt the other. The player must still be able to retreat.
                Assert.True(fight.Retreat() || fight.State == GAME_STATE_RESULT);
                fight.Finish();
            }
            catch (Exception fault)
            {
                Assert.Fail($"Battle {seed} against {string.Join<BattleEnemy>('\n', enemies)}\n{fault}");
            }
        }

        static LocalHeroData HeroOf(BattleEnemy enemy)
        {
            var hero = new LocalHeroData();
            hero.InitFromBattleEnemy(enemy);
            return hero;
        }
    }

    /// <summary>Returns whether the first team wins. With odd seeds the two teams swap sides, so that no team profits from its side.</summary>
    private static bool Wins(LocalHeroData[] first, LocalHeroData[] second, int seed) =>
        seed % 2 == 0 ? Play(Begin(Armies.Setup(first, second, seed))).IsWin : !Play(Begin(Armies.Setup(second, first, seed))).IsWin;

    private static void CheckFighters(Fight fight, int seed)
    {
        for (var i = 0; i < fight.Fighters.Count; i++)
        {
            var fighter = fight.Fighters[i];
            var hasStrayed = fighter is { IsAlive: true, IsVisible: true } && !fight.Field.IsInBattleField(fighter.Position);
            if (hasStrayed || !(fighter.Hp >= 0 && fighter.Hp <= fighter.MaxHp))
                Assert.Fail($"Battle {seed} at {fight.Time}: {fighter.Hp} of {fighter.MaxHp} at {fighter.Position}, {fighter.Legion.State}");
        }
    }
}
