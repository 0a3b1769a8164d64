/*
 * Checks the finder methods of the design tables on small tables built in code. Most tests pass
 * rows to Fill and compare the found rows by ID or, where rows have no telling ID, by their
 * position through IndexOf. The test of pushed rows works on the shared Instance tables and on
 * ServerTable, because fresh tables don't see pushed rows. Dispose empties those shared tables so
 * that no row reaches another test.
 */
namespace Hufu.Tables.Tests;

/// <summary>Tests which rows are found in the design tables, for example if several rows match or if a value lies between two rows.</summary>
public sealed class FinderTests : IDisposable
{
    /// <summary>
    /// Both ServerTable instances are filled by the test of pushed rows. Rows left in them would
    /// turn up in later searches on the shared tables, so a test that pushes rows of another type
    /// needs its table cleared here too.
    /// </summary>
    public void Dispose()
    {
        TableBase.ClearInstances();
        ServerTable<AwardAwardData>.Instance.clear();
        ServerTable<FeastHeroData>.Instance.clear();
    }

    [Fact]
    public void The_first_row_of_a_key_wins_also_after_changes()
    {
        var table = Fill(new HeroHeroTable(), new HeroHeroData { ID = 1, Class = 5 }, new HeroHeroData { ID = 2, Class = 5 }, new HeroHeroData { ID = 1, Class = 6 });
        Assert.Same(table.row(0), table.findById(1));
        Assert.Null(table.findById(9));
        Assert.Equal([1, 2], table.findHeroBgClass(5).Select(row => row.ID));

        var replaced = new HeroHeroData { ID = 1 };
        // Both rows with ID 1 are replaced by the same object. findById was already used above, so
        // this also shows that a lookup doesn't hold on to rows from before the change.
        table.addOrReplace(row => row.ID == 1, replaced);
        Assert.Same(replaced, table.findById(1));
        // A null key finds nothing and doesn't throw.
        Assert.Null(new HeroAnimationTable().findByHeroModel(null));
    }

    [Fact]
    public void Pushed_rows_serve_the_client_where_its_files_have_none()
    {
        AwardAwardTable.Instance.add(new AwardAwardData { ID = 1, AwardDesc = "file" });
        FeastHeroTable.Instance.add(new FeastHeroData { GroupID = 3, HeroID = 1 });
        ServerTable<AwardAwardData>.Instance.add(new AwardAwardData { ID = 1, AwardDesc = "pushed" });
        ServerTable<AwardAwardData>.Instance.add(new AwardAwardData { ID = 2, AwardDesc = "pushed" });
        ServerTable<FeastHeroData>.Instance.add(new FeastHeroData { GroupID = 3, HeroID = 2 });

        // Where a key stands for one row, the row from the files wins, and a pushed row is used
        // just for an ID that the files lack.
        Assert.Equal("file", AwardAwardTable.Instance.findById(1)?.AwardDesc);
        Assert.Equal("pushed", AwardAwardTable.Instance.findById(2)?.AwardDesc);
        // Where a key stands for a group, both sources are joined, with the rows from the files
        // first. eachTable goes through them in the same order.
        Assert.Equal([1, 2], FeastHeroTable.Instance.findById(3).Select(row => row.HeroID));
        var seen = new List<int>();
        FeastHeroTable.Instance.eachTable(row => seen.Add(row.HeroID));
        Assert.Equal([1, 2], seen);
        // A table made with new has no access to the pushed rows, even though ID 2 was pushed
        // above.
        Assert.Null(new AwardAwardTable().findById(2));
    }

    [Theory]
    [InlineData(3, 5, 0, 3, 5)]
    [InlineData(3, 6, 0, 4, 0)]
    [InlineData(3, 9, 0, 4, 0)]
    [InlineData(4, 1, 1, null, null)]
    [InlineData(2, 6, 0, null, null)]
    public void The_step_after_the_last_promotion_is_the_evolution(int star, int starLevel, int awakenLevel, int? foundStar, int? foundLevel)
    {
        var table = new EvolveCostTable();
        for (var level = 1; level <= 5; level++)
            table.add(new EvolveCostData { Star = 3, PromotionLevel = level });
        table.add(new EvolveCostData { Star = 4, AwakenLevel = 1 });

        // Star 3 has levels 1 to 5. Level 5 finds its own row, while 6 and even 9 lead to the row
        // of star 4, whose PromotionLevel is 0. Star 2 has no rows and finds nothing, although
        // rows of star 3 exist.
        var found = table.findByStarAndStarLevel(star, starLevel, awakenLevel);
        Assert.Equal((foundStar, foundLevel), (found?.Star, found?.PromotionLevel));
    }

    [Fact]
    public void Bands_include_their_ends_as_each_table_has_it()
    {
        // Both ends of a round band belong to it: round 5 is in row 0 and round 6 in row 3. The
        // band of difficulty 2 overlaps but is ignored for difficulty 1, and the row with an empty
        // band is passed over without an error.
        var cycle = Fill(
            new CycleBattleCycleTable(),
            new CycleBattleCycleData { Difficulty = 1, Round = [1, 5] },
            new CycleBattleCycleData { Difficulty = 2, Round = [1, 8] },
            new CycleBattleCycleData { Difficulty = 1, Round = [] },
            new CycleBattleCycleData { Difficulty = 1, Round = [6, 10] });
        Assert.Equal([null, 0, 0, 3, 3, null], ((int[])[0, 1, 5, 6, 10, 11]).Select(round => IndexOf(cycle, cycle.findByDifficultyAndRound(1, round))));
        // The total is the upper end of the difficulty's bands, or 0 for a difficulty without
        // rows.
        Assert.Equal((10, 8, 0), (cycle.GetTotalRound(1), cycle.GetTotalRound(2), cycle.GetTotalRound(3)));

        // The upper end of a rank band is excluded here, so rank 4 falls in the second band and
        // rank 11 in none. The highest rank is therefore 11 - 1 = 10, and an unknown trigger gives
        // -1.
        var ranks = Fill(
            new LegionInvasionRankAwardTable(),
            new LegionInvasionRankAwardData { TriggerID = 7, Rank = [1, 4] },
            new LegionInvasionRankAwardData { TriggerID = 7, Rank = [4, 11] });
        Assert.Equal([null, 0, 1, 1, null], ((int[])[0, 3, 4, 10, 11]).Select(rank => IndexOf(ranks, ranks.getRankAward(7, rank))));
        Assert.Equal((10, -1), (ranks.getMaxRank(7), ranks.getMaxRank(8)));

        // Here both ends are included again, so 30 and 31 fall in neighbouring bands and 100 is
        // still found.
        var insight = Fill(new HeroLearnSkillExpInsightTable(), new HeroLearnSkillExpInsightData { ExpPercent = [0, 30] }, new HeroLearnSkillExpInsightData { ExpPercent = [31, 100] });
        Assert.Equal([0, 1, 1, null], ((int[])[30, 31, 100, 101]).Select(exp => IndexOf(insight, insight.findByExp(exp))));

        // City levels exclude the upper end: 10 already belongs to the second level, and 20 is
        // beyond the last one.
        var levels = Fill(new WorldCityDevelopmentLevelTable(), new WorldCityDevelopmentLevelData { Exp = [0, 10] }, new WorldCityDevelopmentLevelData { Exp = [10, 20] });
        Assert.Equal([0, 1, null], ((int[])[9, 10, 20]).Select(exp => IndexOf(levels, levels.findByExp(exp))));
    }

    [Fact]
    public void Battle_scenes_are_drawn_for_their_kind_or_from_all()
    {
        var table = Fill(
            new BattleSceneBattleSceneTable(),
            new BattleSceneBattleSceneData { ID = 1, BattleType = [0, 1] },
            new BattleSceneBattleSceneData { ID = 2, BattleType = [2] },
            new BattleSceneBattleSceneData { ID = 3, BattleType = [1, 10, 1] });
        // Scene 3 lists type 1 twice, and its 10 must not be confused with 1. No scene lists type
        // 5, so that draw falls back to all scenes.
        Assert.Equal([1, 3], Draw(1));
        Assert.Equal([1, 2, 3], Draw(5));

        // Drawing is random, so the test collects the distinct IDs of 200 draws. With even odds,
        // the chance that one of three scenes is missed is vanishingly small.
        IEnumerable<int> Draw(int type) => Enumerable.Range(0, 200).Select(_ => table.random(type).ID).Distinct().Order();
    }

    [Fact]
    public void A_mini_war_tells_its_enemies_and_the_turn_of_its_buildings()
    {
        var table = Fill(
            new MiniWorldWarMiniTable(),
            new MiniWorldWarMiniData { ID = 1, EventID = MiniWorldWarEventType.CREATE_AGENT, EventParam = "2,70,1,1;1,71,1,1;2,72,1;2,x,1,1" },
            new MiniWorldWarMiniData { ID = 1, EventID = MiniWorldWarEventType.CREATE_BUILDING, EventParam = "1,2,30,0,90;1,2,31,0" },
            new MiniWorldWarMiniData { ID = 1, EventID = MiniWorldWarEventType.CREATE_BUILDING, EventParam = "1,2,30,0,45.5;1,2,30,0,1" },
            new MiniWorldWarMiniData { ID = 2, EventID = MiniWorldWarEventType.CREATE_AGENT, EventParam = "2,80,1,1" });
        // Entries are split at semicolons and fields at commas. 70 is left because 71 starts with
        // 1 instead of 2, 72 has three fields instead of four, and x is no number. 80 belongs to
        // another ID.
        Assert.Equal([70], table.getEnemyById(1));
        // The later row wins over the earlier one, so 90 is dropped, but within that row the first
        // matching entry counts: 45.5, not 1.
        Assert.Equal(45.5f, table.getBuildingAngle(1, 1, (WorldWarSceneBuildingType)2, 30));
        // The entry for 31 has no fifth field, so its angle is 0.
        Assert.Equal(0, table.getBuildingAngle(1, 1, (WorldWarSceneBuildingType)2, 31));
    }

    [Fact]
    public void An_enemy_team_takes_the_first_hero_that_each_place_accepts()
    {
        var enemies = Fill(
            new EnemyEnemyTable(),
            new EnemyEnemyData { ID = 1, Force = 1, SoldierType = SoldierType.SOLDIER_CAVALRY },
            new EnemyEnemyData { ID = 2, Force = 2 },
            new EnemyEnemyData { ID = 3, Force = 2, Sex = SexType.FEMALE });
        // Member1 skips enemy 2 because of its sex and takes enemy 3. Nobody fits Member2, and
        // Member4 isn't set, so neither place yields a hero. Member3 takes the cavalry of enemy 1,
        // and Member5 takes enemy 2.
        var team = new EnemyTeamData
        {
            Star = [3, 4, 5, 5],
            Promotion = [1, 2, 3, 4],
            Member1Cell = FormulaCell.Parse("x:force(2) and x:sex(1)"),
            Member2Cell = FormulaCell.Parse("x:id(99)"),
            Member3Cell = FormulaCell.Parse("x:soldier(1)"),
            Member5Cell = FormulaCell.Parse("x.BaseData.Force == 2"),
            Level2 = [30, 40],
            Level3 = [31],
        };
        // Star, promotion and level go by the order of the heroes found, not by their place. Enemy
        // 1 stands in the third place but is the second hero found, so it gets star 4, promotion 2
        // and the first number of Level3. No level list is set for the third hero, which gives 0.
        Assert.Equal([(3, 3, 1, 30), (1, 4, 2, 31), (2, 5, 3, 0)], team.FindMembers(enemies).Select(hero => (hero.Enemy.ID, hero.Star, hero.StarLevel, hero.Level)));
    }

    [Fact]
    public void Items_kill_reports_and_roads_are_found_by_their_own_rules()
    {
        var items = Fill(
            new ItemPropTable(),
            new ItemPropData { ID = 1, Type = ItemType.ITEM_BOOK_EXP, ExtraValue = 100, IsOpen = true },
            new ItemPropData { ID = 2, Type = ItemType.ITEM_BOOK_EXP, ExtraValue = 900 },
            new ItemPropData { ID = 3, Type = ItemType.ITEM_BOOK_EXP, ExtraValue = 500, IsOpen = true });
        // Item 2 isn't open and is left out of both results. The sorted list puts the highest
        // ExtraValue first, so 500 comes before 100.
        Assert.Equal([1, 3], items.findByType(ItemType.ITEM_BOOK_EXP).Select(item => item.ID));
        Assert.Equal([3, 1], items.findSortByType(ItemType.ITEM_BOOK_EXP).Select(item => item.ID));

        var reports = Fill(
            new PlayerWorldWarKillReportTable(),
            new PlayerWorldWarKillReportData { Num = 3, Icon = "three" },
            new PlayerWorldWarKillReportData { Num = 5 },
            new PlayerWorldWarKillReportData { Num = 9, Icon = "nine" });
        // The highest report that the kills reach is taken, but one without an icon is passed
        // over: 8 kills reach the row for 5, yet the row for 3 is returned. Below the smallest
        // number there is no report.
        Assert.Equal([null, "three", "three", "nine"], ((int[])[2, 3, 8, 20]).Select(kills => reports.getReportKillEffectData(kills)?.Icon));
        Assert.Equal(3, reports.getMinReportKillNum());

        var roads = Fill(new WorldPathPathTable(), new WorldPathPathData { ID = 1, StartPoint = 1, EndPoint = 2 }, new WorldPathPathData { ID = 2, StartPoint = 3, EndPoint = 2, InUse = true });
        // A road between two points is found from either end, and also if it isn't in use. Points
        // 1 and 3 are joined just by way of 2, so they have no road.
        Assert.Equal((1, 2, null), (roads.findByWaypoint(2, 1)?.ID, roads.findByWaypoint(2, 3)?.ID, roads.findByWaypoint(1, 3)?.ID));
        // With one point given, roads that aren't in use are left out, unlike in the search with
        // two points.
        Assert.Equal([2], roads.findByWaypoint(2).Select(road => road.ID));

        // Without rows there is no lowest level, and the result is int.MaxValue rather than 0.
        Assert.Equal(int.MaxValue, new HeroChallengeTroopsTable().FindMinimumLevel());
        var legion = new EnemyLegionData { SoldierType1 = 2 };
        // In this column 2 matches cavalry, whereas a formula above finds cavalry with soldier(1),
        // so the two numbers can't be exchanged. A value of -1 isn't matched by INVALID either.
        Assert.Equal((true, false, false), (legion.CheckSoldierType1(SoldierType.SOLDIER_CAVALRY), legion.CheckSoldierType1(SoldierType.SOLDIER_ARCHER), new EnemyLegionData { SoldierType1 = -1 }.CheckSoldierType1(SoldierType.INVALID)));
    }

    /// <summary>
    /// Rows keep the order of the arguments, so the positions expected from IndexOf can be read off
    /// the call.
    /// </summary>
    private static TTable Fill<TTable, TRow>(TTable table, params TRow[] rows) where TTable : Table<TRow> where TRow : class
    {
        foreach (var row in rows)
            table.add(row);
        return table;
    }

    private static int? IndexOf<TRow>(Table<TRow> table, TRow? row) where TRow : class
    {
        for (var i = 0; i < table.NumRows; i++)
        {
            // With a type parameter limited to classes, == compares references, so a row with
            // equal contents isn't taken for the one found. A null row matches no stored row and
            // gives null, which the tests read as not found.
            if (table.row(i) == row)
                return i;
        }

        return null;
    }
}
