/*
 * Checks the Util helpers for marches, gathering, teams, advisers and awards against a logged-in
 * player. xUnit builds a new instance for each test case, so the constructor's Enter call gives
 * every case the same starting player. Tests then change that state by pushing server messages,
 * calling handlers on Player or adding table rows, and read the result back through Util. Expected
 * distances come from the road lengths in WorldPathPathTable through Length, so they follow the
 * table's data instead of fixed numbers.
 */
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Heroes.Tests;
using Hufu.Tables;
using NetMsg;
using Onlineproto;
using Shareproto;

namespace Hufu.State.Tests;

/// <summary>
/// Tests calculations about journeys, teams and awards. The journeys are between Luoyang (city 1) and Xuchang (city 3). They use two roads, which
/// meet at waypoint 27.
/// </summary>
public sealed class WorldTextTests : HeroTest
{
    /// <summary>
    /// These are row IDs of WorldPathPathTable, as Length uses them. They happen to equal the
    /// numbers of the two cities, but a road can't be passed where a city is expected.
    /// </summary>
    private const int FromLuoyang = 1;
    private const int ToXuchang = 3;

    /// <summary>
    /// Level 8 and rank 2 decide how many teams are open, and the single TeamInfo leaves the second
    /// open team empty. CampCityId is Luoyang, where the expected distances of GetCityPathDistance
    /// start. Changing these values breaks tests further down.
    /// </summary>
    public WorldTextTests() => Enter(new sc_enter_srv
    {
        PlayerData = new NetMsg.PlayerData { Level = 8, Rank = 2, Force = 4, CampCityId = 1 },
        TeamInfo = new TeamInfoAck { Infos = { new TeamInfo { HeroId = { 1 } } } },
    }, Record(1));

    [Fact]
    public void Distances_count_every_road_whole()
    {
        // A point on the second road counts the whole first road plus its share of the second, and
        // the share is rounded up to a whole number. An unknown road such as 99999 gives 0 and
        // doesn't throw.
        var (first, last) = (Length(FromLuoyang), Length(ToXuchang));
        Assert.Equal((first + last, first + last, 0), (Util.GetCityCityDistance(1, 3), Util.GetCityCityDistance(3, 1), Util.GetCityCityDistance(3, 3)));
        Assert.Equal(first + (int)MathF.Ceiling(0.25f * last), Util.GetCityPathDistance(ToXuchang, 0.25f));
        Assert.Equal((int)MathF.Ceiling(0.25f * first), Util.GetCityPathDistance(FromLuoyang, 0.25f));
        Assert.Equal(0, Util.GetCityPathDistance(99999, 0));
        Assert.Equal(1, Util.sGetNearestCityAroundPath(FromLuoyang));
    }

    [Theory]
    [InlineData(FromLuoyang, 0.5f, 0, 0.5f)]
    [InlineData(ToXuchang, 0.25f, 0, null)]
    [InlineData(ToXuchang, 0.25f, 10, null)]
    public void The_distance_that_a_march_has_covered_includes_all_roads_behind_it(int road, float share, int seconds, float? shareOfFirst)
    {
        // On the second road the first one counts in full; on the first road only the given part
        // counts. If the roads were 100 and 200 long, the last case would have covered 100 + 50,
        // plus 6 for each of 10 seconds, which is 210. The march ends at 0.75 of the second road,
        // so its length is 250, the time left is 40 / 6 rounded up to 7, and the share is 0.84.
        var covered = shareOfFirst is { } part ? part * Length(FromLuoyang) : Length(FromLuoyang) + share * Length(ToXuchang);
        covered += 6 * seconds;
        var length = Length(FromLuoyang) + 0.75f * Length(ToXuchang);
        Push(MessageId.ReqTeamRunPath, new TeamRunPathAck
        {
            CurCity = -1,
            Path = new RunPathAck
            {
                State = RunState.Runing,
                Path = new PathInfo
                {
                    StartPath = FromLuoyang,
                    EndPath = ToXuchang,
                    EndPer = 0.75f,
                    CurPath = (uint)road,
                    CurPer = share,
                    WayPoint = { 1, 27 },
                    RunTarget = RunTargetType.RunToResource,
                },
            },
        }, () => Player.ReqTeamRunPath);

        Util.GetTeamArriveTime(0, seconds, out var time, out var percent);
        Assert.Equal((int)Math.Ceiling((length - covered) / 6), time);
        Assert.Equal(covered / length, percent, 0.0001);
        // A running march counts as moving, and for that reason the team can't be sent off again.
        Assert.Equal((true, false), (Util.IsTeamMoving(0), Util.CanTeamMove(0)));
        Assert.Equal((Util._T("LOC_UI_TEAM_INFO_STATUS_RUN"), "RunState"), (Util.GetTeamStatus(0, null), Util.GetTeamStatusSprite(0)));
    }

    [Theory]
    [InlineData(RunTargetType.RunToResource, 0, 0)]
    [InlineData(RunTargetType.RunToCity, 1, 1)]
    public void A_march_whose_share_of_a_road_is_given_as_none_takes_the_whole_road(RunTargetType target, float start, float end)
    {
        // The shares at the edges don't shorten the march: an end of 0 on the way to a resource
        // counts as the full last road, and a start of 1 on the way to a city still leaves the
        // full first road to walk.
        var path = new PathInfo { StartPath = FromLuoyang, StartPer = start, EndPath = ToXuchang, EndPer = end, WayPoint = { 1, 27 }, RunTarget = target };
        Push(MessageId.ReqTeamRunPath, new TeamRunPathAck { CurCity = -1, Path = new RunPathAck { State = RunState.Runing, Path = path } }, () => Player.ReqTeamRunPath);
        Util.GetTeamArriveTime(0, 0, out var time, out _);
        Assert.Equal((int)Math.Ceiling((Length(FromLuoyang) + Length(ToXuchang)) / 6f), time);
    }

    [Theory]
    [InlineData(Tables.ResourceType.RESOURCE_PROVISIONS, 35)]
    [InlineData(Tables.ResourceType.RESOURCE_WOOD, 37)]
    [InlineData(Tables.ResourceType.RESOURCE_STONE, 36)]
    [InlineData(Tables.ResourceType.RESOURCE_IRON, 34)]
    public void Each_good_is_gathered_faster_by_its_own_effect(Tables.ResourceType good, int effect)
    {
        const int firstRow = 11;
        var team = new TeamExploitParamData(true, good, firstRow, 1000, 0, 0, 0);
        var plain = Util.GetTeamExploitParam(team);
        // Two effects are set at once, for example 35 and 39 for provisions, and together they
        // double both Speed and SecondsLeft. The plain values must be taken before this point,
        // since the same team is measured again once the buff is active.
        GuildTechTable.Instance.addOrReplace(row => row.ID == 900 + effect, new GuildTechData { ID = 900 + effect, Level = 1, effects = [$"{effect}:-1:1:0", $"{effect + 4}:-1:1:0"] });
        EffectData.Instance.UpdateGuildTechBuffData(900 + effect, 1);
        var helped = Util.GetTeamExploitParam(team);
        Assert.Equal((2 * plain.Speed, 2 * plain.SecondsLeft), (helped.Speed, helped.SecondsLeft));
    }

    [Fact]
    public void Teams_open_with_level_and_rank()
    {
        // Team indexes start at 0, so index 2 has the tag of the third team.
        Assert.Equal((2, "Team_ThreeTag"), (Util.GetTeamUnlockNum(), Util.GetTeamTagName(TroopPageType.TEAM, 2)));
        // Two teams are open but just the first has a hero, so index 1 is listed only if empty
        // teams are wanted.
        Assert.Equal([0, 1], Util.GetTeamNotEmptyIndex(needEmpty: true));
        Assert.Equal([0], Util.GetTeamNotEmptyIndex(needEmpty: false));
    }

    [Fact]
    public void An_adviser_s_place_can_t_be_changed_while_its_team_is_at_work()
    {
        var job = new WorkAgentEvent { Type = WorkAgentType.Gather, Gather = new WorkAgentGatherParam { Pos = 1, Resuid = 5 } };
        Player.WorkAgentEvent(job, job.Type);
        Util.FieldAgentAdd(WorkAgentType.Quest, 2);
        // The gathering job holds place 1, so that change is refused. Place 2 has a quest adviser
        // without a running job; the change succeeds and drives the quest adviser out, which is
        // why Quest has position 0 below.
        Assert.Equal((false, true), (Util.ChangeAgentField(WorkAgentType.AgBorder, 1), Util.ChangeAgentField(WorkAgentType.AgBorder, 2)));
        Assert.Equal((1, 0, 2), (Util.FieldAgentPos(WorkAgentType.Gather), Util.FieldAgentPos(WorkAgentType.Quest), Util.FieldAgentPos(WorkAgentType.AgBorder)));
        // An event without a job ends the gathering and frees place 1.
        Player.WorkAgentEvent(new WorkAgentEvent(), WorkAgentType.Gather);
        Assert.False(Util.FieldIsAgent(1));
    }

    [Fact]
    public void Equal_awards_are_added_to_one_entry()
    {
        var items = new List<NetMsg.AwardItem>();
        // Coins are merged whatever ID they come with: 4 and 5 become one entry with ID 0 and 10
        // coins. Items are merged by ID, so 7 and 8 stay apart.
        Util.fillAwardItem(items, AwardItemType.COIN, 4, 5);
        Util.fillAwardItem(items, AwardItemType.COIN, 5, 5);
        Util.fillAwardItem(items, AwardItemType.ITEM, 7, 2);
        Util.fillAwardItem(items, AwardItemType.ITEM, 8, 1);
        Assert.Equal([(0u, 10u), (7u, 2u), (8u, 1u)], items.Select(item => (item.Id, item.Num)));

        // Round 1 has no award yet, and later rounds must give more coins. The exact amounts are
        // left to the table.
        Assert.Null(Util.CycleBattleAllRoundAward(1, 1));
        var two = Util.CycleBattleAllRoundAward(1, 2)!;
        var three = Util.CycleBattleAllRoundAward(1, 3)!;
        Assert.True(Coins(three) > Coins(two) && Coins(two) > 0);
        Assert.Null(Util.GetCommonAwardData(99999));
        Assert.Empty(Util.sGetCommonAwardData(99999));

        // Check that empty entries of an award don't appear in the result. This award has four entries, but only the first is filled. The empty
        // entries have type 0, which is also the type of heroes, so they could be mistaken for heroes.
        AwardAwardTable.Instance.add(new AwardAwardData { ID = 99998, Item1Type = AwardItemType.ITEM, Item1Id = 101, Item1Num = 2 });
        Assert.Equal((101, 2), Util.sGetCommonAwardData(99998).Select(static item => (item.Id, item.Number)).Single());
        // An award without coins counts as 0, so the comparison above fails on it instead of
        // throwing.
        static int Coins(List<Util.CommonAwardItem> award) => award.Find(item => item.Type == AwardItemType.COIN)?.Number ?? 0;
    }

    private static int Length(int road) => WorldPathPathTable.Instance.findById(road)!.Length;
}
