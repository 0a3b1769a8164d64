/*
 * Plays a server that pushes messages to the client and checks how WorldData, PlayerData and
 * EffectData change. The constructor connects the client to a loopback server and initializes the
 * data anew, so that each test starts without cities or wars. A test then calls Push, which sends
 * a message and waits until a condition shows that the client has handled it. Requests in the
 * other direction are read with the server's Receive.
 */
using Google.Protobuf;
using Hufu.Engine;
using Hufu.Game.State;
using Hufu.Game.World;
using Hufu.Net.Tests;
using NetMsg;

namespace Hufu.World.Tests;

/// <summary>Tests how a server's messages change the client's data about the world.</summary>
public sealed class ModelTests : WorldTest
{
    private readonly LoopbackServer server = new();

    public ModelTests()
    {
        Connect(1, server);
        PlayerData.Initialize(force: true);
        WorldData.Initialize(force: true);
        // Takes a message from the start off the queue. Otherwise the first test would read it in
        // place of its city request.
        server.Receive();
    }

    /// <summary>
    /// Looked up at each use, so that a test that initializes the data again doesn't go on with an
    /// earlier object.
    /// </summary>
    private static WorldData Data => WorldData.Instance;

    public override void Dispose()
    {
        base.Dispose();
        server.Dispose();
    }

    [Fact]
    public void A_city_s_data_is_used_for_five_seconds_and_then_requested_once_for_all_callers()
    {
        // The lists belong together by index. Durability has one entry for two cities, so city 2
        // gets 0.
        Push(MessageId.ReqAllCityForces, new AllCityForcesAck { CityId = { 1, 2 }, Force = { 5, 3 }, Level = { 3, 4 }, Durability = { 70 } }, () => Data.Cities.Count == 2);
        Assert.Equal((5, 70, 0), (Data.Cities[1].Force, Data.Cities[1].Durability, Data.Cities[2].Durability));
        Assert.Equal([2], Data.GetCityIDByForceID(3));
        Assert.Equal(3, Data.GetCity(1, ignoreTime: true)?.Level);

        var called = new List<int>();
        // The overview of all cities doesn't count as fresh details, so the result is null and the
        // callback waits for the answer. The second caller waits for the same answer. Its negated
        // level shows in the list that both were called, and in which order.
        Assert.Null(Data.GetCity(1, city => called.Add(city.Level), isReq: true));
        Assert.Null(Data.GetCity(1, city => called.Add(-city.Level)));
        Assert.Equal([1u], ReqCityInfo.Parser.ParseFrom(server.Receive().Body).CityId);
        Push(MessageId.ReqCityInfo, new CityInfosAck { Citys = { new CityInfoAck { CityId = 1, Force = 6, Level = 7 } } }, () => called.Count > 0);
        Assert.Equal([7, -7], called);
        Assert.Equal(6, Data.GetCity(1)?.Force);
        Frame.Step(4.9);
        Assert.NotNull(Data.GetCity(1));
        // The details are now 4.9 + 0.2 = 5.1 seconds old, just over the limit of five.
        Frame.Step(0.2);
        Assert.Null(Data.GetCity(1));
    }

    [Fact]
    public void Heroes_gain_by_the_cities_of_their_lord_while_he_holds_them()
    {
        PlayerData.Instance.ForceId = 5;
        Assert.Empty(EffectData.Instance.PlayerBuffData);
        Push(MessageId.ReqAllCityForces, new AllCityForcesAck { CityId = { 1, 2 }, Force = { 5, 3 }, Level = { 3, 4 } }, () => Data.Cities.Count == 2);
        Assert.Single(EffectData.Instance.PlayerBuffData);
        // City 1 keeps its level and changes from force 5, the player's, to force 3. The loss of
        // the owner alone must remove the gain.
        Push(MessageId.ReqAllCityForces, new AllCityForcesAck { CityId = { 1, 2 }, Force = { 3, 3 }, Level = { 3, 4 } }, () => Data.Cities[1].Force == 3);
        Assert.Empty(EffectData.Instance.PlayerBuffData);
    }

    [Fact]
    public void A_war_that_the_server_s_new_list_lacks_is_removed()
    {
        var changes = 0;
        Data.OnWorldWarChanged.Add(() => changes++);
        Push(MessageId.ReqWorldWar, new WorldWarAck { Wars = { War(11, 100), War(12, 200) } }, () => changes == 1);
        Assert.Equal(200, Data.GetWorldWar(12)!.StartLeftTime);

        Push(MessageId.ReqWorldWarInfo, new WorldWarInfoAck { WorldWarId = 12, Force1Soldiers = 9, Force2TowerHealth = { 4 } }, () => Data.GetWorldWar(12)!.City1Reserver == 9);
        // The message carries one tower's health. It belongs to the left tower, and the missing
        // right one reads as 0.
        Assert.Equal((4, 0), (Data.GetWorldWar(12)!.Force2LTowerHealth, Data.GetWorldWar(12)!.Force2RTowerHealth));

        // The new list doesn't contain war 11, so the client must remove this war. The list also contains a new start time for war 12. The client
        // must ignore this time, because it has already received the details of war 12.
        Push(MessageId.ReqWorldWar, new WorldWarAck { Wars = { War(12, 50) } }, () => changes == 2);
        Assert.Null(Data.GetWorldWar(11));
        // The time left counts down from the first 200 while the test runs, so a small loss is
        // allowed. The 50 of the new list would fall far below the range.
        Assert.InRange(Data.GetWorldWar(12)!.StartLeftTime, 190, 200);

        var wasListed = false;
        // Listeners must still find the war when they are told of its end, for example to read its
        // details. It is removed by the time the change is reported.
        Data.OnWorldWarEnded.Add(end => wasListed = Data.GetWorldWar(end.WorldWarId) != null);
        Push(MessageId.WorldWarEnd, new WorldWarEnd { WorldWarId = 12 }, () => changes == 3);
        Assert.True(wasListed);
        Assert.Empty(Data.WorldWars);
    }

    [Fact]
    public void A_declared_war_scrolls_by_once_however_often_the_player_returns()
    {
        Push(MessageId.ReqWorldWar, new WorldWarAck { Wars = { War(11, 100) } }, () => Data.WorldWars.Count == 1);
        Assert.Single(PlayerData.Instance.GetTopTipMsg());

        // Initializing again stands for the player's return. The server lists war 11 once more,
        // and the client must remember that it has scrolled by already.
        PlayerData.Initialize(force: true);
        WorldData.Initialize(force: true);
        Push(MessageId.ReqWorldWar, new WorldWarAck { Wars = { War(11, 90), War(12, 100, city: 5) } }, () => Data.WorldWars.Count == 2);
        var lines = PlayerData.Instance.GetChannelMessages(ChatType.SystemChat);
        Assert.Equal(2, lines.Count);
        // Both wars get a line in the system chat, but the second line alone is new and scrolls
        // by.
        Assert.Equal([lines[1]], PlayerData.Instance.GetTopTipMsg());
    }

    [Fact]
    public void Invaders_tell_the_points_they_leave_and_reach()
    {
        List<ulong> told = [];
        Data.OnBarbariansMonsterChange.Add(points => told = points);
        Push(MessageId.SCNotifyLegionInvasion, At(1, 2), () => told.Count > 0);
        // The first message has put points 1 and 2 into the list, so the wait must ask for more
        // than two. The second replaces them with 2 and 3. The event names old and new points
        // together, 1, 2 and 3, so that listeners can also clear point 1.
        Push(MessageId.SCNotifyLegionInvasion, At(2, 3), () => told.Count > 2);
        Assert.Equal([1ul, 2, 3], told);
        Assert.Null(Data.GetBarbariansMonsterPoint(1));

        static Shareproto.SCLegionInvasionUpdate At(params ulong[] points) => new()
        {
            Info = new Shareproto.LegionInvasionProgress
            {
                TriggerId = 4,
                Points = new Shareproto.LegionInvasionPoints { Point = { points.Select(static id => new Shareproto.LegionInvasionPoint { PointId = id }) } },
            },
        };
    }

    private static Shareproto.WorldWarInfo War(ulong id, uint start, uint city = 2) => new() { Id = id, Type = 1, City1 = 1, City2 = city, Force1 = 5, Force2 = 3, StartLeftTime = start };

    /// <summary>
    /// The condition must be false before the call. If it already held, the wait could end before
    /// the client has handled the message, and the checks after it would see old data.
    /// </summary>
    private void Push(MessageId type, IMessage body, Func<bool> isDone)
    {
        server.Send(type, body);
        Until(isDone);
    }
}
